import ColorPicker, { BrightnessSlider, Panel3 } from 'reanimated-color-picker'

type ColorWheelProps = { color: string; onChange: (color: string) => void }

/** The slider sets how bright the colours of the wheel are. */
export const ColorWheel = ({ color, onChange }: ColorWheelProps) => (
  <ColorPicker
    value={color}
    thumbSize={30}
    sliderThickness={20}
    onCompleteJS={({ hex }) => onChange(hex)}
    style={{ alignSelf: 'center', width: 260, gap: 24 }}
  >
    <Panel3 />
    <BrightnessSlider />
  </ColorPicker>
)
