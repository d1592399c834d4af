import { useState } from 'react'
import { StyleSheet, View } from 'react-native'

import { Button } from '../../components/Shared/form/Button'
import { CheckBox } from '../../components/Shared/form/CheckBox'
import { CustomTextInput } from '../../components/Shared/form/CustomTextInput'
import { Input } from '../../components/Shared/form/Input'
import { Icon } from '../../components/Shared/pictures/Icon'
import { Typography } from '../../components/Shared/text/Typography'
import { palette, spacing } from '../../components/Shared/tokens'
import { useStrings } from '../../state/strings'
import { Panel, State } from './Panel'

export function Buttons() {
  const strings = useStrings()
  return (
    <Panel title="Button · 52 high, radius 6">
      <Button label={strings.confirmOrder} isMain />
      <Button label={strings.viewInvoice} />
      <Button label={strings.orderSummary} variant="white" />
      <Button label={strings.ask_me_later} variant="gray" />
      <Button label={strings.orderNow} isDisable />
      <Button
        label={strings.phoneCall}
        variant="white"
        renderContent={() => (
          <View style={styles.row}>
            <Icon name="phone" size={20} color={palette.primary} />
            <Typography color="primary">{strings.phoneCall}</Typography>
          </View>
        )}
      />
    </Panel>
  )
}

export function CheckBoxes() {
  const strings = useStrings()
  const [isChecked, setIsChecked] = useState(true)
  const checkBox = { checked: isChecked, onChange: setIsChecked, checkedColor: palette.primary }
  return (
    <Panel title="Check box">
      <CheckBox {...checkBox} square label={strings.dontShowAgain} />
      <CheckBox {...checkBox} label={strings.skipTheBox} />
      <CheckBox {...checkBox} checked={!isChecked} square label={strings.keepMeUsingPaperbox} />
      <CheckBox
        {...checkBox}
        checked={!isChecked}
        label={strings.saveTheWorld}
        labelPosition="left"
        style={styles.apart}
      />
    </Panel>
  )
}

export function Inputs() {
  const strings = useStrings()
  const [remark, setRemark] = useState('')
  return (
    <Panel title="Input · 48 high">
      <Input
        label={strings.email}
        defaultValue="krua.rimklong@gmail"
        error={strings.pleaseInserttrueEmail}
        isRequired
      />
      <Input label={strings.password} defaultValue="krua-rimklong" secureTextEntry />
      <Input
        label={strings.remark}
        placeholder={strings.remarkPlaceHolder}
        value={remark}
        onChangeText={setRemark}
        maxLength={350}
        showCounter
      />
      <Input label={strings.deliveryRemark} defaultValue="88/12 ซ.เจริญกรุง 43" isDisable />
      <State name="CustomTextInput · 52 high">
        <CustomTextInput
          title={strings.verifycode}
          placeholder="ABC12"
          renderRightComponent={() => (
            <Icon name="check" color={palette.primary} style={styles.sign} />
          )}
        />
      </State>
    </Panel>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: spacing[2] },
  apart: { justifyContent: 'space-between' },
  sign: { marginRight: spacing[3] },
})
