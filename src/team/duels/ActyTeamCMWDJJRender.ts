/*
 * Draws one side of a duel: name, career with level, power and the figure in its suit and on its
 * mount. Without a member the side shows its empty text. A tap on the figure opens the details of
 * whoever the row holds at that moment.
 */
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { whole } from '#social/state/chat/foreign'
import type { RoomMember } from '#stage/state/battle_setup/room_fighters'
import { CAREER_SUIT } from '#stage/state/battle_setup/room_fighters'
import { row } from '#ui/base/view'
import { amount_text } from '#ui/cells/amounts'
import { CareerFigure } from '../common/CareerFigure'
import { member_face } from '../state/rooms/member_face'
import skin from './ActyTeamCMWDJJRender.skin.xml'

const FIGURE = { x: 140, y: 380, scaleX: 0.34, scaleY: 0.34 }

/** One side of a duel. */
export class ActyTeamCMWDJJRender extends row(skin)<{ member: RoomMember | undefined }> {
  /**
   * One figure serves the row for good; new data is shown on it instead of building another.
   */
  private readonly figure = new CareerFigure()

  override init_render(): void {
    this.figure_g.addChild(Object.assign(this.figure, FIGURE))
    this.oz_evter(this.figure_g, 'touchTap', () => {
      const { member } = this.data ?? {}
      if (member) Tools.pop_view('ActyTeamDYAlert', { ...member, fangzhu_uid: 0 })
    })
  }

  override oz_dataChanged(): void {
    const { member } = this.data ?? {}
    this.member_g.visible = !!member
    this.empty_t.visible = !member
    // The old texts stay as they are, hidden with member_g.
    if (!member) return
    const { career_info, mount_info, sk_suit_id, zhanli } = member
    // An id or level that comes out as 0 falls back to 1, so the lookup and the figure get a
    // usable career.
    const id = whole(career_info?.id) || 1
    const level = whole(career_info?.level) || 1
    const mount = whole(mount_info?.id)
    this.name_t.text = Tools.cut_name(member_face(member).name, 7)
    this.career_t.text = `${ApiTool.getAPINode('CMWDUNLOCK', { type: id })?.name ?? ''} · ${Lang.dji}${level}`
    this.power_t.text = amount_text(whole(zhanli))
    this.figure.show({
      suit_id: whole(sk_suit_id) || CAREER_SUIT,
      dyes: {},
      career: { id, level },
      mount: mount ? { id: mount } : undefined,
    })
  }
}
