import { Main } from '#core/Main'
import type { Request } from '#core/names/messages'
import type { FriendEntry } from '#core/names/messages/social'
import type { TextRun } from '#engine/text/look'
import { type Action, act } from '#ui/base/act'
import { popup } from '#ui/base/view'
import { write_line } from '#ui/text/write_line'
import skin from './HelpersAlert.skin.xml'
import { HelpRender } from './HelpRender'
import type { RowButton } from './PlayerRowRender'

/** After so many ms the friends have perhaps begun something new. */
const LATER = 300_000
/** What the window needs of the stage's height beside the list. */
const AROUND = 400

/** Friends whom she can help in an event, the closest ones first. A subclass says with what. */
export abstract class HelpersAlert<T extends FriendEntry, P = undefined> extends popup(skin)<P> {
  static override readonly oz_support = () => ['api.QINMI']

  protected readonly renderer: typeof HelpRender = HelpRender
  protected abstract readonly title: string
  protected abstract readonly friends: readonly T[]
  /** What it takes, and how often she still can. */
  protected abstract readonly notes: string | TextRun[]
  /** Who has helped whom. */
  protected abstract readonly log: Action
  /** Buys her another help, where that can be bought. */
  protected readonly buy: Action | undefined

  /** Asks for the friends again. */
  protected abstract readonly renew: Request

  protected abstract help(friend: T): RowButton

  override init_view_by_type(): void {
    this.alert_title_t.text = this.title
    this.paged.list.renderer = this.renderer
    this.paged.maxHeight = this.height - AROUND
    this.oz_evter(this.log_b, 'touchTap', () => act(this.log))
    this.oz_evter(this.buy_b, 'touchTap', () => act(this.buy))
    this.buy_b.present = !!this.buy
    this.oz_time(() => act(this.renew), this, LATER)
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const others = this.friends.filter(({ user_id }) => Number(user_id) !== Main.USER_ID)
    const closest = others.sort((a, b) => b.qinmi - a.qinmi)
    write_line(this.notes_t, this.notes)
    this.paged.set_data(closest.map((friend) => ({ ...friend, button: this.help(friend) })))
  }
}
