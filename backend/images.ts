import type { BackEndApp } from './app'
export function imageRoutes(app: BackEndApp) {}
