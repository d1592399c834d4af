import { Input } from '../../../components/Shared/form/Input'
import type { FocusOrder } from '../../../components/Shared/form/useFocusOrder'
import { useStrings } from '../../../state/strings'
import type { BillingIdentity } from './billingIdentity'

export type BillingName = 'companyName' | 'firstName' | 'lastName'

interface SignUpFillInformationNameProps {
  /** A company has one name, a person two. */
  isCompanyType: boolean
  names: Pick<BillingIdentity, BillingName>
  onChange: (names: Partial<Pick<BillingIdentity, BillingName>>) => void
  showMessagesError: boolean
  order: Pick<FocusOrder<BillingName>, 'textField'>
  logRegistrationStepEvent?: (action: string) => void
}

/** The name on the bills. */
export function SignUpFillInformationName({
  isCompanyType,
  names,
  onChange,
  showMessagesError,
  order,
  logRegistrationStepEvent,
}: SignUpFillInformationNameProps) {
  const strings = useStrings()

  const field = (
    name: BillingName,
    label: string,
    required: string,
    maxLength: number,
    action: string,
  ) => (
    <Input
      {...order.textField(name)}
      label={label}
      placeholder={label}
      error={showMessagesError && !names[name].trim() ? required : ''}
      maxLength={maxLength}
      value={names[name]}
      onChangeText={(text) => onChange({ [name]: text })}
      onBlur={() => logRegistrationStepEvent?.(action)}
    />
  )

  if (isCompanyType) {
    return field(
      'companyName',
      strings.companyName,
      strings.pleaseFillCompanyTaxName,
      100,
      'INPUT_TAX_COMPANY_NAME',
    )
  }
  return (
    <>
      {field(
        'firstName',
        strings.individualFirstName,
        strings.pleaseFillIndividualTaxFirstName,
        50,
        'INPUT_INDIVIDUAL_NAME',
      )}
      {field(
        'lastName',
        strings.individualLastName,
        strings.pleaseFillIndividualTaxLastName,
        50,
        'INPUT_INDIVIDUAL_LAST_NAME',
      )}
    </>
  )
}
