import { NavigationService } from '../../core/NavigationService'
import { CoinButton } from '../../features/promotions/coins/CoinButton'
import { closeGallery } from './galleryStore'
import { Panel, State } from './Panel'

/** The button is drawn for customers alone, and switches their coins on for the rest of the run. */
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
