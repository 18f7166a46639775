/*
 * Names the picture of a buff: potions by their item, others by the attribute they raise, if such
 * a picture exists in the resources.
 */
import { type FightBuff, get_znskill_info, jiacheng_arr, SHELTER } from '#core/battle/derived'
import { resource } from '#core/tools/exists'

/** Empty for a buff that has none. */
export function buff_picture(buff: FightBuff): string {
  if (buff.temp === 'yao') return `item${buff.item_id}_png`
  const attribute = get_znskill_info(buff)?.id === SHELTER ? 'HP2' : jiacheng_arr[buff.type]
  return attribute && resource.has(`buff_${attribute}_png`) ? `buff_${attribute}_png` : ''
}
