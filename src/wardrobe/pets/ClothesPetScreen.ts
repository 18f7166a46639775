/*
 * Lists every pet in CATMAIN and shows the selected one beside the avatar. fresh_cview rebuilds
 * the cards from the wardrobe's records, and chosen reads the list's selected index into that same
 * array, so both must keep one order. A tap on a card changes the pet beside her and the buttons,
 * which then act on the chosen card: they open its details, open growth or crafting, or ask the
 * server to let it follow.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { view } from '#ui/base/view'
import { set_tishi } from '#ui/buttons/red_dot'
import { Avatar } from '#ui/clothes/Avatar'
import { ClothesPetRender, type PetCard } from './ClothesPetRender'
import skin from './ClothesPetScreen.skin.xml'

/** What the list hides below her hem, and what is free above her head. */
const FLOOR = 380
const HEAD = 180

const wardrobe = () => retrv('ClothesProxy')

/** Where she chooses the pet that follows her, wins new ones and raises them. */
export class ClothesPetScreen extends view(skin)<undefined> {
  static override readonly oz_support = () => [...Avatar.NEEDS, 'api.CATLEVEL']

  private cards: PetCard[] = []

  private get chosen(): PetCard | undefined {
    return this.cards[this.pet_list.selectedIndex]
  }

  override init_view(): void {
    const { avatar, pet_list } = this
    // The avatar gets the height between the two margins: 1280 leaves 1280 - 380 - 180 = 720.
    this.oz_fit((height) => avatar.stand(height - FLOOR - HEAD, FLOOR))
    avatar.set_clothes_ids(wardrobe().show_avatar)
    avatar.open_pet_move()
    pet_list.renderer = ClothesPetRender
    this.oz_evter(pet_list, 'itemTap', this.show_pet)
    this.oz_evter(this.back_ui.back_b, 'touchTap', () => Tools.scene_change('NHZhuangBanScreen'))
    this.oz_evter(this.about_b, 'touchTap', () => this.chosen && Tools.pop_view('MmwyXQAlert', this.chosen.id))
    this.oz_evter(this.grow_b, 'touchTap', this.grow)
    this.oz_evter(this.follow_b, 'touchTap', this.follow)
    this.fresh_cview()
    // Needs the cards that fresh_cview has just built. With no pet following, the search gives -1
    // and the first card is selected.
    const following = this.cards.findIndex(({ id }) => id === wardrobe()._curr_pet_id)
    pet_list.selectedIndex = Math.max(0, following)
    this.show_pet()
  }

  override fresh_cview(): void {
    const { pets, _curr_pet_id } = wardrobe()
    // Remembered here and set again after the data is replaced, so a refresh keeps her choice.
    const { selectedIndex } = this.pet_list
    this.cards = (ApiTool.getAPI('CATMAIN') ?? []).map(({ id }) => {
      const pet = pets[id]
      // Following comes before helping: a pet that does both shows only pet_following.
      const flag = id === _curr_pet_id ? Lang.pet_following : pet?.is_assist ? Lang.spacesq03 : ''
      return { id, get: !!pet, flag }
    })
    this.pet_list.data = this.cards
    this.pet_list.selectedIndex = selectedIndex
    this.fresh_buttons()
  }

  private fresh_buttons(): void {
    const { chosen } = this
    this.grow_b.label = chosen?.get ? Lang.pet_grow : Lang.pet_craft
    this.follow_b.dimmed = !chosen?.get
    set_tishi(this.grow_b, chosen && Tools.get_tishi(`cloth_pet_yc${chosen.id}`))
  }

  /** Beside her, where she has put it or where pets like it stand. */
  private show_pet(): void {
    const { chosen, avatar } = this
    if (!chosen) return
    // A saved position wins; a pet without a record, or with no position in it, stands at the
    // default for its id.
    const position = wardrobe().get_pet_by_id(chosen.id)?.position ?? wardrobe().get_pet_dft_pos(chosen.id)
    avatar.set_curr_pet_status()
    avatar.set_pet({ pet_id: chosen.id, position })
    this.fresh_buttons()
  }

  private grow(): void {
    const { chosen, cards } = this
    if (!chosen) return
    // Only pets she has are passed on, so the arrows of the growth popup never reach one that is
    // still to be crafted.
    if (chosen.get) Tools.pop_view('ClothesPetSJAlert', { arr: cards.filter(({ get }) => get), id: chosen.id })
    else Tools.pop_view('ClothesPetJFAlert', chosen.id)
  }

  private follow(): void {
    const { chosen, avatar } = this
    // The position is read from the avatar at the tap, not taken from the saved record.
    if (chosen) Tools.cs_data({ t: OZ_NETS.CS_PET_GS, pet_id: chosen.id, position: avatar.get_pet_info() })
  }
}
