import { retrv } from '#core/facade/proxies'
import { Tools } from '#core/tools/Tools'

/** Her guild and the one that stands against it in that event, face to face. */
export function meet_guild(act: number): void {
  const { own, foe } = retrv('UnionProxy').guild_war(act)
  if (foe.name) Tools.pop_view('FightJZJJDJ', { myinfo: own, einfo: foe })
}
