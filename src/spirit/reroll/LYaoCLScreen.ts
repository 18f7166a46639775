/*
 * Shows the growth of the spirit chosen in the strip and asks the server to roll it anew. What is
 * drawn follows from three things: the strip's spirit, the locks kept for its id, and whether she
 * wants to see more. The lock popup returns its keys through fresh_cview, which stores them before
 * drawing. A roll sends those keys along, after a question if cl_tips still asks for one.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { get_elf_skill_list } from '#spirit/state/describe'
import type { ElfRecord } from '#spirit/state/record'
import { growth_entries, lockable, rolling_price } from '#spirit/state/rerolling'
import { view } from '#ui/base/view'
import { amount_text } from '#ui/cells/amounts'
import { colors } from '#ui/theme/colors'
import { LYaoSkillRender } from '../common/LYaoSkillRender'
import skin from './LYaoCLScreen.skin.xml'
import { LYaoClAttrRender } from './LYaoClAttrRender'

/**
 * So many values are shown at first; a spirit with no more than these gets no more_b.
 */
const FEW = 6

/** A spirit's growth is rolled anew. Its locks last as long as the screen. */
export class LYaoCLScreen extends view(skin)<void> {
  static override readonly oz_support = () => ['api.ELFREFINELOCK', `data.${OZ_NETS.CS_LINGYAO_INFO}`]

  /**
   * Keyed by spirit id, so she can turn to another spirit and back without losing what she locked.
   */
  private readonly locks = new Map<number, readonly string[]>()
  private is_more_arrt = false

  override init_view(): void {
    const { strip_ui, back_ui } = this
    back_ui.add_sm_btn('', Lang.reroll_help)
    this.skill_list.renderer = LYaoSkillRender
    this.attr_list.renderer = LYaoClAttrRender
    strip_ui.on_change(() => this.draw())
    this.oz_evter(back_ui.back_b, 'touchTap', () => Tools.scene_change('TeamScreen', { type: 'elf' }))
    this.oz_evter(this.more_b, 'touchTap', () => {
      this.is_more_arrt = !this.is_more_arrt
      this.draw()
    })
    this.oz_evter(this.lock_b, 'touchTap', () => {
      const { spirit } = strip_ui
      // The popup needs the entries with their present locks to start from, and the record itself
      // for the price and for the id in its answer.
      if (spirit) Tools.pop_view('LYaoCLLockAlert', [growth_entries(spirit, this.locked(spirit)), spirit])
    })
    this.oz_evter(this.roll_b, 'touchTap', () => strip_ui.spirit && this.roll(strip_ui.spirit))
    this.draw()
  }

  /** After a roll, or with the keys that she locks on a spirit. */
  override fresh_cview(locked?: readonly [id: number, keys: readonly string[]]): void {
    // The pair spreads into key and value of Map.set. New keys replace the earlier ones of the
    // same spirit and are not added to them.
    if (locked) this.locks.set(...locked)
    this.draw()
  }

  private locked({ id }: ElfRecord): readonly string[] {
    return this.locks.get(id) ?? []
  }

  private draw(): void {
    const { spirit } = this.strip_ui
    if (!spirit) return
    const entries = growth_entries(spirit, this.locked(spirit))
    // The wish for more stays on when she turns to another spirit. With it on, a spirit with 8
    // entries gets the larger state, while one with 5 falls back to the plain one.
    this.currentState = this.is_more_arrt && entries.length > FEW ? 'more' : ''
    this.figure_ui.set_data(spirit)
    this.skill_list.data = get_elf_skill_list(spirit, { len: 0 }).filter(({ id }) => id)
    this.more_b.visible = entries.length > FEW
    this.more_b.label = Lang.reroll_more[Number(this.is_more_arrt)]
    this.attr_list.data = this.is_more_arrt ? entries : entries.slice(0, FEW)
    this.draw_cost(spirit)
  }

  private draw_cost(spirit: ElfRecord): void {
    const [price] = rolling_price(spirit.mid, this.locked(spirit).length)
    if (!price) return
    const owned = Tools.get_item_num(price.id)
    this.item_p.source = Tools.get_item_res(price.type, price.id)
    // The owned amount is red only below the price: 3 owned of 4 is red, 4 of 4 is green.
    this.cost_t.textFlow = [
      { text: amount_text(owned), style: { textColor: owned < price.num ? colors.red : colors.green } },
      { text: ` / ${price.num}` },
    ]
  }

  private roll(spirit: ElfRecord): void {
    const locked = this.locked(spirit)
    // The keys are joined when send runs, but the list was taken at the tap on roll_b, so a
    // question in between does not change what is locked.
    const send = (): void => Tools.cs_data({ t: OZ_NETS.CS_LINGYAO_CL, id: spirit.id, lock: locked.join('|') })
    // Counts the values that the roll may change: 10 growth values with 2 locked give 8.
    const skillCount = Object.keys(spirit.growth).length - locked.length
    // The limit is the number of lockable values and not of all growth values, since the popup
    // offers only the former. This check comes first, so a refused roll neither asks nor sends.
    if (locked.length >= lockable(spirit.mid).length) Tools.float(Lang.elfcl06)
    else if (retrv('LingYaoProxy').cl_tips) Tools.pop_view('LYaoCLAlert', { skillCount, cb: send })
    else send()
  }
}
