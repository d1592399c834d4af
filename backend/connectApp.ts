import axios, { AxiosError, AxiosHeaders } from 'axios'
import type { BackEndApp } from './app'

/** Brings the requests of an app in the same process to a back end, without a socket. */
export function connectApp(app: BackEndApp) {
  axios.defaults.adapter = async (config) => {
    const headers = Object.entries(config.headers.toJSON(true))
    const request = async () =>
      app.request(axios.getUri(config), {
        method: config.method?.toUpperCase(),
        headers: Object.fromEntries(headers.map(([name, value]) => [name, String(value)])),
        body: config.data,
      })
    const response = await request().catch(() => {
      throw new AxiosError('Network Error', AxiosError.ERR_NETWORK, config)
    })
    const reply = {
      status: response.status,
      statusText: response.statusText,
      headers: new AxiosHeaders(Object.fromEntries(response.headers)),
      data: await response.text(),
      config,
    }
    if (config.validateStatus?.(reply.status) ?? true) return reply
    throw new AxiosError(`Status ${reply.status}`, undefined, config, undefined, reply)
  }
}
