import { hero_name } from '#core/battle/lookup'
import { retrv } from '#core/facade/proxies'
import { OZ_COMMON } from '#core/names/common'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { awards } from '#core/tools/awards'
import { date_text } from '#core/tools/periods'
import { server_name } from '#core/tools/servers'
import { Tools } from '#core/tools/Tools'
import { name_things } from '#core/tools/things'
import { SIX_PATHS_FORM } from '#hero/state/awakening/form_rules'
import { season } from '#pvp/state/seasons'
import { read_rules } from '#ui/alerts/TYwordShuoMingAlert'
import { amount_text } from '#ui/cells/amounts'
import type { Entry } from '#ui/text/ExplainUI'
import { saint_gains, star_gains } from '../state/seasons/star_gains'
import { GUILD_WARS, type GuildWar, guild_war, war_list, winners_of } from '../state/seasons/wars'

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
  const names = season(act).servers.map(server_name)
  if (!names.length) return []
  return [title(Lang.war_guide[1]), { text: `${Tools.format(Lang.uniontrail154, names.length)}${names.join('、')}\n` }]
}

/** What damage to the boss, or to the beast, is worth. */
function damage(act: guild_war): Entry[] {
  const rows = ApiTool.getAPINodes('SSZFPVEAWARD', { act_id: act }) ?? []
  const lines = rows.map(({ dps_min, integral, award }) => {
    const spoils = [`${integral}${Lang.jfen}`, name_things(awards.get_award(award))].join('、')
    return Tools.format(Lang.xzjj26, amount_text(dps_min), spoils)
  })
  return lines.length ? [title(Lang.war_guide[2]), { text: `${lines.join('\n')}\n` }] : []
}

/** What so many stars of each saint bring from a won duel. Where there are two, each is named. */
function saints_lines(war: GuildWar, star: number): string[] {
  const [, , duel = '', besides = ''] = Lang.war_gains
  const several = winners_of(war).length > 1
  return saint_gains(war, war_list.masked, () => star).map(
    (gain) =>
      `${several ? hero_name(gain.hero) : ''}${Tools.format(gain.besides ? besides : duel, name_things(gain.things))}`,
  )
}

/** All forms of a hero have so many stars together. */
const MOST_STARS = SIX_PATHS_FORM * OZ_COMMON.CSJX_MAX_STAR

/** What the stars of her own heroes add; stars that add no more than those before them are left out. */
function stars(act: guild_war): Entry[] {
  const war = GUILD_WARS.get(act)
  if (!war?.stars) return []
  const winners = winners_of(war)
  const rows = ApiTool.getAPINodes('KFJJCCSJJ', { type: war.stars }) ?? []
  const [percent = '', boss = '', duel = ''] = Lang.war_gains
  const within_reach = rows.filter(({ star }) => star <= winners.length * MOST_STARS)
  const gains = within_reach.map(({ star }) => {
    const gain = star_gains(act, star)
    const parts = [
      gain.percent && Tools.format(percent, gain.percent),
      gain.boss.length && Tools.format(boss, name_things(gain.boss)),
      gain.duel.length && Tools.format(duel, name_things(gain.duel)),
      // More than these only the saints have together.
      ...(star <= MOST_STARS ? saints_lines(war, star) : []),
    ]
    return { star, text: parts.filter(Boolean).join('，') }
  })
  const steps = gains.filter(({ text }, place) => text && text !== gains[place - 1]?.text)
  if (!steps.length) return []
  const lines = steps.map(({ star, text }) => Tools.format(Lang.xzjj32, star, text))
  return [title(Tools.format(Lang.war_stars, winners.map(hero_name).join('、'))), { text: `${lines.join('\n')}\n` }]
}

/** What a view that explains a battle between guilds needs. */
export const GUIDE_NEEDS = ['api.FUNCTIONDESC', 'api.SSZFPVEAWARD', 'api.KFJJCCSJJ']

/** When it is fought, by whom, and by which rules. */
export const cal_pvp_desc = (act: guild_war): Entry[] => [
  ...times(act),
  ...servers(act),
  title(Lang.war_guide[3]),
  ...read_rules(RULES[act]).flat(),
  ...damage(act),
  ...stars(act),
]
