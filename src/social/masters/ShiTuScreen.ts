/*
 * Serves as the entrance to the school: each button leads to a screen or sends the request for the
 * data behind it. Where the bonds button leads depends on the role held in ShiTuProxy. The mode
 * for ShiTuFindScreen is handed over through the proxy's shitufind_type and not as a parameter, so
 * it is set before going there. Refreshing touches only the two red dots.
 */
import { retrv } from '#core/facade/proxies'
import { scene_type } from '#core/names/modules'
import { OZ_NETS } from '#core/names/nets'
import { xuanxiu_type } from '#core/names/palace'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { view } from '#ui/base/view'
import { set_tishi } from '#ui/buttons/red_dot'
import { social_dots } from '../state/dots'
import { find_mode, school_role } from '../state/schools'
import skin from './ShiTuScreen.skin.xml'

const school = () => retrv('ShiTuProxy')

/** The school: her own bonds, the boards, the draw of masters and apprentices, and what she is asked. */
export class ShiTuScreen extends view(skin) {
  static override readonly music = 'music2'
  static override readonly oz_support = () => ['api.MASTERTASK', `data.${OZ_NETS.CS_SHITU_DATA}`]

  override init_view(): void {
    this.title_ui.btitle = Lang.shitu00
    this.title_ui.add_sm_btn('gzj')
    this.oz_evter(this.title_ui, 'touchTap', () => Tools.scene_change('MainScreen'))
    this.oz_evter(this.bond_b, 'touchTap', open_bonds)
    this.oz_evter(this.find_b, 'touchTap', find_master)
    this.oz_evter(this.shop_b, 'touchTap', () => Tools.jump(scene_type.pick, xuanxiu_type.shitu))
    this.oz_evter(this.pleas_b, 'touchTap', () => Tools.scene_change('ShiTuShenQingScreen'))
    this.fresh_cview()
  }

  override fresh_cview(): void {
    set_tishi(this.bond_b, Tools.get_tishi(social_dots.homework))
    set_tishi(this.pleas_b, Tools.get_tishi('risk_gzjian_shenqing'))
  }
}

function open_bonds(): void {
  const { shitu_type, shifu_info } = school()
  // Without a bond there is nothing to open, so a text floats. A master goes to her list, which
  // the proxy already holds; an apprentice has one bond only, whose details are requested by the
  // master's id.
  if (shitu_type === school_role.none) Tools.float(Lang.shitu81)
  else if (shitu_type === school_role.master) {
    school().shitufind_type = find_mode.own_apprentices
    Tools.scene_change('ShiTuFindScreen')
  } else Tools.cs_data({ t: OZ_NETS.CS_SHITU_SHITUMAIN, type: shitu_type, id: shifu_info?.master_id ?? 0 })
}

function find_master(): void {
  school().shitufind_type = find_mode.masters
  // Asks for the first page and leaves the scene alone: this function does not switch to the board
  // itself.
  Tools.cs_data({ t: OZ_NETS.CS_SHITU_BSSTINFO, type: find_mode.masters, page: 1 })
}
