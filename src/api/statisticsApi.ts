import { post } from './define'
import type { BusinessStatistics, Id, MonthMembersRow, OrderAmountRow, OrderNumberRow, PurchaseStatistics, RoleMembersRow } from './records'

export const statisticsApi = {
  yearUserNumData: post<{ companyId: Id; year: number }>('/qvra-user/mobile/user/management/select/month/join/person/num').answers<MonthMembersRow[]>(),
  userRoleNumData: post<{ companyId: Id; year: number }>('/qvra-user/mobile/user/management/select/month/join/person/rolenum').answers<RoleMembersRow[]>(),
  statisticsData: post<{ companyId: Id }>('/qvra-project-server/mobile/statistics/business/select/order/statistics').answers<BusinessStatistics>(),
  substituteData: post<{ companyId: Id }>('/qvra-project-server/mobile/statistics/substitute/select/order/statistics').answers<PurchaseStatistics>(),
  yearPracticesMoney: post<{ year: number; companyId?: Id; consumerId?: Id }>('/qvra-project-server/mobile/statistics/business/select/month/order/amount').answers<OrderAmountRow[]>(),
  yearPracticesOrderNum: post<{ year: number; companyId?: Id; consumerId?: Id }>('/qvra-project-server/mobile/statistics/business/select/month/order/num').answers<OrderNumberRow[]>(),
}
