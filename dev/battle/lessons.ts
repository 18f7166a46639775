import { itemtype } from '#core/names/items'
import { LJJY_STAGE_ID } from '#core/names/lists'
import { ApiTool } from '#core/tables/ApiTool'
import type { SentHero } from '#hero/state/record'
import { give } from '../server/give'
import { Career } from './career'

/** Of so many battles, how many are won. */
export const TRIES = 20
/** The last stage of the third chapter. */
const LAST = 24
/** Of those who may be drawn, one of the weakest. */
const DRAWN = 112
/** The levels at which equipment, draws and stars are taught. */
const TAUGHT = { gear: 4, draw: 5, star: 8 }

/** What a team looks like that has not learnt a lesson. */
const WITHOUT = {
  levels: (team: SentHero[], experience: number) => team.map((hero) => ({ ...hero, level: level_of(experience) })),
  equipment: (team: SentHero[]) => team.map((hero) => ({ ...hero, equip: [], quality: 1 })),
  draws: (team: SentHero[]) => team.filter(({ mid }) => mid !== DRAWN),
}
type Lesson = keyof typeof WITHOUT
const LESSONS = Object.keys(WITHOUT) as Lesson[]

/** A battle of the first chapters: how strong she is by then, and how often she wins with all lessons and without one. */
export interface Trial extends Record<Lesson, number> {
  stage: number
  level: number
  power: number
  /** With all lessons. */
  won: number
  /** Without any. */
  untrained: number
  /** How long the battle takes with all lessons. */
  rounds: number
}

const level_of = (experience: number): number =>
  1 + ApiTool.getAPI('LEVEL').filter(({ hero_exp }) => hero_exp <= experience).length

/** A new player goes through the first three chapters and does what she is taught, each thing when it is taught. */
export function lessons(she = new Career()): Trial[] {
  const trials: Trial[] = []
  /** What battles alone would have taught each hero. */
  let experience = 0

  const odds = (stage: number): number =>
    Array.from({ length: TRIES }, (_, seed) => Number(she.fight(stage, seed + 1).won)).reduce((sum, won) => sum + won)
  function odds_of(stage: number, team: SentHero[]): number {
    const own = she.heroes.splice(0, Number.POSITIVE_INFINITY, ...team)
    she.line_up()
    const won = odds(stage)
    she.heroes.splice(0, Number.POSITIVE_INFINITY, ...own)
    she.line_up()
    return won
  }

  for (let stage = 1; stage <= LAST; stage++) {
    const row = ApiTool.getAPINode('STAGE', { id: stage })
    if (she.own.user_lv < Number(row?.UnlockLevel)) {
      while (she.conquers((she.own.tg_jying_stage || LJJY_STAGE_ID) + 1));
      she.next_day()
    }
    const { user_lv } = she.own
    if (user_lv >= TAUGHT.draw && !she.heroes.some(({ mid }) => mid === DRAWN)) {
      give(she.visit, [{ type: itemtype.HERO, id: DRAWN, num: 1 }])
      she.line_up()
    }
    if (she.own.tg_stage_id > 1) she.train({ gear: user_lv >= TAUGHT.gear })
    if (user_lv >= TAUGHT.star) for (const { id } of she.team) she.ask('CS_HERO_UPXX', { id })
    if (!row?.jqid) {
      const spared = (lesson: Lesson, team = she.heroes): SentHero[] => WITHOUT[lesson](team, experience)
      const all_spared = LESSONS.reduce((team, lesson) => spared(lesson, team), she.heroes)
      trials.push({
        stage,
        level: user_lv,
        power: she.power,
        won: odds(stage),
        levels: odds_of(stage, spared('levels')),
        equipment: odds_of(stage, spared('equipment')),
        draws: odds_of(stage, spared('draws')),
        untrained: odds_of(stage, all_spared),
        rounds: she.fight(stage).rounds,
      })
    }
    if (!she.conquers(stage)) break
    experience += Number(row?.HeroExpReward)
  }
  return trials
}
