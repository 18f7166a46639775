/*
 * Draws the ladder on which she fights with three teams, together with its coin store and tool
 * buttons. When it opens, it first takes doubled heroes out of the attack teams and out of the
 * defence teams, then wires the buttons and draws. A full redraw reads the empress ladder from the
 * proxy and ends with the store, which a timer also redraws by itself. The screen holds no ladder
 * state of its own, and taps go out as requests or pop-ups.
 */
import { retrv } from '#core/facade/proxies'
import { lingyao_team } from '#core/names/hero'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { Tool } from '#hero/common/ToolRender'
import { view } from '#ui/base/view'
import { popup } from '#ui/base/ways'
import { oz_grayfy } from '#ui/buttons/grey'
import { set_tishi } from '#ui/buttons/red_dot'
import { amount_text } from '#ui/cells/amounts'
import { Avatar } from '#ui/clothes/Avatar'
import { team_power } from '../common/ArenaLadderUI'
import { arena_shop, shop_tool } from '../common/arena_shop'
import { leave_arena } from '../common/leave_arena'
import { EMPRESS, get_fhb_hour, STORE } from '../state/ladder_rules'
import { ladder_look } from './ladder_look'
import skin from './NHJJCMainScreen.skin.xml'

const TEAMS = [lingyao_team.nhjjcs1, lingyao_team.nhjjcs2, lingyao_team.nhjjcs3]
const ATTACK = [lingyao_team.nhjjcg1, lingyao_team.nhjjcg2, lingyao_team.nhjjcg3]

/** Whoever stands in two of these teams leaves the later one. */
function part_teams([first = 0, ...others]: readonly number[]): void {
  const heroes = retrv('HeroProxy')
  const taken = new Set(heroes.fighters_of(first).heroes)
  // With teams [1, 2, 3], [3, 4] and [4, 5] the second keeps 4 and the third keeps 5: whoever is
  // found free is taken at once, so each team is held against all before it.
  for (const team_id of others) {
    const team = heroes.get_team(team_id)
    const free = team.filter((id) => !taken.has(id))
    for (const id of free) taken.add(id)
    // Only a team that has lost somebody is saved; if nobody remains in it, the joined list is an
    // empty string.
    if (free.length < team.length) Tools.cs_data({ t: OZ_NETS.CS_SAVE_QUEUE, team_id, team: free.join('|') })
  }
}

/** The arena in which three teams fight. */
export class NHJJCMainScreen extends view(skin) {
  static override readonly music = 'music2'
  static override readonly oz_support = () => [
    ...Avatar.NEEDS,
    `data.${OZ_NETS.CS_NHJJC_MAIN}`,
    'api.PJJCAWARD',
    'api.PJJCCHALLENGE',
  ]

  readonly coin = Tools.get_item_res(itemtype.ITEM, EMPRESS.coin)

  override init_view(): void {
    // Attack and defence are parted separately, so the same hero may stand in one team of each.
    part_teams(ATTACK)
    part_teams(TEAMS)
    this.title_ui.set_title(Lang.nhjjc002)
    this.title_ui.add_sm_btn('nhjjc')
    this.oz_evter(this.title_ui.back_b, 'touchTap', leave_arena)
    this.oz_evter(this.store_b, 'touchTap', () => Tools.cs_data({ t: OZ_NETS.CS_NHJJC_LQ }))
    // The cards of the ladder stay as they are; only the coins, their rate and the red dot are
    // refreshed each minute.
    this.oz_interval(this.draw_store, this, 60_000)
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const { empress } = retrv('JingJiProxy')
    const ladder = ladder_look(empress, {
      renew: { t: OZ_NETS.CS_NHJJC_LIST, rank: empress.rank },
      meet: ({ user_id, type }) => ({ t: OZ_NETS.CS_NHJJC_ENEMY, to_id: user_id, type }),
    })
    const teams = TEAMS.map((team, place) => {
      // A power of 0 is written as a phrase instead of a number.
      const power = team_power(team)
      return `${Lang.nhjjc003[place]} ${power ? amount_text(power) : Lang.nhjjc031}`
    })
    this.ladder_ui.show({ ...ladder, teams: TEAMS, words: teams.join(' · '), tools: this.tools })
    this.draw_store()
  }

  private draw_store(): void {
    const { empress, get_fhb_kl } = retrv('JingJiProxy')
    const coins = get_fhb_kl()
    this.store_t.text = String(coins)
    this.hourly_t.text = `${get_fhb_hour(empress.rank)}${Lang.nhjjc007}`
    oz_grayfy(this.store_b, coins > 0)
    set_tishi(this.store_b, coins >= STORE)
  }

  private get tools(): Tool[] {
    // Names are matched by position and the fourth is skipped, so a change in the order of these
    // texts would mislabel the buttons.
    const [logs, ranking, achievements, , shop] = Lang.arena_tools
    return [
      { ...popup('JJCCJAlert', EMPRESS.arena), art: 'thing-medal_png', name: achievements, dot: 'risk_nhjjc_cj' },
      { ...popup('JJCPaiHangAlert'), art: 'thing-crown_png', name: ranking },
      { ...popup('JJCLogAlert'), art: 'thing-scroll_png', name: logs, dot: EMPRESS.news },
      shop_tool(arena_shop.empress, shop),
    ]
  }
}
