/*
 * Shows two pages on one ladder view: the classic ladder and the contest between servers. A tap on
 * a tab first passes before_turn, which may stop it; turn then asks for the contest's data if
 * needed and draws. draw picks the look by the selected tab, so fresh_cview can redraw either page
 * without knowing which is open. The looks are built anew from the proxies at each draw.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { period } from '#core/tools/periods'
import { Tools } from '#core/tools/Tools'
import type { ListEvent } from '#engine/kit/ListEvent'
import type { Tool } from '#hero/common/ToolRender'
import { view } from '#ui/base/view'
import { popup } from '#ui/base/ways'
import { Avatar } from '#ui/clothes/Avatar'
import type { LadderLook } from '../common/ArenaLadderUI'
import { arena_shop, shop_tool } from '../common/arena_shop'
import { contest_bonus, contest_look, why_no_contest } from '../common/contest_look'
import { leave_arena } from '../common/leave_arena'
import { zone_mark } from '../state/arena/Contest'
import { CONTEST } from '../state/contest_rules'
import { CLASSIC } from '../state/ladder_rules'
import skin from './JJCNewMainScreen.skin.xml'
import { ladder_look } from './ladder_look'

/**
 * A muted player gets a text in place of the editor.
 */
function edit_words(): void {
  if (retrv('GameProxy').isJinyan) Tools.float(Lang.jjc59)
  else Tools.pop_view('JJCXuanYanAlert')
}

/** The arena of her own server, and on its second page a season between servers. */
export class JJCNewMainScreen extends view(skin) {
  static override readonly music = 'music2'
  static override readonly oz_support = () => [
    ...Avatar.NEEDS,
    `data.${OZ_NETS.CS_JJC_FRESH}`,
    'api.JJCCHALLENGE',
    'api.JJCRANKAWARD',
    'api.KFJJCCSJJ',
  ]

  override init_view(): void {
    const { title_ui, tab_ui } = this
    retrv('JingJiProxy').jj_flag = true
    title_ui.set_title(Lang.nhjjc030)
    title_ui.add_sm_btn('jjc')
    this.oz_evter(title_ui.back_b, 'touchTap', leave_arena)
    // This event comes before the page turns, which is what lets before_turn still prevent it.
    tab_ui.on('changing', this.before_turn, this)
    // The index becomes the type: 0 for her own server, 1 for the contest, the same numbering
    // JJCLogAlert uses for its tabs.
    tab_ui.set_list({ data: Lang.jjc101.map((txt: string, type: number) => ({ txt, type })) }, this.turn, this)
    this.draw()
  }

  override fresh_cview(): void {
    this.draw()
  }

  private before_turn(event: ListEvent): void {
    // The first page has index 0 and is never refused, so she can always turn back to it.
    const refusal = event.itemIndex ? why_no_contest() : undefined
    if (!refusal) return
    event.prevent()
    Tools.float(refusal)
  }

  private turn(page: number): void {
    if (page) {
      // The answer is not waited for: the page is drawn below with what is already known.
      Tools.cs_data({ t: OZ_NETS.CS_JJCKF_MAIN })
      // The zone alert is shown when check_user_locals accepts the contest's zone mark.
      if (Tools.check_user_locals(zone_mark())) Tools.pop_view('JJCXZAlert')
    }
    // Passed on a turn in either direction; a plain refresh leaves it out, so the ladder view can
    // tell the two apart.
    this.draw(true)
  }

  private draw(others?: boolean): void {
    const look = this.tab_ui.selectedIndex ? this.contest : this.classic
    this.ladder_ui.show(look, others)
  }

  private get classic(): LadderLook {
    const { classic } = retrv('JingJiProxy')
    const [logs, ranking, achievements, rewards, shop] = Lang.arena_tools
    // The requests differ between ladders, so they are given here: renew sends her present rank,
    // while meet and like name the player and his type.
    const ladder = ladder_look(classic, {
      renew: { t: OZ_NETS.CS_JJC_FRESH2, rank: classic.rank },
      meet: ({ user_id, type }) => ({ t: OZ_NETS.CS_JJC_INFO, to_id: user_id, type }),
      like: ({ user_id, type }) => ({ t: OZ_NETS.CS_JJC_ZAN, to_id: user_id, type }),
    })
    // The common look comes first, so the fields below it win. Without a declaration of her own a
    // stock text is shown.
    return {
      ...ladder,
      teams: [CLASSIC.defence],
      words: classic.declaration || Lang.jjc49,
      edit_words,
      tools: [
        { ...popup('JJCCJAlert', CLASSIC.arena), art: 'thing-medal_png', name: achievements, dot: 'risk_jjc_cj' },
        { ...popup('JJCRewardAlert'), art: 'thing-chest_png', name: rewards, dot: 'risk_jjc_award' },
        { ...popup('JJCPaiHangAlert'), art: 'thing-crown_png', name: ranking },
        { ...popup('JJCLogAlert'), art: 'thing-scroll_png', name: logs, dot: CLASSIC.news },
        shop_tool(arena_shop.classic, shop),
      ],
    }
  }

  private get contest(): LadderLook {
    const run = retrv('Acty2Proxy').get_acty(CONTEST)
    // filter drops a missing period: with no run the text is one line, without an empty one after
    // it.
    const words = [Lang.jjc01, run && period(run)].filter(Boolean).join('\n')
    return { ...contest_look(), teams: [CLASSIC.defence], words, tools: this.contest_tools }
  }

  private get contest_tools(): Tool[] {
    // The gaps skip the labels at 1 to 4, which belong to the ladder's tools: logs is at 0, hall
    // at 5, bonus at 6.
    const [logs, , , , , hall, bonus] = Lang.arena_tools
    return [
      {
        to: 'JJCMRTAlert',
        // Goes through the proxy and not straight to the alert named in to.
        enter: () => retrv('JingJiProxy').open_contest_hall(),
        art: 'thing-crown_png',
        name: hall,
        dot: 'risk_jjc_mrt',
      },
      { ...popup('JJCLogAlert', { type: 1 }), art: 'thing-scroll_png', name: logs },
      {
        to: '',
        // The button is handed on to show_tip, and the bonus text is made at the tap.
        enter: (button) => Tools.show_tip(button, { type: 'textscro', flow: contest_bonus() }),
        art: 'thing-soul_png',
        name: bonus,
      },
      { ...popup('ZXSYPackageScreen', { act_id: CONTEST, pop: 1 }), art: 'thing-pouch_png', name: Lang.beibao },
    ]
  }
}
