/*
 * The entry to a team challenge, showing its boss and offering the ways to join, create or find a
 * room. What differs between challenges comes from variant_of() and a few tests on the act's id.
 * init_view() draws the fixed parts from the first stage and the run, registers the listeners and
 * only then refreshes; fresh_cview() redraws what changes, namely dots, counts and whether the act
 * is open. Last of all, a battle that she missed is played.
 */
import { why_act_closed } from '#activity/common/times'
import { countdown_of } from '#activity/state/entry'
import { WebTool } from '#core/chat/WebTool'
import { retrv } from '#core/facade/proxies'
import { MSG_TYPE } from '#core/names/chat'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { light } from '#core/tools/dots'
import { Tools } from '#core/tools/Tools'
import { view } from '#ui/base/view'
import { set_count } from '#ui/buttons/count'
import { set_tishi } from '#ui/buttons/red_dot'
import { ENERGY_DOT } from '../state/challenge/Challenge'
import { challenge_dots } from '../state/challenge/dots'
import { scene_of } from '../state/challenge/scenes'
import { boss_skill, stages_of_run } from '../state/challenge/stages'
import { CAREER_ACT, FEAST_ACT, SIX_PATHS_ACT, variant_of } from '../state/challenge/variants'
import skin from './ActyTeamScreen.skin.xml'
import { bane_tip, has_bane } from './bane_tip'

const challenge = () => retrv('ActyTeamProxy')

/** A team challenge: its boss, and the ways into a room. */
export class ActyTeamScreen extends view(skin) {
  static override readonly oz_support = () =>
    ['zudui_cig', 'ACTZUDUIAWAKEDROP', 'ACTZUDUISUPPLY', 'ACTZUDUISUPPLYTASK', 'CMWDTYPE', 'SPACEWEAPON'].map(
      (name) => `api.${name}`,
    )

  /** The easiest stage: it tells what all of them have in common. */
  private readonly first: Row<'ACTZUDUISTAGE'> | undefined = stages_of_run()[0]

  override init_view(): void {
    const { act_id, act_open_id } = challenge()
    const { first } = this
    const variant = variant_of(act_id)
    // May be undefined if no times are known for this run; the countdown is then left out, while
    // the rest of the screen still works.
    const run = retrv('Acty2Proxy').acty_time?.[act_open_id]
    const is_career = act_id === CAREER_ACT
    this.scene_p.source = scene_of(act_id)
    this.title_ui.btitle = Lang[variant.title]
    if (first) {
      this.title_ui.add_sm_btn(first.function_desc_type)
      this.boss.role_info = { mid: first.boss_id }
      this.name_t.text = first.boss_name
      this.about_t.text = boss_skill(first) ? first.boss_text : `${first.boss_text1}\n${first.boss_text}`
    }
    this.energy_ui.set_data(`${itemtype.ITEM}|${variant.energy_item}`)
    // The countdown calls fresh_cview() back, which works out anew whether the act is open and
    // dims the buttons accordingly.
    if (run) this.time_t.set_data(countdown_of(run, () => this.fresh_cview()))
    this.kind_b.present = !is_career
    // The supply is offered only if the table has a row for this very run.
    this.supply_b.present = !!ApiTool.getAPINode('ACTZUDUISUPPLY', { act_open_id })
    this.career_b.present = is_career
    this.mount_b.present = is_career
    // Tested for the first stage too, so the tap handler may still find no stage and has to check
    // again.
    this.bane_b.present = !!first && has_bane(first)
    this.start_b.label = is_career ? Lang.cmjj01 : Lang.challenge_join
    this.listen()
    // The same proxy flag is used by the room's screen, so the channel is not joined a second time
    // on the way there.
    if (!challenge().join_chat_flag) WebTool.web_add(MSG_TYPE.fightarea)
    challenge().join_chat_flag = true
    light(challenge_dots.first_look(act_open_id), false)
    this.fresh_cview()
    // The key holds both the run's id and its start time, so each new run is asked about
    // separately.
    if (Tools.check_user_locals(`challenge_${act_open_id}_${run?.startTime}_servers`)) Tools.pop_view('ActyTeamServer')
    this.watch_missed()
  }

