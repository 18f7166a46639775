import { retrv } from '#core/facade/proxies'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { awards } from '#core/tools/awards'
import { date_text } from '#core/tools/periods'
import { Tools } from '#core/tools/Tools'
import { season } from '#pvp/state/seasons'
import { read_rules } from '#ui/alerts/TYwordShuoMingAlert'
import { amount_text } from '#ui/cells/amounts'
import type { Entry } from '#ui/text/ExplainUI'
import { guild_war } from '../state/seasons/wars'

/** By the `type` of its rows in FUNCTIONDESC. */
const RULES: Readonly<Record<guild_war, string>> = {
  [guild_war.hysz]: 'hysz',
  [guild_war.gxsz]: 'gxsz',
  [guild_war.sszf]: 'sszf',
  [guild_war.jzjj]: 'act_jzjj',
  [guild_war.xzjj]: 'act_xzjj',
}

const title = (text: string): Entry => ({ type2: 'title', text })

function times(act: guild_war): Entry[] {
  const run = retrv('Acty2Proxy').get_acty(act)
  if (!run) return []
  const marks = [run.show_startTime, run.startTime, run.endTime, run.show_endTime].map((time) => date_text(time))
  const spans = marks.slice(1).map((until, place) => `${marks[place]} － ${until}`)
  return [title(Lang.war_guide[0]), { text: `${Tools.format(Lang.uniontrail155, ...spans)}\n` }]
}

function servers(act: guild_war): Entry[] {
  const names = season(act).servers.map(({ sid }) => retrv('GameProxy').get_serd_name(Number(sid)))
  if (!names.length) return []
  return [title(Lang.war_guide[1]), { text: `${Tools.format(Lang.uniontrail154, names.length)}${names.join('、')}\n` }]
}

/** What damage to the boss, or to the beast, is worth. */
function damage(act: guild_war): Entry[] {
  const rows = ApiTool.getAPINodes('SSZFPVEAWARD', { act_id: act }) ?? []
  const lines = rows.map(({ dps_min, integral, award }) => {
    const things = awards.get_award(award).map(({ type, id, num }) => `${Tools.get_item_name(type, id)}×${num}`)
    return Tools.format(Lang.xzjj26, amount_text(dps_min), [`${integral}${Lang.jfen}`, ...things].join('、'))
  })
  return lines.length ? [title(Lang.war_guide[2]), { text: `${lines.join('\n')}\n` }] : []
}

/** What a view that explains a battle between guilds needs. */
export const GUIDE_NEEDS = ['api.FUNCTIONDESC', 'api.SSZFPVEAWARD']

/** When it is fought, by whom, and by which rules. */
export const cal_pvp_desc = (act: guild_war): Entry[] => [
  ...times(act),
  ...servers(act),
  title(Lang.war_guide[3]),
  ...read_rules(RULES[act]).flat(),
  ...damage(act),
]
