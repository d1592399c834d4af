import { NavigationService } from '../../core/NavigationService'
import { CoinButton } from '../../features/promotions/coins/CoinButton'
import { closeGallery } from './galleryStore'
import { Panel, State } from './Panel'

/**
 * `CoinButton` appears only for signed-in customers. Its request also enables the coin screens
 * until the app is closed.
 */
export function Rewards() {
  return (
    <Panel title="Rewards">
      <State name="CoinButton">
        <CoinButton
          navigation={{
            navigate: (route) => {
              closeGallery()
              NavigationService.navigate(route)
            },
          }}
        />
      </State>
    </Panel>
  )
}
