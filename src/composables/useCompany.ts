import { watch } from 'vue'
import type { UserDto } from '@/records'
import { useLoginStore } from '@/store/login'

/**
 * For pages that stay open while the user switches to another company or logs in as another person: runs `load` then, also
 * while the page is covered, and once at the start. `atStart: false` is for what is read on every show anyway.
 */
export function useCompany(load: (user: UserDto) => unknown, { atStart = true }: { atStart?: boolean } = {}): void {
  const login = useLoginStore()
  // not the record itself: it is also replaced when only the person's name or certification has been read again
  const company = () => (login.isLoggedIn ? `${login.userDto.id ?? ''} ${login.userDto.companyId ?? ''}` : '')
  watch(company, (known) => known && load(login.userDto))
  if (atStart) load(login.userDto)
}
