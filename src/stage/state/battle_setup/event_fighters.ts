/** Fighters that an event makes of a few numbers: a power, stars and talents. */
import { type AttrObject, amount_in, attrAll } from '#core/battle/attr/keys'
import { getatt } from '#core/battle/attr/strings'
import { role_type } from '#core/battle/enums'
import { fconfig } from '#core/battle/fconfig'
import { add_to, total } from '#core/battle/power/sources/rules'
import type { RoleRecord, SkillRecord } from '#core/battle/record'
import { ApiTool } from '#core/tables/ApiTool'
import { heroes } from '#core/tools/heroes'
import { levels } from '#core/tools/levels'

/** Level by kind of talent. */
export type Talents = Readonly<Record<string, number>>

export const PLAIN_BLOW = 110101
const DUEL = { mid: 549, act_id: 249, first_skin: 54_918_001, skill: 54950, stars: 24 }
const GOD = { mid: 332, act_id: 189 }
/** Energy for an attack where nothing says otherwise. */
const ENERGY = 100

export const skill = (skill_id: number, more: object = {}): SkillRecord => ({ skill_id, skill_level: 1, ...more })
export const no_attributes = (): AttrObject => Object.fromEntries(attrAll.map((key) => [key, 0]))
const bands_of = (act_id: number) => ApiTool.getAPINodes('ACTNIANPOINTADD', { act_id }) ?? []

/** The attributes that a power is worth in an event, with those of so many awakening stars, and the energy that these give. */
export function cal_point_add({
  zl,
  star = 0,
  jjtype = DUEL.stars,
  act_id,
}: {
  zl: number
  star?: number
  jjtype?: number
  act_id: number
}) {
  const sums = add_to(no_attributes(), heroes.cal_point_add({ apis: bands_of(act_id), zl }))
  const awake =
    jjtype > 0 ? levels.get_api(ApiTool.getAPINodes('KFJJCCSJJ', { type: jjtype }) ?? [], star, 'star') : undefined
  return { ...add_to(sums, getatt(awake?.add)), mpget_info: awake?.point ? { atk: awake.point } : {} }
}

interface Duellist {
  zl?: number
  mid?: number
  act_id?: number
  hp_prc?: number
  mp?: number
}

/** She wears the skin of the highest form in which she has stars. */
function get_dx_skin(csjx: Talents): number {
  const highest = Math.max(
    0,
    ...Object.keys(csjx)
      .filter((form) => csjx[form])
      .map(Number),
  )
  return highest && DUEL.first_skin + highest
}

/** `csjx`: stars by form. */
export function cal_dxwj_hero(wish: Duellist & { csjx?: Talents }): RoleRecord {
  const { zl = 1, mid = DUEL.mid, hp_prc = 100, act_id = DUEL.act_id, csjx = {}, mp } = wish
  const skin = get_dx_skin(csjx)
  const mark = Math.min(Math.max(skin - DUEL.first_skin, 0) + 1, 3)
  return {
    mp: Number(mp) || 0,
    hp_prc: Number(hp_prc),
    mid,
    roletype: role_type.hero,
    battle_skin: skin,
    use_skin: skin,
    ...cal_point_add({ zl, act_id, star: total(Object.values(csjx), Number) }),
    skill_list: [skill(PLAIN_BLOW, { point_eff: `dingyinjia${mark}` }), skill(DUEL.skill, { point_eff: 'wjgzong1' })],
  }
}

/** By position; the third is a puppet. */
const BRAWL_SKILLS = [[PLAIN_BLOW, 62209], [PLAIN_BLOW, 62409], [PLAIN_BLOW]]

export function cal_kfld_hero(wish: Duellist & { pos?: number; act_id: number }): RoleRecord {
  const { pos = 0, zl = 1, mid = 622, hp_prc = 100, act_id, mp = 0 } = wish
  const record: RoleRecord = { mp, hp_prc, mid, roletype: role_type.hero, ...cal_point_add({ zl, act_id, jjtype: 0 }) }
  return {
    ...record,
    basichp: record.HP,
    CTRL: fconfig.ldsxc,
    skill_list: (BRAWL_SKILLS[pos] ?? []).map((id) => skill(id)),
  }
}

type Meaning = (record: RoleRecord, amount: number) => Partial<RoleRecord>
const raises =
  (key: string): Meaning =>
  (record, percent) => ({ [key]: amount_in(record, key) * (1 + percent / 100) })
const sets =
  (key: string, factor = 1): Meaning =>
  (_, amount) => ({ [key]: amount * factor })

/** What the talents of all events mean; each adds kinds of its own. */
const TALENTS: Record<string, Meaning> = {
  1: raises('AD'),
  2: raises('HP'),
  5: raises('AttactSpeed'),
  3: ({ mp = 0 }, energy) => ({ mp: mp + energy }),
}

