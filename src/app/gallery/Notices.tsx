import { StyleSheet, View } from 'react-native'

import { OrbitaToast } from '../../components/Shared/dialogs/OrbitaToast'
import { BannerOutOfArea } from '../../components/Shared/notices/BannerOutOfArea'
import { BannerPaymentOverdue } from '../../components/Shared/notices/BannerPaymentOverdue'
import { BannerUpdatePersonalInfo } from '../../components/Shared/notices/BannerUpdatePersonalInfo'
import { CautionBox } from '../../components/Shared/notices/CautionBox'
import { images } from '../../components/Shared/pictures/images'
import { ProductStatusLabel } from '../../components/Shared/text/ProductStatusLabel'
import { StatusLabelList } from '../../components/Shared/text/StatusLabelList'
import { spacing } from '../../components/Shared/tokens'
import { useStrings } from '../../state/strings'
import { AsCustomer } from './AsCustomer'
import { Panel, State } from './Panel'

export function Banners() {
  return (
    <Panel title="Banners under the header" isWide>
      <AsCustomer user={{ suspend_date: '2020-01-01' }}>
        <BannerPaymentOverdue />
      </AsCustomer>
      <AsCustomer user={{ suspend_date: '', is_email_verified: false }}>
        <BannerUpdatePersonalInfo />
      </AsCustomer>
      <AsCustomer user={{ is_not_in_area: true, email: 'krua.rimklong@example.com' }}>
        <BannerOutOfArea />
      </AsCustomer>
    </Panel>
  )
}

export function CautionBoxes() {
  const strings = useStrings()
  return (
    <Panel title="Notices in the page">
      <CautionBox label={strings.orderSuccessful} imageSource={images.icon.checkCircle} />
      <CautionBox
        type="INFO"
        label={strings.generalDeriveryTimeZoneS}
        imageSource={images.icon.information}
      />
      <CautionBox
        type="WARNING"
        label={strings.outOfAreaTitle}
        description={strings.outOfAreaWarning}
        imageSource={images.icon.information}
      />
      <CautionBox
        type="ERROR"
        label={strings.outOfAreaCheckoutWarning}
        imageSource={images.icon.alertOctagon}
      />
      <CautionBox type="TRIDARY" label={strings.slotIsFull} imageSource={images.icon.box} />
      <CautionBox type="NORMAL" label={strings.remarkCurrentOrder} />
    </Panel>
  )
}

export function StatusLabels() {
  const strings = useStrings()
  const kinds = ['INFO', 'WARNING', 'ERROR', 'SUCCESS', '']
  const labels = [
    strings.poStatus_Delivery,
    strings.poStatus_onhold,
    strings.cancelledOrder,
    strings.poStatus_Paid,
    strings.poStatus_Void,
  ]
  return (
    <Panel title="Status labels">
      <StatusLabelList
        labels={labels.map((title, index) => ({ title, type: kinds[index] ?? '' }))}
      />
      <View style={styles.row}>
        <ProductStatusLabel label={labels[2] ?? ''} variant="error" outline tinySize />
        <ProductStatusLabel label={labels[1] ?? ''} variant="warning" outline tiniestSize />
        <ProductStatusLabel label={labels[0] ?? ''} />
      </View>
      <ProductStatusLabel label={strings.slotIsFull} variant="inactive" tinySize inactiveIcon />
    </Panel>
  )
}

export function ToastLooks() {
  const strings = useStrings()
  return (
    <Panel title="Toasts">
      <OrbitaToast message={strings.favDeleteSuccess} />
      <OrbitaToast message={strings.error} data={{ type: 'error' }} />
      <State name="without a sign">
        <OrbitaToast message={strings.pleaseTryAgainLater} data={{ type: 'warning' }} />
      </State>
    </Panel>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: spacing[2] },
})
