import { signedIn, type BackEndApp } from '../app'
import { missionProgramOf } from '../missions'
import type { World } from '../world'

/** The stamps of the signed-in customer. */
export function missionRoutes(app: BackEndApp, world: World) {
  app.get('/oms/product-sync-worker/programs/missions', (c) =>
    c.json({ code: 'SUCCESS', data: missionProgramOf(world, signedIn(c)) }),
  )
}
