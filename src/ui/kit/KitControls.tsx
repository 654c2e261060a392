// Every base control in its states, for the development page.
import { useState } from 'react'
import { View } from 'react-native'
import { settings } from '@/platform/settings'
import { Avatar } from '../controls/Avatar'
import { Button } from '../controls/Button'
import { ButtonIcon } from '../controls/ButtonIcon'
import { CardFooter, CardHeader, CardItem, CardWrapper } from '../controls/Card'
import { Checkbox } from '../controls/Checkbox'
import { Divider } from '../controls/Divider'
import { DraggableItem } from '../controls/DraggableItem'
import { ExampleNote } from '../controls/Example'
import { FloatingChoices } from '../controls/FloatingChoices'
import { FloatingCircleButton } from '../controls/FloatingCircleButton'
import { ItemLabel } from '../controls/ItemLabel'
import { ItemValue } from '../controls/ItemValue'
import { LineIcon } from '../controls/LineIcon'
import { Link } from '../controls/Link'
import { ListEmptyComponent } from '../controls/ListEmptyComponent'
import { NavHeader } from '../controls/NavHeader'
import { ProgressRing } from '../controls/ProgressRing'
import { RadioButton } from '../controls/RadioButton'
import { RadioItem } from '../controls/RadioItem'
import { Rating } from '../controls/Rating'
import { RNSwitch } from '../controls/RNSwitch'
import { Spinner } from '../controls/Spinner'
import { Text } from '../controls/Text'
import { WarningBox } from '../controls/WarningBox'
import { FloatingTextInput } from '../inputs/FloatingTextInput'
import { Input } from '../inputs/Input'
import { Search } from '../inputs/Search'
import globalStyles from '../theme/globalStyles'
import { theme } from '../theme/theme'
import { Group } from './Group'

/**
 * Lays out the base controls as a column of titled groups, some frozen in one state by literal
 * props and others driven by local state. Each group that reacts to presses or typing owns its
 * state, and within a group one value often feeds several controls, so a change in one shows up in
 * its neighbours. The handlers given to the controls here only write to that state, so everything
 * falls back to its starting values when the page mounts again. The palette colours are picked
 * once, when the module loads.
 */
const { blue3, gray4, green3, red3, white, yellow3 } = theme.colors.palettes

/**
 * Holds no state itself. Because the sections keep their own, a press in one of them renders that
 * section again and leaves its siblings alone.
 */
export function KitControls() {
  return (
    <View style={{ padding: 16, gap: 28 }}>
      <Texts />
      <Buttons />
      <Toggles />
      <Fields />
      <Rings />
      <Cards />
      <Rows />
    </View>
  )
}

/**
 * Has no state, so it is a plain expression. The first text passes no size, weight or colour and
 * so shows what the control falls back to. The spinner gets a box 60 high, which fixes the room it
 * takes in the column.
 */
const Texts = () => (
  <Group title="Texts">
    <Text text="Standard text" />
    <Text size="size5" weight="semibold" color="default" text="A talent for every shift" />
    <Text size="size6" color="light" text="Regular, small and light" />
    <View style={{ flexDirection: 'row', gap: 24 }}>
      <Link text="Upload" />
      <Link text="Back to login" type="text" color="default" underline />
    </View>
    <Divider text="or" />
    <ListEmptyComponent />
    <View style={{ height: 60 }}>
      <Spinner />
    </View>
  </Group>
)

/**
 * Resolves after 1.5 seconds and has no path that rejects, which is why its caller can await it
 * without a try block.
 */
const pause = () => new Promise((resolve) => setTimeout(resolve, 1500))

/**
 * Only the first button runs the timed work. The busy and disabled ones below get fixed props, so
 * those states stay visible without pressing anything.
 */
