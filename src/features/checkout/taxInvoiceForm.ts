import type { ValueOf } from '../../core/enumerations'
import type { Strings } from '../../strings/texts'

export const TAX_INVOICE_TYPES = { COMPANY: 'company', INDIVIDUAL: 'individual' } as const
type TaxInvoiceType = ValueOf<typeof TAX_INVOICE_TYPES>

export const TAX_INVOICE_ARRAY_TYPES = Object.values(TAX_INVOICE_TYPES)

/** The types in the order of the screen. `key` is the key of the label's text. */
export const TAX_INVOICE_TYPES_LIST = TAX_INVOICE_ARRAY_TYPES.map((type) => ({ key: type, type }))

export const TAX_INVOICE_FIELD_TYPES = { NAME: 'NAME', ADDRESS: 'ADDRESS', ID: 'ID' } as const

/** The fields of the form, in the order of the screen. */
export const TAX_INVOICE_FIELDS = ['name', 'address', 'id'] as const

export const TAX_INVOICE_INPUT = { MAX_LENGTH_ID: 13 } as const

const taxInvoiceTexts = {
  company: {
    title: 'company',
    name: 'companyName',
    address: 'companyAddress',
    id: 'companyNo',
    namePlaceholder: 'companyNamePlaceholder',
    addressPlaceholder: 'companyAddressPlaceholder',
    idPlaceholder: 'companyIdPlaceholder',
    nameError: 'pleaseFillCompanyTaxName',
    addressError: 'pleaseFillCompanyTaxAddress',
    idError: 'pleaseFillCompanyTaxIdentification',
    idStringLengthError: 'pleaseFillCompanyTaxIdentification',
  },
  individual: {
    title: 'individual',
    name: 'customerName',
    address: 'addressOnIdentifier',
    id: 'identifier',
    namePlaceholder: 'customerNamePlaceholder',
    addressPlaceholder: 'addressOnIdentifierPlaceHolder',
    idPlaceholder: 'identifierPlaceholder',
    nameError: 'pleaseFillIndividualTaxName',
    addressError: 'pleaseFillIndividualIdAddress',
    idError: 'pleaseFillIndividualTaxIdentification13Digits',
    idStringLengthError: 'pleaseFillIndividualTaxIdentification13Digits',
  },
} as const satisfies Record<TaxInvoiceType, Record<string, keyof Strings>>

/** The keys of the texts for a type of tax invoice, or undefined for an unknown type. */
export const getObjStringKey = (type?: string) =>
  type === 'company' || type === 'individual' ? taxInvoiceTexts[type] : undefined

/** The tax invoice as the customer fills it in. */
export interface TaxInvoiceForm {
  name: string
  nameError: string
  address: string
  addressError: string
  id: string
  idError: string
  /** The customer wants a tax invoice. */
  isChecked: boolean
  /** The fields are hidden. */
  isHidden: boolean
  isConfirmVisible: boolean
  type: string
}

export const taxInvoiceInitialData: TaxInvoiceForm = {
  name: '',
  nameError: '',
  address: '',
  addressError: '',
  id: '',
  idError: '',
  isChecked: false,
  isHidden: true,
  isConfirmVisible: false,
  type: TAX_INVOICE_TYPES.COMPANY,
}
