import { role_type } from '#core/battle/enums'
import type { Appearance } from '#core/battle/record'
import { pictures } from '#core/tools/pictures'
import { weapon_look } from '#wardrobe/state/weapon_rules'

/** Who is shown. */
export interface BodyInfo extends Pick<Appearance, 'skin' | 'battle_skin'> {
  mid: number
  roletype?: role_type
  /** Another body than the unit's own: the name of an animation, or the key of a picture. */
  res?: string
  /** What a costume holds. */
  weapon?: { type: number; level: number } | undefined
}

/** A costume fights as the empress in armour. */
const COSTUME = 'fighter1?robe:armour'

/** The name of the animation that is somebody's body. */
export function body_of({ mid, roletype, res, skin, battle_skin, weapon }: BodyInfo): string {
  if (!res && (roletype === role_type.guard || roletype === role_type.huanhua)) return `guard${mid || 1}`
  if (!res && roletype === role_type.skcloth)
    return weapon?.type ? `${COSTUME}|pose:raised|${weapon_look(weapon)}` : COSTUME
  const key = res || pictures.get_mn_res(mid, 'role', battle_skin || skin || 0)
  return key.replace(/_png$/, '').replace(/^role/, 'fighter')
}
