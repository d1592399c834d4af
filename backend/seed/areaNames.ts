/**
 * English names of areas by their Thai ones, where the package that lists the areas has them wrong:
 * the sub-districts of Bangkok, and a few others around it.
 */
export const englishAreaNames = new Map(
  `
สาทร=Sathon, ลำลูกกา=Lam Luk Ka, นครชัยศรี=Nakhon Chai Si, กระทุ่มแบน=Krathum Baen
คลองต้นไทร=Khlong Ton Sai, บางลำภูล่าง=Bang Lamphu Lang, สมเด็จเจ้าพระยา=Somdet Chao Phraya
ทรายกองดิน=Sai Kong Din, ทรายกองดินใต้=Sai Kong Din Tai, บางชัน=Bang Chan
สามวาตะวันตก=Sam Wa Tawan Tok, สามวาตะวันออก=Sam Wa Tawan Ok, คลองตัน=Khlong Tan
รามอินทรา=Ram Inthra, จอมพล=Chom Phon, จันทรเกษม=Chan Kasem, เสนานิคม=Sena Nikhom
บางค้อ=Bang Kho, สนามบิน=Sanam Bin, สีกัน=Si Kan, ถนนนครไชยศรี=Thanon Nakhon Chai Si
วชิรพยาบาล=Wachira Phayaban, สวนจิตรลดา=Suan Chit Lada, สี่แยกมหานาค=Si Yaek Maha Nak
คลองชักพระ=Khlong Chak Phra, ฉิมพลี=Chimphli, บางพรม=Bang Phrom, บางระมาด=Bang Ramat
บางเชือกหนัง=Bang Chueak Nang, ศาลาธรรมสพน์=Sala Thammasop, ดาวคะนอง=Dao Khanong
ตลาดพลู=Talat Phlu, บางยี่เรือ=Bang Yi Ruea, บุคคโล=Bukkhalo, วัดกัลยาณ์=Wat Kanlaya
สำเหร่=Samre, หิรัญรูจี=Hiran Ruchi, บางขุนนนท์=Bang Khun Non, บางขุนศรี=Bang Khun Si
บ้านช่างหล่อ=Ban Chang Lo, ศิริราช=Siri Rat, อรุณอัมรินทร์=Arun Amarin, วัดท่าพระ=Wat Tha Phra
วัดอรุณ=Wat Arun, คลองจั่น=Khlong Chan, หัวหมาก=Hua Mak, ท่าข้าม=Tha Kham, แสมดำ=Samae Dam
บางโคล่=Bang Khlo, วัดพระยาไกร=Wat Phraya Krai, วงศ์สว่าง=Wong Sawang, บางนาเหนือ=Bang Na Nuea
บางนาใต้=Bang Na Tai, คลองบางพราน=Khlong Bang Phran, บางบำหรุ=Bang Bamru, บางอ้อ=Bang O
มหาพฤฒาราม=Maha Phruettharam, สีลม=Si Lom, สี่พระยา=Si Phraya, สุริยวงศ์=Suriyawong
ท่าแร้ง=Tha Raeng, อนุสาวรีย์=Anusawari, บางแคเหนือ=Bang Khae Nuea, หลักสอง=Lak Song
คลองกุ่ม=Khlong Kum, นวมินทร์=Nawamin, นวลจันทร์=Nuan Chan, ลุมพินี=Lumphini
ดอกไม้=Dok Mai, หนองบอน=Nong Bon, คลองมหานาค=Khlong Maha Nak, บ้านบาตร=Ban Bat
ป้อมปราบ=Pom Prap, วัดเทพศิรินทร์=Wat Thep Sirin, วัดโสมนัส=Wat Sommanat, สามเสนใน=Sam Sen Nai
ชนะสงคราม=Chana Songkhram, ตลาดยอด=Talat Yot, บวรนิเวศ=Bowon Niwet, บางขุนพรหม=Bang Khun Phrom
บ้านพานถม=Ban Phan Thom, พระบรมมหาราชวัง=Phra Borom Maha Ratchawang
วังบูรพาภิรมย์=Wang Burapha Phirom, วัดราชบพิธ=Wat Ratchabophit, วัดสามพระยา=Wat Sam Phraya
ศาลเจ้าพ่อเสือ=San Chao Pho Suea, สำราญราษฎร์=Samran Rat, เสาชิงช้า=Sao Chingcha
บางหว้า=Bang Wa, บางแวก=Bang Waek, ปากคลองภาษีเจริญ=Pak Khlong Phasi Charoen, แสนแสบ=Saen Saep
ช่องนนทรี=Chong Nonsi, บางโพงพาง=Bang Phongphang, ถนนพญาไท=Thanon Phaya Thai
ถนนเพชรบุรี=Thanon Phetchaburi, ทุ่งพญาไท=Thung Phaya Thai, มักกะสัน=Makkasan
บางปะกอก=Bang Pakok, คลองสองต้นนุ่น=Khlong Song Ton Nun, คลองสามประเวศ=Khlong Sam Prawet
ลำปลาทิว=Lam Pla Thio, จรเข้บัว=Chorakhe Bua, คลองเจ้าคุณสิงห์=Khlong Chao Khun Sing
พลับพลา=Phlapphla, สะพานสอง=Saphan Song, คลองตันเหนือ=Khlong Tan Nuea
คลองเตยเหนือ=Khlong Toei Nuea, พระโขนงเหนือ=Phra Khanong Nuea, อ่อนนุช=On Nut
พัฒนาการ=Phatthanakan, ราษฎร์พัฒนา=Rat Phatthana, ทับช้าง=Thap Chang, จักรวรรดิ์=Chakkrawat
ตลาดน้อย=Talat Noi, ทุ่งมหาเมฆ=Thung Maha Mek, ทุ่งวัดดอน=Thung Wat Don, คลองถนน=Khlong Thanon
ออเงิน=O Ngoen, คลองสิบ=Khlong Sip, คลองสิบสอง=Khlong Sip Song, คู้ฝั่งเหนือ=Khu Fang Nuea
ลำต้อยติ่ง=Lam Toi Ting, ลำผักชี=Lam Phak Chi, หนองค้างพลู=Nong Khang Phlu
ตลาดบางเขน=Talat Bang Khen, ทุ่งสองห้อง=Thung Song Hong, สามเสนนอก=Sam Sen Nok
ตลาดกระทุ่มแบน=Talat Krathum Baen, ราษฎร์นิยม=Rat Niyom, ศรีษะทอง=Sisa Thong
`
    .trim()
    .split(/[,\n]/)
    .map((entry) => entry.trim().split('=') as [thai: string, english: string]),
)
