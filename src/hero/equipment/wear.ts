import { AttrTools } from '#core/battle/AttrTools'
import { apiProp } from '#core/battle/power/sources/rules'
import { retrv } from '#core/facade/proxies'
import type { Id } from '#core/Main'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'

/** The current hero puts these pieces on; with `craft`, also all that can be made for it. */
export function wear(pieces: readonly Id[], craft = false): void {
  const id = retrv('HeroProxy').get_chero_info()?.id
  if (!id || !(pieces.length || craft)) return
  Tools.cs_data({
    t: OZ_NETS.CS_HERO_EQUIP,
    id,
    ...(pieces.length > 0 && { equip: pieces.join('|') }),
    ...(craft && { type: true }),
  })
}

/** What a piece adds, a text for each attribute. */
export const piece_adds = (id: Id): string[] =>
  Object.entries(apiProp(ApiTool.getItem(id))).map(([key, value]) =>
    AttrTools.attr_gain(key, value, key === 'HEAL' ? '%' : ''),
  )

export const owned_text = (id: Id): string => Tools.format(Lang.h0037, Tools.get_item_num(id))
