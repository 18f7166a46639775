/** What the list of the dress-up screen shows. */
import { retrv } from '#core/facade/proxies'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import type { ClothCard } from '../common/ClothCardRender'
import { is_dyeable } from '../state/dye'
import { is_space_slot, outfit_key, space2id, TRAITS } from '../state/outfit'
import type { ClothRecord } from '../state/records'

/**
 * Cards made from a ClothRecord leave the two extra fields unset; outfit_cards fills both.
 */
export interface DressCard extends ClothCard {
  /** Of an outfit. */
  clothes_id?: readonly number[]
  tz_id?: number
}

const wardrobe = () => retrv('ClothesProxy')

/**
 * colorid counts from 1: colour 3 takes dye_names[2], while 0 would read index -1 and leave the
 * flag undefined. Whether the card is on is looked up in the tier to which the type belongs.
 */
const card_of = ({ cloth_id, colorid, new: fresh = false }: ClothRecord, type: number): DressCard => ({
  cloth_id,
  new: fresh,
  flag: Lang.dye_names[colorid - 1],
  on: wardrobe().tier(is_space_slot(type)).worn.includes(cloth_id),
})

function passes_filter({ cloth_id }: ClothRecord): boolean {
  // Selected traits must all be present: with places 0 and 4 selected, the row needs both of those
  // and the other traits are not looked at. With nothing selected every garment passes, even one
  // without a CLOTH row.
  const cloth = ApiTool.getAPINode('CLOTH', { id: cloth_id })
  return TRAITS.every((trait, place) => !wardrobe().select_index.includes(place) || cloth?.[trait])
}

export const cloth_cards = (type: number): DressCard[] =>
  wardrobe()
    .get_type_cloth(type)
    .filter(passes_filter)
    .map((record) => card_of(record, type))

/**
 * An outfit is on when the key built from its garments equals the key of the tier, so the set is
 * compared as a whole and one shared piece is not enough.
 */
export const outfit_cards = (type: number): DressCard[] =>
  wardrobe()
    .get_outfits(type)
    .map(({ id, cloth_id, clothes_id = [], suit_name }) => ({
      tz_id: id,
      cloth_id,
      clothes_id,
      name: suit_name,
      no_tip: true,
      on: outfit_key(clothes_id) === wardrobe().tier(is_space_slot(type)).key,
    }))

/** The piece of this suit comes first. */
export function dyeable_cards(type: number, suit_id?: number): DressCard[] {
  // Number turns false into 0 and true into 1, so pieces of the given suit sort ahead of the rest.
  // The sort is stable, which keeps the proxy's order within both groups, and it works on the
  // array that filter made, so the proxy's own list is not reordered.
  const rank = ({ cloth_id }: ClothRecord) => Number(space2id(cloth_id) !== suit_id)
  return wardrobe()
    .get_type_cloth(type)
    .filter(is_dyeable)
    .sort((one, other) => rank(one) - rank(other))
    .map((record) => card_of(record, type))
}
