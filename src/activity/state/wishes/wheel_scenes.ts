import type { Id } from '#core/Main'
import { act_tid, NEW_YEAR, NEW_YEAR_WHEELS } from '#core/names/activity'
import { event_dot } from '#core/names/dots'
import { Lang } from '#core/tables/Lang'
import type { ViewName } from '#core/views/names'
import { is_blood_act, is_contained } from '#festival/state/blood/acts'
import { ASSEMBLIES } from '#guild/state/assembly/rules'
import { WHEEL_DOT } from '../series/lines'

export const GUILD_WHEEL = 'UnionPVPWheelScreen'
/** The schedule id of the guilds' wheel. */
export const GUILD_RUN = 20_001

/** A wheel on which she chooses the prize of each pool. */
export interface Wheel {
  acts: readonly number[] | ((act: Id) => boolean)
  scene: ViewName
  /** What shows the result, where that is not the scene itself. */
  page?: ViewName
  /** It is a page of a screen that opens without it. */
  embedded?: true
  /** Why she cannot pay, and what the server's refusal says where that differs. */
  short(): string
  refused?(): string
  /** So much money earns a draw, which she has to claim. */
  earned_by?: number
  /** Lit while earned draws wait. */
  dot?: string
  /** Everybody hears of a great prize. */
  announces?: true
}

const NEW_YEAR_DRAWS: Wheel = {
  acts: NEW_YEAR_WHEELS,
  scene: 'ActyNewYearScreen',
  short: () => Lang.acty209_006,
  earned_by: 20,
  dot: event_dot(NEW_YEAR, 'lq'),
  announces: true,
}
const ASSEMBLY: Wheel = {
  acts: ASSEMBLIES,
  scene: 'UnionAssemblyScreen',
  short: () => Lang.unionassembly03,
  earned_by: 10,
  dot: 'jiazu_assembly_lq',
  announces: true,
}
const GUILDS: Wheel = {
  acts: [229],
  scene: GUILD_WHEEL,
  short: () => Lang.uniontrail204,
  announces: true,
}
const SERIES: Wheel = {
  acts: [300_000, 300_010],
  scene: 'ActyQYXLScreen',
  embedded: true,
  short: () => Lang.acty_qyxl_003,
  earned_by: 20,
  dot: WHEEL_DOT,
}
const NEW_YEAR_CARD: Wheel = {
  acts: [act_tid.nyhk],
  scene: 'ActyNYHKScreen',
  short: () => Lang.yhy075,
  announces: true,
}
const CARDS: Wheel = {
  ...NEW_YEAR_CARD,
  acts: Object.values(act_tid).filter((act) => typeof act === 'number' && act !== act_tid.nyhk) as number[],
  scene: 'ActyYXHKScreen',
}
/** Its draws are not paid with things. */
export const BLOOD_LINES: Wheel = {
  acts: (act) => is_blood_act(act) && is_contained(act),
  scene: 'Acty139Screen',
  page: 'Acty139BChargeAlert',
  embedded: true,
  short: () => Lang.acty221_008,
  refused: () => Lang.acty7538,
}

const WHEELS: readonly Wheel[] = [NEW_YEAR_DRAWS, ASSEMBLY, GUILDS, SERIES, NEW_YEAR_CARD, CARDS, BLOOD_LINES]

export const wheel_of = (act: Id): Wheel | undefined =>
  WHEELS.find(({ acts }) => (typeof acts === 'function' ? acts(act) : acts.includes(Number(act))))

/** The scene of a wish pool or wheel. */
export const home_of = (act: Id): ViewName => wheel_of(act)?.scene ?? 'Acty146Screen'
