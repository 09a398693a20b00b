/**
 * What the app is measured against: the list and its details as they are drawn, with nothing but a few lines of script
 * that lay the one over the other. `details` is the drawn page that a tap opens.
 */
export async function plainPage(app, list, details) {
  const styles = await app.evaluate(() =>
    [...document.styleSheets].flatMap((sheet) => [...sheet.cssRules].map((rule) => rule.cssText)).join('\n'),
  )
  const drawn = await app.locator(list).evaluate((page) => page.outerHTML)
  return `<!doctype html><style>${styles}</style>
<main class="phone">${drawn}</main>
<template>${details}</template>
<script>(${behave})()</script>`
}

/** Runs in the plain page. */
function behave() {
  const phone = document.querySelector('main')
  const list = phone.firstElementChild
  const details = document.querySelector('template').content.firstElementChild
  const scroller = list.querySelector('.scroller')
  scroller.scrollTop = scroller.scrollHeight / 2
  list.addEventListener('click', () => {
    const opened = details.cloneNode(true)
    opened.querySelector('.back').addEventListener('click', () => {
      opened.remove()
      list.inert = false
    })
    phone.append(opened)
    list.inert = true
  })
}
