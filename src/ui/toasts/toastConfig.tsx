import { lazy, Suspense, type ReactNode } from 'react'
import { View, type ViewProps } from 'react-native'
import type { ToastConfigParams } from 'react-native-toast-message'
import type { Toast } from '@/platform/messages'
import { MessageToast, type TextLimits } from './MessageToast'
import { TomatoToast } from './TomatoToast'

type Props = Toast['props'] & TextLimits & Pick<ViewProps, 'onLayout'>
type Params = Pick<ToastConfigParams<Props | undefined>, 'text1' | 'text2' | 'props'>

/** How each type of toast is drawn. The toast library calls these as functions, so hooks live in the components. */
export const toastConfig: Record<Toast['type'], (params: Params) => ReactNode> = {
  success: (params) => announced(params, <MessageToast type="success" {...params} {...params.props} />),
  error: (params) => announced(params, <MessageToast type="error" {...params} {...params.props} />),
  tomatoToast: (params) => announced(params, <TomatoToast text={params.text1} />),
  warningBox: (params) =>
    announced(
      params,
      <View style={{ width: '100%', paddingHorizontal: 16 }}>
        <Suspense>
          <WarningBox title={params.text1} reasons={params.props?.reasons ?? []} />
        </Suspense>
      </View>,
      // A press shows the other reasons.
      'auto',
    ),
}

/** Unless told otherwise, what lies beneath takes the touches. */
const announced = ({ props }: Params, toast: ReactNode, pointerEvents: ViewProps['pointerEvents'] = 'none') => (
  <View
    role="alert"
    accessibilityLiveRegion="assertive"
    pointerEvents={pointerEvents}
    onLayout={props?.onLayout}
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
