/*
 * Turns the shared text question into today's note, to be written or, once sent, reread. The
 * proxy's current_day_content decides which: empty means the field and the button work, filled
 * means both are closed.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { AskTextAlert, type TextQuestion } from '../common/AskTextAlert'
import { explain_window } from '../common/RulesUI'
import { LONGEST_NOTE } from '../state/companions'

/**
 * Read anew at each call, so the texts and the send step see the proxy's present state.
 */
const bond = () => retrv('TongPaoProxy')

/** Today's note to her companion. Once it is sent it can only be read. */
export class TongPaoJiYuAlert extends AskTextAlert {
  static override readonly S_NAME = 'TongPaoJiYuAlert'

  override init_view_by_type(): void {
    super.init_view_by_type()
    explain_window(this.alert_title_t, 'IntimateFriendmail')
    // The base method has to run first, since these lines change the field and the button that it
    // has set up.
    const { current_day_content: sent } = bond()
    this.ok_b.present = !sent
    if (sent) {
      this.input_et.text = sent
      this.input_et.touchEnabled = false
    }
  }

  protected question(): TextQuestion {
    const sent = !!bond().current_day_content
    return {
      title: Lang.companion_deeds[0] ?? '',
      prompt: Lang.tongpao020,
      empty: Lang.tongpao021,
      longest: LONGEST_NOTE,
      filtered: true,
      hint: sent ? Lang.tongpao024 : '',
      // Gives back a function instead of a request, so that the question with the companion's name
      // comes before the note goes out.
      send: (content) => () =>
        Tools.ask_first(Tools.setStrColor(Lang.tongpao022, [bond().tp_info?.other?.name]), {
          t: OZ_NETS.CS_TONGPAO_SEND_JIYU,
          content,
        }),
    }
  }
}
