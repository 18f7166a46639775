/*
 * Compares the two sides in several disciplines and gives the winner's effects, mostly to the
 * enemy's whole team. Each discipline is a Row that tells how to measure a side and what winning
 * does; contest measures, shows and then grants. Some run as phases of the road, the others
 * through the 'round.check' hook. Barriers are the exception: they have no winner, and each side
 * receives its own. The reads calls at the end tie the tables to the fields of the side
 * information.
 */
import { cal_fd_sx } from '#core/battle/attr/strings'
import type { EffectInfo } from '#core/battle/effect'
import { buff_type, skill_type, target_type } from '#core/battle/enums'
import { fconfig } from '#core/battle/fconfig'
import { effects_upto, get_fchao_skill, get_jtuan_skill } from '#core/battle/lookup'
import { check_mode } from '#core/battle/modes'
import type { Camp, Id, SideInfo } from '#core/battle/record'
import { ApiTool } from '#core/tables/ApiTool'
import { creatFactorys } from '../buffs/factory'
import { PLAIN_STRENGTH } from '../buffs/resist'
import { source } from '../hooks'
import type { RoundCheck } from '../moments'
import type { Contest, Contestant } from '../orders'
import { phase } from '../road'
import { get_teamall_sx } from '../roles/attributes'
import { newSkill } from '../roles/build'
import { choose } from '../roles/choose'
import { foeOf, signOf, teamOf } from '../roles/table'
import type { Battle, SkillInfo } from '../state'
import { reads } from '../tables'
import { show_jtuan_jl } from './troupe'

export interface Suit {
  level: number
  suit_id: number
  huoxin_level: number
  mask_id: number
}

/** A barrier, and the stage that it has reached. */
export interface Barrier {
  en_id: number
  en_level: number
}

const sideInfo = (b: Battle, camp: Camp): SideInfo => b.zdinfo[camp]

/** The clothes in which her player appears, if they are known. */
export function dress_of({ player_info }: SideInfo): number[] | undefined {
  // Anything but an array counts as unknown, and the entries are turned into numbers.
  const dress = player_info?.dress
  return Array.isArray(dress) ? dress.map(Number) : undefined
}

interface Row {
  /** Where levels are equal, the next number decides. */
  strength(info: SideInfo): readonly (number | undefined)[]
  /** The other side competes against monsters too. */
  always?: true
  /** What the winner gets. */
  win(b: Battle, winner: Camp): void
  shown?(info: SideInfo): Partial<Contestant>
}

/** A suit without an opponent is only presented. */
function show(b: Battle, name: Contest['name'], winner: Camp | 0, of: (camp: Camp) => Contestant | undefined): void {
  if (!b.show) return
  const ours = of(1)
  const theirs = of(2)
  // Only the suits have this case: one side has no level, there is a winner, and its suit has a
  // number. With suit number 0 the ordinary contest is shown.
  const suit = name === 'cloth' && !(ours?.level && theirs?.level) && winner && of(winner)?.suit_id
  if (winner && suit) {
    const cutin = { hero_id: signOf(winner), units: [], skill_id: suit, skill_type: skill_type.skcloth }
    b.show.push({ kind: 'cutin', cutin: { view: 'FightClothBig', ...cutin } })
  } else {
    // Side 1 always has a place, with level 0 if it has nothing; side 2 is left out where there is
    // nobody to show.
    const sides = { 1: ours ?? { level: 0 }, ...(theirs && { 2: theirs }) }
    b.show.push({ kind: 'contest', contest: { name, sides, winner } })
  }
}

/**
 * Measures both sides, shows it, and grants the winner's effects. Nothing happens where neither side has anything to show, or one
 * has fallen already.
 */
function contest(b: Battle, name: Contest['name'], { strength, always, win, shown }: Row): void {
  if (b.fight_result > -1) return
  // Monsters are measured only in rows marked always; otherwise their list stays empty and counts
  // as zeros. Missing values become 0 too.
  const strengths = ([1, 2] as const).map((camp) =>
    camp === 1 || always || b.isPVP ? strength(sideInfo(b, camp)).map((value) => Number(value) || 0) : [],
  )
  const [ours = [], theirs = []] = strengths
  // Only the first number can start a contest. Power alone, with no army on either side, does not.
  if (!strengths.some(([level = 0]) => level > 0)) return
  // The first difference that is not 0 decides: [9, 1] against [9, 2] gives 0 and then -1, so side
  // 2 wins. Without any difference the winner is 0 and nobody gets effects.
  const ahead = ours.map((value, place) => value - (theirs[place] ?? 0)).find((lead) => lead !== 0) ?? 0
  const winner = ahead ? (ahead > 0 ? 1 : 2) : 0
  show(b, name, winner, (camp) => {
    const info = sideInfo(b, camp)
    const level = (camp === 1 ? ours : theirs)[0] ?? 0
    // Against monsters a side at level 0 is not shown; between players both are, even at 0.
    return level || b.isPVP ? { name: info.player_info?.name, level, ...shown?.(info) } : undefined
  })
  if (winner) win(b, winner)
}

