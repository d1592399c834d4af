import type { TextPairs } from '../textPairs'

/** Notices and dialogs that can appear over any screen, and the two inboxes. */
export const noticesTexts = {
  alertMsg: ['You want delete this message?', 'ต้องการลบข้อความนี้ใช่ไหม'],
  contactCustomerServiceDescription: ['Please contact customer service', 'กรุณาติดต่อฝ่ายบริการลูกค้า'],
  contactLine: [
    'Any questions? Chat with us on LINE: ${account}',
    'สอบถามรายละเอียดเพิ่มเติมได้ที่ LINE: ${account}',
  ],
  deletemsg: ['Delete', 'ลบ'],
  forceUpdateButton: ['Update now', 'อัปเดตเลย'],
  line: ['Need help? Chat with us on ', 'สอบถามเพิ่มเติมทาง '],
  lineTo: ['Need help? Chat with us on LINE ', 'สอบถามเพิ่มเติมทาง LINE '],
  noalert: ['No Alert', 'ยังไม่มีการแจ้งเตือน'],
  nooffer: ['No Offer', 'ยังไม่มีข้อเสนอ'],
  notialert: ['Alerts', 'แจ้งเตือน'],
  notiheader: ['Notifications', 'การแจ้งเตือน'],
  notioffer: ['Offers', 'ข้อเสนอ'],
  outOfAreaCheckoutWarning: [
    'We’re sorry for the inconvenience. This location is not yet available for delivery.',
    'ขออภัยในความไม่สะดวก ขณะนี้ยังไม่เปิดให้บริการจัดส่งในพื้นที่นี้',
  ],
  outOfAreaDescription: [
    'Morvella value items are going to be served in your area soon!',
    'สินค้าคุ้มค่าราคาโดนใจกำลังขยายบริการถึงพื้นที่คุณ เร็วๆ นี้ค่ะ',
  ],
  outOfAreaTitle: ['Hold your breath', 'อดใจรออีกนิด'],
  outOfAreaWarning: [
    'Please check your pin. If it doesn’t match the address, your delivery may be late or cost extra.',
    'กรุณาตรวจสอบหมุดให้ตรงกับที่อยู่ หากไม่ตรงกัน สินค้าอาจถึงช้าหรือมีค่าใช้จ่ายเพิ่ม',
  ],
  outstandingBalanceDescription: [
    'You have an outstanding balance from previous orders. Please make payment by',
    'เพื่อการสั่งซื้ออย่างต่อเนื่อง กรุณาชำระเงินภายในวันที่',
  ],
  outstandingBalanceTitle: ['Outstanding balance', 'คุณมียอดชำระที่กำลังจะครบกำหนด'],
  press_exit: ['Press again to exit.', 'กดอีกครั้งเพื่อออกจากโปรแกรม'],
  suspendAlert: [
    'Please pay the balance before next purchase please make a payment.',
    'กรุณาชำระยอดค้างก่อนสั่งซื้อครั้งต่อไป แตะเพื่อชำระเงิน',
  ],
  zonevalibtn: ['Out of area', 'อยู่นอกพื้นที่'],
  zonevalidate: ['Your restaurant is out of service area.', 'ร้านของคุณอยู่นอกพื้นที่ให้บริการ'],
  forceUpdateContent: {
    softType: {
      title: ['It’s time for an update!', 'ได้เวลาอัปเดตแล้ว!'],
      description: [
        'Meet Morvella’s new and improved\nfeatures.',
        'พบกับมอร์เวลล่าเวอร์ชันใหม่\nใช้ง่ายกว่าเดิม',
      ],
    },
    hardType: {
      title: [
        'Please update to the latest version\nto continue',
        'กรุณาอัปเดตเป็นเวอร์ชันล่าสุด\nเพื่อใช้งานต่อ',
      ],
    },
  },
  networkStatus: {
    online: {
      title: ['Connection Found', 'กลับมาเชื่อมต่อแล้ว'],
    },
    offline: {
      title: ['No Connection Found', 'ไม่มีการเชื่อมต่ออินเทอร์เน็ต'],
      description: ['Please check your network connection.', 'กรุณาตรวจสอบสัญญาณอินเทอร์เน็ตของคุณ'],
    },
  },
  notificationCenter: {
    header: ['Notifications', 'การแจ้งเตือน'],
    emptyStateLabel: ['No notifications', 'ยังไม่มีการแจ้งเตือน'],
    failStateLabel: {
      title: ['Oops! This page is not loading', 'ไม่สามารถแสดงข้อมูลได้'],
      description: ['Please refresh to try again.', 'กรุณาโหลดหน้านี้ใหม่อีกครั้ง'],
      buttonLabel: ['Refresh', 'โหลดใหม่'],
    },
  },
  notificationPopover: {
    title: ['New! Notifications feature', 'ใหม่! ศูนย์รวมการแจ้งเตือน'],
    description: [
      'Receive news, price updates and special deals just for you here.',
      'ติดตามข่าวสาร ราคาล่าสุด และดีลพิเศษเฉพาะคุณได้ที่นี่',
    ],
  },
  suspendBanner: {
    header: ['Please pay the ', 'กรุณาชำระ '],
    paymentButton: ['outstanding balance', 'ยอดค้างชำระ'],
    tail: [
      ' before next purchase. If you already paid, please provide proof of payment via ',
      '\nก่อนสั่งซื้อครั้งต่อไป หากชำระแล้ว กรุณาส่งหลักฐานการโอนทาง ',
    ],
    chatButton: ['the chat box.', 'แชท'],
  },
  updatePersonalInfoBanner: {
    title: [
      'Please verify your email to let morvella reach you if we have news and updates.\n',
      'กรุณายืนยันอีเมล เพื่อไม่พลาดข่าวสารจากมอร์เวลล่า\n',
    ],
    updateButton: ['Verify now', 'ยืนยันเลย'],
  },
  out_of_service_area: ['Out of service area', 'นอกพื้นที่ให้บริการ'],
  subTitleUpdate: ['A new version is ready.', 'มีเวอร์ชันใหม่พร้อมให้ใช้งาน'],
  updateVersion: ['Update Version', 'อัปเดตเวอร์ชัน'],
  updateApplication: ['Update Application', 'อัปเดตแอปพลิเคชัน'],
  underConstruction: [
    'We are improving the app. Please come back soon.',
    'กำลังปรับปรุงระบบ กรุณากลับมาใหม่ภายหลัง',
  ],
  chatWithUs: ['Chat with us', 'แชทกับเรา'],
} satisfies TextPairs
