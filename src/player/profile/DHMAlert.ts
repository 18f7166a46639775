/*
 * Supplies the texts, the length limit and the request for a gift code, while `AskTextAlert` asks
 * the question.
 */
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { AskTextAlert, type TextQuestion } from '#social/common/AskTextAlert'

const LONGEST = 24

/** Takes a gift code. What it brings comes by mail. */
export class DHMAlert extends AskTextAlert {
  static override readonly S_NAME = 'DHMAlert'

  protected question(): TextQuestion {
    return {
      title: Lang.info_buttons[0],
      prompt: Lang.code_prompt,
      longest: LONGEST,
      hint: Lang.code_hint,
      button: Lang.code_button,
      // Builds the message from the typed code, which is passed on unchanged.
      send: (cdkey) => ({ t: OZ_NETS.CS_CDKEY, cdkey }),
    }
  }
}
