import type { ActyTimeItem } from '#activity/state/entry'
import { retrv } from '#core/facade/proxies'
import { router } from '#core/system/router'
import { Lang } from '#core/tables/Lang'
import { period } from '#core/tools/periods'
import type { PosterParam } from '../alerts/PosterParam'

type Layout = Record<string, { textColor?: string | number; [property: string]: unknown }>

const HERALD = 195

/** Colours may be written as text. */
const coloured = (part: object): object =>
  'textColor' in part && typeof part.textColor === 'string' ? { ...part, textColor: Number(part.textColor) } : part

/** What the language table says of the poster of an activity: its own parts, and those of the layout that it names. */
export function get_dl_param(act_id: string): Partial<PosterParam> {
  const { dltype, dltext, ...own } = (Lang.actydlparam[act_id] ?? {}) as Layout & { dltype?: string; dltext?: string }
  const parts: Layout = { ...(dltype && Lang.actydltype[dltype]), ...own }
  if (dltext) parts.desc_d = { ...parts.desc_d, text: dltext }
  return Object.fromEntries(
    Object.entries(parts).map(([name, part]) => [name, typeof part === 'object' ? coloured(part) : part]),
  )
}

/** The poster of an activity: the herald announces it before its scene, and its button leads there. */
export function poster_of(run: ActyTimeItem): PosterParam {
  const { act_id, banner, showType, describe1 } = run
  return {
    title: retrv('Acty2Proxy').name_of(run),
    bg: `actdlbg${banner || 1}_jpg`,
    role: { mid: HERALD },
    desc_d: { text: describe1.split('|')[0] ?? '' },
    time_d: { text: period(run) },
    ok_d: {},
    dlt_param: { act_id },
    success: () => router.check_screen('ActyScreen', { type: showType, id: act_id }),
    ...get_dl_param(act_id),
  }
}
