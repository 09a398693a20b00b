import { computed, type Component } from 'vue'
import { myApi } from '@/api/myApi'
import { orderApi } from '@/api/orderApi'
import { useAnswer } from '@/composables/useAnswer'

/** The service behind the workspace of a company's administrators. */
export const ADMINISTRATION = 'qvra-company-server'

/** What the user may enter in the company: `user` tells whether it is its administration, `centres` are the others. */
export function useWorkspaces<AppId extends string>(views: Readonly<Record<AppId, Component>>) {
  const user = useAnswer(() => myApi.userInfoData(), { later: true })
  const rights = useAnswer(() => orderApi.permissionData(), { later: true })
  const centres = computed(() =>
    rights.value
      ?.filter(({ appId }) => appId in views && appId !== ADMINISTRATION)
      .map(({ appId, appName }) => ({ name: appName, appId: appId as AppId })),
  )
  return { user, centres, load: () => Promise.all([user.load(), rights.load()]) }
}
