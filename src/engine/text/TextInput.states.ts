/*
 * Builds one picture of text fields for the different looks: prompt, alignment, password, overlong
 * text and several lines. Each field lies on a rectangle that shows its bounds, and `y` carries
 * the place of the next row down the loop.
 */
import { Group } from '../display/Group'
import { Rect } from '../display/Rect'
import type { States } from '../skin/States'
import { TextInput } from './TextInput'

const INK = 0x2a1526
const TEXT = '花好月圆，（共）128两。Agq'

function form(): Group {
  const group = Object.assign(new Group(), { width: 720, height: 1280 })
  const fields: Partial<TextInput>[] = [
    { prompt: '请输入名字（最多7个字）' },
    { text: TEXT },
    { text: TEXT, textAlign: 'center', size: 30, bold: true },
    { text: TEXT, textAlign: 'right', size: 20, letterSpacing: 2 },
    { text: 'secret', password: true },
    { text: `${TEXT}${TEXT}${TEXT}` },
    { text: `${TEXT}\n${TEXT}${TEXT}`, multiline: true, height: 200, verticalAlign: 'top', lineSpacing: 10 },
  ]
  let y = 40
  for (const look of fields) {
    const height = look.height ?? 64
    group.addChild(Object.assign(new Rect(), { x: 40, y, width: 640, height, color: 0xebd8b8 }))
    // The text keeps 18 clear of the rectangle on both sides. `look` is spread after `place`, so
    // the last field can stand at the top.
    const place = { x: 58, y, width: 604, height, verticalAlign: 'middle' as const }
    group.addChild(Object.assign(new TextInput(), { textColor: INK, promptColor: 0x6b4458, ...place, ...look }))
    y += height + 20
  }
  return group
}

export const states: States = { form }
