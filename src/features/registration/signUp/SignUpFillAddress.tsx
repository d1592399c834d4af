import { useState } from 'react'
import { StyleSheet, View } from 'react-native'

import { CheckBox } from '../../../components/Shared/form/CheckBox'
import { Input } from '../../../components/Shared/form/Input'
import { useFocusOrder } from '../../../components/Shared/form/useFocusOrder'
import { ContentLoading } from '../../../components/Shared/page/ContentLoading'
import { Typography } from '../../../components/Shared/text/Typography'
import { palette, radii, spacing } from '../../../components/Shared/tokens'
import {
  EN_PRIVACY_WEBVIEW,
  EN_TERMS_WEBVIEW,
  TH_PRIVACY_WEBVIEW,
  TH_TERMS_WEBVIEW,
} from '../../../core/config'
import { isRegionValid } from '../../../core/mapRegion'
import { useQuestion } from '../../../core/pressedCalls'
import { refusalOf, useReading } from '../../../core/requests'
import type { ScreenProps } from '../../../core/routes'
import { FirebaseAnalytics } from '../../../engagement/analytics'
import { logEventWithParam } from '../../../engagement/socialEvents'
import { Alert } from '../../../platform/alert'
import { useLanguage, useStrings } from '../../../state/strings'
import { AreaFields } from '../../address/AreaFields'
import { areAllChosen, type AreaLevel, type ChosenAreas } from '../../address/deliveryAddresses'
import { houseFieldNames, MAX_REMARK_LENGTH, type HouseField } from '../../address/houseFields'
import { StaticLocationMap } from '../../address/StaticLocationMap'
import { BUTTON_PLACE } from '../FormPage'
import { parseGeocodeAddress, type ParsedAddress } from './geocodedAddress'
import { register } from './registerRequest'
import { areaActions, logRegistrationStep } from './registrationSteps'
import { SignUpPage, withForm } from './SignUpPage'

const logStep = (action: string) => logRegistrationStep('CONFIRM_SHIPPING_ADDRESS', action)

const fields = [
  ...houseFieldNames,
  'province',
  'district',
  'subdistrict',
  'deliveryRemark',
] as const

const MAP_SPAN = { latitudeDelta: 0.0015, longitudeDelta: 0.0015 }

function FillAddress({ navigation, route }: ScreenProps<'SignUpFillAddress'>) {
  const { form, region } = route.params
  const strings = useStrings()
  const language = useLanguage()
  const [typed, setTyped] = useState<{ [Field in TextField]?: string }>({})
  const [areas, setAreas] = useState<ChosenAreas>({})
  /** The areas that the customer has chosen by hand. The map suggests only the others. */
  const [byHand, setByHand] = useState<{ [Level in AreaLevel]?: true }>({})
  const [isAccepted, setIsAccepted] = useState(false)
  /** The address that the map has found for the pin. */
  const { data: known = {} } = useReading<ParsedAddress>(['address-at', region, language], () =>
    parseGeocodeAddress(region, language),
  )
  const registration = useQuestion(register)
  const order = useFocusOrder(fields)

  const houseNumber = typed.houseNumber ?? known.streetNumber ?? ''
  const suggestions = {
    province: byHand.province ? [] : [known.state ?? ''],
    district: byHand.district ? [] : [known.district ?? ''],
    subdistrict: byHand.subdistrict ? [] : [known.subDistrict ?? '', known.city ?? ''],
  }
  const isComplete = isAccepted && houseNumber.trim() !== '' && areAllChosen(areas)
  const canGoOn = isComplete && !registration.isAsking

  async function goOn() {
    if (!areAllChosen(areas)) return
    const reply = await registration.send(form, region, { ...typed, houseNumber, areas })
    if (!reply?.is_success) return Alert.alert(refusalOf(reply) || strings.error)
    const autologin = reply.data?.autologin
    if (!autologin?.is_success || !autologin.data) {
      return navigation.navigate('Login', { email: form.email })
    }

    if (form.isPreRegistration) FirebaseAnalytics.logCompletedPreRegistration()
    const { user_id, email = '' } = autologin.data
    logEventWithParam('Complete Registration', { id: String(user_id), email })
    logStep('SUBMIT')
    navigation.navigate('SignUpSuccess', { registerModel: reply })
  }

  const textField = (name: TextField, label: string, action?: string) => ({
    ...order.textField(name),
    label,
    placeholder: label,
    value: typed[name] ?? '',
    // Phones can fill in several fields before the next render, so start from the latest values.
    onChangeText: (text: string) => setTyped((latest) => ({ ...latest, [name]: text })),
    onBlur: action ? () => logStep(action) : undefined,
  })

  return (
    <SignUpPage
      name="SignUpFillAddress"
      navigation={navigation}
      isViewReported={form.isPreRegistration}
      onNext={canGoOn ? () => void goOn() : undefined}
      footer={
        // Fills the place of the missing button, so that the page does not move and a second press
        // does not hit something else.
        !canGoOn && (
          <View style={styles.buttonPlace}>{registration.isAsking && <ContentLoading />}</View>
        )
      }
    >
      <Typography variant="h6" accessibilityRole="header" style={styles.heading}>
        {strings.address}
      </Typography>
      {isRegionValid(region) && (
        <StaticLocationMap location={{ ...region, ...MAP_SPAN }} style={styles.map} />
      )}
      <Typography variant="h6" accessibilityRole="header" style={styles.heading}>
        {strings.moreDetails}
      </Typography>
      <Input
        {...textField('houseNumber', strings.houseNumber, 'INPUT_SHIPPING_AREA')}
        isRequired
        value={houseNumber}
        error={houseNumber.trim() ? '' : strings.pleaseSelectArea5}
        isWrong={false}
      />
      <Input {...textField('building', strings.building)} />
      <Input {...textField('alley', strings.alley)} />
      <Input {...textField('street', strings.street)} />
      <AreaFields
        areas={areas}
        suggestions={suggestions}
        ignoreOutOfArea={false}
        order={order}
        onChange={(chosen, changed, isByUser) => {
          logStep(areaActions[changed])
          // A suggestion may arrive just as the customer chooses an area: then the customer's
          // choice counts.
          setAreas((latest) => (isByUser || latest === areas ? chosen : latest))
          if (isByUser) setByHand({ ...byHand, [changed]: true })
        }}
      />
      <Input
        {...textField('deliveryRemark', strings.deliveryRemark, 'INPUT_NOTE')}
        maxLength={MAX_REMARK_LENGTH}
      />
      <PolicyAgreement
        isAccepted={isAccepted}
        onChange={setIsAccepted}
        openPage={(title, uri) => navigation.navigate('WebView', { title, uri })}
      />
    </SignUpPage>
  )
}

