import { app } from '#engine/app'
import type { DisplayNode } from '#engine/display/DisplayNode'
import { ListItem } from '#engine/kit/ListItem'
import type { Scroller } from '#engine/kit/Scroller'
import { TextInput } from '#engine/text/TextInput'
import { path } from '../gallery/flaws'
import type { Game } from '../member/Game'
import { around, is_control, reach, scrollers, spot, turn_page, within } from '../member/screen'

/** Something that a player may do. */
export interface Move {
  /** The control, the same in all rows of a list. */
  kind: string
  /** With the numbers of its rows. */
  name: string
  node: DisplayNode
  /** Whether a finger reached it now. */
  make(): boolean
}

const TYPED = ['1', '7', '0', '9999999', '桃花', ' ']

/** The same whenever she comes to that control. */
export function title_of(node: DisplayNode, verb = 'tap'): Pick<Move, 'kind' | 'name'> {
  const rows = around(node).filter((outer) => outer instanceof ListItem)
  const list = rows.at(-1)?.parent
  const kind = `${verb} ${list ? `${path(list)} ` : ''}${path(node)}`
  return { kind, name: [kind, ...rows.map(({ itemIndex }) => itemIndex)].join(' ') }
}

const move = (verb: string, node: DisplayNode, make: () => boolean): Move => ({ ...title_of(node, verb), node, make })

/** Each control, each field, and each window with more to show. */
export function moves(game: Game, random: () => number): Move[] {
  const nodes = app.stage.children.flatMap(within)
  const tap = (node: DisplayNode) => () => {
    const point = reach(node)
    if (point) game.touch_at(point)
    return !!point
  }
  const type = (field: TextInput) => () => {
    if (!spot(field, (hit) => hit === field)) return false
    field.acceptTyped(TYPED[Math.floor(random() * TYPED.length)] ?? '', '')
    field.emit('focusOut')
    return true
  }
  const scroll = (window: Scroller) => () => {
    turn_page(window)
    return true
  }
  return [
    ...nodes.filter(is_control).map((node) => move('tap', node, tap(node))),
    ...nodes.flatMap((node) => (node instanceof TextInput && node.editable ? move('type', node, type(node)) : [])),
    ...scrollers().map((node) => move('scroll', node, scroll(node))),
  ]
}