function Buttons() {
  const [isBusy, setIsBusy] = useState(false)
  // Zero is falsy, so the title reads "Log in" at first, then "Log in (1)" after one press.
  const [presses, setPresses] = useState(0)
  // Must equal one of the three titles mapped below, since the active button is found by comparing
  // strings. The same comparison colours the icon, so exactly one button is active and its tick is
  // blue while the others are gray.
  const [userType, setUserType] = useState('Talent')
  // Shown inside the title of the first floating choice, so a press turns "Invite a talent (0)"
  // into "Invite a talent (1)". The choices array is built anew on each render, which is how the
  // new title reaches the control.
  const [invited, setInvited] = useState(0)
  // Counts the press, then shows the button as loading for as long as the pause lasts. The count
  // comes from the render that created this handler.
  const work = async () => {
    setPresses(presses + 1)
    // Has to come before the await: the loading state is drawn while the function is suspended.
    // Both updates above the await happen in the same turn, so the new count and the loading state
    // appear together.
    setIsBusy(true)
    await pause()
    // Reached on every run, as the pause cannot fail. Work that can reject would need this in a
    // finally block, or the button would keep loading.
    setIsBusy(false)
  }
  // The boxes of height 90 and 290 fix how much of the column the two floating controls take up.
  // The last floating choice has no icon and a very long title, to cover both cases in one entry.
  // The row of user types carries the radiogroup role because its buttons form a single choice.
  return (
    <Group title="Buttons">
      <View>
        <Button title={presses ? `Log in (${presses})` : 'Log in'} loading={isBusy} onPress={work} />
        <Button title="Create account" disabled />
      </View>
      <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: 10 }}>
        <Button newDesignStytem title="Solid" />
        <Button newDesignStytem type="outline" title="Outline" icon={<LineIcon name="add" size={18} color={gray4} />} />
        <Button newDesignStytem type="clear" title="Clear" />
        <Button newDesignStytem type="outline" title="Busy" loading />
        <Button newDesignStytem type="outline" title="Disabled" disabled />
        <Button newDesignStytem type="outline" size="small" title="Small" />
      </View>
      <View style={{ flexDirection: 'row', gap: 10 }}>
        <Button
          newDesignStytem
          title="Delete"
          containerStyle={globalStyles.flex1}
          buttonStyle={globalStyles.secondaryButton}
          titleStyle={[globalStyles.buttonText, globalStyles.colorDanger]}
        />
        <Button
          newDesignStytem
          title="Save"
          containerStyle={globalStyles.flex1}
          buttonStyle={globalStyles.button}
          titleStyle={[globalStyles.buttonText, globalStyles.colorWhite]}
        />
      </View>
      <View accessibilityRole="radiogroup" style={globalStyles.row}>
        {['Customer', 'Talent', 'Supplier'].map((type) => (
          <ButtonIcon
            key={type}
            title={type}
            isActive={type === userType}
            onPress={() => setUserType(type)}
            Icon={<LineIcon name="check" color={type === userType ? blue3 : gray4} />}
          />
        ))}
      </View>
      <View style={{ height: 90 }}>
        <FloatingCircleButton />
      </View>
      <View style={{ height: 290 }}>
        <FloatingChoices
          choices={[
            { title: `Invite a talent (${invited})`, icon: 'mail', onPress: () => setInvited(invited + 1) },
            { title: 'Add talent directly', icon: 'person-add', onPress: () => {} },
            { title: 'A group whose name is longer than any phone is wide', onPress: () => {} },
          ]}
        />
      </View>
    </Group>
  )
}

/**
 * One boolean feeds the live checkboxes, radio buttons and switches. In each pair the second
 * control gets the negated value, so a ticked and an unticked one are on show together: with the
 * starting value, "E-mail" is ticked and "Push" is not.
 */
