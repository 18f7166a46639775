import { retrv } from '#core/facade/proxies'
import { MODULE_NAME, open_type } from '#core/names/modules'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { open } from '#core/tools/open'
import { stage_number } from '#stage/state/stage_lines'

/** A function on the unlock board. */
export interface BoardEntry extends Row<'HBANG'> {
  icon: string
  /** When it opens, and how far the player is. */
  open: string
  now: string
  /** It is open; its reward is claimed. */
  kaiqi: boolean
  yling: boolean
}

/** Chapter and place of a stage: "普通3-5". Nothing before the first one is won. */
function stage_name(side: 0 | 1, id: number): string {
  const number = stage_number(id)
  return number && `${Lang.elfcy038[side]}${number}`
}

const level = (): string => retrv('GameProxy').user_lv + Lang.hbang003

/** How far the player is, by the kind of condition. */
const PROGRESS: { readonly [type: number]: () => string } = {
  [open_type.level]: level,
  [open_type.xuetong]: level,
  [open_type.stage]: () => stage_name(0, retrv('GameProxy').tg_stage_id),
  [open_type.task]: () => String(retrv('GameProxy').user_lv),
  [open_type.xian]: () => ApiTool.getAPINode('TAIMIAO', { id: retrv('GameProxy').user_xlv })?.name ?? '',
  [open_type.diff_stage]: () =>
    open.check_fun_open(MODULE_NAME.jyfben, false) ? stage_name(1, retrv('GameProxy').tg_jying_stage) : Lang.elfcy036,
}

/** What can be claimed, then what is still closed, then what is claimed; within each by its condition. */
export function board_entries(): BoardEntry[] {
  const ranked = ApiTool.getAPI('HBANG').map((row) => {
    const { type = 0, param = 0, icon, desc = '' } = ApiTool.getAPINode('OPEN', { fun: row.fun }) ?? {}
    const kaiqi = open.check_fun_open(row.fun, false)
    const yling = retrv('GameProxy').hbang_log.includes(Number(row.id))
    const entry = { ...row, icon: `${icon || `hb${row.fun}`}_png`, open: desc, now: PROGRESS[type]?.() ?? '' }
    return { entry: { ...entry, kaiqi, yling }, rank: (yling ? 300 : kaiqi ? 100 : 200) + type + param / 100_000 }
  })
  return ranked.sort((a, b) => a.rank - b.rank).map(({ entry }) => entry)
}
