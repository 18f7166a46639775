import type { Id } from '#core/Main'
import { Lang } from '#core/tables/Lang'
import type { ViewName } from '#core/views/names'

const NEW_YEAR = [209, 217, 218]
export const GUILD_WHEEL = 'UnionPVPWheelScreen'

const HOMES: Readonly<Record<string, ViewName>> = {
  ...Object.fromEntries(NEW_YEAR.map((act) => [act, 'ActyNewYearScreen'])),
  229: GUILD_WHEEL,
}
/** Their wheels are pages of the series' own screens. */
export const SERIES_WHEELS: readonly number[] = [300000, 300010]

/** The scene of a wish pool or wheel. */
export const home_of = (act: Id): ViewName | undefined =>
  SERIES_WHEELS.includes(Number(act)) ? undefined : (HOMES[act] ?? 'Acty146Screen')

/** The New Year's wheels share their red dots. */
export const dot_act = (act: Id): Id => (NEW_YEAR.includes(Number(act)) ? (NEW_YEAR[0] ?? act) : act)

interface Wheel {
  /** Why she cannot pay, and what the server's refusal says where that differs. */
  short(): string
  refused?(): string
  /** Lit while a reward for paying waits. */
  dot?: string
  /** The page that shows the result, in place of the scene. */
  page?: ViewName
  /** Everybody hears of a great prize. */
  announces?: true
}

const card: Wheel = { short: () => Lang.yhy075, announces: true }

/** By the scene on which they are. */
export const WHEELS: Readonly<Record<string, Wheel>> = {
  ActyYXHKScreen: card,
  ActyNYHKScreen: card,
  ActyNewYearScreen: { short: () => Lang.acty209_006, dot: 'acty_xianshi_209_lq', announces: true },
  UnionAssemblyScreen: { short: () => Lang.unionassembly03, dot: 'jiazu_assembly_lq', announces: true },
  [GUILD_WHEEL]: { short: () => Lang.uniontrail204, announces: true },
  ActyQYXLScreen: { short: () => Lang.acty_qyxl_003, dot: 'acty_xianshi_xl_lq' },
  Acty139Screen: { short: () => Lang.acty221_008, refused: () => Lang.acty7538, page: 'Acty139BChargeAlert' },
}
