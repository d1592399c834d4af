import { useState } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'

import { CloseMark } from '../../../components/Shared/dialogs/CloseMark'
import { DialogSurface } from '../../../components/Shared/dialogs/DialogSurface'
import { Button } from '../../../components/Shared/form/Button'
import { Input } from '../../../components/Shared/form/Input'
import { Touchable } from '../../../components/Shared/form/Touchable'
import { Icon, type IconName } from '../../../components/Shared/pictures/Icon'
import { Typography } from '../../../components/Shared/text/Typography'
import { palette, radii, spacing } from '../../../components/Shared/tokens'
import type { PreRegistrationLead } from '../../../core/signUpForm'
import { useStrings } from '../../../state/strings'
import { AreaFields } from '../../address/AreaFields'
import { areAllChosen, storedArea, type ChosenAreas } from '../../address/deliveryAddresses'
import { areaActions } from './registrationSteps'

/**
 * The restaurant's name and area as our team has recorded them, with the customer's corrections.
 */
export interface RestaurantInfo {
  restaurantName: string
  areas: ChosenAreas
}

export const restaurantInfoOf = (lead: PreRegistrationLead = {}): RestaurantInfo => ({
  restaurantName: lead.restaurant_name ?? '',
  areas: {
    province: storedArea(lead.province, lead.province_id),
    district: storedArea(lead.district, lead.district_id),
    subdistrict: storedArea(lead.sub_district, lead.sub_district_id),
  },
})

interface LeadReviewProps {
  info: RestaurantInfo
  onChange: (info: RestaurantInfo) => void
  /** Tells the customer what to correct in the dialog. Empty when nothing is missing. */
  error: string
  logStep: (action: string) => void
}

/**
 * Shows the restaurant that belongs to a referral code. The customer can correct it in a dialog.
 */
export function LeadReview({ info, onChange, error, logStep }: LeadReviewProps) {
  const strings = useStrings()
  const [isEditing, setIsEditing] = useState(false)
  const { title, subTitle } = strings.pre_registration.header
  const { province, district, subdistrict } = info.areas
  const names = [subdistrict, district, province].flatMap((each) => each?.label || [])

  return (
    <>
      <View style={styles.heading}>
        <Typography variant="h6" accessibilityRole="header" style={styles.title}>
          {title}
        </Typography>
        <Typography variant="body2" style={styles.side}>
          {subTitle}
        </Typography>
      </View>
      <View style={styles.box}>
        <View style={styles.texts}>
          <Line icon="user" text={info.restaurantName} isBold />
          <Line icon="map-pin" text={names.join(', ')} />
        </View>
        <Touchable onPress={() => setIsEditing(true)} style={styles.edit}>
          <Icon name="edit-2" size={16} color={palette.primary} />
          <Typography color="primary">{strings.edit}</Typography>
        </Touchable>
      </View>
      {error !== '' && (
        <Typography variant="body1" accessibilityLiveRegion="polite" style={styles.error}>
          {error}
        </Typography>
      )}
      {isEditing && (
        <RestaurantInfoEditModal
          info={info}
          onClosePress={() => setIsEditing(false)}
          onEditPress={(edited) => {
            setIsEditing(false)
            onChange(edited)
          }}
          logStep={logStep}
        />
      )}
    </>
  )
}

const Line = ({ icon, text, isBold }: { icon: IconName; text: string; isBold?: boolean }) => (
  <View style={styles.line}>
    <Icon name={icon} size={20} color={palette.gray[500]} />
    <Typography variant={isBold ? 'h6' : 'body2'} style={styles.lineText}>
      {text}
    </Typography>
  </View>
)

interface RestaurantInfoEditModalProps {
  info: RestaurantInfo
  onClosePress: () => void
  onEditPress: (info: RestaurantInfo) => void
  logStep: (action: string) => void
}

/** The dialog for corrections. They are used only once they are complete and confirmed. */
function RestaurantInfoEditModal({
  info,
  onClosePress,
  onEditPress,
  logStep,
}: RestaurantInfoEditModalProps) {
  const strings = useStrings()
  const [edited, setEdited] = useState(info)
  const [isChecked, setIsChecked] = useState(false)
  const { restaurantName, areas } = edited
  const { pleaseFillProvince, pleaseFillDistrict, pleaseFillSubDistrict } =
    strings.pre_registration.address
  const missing = (value: unknown, message: string) => (isChecked && !value ? message : '')

  function confirm() {
    setIsChecked(true)
    if (restaurantName.trim() && areAllChosen(areas)) onEditPress(edited)
  }

  return (
    <DialogSurface isVisible onDismiss={onClosePress}>
      <View accessibilityViewIsModal style={styles.card}>
        <CloseMark onPress={onClosePress} style={styles.close} />
        <ScrollView
          keyboardShouldPersistTaps="handled"
          style={styles.scrolling}
          contentContainerStyle={styles.fields}
        >
          <Line icon="user" text={strings.yourRestaurantInformation} isBold />
          <Input
            label={strings.resName}
            placeholder={strings.resName}
            error={missing(restaurantName.trim(), strings.pleaseInsertRestaurant)}
            maxLength={100}
            value={restaurantName}
            onChangeText={(name) => setEdited({ ...edited, restaurantName: name })}
            onBlur={() => logStep('INPUT_NAME')}
          />
          <Line icon="map-pin" text={strings.serviceArea} isBold />
          <AreaFields
            areas={areas}
            ignoreOutOfArea={false}
            errors={{
              province: missing(areas.province, pleaseFillProvince),
              district: missing(areas.district, pleaseFillDistrict),
              subdistrict: missing(areas.subdistrict, pleaseFillSubDistrict),
            }}
            onChange={(chosen, changed) => {
              logStep(areaActions[changed])
              setEdited({ ...edited, areas: chosen })
            }}
          />
        </ScrollView>
        <View style={styles.buttons}>
          <Button
            variant="white"
            label={strings.cancel}
            onPress={onClosePress}
            style={styles.button}
          />
          <Button label={strings.edit} onPress={confirm} style={styles.button} />
        </View>
      </View>
    </DialogSurface>
  )
}

const styles = StyleSheet.create({
  heading: { gap: spacing[1] },
  title: { color: palette.gray[800] },
  side: { color: palette.gray[500] },
  box: {
    flexDirection: 'row',
    gap: spacing[2],
    padding: spacing[3],
    borderWidth: 1,
    borderColor: palette.lightGray,
    borderRadius: radii.xl,
  },
  texts: { flex: 1, gap: spacing[2] },
  line: { flexDirection: 'row', alignItems: 'center', gap: spacing[2] },
  lineText: { flex: 1, color: palette.gray[800] },
  edit: { flexDirection: 'row', alignItems: 'center', gap: spacing[1], minHeight: 44 },
  error: { color: palette.danger },
  card: {
    width: '92%',
    maxWidth: 550,
    maxHeight: '90%',
    padding: spacing[4],
    borderRadius: radii['2xl'],
    backgroundColor: palette.white,
  },
  close: { alignSelf: 'flex-end' },
  scrolling: { width: '100%', flexGrow: 0 },
  fields: { gap: spacing[4], paddingVertical: spacing[2] },
  buttons: { flexDirection: 'row', gap: spacing[3], width: '100%', paddingTop: spacing[3] },
  button: { flex: 1 },
})
