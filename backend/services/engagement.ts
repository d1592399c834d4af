import { type BackEndApp, type BackEndContext, type Language, type Texts } from '../app'
import { pictureAddress } from '../images'
import { DAY_MS, HOUR_MS } from '../time'
import type { World } from '../world'

interface Campaign {
  title: Texts
  message: Texts
  picture?: string
  link?: string
}

const campaigns: Campaign[] = [
  {
    title: { th: 'ครบทุกอย่างสำหรับครัวไทย', en: 'All that a Thai kitchen needs' },
    message: {
      th: 'พริก สมุนไพร และกุ้งสด ส่งก่อน 7 โมงเช้า',
      en: 'Chillies, herbs and fresh prawns before 7 am',
    },
    picture: 'covers/thai-kitchen',
    link: 'morvella://market/vegetables',
  },
  {
    title: { th: 'วิธีเก็บผักให้สดนาน', en: 'How vegetables stay fresh' },
    message: { th: 'เคล็ดลับจากครัวของเรา', en: 'What our kitchen does' },
    link: 'https://morvella.example/blog/keep-vegetables-fresh',
  },
  {
    title: { th: 'เข้าครัวกับแอปเพื่อนบ้าน', en: 'Cook along with our neighbours' },
    message: { th: 'เปิดดูสูตรในแอป', en: 'The recipe is in their app' },
    link: 'nobody-has-this-app://recipe/7',
  },
  {
    title: { th: 'ส่งฟรีเมื่อสั่งครบ 1,500 บาท', en: 'Free delivery from ฿1,500' },
    message: { th: 'ไม่ต้องใช้โค้ด', en: 'No code needed' },
  },
]

/** Hours since each message of the restaurant came: today, yesterday and before. */
const ages = Array.from({ length: 25 }, (_, place) => (place < 4 ? place * 0.01 : 18 + place * 13))

/** The marketing service's inbox for browsers. Phones read theirs through the service's SDK. */
export function engagementRoutes(app: BackEndApp, world: World) {
  const startedAt = world.now()
  const clicked = new Set<string>()
  const deleted = new Set<string>()
  const keyOf = (c: BackEndContext) => `${c.req.param('user')}/${c.req.param('id')}`

  app.get('/engagement/:user/messages', (c) => {
    const user = c.req.param('user')
    const language: Language = c.req.header('accept-language')?.startsWith('en') ? 'en' : 'th'
    const messages = ages.map((age, place) => {
      const { title, message, picture, link } = campaigns[place % campaigns.length]
      const campaignId = `campaign-${place + 1}`
      return {
        campaignId,
        receivedTime: new Date(startedAt - age * HOUR_MS).toISOString(),
        isClicked: clicked.has(`${user}/${campaignId}`) || age * HOUR_MS > 3 * DAY_MS,
        text: { title: title[language], message: message[language] },
        media: picture && {
          mediaType: 'image',
          url: pictureAddress(c, picture),
        },
        action: link ? [{ actionType: 'navigation', navigationType: 'deepLink', value: link }] : [],
      }
    })
    const isRestaurant = user === String(world.customers[0].record.user_id)
    return c.json({
      messages: isRestaurant
        ? messages.filter(({ campaignId }) => !deleted.has(`${user}/${campaignId}`))
        : [],
    })
  })

  app.post('/engagement/:user/messages/:id/click', (c) => {
    clicked.add(keyOf(c))
    return c.json({})
  })
  app.delete('/engagement/:user/messages/:id', (c) => {
    deleted.add(keyOf(c))
    return c.json({})
  })
}
