import type { ComponentProps, KeyboardEvent } from 'react'
import { TouchableOpacity as BrowserTouchable, type TouchableOpacityProps } from 'react-native'

import type * as phone from './touchable'

/** The ARIA attribute that marks a chosen element, by role. Buttons have `aria-pressed`. */
const chosenByRole: Readonly<Record<string, string | undefined>> = {
  tab: 'aria-selected',
  radio: 'aria-checked',
  checkbox: 'aria-checked',
  switch: 'aria-checked',
}

function spokenState({ role, accessibilityRole, accessibilityState }: TouchableOpacityProps) {
  const { selected, checked, expanded, busy } = accessibilityState ?? {}
  const isChosen = checked ?? selected
  return {
    ...(isChosen !== undefined && {
      [chosenByRole[role ?? accessibilityRole ?? ''] ?? 'aria-pressed']: isChosen,
    }),
    ...(expanded !== undefined && { 'aria-expanded': expanded }),
    ...(busy !== undefined && { 'aria-busy': busy }),
  }
}

/**
 * In browsers, touchables other than buttons react only to Enter. But people also choose tabs,
 * radio buttons, checkboxes and switches with the space bar.
 */
function chooseBySpace(event: KeyboardEvent<HTMLElement>) {
  const { key, target, currentTarget, repeat } = event
  const isChoice = Boolean(chosenByRole[currentTarget.getAttribute('role') ?? ''])
  if (key !== ' ' || target !== currentTarget || !isChoice) return
  // Otherwise the space bar would scroll the page.
  event.preventDefault()
  if (!repeat) currentTarget.click()
}

/** Browsers support `onKeyDownCapture` here, but the types of React Native lack it. */
const keys = { onKeyDownCapture: chooseBySpace }

/** By itself, a link within a text reacts only to mouse and finger. */
function followByEnter(event: KeyboardEvent<HTMLElement>) {
  if (event.key !== 'Enter' || event.repeat) return
  // Otherwise a touchable around the text would react to Enter, too.
  event.stopPropagation()
  event.currentTarget.click()
}

export const linkKeys = { onKeyDown: followByEnter }

/**
 * A button can be disabled while the mouse holds it down, for example when the field beside it
 * loses the focus. It then misses the "mouseup" event and would go on looking pressed, so the page
 * sends one.
 */
globalThis.document?.addEventListener('pointerup', ({ target }) => {
  if (!(target instanceof Element && target.closest(':disabled'))) return
  document.body.dispatchEvent(new MouseEvent('mouseup', { bubbles: true }))
})

/** Browsers have no `hitSlop`. An invisible area that is larger than the button takes the press. */
function Surroundings({ hitSlop }: Pick<TouchableOpacityProps, 'hitSlop'>) {
  const slop = typeof hitSlop === 'number' ? sides(hitSlop) : hitSlop
  const { top = 0, right = 0, bottom = 0, left = 0 } = slop ?? {}
  // With 4 points of room on every side, index.html draws the focus ring around the button.
  const hasRoom = Math.min(top, right, bottom, left) >= 4
  return (
    <div
      className={hasRoom ? 'room' : undefined}
      style={{ position: 'absolute', top: -top, right: -right, bottom: -bottom, left: -left }}
    />
  )
}

const sides = (size: number) => ({ top: size, right: size, bottom: size, left: size })

type Touchable = ComponentProps<typeof phone.TouchableOpacity>

export function TouchableOpacity({ hitSlop, children, ...touchable }: Touchable) {
  return (
    <BrowserTouchable
      {...spokenState(touchable)}
      // An element that screen readers skip is skipped by the tab key, too.
      focusable={touchable.accessible}
      {...keys}
      {...touchable}
    >
      {hitSlop && !touchable.disabled && <Surroundings hitSlop={hitSlop} />}
      {children}
    </BrowserTouchable>
  )
}
