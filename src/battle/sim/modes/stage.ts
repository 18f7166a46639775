import { battle_mode } from '#core/battle/battle_mode'
import { type EffectInfo, push_ef } from '#core/battle/effect'
import { cleanType, skill_type, sskill_id } from '#core/battle/enums'
import { fconfig } from '#core/battle/fconfig'
import { effects_upto } from '#core/battle/lookup'
import type { Camp } from '#core/battle/record'
import { hero_or_stand_in } from '#core/battle/stand_ins'
import { creatFactorys } from '../buffs/factory'
import { checkClean } from '../buffs/live'
import { phase } from '../road'
import { foeOf, signOf, teamOf } from '../roles/table'
import { has_boss } from '../roles/win'
import { form_stars } from '../sources/awakening'
import type { Battle } from '../state'
import { reads } from '../tables'
import { trialOf } from './trial'

/*
 * Before a wave some modes ask for named heroes: who has them, or their higher awakening stars, strikes first.
 * A contest answers whether it has acted; only then does nothing else follow.
 */
type StageContest = (b: Battle) => boolean

const KILL = 'zhansha#effect#randomhero#type:1|0|0|100|0|0|0'

/** Effects of the stage in a side's name, after the portraits of those who earn them. */
function strike(b: Battle, from: Camp, heroes: readonly number[], effects: string | readonly EffectInfo[]): void {
  const hero_id = signOf(from)
  const skill = { hero_id: teamOf(from), skill_id: sskill_id.stage, skill_level: 1, skill_type: skill_type.rule }
  if (heroes.length) {
    const units = heroes.map((mid) => ({ mid, use_skin: 0 }))
    b.show?.push({
      kind: 'cutin',
      cutin: { view: 'FightXBZS', hero_id, units, skill_id: 0, skill_type: skill_type.rule },
    })
  }
  creatFactorys(b, skill, teamOf(foeOf(from)), effects)
}

const sideAhead = (lead: number): Camp => (lead > 0 ? 1 : 2)
const has = (b: Battle, camp: Camp, mid: number): boolean => Object.hasOwn(b.side[camp].hero_arr, mid)

/** By how many awakening stars the player's own such hero is ahead. */
const check_star_dif = (b: Battle, mid: number): number =>
  (b.side[1].hero_arr[mid]?.csstar ?? 0) - (b.side[2].hero_arr[mid]?.csstar ?? 0)

/** The side whose hero has more stars gets what this lead is worth. */
const csstar_vs =
  (hero: number, worth: (lead: number) => readonly EffectInfo[]): StageContest =>
  (b) => {
    const mid = hero_or_stand_in(hero)
    const lead = check_star_dif(b, mid)
    if (lead) strike(b, sideAhead(lead), [mid], worth(Math.abs(lead)))
    return lead !== 0
  }

const steps =
  (key: 'gxjx' | 'ssjx' | 'ssjx2') =>
  (lead: number): EffectInfo[] => {
    const list: EffectInfo[] = []
    for (const [least, effects] of Object.entries(fconfig[key]))
      if (Number(least) <= lead) push_ef(effects, list, { target: 0 })
    return list
  }

const patrol = (lead: number): EffectInfo[] => effects_upto('ACTXBKHHEROAWAKE', { type: 2 }, lead, { lvkey: 'val' })

/** The side that alone has more of these heroes. */
const check_hero_zs =
  (heroes: readonly number[], effects: string): StageContest =>
  (b) => {
    const mids = heroes.map(hero_or_stand_in)
    const only = (camp: Camp): number[] => mids.filter((mid) => has(b, camp, mid) && !has(b, foeOf(camp), mid))
    const lead = only(1).length - only(2).length
    if (lead) strike(b, sideAhead(lead), only(sideAhead(lead)), effects)
    return lead !== 0
  }

/** Each hero with more stars than her equal strikes somebody down. */
const check_hero_zsarr =
  (...heroes: number[]): StageContest =>
  (b) => {
    const ahead = heroes.map(hero_or_stand_in).filter((mid) => check_star_dif(b, mid))
    for (const mid of ahead) strike(b, sideAhead(check_star_dif(b, mid)), [mid], KILL)
    return ahead.length > 0
  }

const MANA = 'mpup#effect#3|500|0|0|0|0|0'

/** In the trial all begin with energy; its winner strikes down as many as she was ahead. */
const asura: StageContest = (b) => {
  const { result = -1, lead = 0 } = trialOf(b) ?? {}
  if (result === -1) for (const camp of [1, 2] as const) strike(b, camp, [], MANA)
  else {
    const more = result === 1 ? lead : -lead
    if (more > 0) strike(b, result, [], `zhansha#effect#skill_-1_${more}_random#type:1|0|0|100|0|0|0`)
  }
  return false
}

const duel: StageContest = (b) => {
  const winner = trialOf(b)?.result ?? -1
  if (winner !== -1) strike(b, winner, [], fconfig.ttzef)
  return false
}

const PRESENCE = `AD#state#3|0|0|200|0|999|0$AttactSpeed#state#3|0|0|100|0|999|0$${MANA}`

const { gxsz, sszf, hysz, jzjj } = fconfig.season_heroes
const CONTESTS: Partial<Record<keyof typeof battle_mode, StageContest>> = {
  asurapvp: asura,
  kfjjc_jht2: duel,
  xbjj: csstar_vs(fconfig.patrol_hero, patrol),
  xbjj2: csstar_vs(fconfig.patrol_hero, patrol),
  jzjj: check_hero_zs(jzjj, PRESENCE),
  gxsz: csstar_vs(gxsz, steps('gxjx')),
  jjc: csstar_vs(156, steps('ssjx2')),
  kfjj: csstar_vs(156, steps('ssjx2')),
  kfjjc5: csstar_vs(549, steps('ssjx')),
  sszf: check_hero_zsarr(...sszf),
  hysz: check_hero_zsarr(...hysz),
  hysz3: check_hero_zsarr(...hysz),
  towerjj: check_hero_zsarr(184),
  xzjj: check_hero_zsarr(564),
}

/** A hero's first strike, kept by her mark until a wave begins: at a boss it is a blow, else it fells so many. */
function show_xbzs(b: Battle): void {
  const mark = b.buffs.find(({ con_info }) => con_info.info !== undefined)
  const owner = mark && b.ix.roles.get(mark.buffdim)
  if (!owner) return
  const { hero_id, mid, hero_info } = owner
  const units = [{ mid, use_skin: Number(hero_info.use_skin ?? 0) }]
  const star = form_stars(owner)
  b.show?.push({
    kind: 'cutin',
    cutin: { view: 'FightXBZS', hero_id, units, star, skill_id: 0, skill_type: skill_type.rule },
  })
  const effects = has_boss(b)
    ? `sdamage#effect#2#shenwei|${mark.con_info.info}|0|0|0|0|0`
    : `zhansha#effect#skill_-1_${mark.value}_random#type:1|0|0|100|0|0|0`
  creatFactorys(b, mark.skillInfo, teamOf(foeOf(hero_id > 0 ? 1 : 2)), effects)
  checkClean(b, mark, cleanType.use)
}

phase('stage', (b) => {
  if (!CONTESTS[battle_mode[b.mode] as keyof typeof battle_mode]?.(b)) show_xbzs(b)
  return undefined
})

const { xbjj, xbjj2 } = battle_mode
reads('mode', ['ACTXBKHHEROAWAKE'], (mode) => mode === xbjj || mode === xbjj2)
