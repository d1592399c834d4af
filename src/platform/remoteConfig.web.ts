// Firebase's own client for browsers needs a real project.
export { localRemoteConfig as remoteConfig } from './localRemoteConfig'
