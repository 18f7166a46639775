/*
 * Shows a weapon's damage, attributes, enchantment and additions. `set_data` waits until the skin
 * is ready and then draws, so it may be called early. `enchanted_line` is exported for other
 * places that need the same coloured value.
 */
import { attributes } from '#core/battle/power/sources/rules'
import { retrv } from '#core/facade/proxies'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { TextRun } from '#engine/text/look'
import { widget } from '#ui/base/view'
import { AttrRender } from '#ui/cells/AttrRender'
import { colors } from '#ui/theme/colors'
import { enchant_tier, type SpaceWeapon } from '../state/weapon_rules'
import skin from './SpaceWeaponInfoUI.skin.xml'

/** By tier. */
const ENCHANT_COLOURS = [0x31be1e, 0x85c0f0, 0xab66e4, 0xff9638, 0xff2d2d]

/** A sentence with an enchantment in it, the value in the colour of its tier. */
export function enchanted_line(sentence: string, value: number): TextRun[] {
  // "Adds {0} harm" becomes three runs, with the value between "Adds " and " harm". Without a
  // placeholder the value goes to the end.
  const [before = '', after = ''] = sentence.split('{0}')
  // Tiers count from 1 and the colours from 0, so tier 3 takes the colour at index 2.
  const textColor = ENCHANT_COLOURS[enchant_tier(value) - 1]
  return [{ text: before }, { text: String(value), style: { textColor } }, { text: after }]
}

/** What a weapon adds. */
export class SpaceWeaponInfoUI extends widget(skin) {
  static readonly NEEDS = ['api.SPACEWEAPON', 'api.SPACEWEAPONADD', 'api.SPACEWEAPONENCHANT', 'api.SPACEWEAPONARTISAN']

  override pre_init(): void {
    // The third text is skipped, so the order in the language table matters.
    const [base, more, , enchantment] = Lang.spaceweapon11
    this.base_t.text = base
    this.more_t.text = more
    this.fumo_title_t.text = enchantment
    this.attr_list.renderer = AttrRender
  }

  set_data(weapon?: SpaceWeapon): void {
    // Without a weapon, what was drawn before stays.
    if (weapon) this.when_ready(() => this.draw(weapon))
  }

  private draw(weapon: SpaceWeapon): void {
    const row = ApiTool.getAPINode('SPACEWEAPONADD', { level: weapon.level })
    const lines = retrv('ClothesProxy').get_addition_txt(weapon)
    this.damage_t.text = Tools.format(Lang.spaceweapon12, row?.space_add ?? 0)
    this.attr_list.data = Object.entries(attributes(row?.add)).map(([attr, num]) => ({ attr, num, rw: 286 }))
    // An enchantment of 0 counts as none and gets the fixed text.
    this.fumo_t.textFlow = weapon.enchant ? enchanted_line(Lang.spaceweapon101, weapon.enchant) : Lang.spaceweapon108
    // Each line is a run of its own to keep its colour; every one but the first brings its line
    // break along.
    this.addition_t.textFlow = lines.length
      ? lines.map(({ txt, color }, place) => ({ text: `${place ? '\n' : ''}${txt}`, style: { textColor: color } }))
      : [{ text: Lang.spaceweapon78, style: { textColor: colors.softInk } }]
  }
}
