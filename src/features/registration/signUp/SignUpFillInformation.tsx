import { useState } from 'react'

import { Input } from '../../../components/Shared/form/Input'
import { useFocusOrder } from '../../../components/Shared/form/useFocusOrder'
import { customer, tax_type } from '../../../core/customer'
import type { ScreenProps } from '../../../core/routes'
import type { PickerItem, SignUpForm } from '../../../core/signUpForm'
import { dismissKeyboard } from '../../../platform/keyboard'
import { useStrings } from '../../../state/strings'
import { areAllChosen } from '../../address/deliveryAddresses'
import { emptyIdentity, taxFieldsOf } from './billingIdentity'
import { billingErrorsOf, BillingIdentityFields } from './BillingIdentityFields'
import { LabelledDropDownPicker } from './LabelledDropDownPicker'
import { LeadReview, restaurantInfoOf } from './LeadReview'
import { useChoices, useCuisines } from './registrationChoices'
import { logRegistrationStep } from './registrationSteps'
import { SignUpPage, withForm } from './SignUpPage'

const logStep = (action: string) => logRegistrationStep('SETUP_ACCOUNT_INFO', action)

const NOT_CHOSEN = -1

function FillInformation({ navigation, route }: ScreenProps<'SignUpFillInformation'>) {
  const { form } = route.params
  const isPreRegistration = form.isPreRegistration === true
  const lead = form.preRegistrationData
  const isRestaurant = form.type === customer.RESTAURANT
  const strings = useStrings()

  const [info, setInfo] = useState(() => restaurantInfoOf(lead))
  const [chosenCuisine, setCuisine] = useState<PickerItem>()
  const [basketSize, setBasketSize] = useState<PickerItem>()
  const [branches, setBranches] = useState<PickerItem>()
  const [identity, setIdentity] = useState({ ...emptyIdentity, taxType: tax_type.COMPANY as 0 | 1 })
  const [isChecked, setIsChecked] = useState(false)

  const cuisines = useCuisines()
  const basketSizes = useChoices('basketSizes', !isPreRegistration)
  const branchCounts = useChoices('branches', !isPreRegistration)
  const leadCuisine = cuisines.items?.find(
    ({ value }) => value === String(lead?.primary_cuisine_id),
  )
  const cuisine = isPreRegistration ? leadCuisine : chosenCuisine

  const names = identity.taxType === tax_type.COMPANY ? companyNames : personNames
  const order = useFocusOrder(names, goOn)

  const required = (item: PickerItem | undefined, message: string) =>
    isPreRegistration || item ? '' : message
  const errors = {
    name: info.restaurantName.trim()
      ? ''
      : strings[isRestaurant ? 'pleaseInsertRestaurant' : 'pleaseInsertEndUser'],
    cuisine: required(cuisine, strings.pleaseSelectRestaurantTypeRequired),
    basketSize: required(basketSize, strings.pleaseSelectBillingAverageRequired),
    branches: required(branches, strings.pleaseSelectNumberOfBranchRequired),
    ...billingErrorsOf(identity, strings),
  }
  const isLeadComplete = !isPreRegistration || areAllChosen(info.areas)
  const shown = (error: string) => (isChecked ? error : '')

  function goOn(): void {
    dismissKeyboard()
    if (!isLeadComplete || Object.values(errors).some(Boolean)) {
      setIsChecked(true)
      order.focusFirst(errors)
      return
    }
    logStep('SUBMIT')
    const filledIn: SignUpForm = {
      ...form,
      name: info.restaurantName.trim(),
      invitationID: isPreRegistration ? lead?.guid : null,
      selectType: cuisine ?? NOT_CHOSEN,
      selectBranch: branches ?? NOT_CHOSEN,
      selectBasketSize: basketSize ?? NOT_CHOSEN,
      ...taxFieldsOf(identity),
    }
    navigation.navigate('SignUpPinLocation', { form: filledIn })
  }

  return (
    <SignUpPage
      name="SignUpFillInformation"
      navigation={navigation}
      isViewReported={isPreRegistration}
      onNext={goOn}
    >
      {isPreRegistration ? (
        <LeadReview
          info={info}
          onChange={setInfo}
          error={shown(errors.name || (isLeadComplete ? '' : strings.pleaseSelectDeliveryAddress))}
          logStep={logStep}
        />
      ) : (
        <>
          <Input
            {...order.textField('name')}
            label={isRestaurant ? strings.resName : strings.customerName}
            placeholder={isRestaurant ? strings.resName : strings.customerName}
            error={shown(errors.name)}
            maxLength={100}
            value={info.restaurantName}
            onChangeText={(restaurantName) => setInfo({ ...info, restaurantName })}
            onBlur={() => logStep('INPUT_NAME')}
          />
          <LabelledDropDownPicker
            title={strings.register_restype_label}
            placeholder={strings.register_restype_required}
            searchablePlaceholder={strings.searchRestaurantTypes}
            choices={cuisines}
            selected={cuisine}
            setSelectItem={(item) => {
              logStep('INPUT_RESTAURANT_TYPE')
              setCuisine(item)
            }}
            errorMessage={shown(errors.cuisine)}
            field={order.field('cuisine')}
          />
          <LabelledDropDownPicker
            title={strings.register_pay_label}
            choices={basketSizes}
            selected={basketSize}
            setSelectItem={(item) => {
              logStep('INPUT_RESTAURANT_AVERAGE_BASKET_SIZE')
              setBasketSize(item)
            }}
            errorMessage={shown(errors.basketSize)}
            field={order.field('basketSize')}
          />
          <LabelledDropDownPicker
            title={strings.register_branch_label}
            choices={branchCounts}
            selected={branches}
            setSelectItem={(item) => {
              logStep('INPUT_RESTAURANT_BRANCH')
              setBranches(item)
            }}
            errorMessage={shown(errors.branches)}
            field={order.field('branches')}
          />
        </>
      )}
      <BillingIdentityFields
        identity={identity}
        onChange={(changes) => setIdentity((latest) => ({ ...latest, ...changes }))}
        isChecked={isChecked}
        order={order}
        logStep={logStep}
      />
    </SignUpPage>
  )
}

const restaurantFields = ['name', 'cuisine', 'basketSize', 'branches'] as const
const companyNames = [...restaurantFields, 'companyName', 'number', 'address'] as const
const personNames = [...restaurantFields, 'firstName', 'lastName', 'number', 'address'] as const

/** Describes the restaurant and asks in whose name its bills are written. */
export const SignUpFillInformation = withForm(FillInformation)
