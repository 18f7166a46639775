import { amount_in } from '#core/battle/attr/keys'
import type { RoleRecord, SideInfo, TeamMap } from '#core/battle/record'
import { ld_mid_arr } from '#core/names/lists'
import type { Row } from '#core/names/messages/fields'
import { ApiTool } from '#core/tables/ApiTool'
import { levels } from '#core/tools/levels'
import { rules } from '#core/tools/rules'
import { cal_kfld_hero, skill } from './event_fighters'
import type { Team } from './start'
import { fields_of } from './teams'

const PLACES = [
  { x: 184, d: 250 },
  { x: 145, d: 72 },
]
/** Figures of the puppets, in the order of their rows. */
export const PUPPETS = [60601, 61601, 66601, 67601]
const PUPPET_KEY = 8
/** The items that a side may bring. */
const SETTINGS = ['tp_set', 'hx_set', 'st_set']

/** The two units of a brawl, and their keepsakes. */
function brawl_units(act_id: number): { units: readonly number[]; keepsakes: number[] } {
  const units = ld_mid_arr[act_id] ?? []
  return { units, keepsakes: units.map((hero) => ApiTool.getAPINode('KEEPSAKE', { hero })?.id ?? 0) }
}

/** What an opponent brings who has been challenged so often. */
function hardened(times: number): Row {
  const row = times > 0 ? levels.get_api(ApiTool.getAPI('KFLDSTAGE'), times, 'times_min') : undefined
  return row ? { tp_set: row.effect_tp, hx_set: row.effect_ls, st_set: row.effect_st, yukui_id: row.effect_kl } : {}
}

/** One keepsake gives energy, the other a bonus; the first unit's type says which. */
function keepsake_gifts({ keepsake_info }: Row, act_id: number): { atk: number; add_val: number } {
  const { units, keepsakes } = brawl_units(act_id)
  const [first, second] = units.map((hero_id, seat) => {
    const keepsake_star = Number(keepsake_info?.[keepsakes[seat] ?? 0]) || 0
    return ApiTool.getAPINode('ACTNIANKEEPSAKE', { act_id, hero_id, keepsake_star })
  })
  const type = ApiTool.getAPINode('ACTNIANKEEPSAKE', { act_id, hero_id: units[0] ?? 0 })?.type
  return { atk: (type === 1 ? first : second)?.num ?? 0, add_val: (type === 2 ? first : second)?.num ?? 1 }
}

function puppet(id: number, act_id: number): RoleRecord | undefined {
  const row = id ? ApiTool.getAPINode('KFLDPUPPET', { id }) : undefined
  const mid = PUPPETS[id - 1]
  if (!row || !mid) return undefined
  const made = cal_kfld_hero({ pos: 2, mid, zl: row.point, mp: row.mp, act_id })
  const own = skill(100 * mid + 9, {
    EffectParam: row.effect,
    action_s: 'ult',
    target: 'min_f_hp',
    aoenum: 1,
    affectcamp: -1,
  })
  return { ...made, boss_size: 0.48, pos_info: { x: 100, d: 0 }, skill_list: [...(made.skill_list ?? []), own] }
}

/** Her supplies add to an attribute, or so many percent to it. */
function strengthened(hero: RoleRecord, supplies: Readonly<Record<string, number>>): RoleRecord {
  const grown = Object.entries(rules.kfldsupply2attr(supplies, true)).map(([key, value]) => {
    const name = key.replace('_PCT', '')
    const before = amount_in(hero, name)
    return [name, name === key ? before + value : before * (1 + value / 100)]
  })
  return { ...hero, ...Object.fromEntries(grown) }
}

/** Both sides of a duel; the request is the opponent's entry, with her own side in it. */
export function brawl_teams(request: Row): { ours: Team; theirs: Team } {
  const { act_id = 0, challenge_num = 0, my_zd_info = {} } = request
  return {
    ours: brawl_side(my_zd_info, 1, act_id),
    theirs: brawl_side({ ...request, ...hardened(challenge_num) }, -1, act_id),
  }
}

/** One side of a brawl. A unit whose state is -1 is not owned, and stays away like a fallen one. */
export function brawl_side(side: Row, sign: 1 | -1, act_id: number): { heroes: TeamMap; info: SideInfo } {
  const { atk, add_val } = keepsake_gifts(side, act_id)
  const of_seat = (text: unknown, seat: number): number => Math.max(Number(String(text).split('|')[seat]) || 0, 0)
  const heroes: TeamMap = {}
  brawl_units(act_id).units.forEach((mid, pos) => {
    const hp_prc = of_seat(side.state ?? side.hp, pos)
    const mp = of_seat(side.anger, pos)
    const plain = cal_kfld_hero({ pos, mid, zl: side.zhanli, hp_prc, mp, act_id })
    const hero = strengthened(plain, side.fed ?? {})
    heroes[sign * (pos + 1)] = { ...hero, mpget_info: { atk }, pos_info: PLACES[pos] }
  })
  const helper = puppet(Number(side.yukui_id), act_id)
  if (helper) heroes[sign * PUPPET_KEY] = { ...helper, mpget_info: { atk } }
  return { heroes, info: { add_val, ld_set: fields_of(side, SETTINGS) } }
}
