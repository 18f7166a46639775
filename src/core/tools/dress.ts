import { find_proxy, retrv } from '#core/facade/proxies'
import { keyed } from '#core/keyed'
import type { Id } from '#core/Main'
import { cloth_type, SPACE_CLOTH } from '#core/names/wardrobe'
import { ApiTool } from '#core/tables/ApiTool'
import { type Dyes, EMPRESS, look_in } from './look_in'

/** One drawable piece of a dressed figure. */
export interface Part {
  /** Base name of its files. */
  id: string
  /** The same with its dye. */
  pid: string
  x: number
  y: number
  z: number
  /** Its cloth; none for the body and what stands in for missing clothes. */
  cid?: number
  type?: number
  /** Its dye. */
  cor?: number
}

/** Cloth > where its parts lie instead. */
export type Offsets = Readonly<Record<string, { x?: number } | undefined>>

const given = (id: string, z: number, more?: Partial<Part>): Part => ({ id, pid: id, x: 0, y: 0, z, ...more })

const BODY = -0.5
const BASE = [given('model_1', BODY), given('shuiyi', 3, { x: 24, y: 100, type: cloth_type.fs })]
const SPACE = [
  given('chushi', BODY),
  given('141999', 3, { type: cloth_type.spacefs }),
  given('111999', 6, { type: cloth_type.spacefx }),
]

export const is_space_figure = (ids: readonly Id[]): boolean => !ids.length || Number(ids.at(-1)) > SPACE_CLOTH

/** The dyes that the player uses on these clothes. */
export const own_dyes = (ids: readonly Id[]): Dyes =>
  Object.fromEntries(ids.map((id) => [id, find_proxy('ClothesProxy')?.get_cloth_detail(id)?.colorid]))

/** An id is a number or its text: from another player it may be anything. */
const plain = (id: unknown): Id => (typeof id === 'number' || typeof id === 'string' ? id : 0)

/** Another player's clothes as a reply lists them, for `set_clothes_ids(ids, {}, dyes)`. */
export function read_dress(list: readonly (Id | { cloth_id: Id; use_colorid?: Id })[]): { ids: Id[]; dyes: Dyes } {
  const entries: typeof list = Array.isArray(list) ? list : []
  const worn = entries.map((entry): [Id, Id] =>
    entry && typeof entry === 'object' ? [plain(entry.cloth_id), plain(entry.use_colorid)] : [plain(entry), 0],
  )
  return { ids: worn.map(([id]) => id), dyes: keyed(Object.fromEntries(worn)) }
}

function parts_of_cloth(cid: number, dyes: Dyes, offsets: Offsets): Part[] {
  const type = ApiTool.getAPINode('CLOTH', { id: cid })?.type ?? Math.floor(cid / 1000)
  const cor = [1, 2, 3].find((dye) => dye === Number(dyes[cid]))
  return (ApiTool.getAPINodes('CLOTHRES', { cid }) ?? []).map(({ id, x, y, z }) => ({
    id: String(id),
    pid: cor ? `${id}_c${cor}` : String(id),
    cid,
    type,
    ...(cor && { cor }),
    x: offsets[cid]?.x ?? Number(x),
    y: Number(y),
    z: Number(z) || 0,
  }))
}

/** All that is drawn of a figure in these clothes, from the back to the front. */
export function parts_of(ids: readonly Id[], dyes: Dyes, offsets: Offsets = {}): Part[] {
  const worn = ids.flatMap((id) => parts_of_cloth(Number(id) || 0, dyes, offsets))
  const lacking = (is_space_figure(ids) ? SPACE : BASE).filter(({ type }) => !worn.some((part) => part.type === type))
  return [...worn, ...lacking].sort((one, other) => one.z - other.z)
}

/** The animation that shows all these parts as one figure. */
export function figure_of(parts: readonly Part[]): string {
  const dyes = Object.fromEntries(parts.flatMap(({ cid, cor }) => (cid ? [[cid, cor]] : [])))
  return `${EMPRESS}?${look_in(Object.keys(dyes), dyes)}`
}

/** The clothes that the player has chosen to show; none while she shows herself as the stories do. */
export const shown_clothes = (): number[] | null =>
  retrv('GameProxy').cloth_flag ? retrv('ClothesProxy').show_avatar : null

/** The animation of the player as she shows herself. */
export function empress(): string {
  const clothes = shown_clothes()
  return clothes ? figure_of(parts_of(clothes, own_dyes(clothes))) : EMPRESS
}

/** The same for her pictures: "robe:dance|scheme:rose". */
export const own_look = (): string => empress().split('?')[1] ?? ''
