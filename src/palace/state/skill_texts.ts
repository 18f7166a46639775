/** What the skills of a summon have given, and may still give. */
import { find_proxy, retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import type { Num } from '#core/names/messages/fields'
import { OZ_ITEM } from '#core/names/named-items'
import { fz_skill, fz_skill_type, fz_zt } from '#core/names/palace'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { Lang, text_of } from '#core/tables/Lang'
import { lookup } from '#core/tools/lookup'
import { check_new_racial2, racial } from '#core/tools/racial'
import { texts } from '#core/tools/texts'
import type { TextRun } from '#engine/text/look'
import type { ConsortRecord } from './records'

/** What a summon's reply says of one skill. */
export interface SkillInfo {
  type?: Num
  /** Counts joined by "|". */
  alreadyDrop?: Num
  remainDrop?: Num
  total?: Num
  cf_type?: Num
  is_reset?: Num
  theValue?: Num
  awards?: readonly { id: Num; type?: Num }[]
}

interface Special {
  /** The counts of these places are added up. */
  limit_num?: readonly number[]
  yxdbz?: string
}

const TOWER = 'maxtower'
const COUNT_COLOUR = 0xff004b
/** The first hero whose line counts in the new way, and one before it who stays with the old. */
const NEW_SCHEME = 509
const OLD_STILL = 173
const SEA_LINE = 7

/** By hero: the limits of its skill's places, joined by "|". A place with "0" counts nothing. */
const racial_skill_limit: Record<Num, string> = Object.fromEntries(
  [126, 128, 129, 131, 132, 133, 134, 135].map((hero) => [hero, '5|0']),
)
/** The limits of children's skills. */
const zinv_limit_skill: Readonly<Record<number, string>> = {
  [fz_skill.sxmd]: '10',
  [fz_skill.wjsj]: '10',
  [fz_skill.lbzs]: '10',
  [fz_skill.zqdl]: TOWER,
}

const both = (yxdbz: string): Special => ({ limit_num: [0, 1], yxdbz })
const SPECIAL: Readonly<Record<Num, readonly Special[]>> = {
  188: [both('ylzs'), both('ylzssg')],
  199: [both('mrww'), both('mrwwcy')],
  319: [{ yxdbz: 'xszy1' }],
  320: [{ yxdbz: 'xszy2' }],
  344: [{ yxdbz: 'zy1' }],
  345: [{ yxdbz: 'zy2' }],
}

type Reorder = (counts: number[]) => number[]
const last_first: Reorder = (counts) => [...counts.slice(-1), ...counts.slice(0, -1)]
const no_second: Reorder = ([a = 0, , ...rest]) => [a, ...rest]
const merged: Reorder = ([a = 0, b = 0, ...rest]) => [a + b, ...rest]

/** Heroes whose counts come in another order than their places. */
const REORDERS: Readonly<Record<Num, Reorder>> = {
  63: ([a = 0, b = 0, ...rest]) => [b, a, ...rest],
  91: ([a = 0, b = 0, c = 0, d = 0, ...rest]) => [a, b, d, c, ...rest],
  169: last_first,
  171: last_first,
  172: last_first,
  190: merged,
  191: (counts) => no_second(merged(counts)),
  320: no_second,
  324: merged,
  326: ([a = 0, b = 0, , d = 0, e = 0, f = 0, ...rest]) => [a + b, e, f, d, e, f, ...rest],
  345: no_second,
}

/** Racial skills that drop things: all that have a name, but these. */
const NO_DROPS: readonly number[] = [fz_skill.ybyt, fz_skill.ggzz, fz_skill.heqdz, fz_skill.ttzg2]
const drops = (id: number): boolean => id >= fz_skill.xczl && id in fz_skill && !NO_DROPS.includes(id)
/** The item of `ttzg` whose count comes without the one before it, and the skill whose `cf_type` is no place. */
const LONE_ITEM = 9844
const NO_PLACE = 1131

/** Units of what children's skills give; every other skill counts how often it worked. */
const PIECES = [
  3, 9, 10, 11, 12, 13, 14, 15, 16, 17, 18, 20, 22, 23, 25, 26, 27, 30, 31, 32, 33, 34, 35, 36, 51, 53, 54,
]
const UNITS = { tili: [4], ybao: [21], p0169: [28, 29, 49], ge: PIECES }
const WEEKLY = 65
const COUNTED_PIECES = [99, 337, 338]

const limits_of = (hero: Num): string[] => racial_skill_limit[hero]?.split('|') ?? []
const whole = (value?: Num): number => Math.trunc(Number(value)) || 0
const count_row = (text: string): TextRun => ({ text: `\n${text}`, style: { textColor: COUNT_COLOUR } })

function get_skill_type(
  consort: ConsortRecord,
  entry: { guitai?: Num; racial_skill?: unknown; skill?: unknown; xm_skill?: unknown },
): { skillType: string } {
  const expecting = consort.status >= fz_zt.yun1 && consort.status <= fz_zt.yun3
  const of_the_sea = lookup.get_fz_whq(consort) === SEA_LINE && expecting && Number(entry.guitai) === 0
  if (of_the_sea || entry.racial_skill) return { skillType: fz_skill_type.zs }
  if (entry.skill) return { skillType: fz_skill_type.zinv }
  return { skillType: entry.xm_skill ? 'xuemai' : '' }
}

const get_racial_special = (hero: Num, index: number): Special | undefined => SPECIAL[hero]?.[index]

function get_racial_max(key = ''): number {
  if (key === TOWER) return find_proxy('PickStarProxy')?.max_tower ?? 0
  return Number.isNaN(Number(key)) ? racial.get_racial_limit(key) : Number(key)
}

const check_new_racial3 = (wenhua: number): boolean =>
  (ApiTool.getAPINodes('HEROHOUGONG', { wenhua })?.at(-1)?.id ?? 0) >= NEW_SCHEME
const check_new_racial = (mid: Num): boolean => check_new_racial3(lookup.get_fz_whq({ mid }))

/** How often that place of the hero's skill has dropped something. */
function get_drop(hero: Num, index: number, dropped: Num): number {
  const sent = String(dropped).split('|').map(whole)
  const counts = REORDERS[hero]?.(sent) ?? sent
  const is_old = !check_new_racial(hero) || Number(hero) === OLD_STILL
  const skipped = limits_of(hero).filter((limit, place) => is_old && place <= index && limit === '0').length
  const places = get_racial_special(hero, index)?.limit_num ?? [index - skipped]
  return places.reduce((sum, place) => sum + (counts[place] ?? 0), 0)
}

/** The part of a description that belongs to a place: those that count nothing have none. */
function parse_api_desc2(index: number, hero: Num, description: string): string {
  const parts = description.split('|')
  return limits_of(hero).map((limit) => (limit === '0' ? '' : parts.shift()))[index] ?? ''
}

const get_dluo_name = (index: number, hero: Num, description: string): string | undefined =>
  parse_api_desc2(index, hero, description).replace(Lang.diaoluo, '') || undefined

/** Which place of the skill has worked. */
function place_of({ id, effectType }: Row<'RACIALSKILL'>, info: SkillInfo): number {
  const bonus = String(effectType).split('$').indexOf(String(info.type))
  const place = bonus >= 0 ? bonus : racial.get_racial_type(id, info.awards?.[0]?.id ?? '')
  if (id === fz_skill.byg && info.is_reset) return whole(info.is_reset)
  const only_from_first = id === fz_skill.xlqb || id === fz_skill.cymx
  return info.cf_type && id !== NO_PLACE && !(only_from_first && place) ? whole(info.cf_type) - 1 : place
}

function tell_drop(skill: Row<'RACIALSKILL'>, key: number, info: SkillInfo, rows: TextRun[]) {
  const [award] = info.awards ?? []
  const skilltype = place_of(skill, info)
  const level = racial.get_racial_skill(skill.id, skilltype)
  const named_by_place = key >= fz_skill.wrry || (info.cf_type && (key === fz_skill.xlqb || key === fz_skill.cymx))
  const itemname =
    (named_by_place && get_dluo_name(skilltype, level.hero_id, skill.desc2)) ||
    (award ? lookup.get_item_name(award.type ?? itemtype.ITEM, award.id) : '')
  const before = skill.id === fz_skill.ttzg && Number(award?.id) === LONE_ITEM ? '0|' : ''
  const now = get_drop(level.hero_id, skilltype, before + (info.alreadyDrop ?? 1))
  const limits = limits_of(level.hero_id in racial_skill_limit ? level.hero_id : skill.mid)
  const all = get_racial_max(limits[skilltype])
  const no_stamina = Number(award?.id) === OZ_ITEM.jingli && find_proxy('ActyTeamProxy')?.check_tili?.()
  const force_desc: string = no_stamina ? Lang.racialskill02[no_stamina] : ''

  if (limits.length && level.title)
    rows.splice(1, 2, { ...rows[1], text: level.title }, { ...rows[2], text: `\n${level.desc}` })
  if (force_desc) rows[2] = { ...rows[2], text: force_desc }
  if (all > 0)
    rows.push(count_row(`${limits[skilltype] === TOWER ? Lang.xq062 : Lang.xblp09}${itemname}：${now}/${all}`))
  return { now, all, info: level, itemname, skilltype, force_desc }
}

type Progress = Partial<ReturnType<typeof tell_drop>> & { now: number; all: number }

/** How far a racial skill has come today. Rewrites `rows` (skill, title, content), and adds one with the count. */
function get_racial_skill_info(id: Num, info: SkillInfo = {}, rows: TextRun[] = []): Progress {
  const mid = ApiTool.getAPINode('RACIALSKILL', { id })?.mid
  const skill = mid === undefined ? undefined : racial.get_skill_bywh(lookup.get_fz_whq({ mid }))
  if (!skill || mid === undefined) return { now: 0, all: 0 }
  const key = skill.id > fz_skill.rc1119 || check_new_racial(mid) ? fz_skill.rc1119 : skill.id
  if (drops(key)) return tell_drop(skill, key, info, rows)
  if (key === fz_skill.ybyt) rows.push(count_row(texts.format(Lang.hg144, 3 - whole(info.total) / 20)))
  if (key !== fz_skill.ggzz && key !== fz_skill.heqdz) return { now: 0, all: 0 }
  const now = whole(info.alreadyDrop)
  const all = now + whole(info.remainDrop)
  rows.push(count_row(`${Lang.xblp09}：${now}/${all}`))
  return { now, all }
}

/** `desc1` is filled with the count, the most, and the unit `desc2`. */
function get_skill_desc_str(id: number, count = false, second = false): { desc1: string; desc2: string } {
  const units = count ? { ge: COUNTED_PIECES } : UNITS
  const unit = Object.entries<readonly number[]>(units).find(([, ids]) => ids.includes(id))?.[0]
  if (unit) return { desc1: second ? Lang.p0182 : Lang.p0171, desc2: text_of(unit) }
  if (count && id === WEEKLY) return { desc1: Lang.p0184, desc2: Lang.ci }
  return { desc1: second ? Lang.p0183 : Lang.p0172, desc2: Lang.ci }
}

/** Books the two skills that change the player's own values. */
function special_skill_handle(id: number, info?: SkillInfo): void {
  if (!info) return
  const heroes = retrv('HeroProxy')
  if (id === fz_skill.bjz && whole(info.theValue))
    retrv('DataProxy').change_currency(itemtype.YINBI, whole(info.theValue))
  if (id === fz_skill.jcsz) heroes.xuyuan_energe += whole(Object.values(info)[0])
}

export const FzSkillTools = {
  racial_skill_limit,
  zinv_limit_skill,
  get_skill_type,
  get_racial_special,
  get_racial_max,
  get_dluo_name,
  check_new_racial,
  check_new_racial2,
  check_new_racial3,
  get_drop,
  get_racial_skill_info,
  special_skill_handle,
  get_skill_desc_str,
  parse_api_desc2,
}
