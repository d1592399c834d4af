import type * as phone from './say'

let region: HTMLElement | undefined

export const say: typeof phone.say = (words) => {
  // Tests have no page.
  if (typeof document === 'undefined') return
  if (!region) {
    region = document.createElement('div')
    region.ariaLive = 'polite'
    region.style.cssText =
      'position:absolute;width:1px;height:1px;overflow:hidden;clip-path:inset(50%)'
    document.body.append(region)
  }
  region.textContent = words
}
