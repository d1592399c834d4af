/**
 * What the market sells, a line for each kind of goods below the slug of its category:
 *
 * picture | Thai name | English name | Thai description | English description | packs | traits
 *
 * Goods of one kind can replace each other; their pictures' names begin with the same word. A pack is
 * a container, an amount and its price: "bag 500 g 32". Traits, all optional:
 * - -20% or -15: a discount in per cent or baht off the first pack
 * - x5: five units of the first pack are left; x0: it is sold out
 * - cold: needs cooling; weight: sold by weight; b2b: for businesses only
 * - from:jp: shows the flag of Japan; promo:<guid>: takes part in a promotion
 * - premium, vegan, alcohol, spoilage, suppliers, showcase: labels
 * - next-day, limited: special messages
 */
export const goods = `
= leafy-greens
kale | คะน้าฮ่องกง | Chinese kale | ก้านอวบ ใบเขียวเข้ม ผัดน้ำมันหอยกรอบอร่อย | Thick stems and dark leaves that stay crisp in the wok | bag 500 g 32, bag 1 kg 58, crate 5 kg 265 |
kale-morning-glory | ผักบุ้งจีน | Morning glory | ยอดอ่อนตัดเช้า เหมาะกับผัดไฟแดงและแกงส้ม | Young shoots cut in the morning, for stir-fries and sour curry | bag 500 g 22, bag 1 kg 39 | vegan
kale-napa | ผักกาดขาวปลี | Napa cabbage | หัวแน่น หวานฉ่ำ สำหรับต้มจืดและสุกี้ | Firm, sweet heads for clear soup and hot pot | bag 1 kg 35, crate 10 kg 310 | vegan
kale-lettuce | ผักกาดหอมกรีนโอ๊ค | Green oak lettuce | ปลูกแบบไฮโดรโปนิกส์ ล้างแล้วพร้อมเสิร์ฟ | Grown in water, washed and ready for the salad bowl | bag 250 g 39, bag 1 kg 139 | -5 cold spoilage
kale-spinach | ผักโขมเบบี้ | Baby spinach | ใบเล็กนุ่ม ใช้ทำสลัดหรืออบชีส | Tender small leaves for salads or baked with cheese | bag 200 g 49, bag 1 kg 215 | cold spoilage
kale-cabbage | กะหล่ำปลี | White cabbage | หัวแน่นน้ำหนักดี ผัดน้ำปลาได้หอมหวาน | Heavy, tight heads that turn sweet with fish sauce | bag 1 kg 29, sack 10 kg 259 | vegan
herb-spring-onions | ต้นหอม | Spring onions | ต้นเรียวตรง ใบไม่เหลือง โรยหน้าได้ทุกจาน | Straight and green to the tip, for every garnish | bunch 100 g 12, bag 500 g 49 | spoilage
= tomatoes-peppers
cherry-tomato | มะเขือเทศราชินี คัดเกรด | Cherry tomatoes, selected | ผลเรียวหวานกรอบ คัดขนาดเท่ากันทุกแพ็ค | Sweet, crisp and all of one size | pack 1 kg 85, pack 250 g 29 | -16 vegan
tomato | มะเขือเทศเนื้อ เบอร์ใหญ่ | Beef tomatoes, large | เนื้อแน่น เมล็ดน้อย หั่นใส่เบอร์เกอร์ได้สวย | Firm with few seeds, slices well for burgers | bag 1 kg 45, crate 10 kg 420 | vegan
tomato-sida | มะเขือเทศสีดา | Sida tomatoes | เปรี้ยวอมหวาน ของคู่ครกส้มตำ | Tart and juicy, made for papaya salad | bag 500 g 22, bag 1 kg 39 |
bell-pepper | พริกหวานเขียว | Green bell peppers | เนื้อหนา หอม ย่างหรือผัดก็ดี | Thick-walled and fragrant, to roast or stir-fry | bag 500 g 55, bag 1 kg 99 | x8
bell-peppers | พริกหวานสามสี | Bell peppers, three colours | แดง เหลือง เขียว อย่างละผล | One red, one yellow, one green | pack 3 pcs 69 | suppliers
eggplant | มะเขือม่วงก้านเขียว | Purple eggplant | เนื้อนุ่มครีมมี่เมื่อย่าง ไม่ขม | Creamy when grilled, never bitter | bag 1 kg 48, bag 500 g 27 | x0
eggplant-green | มะเขือยาวเขียว | Long green eggplant | เผาแล้วยำ หรือผัดเต้าเจี้ยว | For grilled eggplant salad or stir-fry with soybean paste | bag 500 g 24, bag 1 kg 42 |
= roots-onions
onion | หอมหัวใหญ่ | Yellow onions | หัวแห้งสนิท เก็บได้นาน | Fully dry, keeps for weeks | bag 1 kg 32, sack 10 kg 285 | vegan promo:promotion-kitchen-basics
onion-shallots | หอมแดงศรีสะเกษ | Sisaket shallots | หอมฉุนจัดจ้าน ตำน้ำพริกได้รสเด็ด | Pungent and dry, the heart of any curry paste | bag 500 g 59, bag 1 kg 109 |
garlic | กระเทียมจีน หัวใหญ่ | Garlic, large bulbs | กลีบโต แกะง่าย ประหยัดเวลาครัว | Big cloves that peel fast | bag 500 g 45, bag 1 kg 82 | promo:promotion-kitchen-basics
garlic-peeled | กระเทียมไทยแกะกลีบ | Thai garlic, peeled | แกะมือ พร้อมใช้ หอมกว่ากระเทียมจีน | Peeled by hand and more fragrant than any other | pack 500 g 95, pack 1 kg 179 | cold
potato | มันฝรั่งสปุนต้า | Spunta potatoes | เนื้อเหลือง เหมาะทอดและบด | Yellow flesh for fries and mash | bag 1 kg 45, sack 10 kg 399 | vegan
sweet-potato | มันหวานญี่ปุ่น | Japanese sweet potatoes | เนื้อเหนียวหวาน อบทั้งเปลือกได้เลย | Dense and sweet, bake them in their skin | bag 1 kg 89 | from:jp vegan
carrot | แครอท | Carrots | หัวตรง สีสด หวานกรอบ | Straight, bright and sweet | bag 500 g 22, bag 1 kg 38, sack 10 kg 335 | vegan
ginger | ขิงแก่ | Mature ginger | เผ็ดร้อน เส้นใยน้อย สำหรับต้มและชง | Hot with little fibre, for broths and tea | bag 250 g 19, bag 1 kg 65 |
ginger-galangal | ข่าอ่อน | Young galangal | หอมอ่อน ๆ สำหรับต้มข่าไก่ | Mild and fragrant, for tom kha | bag 250 g 18, bag 1 kg 62 |
= herbs-chillies
chilli-birds-eye | พริกขี้หนูสวน | Bird's eye chillies | เม็ดเล็กเผ็ดจัด กลิ่นหอมเฉพาะตัว | Small, fierce and full of scent | bag 100 g 25, bag 500 g 109 | spoilage
chilli | พริกชี้ฟ้าแดง | Red spur chillies | สีสด เผ็ดกลาง ตกแต่งจานสวย | Mild heat and a bright colour for the plate | bag 250 g 28, bag 1 kg 95 |
chilli-dried | พริกแห้งเม็ดใหญ่ | Dried long chillies | คั่วแล้วหอม ตำเครื่องแกงสีแดงสวย | Toasts well and gives curry its red | bag 250 g 65, bag 1 kg 235 |
herb | โหระพา | Thai basil | ใบใหญ่หอมหวาน เด็ดจากสวนราชบุรี | Large sweet leaves from Ratchaburi gardens | bunch 100 g 15, bag 500 g 62 | spoilage vegan
herb-holy-basil | กะเพราแดง | Holy basil | ฉุนเผ็ดร้อน ของแท้สำหรับผัดกะเพรา | Peppery and strong, for the real pad kaphrao | bunch 100 g 15, bag 500 g 65 | spoilage vegan
herb-coriander | ผักชีไทย | Coriander with roots | รากขาวสมบูรณ์ ใช้ได้ทั้งต้น | Whole plants, white roots included | bunch 100 g 19, bag 500 g 85 | spoilage
herb-lemongrass | ตะไคร้ | Lemongrass | ต้นอวบ หอมสด สำหรับต้มยำ | Plump stalks for tom yam | bunch 300 g 14, bag 1 kg 39 | vegan
herb-lime-leaves | ใบมะกรูด | Kaffir lime leaves | ใบคู่เขียวเข้ม หอมน้ำมันธรรมชาติ | Glossy double leaves, rich in oil | pack 100 g 18, pack 500 g 79 |
= mushrooms-others
mushroom-button | เห็ดแชมปิญอง | Button mushrooms | ดอกขาวแน่น ย่างเนยก็หอม | White, firm and good with butter | pack 200 g 45, box 1 kg 189 | cold
mushroom-shiitake | เห็ดหอมสด | Fresh shiitake | หมวกหนา กลิ่นหอมลึก | Thick caps with a deep scent | pack 200 g 59, box 1 kg 265 | cold -6
mushroom-king-oyster | เห็ดออรินจิ | King oyster mushrooms | ก้านหนา เนื้อแน่นเหมือนหอยเชลล์ | Thick stems, as firm as scallops | pack 300 g 42, box 1 kg 129 | vegan
broccoli | บรอกโคลี | Broccoli | ดอกแน่นเขียวเข้ม ตัดก้านสั้น | Tight dark heads on short stems | pack 500 g 62, crate 5 kg 575 | cold
cucumber | แตงกวา | Cucumbers | กรอบฉ่ำ ไม่ขม แกล้มได้ทุกจาน | Crisp, juicy and never bitter | bag 500 g 18, bag 1 kg 32 |
corn | ข้าวโพดหวาน | Sweet corn | หวานธรรมชาติ เก็บเช้าส่งบ่าย | Picked in the morning, with you by noon | pack 3 pcs 39, bag 10 pcs 119 | vegan
corn-baby | ข้าวโพดอ่อน | Baby corn | ปอกแล้วพร้อมผัด | Peeled and ready for the wok | pack 250 g 29, pack 1 kg 99 |
pea-pod | ถั่วลันเตาหวาน | Sugar snap peas | ฝักกรอบหวาน เด็ดขั้วแล้ว | Sweet, crisp and trimmed | pack 200 g 55, pack 1 kg 245 | cold
pea-yardlong | ถั่วฝักยาว | Yardlong beans | ฝักแน่นสีเขียวเข้ม ตำถั่วหรือผัดพริกขิง | Firm dark pods for salads and dry curry | bunch 500 g 25, bag 1 kg 45 |
avocado | อะโวคาโดแฮส | Hass avocado | สุกพร้อมกินใน 2 วัน เนื้อมันเนียน | Ripe within two days, smooth and rich | pack 2 pcs 99, box 20 pcs 890 | -20 from:pe
= tropical-fruit
mango | มะม่วงน้ำดอกไม้สีทอง | Nam dok mai mangoes | หวานหอม เนื้อเนียน คู่ข้าวเหนียวมูน | Sweet, smooth and born for sticky rice | bag 1 kg 95, crate 10 kg 890 | -15%
mango-green | มะม่วงเขียวเสวย | Green khiao sawoei mangoes | มันกรอบ จิ้มน้ำปลาหวาน | Crisp and nutty, with sweet fish sauce | bag 1 kg 79 |
banana | กล้วยหอมทอง | Gros Michel bananas | หวีสวย สุกพอดี ส่งตรงจากปทุมธานี | Well-shaped hands from Pathum Thani | bunch 1 kg 55 | vegan
banana-namwa | กล้วยน้ำว้า | Namwa bananas | เนื้อแน่น ทำกล้วยบวชชีหรือปิ้ง | Firm enough to grill or cook in coconut milk | bunch 1.5 kg 39 | vegan
pineapple | สับปะรดภูแล | Phulae pineapples | ลูกเล็กหวานกรอบ แกนกินได้ | Small, sweet and crisp to the core | pack 4 pcs 75 |
pineapple-peeled | สับปะรดปอกพร้อมทาน | Pineapple, peeled | ปอกตาแล้ว แช่เย็นพร้อมเสิร์ฟ | Eyes removed, chilled, ready to serve | pack 500 g 49 | cold x6
coconut | มะพร้าวน้ำหอม | Fragrant coconuts | น้ำหวานหอม ควั่นหัวพร้อมเปิด | Sweet water, trimmed and ready to open | pack 2 pcs 79, crate 9 pcs 320 |
melon-guava | ฝรั่งกิมจู | Kim ju guavas | กรอบหวาน เมล็ดน้อย | Crisp and sweet with few seeds | bag 1 kg 55 | suppliers
= citrus-orchard
lime | มะนาวแป้น เบอร์ 1 | Limes, size 1 | เปลือกบาง น้ำเยอะ เปรี้ยวจัด | Thin-skinned, juicy and sharp | bag 500 g 45, bag 1 kg 85, sack 10 kg 790 | promo:promotion-kitchen-basics
lemon | เลมอน | Lemons | ผิวเหลืองหอม สำหรับขนมและค็อกเทล | Fragrant peel for cakes and cocktails | pack 4 pcs 69, bag 1 kg 125 | from:es
orange | ส้มสายน้ำผึ้ง | Sai nam phueng oranges | หวานอมเปรี้ยว คั้นน้ำได้สีสวย | Sweet with an edge, bright when pressed | bag 1 kg 65, crate 10 kg 590 |
orange-navel | ส้มนาเวล | Navel oranges | ไร้เมล็ด ปอกง่าย | Seedless and easy to peel | pack 4 pcs 95 | from:es -9
apple | แอปเปิลฟูจิ | Fuji apples | กรอบหวานฉ่ำ ผลใหญ่เท่ากัน | Crisp, juicy and all alike | pack 4 pcs 89, box 10 kg 1290 | from:jp
apple-gala | แอปเปิลกาลา | Gala apples | หวานนุ่ม ลูกพอดีมือเด็ก | Sweet and just right for small hands | pack 6 pcs 99 | from:fr
pear | ลูกแพร์ | Pears | หวานฉ่ำ เนื้อละเอียด | Juicy with fine flesh | pack 4 pcs 85 |
peach | พีชญี่ปุ่น | Japanese peaches | หอมหวานฉ่ำ คัดทีละผล | Fragrant and picked one by one | box 6 pcs 690 | from:jp premium cold x4
= berries-melons
strawberry | สตรอว์เบอร์รี | Strawberries | จากเชียงใหม่ แดงทั้งลูก หวานหอม | From Chiang Mai, red all through and picked at dawn | pack 250 g 159, pack 1 kg 560 | -30 cold spoilage
blueberry | บลูเบอร์รี | Blueberries | ผลแน่น ผิวนวล แต่งหน้าเค้กสวย | Firm with a bloom, for cakes and bowls | pack 125 g 129, box 1.5 kg 1390 | cold from:pe
cherry | เชอร์รีแดง | Red cherries | เนื้อแน่นกรอบ หวานเข้ม | Firm, dark and sweet | pack 250 g 189 | cold premium x0
grapes | องุ่นดำไร้เมล็ด | Seedless black grapes | กรอบหวาน เปลือกบาง | Crisp with thin skin | pack 500 g 119, box 5 kg 1090 | -18
watermelon | แตงโมกินรี | Kinnaree watermelon | แดงฉ่ำ เมล็ดน้อย ลูกละ 3 กก. | Red and juicy, about 3 kg each | piece 3 kg 89 | weight
melon | เมลอนญี่ปุ่น | Japanese netted melon | หวานหอม เนื้อนุ่ม บรรจุกล่องของขวัญ | Sweet and soft, in a gift box | box 1 pcs 359 | premium from:jp
kiwi | กีวีทอง | Golden kiwi | หวานนุ่ม ขนน้อย ตักกินได้เลย | Smooth skin and honeyed flesh | pack 4 pcs 139 |
= pork
pork | สันคอหมู | Pork collar | ลายมันสวย ย่างแล้วนุ่มฉ่ำ | Well marbled and tender from the grill | pack 1 kg 189, pack 500 g 99 | cold promo:promotion-pork-weeks
pork-loin | สันนอกหมู | Pork loin | เนื้อแน่นมันน้อย หั่นสเต๊กหรือผัด | Lean and firm, for steaks or stir-fries | pack 1 kg 169, crate 5 kg 799 | cold promo:promotion-pork-weeks
pork-belly | หมูสามชั้น | Pork belly | ชั้นเนื้อชั้นมันสม่ำเสมอ ทอดน้ำปลาก็เด็ด | Even layers, made for crisp frying | pack 1 kg 215, pack 500 g 112 | cold -21
pork-minced | หมูบด มัน 20% | Minced pork, 20% fat | บดสดทุกเช้า สำหรับกะเพราและลูกชิ้น | Minced every morning, for kaphrao and meatballs | pack 500 g 79, pack 1 kg 149 | cold
pork-ribs | ซี่โครงหมูอ่อน | Pork spare ribs | ตัดชิ้นพอดีคำ ตุ๋นเปื่อยง่าย | Cut to bite size, soft after a slow braise | pack 1 kg 199 | cold x0
pork-leg | ขาหมูทั้งขา | Whole pork leg | ชั่งน้ำหนักจริง สำหรับข้าวขาหมู | Weighed as it comes, for stewed leg on rice | piece 1.5 kg 195 | cold weight
pork-tenderloin | สันในหมู | Pork tenderloin | ส่วนที่นุ่มที่สุด ลอกพังผืดแล้ว | The softest cut, trimmed of sinew | pack 500 g 115, pack 1 kg 219 | cold x5
pork-large | พอร์คชอปติดกระดูก | Pork chops, bone in | หนา 2 ซม. พร้อมลงกระทะ | Two centimetres thick, ready for the pan | pack 4 pcs 189 | cold
= beef-lamb
beef | ริบอายวากิว A4 | Wagyu ribeye, A4 | ลายหินอ่อนละเอียด นำเข้าจากคาโกชิมะ | Finely marbled, from Kagoshima | pack 300 g 1190 | cold premium from:jp x3
beef-striploin | สันนอกวัวไทยแองกัส | Thai Angus striploin | เลี้ยงด้วยธัญพืช 120 วัน บ่ม 14 วัน | Grain-fed for 120 days, aged for 14 | pack 1 kg 620, pack 300 g 199 | cold weight
beef-shank | เนื้อน่องลาย | Beef shank | เอ็นแทรก ตุ๋นแล้วนุ่มหนึบ | Laced with tendon, for long stews | pack 1 kg 329 | cold
beef-minced | เนื้อวัวบด | Minced beef | สำหรับเบอร์เกอร์และลาบ | For burgers and larb | pack 500 g 165, pack 1 kg 309 | cold -13
lamb-rack | ซี่โครงแกะ | Lamb rack | ตัดแต่งสวย 8 ซี่ | Eight ribs, neatly trimmed | pack 700 g 790 | cold premium b2b
lamb | ขาแกะติดกระดูก | Leg of lamb | อบทั้งขาสำหรับโต๊ะใหญ่ | To roast whole for a big table | piece 2 kg 1290 | cold weight from:ar
= poultry
chicken-breast | อกไก่ลอกหนัง | Chicken breast, skinless | ตัดแต่งแล้ว มันน้อย | Trimmed and lean | pack 1 kg 95, crate 5 kg 449 | cold promo:promotion-chicken
chicken | น่องไก่ | Chicken drumsticks | น่องโตเท่ากัน ทอดหรือย่าง | Even in size, to fry or grill | pack 1 kg 99, crate 5 kg 425 | -14 cold
chicken-thighs | สะโพกไก่เลาะกระดูก | Chicken thighs, boneless | นุ่มฉ่ำ ทำไก่เทริยากิหรือข้าวมันไก่ | Juicy, for teriyaki or chicken rice | pack 1 kg 129 | cold promo:promotion-chicken
chicken-wings | ปีกไก่กลาง | Chicken mid wings | หมักเกลือทอดกรอบ กินเพลิน | Salt them, fry them, gone | pack 1 kg 139, pack 500 g 75 | cold
chicken-whole | ไก่ทั้งตัว | Whole chicken | ไม่มีหัวและเท้า สำหรับอบหรือต้มซุป | Without head and feet, for roast or broth | piece 1.5 kg 145 | cold weight
chicken-duck | อกเป็ดรมควัน | Smoked duck breast | รมควันไม้แอปเปิล แล่เสิร์ฟได้ทันที | Smoked over apple wood, slice and serve | pack 200 g 189 | cold premium
= cured-meat
bacon | เบคอนสไลซ์รมควัน | Smoked bacon, sliced | แผ่นบางเสมอ กรอบทั่วแผ่น | Even slices that crisp from edge to edge | pack 500 g 179, pack 1 kg 339 | cold -27
bacon-thick | เบคอนเส้นหนา | Thick-cut bacon | หนา 5 มม. สำหรับคาโบนารา | Five millimetres thick, for carbonara | pack 1 kg 369 | cold from:dk
bacon-ham | พาร์มาแฮม | Parma ham | บ่ม 18 เดือน สไลซ์บาง | Aged for 18 months, sliced thin | pack 100 g 219 | cold premium from:it
bacon-sausages | ไส้กรอกอีสาน | Isan sausages | เปรี้ยวกำลังดี ย่างไฟอ่อน | Just sour enough, for a gentle grill | pack 500 g 95 | cold
= shrimp-shellfish
shrimp | กุ้งขาวแกะเปลือก | Peeled shrimp | ไว้หาง ผ่าหลัง ขนาด 31/40 ตัว | Tail on, deveined, size 31/40 | pack 500 g 175, pack 1 kg 335 | -30 cold
shrimp-river | กุ้งแม่น้ำ | River prawns | มันเยอะ ย่างเตาถ่านหอมหวาน | Rich heads, best over charcoal | pack 1 kg 690 | cold weight x7
shrimp-tiger | กุ้งลายเสือ | Tiger prawns | เนื้อเด้งแน่น สำหรับต้มยำน้ำข้น | Springy and firm, for creamy tom yam | pack 1 kg 459 | cold
oyster | หอยนางรมสุราษฎร์ | Surat Thani oysters | ตัวโตอวบ เสิร์ฟสดบนน้ำแข็ง | Large and plump, to serve on ice | pack 6 pcs 240, box 24 pcs 890 | cold premium
oyster-mussels | หอยแมลงภู่ | Green mussels | ล้างสะอาด อบใบโหระพา | Scrubbed clean, to steam with basil | pack 1 kg 79 | cold
oyster-scallops | หอยเชลล์ฮอกไกโด | Hokkaido scallops | เกรดซาชิมิ ขนาด 2L | Sashimi grade, size 2L | pack 500 g 790 | cold premium from:jp x2
lobster | ล็อบสเตอร์ครึ่งตัว | Lobster halves | ผ่าแล้ว อบชีสได้ทันที | Split and ready for the oven | pack 2 pcs 650 | cold premium b2b
= fish
fish-salmon | แซลมอนนอร์เวย์ ฟิเลต์ | Norwegian salmon fillet | สดไม่แช่แข็ง เกรดซาชิมิ | Never frozen, sashimi grade | pack 500 g 389, piece 1.5 kg 1090 | cold from:no -31
fish-barramundi | ปลากะพงขาว | Barramundi | ขอดเกล็ด ควักไส้แล้ว นึ่งมะนาวทั้งตัว | Scaled and gutted, to steam whole with lime | piece 800 g 185 | cold weight
fish-tuna | ปลาทูน่าสด | Yellowfin tuna | เนื้อแดงสวย แล่เป็นก้อน | Deep red loin | pack 300 g 259 | cold x0
fish-tilapia | ปลานิล | Nile tilapia | เลี้ยงน้ำไหล ไม่มีกลิ่นโคลน | Raised in running water, with a clean taste | piece 700 g 69 | cold weight
fish-pangasius | ปลาดอรี่แล่ | Pangasius fillets | เนื้อขาวนุ่ม ไม่มีก้าง | White, soft and boneless | pack 1 kg 119, crate 5 kg 549 | cold
= squid-crab
squid | ปลาหมึกกล้วย | Squid | ล้างแล้ว ย่างจิ้มซีฟู้ด | Cleaned, for the grill and spicy dip | pack 1 kg 289, pack 500 g 155 | cold
squid-tubes | ปลาหมึกหลอด | Squid tubes | ลอกหนังแล้ว หั่นวงทอด | Skinned, to cut into rings | pack 1 kg 199 | cold
crab-meat | เนื้อปูก้อน | Lump crab meat | แกะมือ ไม่มีกระดอง | Picked by hand, free of shell | pack 200 g 390, pack 500 g 920 | cold premium
crab-swimmer | ปูม้า | Blue swimmer crab | ตัวเมียไข่แน่น ตามฤดู | Full of roe in season | pack 1 kg 459 | cold weight x0
= prepared-seafood
fishcake | นารูโตะ | Naruto fish cake | แต่งหน้าราเมน | The swirl on every ramen | pack 160 g 59 | cold from:jp
fishcake-balls | ลูกชิ้นปลา | Fish balls | เนื้อปลาแท้ เด้งนุ่ม | Real fish, soft and springy | pack 500 g 69, pack 1 kg 129 | cold
dumpling | เกี๊ยวกุ้ง | Shrimp dumplings | ไส้กุ้งเต็มคำ ต้มหรือทอด | A whole shrimp in each, to boil or fry | pack 12 pcs 119, box 60 pcs 549 | cold promo:promotion-dumplings
= eggs
egg | ไข่ไก่ เบอร์ 1 | Eggs, size 1 | สดจากฟาร์ม คัดทุกฟอง | Straight from the farm, each one checked | tray 30 eggs 139, pack 10 eggs 52 | -11
egg-medium | ไข่ไก่ เบอร์ 2 | Eggs, size 2 | ขนาดกลาง คุ้มสำหรับครัวใหญ่ | Medium size, best value for busy kitchens | tray 30 eggs 126, crate 300 eggs 1190 |
egg-free-range | ไข่ไก่เลี้ยงปล่อย | Free-range eggs | แม่ไก่อารมณ์ดี ไข่แดงส้มเข้ม | Happy hens, deep orange yolks | pack 10 eggs 89 | premium
egg-salted | ไข่เค็มไชยา | Chaiya salted eggs | ไข่แดงมันเยิ้ม | Rich, oily yolks | pack 4 eggs 45 | x9
= milk-cream
milk | นมสดพาสเจอร์ไรซ์ | Fresh milk | นมโคแท้ 100% จากมวกเหล็ก | Pure cow's milk from Muak Lek | bottle 2 l 104, bottle 830 ml 49 | -12 cold
milk-cream | วิปปิ้งครีม 35% | Whipping cream, 35% | ตีขึ้นฟูไว อยู่ตัว | Whips fast and holds | box 1 l 189 | cold from:fr
milk-yoghurt | โยเกิร์ตธรรมชาติ | Natural yoghurt | ไม่เติมน้ำตาล เนื้อเนียน | No sugar, smooth | box 1 kg 125 | cold
milk-coconut | กะทิสด | Fresh coconut milk | คั้นเช้า หัวกะทิข้น | Pressed in the morning, thick and sweet | bag 1 kg 95 | cold next-day
= butter-cheese
butter | เนยจืด | Unsalted butter | ไขมัน 82% สำหรับครัวซองต์ | 82% fat, for croissants | pack 227 g 119, pack 1 kg 459 | cold from:fr
butter-salted | เนยเค็ม | Salted butter | ทาขนมปังหอมมัน | For bread, toast and corn | pack 227 g 109 | cold
cheese-grated | มอสซาเรลลาขูด | Grated mozzarella | ยืดสวย สำหรับพิซซ่า | Stretches well on pizza | bag 1 kg 329, bag 500 g 175 | cold -33
cheese-parmesan | พาร์เมซาน 24 เดือน | Parmesan, 24 months | ก้อนตัดสด ขูดเองหอมกว่า | Cut from the wheel, to grate yourself | pack 200 g 259 | cold premium from:it
cheese-slices | เชดดาร์แผ่น | Cheddar slices | ละลายบนเบอร์เกอร์พอดีแผ่น | The size of a burger, melts at once | pack 84 pcs 289 | cold
cheese | เอมเมนทอล | Emmental | หวานถั่วอ่อน ๆ | Mild and nutty | pack 250 g 185 | cold from:nl
= rice-noodles
rice | ข้าวหอมมะลิ 100% | Jasmine rice | ข้าวใหม่ต้นฤดู ทุ่งกุลาร้องไห้ | New crop from the Thung Kula plain | bag 5 kg 225, sack 45 kg 1790 | promo:promotion-rice
rice-sticky | ข้าวเหนียวเขี้ยวงู | Sticky rice | เม็ดเรียวนุ่ม มูนแล้วเงาสวย | Slim grains that shine when dressed | bag 1 kg 59, bag 5 kg 275 |
rice-japanese | ข้าวญี่ปุ่น | Japanese rice | เหนียวกำลังดีสำหรับซูชิ | Just sticky enough for sushi | bag 5 kg 289 |
rice-berry | ข้าวไรซ์เบอร์รี | Riceberry | สีม่วงเข้ม ใยอาหารสูง | Deep purple and full of fibre | bag 1 kg 75 | vegan
noodles | เส้นจันท์ | Chanthaburi rice noodles | เหนียวนุ่มสำหรับผัดไทย | Chewy, the noodle of pad thai | pack 500 g 42, crate 10 kg 750 |
noodles-glass | วุ้นเส้น | Glass noodles | ถั่วเขียวแท้ ไม่เละ | Pure mung bean, never mushy | pack 500 g 65 | vegan
pasta | สปาเกตตี เบอร์ 5 | Spaghetti no. 5 | ดูรัมวีตแท้จากอิตาลี | Durum wheat from Italy | pack 500 g 59, box 12 kg 1290 | from:it
= sauces-seasoning
salt | เกลือสมุทร | Sea salt | เม็ดละเอียดจากสมุทรสาคร | Fine grains from Samut Sakhon | bag 1 kg 15, sack 10 kg 129 | vegan
salt-sugar | น้ำตาลทราย | White sugar | เม็ดขาวละลายง่าย | Fine and quick to dissolve | bag 1 kg 27, sack 25 kg 640 |
jar-fish-sauce | น้ำปลาแท้ | Fish sauce | หมักไห 18 เดือน หอมไม่คาว | Aged for 18 months, clean and deep | bottle 700 ml 39, crate 12 pcs 439 |
jar-soy-sauce | ซีอิ๊วขาว | Light soy sauce | หมักธรรมชาติ สูตรหนึ่ง | Naturally brewed, formula one | bottle 700 ml 52 | vegan
jar-oyster-sauce | น้ำมันหอย | Oyster sauce | เข้มข้นด้วยหอยนางรมแท้ | Thick with real oysters | bottle 800 g 59, bottle 2.5 kg 149 | -6
jar-oil | น้ำมันรำข้าว | Rice bran oil | ทนความร้อนสูง ทอดได้หลายรอบ | Stays clear at high heat | bottle 1 l 62, tin 18 l 990 | promo:promotion-rice
honey | น้ำผึ้งดอกลำไย | Longan honey | หอมดอกลำไยเชียงใหม่ | From the longan groves of Chiang Mai | jar 500 g 165, jar 1 kg 299 |
= tins-jars
tomato-tin | มะเขือเทศปอกเปลือก ในน้ำมะเขือเทศ | Peeled tomatoes in juice | มะเขือเทศอิตาลีทั้งลูก สำหรับซอสพิซซ่า | Whole Italian tomatoes for pizza sauce | tin 2.5 kg 165, tin 400 g 42 | from:it promo:promotion-tins
tomato-paste | ซอสมะเขือเทศเข้มข้น | Tomato paste | ข้น สีแดงเข้ม | Thick and dark red | tin 800 g 89 | from:it
olive-black | มะกอกดำไร้เมล็ด | Pitted black olives | โรยสลัดและพิซซ่า | For salads and pizza | jar 340 g 95, tin 3 kg 590 | from:es
olive-oil | น้ำมันมะกอกเอ็กซ์ตร้าเวอร์จิน | Extra virgin olive oil | คั้นเย็นครั้งแรก หอมเขียว | First cold pressing, green and peppery | bottle 1 l 389, tin 5 l 1790 | from:es -47
coconut-carton | กะทิกล่อง | Coconut milk, UHT | เก็บได้นาน ไม่ต้องแช่เย็น | Keeps without a fridge | box 1 l 89, crate 12 pcs 990 |
= beans-nuts
beans | ถั่วแดงหลวง | Kidney beans | เม็ดเต่ง ต้มไม่แตก | Plump, and they keep their shape | bag 500 g 49, bag 1 kg 92 | vegan
beans-mung | ถั่วเขียวเลาะเปลือก | Split mung beans | สำหรับขนมไทยและเต้าส่วน | For Thai sweets and porridge | bag 500 g 42 | vegan
peanuts | ถั่วลิสงคั่ว | Roasted peanuts | คั่วใหม่ บดโรยผัดไทย | Freshly roasted, to crush over pad thai | bag 500 g 65, bag 1 kg 119 | limited
peanuts-cashews | เม็ดมะม่วงหิมพานต์ | Cashew nuts | เม็ดเต็ม อบแล้ว | Whole and roasted | bag 500 g 245 | -24
chestnut | เกาลัดจีน | Chestnuts | หวานมัน คั่วทรายหอม | Sweet and mealy, for roasting | bag 500 g 129 |
= bakery
bread | ขนมปังแซนด์วิช | Sandwich loaf | แผ่นหนานุ่ม อบเมื่อเช้า | Thick, soft slices, baked this morning | pack 500 g 45 | next-day
baguette | บาแกตต์ฝรั่งเศส | French baguettes | เปลือกกรอบ ไส้ในโปร่ง | Crackling crust, open crumb | pack 3 pcs 89 | next-day
croissant | ครัวซองต์เนยสด | Butter croissants | แช่แข็งพร้อมอบ 15 นาที | Frozen, 15 minutes in the oven | pack 10 pcs 265, box 60 pcs 1390 | cold -26
chocolate | ดาร์กช็อกโกแลต 70% | Dark chocolate, 70% | โกโก้จันทบุรี สำหรับทำขนม | Chanthaburi cocoa, for baking | pack 1 kg 420 | vegan
= juices
juice | น้ำแอปเปิล | Apple juice | คั้นแท้ 100% ไม่เติมน้ำตาล | Nothing but apples | box 1 l 79, crate 12 pcs 890 |
orange-juice | น้ำส้มคั้นสด | Fresh orange juice | คั้นวันส่ง เก็บเย็น 3 วัน | Pressed on the day, keeps three days cold | bottle 1 l 119 | cold next-day
coconut-water | น้ำมะพร้าวขวด | Coconut water | น้ำหอมแท้ ไม่ปรุงแต่ง | Pure and unsweetened | bottle 350 ml 39, crate 24 pcs 840 | cold
= beer-wine
beer | เบียร์ลาเกอร์ | Lager beer | สดชื่น ดื่มง่าย แพ็ค 6 กระป๋อง | Light and easy, six cans | pack 6 pcs 235, crate 24 pcs 890 | alcohol
beer-ale | คราฟต์เบียร์เพลเอล | Pale ale | หอมฮอปส์ซิตรัส | Citrus and hops | bottle 330 ml 129 | alcohol x6
wine | ไวน์แดงสำหรับครัว | Red cooking wine | กลมกล่อม สำหรับสตูว์เนื้อ | Round and dry, for beef stews | bottle 750 ml 359, box 3 l 990 | alcohol from:fr
wine-white | ไวน์ขาวโซวิญองบล็อง | Sauvignon blanc | สดชื่น เปรี้ยวสะอาด คู่อาหารทะเล | Crisp and clean, with seafood | bottle 750 ml 590 | alcohol from:fr -59
sake | สาเกปรุงอาหาร | Cooking sake | หอมข้าว ดับคาว | Smells of rice, takes off any fishiness | bottle 1.8 l 420 | alcohol from:jp
sparkling-wine | โปรเซกโก | Prosecco | ฟองละเอียด ต้อนรับแขก | Fine bubbles for a welcome drink | bottle 750 ml 690 | alcohol from:it showcase
`
