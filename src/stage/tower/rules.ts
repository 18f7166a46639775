/*
 * Writes the texts of the explanation window from language entries, her limits and the present
 * state of the proxies. The entries are built anew with each call, so the numbers are those of the
 * moment.
 */
import { retrv } from '#core/facade/proxies'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { Entry } from '#ui/text/ExplainUI'
import { colors } from '#ui/theme/colors'
import { can_sweep } from '../state/tower_rules'

/** How the floors are climbed, and how many keys she may buy and hold. */
export function climbing_rules(): Entry[] {
  const { max_tower, drop_num } = retrv('PickStarProxy')
  const { user_vip } = retrv('GameProxy')
  const keys = Tools.get_vip_limit('tower_key')
  const most = Tools.get_vip_limit('tower_key_ceiling')
  // The text about sweeping is filled in only when her highest floor can be swept.
  const sweep = can_sweep(max_tower) ? Tools.format(Lang.tower20, max_tower, max_tower, drop_num) : ''
  const lines = [
    `${Lang.pickstar007}\n`,
    Tools.format(Lang.pickstar063, user_vip, keys) + Tools.format(Lang.pickstar064, most),
    `\n${Tools.format(Lang.tower13, sweep)}`,
  ]
  return [{ type2: 'title', text: Lang.starjj01[0] ?? '' }, { text: lines.join('') }]
}

/** The rules of the arena at the top, page two of the tower's. */
export function arena_rules(): Entry[] {
  // Without rows the page still has its title. The table writes a line break as a backslash and an
  // n, which is turned into a real one before the keywords are coloured.
  const rows = ApiTool.getAPINodes('FUNCTIONDESC', { type: 'tower_pvp' }) ?? []
  const servers = retrv('PickStarProxy').jj_war_list
  return [
    { type2: 'title', text: Lang.starjj01[1] ?? '' },
    ...(servers.length ? [{ text: `${Lang.starjj19}${servers.join('、')}\n` }] : []),
    ...rows.flatMap(({ text }) => Tools.setKeywordColor2(`${text.replaceAll('\\n', '\n')}\n`, [colors.red])),
  ]
}
