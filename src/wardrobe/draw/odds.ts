import { retrv } from '#core/facade/proxies'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { odds_text } from '#core/tools/odds'
import { Tools } from '#core/tools/Tools'
import { read_rules } from '#ui/alerts/TYwordShuoMingAlert'
import { pool_kind, prizes_of } from '../state/pool_rules'

/** A line for each cloth, suit by suit, and one for all other things. */
function odds_of(kind: pool_kind): string {
  const pool = retrv('ClothesProxy').clothes_pool(kind)
  const prizes = prizes_of(kind, pool.pool_id)
  const suits = pool._suit_arr_all.flatMap(({ id, suit_name }) => {
    const clothes = pool.wishes.filter(({ suit_id }) => suit_id === id)
    if (!clothes.length) return []
    const lines = clothes.map(({ cloth_id }) => {
      const name = ApiTool.getAPINode('CLOTH', { id: cloth_id })?.name
      return `${name}　${odds_text(
        prizes.filter((prize) => prize.cloth_id === cloth_id),
        prizes,
      )}`
    })
    return [`【${suit_name}】`, ...lines]
  })
  const others = prizes.filter(({ cloth_id }) => !cloth_id)
  return [...suits, Tools.format(Lang.pick020, odds_text(others, prizes))].join('\n')
}

/** Those of both pools, the base one and that of custom clothes, and those of the draw itself. */
const RULES = ['ncg', 'clothcustompool', 'cloth_pool']

/** The rules of the draw, and the odds by which the server draws. */
export function explain_draw(): void {
  const odds = [pool_kind.base, pool_kind.custom].flatMap((kind) => [Lang.pick_pools[kind - 1], odds_of(kind)])
  const text = [Lang.picknew19, ...odds, Lang.picknew20].join('\n')
  Tools.pop_view('GeneralExplainAlert', {
    title: Lang.pick_rules,
    textFlow: [...RULES.flatMap((type) => read_rules(type).flat()), { text }],
  })
}
