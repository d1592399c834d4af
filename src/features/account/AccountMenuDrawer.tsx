import { useEffect, useState } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { SafeAreaView } from 'react-native-safe-area-context'

import { LoadingOverlay } from '../../components/Shared/dialogs/LoadingOverlay'
import { AppLogo } from '../../components/Shared/pictures/AppLogo'
import { Typography } from '../../components/Shared/text/Typography'
import { palette, spacing } from '../../components/Shared/tokens'
import { APP_ENV } from '../../core/config'
import { getDeviceInfo } from '../../core/device'
import { NavigationService } from '../../core/NavigationService'
import { during } from '../../core/pressedCalls'
import type { RouteName } from '../../core/routes'
import { FirebaseAnalytics, logNavigation } from '../../engagement/analytics'
import { FirebaseAnalyticsEventTypes } from '../../engagement/events'
import { Alert } from '../../platform/alert'
import type { UserRecord } from '../../state/auths'
import { useAppDispatch, useAppSelector } from '../../state/store'
import { useStrings } from '../../state/strings'
import { userAuthAction } from '../../state/users'
import { useGetCanUploadInvoice } from './invoiceUpload'
import { logOut } from './logOut'
import { CreditBalanceRow } from './parts/CreditBalanceRow'
import { DrawerAccountHeader } from './parts/DrawerAccountHeader'
import { DrawerMenuItem } from './parts/DrawerMenuItem'

interface AccountMenuDrawerProps {
  navigation: { closeDrawer: () => void }
}

/** The side drawer of a signed-in customer; empty for a guest. */
export function AccountMenuDrawer({ navigation }: AccountMenuDrawerProps) {
  const user = useAppSelector((state) => state.auths.authModel.data)
  const [isLoggingOut, setIsLoggingOut] = useState(false)

  if (isLoggingOut) return <LoadingOverlay visible text="" />
  if (!user.token || !user.grading) return null
  return (
    <AccountMenu
      key={user.user_id}
      user={user}
      closeDrawer={navigation.closeDrawer}
      onLogOut={() => void during(setIsLoggingOut, logOut)}
    />
  )
}

type PlainRoute = Extract<
  RouteName,
  | 'UploadInvoiceScreen'
  | 'PersonalInfoScreen'
  | 'Account'
  | 'AccountAddress'
  | 'PromoCodeWallet'
  | 'ManageCardScreen'
  | 'AccountVerification'
  | 'Setting'
  | 'CreditNote'
>

interface AccountMenuProps {
  user: UserRecord
  closeDrawer: () => void
  onLogOut: () => void
}

function AccountMenu({ user, closeDrawer, onLogOut }: AccountMenuProps) {
  const strings = useStrings()
  const dispatch = useAppDispatch()
  const canUploadInvoice = useGetCanUploadInvoice(
    user.user_id === undefined ? undefined : String(user.user_id),
  )

  // The stored customer record may be outdated when the app starts.
  useEffect(() => {
    dispatch(userAuthAction())
  }, [dispatch])

  function open(route: PlainRoute) {
    logNavigation(route)
    closeDrawer()
    NavigationService.navigate(route)
  }

  function openAccounts() {
    FirebaseAnalytics.logActivityByAction(FirebaseAnalyticsEventTypes.switch_account)
    open('Account')
  }

  function openBlog() {
    closeDrawer()
    NavigationService.navigate('BlogScreen', { urlPath: '' })
  }

  function confirmLogOut() {
    logNavigation('Logout')
    Alert.alert(
      '',
      strings.switchlogout,
      [
        { text: strings.switchCancel01, style: 'cancel' },
        { text: strings.switchOk1, onPress: onLogOut },
      ],
      { cancelable: false },
    )
  }

  return (
    <SafeAreaView style={styles.drawer}>
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.content}>
        <View style={styles.customer}>
          <AppLogo style={styles.logo} />
          <DrawerAccountHeader user={user} />
          <CreditBalanceRow
            value={user.cn_balance || 0}
            onRefundPress={String(user.credit_term) === '0' ? () => open('CreditNote') : undefined}
          />
        </View>

        <View style={styles.menu}>
          {canUploadInvoice && (
            <DrawerMenuItem
              title={strings.uploadInvoice}
              onPress={() => open('UploadInvoiceScreen')}
            />
          )}
          <DrawerMenuItem
            title={strings.accountInformation}
            onPress={() => open('PersonalInfoScreen')}
          />
          <DrawerMenuItem title={strings.accountSetting} onPress={openAccounts} />
          {Boolean(user.is_end_user) && (
            <DrawerMenuItem
              title={strings.shippingAddressSetting}
              onPress={() => open('AccountAddress')}
            />
          )}
          <DrawerMenuItem title={strings.myCoupon} onPress={() => open('PromoCodeWallet')} />
          <DrawerMenuItem
            title={strings.manageCards.sideMenu}
            onPress={() => open('ManageCardScreen')}
          />
          <DrawerMenuItem
            title={strings.accountVerification}
            onPress={() => open('AccountVerification')}
          />
          <DrawerMenuItem title={strings.blog} onPress={openBlog} />
          <DrawerMenuItem title={strings.mySetting} onPress={() => open('Setting')} />
          <DrawerMenuItem title={strings.logout} onPress={confirmLogOut} />
        </View>

        <VersionLabel />
      </ScrollView>
    </SafeAreaView>
  )
}

function VersionLabel() {
  const strings = useStrings()
  const { version, buildNumber } = getDeviceInfo()
  const build = APP_ENV === 'production' ? '' : `(${buildNumber}) : ${APP_ENV.toUpperCase()}`
  return (
    <Typography variant="body1" style={styles.version}>
      {`${strings.mvVersion} ${version}${build}`}
    </Typography>
  )
}

const styles = StyleSheet.create({
  drawer: { flex: 1, backgroundColor: palette.background },
  content: { flexGrow: 1 },
  customer: { padding: spacing[4] },
  // The picture itself has a narrow empty edge.
  logo: { marginLeft: -2 },
  menu: { borderBottomWidth: 1, borderBottomColor: palette.separatedItem },
  version: { marginTop: 'auto', padding: spacing[4], color: palette.gray[500] },
})
