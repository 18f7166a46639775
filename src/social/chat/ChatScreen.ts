import { WebTool } from '#core/chat/WebTool'
import { AppConfig } from '#core/config/AppConfig'
import { find_proxy, retrv } from '#core/facade/proxies'
import { type Id, Main } from '#core/Main'
import { MSG_TYPE, OZ_WEB_CONST, WEB_CHAT } from '#core/names/chat'
import { MODULE_NAME } from '#core/names/modules'
import { OZ_NETS } from '#core/names/nets'
import { OZ_TAG } from '#core/names/tags'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { LayerManager } from '#core/views/LayerManager'
import { OZSimpleMediator } from '#ui/base/OZSimpleMediator'
import { view } from '#ui/base/view'
import { go, scene } from '#ui/base/ways'
import type { EmojiItem } from '../state/chat/emoji'
import type { Line } from '../state/chat/foreign'
import { is_own, key_of } from '../state/chat/Lines'
import skin from './ChatScreen.skin.xml'
import { type Channel, channels, room_name } from './channels'

/** What announcements and offers name. */
const TABLES = 'KEEPSAKE CLOTH CLOTH_SUIT_CONFIG ZINVSKILL'.split(' ')
/** Events with red packets. */
const RAIN = 60
const PAIRS = 153
/** Where the list begins: under the tabs, the room's plate, the strip of partners. */
const TOP = { tabs: 204, plate: 270, strip: 372 }
const FOOT = 124
const FADE = 800

const chat = () => retrv('ChatProxy')

interface Param {
  /** The player of a private talk. */
  to_id?: Id
  /** The scene that she left for the chat, when she comes back to it from a player's page. */
  from?: string
}

/** From where she came to the chat. A player at whom she has looked on the way, or in the chat itself, changes nothing. */
function way_in(): string | undefined {
  const { PREV_SCENE_ID } = AppConfig
  const from = PREV_SCENE_ID === 'OtherScreen' ? retrv('GameProxy').pre_other_scene : PREV_SCENE_ID
  return from === 'ChatScreen' ? LayerManager.entered(from)?.param?.from : from
}

/** The chat's channels, one at a time. With `to_id` it opens on the private talk with that player. */
export class ChatScreen extends view(skin)<Param | undefined> {
  static override readonly oz_support = () => TABLES.map((name) => `api.${name}`)

  private channels = channels()
  private readonly from = this.adata?.from ?? way_in()

  private get channel(): Channel | undefined {
    return this.channels[this.tab_ui.selectedIndex]
  }

  private get is_private(): boolean {
    return this.channel?.type === MSG_TYPE.private
  }

  /** The queue on show; empty where there is none. */
  private get key(): string {
    const { channel, partners_ui } = this
    if (this.is_private) return partners_ui.user_id ? `SL${partners_ui.user_id}` : ''
    return !channel || channel.shut ? '' : channel.type
  }

  override init_view(): void {
    const { input_ui, list_ui, partners_ui } = this
    this.title_ui.btitle = Lang.chat_title
    partners_ui.on_change = () => this.open_list()
    input_ui.on_resize = () => {
      list_ui.bottom = this.channel?.tip ? FOOT : input_ui.height
      list_ui.to_end()
    }
    this.oz_mediator(new OZSimpleMediator(this))
    this.oz_evter(this.title_ui, 'touchTap', this.back)
    this.oz_evter(list_ui, 'touchTap', () => input_ui.show_panel(false))
    this.oz_evter(this.fzp_b, 'touchTap', () => Tools.pop_view('ChatFzpAlert'))
    this.oz_evter(
      this.room_b,
      'touchTap',
      () => WebTool.check_socket() && WebTool.web_msg('', OZ_WEB_CONST.OZ_WEB_ROOMS),
    )
    this.oz_evter(this.settings_b, 'touchTap', () => Tools.pop_view('ChatPriSet'))
    this.oz_evter(
      this.manage_b,
      'touchTap',
      () => chat().check_enabel(MSG_TYPE.private, true) && this.edit(!partners_ui.editing),
    )
    this.oz_evter(this.rain_b, 'touchTap', open_rain)
    this.oz_evter(this.pairs_b, 'touchTap', () => go(scene('Acty153HBScreen')))
    this.oz_evter(this.assembly_b, 'touchTap', open_assembly)
    for (const type of [MSG_TYPE.world, MSG_TYPE.fightarea])
      if (this.channels.some((each) => each.type === type)) chat().get_msg_type(type)
    this.fresh_tabs()
    this.turn_to(this.adata)
  }

  /** Back from a partner's page she goes on talking to her. */
  override way_back(): Param {
    const { from } = this
    const { user_id } = this.partners_ui
    return this.is_private && user_id ? { to_id: user_id, from } : { from }
  }

  /** To the talk with that player, or else to the channel that she saw last. */
  private turn_to(partner?: Param): void {
    const first = partner?.to_id ? MSG_TYPE.private : chat().last_type
    this.partners_ui.user_id = Number(partner?.to_id) || 0
    this.tab_ui.selectedIndex = Math.max(
      0,
      this.channels.findIndex(({ type }) => type === first),
    )
    this.open_tab()
  }

