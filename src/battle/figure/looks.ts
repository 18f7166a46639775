import { role_type } from '#core/battle/enums'
import { get_hero, get_hero_type } from '#core/battle/lookup'
import type { Appearance } from '#core/battle/record'
import type { BodyInfo } from '../common/bodies'
import { type Figure, xx_order } from '../sim/picture'
import { get_ef } from './effects'

/** A figure, or the record that it will be made from. */
export type Fighter = Appearance & { mid: number } & Partial<Pick<Figure, 'roletype' | 'looks' | 'size'>>

/** Bosses without a size of their own tower over people all the same. */
const BOSS = 1.25
const SMALLEST = 0.4
const LARGEST = 2.5
const MOST_SWORDS = 5
/** Levels of a room's wings for each of their stages. */
const WING_STAGE = 200
const WINGS = 6
/** The types of hero whose rings are chosen by 1, 2 and 3. */
const RING_TYPES = [2, 3, 1]

/** Beside a plain person. */
export function size_of({ boss_size, roletype, size = 0 }: Fighter): number {
  const own = Number(boss_size) || (roletype === role_type.boss ? BOSS : 1)
  return Math.max(SMALLEST, Math.min(LARGEST, own * (1 + size)))
}

/** So large that her body is painted again for that size. */
export const is_giant = (fighter: Fighter): boolean => size_of(fighter) >= 1.6

/** Looks that the rules call by a word; any other is the key of a picture. A ghost and an awakened hero keep their bodies. */
const SHAPES: Record<string, (mid: number) => string> = {
  ghost: () => '',
  awakened: () => '',
  egg: () => 'zd_egg',
  dragon: () => 'guard9',
  transform: (mid) => `role${mid}_1`,
}

/** The body of the foremost look that has one. Who fights in a costume is seen in it, whatever its skills are. */
export function use_xx({
  mid,
  roletype,
  looks = {},
  battle_skin,
  use_skin,
  skin_data,
  cloth_dress,
}: Fighter): BodyInfo {
  const res = xx_order.map((kind) => looks[kind] ?? '').map((key) => SHAPES[key]?.(mid) ?? key)
  const usual = skin_data?.type === 'boss' ? String(skin_data.res) : ''
  return {
    mid,
    res: res.find(Boolean) ?? usual,
    battle_skin: battle_skin || use_skin || 0,
    ...(roletype && { roletype }),
    ...(cloth_dress && { cloth_dress }),
    weapon: skin_data?.weapon as BodyInfo['weapon'],
    ...(skin_data?.type === role_type.skcloth && {
      roletype: role_type.skcloth,
      mid: Number(skin_data.use_skin),
      mount: Number(skin_data.mount_id ?? 0),
    }),
  }
}

/** The ring at the feet tells the type of the hero, of the one who lends her powers, or of the career. */
function aura_of({ mid, roletype, aura, auradi, xltype }: Fighter): string | undefined {
  const ring = Number(auradi)
  if (roletype === role_type.guard || ring > 6) return undefined
  if (aura) return 'cfeng'
  if (ring) return `${ring > 3 ? 'ldzdgquan' : 'zdsxgquan'}${RING_TYPES[(ring - 1) % 3]}`
  const lender = Number(xltype)
  if (lender) return `ldzdgquan${get_hero_type(lender)}`
  if (roletype === role_type.yao) return `lysx${get_hero_type(mid)}`
  return get_hero(mid)?.UnitType === 'Hero' ? `zdsxgquan${get_hero_type(mid)}` : undefined
}

/** One pair: those of her stage, else those that she brings into a room, else her own or her gem's. */
function wing_of({ wings_jie, zd_wing, wing, special_eff_id }: Fighter): string | undefined {
  const kind =
    Number(wings_jie) % 10 || (zd_wing ? Math.floor(zd_wing / WING_STAGE) + 1 : Number(wing || special_eff_id))
  return kind > 0 ? `wing_sy${kind % WINGS}` : undefined
}

/** Effects that are worn from the entrance on. */
export const outfit_of = (fighter: Fighter): string[] =>
  [aura_of(fighter), wing_of(fighter)].flatMap((name) => name ?? [])

export const is_charged = ({ bigSkill, bars }: Figure): boolean => bigSkill && bars.max_mp > 0 && bars.mp >= bars.max_mp

/** All that plays on a figure without end. Only swords come more than once. */
export function worn_by(figure: Figure): string[] {
  const { mid, looks, buffs } = figure
  const marks = buffs.flatMap((buff) => (buff.name === 'jianyi' ? [] : (get_ef(buff) ?? [])))
  const swords = buffs.reduce((sum, { name, layers }) => sum + (name === 'jianyi' ? layers : 0), 0)
  return [
    ...outfit_of(figure),
    ...(looks.cs ? [`role${mid}_csef`] : []),
    ...(is_charged(figure) ? ['fguang'] : []),
    ...new Set(marks),
    ...Array.from({ length: Math.min(swords, MOST_SWORDS) }, () => 'eff_jianyi'),
  ]
}
