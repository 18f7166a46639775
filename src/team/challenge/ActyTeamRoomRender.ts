/*
 * Draws one seat of a room, either with its member or with a button to invite somebody. Each new
 * RoomSeat switches between the two groups and redraws the member, as a hero's picture or, in the
 * career challenge, as a CareerFigure that is built once and kept. The stage's height picks the
 * low layout and the figure's place. Taps lead on to the member's card, the hero choice or the
 * invitation list.
 */
import { retrv } from '#core/facade/proxies'
import { Main } from '#core/Main'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { plain } from '#core/tools/plain'
import { Tools } from '#core/tools/Tools'
import { whole } from '#social/state/chat/foreign'
import type { RoomMember } from '#stage/state/battle_setup/room_fighters'
import { CAREER_SUIT } from '#stage/state/battle_setup/room_fighters'
import { row } from '#ui/base/view'
import { amount_text } from '#ui/cells/amounts'
import { CareerFigure } from '../common/CareerFigure'
import { CAREER_ACT, SIX_PATHS_ACT } from '../state/challenge/variants'
import { member_face } from '../state/rooms/member_face'
import skin from './ActyTeamRoomRender.skin.xml'

/** A seat, with its member if there is one. */
interface RoomSeat {
  member: RoomMember | undefined
  owner: number
}

const FIGURE = { y: 280, scale: 0.27 }
const LOW_FIGURE = { y: 136, scale: 0.13 }
/** Who rides is drawn smaller: her mount stays in her seat, and her head below the word that she is ready. */
const RIDER = 0.87
/** A stage below this height leaves the seats less room. */
const LOW = 1180
/**
 * Shared with the room's screen, so that seats and their surroundings change layout at the same
 * height: 1179 is low, 1180 is not.
 */
export const is_low = (height: number): boolean => height < LOW
const LONGEST_SERVER = 10
/** Where she chooses whom she brings; by default among her heroes. */
const PICKERS: Readonly<Record<number, 'ActyTeamLDCZSelect' | 'ActyTeamRoleSelect'>> = {
  [SIX_PATHS_ACT]: 'ActyTeamLDCZSelect',
  [CAREER_ACT]: 'ActyTeamRoleSelect',
}

export class ActyTeamRoomRender extends row(skin)<RoomSeat> {
  private career: CareerFigure | undefined
  private low = false

  override init_render(): void {
    this.oz_fit((height) => {
      // Kept for draw_figure(), which chooses the figure's place and scale by it.
      this.low = is_low(height)
      this.currentState = this.low ? 'low' : ''
    })
    this.oz_evter(this.add_b, 'touchTap', this.invite)
    this.oz_evter(this.change_b, 'touchTap', () =>
      Tools.pop_view(PICKERS[retrv('ActyTeamProxy').act_id] ?? 'ActyTeamCZSelect'),
    )
    for (const part of [this.figure_g, this.tx_ui]) this.oz_evter(part, 'touchTap', this.show_card)
  }

  override oz_dataChanged(): void {
    const { member, owner = 0 } = this.data ?? {}
    this.member_g.visible = !!member
    this.empty_g.visible = !member
    if (!member) return
    const face = member_face(member)
    // The uid is turned into a number first, because the strict comparison with owner would fail
    // on text.
    const owns = Number(member.uid) === owner
    this.owner_g.visible = owns
    // The owner starts the fight rather than reporting ready, so her seat never carries the word.
    this.ready_t.text = !owns && Number(member.readystate) === 1 ? Lang.room_seat_ready : ''
    this.tx_ui.show(face)
    this.name_t.text = face.name
    this.power_t.text = amount_text(whole(member.zhanli))
    this.server_t.text = plain(member.sname, LONGEST_SERVER)
    // Only her own seat offers the change of hero.
    this.change_b.visible = Number(member.uid) === Main.USER_ID
    // A missing zd_info or item_chose must not break the seat; any use above 0 shows the talisman,
    // whether for one battle or for all.
    const brings = whole(member.zd_info?.item_chose?.[OZ_ITEM.hzsf]) > 0
    this.item_p.source = brings ? 'thing-talisman_png' : ''
    this.draw_figure(member)
  }

  private draw_figure(member: RoomMember): void {
    const is_career = retrv('ActyTeamProxy').act_id === CAREER_ACT
    // Emptied for careers, as the figure takes the place of the picture.
    this.hero_p.source = is_career ? '' : Tools.get_mn_res(whole(member.czhero), 'role', whole(member.use_skin))
    if (!is_career) return
    // Later redraws use the same figure again; a new one each time would pile up in figure_g.
    this.career ??= this.figure_g.addChild(new CareerFigure())
    const { career_info, mount_info, sk_suit_id } = member
    const mount = whole(mount_info?.id)
    const { y, scale } = this.low ? LOW_FIGURE : FIGURE
    // With a mount the usual scale is 0.27 × 0.87 = 0.2349, and the low one 0.13 × 0.87 = 0.1131.
    const size = mount ? scale * RIDER : scale
    Object.assign(this.career, { x: 104, y, scaleX: size, scaleY: size })
    this.career.show({
      suit_id: whole(sk_suit_id) || CAREER_SUIT,
      dyes: {},
      career: { id: whole(career_info?.id) || 1, level: whole(career_info?.level) || 1 },
      mount: mount ? { id: mount } : undefined,
    })
  }

  private show_card(): void {
    const { member, owner } = this.data ?? {}
    // The seat's owner travels with the member's own data under fangzhu_uid.
    if (member) Tools.pop_view('ActyTeamDYAlert', { ...member, fangzhu_uid: owner ?? 0 })
  }

  private invite(): void {
    // Only the owner may invite; anybody else gets a message, and so does a tap before the seat
    // has data.
    if (this.data?.owner !== Main.USER_ID) {
      Tools.float(Lang.zdtz33)
      return
    }
    const { act_id } = retrv('ActyTeamProxy')
    Tools.pop_view('ActyTeamYQAlert', { net: [{ t: OZ_NETS.CS_ZDTZ_INVITE_LIST, type: 0, act_id }] })
  }
}