  /**
   * A line that has come, an emoji that was tapped, a partner, or a channel whose lines are new. Without a body, with "kanjia" and
   * with "people" only what the rows show has changed.
   */
  override fresh_cview(body?: Line | { express: EmojiItem } | { to_id: Id } | string): void {
    if (typeof body === 'object' && 'content' in body) this.take(body)
    else if (typeof body === 'object' && 'express' in body) this.input_ui.take(body.express)
    else if (typeof body === 'object') this.turn_to(body)
    else if (body === this.channel?.type) this.open_list()
    else if (!body || body === 'kanjia' || body === 'people') this.list_ui.redraw()
    this.fresh_guild()
    this.fresh_tabs()
  }

  /** She may have joined a guild while she is here, or lost hers. */
  private fresh_guild(): void {
    const { channel } = this
    const guild = channels().find(({ type }) => type === MSG_TYPE.union)
    if (!guild || this.channels.some(({ type, shut }) => type === guild.type && shut === guild.shut)) return
    this.channels = this.channels.map((each) => (each.type === guild.type ? guild : each))
    if (channel?.type === guild.type) this.open_tab()
  }

  private take(line: Line): void {
    const was = this.key
    if (this.is_private) this.partners_ui.rebuild()
    if (was !== this.key) this.open_list()
    else if (key_of(line) === was) this.list_ui.add(line)
    if (line.other !== WEB_CHAT.zhangzui || !(is_own(line) || line.to_id === Main.USER_ID)) return
    this.input_ui.fresh_button()
    this.oz_remove_tween(this.muted_t)
    const stamp = this.oz_tween(this.muted_t).set({ visible: true, alpha: 0 })
    stamp.to({ alpha: 1 }, FADE).wait(FADE).to({ alpha: 0 }, FADE).set({ visible: false })
  }

  private fresh_tabs(): void {
    const { channels, partners_ui, key } = this
    if (this.is_private) partners_ui.rebuild()
    const data = channels.map(({ type, name }) => ({ type, txt: name, ts: chat().get_unread(type) > 0 }))
    this.tab_ui.set_list({ data, width: 104 }, this.open_tab, this)
    if (key !== this.key) this.open_list()
  }

  private open_tab(): void {
    const { channel, is_private } = this
    if (!channel) return
    const { type, tip } = channel
    const world = type === MSG_TYPE.world
    const guild = type === MSG_TYPE.union
    const events = retrv('Acty2Proxy')
    const open = world || type === MSG_TYPE.chat
    chat().last_type = type
    if (guild) retrv('UnionProxy').send_union_msg()
    if (is_private) Tools.cs_data({ t: OZ_NETS.CS_PINGBI_LIST, type: 2, skip: true })
    this.bar_g.visible = open
    this.room_b.present = world
    this.fzp_b.present = AppConfig.GameLanguage !== OZ_TAG.GT_LAN_TW
    this.partners_ui.visible = this.tools_g.visible = is_private
    this.rain_b.present = open && events.check_act_open_by_type(RAIN)
    this.pairs_b.present = world && events.check_act_open_by_type(PAIRS, 2)
    this.assembly_b.present = guild && !tip && !!chat().assembly_id
    this.tip_t.text = tip
    this.tip_g.visible = !!tip
    this.input_ui.visible = !tip
    this.list_ui.top = is_private ? TOP.strip : open ? TOP.plate : TOP.tabs
    this.input_ui.show_panel(false)
    this.edit(false)
    this.open_list()
    this.partners_ui.reveal()
  }

  private open_list(): void {
    const { channel, is_private, partners_ui } = this
    if (!channel) return
    if (is_private) partners_ui.rebuild()
    this.place_t.text = channel.type === MSG_TYPE.world ? room_name() : Lang.lt013
    this.list_ui.open(this.key, channel.renderer, channel.empty)
    this.input_ui.address(channel.type, is_private ? partners_ui.user_id : 0)
    this.fresh_tabs()
  }

  private edit(on: boolean): void {
    this.partners_ui.editing = on
    this.manage_t.text = Lang.chat_manage[Number(on)]
    if (this.is_private) this.partners_ui.rebuild()
  }

  private back(): void {
    const { from } = this
    const act_id = find_proxy('ActyTeamProxy')?.act_id
    if (from === 'FriendScreen' || from === 'ActyTeamRoomScreen') Tools.scene_change(from)
    else if (from === 'ActyTeamScreen' && act_id)
      Tools.scene_change(from, { net: [{ t: OZ_NETS.CS_ZDTZ_INIT, act_id }] })
    else Tools.scene_change('MainScreen')
  }
}

function open_rain(): void {
  if (retrv('Acty2Proxy').check_act_open_by_type(RAIN)) Tools.scene_change('ActyHBScreen')
  else Tools.float(Lang.p0013)
}

function open_assembly(): void {
  const act_id = chat().assembly_id
  const net = [OZ_NETS.CS_UNION_ASSEMBLY, OZ_NETS.CS_ASSEMBLY_HB_MAIN].map((t) => ({ t, act_id }))
  if (Tools.check_fun_open(MODULE_NAME.jzu)) Tools.scene_change('UnionAssemblyScreen', { net, tab: 2 })
}
