import type { Id } from '#core/Main'
import { itemtype } from '#core/names/items'
import { ApiTool } from '#core/tables/ApiTool'
import { resource } from '#core/tools/exists'
import { get_item_res } from '#core/tools/things'
import type { Picture } from '#engine/pictures/Picture'
import { is_still } from './decorate'

/** What of the paper may be stretched. */
export const STRETCHED: Picture['scale9Grid'] = [20, 20, 56, 20]

/** The kind of frames that move. */
const MOVING = 6

/** What a player's chat bubble is made of: its paper, and two ornaments, of which the last may be an animation. */
export function bubble_of(id: Id): [paper: string, first: string, last: string] {
  const [paper = '', first = '', last = ''] = [0, 1, 2].map((part) => {
    const key = `qp${id}_${part}_png`
    return resource.has(key) ? key : ''
  })
  const look = ApiTool.getAPINode('TXNAME', { id: Number(id) })?.type === MOVING ? get_item_res(itemtype.HICON, id) : ''
  return [paper, first, look && !is_still(look) ? look : last]
}
