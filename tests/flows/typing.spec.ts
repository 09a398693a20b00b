/*
 * Checks what form fields make of typing, pasting and an input method, which reach them as
 * different events. The tax number is cleaned while it is written, and the goods text has a limit
 * of 50 characters.
 */
import { SELLER, expect, field, test } from '../support/app'

test('what is typed keeps its cursor, what is pasted comes whole, and an input method writes nothing twice', async ({ app, page }) => {
  await app.login(SELLER)
  await app.open('pages/businessCenter/addCustomer')
  const taxNumber = field(app, '税号')
  const keyboard = await page.context().newCDPSession(page)
  await taxNumber.pressSequentially('91330203')
  // An input method replaces its unfinished text at each step. A field that took every step as new
  // input would end with MMAMA2 and so on instead of MA2Q.
  for (const text of ['m', 'ma', 'ma2', 'ma2q'])
    await keyboard.send('Input.imeSetComposition', { text, selectionStart: text.length, selectionEnd: text.length })
  await keyboard.send('Input.insertText', { text: 'ma2q' })
  await expect(taxNumber).toHaveValue('91330203MA2Q')

  await taxNumber.press('Home')
  await taxNumber.pressSequentially('a b')
  await expect(taxNumber).toHaveValue('AB91330203MA2Q')
  // Delete takes the 9 to the right of the cursor, which proves that it still stands behind AB and
  // didn't jump to the end.
  await taxNumber.press('Delete')
  await expect(taxNumber).toHaveValue('AB1330203MA2Q')

  // a number that is too long is not cut to another one
  await taxNumber.fill('91330203MA2QVR201X')
  await taxNumber.selectText()
  await page.keyboard.insertText(' 9133 0204 0000 0060 179')
  await expect(taxNumber).toHaveValue('9133020400000060179')
  await expect(app.top.getByText('税号格式不正确')).toBeVisible()
})

test('what replaces the text of a full field comes as far as it fits, and what is typed into it does not', async ({ app, page }) => {
  await app.login(SELLER)
  await app.open('pages/worktable/addDelivery')
  const goods = field(app, '货物简述')
  await goods.fill('旧'.repeat(50))
  await goods.selectText()
  await page.keyboard.insertText('新'.repeat(55))
  await expect(goods).toHaveValue('新'.repeat(50))
  // Tried at both ends, since at the start a typed x could push out the last character and leave
  // the length at 50.
  for (const place of ['End', 'Home']) {
    await goods.press(place)
    await goods.press('x')
    await expect(goods).toHaveValue('新'.repeat(50))
  }
})
