/*
 * Card of another member or of herself, with buttons to ask for friendship and to send away. The
 * upper part is common to all challenges; below it the current act_id decides between a career
 * with its figure and a hero with attributes and weapon. Member data comes from outside and may
 * lack fields, so numbers pass through whole() and most gaps have a fallback. Only the send-away
 * button is worked out again on a refresh; the rest is drawn once.
 */
import { getAttrName } from '#core/battle/attr/display'
import { get_hero_type } from '#core/battle/lookup'
import { retrv } from '#core/facade/proxies'
import { Main } from '#core/Main'
import type { Row } from '#core/names/messages/fields'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { plain } from '#core/tools/plain'
import { Tools } from '#core/tools/Tools'
import { whole } from '#social/state/chat/foreign'
import type { RoomMember } from '#stage/state/battle_setup/room_fighters'
import { CAREER_SUIT } from '#stage/state/battle_setup/room_fighters'
import { popup } from '#ui/base/view'
import { AttrRender } from '#ui/cells/AttrRender'
import { amount_text } from '#ui/cells/amounts'
import { CareerFigure } from '../common/CareerFigure'
import { CAREER_ACT } from '../state/challenge/variants'
import { member_face } from '../state/rooms/member_face'
import skin from './ActyTeamDYAlert.skin.xml'

const FIGURE = { x: 124, y: 372, scaleX: 0.34, scaleY: 0.34 }
/** Names longer than this are cut. */
const LONGEST_GUILD = 12
/**
 * One colour for each enchant tier, the first for tier 1.
 */
const ENCHANT_COLOURS = [0x1c6256, 0x34609a, 0x7a4fa0, 0x7a4e16, 0xa32416]

/** The card of a room's member. `fangzhu_uid` is the owner's id, where there is a room. */
export class ActyTeamDYAlert extends popup(skin)<RoomMember & { fangzhu_uid?: number }> {
  static override readonly oz_support = () => [
    ...CareerFigure.NEEDS,
    ...['api.CMWDUNLOCK', 'api.SPACEWEAPONENCHANT', 'api.ACTZUDUITYPE'],
  ]

  override init_view_by_type(): void {
    const { uid } = this.adata
    this.attr_list.renderer = AttrRender
    // Marks whose card is open; on_remove() sets it back to 0, and the two have to stay paired.
    retrv('ChatProxy').chakan_uid = Number(uid)
    // Nobody can ask herself for friendship.
    this.add_b.present = Number(uid) !== Main.USER_ID
    this.oz_evter(this.add_b, 'touchTap', () => Tools.cs_data({ t: OZ_NETS.CS_FRIEND_SQING, to_id: uid }))
    this.oz_evter(this.out_b, 'touchTap', () =>
      Tools.cs_data({ t: OZ_NETS.CS_ZDTZ_TC, to_id: uid, act_id: retrv('ActyTeamProxy').act_id }),
    )
    this.draw_face()
    if (retrv('ActyTeamProxy').act_id === CAREER_ACT) this.draw_career()
    else this.draw_hero()
    this.fresh_cview()
  }

  /** Only the room's owner sends others away, as long as they are in it. */
  override fresh_cview(): void {
    const { uid, fangzhu_uid } = this.adata
    // Without a room fangzhu_uid is undefined, Number() makes it NaN, and NaN equals no id, so the
    // button stays hidden.
    const owns = Number(fangzhu_uid) === Main.USER_ID && Number(uid) !== Main.USER_ID
    // Both ids are turned into numbers before comparing, so text and number forms of one id match.
    // Once the member has left the room, a refresh hides the button.
    this.out_b.present = owns && retrv('ActyTeamProxy').zudui_room.some((member) => Number(member.uid) === Number(uid))
  }

  override on_remove(): void {
    retrv('ChatProxy').chakan_uid = 0
  }

  private draw_face(): void {
    const { sname, union_name, zhanli } = this.adata
    const face = member_face(this.adata)
    const server = Tools.format(Lang.kfjjc129, plain(sname, LONGEST_GUILD))
    // A name that comes out empty is replaced by the text for having no guild.
    const guild = Tools.format(Lang.kfjjc130, plain(union_name, LONGEST_GUILD) || Lang.jz216)
    this.tx_ui.show({ ...face, vip_bg: face.noble_id })
    this.name_t.text = face.name
    this.place_t.text = `${server}\n${guild}`
    this.power_t.text = `${Lang.zli} ${amount_text(whole(zhanli))}`
  }

  private draw_hero(): void {
    const { czhero, use_skin, attr = {}, zd_info = {}, csjj } = this.adata
    // Keys for which no attribute name is known are dropped, as the list could not label them.
    const known = Object.entries<unknown>(attr).filter(([key]) => getAttrName(key))
    const attributes = known.map(([key, value]) => ({ attr: key, num: Number(value) || 0 }))
    this.hero_p.source = Tools.get_mn_res(whole(czhero), 'role', whole(use_skin))
    this.kind_t.text = kind_name(whole(czhero))
    this.attr_list.data = attributes
    const enchant = whole((zd_info.spaceweapon as Row | undefined)?.enchant)
    // The tier whose row fits the enchant level; tier 1 when no row is found.
    const tier = Tools.cal_fd_api(ApiTool.getAPI('SPACEWEAPONENCHANT'), enchant, 'add_a')?.id ?? 1
    // Tiers count from 1 and the colours from 0: tier 3 takes index 2, which is 0x7a4fa0. A tier
    // past the fifth falls back to colour 0. An enchant of 0 shows the plain text instead.
    const weapon = enchant
      ? Tools.setStrColor(Lang.spaceweapon101, [enchant], [ENCHANT_COLOURS[tier - 1] ?? 0])
      : [{ text: Lang.zdtz46 }]
    const wings = `${Lang.zdtz43}：${whole(zd_info.zd_wing)}`
    this.weapon_t.textFlow = [{ text: `${Lang.zdtz21}：${whole(csjj)}\n${wings}\n` }, ...weapon]
  }

  private draw_career(): void {
    const { career_info, mount_info, sk_suit_id, csjj } = this.adata
    // A missing or zero id or level becomes 1, so there is a career to draw even for a member who
    // sent none.
    const career = { id: whole(career_info?.id) || 1, level: whole(career_info?.level) || 1 }
    const figure = Object.assign(new CareerFigure(), FIGURE)
    const mount = whole(mount_info?.id) ? { id: whole(mount_info?.id) } : undefined
    // Index 1 puts the figure above the group's first child and beneath the ones after it.
    this.figure_g.addChildAt(figure, 1)
    // No dyes are passed on, and without a suit of her own she is drawn in CAREER_SUIT.
    figure.show({ suit_id: whole(sk_suit_id) || CAREER_SUIT, dyes: {}, career, mount })
    const row = ApiTool.getAPINode('CMWDUNLOCK', { type: career.id })
    this.kind_t.text = `${row?.name ?? ''} ${career.level}${Lang.ji}`
    // The career card has no attribute rows, so the list is given an empty one.
    this.attr_list.data = []
    this.weapon_t.text = `${Lang.zdtz21}：${whole(csjj)}\n${row?.text ?? ''}`
  }
}

/** What a hero is for in a room: on the six paths each has a name of its own. */
function kind_name(hero: number): string {
  const type = get_hero_type(hero)
  // A name for this very hero wins over the name for her type; with neither the line is empty.
  return Lang.ldteam06[hero] ?? Lang.zdtz16[type] ?? ''
}
