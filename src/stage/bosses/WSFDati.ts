/*
 * Shows the daily quiz and sends her choices to the server. Taps only send messages; what is
 * displayed is read from WSFProxy in fresh_cview, which has to run again for a new question or
 * result to appear.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_MARK } from '#core/names/common'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import { QUESTIONS, quiz_state } from '../state/bosses/boss_rules'
import skin from './WSFDati.skin.xml'

/** The guide's mark while it teaches what has opened. */
const LESSON = 20

/** The quiz of the day: five questions, and each right answer strengthens her against the bosses until midnight. */
export class WSFDati extends popup(skin) {
  static override readonly oz_support = () => ['api.WENSHUBUFF', `data.${OZ_NETS.CS_WSF_MAIN}`]

  override init_view_by_type(): void {
    // Answers are numbered from 1 for the server: the first button sends aid 1, the fourth aid 4.
    // The order of `choices` therefore matters, and the labels below rely on it too.
    for (const [place, button] of this.choices.entries())
      this.oz_evter(button, 'touchTap', () => Tools.cs_data({ t: OZ_NETS.CS_WSF_DATI, aid: place + 1 }))
    this.oz_evter(this.accept_b, 'touchTap', this.accept)
    this.oz_evter(this.decline_b, 'touchTap', this.decline)
    this.fresh_cview()
  }

  private get choices() {
    return [this.first_b, this.second_b, this.third_b, this.fourth_b]
  }

  private accept(): void {
    // Sent as 1 or 0, and 1 only while the guide stands at this very lesson.
    const in_guide = Number(OZ_MARK.IN_GUIDE === LESSON)
    Tools.cs_data({ t: OZ_NETS.CS_WSF_XUANZE, type: 1, in_guide })
  }

  /**
   * The popup closes first; the refusal itself is handed to ask_first together with its question.
   */
  private decline(): void {
    this.close_self()
    Tools.ask_first(Lang.wsf28, { t: OZ_NETS.CS_WSF_XUANZE, type: 0 })
  }

  /**
   * A present question wins over the offer and the closing texts. The counter shows the question
   * being asked, so with one answered it starts with 2.
   */
  override fresh_cview(): void {
    const { wsf_info, quiz_text } = retrv('WSFProxy')
    const { state, answered_num, question } = wsf_info.quiz
    const offered = state === quiz_state.offered
    const done = state === quiz_state.taken ? `${Lang.boss_quiz_done}\n${quiz_text}` : Lang.boss_quiz_none
    const prize = question && ApiTool.getAPINode('WENSHUBUFF', { id: question.buff })?.describe
    this.offer_g.present = offered
    this.choice_g.present = this.count_t.present = this.prize_t.present = !!question
    this.count_t.text = `${answered_num + 1}/${QUESTIONS}`
    this.guess_t.text = question?.guess ?? (offered ? Lang.wsf25 : done)
    this.prize_t.text = Tools.format(Lang.boss_quiz_prize, prize ?? '')
    for (const [place, button] of this.choices.entries()) button.label = question?.choices[place] ?? ''
  }
}
