import { keepInMemory } from './ownStorage'

/**
 * A page of its own for a web view: the chat with customer service, which an outside vendor's widget draws.
 * The address tells who asks: name, phone and company, in this order.
 */
interface ChatWidget {
  config?: object
  bind?: () => void
}

declare global {
  interface Window {
    easemobim?: ChatWidget
  }
}

const { VITE_CUSTOMER_SERVICE_ID: configId, VITE_CUSTOMER_SERVICE_WIDGET: address } = import.meta.env

const [name = '', phone = '', companyName = ''] = visitor()

function visitor(): string[] {
  const query = new URLSearchParams(location.search)
  return query.has('userName') ? [...query.values()] : []
}

/** Says how far the chat is; where there will be none, below the drawing of empty lists. */
function tell(text: string, isEnd = false) {
  document.querySelector('[role=status]')!.textContent = text
  document.querySelector('img')!.hidden = !isEnd
}

function start() {
  const widget = (window.easemobim ??= {})
  widget.config = {
    hide: true,
    autoConnect: false,
    configId,
    visitor: { trueName: name, phone, companyName, userNickname: name },
    onready: () => console.info('the chat is ready'),
  }
  widget.bind!()
  tell('')
}

function fail(error: unknown) {
  console.warn('the chat has not started', error)
  tell('暂时无法连接客服，请稍后再试', true)
}

/** Outside its frame, where a link may have led, the page of the built app has an origin, and the widget would get the app's rights. */
const isFramed = !import.meta.env.PROD || origin === 'null'

// what the visitor says must not travel in the open
if (!configId || !address?.startsWith('https://') || !isFramed) tell('在线客服暂未开通', true)
else {
  tell('正在连接客服…')
  keepInMemory()
  const script = document.createElement('script')
  script.src = address
  script.onload = () => {
    try {
      start()
    } catch (error) {
      fail(error)
    }
  }
  script.onerror = fail
  document.head.append(script)
}
