/*
 * Turns the type into a question for AskTextAlert: its wording, its random suggestions, its check
 * and the message to send. The field chosen from the type steers the rest, as children and
 * ZINVNAME rows use the same two field names.
 */
import { chance } from '#core/chance'
import { retrv } from '#core/facade/proxies'
import type { Id } from '#core/Main'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { AskTextAlert, type TextQuestion } from '#social/common/AskTextAlert'
import { NAME_FORM } from '../state/bonds'
import { LONGEST_NAME } from '../state/childhood'

/** Type 1 asks for a newborn's name, type 2 for a grown-up's title. */
export class HzEditPop extends AskTextAlert<{ type: 1 | 2; data: { id: Id } }> {
  static override readonly S_NAME = 'HzEditPop'
  static override readonly oz_support = () => ['api.ZINVNAME']

  protected question(): TextQuestion {
    const { id } = this.adata.data
    // The list keeps its ids as strings, hence the conversion; a child not found leaves the family
    // name in the hint empty.
    const family = retrv('PalaceProxy').hzs_list1.find((child) => child.id === String(id))?.xing ?? ''
    const field = this.adata.type === 1 ? 'name' : 'fenghao'
    const [title, prompt, hint] = field === 'name' ? Lang.child_name : Lang.child_title
    const is_free = (text: string): boolean => !retrv('PalaceProxy').hzs_list1.some((child) => child[field] === text)
    const offered = ApiTool.getAPI('ZINVNAME').map((row) => row[field])
    return {
      title,
      prompt,
      hint: Tools.format(hint, family),
      button: title,
      longest: LONGEST_NAME,
      filtered: true,
      // Draws only from offered names that no child in hzs_list1 bears, and gives an empty text
      // when none is left.
      random: () => chance.pick(offered.filter(is_free)) ?? '',
      objection: (text) => (NAME_FORM.test(text) ? undefined : Lang.st004),
      send: (text) =>
        field === 'name' ? { t: OZ_NETS.CS_HZ_CM, id, name: text } : { t: OZ_NETS.CS_HZ_CEFENG, id, fenghao: text },
    }
  }
}
