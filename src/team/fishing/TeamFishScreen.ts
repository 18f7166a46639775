/*
 * Lists the ponds of the fishing event as tabs and lets her open a room at the chosen one.
 * init_view wires the buttons and tabs once, and fresh_cview then redraws what depends on the
 * choice. The choice itself lives in pond_ui: the pond getter reads it anew on each use, so a
 * redraw and a tap on create_b judge the same pond. Both ask pond_lock, whose empty string means
 * open.
 */
import { countdown_of } from '#activity/state/entry'
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { light } from '#core/tools/dots'
import { Tools } from '#core/tools/Tools'
import { view } from '#ui/base/view'
import { set_tishi } from '#ui/buttons/red_dot'
import { pond_dots } from '../state/fishing/dots'
import { FISH_GIFTS, FISHING } from '../state/fishing/rules'
import { FishKindRender } from './FishKindRender'
import { fish_of, type Pond, pond_lock, ponds } from './ponds'
import skin from './TeamFishScreen.skin.xml'
import { listen_tools } from './tools'

const fishing = () => retrv('TeamFishProxy')

/** Where she chooses a pond. */
export class TeamFishScreen extends view(skin) {
  /**
   * Tables that only the helpers in ponds.ts read, such as FISHDROP and SKIN, are named here too,
   * because this screen calls those helpers. FISHSTAGE becomes api.FISHSTAGE.
   */
  static override readonly oz_support = () =>
    ['FISHSTAGE', 'FISHEQUIP', 'FISHMONSTERTYPE', 'FISHDROP', 'CSJX_TYPE', 'SKIN', 'FISHAVG'].map(
      (name) => `api.${name}`,
    )

  override init_view(): void {
    const { act_open_id } = fishing()
    // Undefined when acty_time has no entry for the event: the countdown is then left out, and the
    // key of the first visit falls back to act_open_id.
    const run = retrv('Acty2Proxy').acty_time?.[act_open_id]
    this.title_ui.btitle = Lang.teamfish101
    this.title_ui.add_sm_btn('teamfish')
    this.title_ui.on_explain = () => Tools.pop_view('TeamFishShuoMingAlert', { type: 'teamfish' })
    this.fish_list.renderer = FishKindRender
    this.energy_ui.set_data(`${itemtype.ITEM}|${OZ_ITEM.ncnl}`)
    if (run) this.time_t.set_data(countdown_of(run, () => this.fresh_cview()))
    this.pond_ui.set_list({ data: ponds().map(({ name: txt, id: type }) => ({ txt, type })) }, () => this.fresh_cview())
    this.oz_evter(this.title_ui, 'touchTap', () => Tools.scene_change('MainScreen'))
    this.oz_evter(this.rod_b, 'touchTap', () => Tools.pop_view('FishXZYGAlert', { act_id: FISHING }))
    this.oz_evter(this.invited_b, 'touchTap', () =>
      Tools.pop_view('FishRoomListAlert', { net: [{ t: OZ_NETS.CS_ZDDY_ROOM_LIST, act_id: FISHING }] }),
    )
    this.oz_evter(this.create_b, 'touchTap', this.create)
    listen_tools(this)
    light(`acty${FISHING}_first`, false)
    retrv('UnionProxy').ask_for_gifts(FISHING)
    this.fresh_cview()
    // The start time is part of the key, so a later run under the same id is introduced again.
    if (Tools.check_user_locals(`acty_${FISHING}_${run?.startTime ?? act_open_id}_isfirst`))
      Tools.pop_view('FishServer')
  }

  override fresh_cview(): void {
    const { pond } = this
    if (!pond) return
    const lock = pond_lock(pond)
    const kinds = fish_of(pond)
    // A kind counts as known once fishing_data has a truthy entry for its type. With 3 of 12
    // known, the name line ends in 3/12.
    const known = kinds.filter(({ type }) => retrv('HeroProxy').fishing_data[type]).length
    // The last three digits of the id choose the backdrop, so ids 1 and 1001 would share
    // pond_1_bg_jpg.
    this.pond_p.source = `pond_${pond.id % 1000}_bg_jpg`
    this.name_t.text = `${pond.name}　${known}/${kinds.length}`
    this.fish_list.data = kinds
    this.lock_t.text = lock
    // Dimming is only the look. create asks pond_lock again and floats the reason.
    this.create_b.dimmed = !!lock
    this.rod_t.text = ApiTool.getAPINode('FISHEQUIP', { id: fishing().cur_rod_id })?.name ?? ''
    set_tishi(this.rod_b, Tools.get_tishi(pond_dots.rod))
    set_tishi(this.invited_b, Tools.get_tishi(pond_dots.invited))
    set_tishi(this.boss_b, Tools.get_tishi(pond_dots.boss))
    set_tishi(this.wish_b, Tools.get_tishi(pond_dots.wish))
    set_tishi(this.shop_b, Tools.get_tishi(FISH_GIFTS.dot))
  }

  private get pond(): Pond | undefined {
    // A selectedIndex of -1, when no tab is chosen, becomes the first pond. An empty table gives
    // undefined, which both callers test for.
    return ponds()[Math.max(0, this.pond_ui.selectedIndex)]
  }

  private create(): void {
    const { pond } = this
    if (!pond) return
    const lock = pond_lock(pond)
    if (lock) {
      Tools.float(lock)
      return
    }
    Tools.ask_first(Tools.format(Lang.teamfish031, pond.name, Tools.format_second2(pond.time), pond.cost), {
      t: OZ_NETS.CS_ZDDY_CREATE_ROOM,
      act_id: FISHING,
      stage: pond.id,
    })
  }
}
