import { find_proxy } from '#core/facade/proxies'
import { Sx_Scene, Sx_Type } from '#core/names/views'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang, text_of } from '#core/tables/Lang'

/** One choice of a filter; null stands for all. */
export interface Choice {
  id: number | null
  txt: string
}

/** Filters that no screen shares have keys of their own. */
const SEAT = 'kaz'
const ERRAND = 'kzp'
const KIND = 'type'
const SKILL = 'skill'

const { cultural, meili, daishu, shudi, lypz_yh_ss, lypz_xy_ss, lypz_pt_ss } = Sx_Type
const KIN = [shudi, cultural, meili, daishu]

/** The bars of the filter pop-up, by who opens it. */
export const BARS: Readonly<Record<string, readonly string[]>> = {
  [Sx_Scene.yxd]: ['px_yxd', KIND, Sx_Type.state_yxd, cultural, meili, daishu],
  [Sx_Scene.hzs]: [Sx_Type.state_hz, cultural, 'state', meili, SKILL],
  [Sx_Scene.yixi]: [Sx_Type.state_yx, ...KIN],
  [Sx_Scene.gyuan_az]: [SEAT, ...KIN],
  [Sx_Scene.yhy]: [ERRAND, ...KIN],
  [Sx_Scene.yhy_yzp]: KIN,
  [Sx_Scene.sclx_ss]: [Sx_Type.sclx],
  [Sx_Scene.scxt_ss]: [Sx_Type.scxt],
  [Sx_Scene.lylx_ss]: [Sx_Type.lylx],
  [Sx_Scene.lypz_ss]: [lypz_yh_ss, lypz_xy_ss, lypz_pt_ss],
  [Sx_Scene.heishi2]: [Sx_Type.kcs, ...KIN],
  [Sx_Scene.mibao]: ['px_goods', Sx_Type.mibao_item],
  [Sx_Scene.elf]: ['px_goods', Sx_Type.talent],
  [Sx_Scene.wq]: ['px_goods', Sx_Type.wq_type, Sx_Type.wq_level, Sx_Type.wq_star],
  [Sx_Scene.cuiqu]: [cultural],
}

/** Of these several can be chosen at once. */
const SEVERAL = [
  shudi,
  cultural,
  daishu,
  Sx_Type.scxt,
  Sx_Type.talent,
  Sx_Type.wq_type,
  Sx_Type.wq_level,
  Sx_Type.wq_star,
]
const MANY = 99
export const most_of = (key: string): number => ((SEVERAL as readonly string[]).includes(key) ? MANY : 1)

const lines = (): Choice[] => ApiTool.getAPI('XUETONG').map(({ wh, name }) => ({ id: wh, txt: name }))

/** Choices that tables know; all others stand in the language table, numbered from 1. */
const FROM_TABLES: Record<string, () => Choice[]> = {
  [cultural]: lines,
  [Sx_Type.scxt]: lines,
  [meili]: () => ApiTool.getAPI('MEILIMAIN').map(({ id, min, max, name }) => ({ id, txt: name || `${min}～${max}` })),
  // Consorts live in its hall, children in its court.
  [shudi]: () =>
    ApiTool.getAPI('PALACEMAIN').map(({ palace_id }) => ({
      id: palace_id + 1,
      txt: `${Lang.yxdbt0[palace_id]}·${Lang.yxd26[palace_id]}`,
    })),
  [SKILL]: () => ApiTool.getAPI('ZINVSKILL').map(({ id, name }) => ({ id, txt: name })),
  [Sx_Type.mibao_item]: () => find_proxy('HeiShiProxy')?.goods_on_shelf() ?? [],
  [Sx_Type.wq_level]: () =>
    [...new Set(ApiTool.getAPI('SPACEWEAPON').map(({ level }) => level))].map((id) => ({ id, txt: `${id}${Lang.ji}` })),
  [daishu]: () => (Lang.fzxt24 as string[]).map((txt, place) => ({ id: place + 1, txt })),
}

export const title_of = (key: string): string => text_of(`filter_titles.${key}`) ?? key

/** All choices of a filter, first the one for everything; for an order, the usual one. */
export function choices_of(key: string): Choice[] {
  const named: readonly string[] = text_of(`filter_choices.${key}`) ?? []
  const choices = FROM_TABLES[key]?.() ?? named.map((txt, place) => ({ id: place + 1, txt }))
  return [{ id: null, txt: key.startsWith('px_') ? Lang.filter_usual : Lang.filter_all }, ...choices]
}
