/*
 * Asks her to confirm an enchantment that would replace the one already on the weapon. The
 * constructor does all the work: it hands the base alert its texts, with the lines of the present
 * enchantment between two others, and the request, which names the weapon and the item to use.
 */
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { TYAlertView } from '#ui/alerts/TYAlertView'
import { enchanted_line, SpaceWeaponInfoUI } from '../common/SpaceWeaponInfoUI'
import type { SpaceWeapon } from '../state/weapon_rules'

/** A new enchantment takes the place of the one before, even of a better one. */
export class SpaceWeaponFumoTishiAlert extends TYAlertView {
  static override readonly S_NAME = 'SpaceWeaponFumoTishiAlert'
  static override readonly oz_support = () => SpaceWeaponInfoUI.NEEDS

  constructor({ item, cost_id }: { item: SpaceWeapon; cost_id: number }) {
    super({
      title: Lang.spaceweapon102,
      param: [
        { text: `${Lang.spaceweapon103}\n` },
        ...enchanted_line(Lang.spaceweapon104, item.enchant),
        { text: `\n${Lang.spaceweapon105}` },
      ],
      tishi: Lang.spaceweapon106,
      exit_b: Lang.spaceweapon107,
      ok_b: Lang.spaceweapon91,
      request: { t: OZ_NETS.CS_SPACEWEAPON_FUMO, id: item.id, use_item: cost_id },
    })
  }
}
