import { oz_get_opt } from '#core/config/options'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import type { Profile } from '#hero/state/Halls'

/** Her rank in the temple, her city where the law asks for it, and her first name. */
export function with_profile<T extends Profile>(entry: T) {
  const { xian_level, city_name, chushi_name } = entry
  const rank = xian_level ? ApiTool.getAPINode('TAIMIAO', { id: xian_level })?.name : undefined
  const more = [`${Lang.hy115} ${rank ?? Lang.tm017}`, oz_get_opt('oz_ip') ? Lang.ip001 + (city_name ?? '') : '']
  return { ...entry, more, initial_name: chushi_name?.name }
}
