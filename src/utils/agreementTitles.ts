const titles = new Map([
  ['qvra-code-02', '用户服务协议'],
  ['qvra-code-09', '隐私协议'],
])

/** What stands above an agreement that has a page to itself. */
export const agreementTitle = (code: string) => titles.get(code) ?? '用户协议'
