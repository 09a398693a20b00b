// @vitest-environment jsdom
import { describe, expect, it } from 'vitest'
import { safeHtml } from '@/utils/safeHtml'

function parse(html: string): HTMLElement {
  const box = document.createElement('div')
  box.innerHTML = safeHtml(html)
  return box
}

describe('safeHtml', () => {
  it.each([
    ['a script', '<script>steal()</script>'],
    ['a script hidden in other markup', '<svg><script>steal()</script></svg><math><mtext><img src=x onerror=steal()></mtext></math>'],
    ['an event attribute', '<img src="x" onerror="steal()"><p onmouseover="steal()">a</p>'],
    ['a script address', '<a href="javascript:steal()">a</a><a href=" java&#10;script:steal()">b</a><img src="javascript:steal()">'],
    ['a page as data', '<a href="data:text/html,<script>steal()</script>">a</a>'],
    ['a frame', '<iframe src="https://steal.example"></iframe><object data="steal"></object><embed src="steal">'],
    ['a form', '<form action="https://steal.example"><input name="password"><textarea></textarea></form>'],
    ['styles for the whole app', '<style>.phone { background: url(steal) }</style><link rel="stylesheet" href="steal">'],
    ['a picture behind a style', '<p style="background: url(https://steal.example/1.png)">a</p>'],
    ['a broken tag', '<img src="x" onerror="steal()" <p>"><noscript><p title="</noscript><img src=x onerror=steal()>">'],
  ])('drops %s', (_, html) => {
    const box = parse(html)
    expect(box.innerHTML).not.toMatch(/steal/)
    expect(box.querySelector('script, iframe, object, embed, form, input, textarea, style, link, svg')).toBeNull()
  })

  it('keeps a text in its place: nothing floats over the page or takes its classes', () => {
    const text = parse(
      '<p class="van-overlay" id="app" style="position: fixed; inset: 0; z-index: 9999; margin-top: -500px; transform: scale(9); color: red; text-align: center">a</p>',
    ).querySelector('p')!
    expect([...text.attributes].map((attribute) => attribute.name)).toEqual(['style'])
    expect([...text.style].sort()).toEqual(['color', 'text-align'])
  })

  it('keeps formatting, pictures, videos and tables', () => {
    const box = parse(
      '<h2>标题</h2><p>A &amp; B <b>粗</b></p><img src="https://a.example/1.png"><video src="https://a.example/1.mp4" autoplay></video>' +
        '<table><tr><th>物料</th><th>数量</th></tr><tr><td>电机</td><td>2</td></tr></table>',
    )
    expect(box.textContent).toBe('标题A & B 粗物料数量电机2')
    expect(box.querySelector('img')!.src).toBe('https://a.example/1.png')
    expect(box.querySelector('video')!.controls).toBe(true)
    expect(box.querySelector('video')!.autoplay).toBe(false)
    expect(box.querySelectorAll('td')).toHaveLength(2)
  })

  it('opens secure addresses outside the app, and no others', () => {
    const links = [...parse('<a href="https://a.example/?a=1&b=2">a</a><a href="http://a.example">b</a><a href="/logout">c</a>').children]
    expect(links.map((link) => link.getAttribute('href'))).toEqual(['https://a.example/?a=1&b=2', null, null])
    expect(links[0]!.getAttribute('target')).toBe('_blank')
    expect(links[0]!.getAttribute('rel')).toContain('noopener')
  })

  it('leads nowhere in the app itself, which a phone serves at a secure address', () => {
    const { jsdom } = globalThis as unknown as { jsdom: { reconfigure(settings: { url: string }): void } }
    const before = location.href
    jsdom.reconfigure({ url: 'https://localhost/' })
    const ways = [
      'https://localhost/hybrid/html/index.html',
      'HTTPS://LOCALHOST:443/',
      'https://localhost:8443/',
      'https://local&#10;host/',
      'https://localhost.example/',
    ]
    const links = [...parse(ways.map((way) => `<a href="${way}">a</a>`).join('')).children]
    jsdom.reconfigure({ url: before })
    expect(links.map((link) => link.getAttribute('href'))).toEqual([null, null, null, null, 'https://localhost.example/'])
  })

  it('hands the calls that a page answers on as text; others keep their look, and nothing to tap, nor do addresses beside them', () => {
    const box = document.createElement('div')
    const html = `<span onclick="known('7')">订单详情</span><span onclick="gone()">发货详情</span><a href="https://a.example">备注</a>`
    box.innerHTML = safeHtml(html, (text) => text === "known('7')")
    const [known, gone] = box.querySelectorAll<HTMLElement>('span')
    expect([known!.dataset.call, known!.getAttribute('role')]).toEqual(["known('7')", 'link'])
    expect([gone!.dataset.call, gone!.getAttribute('role')]).toEqual(['', null])
    expect(box.innerHTML).not.toMatch(/onclick|href/)
  })

  it('leads nowhere when somebody from outside wrote it', () => {
    const html = '<a href="https://a.example">a</a><map><area href="https://b.example"></map><span onclick="orderClickHtml(7)">c</span>'
    expect(safeHtml(html, undefined, true)).not.toMatch(/href|data-call|link/)
  })

  it.each([null, undefined, ''])('takes %j as an empty text', (html) => expect(safeHtml(html)).toBe(''))
})
