/*
 * Asks for a new name, and `adata` decides whose: with a child the typed name becomes a message,
 * without one it goes to `ask_rename`. `AskTextAlert` puts the question that is described here.
 */
import type { Id } from '#core/Main'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { NAME_FORM } from '#palace/state/bonds'
import { LONGEST_NAME as LONGEST_CHILD_NAME } from '#palace/state/childhood'
import { AskTextAlert, type TextQuestion } from '#social/common/AskTextAlert'
import { ask_rename, LONGEST_NAME } from '../state/XGSProxy'

/** A child that gets another name. */
interface Child {
  type: 'hz_rename'
  hz_name: string
  zinv_id: Id
}

/** Another name for the role, or for a child of hers. */
export class XGSRenamePop extends AskTextAlert<Child | undefined> {
  static override readonly S_NAME = 'XGSRenamePop'

  protected question(): TextQuestion {
    const child = this.adata
    return {
      title: Lang.rename,
      prompt: Lang.xgs44,
      filtered: true,
      longest: child ? LONGEST_CHILD_NAME : LONGEST_NAME,
      // Only a child's name is tested here against `NAME_FORM`; `undefined` means no objection.
      objection: (name) => (!child || NAME_FORM.test(name) ? undefined : Lang.st004),
      hint: Tools.format(child ? Lang.rename_child : Lang.rename_hint, child ? child.hz_name : LONGEST_NAME),
      // The role's branch returns a function instead of a message, leaving the request to
      // `ask_rename`.
      send: (name) => (child ? { t: OZ_NETS.CS_HZ_RENAME, zinv_id: child.zinv_id, name } : () => ask_rename(name)),
    }
  }
}
