/*
 * Supplies the question for a shared text dialog, which adata turns into either the notice editor
 * or the renaming. The notice is sent as a request directly, while a new name first passes
 * confirm_name.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { AskTextAlert, type TextQuestion } from '#social/common/AskTextAlert'
import { LONGEST_NAME, LONGEST_NOTICE } from '../state/joining'

/** The leader gives the guild another name, or writes its notice. */
export class UnionTextAlert extends AskTextAlert<'name' | 'notice'> {
  static override readonly S_NAME = 'UnionTextAlert'

  protected question(): TextQuestion {
    const { gonggao } = retrv('UnionProxy')
    // The placeholder jz004 is not offered for editing: a guild still showing it starts with an
    // empty field.
    if (this.adata === 'notice')
      return {
        title: Lang.jz235[1],
        prompt: Lang.jz233,
        text: gonggao === Lang.jz004 ? '' : gonggao,
        longest: LONGEST_NOTICE,
        filtered: true,
        closes: true,
        send: (content) => ({ t: OZ_NETS.CS_UNION_GONGGAO, content }),
      }
    return {
      title: Lang.jz235[2],
      prompt: Lang.jz232,
      longest: LONGEST_NAME,
      hint: Lang.guild_rename_price,
      filtered: true,
      objection: (name) => (Tools.check_name_form(name) ? undefined : false),
      // Returns a function, not a request, so the confirmation comes in between.
      send: (name) => () => confirm_name(name),
    }
  }
}

function confirm_name(name: string): void {
  const request = { t: OZ_NETS.CS_UNION_RENAME, name }
  Tools.ask_first(Lang.jz026, request)
}
