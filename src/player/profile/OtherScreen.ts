/*
 * Draws another player's page from the record that `GameProxy` holds when the screen is made.
 * `init_view` fills the page once and wires the buttons, which send requests without changing the
 * page themselves. `fresh_cview` redraws just the block and friend buttons, as these depend on
 * lists that can change while the page is open.
 */
import { AppConfig } from '#core/config/AppConfig'
import { find_proxy, retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { read_dress } from '#core/tools/dress'
import { plain, signature } from '#core/tools/plain'
import { Tools } from '#core/tools/Tools'
import { LayerManager } from '#core/views/LayerManager'
import { face_of, server_line } from '#social/state/face'
import { is_friend } from '#social/state/friends'
import { view } from '#ui/base/view'
import { amount_text } from '#ui/cells/amounts'
import { Avatar } from '#ui/clothes/Avatar'
import skin from './OtherScreen.skin.xml'

const BLOCK = 1
const UNBLOCK = 2
const LONGEST_GUILD = 12

/** Another player at home, as she was when she was looked up. */
export class OtherScreen extends view(skin) {
  static override readonly is_aside = true
  static override readonly oz_support = () => [...Avatar.NEEDS, 'api.TXNAME', 'api.SCENE']
  /**
   * Runs without an instance, so it reads the record from `GameProxy` itself. Without a scene it
   * names no pictures.
   */
  static override readonly oz_pictures = () => {
    const { scene } = retrv('GameProxy').info ?? {}
    return scene ? AppConfig.get_main_scene(Number(scene)) : []
  }

  override screen_all = true
  /**
   * Read once, at construction: the record has to be in place before the screen is made, and a
   * later one put in its place does not alter this page.
   */
  private readonly info = retrv('GameProxy').info

  override init_view(): void {
    const { info, figure } = this
    const { clothes = [], scene, zhanli = 0, gh_name, qianming, old_names, chushi_name } = info ?? {}
    const face = face_of(info)
    const { ids, dyes } = read_dress(clothes)
    figure.set_scene(scene)
    figure.set_clothes_ids(ids, {}, dyes)
    this.title_bar.set_personal_title(Tools.format(Lang.other_title, face.name))
    this.tx_ui.show({ ...face, vip_bg: face.noble_id })
    this.name_t.text = face.name
    this.level_t.text = `${face.level}${Lang.ji} · ${server_line(face)}`
    this.title_ui.set_data(face.title_id, face.special)
    this.facts_t.text = Tools.format(
      Lang.other_facts,
      plain(gh_name ?? '', LONGEST_GUILD) || Lang.jz251,
      amount_text(zhanli),
    )
    this.line_t.text = signature(qianming)
    // Judged by the finished text, so a signature of which `signature` leaves nothing hides the
    // group as well.
    this.line_g.visible = !!this.line_t.text
    this.names_b.visible = !!old_names?.length
    this.oz_evter(this.title_bar, 'touchTap', this.back)
    this.oz_evter(this.names_b, 'touchTap', () =>
      Tools.show_tip(this.names_b, { type: 'oldName', initial_name: chushi_name?.name, old_name: old_names }),
    )
    this.oz_evter(this.chat_b, 'touchTap', () => Tools.open_pri_chat(face.user_id, { user_name: face.name }))
    this.oz_evter(this.add_b, 'touchTap', () => Tools.cs_data({ t: OZ_NETS.CS_FRIEND_SQING, to_id: face.user_id }))
    // The list is asked at the moment of the tap, so the request fits the present state even if
    // the button was drawn earlier.
    this.oz_evter(this.block_b, 'touchTap', () =>
      Tools.cs_data({ t: OZ_NETS.CS_PINGBI, to_id: face.user_id, genre: Tools.in_hmd(face.user_id) ? UNBLOCK : BLOCK }),
    )
    // Comes before `fresh_cview`, which asks the chat about this same player.
    if (info) retrv('ChatProxy').meet_all([info.user_id])
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const id = this.info?.user_id ?? 0
    // False becomes 0 and true 1, so the text for someone not blocked has to stand first.
    this.block_b.label = Lang.chat_block[Number(Tools.in_hmd(id))]
    // Searches and recommendations are known, too. Of her friends only some pages are, but the chat knows whom it has met.
    const listed = is_friend(find_proxy('FriendProxy')?.get_friend(id)?.guanxi)
    this.add_b.present = !listed && !retrv('ChatProxy').get_common_info(id)?.isFriend
  }

  private back(): void {
    // Goes back to the screen that she came from, such as a ranking, or to the main one if none
    // was noted.
    LayerManager.return_to(retrv('GameProxy').pre_other_scene || 'MainScreen')
  }
}
