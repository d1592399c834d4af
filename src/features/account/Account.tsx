import { useState } from 'react'
import { StyleSheet, View } from 'react-native'

import { DropdownAlert, type DropdownNotice } from '../../components/Shared/dialogs/DropdownAlert'
import { useDisclosure } from '../../components/Shared/dialogs/useDisclosure'
import { Button } from '../../components/Shared/form/Button'
import { column } from '../../components/Shared/page/column'
import { ScreenContainer } from '../../components/Shared/page/ScreenContainer'
import { ScreenHeader } from '../../components/Shared/page/ScreenHeader'
import { Icon } from '../../components/Shared/pictures/Icon'
import { Typography } from '../../components/Shared/text/Typography'
import { palette, spacing } from '../../components/Shared/tokens'
import type { ScreenProps } from '../../core/routes'
import { isSameId } from '../../core/serverValues'
import { readPushToken } from '../../engagement/push/pushToken'
import { Alert } from '../../platform/alert'
import { removeAccountList, sortAccountBy, type SavedAccount } from '../../state/accounts'
import type { UserRecord } from '../../state/auths'
import { unRegisterAction } from '../../state/notification'
import { useAppDispatch, useAppSelector } from '../../state/store'
import { useStrings } from '../../state/strings'
import { activeRes, useAccountSwitch } from './AccountSwitch'
import { AddAccountForm } from './parts/AddAccountForm'
import { SavedAccountRow } from './parts/SavedAccountRow'

const nameOf = ({ shop_name, email }: UserRecord) => shop_name || email || ''

/**
 * The accounts saved on this phone. A customer who runs several restaurants switches between them
 * here.
 */
export function Account({ navigation }: ScreenProps<'Account'>) {
  const strings = useStrings()
  const dispatch = useAppDispatch()
  const accounts = useAppSelector((state) => state.accountList)
  const activeId = useAppSelector((state) => state.auths.authModel.data.user_id)
  const form = useDisclosure()
  const [notice, setNotice] = useState<DropdownNotice>()
  const isSwitching = useAccountSwitch((state) => state.isSwitching)

  const succeed = (message: string) =>
    setNotice({ type: 'success', title: strings.switchtitle, message })

  const confirm = (question: string, cancel: string, ok: string, onPress: () => void) =>
    Alert.alert(
      '',
      question,
      [
        { text: cancel, style: 'cancel' },
        { text: ok, onPress },
      ],
      {
        cancelable: false,
      },
    )

  function checkCart(account: SavedAccount) {
    const name = nameOf(account.data)
    confirm(
      strings.switchaccountalert1 + name + strings.switchaccountalert2,
      strings.switchCancel02,
      strings.switchOk3,
      () => {
        const message = strings.switchaccount1 + name
        void activeRes(account, { type: 'success', title: strings.switchtitle2, message })
      },
    )
  }

  function remove(account: SavedAccount) {
    const question = `${strings.switchremovebf}(${nameOf(account.data)})`
    confirm(question, strings.switchCancel01, strings.switchOk1, () => void removeMail(account))
  }

  async function removeMail(account: SavedAccount) {
    dispatch(removeAccountList(account))
    succeed(strings.switchremoveat1 + nameOf(account.data) + strings.switchremoveat2)
    const token = await readPushToken()
    dispatch(unRegisterAction({ token, user_id: account.data.user_id }))
  }

  return (
    <View style={styles.screen}>
      <ScreenContainer
        headerComponent={
          <ScreenHeader
            centerComponent={{ text: strings.accountSetting }}
            navigation={navigation}
          />
        }
        contentContainerStyle={styles.list}
      >
        {sortAccountBy(accounts).map((account, index) => (
          <SavedAccountRow
            key={`account-list-${index}`}
            user={account.data}
            isActive={isSameId(account.data.user_id, activeId)}
            isDisabled={isSwitching}
            onPress={() => checkCart(account)}
            onRemove={() => remove(account)}
          />
        ))}
        <Button
          label={strings.yourAccountAdd}
          isDisable={isSwitching}
          onPress={form.open}
          renderContent={() => (
            <View style={styles.add}>
              <Icon name="plus-circle" size={20} color={palette.white} />
              <Typography variant="h6" color="contrast">
                {strings.yourAccountAdd}
              </Typography>
            </View>
          )}
        />
      </ScreenContainer>
      <AddAccountForm
        isOpen={form.isOpen}
        onClose={form.close}
        onAdded={(user) => {
          form.close()
          succeed(strings.switchaccountadd1 + nameOf(user) + strings.switchaccountadd2)
        }}
      />
      <DropdownAlert notice={notice} />
    </View>
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: palette.background },
  list: {
    ...column,
    gap: spacing[3],
    padding: spacing[4],
  },
  add: { flexDirection: 'row', alignItems: 'center', gap: spacing[2] },
})
