import { buff_name } from '#core/battle/buff_name'
import type { buff_type, role_type, skill_type } from '#core/battle/enums'
import { APPEARANCE, type Appearance, type Camp, type Id } from '#core/battle/record'
import type { FigureChange, Order } from './orders'
import { hero_arr } from './roles/table'
import type { Battle, Buff, Role } from './state'

/** The layers of a figure's look; the first that is set is seen. */
export const xx_order = ['ssww', 'pet', 'ldsq', 'cs', 'bs', 'change', 'base'] as const
export type LookKind = (typeof xx_order)[number]

export interface Bars {
  hp: number
  maxHp: number
  /** What its own shields still take. */
  shield: number
  mp: number
  max_mp: number
  /** Awakening energy. */
  energy: number
}

export interface ShownBuff {
  seq: number
  name: keyof typeof buff_name
  bufftype: buff_type
  layers: number
  from: Id
  skill_id: number
  skill_type: skill_type
  /** Imposed by the stage, or by what the role has become. */
  forced: boolean
}

/** All that is seen of a role. */
export interface Figure extends Appearance {
  id: Id
  mid: number
  roletype: role_type
  pos_id: number
  /** Full mana means something. */
  bigSkill: boolean
  /** 0 off the field; a ghost is then half seen. */
  inchang: 0 | 1
  looks: Partial<Record<LookKind, string>>
  /** By how much it has grown; 0 at its own size. */
  size: number
  charges: Record<string, number>
  bars: Bars
  /** Oldest first. */
  buffs: ShownBuff[]
}

/** What a watcher sees between two steps. */
export interface Picture {
  figures: Record<Id, Figure>
  barriers: Record<Camp, number>
  scene: string
}

export function bars_of(b: Battle, { hero_id, hp, maxHp, mp, max_mp, csnl }: Role): Bars {
  const shields = b.ix.buffs.get(hero_id)?.get(buff_name.shield) ?? []
  return { hp, maxHp, shield: shields.reduce((sum, { tempValue }) => sum + tempValue, 0), mp, max_mp, energy: csnl }
}

export const buff_of = ({ seq, type, bufftype, ceng, creatHeroId, skillInfo }: Buff): ShownBuff => ({
  seq,
  name: buff_name[type] as ShownBuff['name'],
  bufftype,
  layers: ceng,
  from: creatHeroId,
  skill_id: skillInfo.skill_id,
  skill_type: skillInfo.skill_type,
  forced: skillInfo.forceSkill === true,
})

export function figure_of(b: Battle, role: Role): Figure {
  const { hero_id, mid, roletype, inchang, size, hero_info } = role
  const worn = APPEARANCE.flatMap((field) => (hero_info[field] ? [[field, hero_info[field]]] : []))
  return {
    ...(structuredClone(Object.fromEntries(worn)) as Appearance),
    id: hero_id,
    mid,
    roletype,
    pos_id: hero_info.pos_id ?? 0,
    bigSkill: role.skills.some(({ action_s }) => action_s === 'ult'),
    inchang,
    looks: { ...role.looks },
    size,
    charges: { ...role.charges },
    bars: bars_of(b, role),
    buffs: (b.ix.all.get(hero_id) ?? []).map(buff_of),
  }
}

/** The picture as the battle has it: what a scene is set to after a skip. */
export const picture_of = (b: Battle): Picture => ({
  figures: Object.fromEntries(hero_arr(b).map((role) => [role.hero_id, figure_of(b, role)])),
  barriers: { 1: b.side[1].shield, 2: b.side[2].shield },
  scene: b.scene,
})

export const emptyPicture = (): Picture => ({ figures: {}, barriers: { 1: 0, 2: 0 }, scene: '' })

/** Changes a picture by one order. After all orders of a step it is the battle's own. */
export function follow(picture: Picture, order: Order): void {
  if (order.kind === 'enter') picture.figures[order.id] = structuredClone(order.figure)
  else if (order.kind === 'leave' || (order.kind === 'die' && !order.stays)) delete picture.figures[order.id]
  else if (order.kind === 'barrier') picture.barriers[order.camp] = order.left
  else if (order.kind === 'scene') picture.scene = order.scene
  else if ('id' in order) {
    const figure = picture.figures[order.id]
    if (figure) follow_figure(figure, order)
  }
}

/** The same for one figure. */
export function follow_figure(figure: Figure, order: Order): void {
  if (order.kind === 'bars') figure.bars = order.bars
  else if (order.kind === 'figure') change(figure, order)
  else if (order.kind === 'buff_end') figure.buffs = figure.buffs.filter(({ seq }) => seq !== order.buff.seq)
  else if (order.kind === 'buff') {
    const place = figure.buffs.findIndex(({ seq }) => seq === order.buff.seq)
    figure.buffs[place < 0 ? figure.buffs.length : place] = order.buff
  }
}

function change(figure: Figure, order: FigureChange): void {
  if (order.op === 'dchang' || order.op === 'cchang') figure.inchang = order.op === 'dchang' ? 1 : 0
  else if (order.op === 'largen') figure.size = order.size
  else if (order.op === 'charge') figure.charges[order.key] = order.count
  else if (order.op === 'look') {
    if (order.key) figure.looks[order.layer] = order.key
    else delete figure.looks[order.layer]
  }
}
