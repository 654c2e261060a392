/*
 * Checks how typed text becomes a tag in the two suggestion inputs: through a comma, the return
 * key, the loss of focus, or the save button of a sheet. The parent owns the list of tags, so a
 * small stateful wrapper feeds each new list back in and reports it to a mock. The tests then
 * compare what the mock heard with the text still standing in the field.
 */
import { act, configure, fireEvent, render, screen } from '@testing-library/react-native'
import { useState } from 'react'
import { booking } from '@/api/validators'
import { OverlayHost } from '../overlay/OverlayHost'
import { SuggestionsInput } from './SuggestionsInput'
import { SuggestionsMultiInput } from './SuggestionsMultiInput'

jest.useFakeTimers()
// Without a real screen the sheet stays inside the app, which is hidden while it is open.
configure({ defaultIncludeHiddenElements: true })

const ADDRESS = { type: 'email', name: 'email', validationHook: booking.booking_email } as const
const textOf = (text: string) => text

/**
 * Text taken in arrives through `onAddNewTag` and is appended here, while lists the field makes
 * itself come through `onChangeTags`; both end in `change`, so `onChange` hears either way.
 */
function Recipients({ onChange, isEmail }: { onChange: (values: string[]) => void; isEmail: boolean }) {
  const [values, setValues] = useState<string[]>([])
  const change = (next: string[]) => {
    setValues(next)
    onChange(next)
  }
  return (
    <SuggestionsInput
      {...(isEmail ? ADDRESS : {})}
      isReuqired={isEmail}
      label="Recipients"
      tags={values}
      onChangeTags={change}
      onAddNewTag={(text) => change([...values, text])}
      labelExtractor={textOf}
      isMultiple
    />
  )
}

const field = () => screen.getByLabelText('Recipients')

// Each row holds a title, whether the address rule applies, the texts typed in order, the last
// list reported and the text left standing. An undefined list means that `onChange` was never
// called: 'anna,' is no address, so the field keeps 'anna'.
test.each([
  ['an address and a comma', true, ['anna@example.se,'], ['anna@example.se'], ''],
  ['an address with a long ending', true, ['a@b.photography,'], ['a@b.photography'], ''],
  ['no address and a comma', true, ['anna', 'anna,'], undefined, 'anna'],
  ['a name and a comma', false, ['Anna,'], ['Anna'], ''],
  ['a comma alone', false, [','], undefined, ''],
])('%s', (_, isEmail, texts, values, standing) => {
  const onChange = jest.fn()
  render(<Recipients onChange={onChange} isEmail={isEmail} />)
  texts.forEach((text) => fireEvent.changeText(field(), text))
  expect(onChange.mock.lastCall?.[0]).toEqual(values)
  expect(field().props.value).toBe(standing)
})

test('the return key and the loss of focus after it take a text in once; a refused one stays', () => {
  const onChange = jest.fn()
  render(<Recipients onChange={onChange} isEmail />)
  // One `act` around both events holds back the redraw between them, so the blur runs with the
  // handlers and state from before the return key.
  const leave = () =>
    act(() => {
      fireEvent(field(), 'submitEditing')
      fireEvent(field(), 'blur')
    })
  fireEvent.changeText(field(), 'anna')
  leave()
  expect(onChange).not.toHaveBeenCalled()
  expect(field().props.value).toBe('anna')

  fireEvent.changeText(field(), ' anna@example.se ')
  leave()
  expect(onChange.mock.calls).toEqual([[['anna@example.se']]])
})

test('saving takes in what still stands in the field, or says what is wrong with it', () => {
  const onSave = jest.fn()
  render(
    <OverlayHost>
      <SuggestionsMultiInput
        {...ADDRESS}
        isRequired
        label="Emails"
        sheetInputLabel="Recipients"
        data={['bo@example.se']}
        labelExtractor={textOf}
        showBottomButton
        bottomButtonTitle="Store"
        onBottomButtonPress={onSave}
      />
    </OverlayHost>,
  )
  fireEvent.press(screen.getByLabelText('Emails, bo@example.se'))
  // Timers are fake, so the sheet gets no further in opening until the clock is moved by hand.
  act(() => jest.advanceTimersByTime(1000))

  fireEvent.changeText(field(), 'anna')
  fireEvent.press(screen.getByText('Store'))
  expect(onSave).not.toHaveBeenCalled()
  expect(screen.getByRole('alert')).toHaveTextContent('Please enter a valid email address.')

  fireEvent.changeText(field(), 'anna@example.se')
  expect(screen.queryByRole('alert')).toBeNull()
  fireEvent.press(screen.getByText('Store'))
  expect(onSave.mock.calls).toEqual([[['bo@example.se', 'anna@example.se']]])
})
