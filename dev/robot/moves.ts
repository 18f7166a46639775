import { app } from '#engine/app'
import type { DisplayNode } from '#engine/display/DisplayNode'
import { ListItem } from '#engine/kit/ListItem'
import { TextInput } from '#engine/text/TextInput'
import { path } from '../gallery/flaws'
import type { Game } from '../member/Game'
import { around, is_control, reach, scrollers, spot, turn_page, within } from '../member/screen'

/** Something that a player can do now. */
export interface Move {
  /** The control, the same in all rows of a list. */
  kind: string
  /** With the numbers of its rows. */
  name: string
  make(): void
}

const TYPED = ['1', '7', '0', '9999999', '桃花', ' ']

function move(verb: string, node: DisplayNode, make: () => void): Move {
  const rows = around(node).filter((outer) => outer instanceof ListItem)
  const list = rows.at(-1)?.parent
  const kind = `${verb} ${list ? `${path(list)} ` : ''}${path(node)}`
  return { kind, name: [kind, ...rows.map(({ itemIndex }) => itemIndex)].join(' '), make }
}

/** Each control that a finger reaches, each field, and each window with more to show. */
export function moves(game: Game, random: () => number): Move[] {
  const nodes = app.stage.children.flatMap(within)
  const taps = nodes.filter(is_control).flatMap((node) => {
    const point = reach(node)
    return point ? move('tap', node, () => game.touch_at(point)) : []
  })
  const fields = nodes.flatMap((node) => {
    if (!(node instanceof TextInput && node.editable && spot(node, (hit) => hit === node))) return []
    return move('type', node, () => {
      node.acceptTyped(TYPED[Math.floor(random() * TYPED.length)] ?? '', '')
      node.emit('focusOut')
    })
  })
  return [...taps, ...fields, ...scrollers().map((node) => move('scroll', node, () => turn_page(node)))]
}