type TextField = HouseField | 'deliveryRemark'

interface PolicyAgreementProps {
  isAccepted: boolean
  onChange: (isAccepted: boolean) => void
  openPage: (title: string, address: string) => void
}

/**
 * The checkbox to accept the terms and the privacy policy, which is required. Their names are
 * links.
 */
function PolicyAgreement({ isAccepted, onChange, openPage }: PolicyAgreementProps) {
  const strings = useStrings()
  const isThai = useLanguage() === 'th'
  const { agreedTo, and, all, termAndCondition, privacyPolicy } = strings

  const link = (title: string, action: string, address: string) => (
    <Typography
      accessibilityRole="link"
      style={styles.link}
      onPress={() => {
        logStep(action)
        openPage(title, address)
      }}
    >
      {title}
    </Typography>
  )
  return (
    <View style={styles.agreement}>
      <CheckBox
        square
        checked={isAccepted}
        checkedColor={palette.primary}
        accessibilityLabel={[agreedTo, termAndCondition, and, privacyPolicy, all].join(' ')}
        onChange={(isChecked) => {
          logStep('ACCEPT_POLICY')
          onChange(isChecked)
        }}
      />
      <Typography variant="body2" style={styles.agreementText}>
        {`${agreedTo} `}
        {link(
          termAndCondition,
          'CLICK_TERMS_AND_CONDITION',
          isThai ? TH_TERMS_WEBVIEW : EN_TERMS_WEBVIEW,
        )}
        {` ${and} `}
        {link(
          privacyPolicy,
          'CLICK_PRIVACY_POLICY',
          isThai ? TH_PRIVACY_WEBVIEW : EN_PRIVACY_WEBVIEW,
        )}
        {` ${all}`}
      </Typography>
    </View>
  )
}

/** The delivery address of the new account. The button of this step creates the account. */
export const SignUpFillAddress = withForm(FillAddress)

const styles = StyleSheet.create({
  heading: { color: palette.gray[800] },
  map: { height: 96, borderRadius: radii.xl },
  buttonPlace: { height: BUTTON_PLACE },
  agreement: { flexDirection: 'row', alignItems: 'flex-start', gap: spacing[2] },
  agreementText: { flex: 1, color: palette.gray[700] },
  link: { color: palette.primary, textDecorationLine: 'underline' },
})
