// The service's own browser client needs a real project.
export { localRemoteConfig as remoteConfig } from './localRemoteConfig'
