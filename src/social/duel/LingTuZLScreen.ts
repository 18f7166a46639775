/*
 * Runs the hand game's three lists under one set of tabs: friends, challenges received and prizes
 * waiting. The last two come whole from lingtu_zl_rank, while friends are fetched page by page
 * from FriendProxy. as stamps the step on each entry, and the row relies on it to choose its
 * button. Any notice about friends redraws tabs and list together.
 */
import type { Mediator } from '#core/facade/facade'
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import type { DuelEntry } from '#core/names/messages/social'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NOTICE } from '#core/names/notices'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { view } from '#ui/base/view'
import { duel_step } from '../state/duels'
import { friend_list } from '../state/friends'
import { LingTuZLFriendRender } from './LingTuZLFriendRender'
import skin from './LingTuZLScreen.skin.xml'

const { challenge, answer, claim } = duel_step

/**
 * Leaves out the ids that check_is_zskf knows and copies the rest, so the proxy's entries stay
 * without a type. Missing entries, such as a page not yet loaded, stay undefined.
 */
const as = (type: duel_step, entries?: readonly DuelEntry[]) =>
  entries?.filter(({ user_id }) => !Tools.check_is_zskf(user_id)).map((entry) => ({ ...entry, type }))

/** The hand game: friends to challenge, challenges to answer and prizes to take. It opens where something waits. */
export class LingTuZLScreen extends view(skin) implements Mediator {
  static override readonly oz_support = () => ['api.QINMI']

  override fullcover = true

  override init_view(): void {
    const { can_get, cq_result } = retrv('UnionProxy').lingtu_zl_rank
    this.paged.list.renderer = LingTuZLFriendRender
    this.tokens.set_data({ type: itemtype.ITEM, id: OZ_ITEM.lingtuq })
    this.oz_evter(this.back_b, 'touchTap', this.close_self)
    this.oz_mediator(this)
    // The tabs have to exist before one of them can be selected.
    this.fresh_tabs()
    // Challenges come before prizes: with both waiting it opens at 1, with only prizes at 2, with
    // neither at the friends.
    this.tab_ui.selectedIndex = can_get.length ? 1 : cq_result.length ? 2 : 0
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const { paged, tab_ui } = this
    const { can_get, cq_result } = retrv('UnionProxy').lingtu_zl_rank
    const friends = retrv('FriendProxy').lists[friend_list.friends]
    this.fresh_tabs()
    // The text for an empty list depends on the tab, so it is set before the new data.
    paged.empty = Lang.duel_none[tab_ui.selectedIndex] ?? ''
    paged.refreshSkin()
    // Friends pass a count and a way to ask for more, the other two a finished array.
    if (tab_ui.type === challenge)
      paged.set_data({ count: friends.count, ask: friends.ask, rows: (page) => as(challenge, friends.rows(page)) })
    else paged.set_data((tab_ui.type === answer ? as(answer, can_get) : as(claim, cq_result)) ?? [])
  }

  listNotificationInterests(): readonly string[] {
    return [OZ_NOTICE.UPDATE_FRIEND]
  }

  handleNotification(): void {
    this.fresh_cview()
  }

  private fresh_tabs(): void {
    const { can_get, cq_result } = retrv('UnionProxy').lingtu_zl_rank
    // The type is counted up from challenge, so the steps must follow each other in the order of
    // the tabs. The empty array stands for the friends, whose tab never gets a dot.
    const data = [[], can_get, cq_result].map(({ length }, place) => ({
      type: challenge + place,
      txt: Lang.duel_tabs[place],
      ts: length > 0,
    }))
    this.tab_ui.set_list({ data, turns: [this.paged] }, () => this.fresh_cview())
  }
}
