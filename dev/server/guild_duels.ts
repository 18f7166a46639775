/** Battles between guilds that a member has fought before a test or a picture begins. */
import type { guild_war, war_list } from '#guild/state/seasons/wars'
import type { Visit } from './define'
import { handlers } from './handlers/guild_wars'

/** She has been there, has beaten so many of that list, and has lost to as many others as `lost` says. */
export function fight_rivals(
  visit: Visit,
  act_id: guild_war,
  { won = 0, lost = 0, list }: { won?: number; lost?: number; list?: war_list } = {},
): void {
  const named = { act_id, ...(list && { is_develop: list }) }
  const opponents = () => handlers.CS_UNIONPVP_MAIN2?.(named, visit).pvp_data ?? []
  const fight = (sl: 'succ' | 'fail'): void => {
    const rival = opponents().find(({ state }) => !state)
    if (!rival) return
    handlers.CS_UNIONPVP_INFO?.({ ...named, to_id: rival.to_id }, visit)
    handlers.CS_UNIONPVP_FIGHTJS?.({ ...named, pvp_id: rival.id, sl, detail: '{}' }, visit)
  }
  opponents()
  for (let battle = 0; battle < won; battle++) fight('succ')
  for (let battle = 0; battle < lost; battle++) fight('fail')
}
