/*
 * Turns the server's answers about proposals and redemptions into texts, changed child records and
 * notices to players. A child is picked for the market in `hs_weihun_zn`; a successful proposal
 * then gives its record an end time in `res`, which `why_busy` reads as `offer`, and a withdrawal
 * sets it back to 0. The answer tables pair a state from `outcomes` with a text, a handler or
 * both. Redemption runs two ways: asking for a child back, and answering another palace, whose
 * request is kept in `sjian_ly_info`.
 */
import { WebTool } from '#core/chat/WebTool'
import { retrv } from '#core/facade/proxies'
import { keyed } from '#core/keyed'
import { Main } from '#core/Main'
import { MSG_TYPE, WEB_NOTICE } from '#core/names/chat'
import { OZ_COMMON } from '#core/names/common'
import type { Replies } from '#core/names/messages'
import { OZ_NOTICE } from '#core/names/notices'
import { hz_zt } from '#core/names/palace'
import { answer } from '#core/net/answer'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'
import { jumps } from '#core/tools/jumps'
import { server_clock } from '#core/tools/server_clock'
import { texts } from '#core/tools/texts'
import { type Reason, why_busy } from '../busy'
import { ANYBODY } from '../childhood'
import { told_of } from '../posts'
import { type ChildRecord, check_hz_sbing } from '../records'
import { asking_back, child_proposal, handing_back, proposal_end } from './outcomes'

/** What the push service and the chat call a proposal. */
const PUSH_KIND = 3
const PROPOSAL = 10_000
/** In this order the busy follow the free in the market's picker. */
const HINDRANCES: readonly Reason[] = ['offer', 'ill', 'linked', 'race', 'treasure', 'district']

const palace = () => retrv('PalaceProxy')

/**
 * The smaller key comes first. A free child has just its negated charm, so charm 80 gives -80. A
 * busy one adds 100,000 for each step into HINDRANCES: ill with charm 80 gives 200,000 - 80 =
 * 199,920. The groups stay apart as long as charm and the part within a group are small against
 * 100,000.
 */
function picker_key(child: ChildRecord): number {
  const reason = why_busy(child, HINDRANCES)
  // Within their groups the linked are ordered by the second entry of `is_associated` and those in
  // a district by `hy_state`, before charm decides. A linked child with 2 there and charm 80 gets
  // 300,000 + 20,000 - 80 = 319,920.
  const within =
    reason === 'linked' ? 10_000 * (child.is_associated[1] ?? 0) : reason === 'district' ? 1000 * child.hy_state : 0
  return (reason ? 100_000 * (HINDRANCES.indexOf(reason) + 1) : 0) + within - child.meili
}

const announce = (child: ChildRecord): void =>
  WebTool.web_msg('', MSG_TYPE.deal, { ...told_of(child), pinli: child.pinli })

function withdrawn({ id }: Replies['SC_HZS_LIANYIN_STOP']): void {
  if (!palace().up_hz_data({ id, res: 0, pinli: 0, to_name: '' })) return
  retrv('HeroProxy').check_paiqian()
  retrv('HeiShiProxy').end_proposal(id)
  fronts.close_pop('HeiShiDsznView')
}

const drop_event = (): void => palace().delete_sj()

function handed_back(): void {
  // Both ids are read before `drop_event` deletes the event that holds them. Without either one
  // nothing is sent or removed, and the event stays.
  const { to_id, id: zn_id } = palace().sjian_ly_info ?? {}
  if (!to_id || !zn_id) return
  WebTool.web_notice({ to_id, type: WEB_NOTICE.SHUHUI, uid: Main.USER_ID, zn_id })
  palace().remove_hz_by_id(zn_id)
  drop_event()
}

/** Proposals, and the redemption of those who live at another palace. */
export class Marriage {
  /** The one player to whom the next proposal is made. */
  zhiding_user_id = ANYBODY
  /** By child: when it was asked back, since the page was opened. */
  shuhui_res = keyed<number>()

