/*
 * Shows a raid target, with its defence, gains, costs and lineup, and starts a single or a
 * continuous raid on it. The details are fixed when the popup is created; only the holder of the
 * palace can change afterwards, through fresh_cview. The holder feeds both the countdown and the
 * test of whether a continuous raid is open to her, so set_djs updates the two together. Both
 * kinds of raid send the same check request and differ in what they store beforehand.
 */
import { Combat } from '#core/battle/Combat'
import { AppConfig } from '#core/config/AppConfig'
import { find_proxy, retrv } from '#core/facade/proxies'
import type { Replies } from '#core/names/messages'
import type { Row } from '#core/names/messages/fields'
import type { Hold } from '#core/names/messages/social'
import { OZ_NETS } from '#core/names/nets'
import { oz_game_mode } from '#core/names/views'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { TouchEvent } from '#engine/display/TouchEvent'
import { half } from '#spirit/state/draft'
import { palace_gifts } from '#stage/state/guardians/adds'
import { popup } from '#ui/base/view'
import { amount_text } from '#ui/cells/amounts'
import { face_of } from '../state/face'
import { GRUDGE, LEAST_POINTS, OVERWHELMING, POINTS } from '../state/plunder/rules'
import skin from './LDDRAlert.skin.xml'
import { can_capture, show_bounty } from './LueduoRender'

type Details = Replies['SC_LUEDUO_TRXQ']

/** States of a palace in which somebody can be captured. */
const OPEN_STATES = [2, 3]

const plunder = () => retrv('LueDuoProxy')

/** Somebody's palace before the raid. Without a parameter it shows the one that she has left for a visit. */
export class LDDRAlert extends popup(skin)<Details | undefined> {
  static override readonly oz_support = () => ['api.TAIMIAO', 'api.TXNAME', 'api.HEROSUPPORTMAIN']

  /**
   * Must stay the first of the three fields: the power and the holder are computed from it as the
   * fields are set up.
   */
  private readonly details = this.adata ?? plunder().lueduo_target
  /** The power of her lineup. */
  private readonly zl = retrv('JingJiProxy').cal_jjc_zl(this.details?.combatData ?? {})
  /** Who holds the palace, and until when. */
  private holder: Hold = this.details?.data.guishu ?? { name: '', time: 0 }

  override init_view_by_type(): void {
    const { details } = this
    // Without a target the popup stays unfilled, and the two raid buttons do nothing either.
    if (!details) return
    const { data, reward_info, mylueduo } = details
    const face = face_of(data)
    // Two rows of the same table, in this order: her own level for the strength of the blow, the
    // target's for its title and defence.
    const [own, theirs] = [retrv('GameProxy').user_xlv, data.xian_level].map((id) =>
      ApiTool.getAPINode('TAIMIAO', { id }),
    )
    this.tx_ui.show({ ...face, vip_bg: face.noble_id })
    this.name_t.text = face.name
    this.rank_t.text = `${face.level}${Lang.ji} · ${theirs?.name ?? ''}`
    // A maximum of 0 or a missing one falls back to the defence in the table row.
    this.fangyu_t.text = `${Lang.ld146[2]} ${data.fangyu}/${data.fangyu_max || theirs?.defense_num}`
    // Only one bounty is named: the first if it is set, otherwise the second, otherwise nothing.
    const bounty = reward_info?.reward1
      ? ` · ${Lang.ld087[0]} ${reward_info.reward1}`
      : reward_info?.reward2
        ? ` · ${Lang.ld087[1]} ${reward_info.reward2}`
        : ''
    this.gain_t.text = `${Lang.ld092} ${amount_text(data.guoku)} · ${Lang.ld089} ${amount_text(data.kuyin_kou)}${bounty}`
    // Uses find_proxy with a fallback, so that a missing TempleProxy simply counts as no
    // guardians.
    const beasts = Object.values(find_proxy('TempleProxy')?.guard_infos ?? {})
    // The table's attack plus what the guardians add: 10 and 5 would be shown as −15. A missing
    // row counts as 0.
    const blow = (own?.attack_num ?? 0) + palace_gifts(beasts).attack
    this.cost_t.text = `${Lang.ld026} −${blow} · ${Lang.ld027} −${GRUDGE} · ${Lang.ld146[1]} ${mylueduo}/${POINTS.most}`
    this.set_que(details.combatData)
    this.fresh_cview()
    const { user_id } = data
    const taps = [
      [this.hg_b, () => retrv('WaiJiaoProxy').enter(user_id, oz_game_mode.lueduo)],
      [this.zn_b, () => Tools.cs_data({ t: OZ_NETS.CS_OTHER_ZINV, id: user_id, type: 1 })],
      [this.zdjsu_b, () => Tools.pop_view('ZhandouJiasuView')],
      [
        this.post_b,
        () => Tools.pop_view('LDAlertView', { param: { id: user_id }, request: { t: OZ_NETS.CS_SET_POST_REWARD } }),
      ],
      [this.xs_b, () => data.reward_info && show_bounty(data.reward_info, data.name)],
    ] as const
    for (const [part, tap] of taps)
      this.oz_evter(part, 'touchTap', () => {
        // The mode is set before the tap runs, so that whatever the tap opens or sends already
        // finds it.
        AppConfig.game_mode = oz_game_mode.lueduo
        tap()
      })
  }

