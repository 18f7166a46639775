import type { DisplayNode } from '../display/DisplayNode'
import { Label } from '../text/Label'

/**
 * A clock runs, and counts and prices change with each purchase: only whether there is a number tells something. Its units come and
 * go with it: "1天0时" goes on as "23:59:59", and "9999" as "1万".
 */
const NUMBER = /\d(?:[\d.,:/%]|[万萬亿億天日时時秒]|小[时時]|分[钟鐘]?)*/g

/** What can be read on a node, each number as "#". */
export function wordsOn(node: DisplayNode): string {
  if (!node.visible) return ''
  if (node instanceof Label) return node.text.replace(NUMBER, '#')
  return node.children.map(wordsOn).join('')
}
