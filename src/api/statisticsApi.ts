import { post } from './define'

export const statisticsApi = {
  yearUserNumData: post('/qvra-user/mobile/user/management/select/month/join/person/num'),
  userRoleNumData: post('/qvra-user/mobile/user/management/select/month/join/person/rolenum'),
  statisticsData: post('/qvra-project-server/mobile/statistics/business/select/order/statistics'),
  substituteData: post('/qvra-project-server/mobile/statistics/substitute/select/order/statistics'),
  yearPracticesMoney: post('/qvra-project-server/mobile/statistics/business/select/month/order/amount'),
  yearPracticesOrderNum: post('/qvra-project-server/mobile/statistics/business/select/month/order/num'),
}
