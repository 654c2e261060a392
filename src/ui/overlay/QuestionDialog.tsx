/*
 * Puts a question in a card, its texts scrolling above the answer buttons, and hands the answer to
 * `onAnswer`. The buttons, the layer's `onClose` and the panel's `onGiveUp` all end in that one
 * callback. Nothing here closes the dialog: the owner does it by turning `isOpen` false, and the
 * panel then keeps the last drawn texts and buttons while it moves out.
 */
import { Suspense, use, useState, type ReactNode } from 'react'
import { Pressable, ScrollView, StyleSheet, useWindowDimensions, View, type TextStyle } from 'react-native'
import { KeyboardAvoidingView } from '@/platform/keyboard'
import type { Question, QuestionButton } from '@/platform/messages'
import { createLock } from '../controls/lock'
import { SmallSpinner } from '../controls/SmallSpinner'
import { Text } from '../controls/Text'
import type { Theme } from '../theme/theme'
import { useThemedStyles } from '../theme/ThemeContext'
import { Layer } from './Layer'
import { Panel } from './Panel'

type QuestionDialogProps = {
  /**
   * The buttons' values must differ, since they are React keys as well as answers. It is read on
   * every render, also while closed.
   */
  question: Question
  isOpen: boolean
  /**
   * What it returns goes to the lock of the pressed button; a dismissal ignores it.
   */
  onAnswer: (value: string) => unknown
  /** Fields to fill in, below the message. A tap beside them then dismisses nothing. */
  children?: ReactNode
}

/** Longer titles don't fit beside each other. */
const SHORT_TITLE = 14

export function QuestionDialog({ question, isOpen, onAnswer, children }: QuestionDialogProps) {
  const { title, about, message, more, buttons, dismissValue } = question
  const { fontScale } = useWindowDimensions()
  // The user's text size counts as extra letters: "Cancel" at scale 2 makes 12 and fits, "Save
  // changes" at 1.5 makes 18 and puts the buttons under each other. Any number of buttons but two
  // is stacked, too.
  const isRow = buttons.length === 2 && buttons.every(({ text }) => text.length * fontScale <= SHORT_TITLE)
  const themed = useThemedStyles(styles, { isRow })
  const dismiss = () => {
    // Without a `dismissValue`, closing the layer answers nothing and the question stays until a
    // button is pressed.
    if (dismissValue !== undefined) onAnswer(dismissValue)
  }
  return (
    <Layer isOpen={isOpen} onClose={dismiss} veil="rgba(0,0,0,0.4)">
      <KeyboardAvoidingView behavior="padding" pointerEvents="box-none" style={StyleSheet.absoluteFill}>
        <View pointerEvents={children ? 'auto' : 'box-none'} style={themed.centre}>
          <Panel
            isShown={isOpen}
            movement="grow"
            // As for a question that is withdrawn.
            onGiveUp={() => onAnswer(dismissValue ?? '')}
            role="alertdialog"
            aria-label={title}
            style={themed.card}
          >
            <ScrollView bounces={false} keyboardShouldPersistTaps="handled" contentContainerStyle={themed.texts}>
              <Text size="size5" weight="bold" color="dark" align="center">
                {title}
              </Text>
              {about ? (
                <Text size="size6" weight="semibold" color="default" align="center">
                  {about}
                </Text>
              ) : null}
              {message ? <Message text={message} /> : null}
              {more ? (
                <View aria-live="polite">
                  <Suspense fallback={<SmallSpinner />}>
                    <More text={more} />
                  </Suspense>
                </View>
              ) : null}
              {children}
            </ScrollView>
            <View style={themed.buttons}>
              {buttons.map((button) => (
                <AnswerButton key={button.value} {...button} isInRow={isRow} onPress={() => onAnswer(button.value)} />
              ))}
            </View>
          </Panel>
        </View>
      </KeyboardAvoidingView>
    </Layer>
  )
}

const Message = ({ text }: { text: string }) => (
  <Text size="size6" color="default" align="center">
    {text}
  </Text>
)

/**
 * `use` suspends until the promise settles, so only this part shows the spinner while title and
 * buttons already work. The promise has to stay the same between renders, or it would suspend
 * anew. A rejection is thrown to the boundary in `Panel`, whose fallback replaces the buttons as
 * well.
 */
function More({ text }: { text: Promise<string> }) {
  const read = use(text)
  return read ? <Message text={read} /> : null
}

const LOOKS = {
  default: { color: 'blue4', weight: 'bold' },
  cancel: { color: 'default', weight: 'regular' },
  destructive: { color: 'red4', weight: 'bold' },
} as const

function AnswerButton({
  text,
  style = 'default',
  isInRow,
  onPress,
}: QuestionButton & { isInRow: boolean; onPress: () => unknown }) {
  // `createLock` is passed uncalled, so that React runs it for the first render only: a lock made
  // on every render would forget the press before.
  const [once] = useState(createLock)
  const themed = useThemedStyles(styles, { isRow: isInRow })
  return (
    <Pressable
      role="button"
      onPress={() => once(onPress)}
      style={({ pressed }) => [themed.button, pressed && themed.pressed]}
    >
      <Text size="size5" align="center" {...LOOKS[style]}>
        {text}
      </Text>
    </Pressable>
  )
}

/**
 * The lines between the buttons are their container's border colour, seen through the 1 point gap
 * and top padding. In a row, basis 0 with equal growth gives both buttons the same width, however
 * long their titles are.
 */
const styles = ({ colors }: Theme, { isRow }: { isRow: boolean }) =>
  ({
    centre: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: 24 },
    card: {
      width: '100%',
      maxWidth: 320,
      maxHeight: '100%',
      overflow: 'hidden',
      borderRadius: 16,
      backgroundColor: colors.palettes.white,
      boxShadow: '0 12px 40px rgba(0,0,0,0.25)',
    },
    texts: { gap: 6, paddingHorizontal: 20, paddingTop: 22, paddingBottom: 20 },
    buttons: { flexDirection: isRow ? 'row' : 'column', gap: 1, paddingTop: 1, backgroundColor: colors.border.default },
    button: {
      flexGrow: isRow ? 1 : 0,
      flexBasis: isRow ? 0 : 'auto',
      minHeight: 50,
      justifyContent: 'center',
      paddingHorizontal: 12,
      backgroundColor: colors.palettes.white,
    },
    pressed: { backgroundColor: colors.border.default },
  }) satisfies Record<string, TextStyle>
