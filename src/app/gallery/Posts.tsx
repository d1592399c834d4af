import { PostLegacy } from '../../features/market/home/PostLegacy'
import { Panel } from './Panel'

export function Posts() {
  return (
    <Panel title="Recommended products">
      <PostLegacy />
    </Panel>
  )
}
