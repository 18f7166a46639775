import { find_proxy, retrv } from '#core/facade/proxies'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { views } from '#core/views/registry'

/** A row of the guide: a dialogue, an animation, or a run of steps that point at controls. */
export type GuideRow = Row<'GUIDEINFO'>
export type GuideStep = Row<'GUIDESTEP'>

/** Kinds of rows; all others are runs of steps. */
export const row_type = { talk: 1, prologue: 2, animation: 4 } as const

/** Something that a step may wait for: an answer of the server, a pop-up that closes, or what a view says. */
export interface GuideEvent {
  key: 'api' | 'view' | 'local_notice'
  val: string | number
  /** "fix": it counts for a list of such events. */
  type?: string
}

/** How far a player must have come: "level", 3. */
export interface Condition {
  key: string
  val: string | number
}

export const row_of = (id: number): GuideRow | undefined => ApiTool.getAPINode('GUIDEINFO', { id })
export const steps_of = ({ jqid }: GuideRow): GuideStep[] => [
  ...(ApiTool.getAPINodes('GUIDESTEP', { gkey: jqid }) ?? []),
]

const group_of = ({ gid }: GuideRow): readonly GuideRow[] => ApiTool.getAPINodes('GUIDEINFO', { gid }) ?? []
export const first_of_group = (row: GuideRow): GuideRow => group_of(row)[0] ?? row

/** Ids rise by one. There is no row 12. */
export const next_id = (id: number): number => (id === 11 ? 13 : id + 1)

/** Where a player goes on who stopped after that row: behind its group, or at the group's beginning. */
export function resume_id(row: GuideRow): number {
  return row.can_skip ? next_id(group_of(row).at(-1)?.id || row.id) : first_of_group(row).id
}

/** The rows of the new-player guide. */
export function first_hours(): number[] {
  const ids: number[] = []
  for (let id = 1; row_of(id); id = next_id(id)) ids.push(id)
  return ids
}

/** The dialogue or animation of a row: of two, the first is for branch 302. */
export function chapter_of({ jqid }: GuideRow, branch: number): string {
  const [first = '', second] = String(jqid).split('|')
  return branch === 301 ? (second ?? first) : first
}

const PLAYERS: Readonly<Record<number, string>> = {
  [row_type.talk]: 'AVGView',
  [row_type.prologue]: 'PrologueEffectView',
  [row_type.animation]: 'GuideNewAniScreen',
}

/** Paths and waits that name a view of their own. */
const NAMED = /^(?:view|p|j\|scene)\|(\w+)/

/** The views that a step needs. */
const views_of = ({ scene, touchrect, wait }: GuideStep): string[] => [
  scene,
  ...[touchrect, wait].flatMap((text) => NAMED.exec(text)?.[1] ?? []),
]

/** Is everything built that the row leads to? */
export function is_playable(row: GuideRow): boolean {
  const player = PLAYERS[row.type]
  const led_to = player ? [player] : steps_of(row).flatMap(views_of)
  return [row.scene, ...led_to].every((name) => !name || views.has(name))
}

/** The first row from that id on that is playable. */
export function playable_from(id: number): GuideRow | undefined {
  let row = row_of(id)
  while (row && !is_playable(row)) row = row_of(next_id(row.id))
  return row
}

/** What is still missing of a wait text after the event; "" when nothing is. */
export function wait_after(wait: string, { key, val, type }: GuideEvent): string {
  const [awaited = '', value = ''] = wait.split('|')
  const happened = String(val)
  if (awaited !== 'fix') return awaited === key && value === happened ? '' : wait
  const values = value.split('&')
  const met = type === 'fix' ? values.findIndex((each) => each.includes(happened)) : -1
  if (met < 0) return wait
  const rest = values.toSpliced(met, 1)
  return rest.length ? `fix|${rest.join('&')}` : ''
}

/** From here on a stage is of the hard side. */
const HARD = 10_000
export function condition_of({ condition }: GuideRow): Condition | undefined {
  const [key = '', val = ''] = String(condition || '').split('|')
  return key ? { key, val } : undefined
}

/** How far the player has come. Infinitely far where only the opener of a guide can tell. */
function progress({ key, val }: Condition): number {
  const player = retrv('GameProxy')
  if (key === 'stage') return Number(val) > HARD ? player.jying_fb_stage : player.normal_fb_stage
  if (key === 'level') return player.user_lv
  if (key === 'star') return Number(!!find_proxy('HeroProxy')?.ready_for_star)
  if (key === 'childless') return find_proxy('PalaceProxy')?.is_childless ? player.normal_fb_stage : 0
  if (key === 'huangyu') return Number(find_proxy('HYProxy')?.get_fighted_stage())
  if (key === 'xshy') return Number(find_proxy('HYProxy')?.get_xshy_stage())
  return Number.POSITIVE_INFINITY
}

export const has_reached = (condition: Condition): boolean => progress(condition) >= Number(condition.val)

/** Does the module guide begin now, or by that event? Whoever has passed its level or stage by then is taught later. */
export function is_due(row: GuideRow, event?: { val: number | string }): boolean {
  const condition = condition_of(row)
  if (!condition) return false
  if (event) return String(event.val) === String(condition.val)
  return Number.isFinite(progress(condition)) && has_reached(condition)
}

/** Is that enough for what the row waits for? */
export function is_met(row: GuideRow, by?: Condition): boolean {
  const condition = condition_of(row)
  if (!condition) return true
  if (by?.key !== condition.key) return false
  return Number.isFinite(progress(condition)) ? has_reached(condition) : String(by.val) === String(condition.val)
}
