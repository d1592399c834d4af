import { useIsFocused } from '@react-navigation/native'
import { useEffect, useEffectEvent } from 'react'
import { StyleSheet, View } from 'react-native'

import { useDisclosure } from '../../components/Shared/dialogs/useDisclosure'
import { DropDownPicker, type PickedItem } from '../../components/Shared/form/DropDownPicker'
import { AccountDeletionNotice } from '../../components/Shared/notices/AccountDeletionNotice'
import { column } from '../../components/Shared/page/column'
import { ScreenContainer } from '../../components/Shared/page/ScreenContainer'
import { ScreenHeader } from '../../components/Shared/page/ScreenHeader'
import { Typography } from '../../components/Shared/text/Typography'
import { palette, spacing } from '../../components/Shared/tokens'
import { ConsentType } from '../../core/customer'
import { queryClient, useReading } from '../../core/requests'
import type { ScreenProps } from '../../core/routes'
import { logNavigation } from '../../engagement/analytics'
import { useAppDispatch, useAppSelector } from '../../state/store'
import {
  LANGUAGE_ENG,
  LANGUAGE_THAI,
  useLanguage,
  useStrings,
  type Language,
} from '../../state/strings'
import { userAuthAction } from '../../state/users'
import { useSwitchLanguage } from '../../state/useSwitchLanguage'
import { getAccountDeletionStatus } from './accountDeletion'
import { AccountDeletionPage } from './parts/AccountDeletionPage'
import { DrawerMenuItem } from './parts/DrawerMenuItem'
import { settingRow } from './parts/settingRow'
import { SettingSwitch } from './parts/SettingSwitch'
import { useServerSettings } from './parts/useServerSettings'

/** The customer's settings. Each visit starts with the latest settings from the server. */
export function Setting(props: ScreenProps<'Setting'>) {
  return useIsFocused() ? <Settings {...props} /> : null
}

function Settings({ navigation, route: { params } }: ScreenProps<'Setting'>) {
  const strings = useStrings()
  const user = useAppSelector((state) => state.auths.authModel.data)
  const language = useLanguage()
  const switchLanguage = useSwitchLanguage()
  const { values, change, whenSaved } = useServerSettings()
  const deletionPage = useDisclosure()
  const refreshUser = useRefreshedUser(whenSaved)

  const followLink = useEffectEvent(() => {
    if (deletionPage.isOpen) navigation.replace('Setting')
  })
  useEffect(() => {
    // The page for deleting the account ends with a link that opens this screen.
    if (params.resetScreen) followLink()
  }, [params])

  function handleChangeLanguage(chosen: Language) {
    logNavigation('ChangeLanguage')
    switchLanguage(chosen)
    navigation.navigate('Market')
  }

  return (
    <>
      <ScreenContainer
        headerComponent={
          <ScreenHeader centerComponent={{ text: strings.mySetting }} navigation={navigation} />
        }
        style={styles.screen}
        contentContainerStyle={styles.content}
      >
        <View style={styles.customer}>
          <Typography variant="h5" style={styles.name}>
            {user.shop_name}
          </Typography>
          <Typography variant="body1" style={styles.email}>
            {user.email}
          </Typography>
        </View>
        <SettingSwitch
          title={strings.notificationSetting}
          isOn={values.notifications}
          onChange={(notifications) => change({ notifications })}
        />
        <SettingSwitch
          title={strings.emailSetting}
          isOn={values.emails}
          onChange={(emails) => change({ emails })}
        />
        <SettingChoice
          title={strings.docLangSetting}
          value={values.documentLanguage}
          items={[
            { value: 'th', label: strings.doc_lang_th },
            { value: 'en', label: strings.doc_lang_en },
            { value: 'th_en', label: strings.doc_lang_th_en },
          ]}
          onChange={(documentLanguage) => change({ documentLanguage })}
        />
        <SettingChoice
          title={strings.changeLangNew}
          value={language}
          items={[
            { value: 'th', label: LANGUAGE_THAI },
            { value: 'en', label: LANGUAGE_ENG },
          ]}
          onChange={handleChangeLanguage}
        />
        <DrawerMenuItem
          title={strings.myChangePassword}
          onPress={() => {
            logNavigation('ChangeUserPassword')
            navigation.navigate('ChangeUserPassword')
          }}
        />
        <AccountDeletion userId={user.user_id} onRequest={deletionPage.open} />
        {user.consent_policy_status !== ConsentType.ACCEPT && (
          <DrawerMenuItem
            title={strings.consentOptIn}
            color={palette.primary}
            onPress={() => navigation.navigate('Consent')}
          />
        )}
      </ScreenContainer>
      {deletionPage.isOpen && (
        <AccountDeletionPage
          onClose={() => {
            refreshUser()
            void queryClient.invalidateQueries({ queryKey: [DELETION_STATUS] })
            deletionPage.close()
          }}
        />
      )}
    </>
  )
}

/**
 * Loads the customer's record when the screen opens and again when it closes, after the last save
 * has ended.
 */
function useRefreshedUser(whenSaved: () => Promise<void>) {
  const dispatch = useAppDispatch()
  const refreshUser = () => void dispatch(userAuthAction())
  const refreshOnce = useEffectEvent(refreshUser)
  const refreshAfterSaves = useEffectEvent(() => void whenSaved().then(refreshUser))

  useEffect(() => {
    refreshOnce()
    return () => refreshAfterSaves()
  }, [])
  return refreshUser
}

const DELETION_STATUS = 'account-deletion-of'

interface AccountDeletionProps {
  userId?: number
  onRequest: () => void
}

/** Empty until the app knows whether a deletion request is already being handled. */
function AccountDeletion({ userId, onRequest }: AccountDeletionProps) {
  const strings = useStrings()
  const { data } = useReading([DELETION_STATUS, userId], getAccountDeletionStatus)
  if (!data) return null
  if (data.accountStatus === 'IN_PROGRESS') return <AccountDeletionNotice />
  return (
    <DrawerMenuItem
      title={strings.accountDeletionRequest}
      color={palette.primary}
      onPress={onRequest}
    />
  )
}

interface SettingChoiceProps<Value extends string> {
  title: string
  value: Value
  items: (PickedItem & { value: Value })[]
  onChange: (value: Value) => void
}

const SettingChoice = <Value extends string>({
  title,
  value,
  items,
  onChange,
}: SettingChoiceProps<Value>) => (
  <View style={settingRow.row}>
    <Typography variant="body3" style={settingRow.title}>
      {title}
    </Typography>
    <DropDownPicker
      accessibilityLabel={title}
      placeholder={title}
      items={items}
      value={value}
      onValueChange={(item) => onChange(item.value)}
      style={styles.choice}
    />
  </View>
)

const styles = StyleSheet.create({
  screen: { backgroundColor: palette.background },
  content: column,
  customer: { padding: spacing[4], backgroundColor: palette.white },
  name: { color: palette.gray[800] },
  email: { color: palette.gray[500] },
  choice: { width: 148 },
})
