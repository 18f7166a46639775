/*
 * Asks for a new name for a spirit and sends it. The shared window runs the dialogue; here come
 * its texts, the limit on length, the check of the form and the request.
 */
import type { Id } from '#core/Main'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { AskTextAlert, type TextQuestion } from '#social/common/AskTextAlert'
import { NAME_LENGTH, RENAME_GOLD } from '#spirit/state/record'

/** Another name for a spirit. */
export class LYaoRename extends AskTextAlert<Id> {
  static override readonly S_NAME: string = 'LYaoRename'

  protected question(): TextQuestion {
    return {
      title: Lang.spirit_entries.rename,
      prompt: Lang.xgs44,
      empty: `${Lang.st008}${NAME_LENGTH}`,
      longest: NAME_LENGTH,
      filtered: true,
      hint: `${Lang.ly010}${RENAME_GOLD}${Lang.ybao}\n${Tools.format(Lang.hzs16, NAME_LENGTH)}`,
      // undefined lets the name pass, while a malformed one is answered with false and not with a
      // text.
      objection: (name) => (Tools.check_name_form(name) ? undefined : false),
      // The window was opened with the id of the spirit as its data.
      send: (name) => ({ t: OZ_NETS.CS_LINGYAO_RENAME, name, id: this.adata }),
    }
  }
}