type Spell = Pick<SkillInfo, 'skill_id' | 'skill_type'> & Partial<SkillInfo>

/** Creates effects that a whole side grants. */
export function grant(b: Battle, from: Camp, spell: Spell, effects: string | readonly EffectInfo[], to: Id): void {
  // The team itself is the caster. As the spell is spread last, it can replace the caster and the
  // level of 1.
  creatFactorys(b, { hero_id: teamOf(from), skill_level: 1, ...spell }, to, effects)
}

/** What a side's effects lean on that no single role creates. */
const teamSums = (b: Battle, camp: Camp): Record<string, number> => ({
  HP: get_teamall_sx(b, signOf(camp), 'HP'),
  AD: get_teamall_sx(b, signOf(camp), 'AD'),
})

const star: Row = {
  strength: ({ star_map_practice_level }) => [star_map_practice_level],
  win(b, winner) {
    // The contest has been measured and shown by now; outside this mode just the effects are
    // withheld.
    if (!check_mode(b.mode, 'towerjj')) return
    grant(b, winner, { skill_id: 1, skill_type: skill_type.jtuan }, fconfig.vszs, teamOf(foeOf(winner)))
  },
}

const BY_LEVEL = { lvkey: 'level' }

const cloth: Row = {
  always: true,
  strength: ({ battleCloth }) => [battleCloth?.level],
  shown: ({ battleCloth }) => ({ suit_id: battleCloth?.suit_id ?? 0 }),
  win(b, winner) {
    const { battleCloth, mask_star = 0 } = sideInfo(b, winner)
    if (!battleCloth) return
    const { suit_id = 0, level = 1, huoxin_level = 0, mask_id } = battleCloth
    // Without a row this is NaN, which is why the skill is checked before each use below.
    const skill_id = Number.parseInt(ApiTool.getAPINode('CLOTH_SUIT_CONFIG', { suit_id })?.skill_id ?? '', 10)
    const skill = newSkill(teamOf(winner), { skill_id, skill_level: level })
    if (skill && huoxin_level > 0) {
      // Both strengths get the one value found for this level, or the plain strength where the
      // table gives none.
      const { DBF = PLAIN_STRENGTH } = cal_fd_sx(ApiTool.getAPI('CLOTH_HX_LEVEL'), huoxin_level, 'battle_add', BY_LEVEL)
      skill.sxinfo = { DBF, CTRL: DBF }
    }
    // A suit is a real skill with its own targets, so its effects are created for each role it
    // chooses and not through grant.
    if (skill) for (const id of choose(b, skill.hero_id, skill)) creatFactorys(b, skill, id, skill.EffectParam)
    // Does not depend on the skill: a mask works even where the suit has none.
    if (mask_id) wearMask(b, winner, mask_id, mask_star)
  },
}

/** The mask of the winner's suit helps her own side. */
function wearMask(b: Battle, camp: Camp, mask_id: number, mask_star: number): void {
  const effects = ApiTool.getAPINode('CLOTH', { id: mask_id })?.skill
  // A mask without effects of its own ends here, so its stars add nothing either.
  if (!effects) return
  const mask = { skill_id: mask_id, skill_type: skill_type.mask }
  b.show?.push({ kind: 'banner', banner: { hero_id: signOf(camp), ...mask } })
  grant(b, camp, mask, effects, teamOf(camp))
  grant(b, camp, mask, effects_upto('MASKTL', {}, mask_star, { lvkey: 'star' }), teamOf(camp))
}

const fchao: Row = {
  strength: ({ fchao_sklv }) => [fchao_sklv],
  shown: ({ fchao_star = 0 }) => ({ star: fchao_star }),
  win(b, winner) {
    const { fchao_sklv = 0, fchao_star = 0 } = sideInfo(b, winner)
    // The caster is a team and has no attributes of its own, so the sums of HP and AD are handed
    // along.
    const bees = { skill_id: 1, skill_type: skill_type.fchao, sxinfo: teamSums(b, winner) }
    grant(b, winner, bees, get_fchao_skill(fchao_sklv, fchao_star), teamOf(foeOf(winner)))
  },
}

const jtuan: Row = {
  // Power is the second number and matters only between armies of equal level.
  strength: ({ gj_info, zl }) => [gj_info?.gj_level, zl],
  win(b, winner) {
    const { gj_info = {} } = sideInfo(b, winner)
    const march = { skill_id: 1, skill_type: skill_type.jtuan, sxinfo: teamSums(b, winner) }
    grant(b, winner, march, get_jtuan_skill(gj_info.gj_level ?? 0), teamOf(foeOf(winner)))
    show_jtuan_jl(b, winner, gj_info)
  },
}