  /** Somebody else has taken hold of the palace, or she has put a price on its owner's head. */
  override fresh_cview(holder?: Hold): void {
    // A refresh without an argument keeps the holder known so far.
    if (holder) this.holder = holder
    this.xs_b.present = !!this.details?.data.reward_info
    this.set_djs()
  }

  override btn_click(event: TouchEvent): void {
    if (event.currentTarget === this.ok_b) this.attack()
    else if (event.currentTarget === this.exit_b) this.enter_continuous_battle()
    else super.btn_click(event)
  }

  private attack(): void {
    if (!this.details) return
    const { data, clothes } = this.details
    const { name, avatar, level, vip, grade_id } = face_of(data)
    AppConfig.game_mode = oz_game_mode.lueduo
    // The enemy's face, defence, dress and power are stored before the request goes out, since the
    // request itself carries nothing but the id.
    Combat.save_enemy_info({ name, avatar, level, vip, grade_id, value: data.fangyu, dress: clothes, zl: this.zl })
    Tools.cs_data({ t: OZ_NETS.CS_LUEDUO_CHECK, id: data.user_id })
  }

  private get is_held(): boolean {
    // A hold lasts while its end lies ahead; one with time 0, the default, has already run out.
    return this.holder.time > Tools.s_time
  }

  private get is_easy(): boolean {
    // Her name alone is not enough: once her hold has run out, only the comparison of power
    // counts.
    const hers = this.is_held && this.holder.name === retrv('GameProxy').user_name
    // Strictly more than the multiple is needed; exactly OVERWHELMING times the power does not
    // suffice.
    return hers || retrv('HeroProxy').get_fightPower() > OVERWHELMING * this.zl
  }

  private set_que(combat: Row): void {
    // Both rows get the same side and the same spirits; the first argument of show_opposed tells
    // which half each one shows.
    const side = { combat, hide: false, heroes: Object.values<Row>(combat.query ?? {}) }
    const spirits = Object.values<Row>(combat.goblin_info ?? {})
    this.hero_row.show_opposed(half.heroes, { ...side, spirits })
    this.spirit_row.show_opposed(half.spirits, { ...side, spirits })
    this.zl_t.text = `${Lang.ld108} ${amount_text(this.zl)}`
    this.way_t.text = retrv('HeroProxy').get_zf_name(combat.way_info?.way_id ?? 0)
  }

  private set_djs(): void {
    const { details, holder } = this
    if (!details) return
    const text = (left: number): string => Tools.format(Lang.ld077, holder.name, Tools.format_second(left, { full: 1 }))
    // Both conditions are needed. If hg_zt is missing, the state is undefined, which is not in
    // OPEN_STATES, so the palace counts as closed.
    const open = can_capture(details.data) && OPEN_STATES.includes(details.hg_zt?.zhuangtai)
    const over = `${Lang.ld088}${open ? Lang.ld079 : Lang.ld080}`
    // When the countdown ends, the method runs once more, because her hold may have been the only
    // reason why the continuous raid was easy.
    this.state_t.set_data({ until: holder.time, text, over, done: () => this.set_djs() })
    this.exit_b.dimmed = !this.is_easy
  }

  private enter_continuous_battle(): void {
    const { details } = this
    if (!details) return
    // The points are checked first, so with too few of them she reads that reason even if the
    // target is also too strong.
    if (details.mylueduo < LEAST_POINTS) Tools.float(Lang.ld031)
    else if (!this.is_easy) Tools.float(Lang.ld139)
    else {
      // Raised only after both checks have passed, and before the request, so that the answer
      // meets the flag already set.
      plunder().is_continuous_battle = true
      Tools.cs_data({ t: OZ_NETS.CS_LUEDUO_CHECK, id: details.data.user_id })
    }
  }
}
