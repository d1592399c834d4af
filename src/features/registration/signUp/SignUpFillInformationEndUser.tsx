import { useState } from 'react'

import { Input, unassisted } from '../../../components/Shared/form/Input'
import { useFocusOrder } from '../../../components/Shared/form/useFocusOrder'
import { isFailure, refusalOf } from '../../../core/requests'
import type { ScreenProps } from '../../../core/routes'
import { Alert } from '../../../platform/alert'
import { dismissKeyboard } from '../../../platform/keyboard'
import { useStrings } from '../../../state/strings'
import {
  emptyIdentity,
  ID_LENGTH,
  identitiesTypeOf,
  isValidThaiNationalId,
  taxFieldsOf,
  useValidateIdentify,
  type BillingIdentity,
} from './billingIdentity'
import { NonThaiNational, type BillingField } from './BillingIdentityFields'
import { IdentityNumberInput } from './IdentityNumberInput'
import { logRegistrationStep } from './registrationSteps'
import { SignUpFillInformationName } from './SignUpFillInformationName'
import { SignUpPage, withForm } from './SignUpPage'

const logStep = (action: string) => logRegistrationStep('SETUP_ACCOUNT_INFO', action)

const fields = ['firstName', 'lastName', 'number', 'address'] as const

function FillInformationEndUser({
  navigation,
  route,
}: ScreenProps<'SignUpFillInformationEndUser'>) {
  const { form } = route.params
  const strings = useStrings()
  const [identity, setIdentity] = useState(emptyIdentity)
  const [isChecked, setIsChecked] = useState(false)
  /** Why the server refused this number. */
  const [refusal, setRefusal] = useState('')
  const check = useValidateIdentify()
  const order = useFocusOrder<BillingField>(fields, () => void goOn())
  const { firstName, lastName, number, address, isNonThaiNational } = identity

  function change(changes: Partial<BillingIdentity>) {
    // Phones can fill in several fields before the next render, so start from the latest values.
    setIdentity((latest) => ({ ...latest, ...changes }))
    if (changes.number !== undefined) setRefusal('')
    check.withdraw()
  }

  /** The ID card number is optional, but if it is filled in, it must be valid. */
  function numberError() {
    if (number === '' || isNonThaiNational) return ''
    if (number.length !== ID_LENGTH) return strings.invalidIdCard
    return isValidThaiNationalId(number) ? '' : strings.nationalIdFormatInvalid
  }

  async function goOn() {
    dismissKeyboard()
    const errors = {
      firstName: !firstName.trim(),
      lastName: !lastName.trim(),
      number: numberError(),
    }
    if (errors.firstName || errors.lastName || errors.number) {
      setIsChecked(true)
      order.focusFirst(errors)
      return
    }
    if (number) {
      const reply = await check.send({
        IdentitiesNumber: number,
        IdentitiesType: identitiesTypeOf(identity),
      })
      if (isFailure(reply)) return Alert.alert(strings.error)
      if (reply.messages?.length) return setRefusal(refusalOf(reply) || strings.error)
    }
    const taxFields = taxFieldsOf(identity)
    logStep('SUBMIT')
    navigation.navigate('SignUpPinLocation', {
      form: { ...taxFields, name: taxFields.taxName, ...form },
    })
  }

  return (
    <SignUpPage
      name="SignUpFillInformationEndUser"
      navigation={navigation}
      isViewReported={form.isPreRegistration}
      isWaiting={check.isAsking}
      onNext={() => void goOn()}
    >
      <NonThaiNational
        isChecked={isNonThaiNational}
        onChange={(isNonThai) => {
          logStep('CHECK_IS_NATIONAL')
          change({ isNonThaiNational: isNonThai, number: '' })
        }}
      />
      <SignUpFillInformationName
        isCompanyType={false}
        names={identity}
        onChange={change}
        showMessagesError={isChecked}
        order={order}
        logRegistrationStepEvent={logStep}
      />
      <IdentityNumberInput
        {...order.textField('number')}
        type={identitiesTypeOf(identity)}
        error={refusal || (isChecked ? numberError() : '')}
        value={number}
        onChangeText={(text) => change({ number: text })}
        onBlur={() =>
          logStep(
            isNonThaiNational ? 'INPUT_INDIVIDUAL_PASSPORT_NO' : 'INPUT_INDIVIDUAL_NATIONAL_ID_NO',
          )
        }
      />
      <Input
        {...unassisted}
        {...order.textField('address')}
        label={isNonThaiNational ? strings.currentAddress : strings.individualAddress}
        placeholder={strings.addressExample}
        maxLength={500}
        value={address}
        onChangeText={(text) => change({ address: text })}
        onBlur={() => logStep('INPUT_INDIVIDUAL_ADDRESS')}
      />
    </SignUpPage>
  )
}

/** Asks for the name and billing address of a household. */
export const SignUpFillInformationEndUser = withForm(FillInformationEndUser)
