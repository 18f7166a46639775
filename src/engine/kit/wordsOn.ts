import type { DisplayNode } from '../display/DisplayNode'
import { Label } from '../text/Label'

/** A clock runs, and counts and prices change with each purchase: only whether there is a number tells something. */
const NUMBER = /\d[\d.,:/%万亿]*/g

/** What can be read on a node, each number as "#". */
export function wordsOn(node: DisplayNode): string {
  if (!node.visible) return ''
  if (node instanceof Label) return node.text.replace(NUMBER, '#')
  return node.children.map(wordsOn).join('')
}
