import { useEffect, useState, type ComponentType } from 'react'

import { entriesOf, RealtimeDatabaseService } from '../core/realtimeDatabase'
import type { Navigate } from '../core/routes'
import { useAppSelector } from '../state/store'
import { ForceUpdateManager, type ForceUpdate } from './ForceUpdateManager'
import { MaintenanceManager, type Maintenance } from './MaintenanceManager'
import { ModalTypes, dialogFor, useModalManagerStore, type ModalType } from './modalStore'
import { NetworkStatus } from './NetworkStatus'
import { OverdueManager } from './OverdueManager'
import { StayUpdateManager } from './StayUpdateManager'

const SETTLE_MS = 300
const APPEAR_MS = 500

interface ModalManagerProps {
  navigate: Navigate
  /** Draws the marketing-consent dialog, which belongs to registration. */
  ConsentManager?: ComponentType<{ isVisible: boolean }>
}

/** Shows at most one of the dialogs that are due at a time. */
export function ModalManager({ navigate, ConsentManager }: ModalManagerProps) {
  const shown = useShownDialog()
  const customerId = useAppSelector(({ auths }) => auths.authModel.data.user_id)
  const { maintenance, forceUpdate } = useMaintenanceFlag()

  return (
    <>
      {maintenance && (
        <MaintenanceManager
          isVisible={shown === ModalTypes.MAINTENANCE}
          navigate={navigate}
          data={maintenance}
        />
      )}
      <ForceUpdateManager isVisible={shown === ModalTypes.FORCE_UPDATE} data={forceUpdate} />
      <OverdueManager
        // The notice shows a customer's debts. When another one signs in, the key removes it at
        // once, without a fade.
        key={customerId}
        isVisible={shown === ModalTypes.OVER_DUE}
        navigate={navigate}
      />
      <NetworkStatus isVisible={shown === ModalTypes.NETWORK_STATUS} />
      <StayUpdateManager isVisible={shown === ModalTypes.STAY_UPDATE} />
      {ConsentManager && <ConsentManager isVisible={shown === ModalTypes.CONSENT} />}
    </>
  )
}

/**
 * The type of the dialog to show, decided once `modalList` and the route have not changed for a
 * moment.
 */
function useShownDialog() {
  const modalList = useModalManagerStore((state) => state.modalList)
  const routeName = useAppSelector((state) => state.nav.routeName)
  const [shown, setShown] = useState<ModalType>()

  useEffect(() => {
    let timer = setTimeout(() => {
      if (modalList.length === 0 || !routeName) setShown(undefined)
      else timer = setTimeout(() => setShown(dialogFor(modalList, routeName)), APPEAR_MS)
    }, SETTLE_MS)
    return () => clearTimeout(timer)
  }, [modalList, routeName])

  // A dialog that is no longer due closes at once.
  return modalList.some(({ type }) => type === shown) ? shown : undefined
}

/**
 * Empty until the database sends the first value. A missing record means that maintenance is off.
 */
function useMaintenanceFlag() {
  const [flag, setFlag] = useState<{ maintenance?: Maintenance; forceUpdate?: ForceUpdate | null }>(
    {},
  )

  useEffect(() => {
    RealtimeDatabaseService.subScribeMaintenanceFlag((value) =>
      setFlag({
        maintenance: {
          isMaintenance: value?.isMaintenance ?? false,
          emailWhitelist: entriesOf(value?.emailWhitelist),
          targetRoute: entriesOf(value?.targetRoute),
        },
        forceUpdate: value?.forceUpdate,
      }),
    )
  }, [])

  return flag
}