  /**
   * The arrow functions keep `this` on the Marriage instance, so the private `#proposed` can be
   * reached through whatever object this field is called on.
   */
  lianyin_cb = answer<'SC_HZ_LIANYIN'>({
    [child_proposal.bad]: 'err01',
    [child_proposal.low_level]: 'hzs30',
    [child_proposal.twice]: 'hzs36',
    [child_proposal.bad_gift]: 'hzs37',
    [child_proposal.nobody]: 'hzs38',
    [child_proposal.used_up]: 'hzs44',
    [child_proposal.ill]: 'hzs81',
    [child_proposal.linked]: 'hzs84',
    [child_proposal.wounded]: 'ysd0018',
    [child_proposal.related]: 'hzs112',
    [child_proposal.busy]: 'hzs113',
    [child_proposal.in_garden]: 'hzs119',
    [child_proposal.with_treasure]: 'scdju135',
    [child_proposal.in_district]: 'hystage17',
    [child_proposal.done]: ['hzs31', (reply) => this.#proposed(reply)],
    [child_proposal.wed]: ['hzs43', ({ id }) => palace().remove_hz_by_id(id)],
    [child_proposal.in_training]: 'hzs153',
  })

  lianyin_stop_cb = answer<'SC_HZS_LIANYIN_STOP'>({
    [proposal_end.bad]: 'err01',
    [proposal_end.done]: ['hzs35', withdrawn],
    [proposal_end.wed]: ['hs0020', ({ id }) => palace().remove_hz_by_id(id)],
  })

  shuhui_zinv_cb = answer<'SC_SHUHUI_ZINV'>({
    [asking_back.too_poor]: 'hs0008',
    [asking_back.bad]: 'err01',
    [asking_back.over]: 'tx035',
    [asking_back.full]: 'tx037',
    [asking_back.twice]: 'tx045',
    [asking_back.elsewhere]: 'hefu04',
    [asking_back.too_poor_3]: jumps.offer_zijin,
    [asking_back.done]: [
      'tx036',
      ({ redeemTime }, { request: { id } }) => {
        // The time is filed under the id of the request; without one nothing is stored and the
        // pop-up stays open.
        if (!id) return
        this.shuhui_res[id] = redeemTime
        fronts.notice(OZ_NOTICE.ZINV_SHUHUI)
        fronts.close_pop('HeiShiShangJiaView')
      },
    ],
    [asking_back.busy]: ({ zhuangtai: state }) =>
      fronts.float(state === hz_zt.yhy ? Lang.tx046 : check_hz_sbing(state) ? Lang.tx040 : Lang.tx033),
    [asking_back.palace_full]: ({ palace_id }) => fronts.float(texts.format(Lang.yhy044, Lang.yxd26[palace_id])),
  })

  /** She has answered another palace that asked for its child back. */
  shuhui_fun_cb = answer<'SC_SHUHUI_DEAL'>({
    [handing_back.bad]: ['err01', drop_event],
    [handing_back.done]: handed_back,
    [handing_back.lapsed]: ['tx043', drop_event],
    [handing_back.refused]: drop_event,
    [handing_back.ill]: 'tx040',
    [handing_back.refused_before]: 'tx038',
    [handing_back.not_here]: 'tx039',
    [handing_back.elsewhere]: 'hefu04',
  })

  /** Opens the market's picker with those who have a title: the free first, by falling charm. */
  hs_weihun_zn(children: readonly ChildRecord[] = palace().hzs_list1): void {
    // `filter` makes a new array, so the sorting leaves the order of `hzs_list1` alone.
    const titled = children.filter(({ fenghao }) => fenghao).sort((a, b) => picker_key(a) - picker_key(b))
    retrv('HeiShiProxy').set_weihun_zn(titled)
    if (titled.length) fronts.pop_view('HeiShiSelectView')
    else fronts.float(Lang.hs0007)
  }

  #proposed({ id, pinli, to_name = '', choose }: Replies['SC_HZ_LIANYIN']): void {
    // The end is counted from the server's clock, as `check_hz_jieyuan` measures the seconds left
    // against the same clock.
    const child = palace().up_hz_data({ id, res: server_clock.s_time + OZ_COMMON.TIME_LY, pinli, to_name })
    if (!child) return
    // `zhiding_user_id` must still name the player of this very proposal when the answer arrives.
    // If it does, that player is told directly and `choose` is ignored; the chat hears only of
    // proposals to anybody.
    const to_id = this.zhiding_user_id
    if (to_id !== ANYBODY) {
      fronts.notice(OZ_NOTICE.GAME_TS_MSG, { uid: to_id, mtype: PUSH_KIND, str: Lang.wbzdly })
      WebTool.web_notice({ to_id, jy_type: PROPOSAL, type: WEB_NOTICE.addZjbjy })
    } else if (choose) announce(child)
    retrv('HeroProxy').check_paiqian()
    // The market's list gets a deep copy, so later changes to the child's record do not reach the
    // entry.
    retrv('HeiShiProxy').hs_sell_arr2.push(structuredClone(child))
    fronts.fresh_view('add', 'HeiShiSellScreen')
    for (const view of ['HeiShiSelectView', 'HeiShiShangJiaView'] as const) fronts.close_pop(view)
  }
}
