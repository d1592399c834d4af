import { useFocusEffect } from '@react-navigation/native'
import { useCallback, type ComponentProps } from 'react'
import { StyleSheet, View } from 'react-native'

import { LoadingOverlay } from '../../../components/Shared/dialogs/LoadingOverlay'
import { ScreenContainer } from '../../../components/Shared/page/ScreenContainer'
import { ScreenHeader } from '../../../components/Shared/page/ScreenHeader'
import { TopAppBar } from '../../../components/Shared/page/TopAppBar'
import { palette } from '../../../components/Shared/tokens'
import { RouteName } from '../../../core/routes'
import { get_authsGrading } from '../../../state/auths'
import { getMasterRedeemPointsAction } from '../../../state/grading'
import { useAppDispatch, useAppSelector } from '../../../state/store'
import { useStrings } from '../../../state/strings'
import { GradeProgressHeader } from './GradeProgressHeader'
import { ConfirmDiscountSheet } from './parts/ConfirmDiscountSheet'
import { RedeemCatalogue } from './parts/RedeemCatalogue'
import { RedeemErrorAlert, RedeemSuccessModal } from './parts/RedeemResult'

type PrivilegeProps = Pick<ComponentProps<typeof TopAppBar>, 'navigation'>

/** The rewards that the customer can get for points. */
export function Privilege(props: PrivilegeProps) {
  const isOpen = useAppSelector(({ nav }) => nav.routeName === RouteName.PRIVILEGE)
  return isOpen && <PrivilegePage {...props} />
}

function PrivilegePage({ navigation }: PrivilegeProps) {
  const { privilege_title } = useStrings()
  const dispatch = useAppDispatch()
  const isIdle = useAppSelector(({ loadedApi }) => loadedApi)
  const { grading_id } = useAppSelector(get_authsGrading)

  useFocusEffect(
    useCallback(() => {
      dispatch(getMasterRedeemPointsAction({ grading_id, current_page: 0 }))
    }, [dispatch, grading_id]),
  )

  return (
    <ScreenContainer
      style={styles.page}
      headerComponent={
        // This view keeps the bar below the sheet `ConfirmDiscountSheet`.
        <View>
          <ScreenHeader isDisableLeftComponent centerComponent={{ text: privilege_title }} />
          <TopAppBar navigation={navigation} />
        </View>
      }
      footerComponent={
        <>
          <ConfirmDiscountSheet />
          <RedeemErrorAlert />
          <RedeemSuccessModal />
          <LoadingOverlay visible={!isIdle} text="" />
        </>
      }
    >
      <GradeProgressHeader />
      <RedeemCatalogue />
    </ScreenContainer>
  )
}

const styles = StyleSheet.create({ page: { backgroundColor: palette.white } })
