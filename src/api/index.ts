import { acceptanceTodoApi } from './acceptanceTodoApi'
import { deliverTodoApi } from './deliverTodoApi'
import { homeApi } from './homeApi'
import { invoiceTodoApi } from './invoiceTodoApi'
import { loginApi } from './loginApi'
import { myApi } from './myApi'
import { orderApi } from './orderApi'
import { statisticsApi } from './statisticsApi'
import { todoApi } from './todoApi'

/** Every endpoint of the gateway, by module. */
export const apis = { loginApi, todoApi, invoiceTodoApi, deliverTodoApi, acceptanceTodoApi, homeApi, myApi, statisticsApi, orderApi }
