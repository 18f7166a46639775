/*
 * Asks for the name of a newly gained spirit by filling in the question of the general text alert.
 * The field starts with the spirit's own name, a random one can be drawn from the LYNAME table,
 * and confirming sends the text with the spirit's id. During the catching guide the other buttons
 * are held back.
 */
import { get_elf } from '#core/battle/lookup'
import { chance } from '#core/chance'
import { retrv } from '#core/facade/proxies'
import type { Id } from '#core/Main'
import { OZ_MARK } from '#core/names/common'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { TouchEvent } from '#engine/display/TouchEvent'
import { AskTextAlert, type TextQuestion } from '#social/common/AskTextAlert'
import { CATCHING_GUIDE } from '#spirit/state/catch_rules'
import { NAME_LENGTH } from '#spirit/state/record'

/** The first name of a spirit. While she is shown how to catch, she has to give one. */
export class LingYaoNameAlert extends AskTextAlert<{ id: Id }> {
  static override readonly S_NAME: string = 'LingYaoNameAlert'
  /**
   * Names the table that random draws from.
   */
  static override readonly oz_support = () => ['api.LYNAME']

  protected question(): TextQuestion {
    return {
      title: Lang.catch_naming,
      prompt: Lang.xgs44,
      empty: Lang.st011,
      longest: NAME_LENGTH,
      filtered: true,
      hint: `${Lang.zhuoyao13}\n${Tools.format(Lang.hzs16, NAME_LENGTH)}`,
      // A missing row gives an empty text instead of an error.
      random: () => chance.pick(ApiTool.getAPI('LYNAME'))?.ming ?? '',
      objection: (name) => (Tools.check_name_form(name) ? undefined : false),
      send: (name) => ({ t: OZ_NETS.CS_LINGYAO_NAME, name, id: this.adata.id }),
    }
  }

  /** Whoever writes nothing leaves the spirit its own name. */
  override init_view_by_type(): void {
    super.init_view_by_type()
    // Comes after the inherited setup, so that the name is put into a field already prepared. An
    // unknown spirit leaves it empty.
    this.input_et.text = get_elf(retrv('LingYaoProxy').get_elf_by_id(this.adata.id)?.mid ?? 0)?.elf_name ?? ''
  }

  override btn_click(event: TouchEvent): void {
    // In the guide, a press on anything but ok_b only shows the hint and never reaches the
    // inherited handler.
    if (event.currentTarget !== this.ok_b && OZ_MARK.IN_GUIDE === CATCHING_GUIDE) Tools.float(Lang.st011)
    else super.btn_click(event)
  }
}
