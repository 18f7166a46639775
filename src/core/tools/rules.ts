import { keyOf } from '#core/battle/attr/keys'
import { num2str, readable } from '#core/battle/attr/numbers'
import { battle_mode } from '#core/battle/battle_mode'
import { type Boon, boon_choices, boon_value, type Choice } from '#core/battle/boons'
import { get_hero, hero_name } from '#core/battle/lookup'
import { find_proxy, retrv } from '#core/facade/proxies'
import { oz_log } from '#core/log'
import { Main } from '#core/Main'
import { OZ_COMMON } from '#core/names/common'
import { itemtype } from '#core/names/items'
import { OZ_ITEM } from '#core/names/named-items'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { Lang, text_of } from '#core/tables/Lang'
import type { Cell } from '#core/tables/rows/cells'
import type { TextRun } from '#engine/text/look'
import { awards } from './awards'
import { fronts } from './fronts'
import { lists } from './lists'
import { get_item_num } from './owned'
import { texts } from './texts'
import { name_things } from './things'

const number = (value: unknown): number => Number(value) || 0

interface Supply {
  supply: string
  supply_limit?: string
}

/** Attributes of so many supplies; a limit holds after each one: above 0 from above, below 0 from below. */
function add_supplies(
  counts: Readonly<Record<string, number>>,
  row_of: (id: string) => Supply | undefined,
  limited: boolean,
) {
  const sums: Record<string, number> = {}
  for (const [id, count] of Object.entries(counts)) {
    const row = row_of(id)
    const limits = String(row?.supply_limit ?? '')
      .split('#')
      .map(number)
    for (const [place, entry] of (row?.supply ?? '').split('#').filter(Boolean).entries()) {
      const [name = '', value] = entry.split('|')
      const limit = limited ? (limits[place] ?? 0) : 0
      const sum = (sums[name] ?? 0) + number(value) * count
      sums[name] = limit > 0 ? Math.min(sum, limit) : limit < 0 ? Math.max(sum, limit) : sum
    }
  }
  return sums
}

/** What the types of supplies for the brawl that only have an `effect` raise, and how far. */
const BRAWL_SUPPLIES: Record<number, { name: string; limit: string }> = {
  1: { name: 'hp_prc', limit: '100' },
  2: { name: 'mp', limit: '1000' },
}

/** The row as others are written: `supply` says what it brings. */
export function brawl_supply(row: Row<'KFLDEQUIP'>): Row<'KFLDEQUIP'> {
  const plain = row.effect && BRAWL_SUPPLIES[row.type]
  return plain ? { ...row, supply: `${plain.name}|${row.effect}`, supply_limit: plain.limit } : row
}

function brawl_supply_of(id: string): Supply | undefined {
  const row = ApiTool.getAPINode('KFLDEQUIP', { equip: id })
  return row && brawl_supply(row)
}

interface Progress {
  mid: Cell
  [field: string]: unknown
}
const any = (list: unknown, test: (entry: Record<string, unknown>) => boolean): boolean =>
  Object.values((list ?? {}) as object).some((entry) => test((entry ?? {}) as Record<string, unknown>))
const above =
  (field: string) =>
  (hero: Progress): boolean =>
    number(hero[field]) > 0

/** What a hero can have made progress in, by the kinds of the rebirth screen. */
const PROGRESS: Record<number, (hero: Progress) => boolean> = {
  1: above('exp'),
  2: (hero) => any(hero.skills, (skill) => number(skill.skill_level) > 1 || number(skill.skill_advance) > 0),
  3: (hero) => number(hero.star) > number(get_hero(Number(hero.mid))?.InitialStars),
  4: above('talent_star'),
  5: (hero) => number(hero.quality) > 1 || Object.values((hero.equip ?? {}) as object).some(Boolean),
  6: (hero) =>
    [hero.fy_skill, hero.hshi, hero.soul_ice_frost, hero.soul_holy].some((line) =>
      any(line, (seal) => number(seal.jindu) > 0),
    ),
  7: (hero) => number(hero.jiuzi_advance) > 0 || number((hero.nine_word as readonly number[] | undefined)?.[0]) > 1,
  8: (hero) => Object.values((hero.practice ?? {}) as object).some((value) => number(value) > 0),
  9: above('shine_star'),
  101: above('exceed_exp'),
  102: (hero) => number(hero.sw_exp) > 0 || number(hero.ay_exp) > 0,
  103: above('practice_refining'),
}

