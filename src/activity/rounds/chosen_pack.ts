import { Lang } from '#core/tables/Lang'
import type { ShownPack } from '#ui/trade/PackUI'
import { offered, packs_of } from '../common/packs'
import type { ActyTimeItem } from '../state/entry'
import { CHOSEN } from '../state/wishes/packs'

/** The pack of an event whose things she chooses, shown large. */
export function chosen_pack({ act_id }: ActyTimeItem, scene: string): ShownPack {
  const [row] = packs_of(act_id, CHOSEN)
  const pack = row ? offered(row) : { id: 0, name: '', award: [], price: 0, locked: Lang.acty_ty005 }
  return { ...pack, picture: 'thing-gift_png', scene, note: Lang.qxbz04 }
}
