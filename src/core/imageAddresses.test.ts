import { CDN_CLOUD_NAME, CDN_DELIVERY_HOST } from './config'
import {
  buildImageUrlFromCloudinary,
  createBadgeImageUrlWithCloudinary,
  fetchImage,
  validateSkuImage,
  defaultSkuImage,
} from './imageAddresses'

const delivered = (resize: string, id: string) =>
  `${CDN_DELIVERY_HOST}/${CDN_CLOUD_NAME}/image/upload/${resize},q_auto:best,f_png/${id}`

it.each([
  [
    'other/image/upload/w_10,h_20/v123/oms/tomato.jpg',
    { width: 96, height: 96 },
    'w_96',
    'oms/tomato',
  ],
  [
    'other/image/upload/product_pictures/tomato.jpg',
    { height: 50 },
    'h_50',
    'product_pictures/tomato',
  ],
  ['other/v1/oms/red%20onion', {}, 'h_200', 'oms/red%20onion'],
  ['other/image/upload/v1/oms/100%_pork.png', { width: 0 }, 'h_200', 'oms/100%25_pork'],
])('asks the image server for %s in the size shown', (path, size, resize, id) => {
  expect(buildImageUrlFromCloudinary(`${CDN_DELIVERY_HOST}/${path}`, size)).toBe(
    delivered(resize, id),
  )
})

it('leaves other addresses alone', () => {
  expect(buildImageUrlFromCloudinary('https://example.com/a.png')).toBe('https://example.com/a.png')
  expect(buildImageUrlFromCloudinary(undefined)).toBeUndefined()
  expect(validateSkuImage('')).toBe(defaultSkuImage)
})

it('finds the shared pictures', () => {
  expect(createBadgeImageUrlWithCloudinary('x.png', { width: 40 })).toBe(
    delivered('w_40', 'oms/shared/badges/x'),
  )
})

it('picks the post picture for the device', () => {
  const images = ['DESKTOP', 'MOBILE'].map((name) => ({ name, url: `https://a.b/${name}` }))
  expect(fetchImage(true, images)).toBe('https://a.b/MOBILE')
  expect(fetchImage(false, [{ name: 'TABLET', url: 'https://a.b/TABLET' }])).toBe('')
  const onServer = [{ name: 'MOBILE', url: `${CDN_DELIVERY_HOST}/other/v1/post.jpg` }]
  expect(fetchImage(false, onServer, {})).toBe(delivered('w_520', 'post'))
})
