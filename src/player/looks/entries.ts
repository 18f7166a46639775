import { retrv } from '#core/facade/proxies'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { LOOKS, SPACE } from '../state/looks'

/** One thing to choose from. */
export interface LookEntry {
  /** 0 takes off what she wears. */
  id: number
  /** Its place in LOOKS. */
  kind: number
  name: string
  txt: string
  sourse: string
  lock: boolean
  select: boolean
  new: boolean
  /** How long it lasts, in seconds, and when hers ends; 0 for never. */
  limit_time: number
  end: number
}

/** Under it the device remembers that she has looked at it. */
export const mark_of = (id: number): string => `tx${id}`

const worn_of = (kind: number): number => {
  const player = retrv('GameProxy')
  const worn = LOOKS[kind]?.worn
  return Number(kind ? worn && player[worn] : player.user_avatar0 || player.user_avatar)
}

/** All things of a kind: nothing at first where that can be worn, then her own, then those that she lacks. */
export function look_entries(kind: number): LookEntry[] {
  const { type = 0, plain = 0 } = LOOKS[kind] ?? {}
  const owned = new Map(
    retrv('GameProxy')
      .owned_looks(kind)
      .map(({ id, end }) => [id, end]),
  )
  const worn = worn_of(kind)
  const entries = ApiTool.getAPI('TXNAME')
    .filter((row) => Tools.get_tx_type(row.type) === type && (!kind || row.id !== plain))
    .map(({ id, name, txt, sourse, limit_time }): LookEntry => {
      const lock = !owned.has(id) && id !== plain
      const fresh = !lock && id !== plain && Tools.check_user_locals(mark_of(id), { set: false })
      const term = { limit_time: Number(limit_time) || 0, end: owned.get(id) ?? 0 }
      return { id, kind, name, txt, sourse, lock, select: id === worn, new: fresh, ...term }
    })
    .sort((a, b) => Number(a.lock) - Number(b.lock))
  const bare = `${Lang.tx050}${Lang.znq00003[kind]}`
  const off = { id: 0, kind, name: bare, txt: bare, sourse: '', lock: false, new: false, limit_time: 0, end: 0 }
  return kind ? [{ ...off, select: !worn || worn === plain }, ...entries] : entries
}

/** A place, as the lists and its own pop-up show it. */
export interface SceneEntry extends Row<'SCENE'> {
  lock: boolean
  select: boolean
}

/** The places at home, or in space: her own before the others, the newest first. */
export function scene_entries(space: boolean): SceneEntry[] {
  const { ex_scene, has_scene, user_scene, user_space_scene } = retrv('GameProxy')
  const [owned, worn] = space ? [has_scene, user_space_scene] : [ex_scene, user_scene]
  return ApiTool.getAPI('SCENE')
    .filter(({ type }) => (type === SPACE) === space)
    .map((row) => ({ ...row, lock: !!row.unlock_cost && !owned.includes(row.id), select: row.id === worn }))
    .sort((a, b) => Number(a.lock) - Number(b.lock) || b.id - a.id)
}

const DAY_HOURS = 24

/** So many days: the last one counts as soon as a whole hour of it is left. */
const in_days = (seconds: number): number => Math.ceil(Math.floor(seconds / 3600) / DAY_HOURS)

/** How long it lasts, or hers still does; nothing for what never ends. */
export function term_of({ lock, limit_time, end }: LookEntry): string {
  if (!limit_time) return ''
  if (lock) return Tools.format(Lang.xshitx1, in_days(limit_time))
  const left = end - Tools.s_time
  return left > 0 ? Tools.format(Lang.xshitx2, in_days(left)) : ''
}
