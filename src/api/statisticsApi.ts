/*
 * Declares the calls that fetch figures about members and orders, each built once at import from a
 * path, a body type and the shape of its answer. The calls that take a year give a list of rows;
 * those without one give a single record.
 */
import type { BusinessStatistics, Id, MonthMembersRow, OrderAmountRow, OrderNumberRow, PurchaseStatistics, RoleMembersRow } from '@/records'
import { post } from './define'

/**
 * In the order calls by month both `companyId` and `consumerId` are optional, so the compiler
 * accepts a body with the year alone and won't remind a caller who meant to narrow it.
 */
export const statisticsApi = {
  yearUserNumData: post<{ companyId: Id; year: number }>('/qvra-user/mobile/user/management/select/month/join/person/num').list<MonthMembersRow>(),
  userRoleNumData: post<{ companyId: Id; year: number }>('/qvra-user/mobile/user/management/select/month/join/person/rolenum').list<RoleMembersRow>(),
  statisticsData: post<{ companyId: Id }>('/qvra-project-server/mobile/statistics/business/select/order/statistics').record<BusinessStatistics>(),
  substituteData: post<{ companyId: Id }>('/qvra-project-server/mobile/statistics/substitute/select/order/statistics').record<PurchaseStatistics>(),
  yearPracticesMoney: post<{ year: number; companyId?: Id; consumerId?: Id }>('/qvra-project-server/mobile/statistics/business/select/month/order/amount').list<OrderAmountRow>(),
  yearPracticesOrderNum: post<{ year: number; companyId?: Id; consumerId?: Id }>('/qvra-project-server/mobile/statistics/business/select/month/order/num').list<OrderNumberRow>(),
}