function with_talents(
  record: RoleRecord,
  table: 'KFJJC4GODBUFF' | 'ACTYSWJGBUFF',
  tfskill: Talents,
  own: Record<string, Meaning>,
): RoleRecord {
  const grown = { ...record, tfskill }
  for (const [type, level] of Object.entries(tfskill)) {
    const row = ApiTool.getAPINode(table, { type, level })
    if (row) Object.assign(grown, (own[type] ?? TALENTS[type])?.(grown, row.num))
  }
  return grown
}

const GOD_TALENTS: Record<string, Meaning> = {
  4: (_, energy) => ({ mpget_info: { atk: ENERGY + energy } }),
  8: sets('baoji', 1 / 100),
  10: sets('LUCKY'),
}

interface God {
  /** Its row of KFJJC4GODAWAKE, and its place among the gods. */
  id: number
  pos: number
  zl?: number
  mid?: number
  hp?: number
  act_id?: number
  talents?: Talents
}

export function cal_hsqx_hero({
  id,
  pos,
  zl = 1,
  mid = GOD.mid,
  hp = 0,
  act_id = GOD.act_id,
  talents = {},
}: God): RoleRecord {
  const apis = act_id === GOD.act_id ? (ApiTool.getAPINodes('KFJJC4GODADD', { act_id }) ?? []) : bands_of(act_id)
  const sums = heroes.cal_point_add({ apis, zl })
  const factors = ApiTool.getAPINode('KFJJC4GODAWAKE', { id })?.point_add_value.split('#') ?? []
  for (const [place, key] of ['HP', 'AD', 'AttactSpeed'].entries())
    sums[key] = (sums[key] ?? 0) * Number(factors[place] || 1)
  const skin = (pos > 1 && ApiTool.getAPINode('SKIN', { hero_id: mid, type: pos - 1 })?.id) || 0
  const basichp = sums.HP ?? 0
  const first = 100 * mid + 8
  const record: RoleRecord = {
    mp: 0,
    hp_prc: basichp && (100 * hp) / basichp,
    basichp,
    battle_skin: skin,
    use_skin: skin,
    ...sums,
    mid,
    roletype: role_type.hero,
    mpget_info: { atk: ENERGY },
    skill_list: [PLAIN_BLOW, Number(`${first}${pos}`), first + pos].map((each) => skill(each)),
  }
  return with_talents(record, 'KFJJC4GODBUFF', talents, GOD_TALENTS)
}

/** A player of the stage-boss event. */
export interface Challenger {
  zhanli: number
  keepsake_star?: number
  awake_star?: number
  hp?: number
  /** The HP that `hp` is a share of, where that is not her own. */
  tp_set?: number
  /** Of her main hero under 1, of its partner under 2. */
  skill?: Readonly<Record<number, Talents>>
}

const SWJG_STARS = 31
/** Awakening stars at which the partner changes its looks. */
const PARTNER_LOOKS = [1, 4, 7]
const MAIN_TALENTS: Record<string, Meaning> = { 4: sets('baoji', 1 / 100), 6: sets('big_atkxs') }
const PARTNER_TALENTS = { ...MAIN_TALENTS, 7: sets('big_atkxs') }

/** `rtype` 0 is her main hero, 1 its partner. */
export function cal_swjg_hero(
  wish: Challenger & { act_id: number; mid: number; pos: number; hero_id: number; rtype: 0 | 1 },
): RoleRecord {
  const { zhanli: zl, act_id, keepsake_star = 0, awake_star: star = 0, mid, hp, pos, hero_id, rtype: partner } = wish
  const sums = heroes.cal_point_add({ apis: bands_of(act_id), zl })
  if (star > 0) add_to(sums, getatt(ApiTool.getAPINode('KFJJCCSJJ', { type: SWJG_STARS, star })?.add))
  const atk = ApiTool.getAPINode('ACTNIANKEEPSAKE', { type: 1, act_id, keepsake_star })?.num ?? ENERGY
  const basichp = wish.tp_set ?? sums.HP ?? 0
  const skin = partner ? PARTNER_LOOKS.filter((least) => star >= least).length : star && Number(`${mid}18002`)
  const record: RoleRecord = {
    hero_id,
    mp: 0,
    basichp,
    hp_prc: partner || hp === undefined ? 100 : (100 * hp) / (basichp || 1),
    ...sums,
    mid,
    mpget_info: { atk },
    skill_list: [PLAIN_BLOW, partner ? 931_704 : 931_703].map((id) => skill(id)),
    battle_skin: skin,
    use_skin: skin,
    skin,
    roletype: role_type.hero,
    nhid: pos + 1,
    xltype: partner ? 318 : 332,
  }
  return with_talents(record, 'ACTYSWJGBUFF', wish.skill?.[partner + 1] ?? {}, partner ? PARTNER_TALENTS : MAIN_TALENTS)
}
