import { with_profile } from '#activity/common/with_profile'
import type { Request } from '#core/names/messages'
import { Lang } from '#core/tables/Lang'
import { may_like } from '#core/tools/likes'
import { Tools } from '#core/tools/Tools'
import { OZSimpleMediator } from '#ui/base/OZSimpleMediator'
import { widget } from '#ui/base/view'
import { season_asks } from '../state/season_asks'
import { season } from '../state/seasons'
import skin from './SeasonFameUI.skin.xml'

/** Between two seasons: the best of the last one, of whom one gets a heart a day. A subclass says of which. */
export abstract class SeasonFameUI extends widget(skin) {
  protected abstract readonly actid: number
  /** Asks for them. */
  protected abstract readonly ask: Request
  /** The captions of its lists, where it has several. */
  protected readonly captions: readonly string[] = ['']
  /** What it says when nobody is in it. */
  protected readonly empty: string = Lang.rank_empty

  override pre_init(): void {
    const { tab_ui, captions } = this
    this.oz_mediator(new OZSimpleMediator(this))
    this.fame.empty = this.empty
    tab_ui.present = captions.length > 1
    tab_ui.set_list({ data: captions.map((txt, type) => ({ txt, type })) }, this.turn, this)
    this.fresh_cview()
    Tools.cs_data(this.ask)
  }

  fresh_cview(): void {
    const list = this.tab_ui.selectedIndex
    const { entries = [], given } = season(this.actid).fame[list] ?? {}
    this.fame.set_data({
      entries: entries.map(with_profile),
      may: may_like(given),
      like: ({ user_id = 0 }) => season_asks(this.actid).like({ id: user_id, list: list + 1 }),
      turned: (entry) => season(this.actid).look_up(entry),
    })
  }

  private turn(list: number): void {
    const [first] = season(this.actid).fame[list]?.entries ?? []
    this.fame.rewind()
    this.fresh_cview()
    if (first) season(this.actid).look_up(first)
  }
}