  private listen(): void {
    const { act_id, act_open_id } = challenge()
    // Taken once for the popups that need both ids; the listeners keep these values for as long as
    // the screen stands.
    const run = { act_id, act_open_id }
    // The feast was entered from the activity screen and leads back there; the others lead to the
    // main screen.
    this.oz_evter(this.title_ui, 'touchTap', () =>
      Tools.scene_change(act_id === FEAST_ACT ? 'ActyScreen' : 'MainScreen'),
    )
    this.oz_evter(this.start_b, 'touchTap', this.start)
    this.oz_evter(this.create_b, 'touchTap', () => {
      // Asked at the tap rather than taken from the dimming, so an act that has closed since the
      // last refresh is still refused, with its reason.
      const closed = why_act_closed(act_id)
      if (closed) Tools.float(closed)
      else Tools.pop_view('ActyTeamCreateRoom')
    })
    this.oz_evter(this.list_b, 'touchTap', () =>
      Tools.pop_view('ActyTeamTZListAlert', { act_open_id, net: [{ t: OZ_NETS.CS_ZDTZ_ROOM_LIST, act_id }] }),
    )
    this.oz_evter(this.awake_b, 'touchTap', () => Tools.pop_view('ActyTeamJJAlert'))
    this.oz_evter(this.drop_b, 'touchTap', () => Tools.pop_view('ActyTeamDLAlert', run))
    this.oz_evter(this.kind_b, 'touchTap', () => Tools.pop_view('ActyTeamZYAlert', run))
    this.oz_evter(this.bane_b, 'touchTap', () => {
      // The tip is built only when wanted, from the first stage.
      if (this.first) Tools.show_tip(this.bane_b, { type: 'textscro', flow: bane_tip(this.first) })
    })
    this.oz_evter(this.rank_b, 'touchTap', () =>
      Tools.pop_view('ActyTeamRankAlert', {
        net: [{ t: OZ_NETS.CS_ZDTZ_RANK, boss: this.first?.boss ?? 0, act_id }],
      }),
    )
    this.oz_evter(this.supply_b, 'touchTap', () =>
      Tools.scene_change('ActyTeamCMWDBJScreen', { net: [{ t: OZ_NETS.CS_ZDTZ_INIT, act_id }] }),
    )
    this.oz_evter(this.swap_b, 'touchTap', () => this.exchange())
    this.oz_evter(this.career_b, 'touchTap', () => Tools.scene_change('ActyTeamRoleScreen', { from: 'ActyTeamScreen' }))
    this.oz_evter(this.mount_b, 'touchTap', () => Tools.scene_change('ActyTeamZuoqiScreen', { from: 'ActyTeamScreen' }))
  }

  override fresh_cview(): void {
    const { act_id, act_open_id } = challenge()
    set_tishi(this.supply_b, Tools.get_tishi(challenge_dots.supply(act_open_id)))
    set_count(this.awake_b, challenge().csjj_num)
    // why_act_closed() returns a reason or nothing, so no reason means that the act is running.
    const running = !why_act_closed(act_id)
    for (const button of [this.start_b, this.create_b]) button.dimmed = !running
    // The energy dot belongs to the feast alone and is put out once the act is closed.
    set_tishi(this.start_b, running && act_id === FEAST_ACT && Tools.get_tishi(ENERGY_DOT))
  }

  /** On the six paths prizes are traded for each other; the other challenges have a shop. */
  private exchange(): void {
    // The ids are read at the tap; the six paths popup gets act_id, the shop act_open_id.
    const { act_id, act_open_id } = challenge()
    if (act_id === SIX_PATHS_ACT) Tools.pop_view('ActyTeamLDDHAlert', { act_id })
    else Tools.pop_view('ActyTeamShopAlert', { act_open_id, net: [{ t: OZ_NETS.CS_ACTYXL_SHOP, act_open_id }] })
  }

  /** A battle that went on without her is shown once. */
  private watch_missed(): void {
    // Each variant names the proxy field that keeps its missed battle, so this works for all of
    // them without a test on the act.
    const { missed_field } = variant_of(challenge().act_id)
    const detail = challenge()[missed_field]
    // The detail has to be read before this reset, or it would be lost; the reset comes before
    // playing, so a second visit does not repeat it.
    challenge()[missed_field] = ''
    if (detail) challenge().watch_battle(detail)
  }

  private start(): void {
    const { act_id } = challenge()
    const { energy_item, lacking } = variant_of(act_id)
    // Careers get their own popup and skip the energy test, so this case has to come first.
    if (act_id === CAREER_ACT) Tools.pop_view('ActyTeamCMWDJJAlert')
    else if (Tools.get_item_num(energy_item) < (this.first?.cost ?? 0))
      Tools.float(Tools.format(Lang.zdtz028, Lang[lacking]))
    else Tools.cs_data({ t: OZ_NETS.CS_ZDTZ_JOIN_ROOM, act_id })
  }
}
