/** What a won stage has brought: things, and experience for the player, her heroes and her spirits. */
import { battle_mode } from '#core/battle/battle_mode'
import { role_type } from '#core/battle/enums'
import type { RoleRecord } from '#core/battle/record'
import { find_proxy, retrv } from '#core/facade/proxies'
import { weekend_act } from '#core/names/activity'
import { itemtype } from '#core/names/items'
import type { Award } from '#core/names/messages/fields'
import { fb_mode } from '#core/names/stage'
import { ApiTool } from '#core/tables/ApiTool'
import type { BattleResult } from './battle_result'

/** Experience gained, and where it has led. */
export interface Gain {
  add: number
  exp: number
  level: number
}

/** A bar of experience before and after a gain, in percent of the level that was reached. */
export interface Filling {
  add: number
  level: number
  before: number
  now: number
  /** Experience that is missing to the next level. */
  missing: number
  levelled: boolean
}

/** `column` holds all the experience that it takes to leave a level. */
export function filling({ add, exp, level }: Gain, column: 'Sum' | 'hero_exp' | 'elf_exp'): Filling {
  const [from = 0, to = exp] = [level - 1, level].map((id) => ApiTool.getAPINode('LEVEL', { id })?.[column])
  const percent = (value: number): number =>
    to > from ? Math.min(Math.max(Math.round((100 * (value - from)) / (to - from)), 0), 100) : 100
  return {
    add,
    level,
    before: percent(exp - add),
    now: percent(exp),
    missing: Math.max(to - exp, 0),
    levelled: level > 1 && exp - add < from,
  }
}

const all_awards = ({ awards = [], awards1 = [], extend_award }: BattleResult): Award[] => [
  ...awards,
  ...awards1,
  ...Object.values(extend_award ?? {}),
]
const last_of = (awards: readonly Award[], kind: itemtype): Award[] =>
  awards.filter(({ type }) => Number(type) === kind).slice(-1)

/** Her own experience is counted within her level. */
export function player_filling(result: BattleResult): Filling {
  const [gained] = last_of(all_awards(result), itemtype.NWJY)
  const level = retrv('GameProxy').user_lv
  const before = ApiTool.getAPINode('LEVEL', { id: level - 1 })?.Sum ?? 0
  const exp = before + (retrv('DataProxy').get_currency(itemtype.NWJY) ?? 0)
  return filling({ add: gained?.shuliang ?? 0, exp, level }, 'Sum')
}

/** The thing that an event doubles when a cleared elite stage is won again. */
function doubled({ mode, stage, newStage, acty_id = weekend_act.ljing }: BattleResult): number | undefined {
  const row =
    mode === battle_mode.fuben && stage && stage === newStage ? ApiTool.getStageNode({ id: stage }) : undefined
  const cleared = row?.Difficulty === fb_mode.hard && row.id <= retrv('GameProxy').tg_jying_stage
  return cleared && retrv('ActyProxy').check_act_open(acty_id) ? row.UIreward1 : undefined
}

/** Gold, silver, then the things as they came; a trial's silver stands among the things. */
export function listed_awards(result: BattleResult): Award[] {
  const all = all_awards(result)
  const twice = doubled(result)
  const trial = result.mode === battle_mode.temple_test
  const things = all.flatMap((award) => {
    const type = Number(award.type)
    if (type === itemtype.ITEM) return ApiTool.getItem(award.id) ? { ...award, sbei: Number(award.id) === twice } : []
    return type === itemtype.GEM || (trial && type === itemtype.YINBI) ? award : []
  })
  return [...last_of(all, itemtype.YBAO), ...(trial ? [] : last_of(all, itemtype.YINBI)), ...things]
}

/** A hero or spirit that has fought, and what it has learnt. */
export interface Learner {
  record: RoleRecord
  exp?: Filling
}

/** Her own heroes, then her spirits. Nobody learns in a trial. */
export function learners({ mode }: BattleResult, fought: readonly RoleRecord[]): Learner[] {
  const of_kind = (
    kind: role_type,
    gains: readonly (Gain & { id: number })[] | undefined,
    column: 'hero_exp' | 'elf_exp',
  ) =>
    fought
      .filter(({ roletype }) => roletype === kind)
      .map((record): Learner => {
        const gain = mode !== battle_mode.temple_test && gains?.find(({ id }) => Number(id) === record.id)
        return gain ? { record, exp: filling(gain, column) } : { record }
      })
  return [
    ...of_kind(role_type.hero, retrv('DataProxy').hero_share_exp, 'hero_exp'),
    ...of_kind(role_type.yao, find_proxy('LingYaoProxy')?.elf_exp_add, 'elf_exp'),
  ]
}
