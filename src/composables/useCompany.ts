import { watch } from 'vue'
import type { UserDto } from '@/records'
import { useLoginStore } from '@/store/login'

/**
 * For pages that show what belongs to a company: runs `load` at the start, and again whenever the user switches to
 * another company or somebody else logs in, also while the page is covered. Logging out starts nothing.
 * `atStart: false` is for pages that load on every show anyway.
 */
export function useCompany(load: (user: UserDto) => unknown, { atStart = true }: { atStart?: boolean } = {}): void {
  const login = useLoginStore()
  // not the record itself: it is also replaced when only the person's name or certification has been read again
  const company = () => (login.isLoggedIn ? `${login.userDto.id ?? ''} ${login.userDto.companyId ?? ''}` : '')
  watch(company, (known) => known && load(login.userDto))
  if (atStart) load(login.userDto)
}
