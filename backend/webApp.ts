import { existsSync } from 'node:fs'
import path from 'node:path'
import { serveStatic } from '@hono/node-server/serve-static'
import type { BackEndApp } from './app'

const builtApp = path.join(__dirname, '..', 'dist', 'web')

/** Serves the app that `npm run bundle` built for the browser, when there is one. */
export function webAppRoutes(app: BackEndApp) {
  if (existsSync(builtApp)) app.get('*', serveStatic({ root: builtApp }))
}