/** What she must hold for ten summons at once, tested in this order. It is no price: each summon costs one tablet. */
const SUMMON = [
  [OZ_ITEM.ltp, itemtype.ITEM, 60],
  [0, itemtype.YINBI, 40_000],
  [0, itemtype.YBAO, 300],
] as const

function is_can_yjzj(single = true): boolean {
  const times = single ? 1 : 10
  const short = SUMMON.findIndex(([id, type, cost]) => get_item_num(id, type) < cost * times)
  if (short < 0) return true
  fronts.float(
    texts.format(Lang.yxd_yjzj_tips[short], (SUMMON[short]?.[2] ?? 0) * times, Lang.unitword[single ? 1 : 2]),
  )
  return false
}

const LARGE_PACK = 8058
/** How many packs of a kind can be opened at once, and the look of the dialog. */
const USE: Record<number, { c_max: number; style: 'uselb' | 'usecc' }> = {
  1: { c_max: 10_000, style: 'uselb' },
  4: { c_max: 100, style: 'usecc' },
}

/** Opens the dialog that opens a gift item: 1 use, 2 choose, 3 the anniversary gift. 0: it is none; -1: none is owned. */
function show_libao(id: Cell, owned = get_item_num(id), contained?: Cell): -1 | 0 | 1 | 2 | 3 {
  const row = ApiTool.getAPINode('ITEMAWARDS', { item: id })
  if (!row) return 0
  if (owned <= 0) return -1
  if (Number(id) === OZ_ITEM.znqlb) {
    fronts.pop_view('ActyZNQLBDetailAlert', 1)
    return 3
  }
  if (row.type === 2) {
    fronts.pop_view('GiftAlert', contained ? { libao_id: id, item_id: contained } : id)
    return 2
  }
  const use = USE[Number(id) === LARGE_PACK ? 1 : row.type] ?? { c_max: 500, style: 'uselb' }
  fronts.pop_view('PackUseItemView', { item_id: id, has: owned, ...use })
  return 1
}

interface DamageTier {
  min_damage?: number
  dps_min?: number
  max_damage?: number
  dps_max?: number
  award_show?: Cell
  award?: Cell
  barrier?: Cell
}

const SCALED: readonly number[] = [battle_mode.wlm, battle_mode.jgsl]
const SHOWS_ALL: readonly number[] = [battle_mode.dytz, battle_mode.qswd]

/** What each tier of damage brings: "range|things", joined by "&". A tier that gives what the one before gives is left out. */
function award2sm(tiers: readonly DamageTier[], mode: number): string {
  const factor = SCALED.includes(mode) ? OZ_COMMON.WLM_DMG : 1
  return tiers
    .map((tier, place) => {
      const shown = SHOWS_ALL.includes(mode) ? tier.award : tier.award_show
      const given = shown || awards.check_award(tier.award ?? '', tiers[place - 1]?.award)
      if (!given) {
        oz_log(`damage tier ${place + 1} gives nothing new`)
        return ''
      }
      const [low, high] = [tier.min_damage ?? tier.dps_min, tier.max_damage ?? tier.dps_max].map((value) =>
        readable(num2str(number(value) * factor)),
      )
      const things = name_things(awards.get_award(given))
      const barrier = mode === battle_mode.dytz ? `${Lang.fishtz26}${tier.barrier}\n` : ''
      return `${texts.format(Lang.jfs06, low, high)}|${barrier}${things}${place < tiers.length - 1 ? '&' : ''}`
    })
    .join('')
}

const NAME = 0xff9854
const LOCKED = 0xa7a7a7

/** What each hero's presence adds, those of the player first. */
function buff2flow(ids: readonly Cell[], colour = 0x735756): TextRun[] {
  const rows = ids.flatMap((id) => ApiTool.getAPINode('WL_BUFF', { id }) ?? [])
  const owned = (row: Row<'WL_BUFF'>): boolean => Boolean(retrv('HeroProxy').get_hero_by_mid(row.hero_id))
  const ordered = [...rows.filter(owned), ...rows.filter((row) => !owned(row))]
  return ordered.flatMap((row, place): TextRun[] => {
    const [attribute = '', value] = row.buff.split('#')
    const name = hero_name(Number(row.hero_id))
    const has = owned(row)
    const [plain, marked] = has ? [colour, NAME] : [LOCKED, LOCKED]
    const gain = `${text_of(`attr03.${keyOf(attribute)}`)?.[0] ?? ''}+${number(value) / 100}%`
    const line = [
      [texts.format(Lang.jfs09, name), marked],
      [Lang.jfs10, plain],
      [name, marked],
      [gain + (place < ordered.length - 1 ? '\n' : ''), plain],
    ] as const
    return line.map(([text, textColor]) => ({ text, style: { textColor } }))
  })
}

