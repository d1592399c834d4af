import { useState } from 'react'

interface Focusable {
  focus: () => void
}

export type FocusOrder<Name extends string> = ReturnType<typeof useFocusOrder<Name>>

/**
 * Leads through the fields of a form, whose names stand in the order of the screen. "Next" on the
 * keyboard goes to the next field, and the last one submits or, without `submit`, is left.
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

  /** Shows the customer what to mend first. */
  function focusFirst(errors: Partial<Record<Name, unknown>>) {
    const wrong = names.find((name) => errors[name])
    if (wrong) fields.get(wrong)?.focus()
  }

  return { field, textField, focusFirst }
}
