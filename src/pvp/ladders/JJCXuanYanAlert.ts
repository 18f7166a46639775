import { retrv } from '#core/facade/proxies'
import type { Request } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import type { TouchEvent } from '#engine/display/TouchEvent'
import { AskTextAlert, type TextQuestion } from '#social/common/AskTextAlert'
import { ask_to_save } from '#ui/alerts/ask_to_save'

const LONGEST = 20

interface Words {
  declaration: string
  send(declare: string): Request
}

/** What she tells everybody on a ladder; by default on that of the arena. */
export class JJCXuanYanAlert extends AskTextAlert<Words | undefined> {
  static override readonly S_NAME = 'JJCXuanYanAlert'

  /** What stood in the field when it opened. */
  private before = ''

  protected question = (): TextQuestion => ({
    title: Lang.arena_words,
    prompt: Lang.jjc49,
    text: (this.adata ?? retrv('JingJiProxy').classic).declaration,
    longest: LONGEST,
    clears: true,
    filtered: true,
    closes: true,
    send: (declare) => this.adata?.send(declare) ?? { t: OZ_NETS.CS_JJC_XUANYAN, declare },
  })

  override init_view_by_type(): void {
    super.init_view_by_type()
    this.before = this.input_et.text
  }

  /** What she has written is not lost when she closes it. */
  override btn_click(event: TouchEvent): void {
    const unchanged = this.input_et.text === this.before
    if (event.currentTarget === this.ok_b || unchanged) super.btn_click(event)
    else
      ask_to_save(
        Lang.jjc57,
        () => void this.submit(),
        () => this.close_self(),
      )
  }
}
