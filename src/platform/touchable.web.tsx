import type { ComponentProps, KeyboardEvent } from 'react'
import { TouchableOpacity as BrowserTouchable, type TouchableOpacityProps } from 'react-native'

import type * as phone from './touchable'

/** How a role says that it is chosen; a button is pressed. */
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

/** The browser's touchables hear Enter alone, except on buttons, but people choose with the space bar. */
function chooseBySpace(event: KeyboardEvent<HTMLElement>) {
  const { key, target, currentTarget, repeat } = event
  const isChoice = Boolean(chosenByRole[currentTarget.getAttribute('role') ?? ''])
  if (key !== ' ' || target !== currentTarget || !isChoice) return
  // Otherwise the page would scroll.
  event.preventDefault()
  if (!repeat) currentTarget.click()
}

/** Only browsers' touchables take it. */
const keys = { onKeyDownCapture: chooseBySpace }

/** A link within a text hears the pointer alone. */
function followByEnter(event: KeyboardEvent<HTMLElement>) {
  if (event.key !== 'Enter' || event.repeat) return
  // What lies around the text may hear Enter, too.
  event.stopPropagation()
  event.currentTarget.click()
}

export const linkKeys = { onKeyDown: followByEnter }

/**
 * A button that is disabled while a mouse holds it down, as when the field beside it is left, never
 * hears that it was let go, and would go on looking pressed.
 */
globalThis.document?.addEventListener('pointerup', ({ target }) => {
  if (!(target instanceof Element && target.closest(':disabled'))) return
  document.body.dispatchEvent(new MouseEvent('mouseup', { bubbles: true }))
})

/** Browsers know no `hitSlop`: an unseen ground that reaches over the edge takes the press. */
function Surroundings({ hitSlop }: Pick<TouchableOpacityProps, 'hitSlop'>) {
  const slop = typeof hitSlop === 'number' ? sides(hitSlop) : hitSlop
  const { top = 0, right = 0, bottom = 0, left = 0 } = slop ?? {}
  return (
    <div style={{ position: 'absolute', top: -top, right: -right, bottom: -bottom, left: -left }} />
  )
}

const sides = (size: number) => ({ top: size, right: size, bottom: size, left: size })

type Touchable = ComponentProps<typeof phone.TouchableOpacity>

export function TouchableOpacity({ hitSlop, children, ...touchable }: Touchable) {
  return (
    <BrowserTouchable
      {...spokenState(touchable)}
      // What no screen reader stops at is no tab stop either.
      focusable={touchable.accessible}
      {...keys}
      {...touchable}
    >
      {hitSlop && !touchable.disabled && <Surroundings hitSlop={hitSlop} />}
      {children}
    </BrowserTouchable>
  )
}