function Toggles() {
  const [isOn, setIsOn] = useState(true)
  // Starts the editable rating at 3 and takes over the value reported when a rating is finished.
  // The read-only rating below ignores it and stays at 4.3, a value that needs its one decimal.
  const [stars, setStars] = useState(3)
  // Spread into the controls before any value of their own. In JSX the later prop wins, so
  // value={!isOn} must stay after the spread; placed before it, both controls of a pair would show
  // the same state.
  const state = { value: isOn, onValueChange: setIsOn }
  // The disabled controls get constant values and do not follow the shared boolean. The switches
  // have no label prop here, so the accessibility label is what gives each one a name.
  return (
    <Group title="Toggles and stars">
      <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: 20 }}>
        <Checkbox {...state} label="E-mail" />
        <Checkbox {...state} value={!isOn} label="Push" />
        <Checkbox value disabled label="Ticked" />
        <Checkbox disabled label="Empty" />
      </View>
      <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: 20, backgroundColor: white }}>
        <RadioButton {...state} label="Daily" />
        <RadioButton {...state} value={!isOn} label="Weekly" />
        <RadioButton value disabled label="Chosen" />
      </View>
      <View style={{ flexDirection: 'row', gap: 20 }}>
        <RNSwitch accessibilityLabel="Reminders" value={isOn} handleOnPress={setIsOn} />
        <RNSwitch accessibilityLabel="Sounds" value={!isOn} handleOnPress={setIsOn} />
        <RNSwitch accessibilityLabel="On for good" value disabled handleOnPress={setIsOn} />
        <RNSwitch accessibilityLabel="Off for good" value={false} disabled handleOnPress={setIsOn} />
      </View>
      <Rating startingValue={stars} onFinishRating={setStars} />
      <Rating readonly startingValue={4.3} fractions={1} imageSize={16} />
    </Group>
  )
}

/**
 * Two of the strings are each shared by a floating field and a plain input, so typing in one field
 * shows at once in the other, with different decoration around it.
 */
function Fields() {
  // Empty at first, so the Email field shows its error from the first render. One character clears
  // it, whether typed there or in the Reference input, which edits the same string.
  const [email, setEmail] = useState('')
  // Starts filled so that the masked field has something to mask. The Hourly rate input edits the
  // same string.
  const [password, setPassword] = useState('secret')
  const [comment, setComment] = useState('')
  // Errors are passed in three shapes: an empty string for none, a plain string, and an array of
  // messages. Name, Department and Services have literal values and no change handler, so typing
  // cannot alter what they are given.
  return (
    <Group title="Fields">
      <Search />
      <View>
        <FloatingTextInput
          label="Email"
          value={email}
          onChangeText={setEmail}
          error={email ? '' : ['Please enter email address.']}
          inputMode="email"
          autoComplete="email"
        />
        <FloatingTextInput label="Password" value={password} onChangeText={setPassword} secureTextEntry />
      </View>
      <View style={{ flexDirection: 'row', gap: 12 }}>
        <Input label="Reference" value={email} onChangeText={setEmail} placeholder="Optional" conditionalPlaceholder />
        <Input label="Hourly rate" value={password} onChangeText={setPassword} labelRight="SEK" />
      </View>
      <Input label="Name" value="" error="Please enter a name." />
      <Input label="Department" value="Elm Ward" disabled />
      <Input label="Services" value="" showTextInput={false} text1="Night nurse" showOthersCount othersCount={3} />
      <Input
        label="Comment"
        value={comment}
        onChangeText={setComment}
        multiline
        containerStyle={{ minHeight: 120 }}
        icon={<LineIcon name="close" size={20} color={gray4} />}
      />
    </Group>
  )
}

/**
 * Only the Vacation ring moves; the others have fixed parts. Parts need not add up to 100: 50, 25
 * and 10 leave 15 percent of the last ring uncovered, and the single part of 75 leaves 25 percent
 * to restColor.
 */
