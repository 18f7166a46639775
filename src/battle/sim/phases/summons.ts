import { amount_in, attrAll } from '#core/battle/attr/keys'
import { getatt } from '#core/battle/attr/strings'
import { battle_mode } from '#core/battle/battle_mode'
import { buff_name } from '#core/battle/buff_name'
import { character, role_type } from '#core/battle/enums'
import { get_finfo } from '#core/battle/modes'
import { get_monster_data } from '#core/battle/monster'
import type { Id, LaunchRecord, RoleRecord } from '#core/battle/record'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { go_die, REMOVED } from '../hit/die'
import { source } from '../hooks'
import { rule_effect, stageRules } from '../modes/rules'
import { attributeOf } from '../roles/attributes'
import { enter, init_hero } from '../roles/build'
import { cchang, dchang } from '../roles/field'
import { hero_arr, hpPre, isDead } from '../roles/table'
import type { Battle, Role, Rule } from '../state'
import { reads } from '../tables'

interface Spot {
  pos_id: number
  pos_info?: { x: number; d: number }
}
const spot = (pos_id: number, x?: number, d = 0): Spot =>
  x === undefined ? { pos_id } : { pos_id, pos_info: { x, d } }

/** Takes the enemy's side in the middle of a battle, with all that it brings along. */
function summon(b: Battle, record: RoleRecord, place: Spot): Role | undefined {
  const role = init_hero(b, { ...record, ...place, summon: true }, -1, 'summon')
  if (role) enter(b, role, 'buwei')
  return role
}

const times = (record: RoleRecord, keys: readonly string[], factor: number): RoleRecord => ({
  ...record,
  ...Object.fromEntries(keys.map((key) => [key, amount_in(record, key) * factor])),
})

const difficulty_of = ({ stage_info }: Battle): string =>
  [stage_info.difficulty, stage_info.difficulty1].filter(Boolean).join('|')

const SHADOW = 9344
const SHADOWS = [spot(2, 159), spot(5, 48), spot(1, 159, 267), spot(3, 48, 266)]

/** For each fifth of its HP a boss calls a shadow of itself. */
function tsxk(b: Battle, boss: Role, { now, tar, sxper }: { now: number; tar: number; sxper: number }): void {
  const base = times(get_monster_data(SHADOW, difficulty_of(b)), attrAll, sxper)
  for (const place of SHADOWS.slice(now, tar)) summon(b, { ...base, hp_prc: 100 * hpPre(boss) }, place)
}

const PART = 9314
const PARTS = [1, 2, 3, 5]

/** The last enemy falls into two, and those into four; the stage's rules hold for them too. */
function fenlie(b: Battle, count: number): void {
  const [parts, boss_size] = count ? [4, 1] : [2, 1.5]
  const base = { ...times(get_monster_data(PART, difficulty_of(b)), ['HP'], 1 / parts), boss_size }
  PARTS.slice(0, parts).forEach((slot, place) => {
    summon(b, { ...base, roletype: place ? role_type.monster : role_type.boss }, spot(slot))
  })
  for (const rule of b.wave_rule) rule_effect(b, rule)
  for (const buff of b.buffs) if (buff.type === buff_name.fenlie) buff.value = count + 1
}

/** Who has been called, and goes at the end of the next round. */
interface Guests {
  by: Id
  round: number
}

/** Where soldiers stand in single rooms, in the order in which they come. */
const CAMPS: Partial<Record<number, Spot[]>> = {
  4: [spot(1, 200, 267), spot(4, 250, 150), spot(2, 200, 23), spot(3, 30, 290), spot(6, 50, 144), spot(5, 30)],
  5: [spot(1), spot(4, 200, 150), spot(2, 150, 23), spot(6, 40, 150), spot(5, -20, 23)],
}
const MOST_OF_A_KIND = 6
const ROOM = 9

/** In these rooms soldiers take the places of those whom they replace. */
const RELIEF = 11

function camp_of(b: Battle, soldier: number, place: number): Spot {
  const usual = spot(place + 1)
  if (b.mode !== battle_mode.zudui) return usual
  const replaced = b.xtype === RELIEF && Object.values(b.sets[2]).find(({ mid }) => mid === soldier)
  if (!replaced) return CAMPS[b.xtype]?.[place] ?? usual
  const { pos_id = usual.pos_id, pos_info } = replaced
  return pos_info ? { pos_id, pos_info } : { pos_id }
}

/** "id#count" joined by "|". Their leader leaves the field to them, or stays in the first place. */
function add_soldier_zd(b: Battle, leader: Role, arr: string, stays = false): void {
  if (!stays) cchang(b, leader)
  const soldiers = arr.split('|').flatMap((entry) => {
    const [mid = 0, count = 1] = entry.split('#').map(Number)
    return Array<number>(Math.max(1, Math.min(count || 1, MOST_OF_A_KIND))).fill(mid)
  })
  soldiers.slice(0, ROOM).forEach((mid, count) => {
    const record = get_monster_data(mid, String(b.stage_info.difficulty_monster ?? ''))
    summon(b, { ...record, roletype: role_type.monster }, camp_of(b, mid, count + Number(stays)))
  })
}

