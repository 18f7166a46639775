import { retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { kind_of, type SpaceWeapon } from '../state/weapon_rules'

const wardrobe = () => retrv('ClothesProxy')

/** What a tie keeps her from doing: entries of the text `spaceweapon131`. */
export type Deed = 'sell' | 'decompose' | 'carry'
const DEEDS: Readonly<Record<Deed, number>> = { sell: 1, decompose: 2, carry: 3 }

/** Is it linked into another weapon, or are others linked into it? Then she is told. One that leads others may be carried. */
export function is_tied({ id, main_weapon_id }: SpaceWeapon, deed: Deed): boolean {
  const word = Lang.spaceweapon131[DEEDS[deed]]
  if (main_weapon_id) {
    const main = wardrobe().get_weapon(main_weapon_id)
    Tools.float(Tools.format(Lang.spaceweapon129, kind_of(main?.weapon_id ?? 0)?.name ?? main_weapon_id) + word)
    return true
  }
  const leads = deed !== 'carry' && wardrobe().get_weapon_gm(id).length > 0
  if (leads) Tools.float(Lang.spaceweapon130 + word)
  return leads
}

/** Lists the lineups that carry it. */
export function show_lineups({ id }: SpaceWeapon, title: string): void {
  Tools.pop_view('LYaoteamTipAlert', {
    dtitle: Lang.spaceweapon82,
    title,
    arr: retrv('HeroProxy').get_weapon_queue(id),
  })
}