function Rings() {
  // Stays between 0 and 10. Each press adds one modulo 11, so 3 becomes 4 and 10 wraps to 0. Times
  // ten it is the ring's percentage: 3 draws 30 percent around the text "3/10".
  const [taken, setTaken] = useState(3)
  // The label of the three-part ring spells out its percentages by hand, so it has to be edited
  // together with the parts.
  return (
    <Group title="Rings">
      <View style={{ flexDirection: 'row', alignItems: 'center', gap: 20 }}>
        <ProgressRing
          accessibilityLabel="Timeslots filled"
          size={45}
          thickness={6}
          parts={[{ percent: 100, color: blue3 }]}
        />
        <ProgressRing
          accessibilityLabel="Vacation"
          size={80}
          thickness={3}
          parts={[{ percent: taken * 10, color: green3 }]}
        >
          <Text size="size5" weight="bold" text={`${taken}/10`} />
        </ProgressRing>
        <Link text="Take a day" onPress={() => setTaken((taken + 1) % 11)} />
      </View>
      <View style={{ flexDirection: 'row', alignItems: 'center', gap: 20 }}>
        <ProgressRing
          accessibilityLabel="Internal bookings"
          size={130}
          thickness={7}
          restColor={red3}
          parts={[{ percent: 75, color: blue3 }]}
        >
          <Text size="size3" weight="bold" color="dark" text="1200" />
          <Text size="size7" text="Total bookings" />
        </ProgressRing>
        <ProgressRing
          accessibilityLabel="Hours: 50 % days, 25 % nights, 10 % weekends"
          size={130}
          thickness={12}
          parts={[
            { percent: 50, color: blue3 },
            { percent: 25, color: yellow3 },
            { percent: 10, color: red3 },
          ]}
        />
      </View>
    </Group>
  )
}

function Cards() {
  // Has to match one of the three labels below, because the selected row is found by comparing
  // text. The labels are also the React keys and so must differ from each other.
  const [reason, setReason] = useState('Too far away')
  // The cards do not work out their last row themselves; it is marked by hand. For the reasons
  // that is index 2, so adding a fourth label means moving the mark as well.
  return (
    <Group title="Cards">
      <CardWrapper>
        <CardHeader>
          <Text size="size5" weight="semibold" color="blue5" text="Booking 1204" />
        </CardHeader>
        <CardItem style={globalStyles.row}>
          <ItemLabel>Service</ItemLabel>
          <ItemValue>Night nurse</ItemValue>
        </CardItem>
        <CardItem isLastItem style={globalStyles.row}>
          <ItemLabel>A label that is longer than its place</ItemLabel>
          <ItemValue>A value that goes on and takes as many lines as it needs</ItemValue>
        </CardItem>
        <CardFooter>
          <Link text="Show more" />
        </CardFooter>
      </CardWrapper>
      <CardWrapper accessibilityRole="radiogroup">
        {['Too far away', 'Not available', 'Other'].map((label, index) => (
          <RadioItem
            key={label}
            label={label}
            selected={label === reason}
            isLastItem={index === 2}
            onValueChange={() => setReason(label)}
          />
        ))}
      </CardWrapper>
    </Group>
  )
}

/**
 * Covers avatars with no picture, with an address built from the settings at render time, and with
 * a path that names no picture. The space in the name is written as %20 because it sits in a URL.
 * The first warning box lists one reason twice, so duplicates are covered too, and the second gets
 * a single string in place of an array. Only the first draggable row asks for a chevron.
 */
const Rows = () => (
  <Group title="Pictures, headers and rows">
    <View style={{ flexDirection: 'row', alignItems: 'center', gap: 12 }}>
      <Avatar />
      <Avatar shape="square" size={32} />
      <Avatar shape="square" size={32} avatarUrl={`${settings.ROCKETCHAT_WEB_URL}/avatar/Anna%20Ek?.svg`} />
      <Avatar shape="square" avatarUrl="/no-such-picture.png" />
      <Avatar loading />
      <Avatar size={80} />
    </View>
    <NavHeader routeName="goBack" label="Edit group" headerRight="Save" />
    <NavHeader routeName="goBack" label="Edit group" headerRight="Save" loading />
    <CardWrapper>
      <DraggableItem showChevronRight renderContent={<Text size="size6" color="default" text="Anna Ek" />} />
      <DraggableItem renderContent={<Text size="size6" color="default" text="Bo Lund" />} />
    </CardWrapper>
    <WarningBox
      title="Not possible"
      reasons={['The talent is booked', 'The talent is on leave', 'The talent is booked']}
    />
    <WarningBox reasons="The booking has started" />
    <ExampleNote />
  </Group>
)
