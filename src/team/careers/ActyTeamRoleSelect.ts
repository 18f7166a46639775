/*
 * Popup with one tab for each career. Turning a tab redraws the name, level, lock text and figure,
 * and the button asks the server to put the shown career to use. The tabs are built from careers()
 * in its own order, so the selected index is also the index into that list. Nothing is changed
 * here: a tap either floats a refusal or sends a request.
 */
import { AppConfig } from '#core/config/AppConfig'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { CAREER_SUIT } from '#stage/state/battle_setup/room_fighters'
import { popup } from '#ui/base/view'
import { CareerFigure } from '../common/CareerFigure'
import { CAREER_ACT } from '../state/challenge/variants'
import skin from './ActyTeamRoleSelect.skin.xml'
import { career_lock, career_of, careers, own_suit, why_not_use } from './careers'

const FIGURE = { x: 288, y: 505, scaleX: 0.42, scaleY: 0.42 }

/** She has told the others that she is ready: nothing can be changed any more. */
const is_ready = (): boolean => AppConfig.CURR_SCENE_ID === 'ActyTeamRoomScreen' && retrv('ActyTeamProxy').is_ready

/** Chooses the career in which she fights. */
export class ActyTeamRoleSelect extends popup(skin) {
  static override readonly oz_support = () => ['api.CMWDUNLOCK', ...CareerFigure.NEEDS]

  private readonly figure = new CareerFigure()

  /**
   * Undefined when the index matches no row, for example while the list is empty. Both callers
   * return early then.
   */
  private get career() {
    return careers()[this.career_ui.selectedIndex]
  }

  override init_view_by_type(): void {
    this.figure_g.addChild(Object.assign(this.figure, FIGURE))
    const tabs = careers().map(({ name: txt, type }) => ({ txt, type }))
    this.career_ui.set_list({ data: tabs }, () => this.fresh_cview())
    this.oz_evter(this.use_b, 'touchTap', this.use)
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const { career } = this
    if (!career) return
    const { level, state } = career_of(career.type)
    this.name_t.text = `${career.name} · ${Lang.dji}${level}`
    this.about_t.text = career.text
    this.lock_t.text = career_lock(career)
    this.use_b.label = state ? Lang.zbcustom15[2] : Lang.teamrole06
    // The dimming only shows the refusal; use() works it out again at the tap, from the records as
    // they are by then.
    this.use_b.dimmed = !!why_not_use(career)
    this.figure.show({
      suit_id: own_suit() || CAREER_SUIT,
      career: { id: career.type, level },
      mount: retrv('ActyTeamProxy').get_cur_mount(),
    })
  }

  private use(): void {
    const { career } = this
    if (!career) return
    // Readiness is asked first, so a member who is ready hears that even where the career is also
    // locked.
    const refusal = is_ready() ? Lang.teamrole10 : why_not_use(career)
    if (refusal) Tools.float(refusal)
    else Tools.cs_data({ t: OZ_NETS.CS_ZDTZ_CAREER_USE, career_id: career.type, act_id: CAREER_ACT })
  }
}
