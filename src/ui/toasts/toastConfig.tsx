import { lazy, Suspense, type ReactNode } from 'react'
import { View, type ViewProps } from 'react-native'
import type { ToastConfigParams } from 'react-native-toast-message'
import type { Toast } from '@/platform/messages'
import { MessageToast, type TextLimits } from './MessageToast'
import { measureToast } from './place'
import { TomatoToast } from './TomatoToast'

type Params = Pick<ToastConfigParams<(Toast['props'] & TextLimits) | undefined>, 'text1' | 'text2' | 'props'>

/** How each type of toast is drawn. The toast library calls these as functions, so hooks live in the components. */
export const toastConfig: Record<Toast['type'], (params: Params) => ReactNode> = {
  success: (params) => announced(<MessageToast type="success" {...params} {...params.props} />),
  error: (params) => announced(<MessageToast type="error" {...params} {...params.props} />),
  tomatoToast: ({ text1 }) => announced(<TomatoToast text={text1} />),
  warningBox: ({ text1, props }) =>
    announced(
      <View style={{ width: '100%', paddingHorizontal: 16 }}>
        <Suspense>
          <WarningBox title={text1} reasons={props?.reasons ?? []} />
        </Suspense>
      </View>,
      // A press shows the other reasons.
      'auto',
    ),
}

/** Unless told otherwise, what lies beneath takes the touches. */
const announced = (toast: ReactNode, pointerEvents: ViewProps['pointerEvents'] = 'none') => (
  <View
    role="alert"
    accessibilityLiveRegion="assertive"
    pointerEvents={pointerEvents}
    onLayout={measureToast}
    style={{ width: '100%', alignItems: 'center' }}
  >
    {toast}
  </View>
)

/** Toasts are there from the start, but the box's icon font is heavy. Where it can't be loaded, its words still show. */
const WarningBox = lazy(async () => {
  try {
    return { default: (await import('../controls/WarningBox')).WarningBox }
  } catch {
    return { default: PlainWarning }
  }
})

const PlainWarning = ({ title, reasons }: { title?: string; reasons: string | readonly string[] }) => (
  <MessageToast type="error" text1={title} text2={[reasons].flat().join('\n')} />
)
