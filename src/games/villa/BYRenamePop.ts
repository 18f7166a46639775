/*
 * Asks for a new name for the villa. The dialog itself belongs to the base class; this class
 * supplies its texts, the longest length, the check and the request, with the present name as the
 * prompt.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { AskTextAlert, type TextQuestion } from '#social/common/AskTextAlert'
import { LONGEST_NAME } from '../state/villa/rules'

/** Her villa gets another name. */
export class BYRenamePop extends AskTextAlert {
  static override readonly S_NAME = 'BYRenamePop'

  protected question(): TextQuestion {
    const { name = '' } = retrv('BieYuanProxy').by_data ?? {}
    return {
      title: Lang.villa_rename,
      prompt: name,
      empty: Lang.st014,
      longest: LONGEST_NAME,
      hint: Lang.villa_rename_rest,
      filtered: true,
      // A well-formed name gives undefined, a malformed one false.
      objection: (text) => (Tools.check_name_form(text) ? undefined : false),
      send: (text) => ({ t: OZ_NETS.CS_BIEYUAN_RENAME, name: text }),
    }
  }
}
