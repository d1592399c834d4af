import type { AxiosRequestConfig } from 'axios'

import { API_CONFIG } from './config'
import type { RequestConfig } from './http'
import { withQuery, type QueryValues } from './requestAddresses'
import { service } from './requests'

interface CallOptions extends Pick<AxiosRequestConfig, 'signal' | 'cancelToken'> {
  /** The name of the call in the log. By default its method and path. */
  name?: string
  /** Milliseconds until the call fails. By default `CLOSE_LONG_LOADING`. */
  timeout?: number
}

interface BodyCallOptions extends CallOptions {
  /** Query values for the address, besides the body. */
  query?: QueryValues
}

/**
 * The calls of one service. A path belongs below `folder`; one that begins with "/" is the whole
 * path. `get`, `post`, `put` and `delete` send at once and give the reply or a record with `error`:
 * they never fail, and they always end. `toGet` and `toPost` only describe a request, for
 * `useRequest`.
 */
function serviceAt(server: string, folder: string, replaceUrl = true) {
  const address = (path: string, query?: QueryValues) =>
    withQuery(path.startsWith('/') ? server + path : server + folder + path, query)

  const toGet = (path: string, query?: QueryValues): RequestConfig => ({
    replaceUrl,
    method: 'GET',
    url: address(path, query),
  })
  const toPost = (path: string, body: object = {}, query?: QueryValues): RequestConfig => ({
    replaceUrl,
    method: 'POST',
    url: address(path, query),
    params: body,
  })

  const nameOf = (method: string, path: string, name?: string) => name ?? `${method} ${path}`

  return {
    toGet,
    toPost,
    get: <Body extends object>(
      path: string,
      query?: QueryValues,
      { name, ...params }: CallOptions = {},
    ) => service<Body>(nameOf('GET', path, name), { ...toGet(path, query), params }),

    post: <Body extends object>(
      path: string,
      body?: object,
      { name, query, ...config }: BodyCallOptions = {},
    ) => service<Body>(nameOf('POST', path, name), { ...toPost(path, body, query), config }),

    put: <Body extends object>(
      path: string,
      body?: object,
      { name, query, ...config }: BodyCallOptions = {},
    ) =>
      service<Body>(nameOf('PUT', path, name), {
        ...toPost(path, body, query),
        method: 'PUT',
        config,
      }),

    delete: <Body extends object>(
      path: string,
      query?: QueryValues,
      { name, ...params }: CallOptions = {},
    ) =>
      service<Body>(nameOf('DELETE', path, name), {
        ...toGet(path, query),
        method: 'DELETE',
        params,
      }),
  }
}

/** Orders, cart, products, payments and the pages of the market. */
export const oms = serviceAt(API_CONFIG.oms_service.url, '/api/')
export const crm = serviceAt(API_CONFIG.crm_service.url, '/')
export const publicApi = serviceAt(API_CONFIG.public_service.url, '/')
export const external = serviceAt(API_CONFIG.external_service.url, '/')
/** The base API, whose replies are a `ResponseEnvelope`. */
export const base = serviceAt('', '', false)
