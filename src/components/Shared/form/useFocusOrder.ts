import { useState } from 'react'

interface Focusable {
  focus: () => void
}

export type FocusOrder<Name extends string> = ReturnType<typeof useFocusOrder<Name>>

/**
 * Moves the focus through the fields of a form, whose `names` are in the order of the screen.
 * "Next" on the keyboard goes to the next field. The last field calls `submit` or, without it, only
 * loses the focus.
 */
export function useFocusOrder<Name extends string>(names: readonly Name[], submit?: () => void) {
  const [fields] = useState(() => new Map<Name, Focusable>())

  /** For a field without a keyboard, or one whose return key starts a new line. */
  const field = (name: Name) => ({
    ref(shown: Focusable | null) {
      if (shown) fields.set(name, shown)
      else fields.delete(name)
    },
  })

  /** For a text field. */
  function textField(name: Name) {
    const next = names.at(names.indexOf(name) + 1)
    return {
      ...field(name),
      returnKeyType: next ? 'next' : 'done',
      submitBehavior: next ? 'submit' : 'blurAndSubmit',
      onSubmitEditing: () => (next ? fields.get(next)?.focus() : submit?.()),
    } as const
  }

  /** Moves the focus to the first field with an error. */
  function focusFirst(errors: Partial<Record<Name, unknown>>) {
    const wrong = names.find((name) => errors[name])
    if (wrong) fields.get(wrong)?.focus()
  }

  return { field, textField, focusFirst }
}
