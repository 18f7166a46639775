/*
 * Builds the tools of the palaces' season as a record, from which a screen can pick by key. Dots
 * are passed on as keys, but the count of helpers is worked out on each call, so a screen has to
 * call again to show a new one.
 */
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { support_count } from '#core/tools/support'
import { Tools } from '#core/tools/Tools'
import type { Tool } from '#hero/common/ToolRender'
import { popup } from '#ui/base/ways'
import { arena_act } from '../state/arena_acts'
import { PALACE_GIFTS, PALACE_SUPPORT } from '../state/palace_rules'
import { season } from '../state/seasons'
import { arena_shop, shop_tool } from './arena_shop'

type PalaceTool = 'support' | 'logs' | 'shop' | 'exchange' | 'bag' | 'streak' | 'awakening'

/** How often awakened heroes of her guild help her there. */
export const palace_helps = (): number => support_count(season(arena_act.palaces).awakenings, PALACE_SUPPORT)

/** What she can do on more than one screen of the palaces' season. */
export function palace_tools(): Record<PalaceTool, Tool> {
  const act = { act_id: arena_act.palaces }
  // Captions are taken by position: the first and fifth of `arena_tools`, and of the first five of
  // `palace_tools` all but the second. Reordering either list would mislabel tools without any
  // error.
  const [logs, , , , shop] = Lang.arena_tools
  const [support, , exchange, streak, awakening] = Lang.palace_tools
  return {
    support: { ...popup('JJCKuaFuSupportAlert'), art: 'thing-drum_png', name: support },
    logs: {
      to: 'JJCKuaFuLogAlert',
      enter: () => Tools.cs_data({ t: OZ_NETS.CS_KFJJC_LOG }),
      art: 'thing-scroll_png',
      name: logs,
    },
    shop: shop_tool(arena_shop.palaces, shop),
    exchange: { ...popup('JJCKuaFu2DHAlert', act), art: 'thing-jadering_png', name: exchange, dot: PALACE_GIFTS.dot },
    bag: { ...popup('ZXSYPackageScreen', { ...act, pop: 1 }), art: 'thing-pouch_png', name: Lang.beibao },
    streak: { ...popup('JJCKuaFuLxdlAlert'), art: 'thing-gift_png', name: streak, dot: 'risk_kfjjc_lxdl' },
    awakening: { ...popup('JJCKuaFuJJAlert'), art: 'thing-soul_png', name: awakening, count: palace_helps() },
  }
}
