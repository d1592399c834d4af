import { openApp, openBrowser } from './browser'
import { execSync } from 'node:child_process'
const [, , size, language, out] = process.argv
const order = () =>
  execSync('/tmp/order.sh restaurant@morvella.example Kitchen2026').toString().slice(0, 60)
console.log(order())
const browser = await openBrowser('/usr/bin/chromium')
const page = await openApp(browser, {
  app: 'http://localhost:8081',
  backEnd: 'http://localhost:8787',
  size: size as never,
  language: language as never,
  as: { email: 'restaurant@morvella.example', password: 'Kitchen2026' },
  link: 'morvella://payment',
})
page.on('pageerror', (e) => console.log('PAGEERROR', String(e).slice(0, 300)))
page.on('console', (m) => {
  if (m.type() === 'error') console.log('E', m.text().slice(0, 300))
})
let n = 0
const shot = async () => {
  await page.waitForTimeout(500)
  await page.screenshot({ path: `${out}-${++n}.png` })
}
const th = language === 'th'
const say = (t: string, e: string) => (th ? t : e)
const frame = page.frameLocator('iframe')
await frame.getByText(say('ชำระด้วยบัตร', 'Pay by card')).waitFor({ timeout: 60000 })
await page.waitForTimeout(1000)
await shot() // 1 page
await frame.getByText(say('ชำระด้วยบัตร', 'Pay by card')).click()
await page.getByText(say('ยืนยันการชำระเงิน', 'Confirm payment')).waitFor({ timeout: 60000 })
await page.waitForTimeout(1200)
await shot() // 2 cards
await page.getByText(say('รายละเอียดการชำระเงิน', 'Payment details')).click()
await shot() // 3 open
await page.getByLabel(say('รายละเอียดการชำระเงิน', 'Payment details')).first().click()
await page.getByText(say('เพิ่มบัตรใหม่', 'Add new card')).click()
await page.getByText(say('ไปขั้นตอนถัดไป', 'Continue')).last().click({ timeout: 30000 })
await shot() // 4 errors
const fill = async (label: string, text: string) => {
  await page.getByLabel(label).last().click()
  await page.keyboard.type(text)
}
await fill(say('หมายเลขบัตร', 'Card number'), '4000000000009995')
await fill(say('วันหมดอายุ', 'Expiry date'), '1230')
await fill(say('รหัสหลังบัตร (CVV)', 'Security code (CVV)'), '123')
await fill(say('ชื่อบนบัตร', 'Cardholder name'), 'Daranee Suandee')
await shot() // 5 filled
await page.getByText(say('ไปขั้นตอนถัดไป', 'Continue')).last().click()
await frame
  .last()
  .getByRole('button', { name: say('ยืนยัน', 'Confirm') })
  .waitFor({ timeout: 30000 })
  .catch((e) => console.log(String(e).slice(0, 200)))
await shot() // 6 3ds
const frames = page.frames()
const secure = frames.find((f) => f.url().includes('3d-secure'))!
await secure.getByRole('button', { name: say('ยืนยัน', 'Confirm') }).click()
await page.getByText('** 9995').last().waitFor({ timeout: 30000 })
await page.waitForTimeout(1200)
await page.getByText('** 9995').last().click()
await page.getByText(say('ยืนยันการชำระเงิน', 'Confirm payment')).click()
await page.getByText(say('ดูสาเหตุ', 'What went wrong')).click({ timeout: 30000 })
await shot() // 7 fail
await page.getByText(say('ลองอีกครั้ง', 'Try again')).last().click()
await page.waitForTimeout(2000)
await page.getByText('** 4242').last().click()
await page.getByText(say('ยืนยันการชำระเงิน', 'Confirm payment')).click()
await page.getByText(say('เสร็จสิ้น', 'Done')).waitFor({ timeout: 30000 })
await shot() // 8 success
await page.getByText(say('เสร็จสิ้น', 'Done')).click()
await page.waitForTimeout(4000)
await shot() // 9 history
console.log(page.url())
await browser.close()
