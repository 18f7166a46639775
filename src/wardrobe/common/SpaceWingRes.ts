import { unreal_beast_add } from '#core/battle/power/sources/space'
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { attr_lines } from '#ui/growth/CompareUI'
import { type Result, ResultAlert } from '#ui/growth/ResultAlert'
import { stage_at } from '../state/companions'

/** A new look: what has been won, or has grown from one level to another. */
export interface NewLook {
  type: 'beast' | 'pet'
  id: number
  old?: number
  new: number
}

const SIZE = 380
const picture = (source: string) => ({ source, width: SIZE, height: SIZE })

function beast({ id, old, new: level }: NewLook): Result {
  const own = retrv('ClothesProxy').space_beast[id] ?? { unreal_beast_id: id }
  const adds = (at: number) => unreal_beast_add({ ...own, level: at })
  return {
    title: old ? Lang.companion_looks : Lang.companion_joins,
    picture: picture(`spacebeast${id}_${stage_at(id, level)}_png`),
    lines: old ? attr_lines(adds(old), adds(level)) : attr_lines(adds(level)),
    ...(old && { names: [`${old}${Lang.ji}`, `${level}${Lang.ji}`] as const }),
    note: Tools.get_unreal_name(id, level),
  }
}

const pet = ({ id }: NewLook): Result => ({
  title: Lang.companion_joins,
  picture: picture(Tools.get_item_res(itemtype.MM, id)),
  lines: [],
  note: Tools.get_item_name(itemtype.MM, id),
})

const KINDS: Readonly<Record<NewLook['type'], (look: NewLook) => Result>> = { beast, pet }

/** Celebrates a new look of what belongs to her clothes. */
export class SpaceWingRes extends ResultAlert<NewLook> {
  static override readonly S_NAME: string = 'SpaceWingRes'

  protected result(): Result {
    return KINDS[this.adata.type](this.adata)
  }
}
