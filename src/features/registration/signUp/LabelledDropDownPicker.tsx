import { DropDownPicker } from '../../../components/Shared/form/DropDownPicker'
import { FormField } from '../../../components/Shared/form/FormField'
import type { FocusOrder } from '../../../components/Shared/form/useFocusOrder'
import type { PickerItem } from '../../../core/signUpForm'
import type { Choices } from './registrationChoices'

interface LabelledDropDownPickerProps {
  title: string
  placeholder?: string
  searchablePlaceholder?: string
  choices: Choices
  selected?: PickerItem
  setSelectItem: (item: PickerItem) => void
  errorMessage?: string
  field: ReturnType<FocusOrder<string>['field']>
}

/** A list with a title, from which a restaurant chooses one entry, such as its cuisine. */
export const LabelledDropDownPicker = ({
  title,
  placeholder = title,
  searchablePlaceholder,
  choices,
  selected,
  setSelectItem,
  errorMessage = '',
  field,
}: LabelledDropDownPickerProps) => (
  <FormField label={title} error={errorMessage} marksLabel={false}>
    {(tie) => (
      <DropDownPicker
        {...tie}
        {...field}
        items={choices.items}
        onTryAgain={choices.onTryAgain}
        placeholder={placeholder}
        searchPlaceholder={searchablePlaceholder}
        value={selected?.value}
        isError={errorMessage !== ''}
        onValueChange={setSelectItem}
      />
    )}
  </FormField>
)
