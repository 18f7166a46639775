import type { AttrObject } from '#core/battle/attr/keys'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { type Gain, gains } from '#hero/common/GainRender'
import type { FormSkin } from '#hero/state/awakening/form_rules'
import type { Form, HeroRecord } from '#hero/state/record'

/** An awakened form, its skin, and whose it is. */
export interface ShownForm {
  hero: HeroRecord
  skin: FormSkin
  form: Form
}

export const form_level = ({ skill1 = 1, skill2 = 1 }: Partial<Form>, skill: number): number =>
  skill === 1 ? skill1 : skill2

/** The first skill is the form's, the second the hero's. */
export function skill_name({ type, talent, skin_name }: FormSkin, skill: number): string {
  const own = skill === 1 ? ApiTool.getAPINode('CSJX_TYPE', { type, talent })?.skill_name : skin_name
  return `${Lang.scfy061[skill - 1]}·${own ?? ''}`
}

export const skill_icon = ({ hero_id, type, talent }: FormSkin, skill: number): string =>
  skill === 1 ? `cszl${type}_${talent}_png` : `cszm${hero_id}_${type}_png`

/** The attributes that a line of awakening raises, and what its next step adds. */
export const form_gains = (now: AttrObject, next?: AttrObject): Gain[] =>
  gains(now, next).filter((line) => line.now || line.gain)

/** A picture of the hero in the form, as large as fits. */
export const form_portrait = (mid: number, type: number, image = 0): string => Tools.get_csbs(mid, type, image)
