import { attrAll } from '#core/battle/attr/keys'
import { num2str, readable } from '#core/battle/attr/numbers'
import { cal_fd_sx } from '#core/battle/attr/strings'
import { battle_mode } from '#core/battle/battle_mode'
import { role_type } from '#core/battle/enums'
import { get_hero } from '#core/battle/lookup'
import { get_fight_info } from '#core/battle/modes'
import type { Camp, RoleRecord, SkillRecord, TeamMap } from '#core/battle/record'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { get_all_dmg } from '../hit/record'
import { source } from '../hooks'
import type { Contestant } from '../orders'
import { save_wave } from '../phases/finish'
import { check_mode_info, takeSides } from '../phases/open'
import { refield } from '../phases/refield'
import { phase } from '../road'
import { foeOf, hpPre, signOf } from '../roles/table'
import { dress_of } from '../sources/contests'
import type { Battle } from '../state'
import { reads } from '../tables'
import { type Trial, trialOf } from './trial'

/*
 * Some battles have a part before or after them. In the asura arena three named heroes of each side first fight among themselves;
 * in the guild arena each guild sends its challenger. What the winner gets belongs to the main battle's contests.
 */

const { asurapvp, kfjjc_jht, kfjjc_jht2, hysz, hysz2 } = battle_mode
const CAMPS = [1, 2] as const satisfies Camp[]
const TRIED: readonly number[] = [318, 311, 678]
const TRIAL_ROUNDS = 10
const ASURA_ROUNDS = 12
const BEAST_ROUNDS = 6

const partOf = ({ mode }: Battle): 'trial' | 'duel' => (mode === asurapvp ? 'trial' : 'duel')

const tried = (team: TeamMap): RoleRecord[] => Object.values(team).filter(({ mid }) => TRIED.includes(mid))

function begin(b: Battle, teams: Record<Camp, readonly RoleRecord[]>, lead: number): void {
  b.own.trial = { result: -1, lead } satisfies Trial
  if (b.mode === asurapvp) b.round_max = TRIAL_ROUNDS
  b.show?.push({ kind: 'announce', title: partOf(b) })
  for (const camp of CAMPS) {
    b.yao[camp] = []
    b.sets[camp] = Object.fromEntries(teams[camp].map((record, place) => [signOf(camp) * (place + 1), record]))
  }
}

/** A side without such heroes loses without a fight. */
function xljd(b: Battle): void {
  const teams = { 1: tried(b.sets[1]), 2: tried(b.sets[2]) }
  const lead = teams[1].length - teams[2].length
  if (!teams[1].length || !teams[2].length) {
    b.own.trial = { result: teams[1].length ? 1 : 2, lead } satisfies Trial
    return
  }
  begin(b, teams, lead)
  // Armies march past, but stay for the main battle only.
  for (const camp of CAMPS) {
    const { gj_info } = b.zdinfo[camp]
    if (gj_info) b.zdinfo[camp] = { ...b.zdinfo[camp], gj_info: { ...gj_info, morale_lv: 0 } }
  }
}

export interface Challenge {
  level?: number
  hp?: number | undefined
  /** Levels of what strengthens it, by kind. */
  skill?: Readonly<Record<string, number>> | undefined
}

export const CHALLENGER = 9046
const MIDDLE = 4
const skill = (skill_id: number, action_s: string, percent: number): SkillRecord => ({
  skill_id,
  skill_level: 1,
  action_s,
  target: 'random',
  aoenum: 1,
  affectcamp: -1,
  EffectParam: `damage#0|0|0|${percent}|0|0|0`,
})

/** What strengthens a challenger: three of its attributes, its energy at first and for each attack, its great blow. */
function challenger({ level = 1, hp, skill: known = {} }: Challenge): RoleRecord {
  const grown = cal_fd_sx(ApiTool.getAPI('GHJJCPOPEDPSBATTLE'), Number(level), 'add', { lvkey: 'level' })
  const sums = Object.fromEntries(attrAll.map((key) => [key, grown[key] ?? 0]))
  const basic = sums.HP || 100
  const gift = (type: number): number | undefined =>
    ApiTool.getAPINode('GHJJCPOPEDPSBUFF', { type, level: Number(known[type] ?? 0) })?.num
  for (const [type, key] of [
    [1, 'AD'],
    [2, 'HP'],
    [5, 'AttactSpeed'],
  ] as const) {
    sums[key] = (sums[key] ?? 0) * (1 + (gift(type) ?? 0) / 100)
  }
  return {
    ...sums,
    mid: CHALLENGER,
    roletype: role_type.hero,
    pos_id: MIDDLE,
    mp: gift(3) ?? 0,
    mpget_info: { atk: 100 + (gift(4) ?? 0) },
    hp_prc: hp === undefined ? 100 : Math.min((100 * hp) / basic, 100),
    skill_list: [skill(701, 'ult', gift(6) ?? 150), skill(702, 'atk', 100)],
  }
}

