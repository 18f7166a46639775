/*
 * Puts together the explanation's pages in the order of the patrol's tabs, joining rule texts from
 * the tables with her own limits, the hunt's rewards and the season's servers.
 */
import { battle_mode } from '#core/battle/battle_mode'
import { retrv } from '#core/facade/proxies'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { server_name } from '#core/tools/servers'
import { Tools } from '#core/tools/Tools'
import { arena_act } from '#pvp/state/arena_acts'
import { season } from '#pvp/state/seasons'
import { rules_page } from '#ui/alerts/TYwordShuoMingAlert'
import type { Entry } from '#ui/text/ExplainUI'

const TRIES = ['patrol_division_free', 'patrol_division_buy', 'patrol_division_num'] as const

/** A page for each tab of the patrol: her own tries, what the hunt's damage is worth, and who meets in the season. */
export function patrol_guide(): Entry[][] {
  const [walk = '', hunt = '', contest = ''] = Lang.xbs15
  // These fill the placeholders in this order, her level first, and only in the first text of the
  // patrol's page; the other texts stay unformatted.
  const tries = [retrv('GameProxy').user_vip, ...TRIES.map((limit) => Tools.get_vip_limit(limit))]
  const tiers = Tools.award2sm(ApiTool.getAPI('XBSSLAWARD'), battle_mode.xbsl)
    .replaceAll('|', '　')
    .replaceAll('&', '\n')
  const servers = season(arena_act.patrols).servers.map(server_name)
  // Goes in after the first entry of the season's page; with no servers known the list is empty
  // and nothing is inserted.
  const rivals = servers.length ? [{ text: `${Lang.xscb23}${servers.join('、')}\n` }] : []
  return [
    rules_page(walk, 'patrol_division', (text, place) => (place ? text : Tools.format(text, ...tries))),
    [...rules_page(hunt, 'patrol_division_conquest'), { text: tiers }],
    rules_page(contest, 'act_xunbukaohe_main').toSpliced(1, 0, ...rivals),
  ]
}
