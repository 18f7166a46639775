import { retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import type { Tool } from '#hero/common/ToolRender'
import { arena_act } from '#pvp/state/arena_acts'
import { PATROL_SHOP_DOT } from '#pvp/state/dots'
import { popup, scene } from '#ui/base/ways'

const act_id = arena_act.patrols

/** What stands below the ladder of the assessment, and below its results: what she has earned can still be claimed there. */
export function season_tools(): Tool[] {
  const [logs, ranking, achievements, rewards, shop] = Lang.arena_tools
  const { dots } = retrv('JingJiProxy').patrols.rules
  return [
    { ...popup('JJCKuaFu5CJAlert', act_id), art: 'thing-medal_png', name: achievements, dot: dots[0] },
    { ...popup('JJCKuaFu5RewardAlert', act_id), art: 'thing-chest_png', name: rewards, dot: dots[1] },
    { ...scene('XBSKHPHShowScreen'), art: 'thing-crown_png', name: ranking, dot: dots[2] },
    { ...popup('XBSKHLogAlert'), art: 'thing-scroll_png', name: logs },
    { ...popup('JJCKuaFu2DHAlert', { act_id }), art: 'thing-coin_png', name: shop, dot: PATROL_SHOP_DOT },
  ]
}
