import { retrv } from '#core/facade/proxies'
import { guardian_picture } from '#core/tools/guardian_look'

/** Her guardian beast as it is dyed and dressed. */
export function beast_picture(id: number): string {
  const temple = retrv('TempleProxy')
  const clothes = temple.get_cloth_str(temple.get_guard_cloth(id))
  return guardian_picture({ id, colour: temple.guard_infos[id]?.is_use, clothes })
}