const SOLDIER = 104
const HARDEST = 4

const hunt_of = (round: number) =>
  ApiTool.getAPINode('XBSSLSTAGE', { id: Math.min(Math.floor(round / 3) + 1, HARDEST) })

/** A hunted boss hides behind six soldiers with a tenth of its strength. */
function add_xbzt(b: Battle, boss: Role): void {
  const row = hunt_of(b.round_num)
  if (!row) return
  const own = Object.entries(Lang.xbfb02 ?? {}).find(([, leader]) => Number(leader) === boss.mid)?.[0]
  const mid = Number(own ?? SOLDIER)
  const sums = Object.fromEntries(
    attrAll.map((key) => [key, attributeOf(b, boss, key) * (key === 'IM_SDMG' ? 1 : 0.1)]),
  )
  const skill_list = get_monster_data(mid, '').skill_list ?? []
  const record = { mid, level: 1, hp_prc: 100, skill_list, roletype: role_type.monster }
  for (let slot = 1; slot <= 6; slot++)
    summon(b, { ...record, ...sums, ...getatt(`1#${row.hp}|${row.difficulty}`) }, spot(slot))
  // Each who falls encourages the other side.
  rule_effect(b, { effect: `xbslzeng#state#4|0|0|${getatt(row.effect).AD ?? 0}|0|1|0`, target: -1 })
  const text = ApiTool.getAPINode('XBSBOSSTXT', { mid: boss.mid })?.escape_bubble
  if (text) b.show?.push({ kind: 'figure', id: boss.hero_id, op: 'say', text })
  cchang(b, boss)
}

const MUSHROOM = 2202
const RING = [4, 1, 2, 3, 5, 6]

/** Weak copies in every free place. */
function mogudajun(b: Battle, boss: Role): void {
  const { boss_size: _size, hero_id: _id, ...info } = boss.hero_info
  const base = {
    ...times(info, attrAll, 0.05),
    mid: MUSHROOM,
    roletype: role_type.monster,
    skill_list: [],
    hp_prc: 100,
  }
  RING.forEach((slot, place) => {
    const hero_id = -place - 1
    if (b.ix.roles.has(hero_id)) return
    const copy = summon(b, { ...base, hero_id }, spot(slot))
    copy?.characters.push(character.boss)
  })
}

const CALLS: Partial<Record<string, (b: Battle, by: Role, value: string, stays?: boolean) => void>> = {
  add_soldier_zd,
  add_xbzt,
  mogudajun,
}

const ids_in = (arr: string): number[] => arr.split('|').map((entry) => Number.parseInt(entry, 10))
const hunters = (): number[] => [SOLDIER, ...Object.keys(Lang.xbfb02 ?? {}).map(Number)]

/** The units that a battle may bring onto the field besides those of the record. */
export function callable({ mode, stage_data }: LaunchRecord): number[] {
  const stage_info = stage_data?.stage_info
  const rules: Rule[] = [...(stage_info ? stageRules({ stage_info }) : []), ...(get_finfo(mode).wavebuff ?? [])]
  return rules.flatMap(({ summon, value, effect = '' }) => [
    ...(summon === 'mogudajun' ? [MUSHROOM] : []),
    ...(summon === 'add_xbzt' ? hunters() : []),
    ...(summon === 'add_soldier_zd' ? ids_in(String(value)) : []),
    ...(effect.includes('tsxk#') ? [SHADOW] : []),
    ...(effect.includes('fenlie#') ? [PART] : []),
  ])
}

/** A rule of the stage lets a combatant call others. */
function call(b: Battle, { summon: name = '', target = -1, value = '', stays }: Rule): void {
  const by = b.ix.roles.get(Number([target].flat()[0]))
  if (!by || isDead(by)) return
  CALLS[name]?.(b, by, String(value), Boolean(stays))
  if (stays || !by.inchang) b.own.guests = { by: by.hero_id, round: b.round_num } satisfies Guests
}

/** The summoned go, soldiers of a hunt with a word of farewell, and whoever called them is back. */
function dismiss(b: Battle): void {
  const guests = b.own.guests as Guests | undefined
  if (!guests || guests.round >= b.round_num) return
  delete b.own.guests
  const leader = b.ix.roles.get(guests.by)
  if (leader && !isDead(leader) && !leader.inchang) dchang(b, leader)
  const leaving = hero_arr(b).filter(({ hero_info }) => hero_info.summon)
  const words = b.mode === battle_mode.xbsl && hunt_of(guests.round)?.escape_bubble.split('#')
  if (words && leaving[0]) {
    const text = words[guests.round % words.length] ?? ''
    b.show?.push({ kind: 'figure', id: leaving[0].hero_id, op: 'say', text })
  }
  for (const role of leaving) go_die(b, role, { type: REMOVED, ef: 'jn_klnx' })
}

reads('mode', ['XBSSLSTAGE', 'XBSBOSSTXT'], (mode) => mode === battle_mode.xbsl)
source({
  'boss.summon': [10, tsxk],
  'boss.split': [10, (b, _boss, count) => fenlie(b, count)],
  'rule.summon': [10, call],
  'round.end': [20, dismiss],
})
