import { role_type } from '#core/battle/enums'
import type { Appearance } from '#core/battle/record'
import { guardian_body } from '#core/tools/guardian_look'
import { pictures } from '#core/tools/pictures'
import { suit_look } from '#wardrobe/state/suit_look'
import { weapon_look } from '#wardrobe/state/weapon_rules'
import { row_in } from './names'

/** Who is shown. */
export interface BodyInfo extends Pick<Appearance, 'skin' | 'battle_skin' | 'cloth_dress'> {
  mid: number
  roletype?: role_type
  /** Another body than the unit's own: the name of an animation, or the key of a picture. */
  res?: string
  /** What a costume holds. */
  weapon?: { type: number; level: number } | undefined
  /** What a costume rides. */
  mount?: number
}

/** The clothes of a suit. */
export const clothes_in = (suit_id = 0): string[] =>
  String(row_in('CLOTH_SUIT_CONFIG', { suit_id })?.cloth_id ?? '')
    .split('|')
    .filter(Boolean)

/** A costume is the empress in that suit. */
export const costume_look = ({ mid, weapon }: Pick<BodyInfo, 'mid' | 'weapon'>): string =>
  suit_look(clothes_in(mid), weapon?.type ? { weapon: weapon_look(weapon) } : {})

/** The name of the animation that is somebody's body. */
export function body_of(info: BodyInfo): string {
  const { mid, roletype, res, skin, battle_skin, cloth_dress } = info
  if (!res && (roletype === role_type.guard || roletype === role_type.huanhua))
    return guardian_body({ id: mid || 1, colour: Number(battle_skin) || 0, clothes: cloth_dress })
  if (!res && roletype === role_type.skcloth) return `fighter1?${costume_look(info)}`
  const key = res || pictures.get_mn_res(mid, 'role', battle_skin || skin || 0)
  return key.replace(/_png$/, '').replace(/^role/, 'fighter')
}
