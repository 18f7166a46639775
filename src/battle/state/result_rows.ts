/** What the result of a battle lists, whoever draws it. */
import { readable } from '#core/battle/attr/numbers'
import { battle_mode } from '#core/battle/battle_mode'
import { cal_fight_power } from '#core/battle/power/fight_power'
import { AppConfig } from '#core/config/AppConfig'
import { find_proxy, retrv } from '#core/facade/proxies'
import type { Award, Num } from '#core/names/messages/fields'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { numbers } from '#core/tools/numbers'
import { texts } from '#core/tools/texts'
import { hourly_yield } from '#pvp/state/palace_rules'
import type { Result } from '../sim/state'
import type { BattleResult, ResultRow } from './battle_result'

/** Features send numbers, and texts that are written out already. */
export const amount = (value: Num): string =>
  Number.isFinite(Number(value)) ? readable(numbers.num2str(Math.round(Number(value)))) : String(value)

export const titled = (title: string, awards: readonly Award[] | undefined, blv?: Num): ResultRow[] =>
  awards?.length ? [{ title, ...(blv && { blv }) }, { awards }] : []

/** The report that a feature has put together. */
export function report_rows({
  name,
  damage,
  max_damage,
  losehp,
  showarr = [],
  awards,
  bblv,
  showarr2 = [],
}: BattleResult): ResultRow[] {
  const best = max_damage && { resp: 'actyjmwjjl_png' }
  return [
    ...(name ? [{ title: name }] : []),
    ...(damage === undefined ? [] : [{ info: Lang.uniontrail87, val: damage, ...best }]),
    ...(losehp ? [{ info: Lang.uniontrail88, val: losehp }] : []),
    ...showarr,
    ...titled(Lang.uniontrail89, awards, bblv),
    ...showarr2,
  ]
}

const COUNTS = [
  ...(['all_damage', 'boss_damage', 'bosshp', 'res_hp', 'benci', 'cishu'] as const),
  ...(['add_jf', 'add_exp', 'talent_skill', 'beast_skill_exp'] as const),
]

/** The report of a boss or a raid: a line for each figure that the record has. */
export function settlement_rows(result: BattleResult): ResultRow[] {
  const counts = COUNTS.flatMap((field) => {
    const value = result[field]
    return value === undefined
      ? []
      : { info: Lang.result_counts[field] ?? '', val: field === 'res_hp' ? `${value}%` : value }
  })
  const { showarr = [], awards = [], damage_awards = [] } = result
  return report_rows({ ...result, showarr: [...counts, ...showarr], awards: [...awards, ...damage_awards] })
}

/** Her rank before and after, as the arena whose screen lies below writes them. */
export function rank_change(): [before: string, now: string] | undefined {
  const arena = find_proxy('JingJiProxy')
  const ladder = {
    JJCNewMainScreen: arena?.classic,
    NHJJCMainScreen: arena?.empress,
    JJCKuaFu5MainScreen: arena?.duels,
    XBSScreen: arena?.patrols,
  }[AppConfig.CURR_SCENE_ID]
  return ladder && [ladder.place_text(ladder.rank_before), ladder.rank_text]
}

export const three_fights = (results: readonly Result[] = [1, 1, 1]): ResultRow[] =>
  results.map((result, fight) => ({
    info: Lang.nhjjc011[fight] ?? '',
    val: result === 1 ? Lang.nhjjc012 : Lang.nhjjc013,
    grey: result !== 1,
  }))

function building_rows(): ResultRow[] {
  const { pre_info, now_info } = find_proxy('JingJiProxy')?.kfjjc_fight_res ?? {}
  if (!pre_info || !now_info) return []
  const [id, seat] = now_info
  const hourly = (place: typeof now_info): string => `${amount(hourly_yield(place))}/${Lang.hour2}`
  return [
    { title: texts.format(Lang.kfjjc144, ApiTool.getAPINode('KFJJCBUILD', { id })?.name, seat) },
    { info: Lang.kfjjc145, val: hourly(pre_info) },
    { info: Lang.result_new_yield, val: hourly(now_info) },
  ]
}

/** What a victory over another player has brought, beside her rank and the awards. */
export function spoils_rows({ mode }: BattleResult): ResultRow[] {
  if (mode === battle_mode.kfjjc) return building_rows()
  if (AppConfig.CURR_SCENE_ID === 'YXDianScreen') return [{ title: Lang.result_subdued }]
  if (AppConfig.is_plundering) return [{ title: Lang.result_plundered }]
  return []
}

/** The hero of her lineup who has the least power; without a lineup her first. */
export function hid_by_min_zl(): number | undefined {
  const roster = retrv('HeroProxy')
  const powers = roster.get_cqu_data().map((id) => ({ id, power: cal_fight_power(roster.heroes[id]) }))
  const [weakest = Object.values(roster.heroes)[0]] = powers.sort((a, b) => a.power - b.power)
  return weakest?.id
}