const boon_lines = (boons: readonly Boon[], act_id: Cell, named: boolean): TextRun[] =>
  boons
    .filter((boon) => boon.lv > 0)
    .flatMap((boon) => {
      const told = boon_value(boon, act_id)
      const whose = named ? (Number(boon.hero) ? hero_name(Number(boon.hero)) : Lang.fight13) : ''
      return told ? { text: `${whose}${texts.format(told.text, boon.lv, told.value)}\n` } : []
    })

interface ChoiceOptions {
  act_id?: Cell
  /** Heroes who can be blessed. */
  midarr?: readonly Cell[]
  add_type?: readonly (Boon & { hero: Cell })[]
}

/** Up to three boons to choose from. */
function random_nian_buff(options: ChoiceOptions = {}): Choice[] {
  const { act_id = find_proxy('JingJiProxy')?.kfld_act_id ?? 0, midarr = [], add_type = [] } = options
  return lists.getRandomElements(boon_choices(act_id, midarr, add_type), 3)
}

/** How many stages a shine portrait's talent stars have passed, and the star at which the last one began. */
function cal_shine_talent_star_jie(star = 0): [stage: number, since: number] {
  const starts = ApiTool.getAPI('LIHUISHINETSTR').flatMap((row) => (row.text ? row.star : []))
  const passed = starts.filter((start) => start <= star)
  return [passed.length, passed.at(-1) ?? 0]
}

interface Target {
  user_id: Cell
  vip?: number
  user_vip?: number
}

/** May the player punish the other one? Only a lower rank, and for some ranks only who has attacked her. */
function may_punish(type: number, target: Target, attackers_only: boolean): boolean {
  const row = ApiTool.getAPINode('LDVIPLIMIT', { type, punisher_vip: retrv('GameProxy').user_vip })
  if (!row || number(target.vip ?? target.user_vip) > row.punished_vip) return false
  if (!attackers_only || !row.if_invaded) return true
  const summary = find_proxy('ChatProxy')?.get_common_info(target.user_id)
  return Number(summary?.attack_by?.user_id) === Main.USER_ID
}

/** Single rules that several features share. */
export const rules = {
  supply2attr: (counts: Readonly<Record<string, number>>, limited = false): Record<string, number> =>
    add_supplies(counts, (id) => ApiTool.getAPINode('TOWERSUPPLY', { equip_id: id }), limited),
  kfldsupply2attr: (counts: Readonly<Record<string, number>>, limited = false): Record<string, number> =>
    add_supplies(counts, brawl_supply_of, limited),
  check_hero_noinit: (hero: Progress, kind: number): boolean => PROGRESS[kind]?.(hero) ?? false,
  is_can_yjzj,
  show_libao,
  award2sm,
  buff2flow,
  get_zy2_arr: ({ add_data, act_id }: { add_data: Readonly<Record<string, number>>; act_id: Cell }): TextRun[] =>
    boon_lines(
      Object.entries(add_data).map(([type, lv]) => ({ type, lv })),
      act_id,
      false,
    ),
  get_zy3_arr: ({ add_type, act_id }: { add_type: readonly Boon[]; act_id: Cell }): TextRun[] =>
    boon_lines(add_type, act_id, true),
  get_zy2_val: ({ act_id, type, lv }: Boon & { act_id: Cell }): number => boon_value({ type, lv }, act_id)?.value ?? 0,
  random_nian_buff,
  cal_shine_talent_star_jie,
  /** May the player silence her? In mode 1 even who has done nothing. */
  check_zhangzui: (target: Target, mode = 1): boolean => may_punish(2, target, mode !== 1),
  /** May the player put a sanction on that target of a plunder? */
  check_ldzc: (target: Target): boolean => may_punish(1, target, true),
}