/** Only the challengers count: nothing that their guilds' players bring. */
function tzzjd(b: Battle): void {
  const of = (camp: Camp): RoleRecord[] => [challenger(b.zdinfo[camp].jht_data ?? {})]
  begin(b, { 1: of(1), 2: of(2) }, 0)
  for (const camp of CAMPS) {
    const { player_info, zl } = b.zdinfo[camp]
    b.zdinfo[camp] = { ...(player_info && { player_info }), ...(zl !== undefined && { zl }) }
  }
}

phase('trial', (b) => {
  if (b.mode === asurapvp) xljd(b)
  else if (b.mode === kfjjc_jht) tzzjd(b)
  return undefined
})

const damageOf = (b: Battle, camp: Camp): number => get_all_dmg(b, signOf(camp))
const healthOf = (b: Battle, camp: Camp): number => b.ix.roles.get(signOf(camp))?.hp ?? 0

/** Who has won an undecided trial: by health a duel, by damage any other. */
function verdict(b: Battle): Camp {
  if (b.fight_result === 1 || b.fight_result === 2) return b.fight_result
  const measure = b.mode === kfjjc_jht ? healthOf : damageOf
  return measure(b, 1) > measure(b, 2) ? 1 : 2
}

function contestant(b: Battle, camp: Camp): Contestant {
  const dress = dress_of(b.zdinfo[camp])
  const came = Object.values(b.sets[camp]).map(({ mid }) => mid)
  const heroes = TRIED.map((mid) => `${get_hero(mid)?.hero_name}${came.includes(mid) ? Lang.zs18 : Lang.zs19}`)
  const told = b.mode === kfjjc_jht || b.fight_result === -1
  return {
    name: b.zdinfo[camp].player_info?.name,
    level: 0,
    ts: told ? `${Lang.zs20}\n${readable(num2str(damageOf(b, camp)))}` : heroes.join('\n'),
    ...(dress && { dress }),
  }
}

/** The trial is over, and the main battle begins; there the asura heroes of the losing side are missing. */
function end_xljd(b: Battle): boolean {
  const trial = trialOf(b)
  if (trial?.result !== -1) return false
  const winner = verdict(b)
  b.show?.push({
    kind: 'contest',
    contest: { name: partOf(b), sides: { 1: contestant(b, 1), 2: contestant(b, 2) }, winner },
  })
  trial.result = winner
  const own = b.ix.roles.get(signOf(1))
  if (b.mode === kfjjc_jht) trial.left = own ? 100 * hpPre(own) : 0
  takeSides(b, b.rec)
  if (b.mode === kfjjc_jht) changeMode(b, kfjjc_jht2)
  else for (const camp of CAMPS) b.sets[camp] = without_trial(b.sets[camp], camp === foeOf(winner))
  refield(b, { sets: b.sets, round_max: b.mode === asurapvp ? ASURA_ROUNDS : get_fight_info(b.mode).step })
  return true
}

const without_trial = (team: TeamMap, xldie: boolean): TeamMap =>
  Object.fromEntries(
    Object.entries(team).map(([key, record]) => {
      if (!TRIED.includes(record.mid)) return [key, record]
      const { pos_id: _free, ...rest } = record
      return [key, { ...rest, xldie }]
    }),
  )

function changeMode(b: Battle, mode: battle_mode): void {
  b.mode = mode
  b.isPVP = get_fight_info(mode).isPVP
  b.sx = check_mode_info(b)
}

/** Who beats the guild's team goes on against its beast, as she is. */
function set_hysz2(b: Battle): boolean {
  const beast = b.rec.waves_info?.[0]
  if (b.fight_result !== 1 || !beast) return false
  save_wave(b)
  takeSides(b, beast)
  b.sets[1] = Object.fromEntries(
    Object.entries(b.sets[1]).map(([key, record], place) => {
      const role = b.ix.roles.get(place + 1)
      return [key, { ...record, hp_prc: role ? 100 * hpPre(role) : 0 }]
    }),
  )
  b.wave_num++
  changeMode(b, hysz2)
  refield(b, { sets: b.sets, round_max: BEAST_ROUNDS })
  return true
}

reads('jht_data', ['GHJJCPOPEDPSBATTLE', 'GHJJCPOPEDPSBUFF'])
source({ 'wave.end': [10, end_xljd] }, [asurapvp, kfjjc_jht])
source({ 'wave.end': [20, set_hysz2] }, [hysz])
/** The trial is the heroes' own: companions of their sides stay away. */
source({ 'side.build': [0, (b) => trialOf(b)?.result === -1] }, [asurapvp, kfjjc_jht])