// Unlike the three contests below, this one does not ask for b.basic_wave.
phase('star', (b) => {
  contest(b, 'star', star)
  return undefined
})
// Object.entries types the names as plain strings. The cast only satisfies the compiler; each
// phase runs under its own name.
for (const [name, row] of Object.entries({ cloth, fchao, jtuan })) {
  phase(name as 'cloth', (b) => {
    if (b.basic_wave) contest(b, name as 'cloth', row)
    return undefined
  })
}

/**
 * Passive parts in these tables are not granted by winning.
 */
const isActive = ({ bufftype }: EffectInfo): boolean => bufftype !== buff_type.passive

function paint(b: Battle, winner: Camp): void {
  const effects = effects_upto('DANQINGLEVEL', {}, Number(sideInfo(b, winner).dqlv ?? 0), { column: 'skill' })
  grant(b, winner, { skill_id: 1, skill_type: skill_type.wgdq }, effects.filter(isActive), teamOf(foeOf(winner)))
}

const AWAKENINGS = { 9: 'GHTRIALHEROALL3', 12: 'GHTRIALHEROALL6', 13: 'GHTRIALHEROALL7' } as const

const awakening = (index: keyof typeof AWAKENINGS): Row => ({
  always: true,
  strength: ({ unionjx }) => [unionjx?.[index]],
  win(b, winner) {
    // The winner was found by the level at index 9, but in these modes the prize comes from that
    // side's dqlv.
    if (index === 9 && fconfig.dqw === 1 && check_mode(b.mode, 'xbsl|wlm|jgsl|cbtmb')) {
      paint(b, winner)
      return
    }
    const effects = effects_upto(AWAKENINGS[index], {}, Number(sideInfo(b, winner).unionjx?.[index] ?? 0))
    grant(b, winner, { skill_id: index, skill_type: skill_type.sfbl }, effects.filter(isActive), teamOf(foeOf(winner)))
  },
})

/**
 * Leaving out 'jjie' makes the compiler ask for a row for each other check, so the lookup in the
 * hook finds one.
 */
const ROUND_CONTESTS: Record<Exclude<RoundCheck, 'jjie'>, Row> = {
  wgdq1: { always: true, strength: ({ dqlv }) => [dqlv], win: paint },
  wgdq2: awakening(9),
  wgdq3: awakening(12),
  wgdq4: awakening(13),
}

/** Barrier of the round: 1 and 3 against monsters, 2 and 4 against players. */
const barrierOf = ({ round_num, isPVP }: Battle): number => (round_num <= 2 ? 1 : 3) + (isPVP ? 1 : 0)

function check_jjie(b: Battle): void {
  // Rounds 1 and 2 look for barrier 1 and later ones for 3; between players one is added, so round
  // 3 there looks for 4.
  const barrier_id = barrierOf(b)
  for (const camp of [1, 2] as const) {
    const own = Object.values(sideInfo(b, camp).zhenfa_jjie ?? {}).find(({ en_id }) => en_id === barrier_id)
    // A side without this barrier, or with it at stage 0, is passed over, and the other side still
    // gets its turn.
    if (!own?.en_level) continue
    // The sign turns the target towards the side's own heroes, since a barrier helps its owner.
    const side = signOf(camp) * target_type.hero
    const barrier = { hero_id: side, skill_id: barrier_id, skill_type: skill_type.jjie }
    const effects = effects_upto('BARRIERADVANCEE', { barrier_id }, own.en_level, { lvkey: 'stage' })
    b.show?.push({ kind: 'banner', banner: { ...barrier, level: own.en_level } })
    grant(b, camp, barrier, effects, side)
  }
}

reads('battleCloth', ['CLOTH_SUIT_CONFIG', 'CLOTH_HX_LEVEL', 'CLOTH', 'MASKTL'])
reads('fchao_sklv', ['FCHAO_SKILL'])
reads('gj_info', ['TRAINOFFICERS', 'TRAIN_MORALE', 'HUANGYUARMYEVIL'])
reads('zhenfa_jjie', ['BARRIERADVANCEE'])
for (const [index, table] of Object.entries(AWAKENINGS)) {
  // The test looks at one index, so a level at 9 does not call for the tables of 12 and 13.
  // Object.entries gives the index as a string.
  reads('unionjx', [table], (levels) => Boolean((levels as SideInfo['unionjx'])?.[Number(index)]))
}
reads('dqlv', ['DANQINGLEVEL'])
source({
  'round.check': [10, (b, check) => (check === 'jjie' ? check_jjie(b) : contest(b, check, ROUND_CONTESTS[check]))],
})
