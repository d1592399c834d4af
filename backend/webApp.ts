import { serveStatic } from '@hono/node-server/serve-static'
import { existsSync } from 'node:fs'
import path from 'node:path'

import type { BackEndApp } from './app'

/** Where `npm run bundle` builds the app for the browser, unless WEB_APP names another folder. */
const builtApp = process.env.WEB_APP ?? path.join(__dirname, '..', 'dist', 'web')

/** Serves the app built for the browser, when there is one. */
export function webAppRoutes(app: BackEndApp) {
  if (existsSync(builtApp)) app.get('*', serveStatic({ root: builtApp }))
}
