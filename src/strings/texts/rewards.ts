import type { TextPairs } from '../textPairs'

/** Coins, missions, points, privileges and referrals. */
export const rewardsTexts = {
  coinProgressAlert: [
    "Time's up! \nFor those customers who ordered within the campaign period, morvella will add the spending amounts to the collected amount of the campaign when you've received the orders and the payments are complete. You can check out more details on ${endedAt}.",
    'หมดเวลาแล้ว! \nสำหรับลูกค้าที่สั่งซื้อภายในช่วงแคมเปญ มอร์เวลล่าจะรวมยอดให้เมื่อคุณได้รับสินค้าและชำระเงินครบแล้ว ดูผลได้ตั้งแต่วันที่ ${endedAt}',
  ],
  coins: ['coins', 'เหรียญ'],
  collect_coins: ['Collect coins', 'สะสมเหรียญ'],
  collectedAmount: ['Collected amount after purchase', 'ยอดสะสมหลังการสั่งซื้อ'],
  morvella_coins_title: ['morvella coins activity is here!', 'กิจกรรมสะสมเหรียญมอร์เวลล่ามาแล้ว!'],
  inviteFriend: ['Refer a Friend', 'ชวนเพื่อน'],
  paymentSuccessModal_totalPendingPoint: ['Points from this order', 'คะแนนจากคำสั่งซื้อนี้'],
  paymentSuccessModal_totalPoint: ['Your points', 'คะแนนของคุณ'],
  popoverCoinDescription: [
    'Start collecting spending\namount to earn morvella coins.',
    'เริ่มสะสมยอดซื้อ\nเพื่อรับเหรียญมอร์เวลล่า',
  ],
  privilege: ['Privilege', 'สิทธิพิเศษ'],
  privilege_term_title: ['Morvella Reward', 'มอร์เวลล่า รีวอร์ด'],
  privilege_title: ['Privilege', 'สิทธิพิเศษ'],
  receivingScore_unit: ['Points', 'คะแนน'],
  redeem: ['Redeem', 'แลก'],
  redeemPoint: ['Total points', 'คะแนนที่ใช้แลก'],
  redeemed: ['Redeemed', 'แลกแล้ว'],
  timeUp: ["Time's Up!", 'หมดเวลาแล้ว!'],
  coinAmountDay: {
    head: ['', 'เหลือเวลาสะสม '],
    tail: [' days left to collect', ' วัน'],
  },
  coinCardComplete: {
    description: ['Thank you for joining us.', 'ขอบคุณที่ร่วมกิจกรรมกับเรา'],
    header: ["You've reached the goal!", 'คุณสะสมครบตามเป้าแล้ว!'],
    title: ['Your total spending: ${values} THB', 'ยอดซื้อรวมของคุณ: ${values} บาท'],
  },
  coinCardInProgress: {
    description: ['Browse more products', 'เลือกซื้อสินค้าเพิ่ม'],
    title: [
      'Order and make a payment to add up your collected spending.',
      'สั่งซื้อและชำระเงินเพื่อเพิ่มยอดสะสม',
    ],
  },
  coinCardPending: {
    description: ['Go to checkout', 'ไปชำระเงิน'],
    title: [
      'Purchase ฿ ${values} more to add up your collected spending amount.',
      'ชำระอีก ฿ ${values} เพื่อเพิ่มยอดสะสมของคุณ',
    ],
  },
  coinContentEnded: {
    description: [
      'You were so close to achieving your goal!\nStay tuned for more activities!',
      'อีกนิดเดียวก็จะถึงเป้าแล้ว!\nรอพบกิจกรรมใหม่เร็วๆ นี้!',
    ],
    subDescription: [
      "It's a wrap.\nYour total purchase is ${values} THB.",
      'จบกิจกรรมแล้ว\nยอดซื้อรวมของคุณคือ ${values} บาท',
    ],
    title: [
      'morvella coins has ended.\nThank you for joining us!',
      'กิจกรรมเหรียญมอร์เวลล่าสิ้นสุดแล้ว\nขอบคุณที่ร่วมสนุกกับเรา!',
    ],
  },
  coinModalOptIn: {
    description: [
      'You can check your collected\nspending amount here on this page.',
      'ดูยอดสะสมของคุณ\nได้ที่หน้านี้',
    ],
    title: ['Exiting activity has started!', 'กิจกรรมสนุกๆ เริ่มแล้ว!'],
  },
  coinModalRewardFail: {
    description: [
      'Purchase more or complete\nyour payment to earn coins.',
      'ซื้อเพิ่มหรือชำระเงินให้ครบ\nเพื่อรับเหรียญ',
    ],
    title: ['Your collected amount\nhas not reach the goal.', 'ยอดสะสมของคุณ\nยังไม่ถึงเป้า'],
  },
  coinModalRewardSuccess: {
    description: [
      'Can be redeemed for the discount value of ${values} THB. You can check the discount on My coupon.',
      'ใช้เป็นส่วนลดได้ ${values} บาท ดูส่วนลดได้ที่คูปองของฉัน',
    ],
    title: ['You got ${values} coins', 'คุณได้รับ ${values} เหรียญ'],
  },
  coinNotifyAlert: {
    button: ['Start Now!', 'เริ่มเลย!'],
    detail: [
      'Collect all amounts spent to earn coins and redeem discounts.',
      'สะสมยอดซื้อเพื่อรับเหรียญและแลกส่วนลด',
    ],
    subButton: ['See more', 'ดูเพิ่มเติม'],
  },
  coinReward: {
    description: [
      '1 coin has an equivalent value of ${values} THB',
      '1 เหรียญมีมูลค่าเท่ากับ ${values} บาท',
    ],
    expired: ['Earn morvella coins until ${date}', 'รับเหรียญมอร์เวลล่าได้ถึง ${date}'],
    header: ['Earn ${values} coins', 'รับ ${values} เหรียญ'],
    title: [
      'Earn coin when your collected spending reached the goal and completed payment.',
      'รับเหรียญเมื่อยอดสะสมถึงเป้าและชำระเงินครบแล้ว',
    ],
    topHeader: ["The reward you'll receive.", 'รางวัลที่คุณจะได้รับ'],
  },
  missionProgram: {
    myCouponsButton: ['See my coupons', 'ดูคูปองของฉัน'],
    header: ['Shop to unlock saving', 'ช้อปปลดล็อกความคุ้ม'],
    footerButton: ['Continue to shopping', 'ช้อปต่อเลย'],
    notFound: {
      description: [
        'Sorry, this page you’re looking\nfor cannot be found',
        'ขออภัย ไม่พบหน้าที่คุณ\nกำลังค้นหา',
      ],
      button: ['Go to shopping', 'ไปช้อปกันเลย'],
    },
    missionProgress: {
      title: [
        'Spend ${price} THB ${count} orders, get ${reward} cashback coupon',
        'รับคูปองเงินคืน ${reward} เมื่อสั่งซื้อครบ ${price} บาท ${count} ครั้ง',
      ],
      description: [
        'Enjoy a continuous cashback coupon on purchases exceeding ฿${price} starting from your ${count} order.',
        'รับคูปองเงินคืนต่อเนื่องจากยอดซื้อส่วนที่เกิน ฿${price} ตั้งแต่คำสั่งซื้อที่ ${count} เป็นต้นไป',
      ],
      note: [
        '*Cashback is calculated on the portion of the purchases exceeding ฿${price} but not over ฿${maxPrice}',
        '*เงินคืนคิดจากยอดซื้อส่วนที่เกิน ฿${price} แต่ไม่เกิน ฿${maxPrice}',
      ],
      mainMission: ['Main Mission', 'ภารกิจหลัก'],
      bonus: ['Bonus', 'โบนัส'],
      round: ['Round', 'ครั้งที่'],
      timeLeft: ['(${value} days left!)', '(เหลืออีก ${value} วัน!)'],
      lastDay: ['(Last day!)', '(วันสุดท้าย!)'],
      timeOut: ['(Mission end)', '(จบภารกิจ)'],
      conditionsButton: ['See conditions', 'ดูเงื่อนไข'],
      unit: ['Times', 'ครั้ง'],
      systemNote: [
        'Note: System will be updated the stamps at 6:00 a.m. and 6:00 p.m. on delivery date.',
        'หมายเหตุ: ระบบจะมีการอัปเดตการแสตมป์ภารกิจ 6:00 น. และ 18:00 น. ของวันจัดส่ง',
      ],
      bonusStamp: {
        header: ['Cash', 'เงิน'],
        footer: ['back', 'คืน'],
      },
      unlimited: ['Unlimited', 'ไม่จำกัด'],
    },
    history: {
      title: ['Mission Summary ${date}', 'สรุปภารกิจ ${date}'],
      description: {
        success: [
          "Congratulations! You've done it! Expect your coupon cashback within 3-5 days",
          'ยินดีด้วย! คุณทำภารกิจสำเร็จ รอรับคูปองเงินคืนภายใน 3-5 วัน',
        ],
        fail: [
          'Almost there! Keep up the momentum to unlock benefits',
          'อีกนิดเดียว! สั่งซื้อต่อเนื่องเพื่อปลดล็อกสิทธิพิเศษ',
        ],
      },
    },
    tac: {
      rule: {
        title: ['How to Unlock Your Rewards', 'วิธีปลดล็อกรางวัล'],
        subDescription: [
          'From order ${count} on, every order over ฿${price} earns you another ${reward} cashback until the end of the monthly period.',
          'สั่งซื้อเกิน ฿${price} ตั้งแต่คำสั่งซื้อที่ ${count} เป็นต้นไป รับเงินคืน ${reward} ทุกครั้งจนจบรอบเดือน',
        ],
        description: {
          first: [
            'Spend to Unlock: Purchase ingredients ${price} baht or more',
            'ช้อปเพื่อปลดล็อก: สั่งวัตถุดิบ ${price} บาทขึ้นไป',
          ],
          second: [
            'Keep Going: Order ${count} times within the month. Only orders placed and delivered in that month count.',
            'ทำต่อเนื่อง: สั่งซื้อให้ครบ ${count} ครั้งภายในเดือน นับเฉพาะคำสั่งซื้อที่สั่งและจัดส่งในเดือนนั้น',
          ],
          third: [
            'Get Your Reward: Your first cashback coupon arrives within 3-5 days.',
            'รับรางวัล: รอรับคูปองเงินคืนใบแรกภายใน 3-5 วัน',
          ],
        },
      },
      details: {
        title: ['Terms and conditions for participation', 'ข้อกำหนดและเงื่อนไขการเข้าร่วม'],
        description: {
          first: [
            'Participants must comply with the general terms and conditions of morvella.',
            'ผู้เข้าร่วมต้องปฏิบัติตามข้อกำหนดและเงื่อนไขทั่วไปของมอร์เวลล่า',
          ],
          second: [
            'By taking part, you accept these terms and conditions.',
            'การเข้าร่วมภารกิจถือว่าคุณยอมรับข้อกำหนดและเงื่อนไขเหล่านี้',
          ],
        },
      },
      reward: {
        title: ['Terms and conditions of coupon usage', 'ข้อกำหนดและเงื่อนไขการใช้คูปอง'],
        description: {
          first: [
            'You will receive a ${reward} cashback coupon when purchasing products from morvella under the following conditions.',
            'คุณจะได้รับคูปองเงินคืน ${reward} เมื่อซื้อสินค้าจากมอร์เวลล่าตามเงื่อนไขต่อไปนี้',
          ],
          second: [
            'One coupon can be used per order, together with other offers.',
            'ใช้ได้ 1 คูปองต่อ 1 คำสั่งซื้อ และใช้ร่วมกับโปรโมชันอื่นได้',
          ],
          third: [
            'The first coupon is issued within 3-5 days after the main mission is complete, the following ones after each qualifying delivery.',
            'คูปองใบแรกออกให้ภายใน 3-5 วันหลังทำภารกิจหลักสำเร็จ ใบต่อไปออกให้หลังการจัดส่งที่เข้าเงื่อนไขแต่ละครั้ง',
          ],
          fourth: [
            'Coupons are valid for 30 days from the day they are issued.',
            'คูปองมีอายุ 30 วันนับจากวันที่ออกคูปอง',
          ],
          fifth: [
            'The mission is open to selected shops only.',
            'ภารกิจนี้เปิดให้เฉพาะร้านที่ได้รับเลือกเท่านั้น',
          ],
          sixth: [
            'We let eligible customers know by a notification in the app.',
            'เราจะแจ้งลูกค้าที่ได้รับสิทธิ์ผ่านการแจ้งเตือนในแอป',
          ],
          seventh: [
            'There is no limit to the number of coupons you can receive.',
            'ไม่จำกัดจำนวนคูปองที่คุณจะได้รับ',
          ],
          eighth: [
            'Orders that are incomplete through our fault still count towards the mission and the bonus.',
            'คำสั่งซื้อที่ได้สินค้าไม่ครบจากความผิดพลาดของเรา ยังนับรวมในภารกิจและโบนัส',
          ],
          subFirst: {
            first: [
              'In one monthly cycle, place at least ${count} orders of ${price} baht or more each. All of them must be delivered within that month.',
              'ในรอบเดือนเดียวกัน สั่งซื้อครั้งละ ${price} บาทขึ้นไป อย่างน้อย ${count} ครั้ง และต้องจัดส่งภายในเดือนนั้น',
            ],
            second: [
              'The order value excludes discounts, cashback credit, alcoholic drinks, and delivery and box fees.',
              'ยอดสั่งซื้อไม่รวมส่วนลด เครดิตเงินคืน เครื่องดื่มแอลกอฮอล์ ค่าจัดส่ง และค่ากล่อง',
            ],
            third: [
              'The cashback is ${reward} of the amount above ${price} baht, counted up to ${maxPrice} baht per order and rounded to whole baht.',
              'เงินคืนคิดเป็น ${reward} ของยอดส่วนที่เกิน ${price} บาท สูงสุดไม่เกิน ${maxPrice} บาทต่อคำสั่งซื้อ ปัดเป็นจำนวนเต็มบาท',
            ],
            fourth: ['Orders cannot be combined.', 'ไม่สามารถรวมยอดหลายคำสั่งซื้อได้'],
          },
        },
      },
    },
    contact: {
      description: [
        'For more mission details, contact us via ',
        'สอบถามรายละเอียดภารกิจเพิ่มเติมได้ทาง ',
      ],
      freshChat: ['Freshchat', 'แชท Freshchat'],
    },
    unit: {
      flat: ['baht', 'บาท'],
      percentage: ['%', '%'],
    },
    missionB2C: {
      header: ['Unlock discounts mission', 'ภารกิจปลดล็อกส่วนลด'],
      missionProgress: {
        title: [
          'Spend ${price} THB ${count} orders, get ${reward} THB cashback coupon',
          'รับคูปองเงินคืน ${reward} บาท เมื่อสั่งซื้อครบ ${price} บาท ${count} ครั้ง',
        ],
        description: [
          'Achieve your spending goal and receive ${reward} baht cashback coupon! Your reward will be available within 3-5 business days.',
          'ช้อปครบตามเป้า รับคูปองเงินคืน ${reward} บาท! รอรับรางวัลภายใน 3-5 วันทำการ',
        ],
      },
      tac: {
        rule: {
          description: {
            third: [
              'Get Your Reward: Your cashback coupon arrives within 3-5 days.',
              'รับรางวัล: รอรับคูปองเงินคืนภายใน 3-5 วัน',
            ],
          },
        },
        reward: {
          description: {
            first: [
              'You will receive a ${reward} cashback coupon when purchasing products from morvella under the following conditions.',
              'คุณจะได้รับคูปองเงินคืน ${reward} เมื่อซื้อสินค้าจากมอร์เวลล่าตามเงื่อนไขต่อไปนี้',
            ],
            third: [
              'The coupon is issued within 3-5 business days after the mission is complete.',
              'คูปองออกให้ภายใน 3-5 วันทำการหลังทำภารกิจสำเร็จ',
            ],
            eighth: [
              'Orders that are incomplete through our fault still count towards the mission.',
              'คำสั่งซื้อที่ได้สินค้าไม่ครบจากความผิดพลาดของเรา ยังนับรวมในภารกิจ',
            ],
          },
        },
      },
    },
  },
  orderSumModal_net: ['Net total', 'ยอดสุทธิ'],
  orderSumModal_title: ['Order summary', 'สรุปคำสั่งซื้อ'],
  orderSumModal_totalCoins: ['Coins from this order', 'เหรียญจากคำสั่งซื้อนี้'],
  paymentSuccessModal_currentPoint: ['Current points', 'คะแนนปัจจุบัน'],
  paymentSuccessModal_pointToNextLevel: ['Points to the next level', 'คะแนนที่ต้องสะสมเพื่อเลื่อนระดับ'],
  pendingRedeemPoint: ['Pending points', 'คะแนนรออนุมัติ'],
  receivingScore_label: ['You receive', 'คุณจะได้รับ'],
  referal_share: ['Share', 'แชร์'],
  referal_share_message: [
    'Order fresh ingredients from Morvella with my code ${code}: ${referral_link}',
    'สั่งวัตถุดิบสดใหม่จากมอร์เวลล่า ใช้โค้ด ${code} ของฉันได้เลย: ${referral_link}',
  ],
  referrerCode: ['Referral code', 'รหัสแนะนำเพื่อน'],
  shareSocial: ['Share with friends', 'แชร์ให้เพื่อน'],
  yourReferrerCode: ['Your referral code', 'รหัสแนะนำของคุณ'],
  yourReferrerSubtitle: ['Share it with other restaurants.', 'แชร์ให้เพื่อนร้านอาหารของคุณ'],
} satisfies TextPairs
