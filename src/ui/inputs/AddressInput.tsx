import { useRef, useState } from 'react'
import { View } from 'react-native'
import { useFetchPlace, useFetchPlaces, type Place, type PlaceSuggestion } from '@/api/places'
import { SmallSpinner } from '../controls/SmallSpinner'
import { useSettled } from '../hooks/useSettled'
import { useTheme } from '../theme/ThemeContext'
import { firstMessage } from './FieldError'
import { Input, type InputProps } from './Input'
import { refusal } from './refusal'
import { Suggestions } from './tags/Suggestions'
import { PRESS, useSuggestions } from './tags/useSuggestions'

const PAUSE = 300

type AddressInputProps = Omit<InputProps, 'onBlur' | 'onKeyPress' | 'onSubmitEditing' | 'labelTextStyle'> & {
  /** Hears which suggestion was picked, with all about the place; `addressOf(place)` is what forms want of it. */
  onPick: (suggestion: PlaceSuggestion, place: Place) => void
}

/** A text field for an address, with the places that may be meant. An error shows in its colours alone. */
export function AddressInput({ onPick, onChangeText, error, icon, ...rest }: AddressInputProps) {
  const { text } = useTheme().colors
  // What was typed since the last pick: a text that the parent sets is no search.
  const [typed, setTyped] = useState('')
  const search = typed.trim()
  const { data = [] } = useFetchPlaces(useSettled(search, PAUSE))
  const places = search ? data : []
  const { mutate: fetchPlace, reset: forgetPick, isPending } = useFetchPlace()

  const pick = (suggestion: PlaceSuggestion) =>
    fetchPlace(suggestion, {
      // Isn't called any more once the user types on or leaves the form.
      onSuccess: (place) => {
        setTyped('')
        onPick(suggestion, place)
      },
    })
  const list = useSuggestions(places, pick)
  const leaving = useRef<ReturnType<typeof setTimeout>>(undefined)

  const change = (next: string) => {
    clearTimeout(leaving.current)
    forgetPick()
    setTyped(next)
    onChangeText?.(next)
  }

  const message = firstMessage(error)
  return (
    <View>
      <Input
        autoComplete="off"
        autoCorrect={false}
        // The return key must not take the list away.
        submitBehavior={places.length ? 'submit' : 'blurAndSubmit'}
        {...rest}
        {...(message && { placeholderTextColor: text.error })}
        {...refusal(message)}
        icon={isPending ? <SmallSpinner /> : icon}
        onChangeText={change}
        onKeyPress={list.onKeyPress}
        onSubmitEditing={list.pickActive}
        onBlur={() => {
          leaving.current = setTimeout(() => setTyped(''), PRESS)
        }}
      />
      <Suggestions
        label={rest.label}
        items={places}
        textOf={({ description }) => description}
        active={list.active}
        onPick={list.pick}
      />
    </View>
  )
}
