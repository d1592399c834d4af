/** The pictures that are stored on the device or still being downloaded. */
interface ImageCacheState {
  /** From a picture's address to the path of its local copy. */
  loaded: Record<string, string>
  loading: string[]
}

export function fetchImage(address: string) {
  return { type: 'image-cache.fetch' as const, payload: { address } }
}

export function downloadImage(address: string) {
  return { type: 'image-cache.download' as const, payload: { address } }
}

export function imageDownloaded(address: string, path: string) {
  return { type: 'image-cache.success' as const, payload: { address, path } }
}

export function imageFailed(address: string) {
  return { type: 'image-cache.error' as const, payload: { address } }
}

type ImageCacheAction = ReturnType<
  typeof fetchImage | typeof downloadImage | typeof imageDownloaded | typeof imageFailed
>

export function imageCache(
  state: ImageCacheState = { loaded: {}, loading: [] },
  action: ImageCacheAction,
): ImageCacheState {
  switch (action.type) {
    case 'image-cache.download':
      return { ...state, loading: [...state.loading, action.payload.address] }
    case 'image-cache.success': {
      const { address, path } = action.payload
      return { loaded: { ...state.loaded, [address]: path }, loading: without(state, address) }
    }
    case 'image-cache.error':
      return { ...state, loading: without(state, action.payload.address) }
    default:
      return state
  }
}

const without = ({ loading }: ImageCacheState, address: string) =>
  loading.filter((other) => other !== address)
