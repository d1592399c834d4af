import type { TextPairs } from '../textPairs'

/** Account verification, its documents and the details of tax invoices. */
export const verificationTexts = {
  PleaseSubmitDocumentRequired: [
    'Your order is above your credit limit.\nSend us your documents to raise it.',
    'ยอดสั่งซื้อเกินวงเงินเครดิตของคุณ\nส่งเอกสารให้เราเพื่อเพิ่มวงเงิน',
  ],
  billCrashOrTaxBilling: ['Receipt and tax invoice', 'บิลเงินสด/ใบกำกับภาษี'],
  contactCustomerServiceTaxInvoice: [
    'To change these details, please contact customer service.',
    'หากต้องการแก้ไขข้อมูล กรุณาติดต่อฝ่ายบริการลูกค้า',
  ],
  increaseCreditLimit: ['Raise your credit limit', 'เพิ่มวงเงินเครดิต'],
  pleaseFillCompanyTaxAddress: ['Please fill in company address.', 'กรุณากรอกที่อยู่บริษัท'],
  pleaseFillCompanyTaxIdentification: [
    'Please fill in company registration number/Tax ID.',
    'กรุณากรอกเลขทะเบียนนิติบุคคล/เลขประจำตัวผู้เสียภาษี',
  ],
  pleaseFillCompanyTaxName: ['Please fill in company name.', 'กรุณากรอกชื่อบริษัท'],
  pleaseFillIndividualIdAddress: [
    'Please fill in your address according to your ID.',
    'กรุณากรอกที่อยู่ให้ตรงกับบัตรของคุณ',
  ],
  pleaseFillIndividualTaxAddress: [
    'Please fill Address on the National ID card.',
    'กรุณากรอกที่อยู่ตามบัตรประชาชน',
  ],
  pleaseFillIndividualTaxIdentification: [
    'Please fill National ID Number (13 digits)',
    'กรุณากรอกเลขบัตรประชาชน (13 หลัก)',
  ],
  pleaseFillIndividualTaxIdentification13Digits: [
    'Please fill in Tax ID Number.',
    'กรุณากรอกเลขประจำตัวผู้เสียภาษี',
  ],
  pleaseFillIndividualTaxFirstName: ['Please fill your name', 'กรุณากรอกชื่อ'],
  pleaseFillIndividualTaxLastName: ['Please fill your surname', 'กรุณากรอกนามสกุล'],
  pleaseFillIndividualTaxName: ['Please fill in your full name.', 'กรุณากรอกชื่อ-นามสกุล'],
  pleaseUploadCompanyCertificate: [
    'Please upload Company Certificate of Registration',
    'กรุณาอัปโหลดหนังสือรับรองบริษัท',
  ],
  pleaseUploadImage: ['Please upload image of the front of restaurant', 'กรุณาอัปโหลดรูปหน้าร้าน'],
  pleaseUploadNationalIdCard: [
    'Please upload copy of your National ID card or passport',
    'กรุณาอัปโหลดสำเนาบัตรประชาชนหรือหนังสือเดินทาง',
  ],
  submitDocuments: ['Send documents', 'ส่งเอกสาร'],
  supportedFiles: [
    'The maximum size is 10 MB/file for .jpg\n.jpeg .png and 2 MB/file for .pdf',
    'ขนาดไฟล์สูงสุด 10 MB สำหรับ .jpg\n.jpeg .png และ 2 MB สำหรับ .pdf',
  ],
  taxInvoiceIncomplete: [
    'Something is missing. Please check the tax invoice details.',
    'พบข้อผิดพลาด กรุณาตรวจสอบข้อมูลใบกำกับภาษีให้ถูกต้อง',
  ],
  taxRequestTitle: ['Tax invoice information', 'ข้อมูลใบกำกับภาษี'],
  titleAccountValidation1: ['Delivery address', 'ที่อยู่จัดส่ง'],
  titleAccountValidation2: ['Photo of the front of restaurant', 'รูปหน้าร้าน'],
  titleAccountValidation3: [
    'Copy of National ID card or passport',
    'สำเนาบัตรประชาชนหรือหนังสือเดินทาง',
  ],
  titleAccountValidation4: ['Company Certificate of Registration', 'หนังสือรับรองบริษัท'],
  titleAccountValidation5: [
    'Company Certificate of VAT Registration - VAT20',
    'ใบทะเบียนภาษีมูลค่าเพิ่ม - ภ.พ.20',
  ],
  titleAccountValidation6: ['(For company)', '(สำหรับนิติบุคคล)'],
  to_verify_your_account: [
    'To verify your account, please upload the following documents listed with an authorized signatory.',
    'เพื่อยืนยันบัญชี กรุณาอัปโหลดเอกสารต่อไปนี้ พร้อมลายเซ็นของผู้มีอำนาจลงนาม',
  ],
  tooltipAccountValidation1: [
    'Upload photo of the front of your restaurant building that can see the restaurant name/logo or sign',
    'รูปถ่ายหน้าร้านที่เห็นชื่อร้าน โลโก้ หรือป้ายชัดเจน',
  ],
  tooltipAccountValidation2: [
    "Signed copy of National ID card of owner \nor company's authorize person(s)",
    'สำเนาบัตรประชาชนพร้อมลายเซ็นของเจ้าของ\nหรือผู้มีอำนาจลงนามของบริษัท',
  ],
  tooltipAccountValidation3: [
    'Company Certificate of Registration \nwith an authorized signatory',
    'หนังสือรับรองบริษัท\nพร้อมลายเซ็นของผู้มีอำนาจลงนาม',
  ],
  tooltipAccountValidation4: [
    'Company Certificate of VAT Registration \nwith an authorized signatory',
    'ใบทะเบียนภาษีมูลค่าเพิ่ม\nพร้อมลายเซ็นของผู้มีอำนาจลงนาม',
  ],
  uploadCompleteMessage: ['Your file has been uploaded.', 'อัปโหลดเรียบร้อยแล้ว'],
  uploadFileError: ['Error uploading file, please try again.', 'อัปโหลดไฟล์ไม่สำเร็จ กรุณาลองอีกครั้ง'],
  uploadFileErrorSize: [
    'Your document exceed the maximum size of 2 MB, please try again.',
    'ไฟล์มีขนาดเกิน 2 MB กรุณาเลือกไฟล์ใหม่',
  ],
  verifyStatus1: ['Submit documents to verify your account', 'ส่งเอกสารเพื่อยืนยันบัญชีของคุณ'],
  verifyStatus2: ['Verification successful', 'ยืนยันบัญชีสำเร็จ'],
  verifyStatus3: ['We will review your verification documents', 'เรากำลังตรวจสอบเอกสารของคุณ'],
  verifyStatus4: [
    'Verification unsuccessful. Please upload documents again or contact customer service via chat for more information',
    'ยืนยันบัญชีไม่สำเร็จ กรุณาอัปโหลดเอกสารอีกครั้ง หรือสอบถามฝ่ายบริการลูกค้าทางแชท',
  ],
  waitingReview: ['Waiting for approval', 'รอการอนุมัติ'],
  fileUploadModal: {
    fileSelect: ['Document', 'เอกสาร'],
    photoSelect: ['Image', 'รูปภาพ'],
    title: ['Select File', 'เลือกไฟล์'],
  },
  approveMessage: ['Your documents were approved.', 'เอกสารของคุณได้รับอนุมัติแล้ว'],
  increase_credit_limit: ['Ask for a higher credit limit', 'ขอเพิ่มวงเงินเครดิต'],
  pleaseFillInfo: ['Please fill in all details.', 'กรุณากรอกข้อมูลให้ครบ'],
  rejectMessage: ['Your documents were not approved.', 'เอกสารของคุณไม่ผ่านการอนุมัติ'],
  uploadSuccessMessage: ['Upload complete', 'อัปโหลดสำเร็จ'],
} satisfies TextPairs
