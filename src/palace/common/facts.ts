/** What the intro panel tells of a consort or child. */
import type { infojjtype } from '#core/names/views'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { relation_row } from '../state/childhood'
import { type ChildRecord, type ConsortRecord, is_child, mother_of, type Person } from '../state/records'

export type IntroMode = keyof typeof infojjtype
/**
 * Undefined means that there is nothing to tell; `facts_of` then puts a stock text in its place.
 */
type Teller = (who: Person) => string | number | undefined

/**
 * Narrows the record for the teller inside and answers undefined for a child, so a mode can list a
 * consort's fact without checking who is shown.
 */
function of_consort(tell: (who: ConsortRecord) => ReturnType<Teller>): Teller {
  return (who) => (is_child(who) ? undefined : tell(who))
}

function of_child(tell: (who: ChildRecord) => ReturnType<Teller>): Teller {
  return (who) => (is_child(who) ? tell(who) : undefined)
}

/**
 * `satisfies` checks each teller but keeps the exact keys, from which `FactKey` is drawn.
 */
const FACTS = {
  chusheng: of_consort(({ chushen }) => chushen),
  hzchusheng: ({ sex }) => (sex === 1 ? Lang.hzs03 : Lang.hzs04),
  weifen: of_consort(Tools.get_mn_wf),
  meili: ({ meili }) => meili,
  xuetong: (who) => Tools.get_xuetong_info(who).str,
  xingge: ({ xingge }) => ApiTool.getAPINode('XINGGE', { xingge_id: xingge })?.xingge,
  pet: of_consort(({ pet }) => pet),
  zinv: of_consort(({ haizi }) => haizi),
  zongzu: of_consort(({ zongzu }) => zongzu),
  // `palace_id` points into one list of names for children and another for consorts.
  shudi: (who) => Lang[is_child(who) ? 'yxd26' : 'yxdbt0'][who.palace_id],
  muzu: mother_of,
  zhuangtai: of_child(({ zhuangtai }) => Tools.status_to_str(zhuangtai, 'hz')),
  guanxi: of_child(({ guanxi }) => relation_row(guanxi)?.guanxi),
  pingjia: of_child(({ pingjia: id }) => (id ? ApiTool.getAPINode('PINGJIA', { id })?.keyword : undefined)),
  hunpei: of_child(({ hunpei }) => hunpei),
} satisfies Record<string, Teller>

type FactKey = keyof typeof FACTS

const STRANGER = ['chusheng', 'meili', 'xuetong', 'xingge', 'zongzu'] as const
const CHILD = ['hzchusheng', 'meili', 'xuetong'] as const

/**
 * The facts come out in the order of these lists. A new intro mode does not compile until it has a
 * list here.
 */
const info_types: Record<IntroMode, readonly FactKey[]> = {
  smfzxq: STRANGER,
  smfzxq2: [...STRANGER, 'shudi'],
  fzxq: ['chusheng', 'weifen', 'meili', 'xuetong', 'xingge', 'pet', 'zinv', 'zongzu', 'shudi'],
  yehd: [...CHILD, 'muzu', 'zhuangtai', 'shudi'],
  ynhd: [...CHILD, 'guanxi', 'pingjia', 'muzu', 'zhuangtai', 'shudi'],
  cnhd: [...CHILD, 'guanxi', 'xingge', 'muzu', 'zhuangtai', 'shudi'],
  lgzn: [...CHILD, 'guanxi', 'xingge', 'muzu', 'hunpei', 'zhuangtai'],
}

export interface Fact {
  type: FactKey
  caption: string
  value: string
}

/**
 * Undefined, null and an empty string all end as `Lang.xuemai013`. A number 0 survives, because it
 * becomes the text "0" before `||` sees it: a `meili` of 0 is shown as "0".
 */
export const facts_of = (who: Person, mode: IntroMode): Fact[] =>
  info_types[mode].map((type) => ({
    type,
    caption: Lang.intro_facts[type],
    value: String(FACTS[type](who) ?? '') || Lang.xuemai013,
  }))
