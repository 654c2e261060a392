// Vector pictures from an address, for phones. In the browser its own image draws them, and draws them safely.
import type { ReactElement } from 'react'
import { parse, SvgAst, type XmlAST } from 'react-native-svg'

const ELEMENTS = ['svg', 'g', 'rect', 'circle', 'ellipse', 'text']

const LENGTHS = ['x', 'y', 'dx', 'dy', 'width', 'height', 'cx', 'cy', 'r', 'rx', 'ry', 'strokeWidth', 'fontSize']
/** Whatever else an element says is left out. */
const ATTRIBUTES: [names: string[], form: RegExp][] = [
  [LENGTHS, /^-?(\d+\.?\d*|\.\d+)(px|em|%)?$/],
  [['fill', 'stroke'], /^(#[\da-f]+|[a-z]+|rgba?\([\d\s.,%]+\))$/i],
  [['fontWeight'], /^(normal|bold|[1-9]00)$/],
  [['textAnchor'], /^(start|middle|end)$/],
  [['viewBox'], /^(-?[\d.]+[\s,]+){3}[\d.]+$/],
]

/**
 * Keeps of an element what is known to be harmless, or throws. The library would load what a picture names, and a value
 * that it can't read ends the app on Android.
 */
function checked(element: XmlAST): XmlAST {
  const { tag, props, children } = element
  if (!ELEMENTS.includes(tag)) throw new Error(`<${tag}> is not drawn`)
  const given: XmlAST['props'] = { ...props, ...(props.style as object) }
  element.props = {}
  for (const [names, form] of ATTRIBUTES) {
    for (const name of names.filter((name) => name in given)) {
      if (!form.test(String(given[name]))) throw new Error(`${name}="${given[name]}" can't be read`)
      element.props[name] = given[name]
    }
  }
  for (const child of children) {
    if (typeof child !== 'string') checked(child)
    else if (tag !== 'text') throw new Error(`<${tag}> holds no words`)
  }
  return element
}

/** Loads a picture of letters and plain shapes, as chats draw them for people without a photo. It fills its frame. */
export async function loadVectorPicture(url: string): Promise<ReactElement> {
  const response = await fetch(url)
  if (!response.ok) throw new Error(`HTTP ${response.status}`)
  const picture = parse(await response.text(), checked)
  if (!picture) throw new Error('There is no picture')
  return <SvgAst ast={picture} override={{ width: '100%', height: '100%' }} />
}
