import { AppConfig } from '#core/config/AppConfig'
import { holds_here } from '#core/config/tags'
import { uploadLaunchStep } from '#core/host/external'
import { realname } from '#core/host/realname'
import { Main } from '#core/Main'
import { UserBehaviourField } from '#core/names/channels'
import type { Replies, Told } from '#core/names/messages'
import { answer } from '#core/net/answer'
import { NetLoader } from '#core/net/NetLoader'
import { show_neterror } from '#core/net/neterror'
import { timers } from '#core/system/timers'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'
import { server_clock } from '#core/tools/server_clock'
import { name_check } from './outcomes'

/** States of `id_card`. Once checked it is 2 for an adult and 1 for a child. */
const REVIEW = 3

/** Shows the first and last signs only: nobody needs to read the rest. */
const masked = (text = ''): string => (text.length > 7 ? `${text.slice(0, 3)}****${text.slice(-4)}` : text && '*')

/** The registration that the law asks for, and the time that a minor may still play today. */
export class RealName {
  id_card = 0
  /** The registered card number and name, as far as they may be shown. */
  id_card_bef = ''
  id_name = ''
  adult_change = 0
  /** The home screen may offer the registration. */
  shimingflag = true
  /** When the time allowed online ends, in server seconds. */
  zaixian_time: number | undefined = undefined
  /** Days logged in since the registration, and the reward days already claimed. */
  sm_lq_rec = { login_day: 1, lq: [] as number[] }

  /** From the server list: where the game does not check names itself, everybody counts as registered. */
  take_registration({ id_card, id_card_bef, id_name, adult_change }: Told<'SC_SERVER_INFO'>): void {
    const checked = realname.limit_no_shiming() && realname.special_no_shiming()
    this.id_card = checked ? Number(id_card) || 0 : 1
    this.keep_identity(id_name, id_card_bef)
    this.adult_change = adult_change ?? 0
    this.zaixian_time = undefined
    if (checked && this.id_card === REVIEW && !holds_here('names_reviewed_elsewhere')) this.#await_review()
  }

  /** What the player may see of her own registration. */
  keep_identity(name?: string, card?: string): void {
    this.id_name = name || '*'
    this.id_card_bef = masked(card)
  }

  /** The registration was sent. */
  shiming_cb(reply: Replies['SC_SHIMING']): void {
    uploadLaunchStep(UserBehaviourField.shiming, 10 + reply.state)
    this.#registered(reply)
  }

  #registered = answer<'SC_SHIMING'>({
    [name_check.bad]: 'err01',
    [name_check.done]: (reply) => {
      this.id_card = 2 - Number(Boolean(reply.is_child))
      this.adult_change = 0
      this.sum_game_time(reply.sum_game_time)
      fronts.close_pop('ShiMingAlert')
      if (AppConfig.CURR_SCENE_ID !== 'StartScreen') fronts.pop_view('ShiMingLjdlAlert')
      if (reply.award) fronts.float(Lang.shiming10)
    },
    [name_check.bad_card]: 'shiming09',
    [name_check.no_match]: 'shiming02',
    [name_check.card_used_up]: 'shiming11',
    [name_check.in_review]: [
      'shiming12',
      () => {
        this.id_card = REVIEW
        fronts.close_pop('ShiMingAlert')
      },
    ],
    [name_check.too_often]: 'sm07',
    [name_check.busy]: 'sm10',
    [name_check.twice]: 'sm09',
  })

  /** The server says for how many more seconds the player may stay online today. */
  sum_game_time(seconds: unknown): void {
    const rest = Number(seconds)
    if (Number.isFinite(rest)) this.zaixian_time = server_clock.s_time + rest
  }

  /** What the review has come to so far. */
  shiming_back(result?: { id_card?: number | string }): void {
    this.id_card = Number(result?.id_card) || this.id_card
  }

  /** Asks until the review is over, and offers the form again when it takes too long. */
  #await_review(): void {
    show_neterror(AppConfig.ILANG.ner12)
    timers.oz_loop({
      deal: () => this.#ask_review(),
      check: () => this.id_card === REVIEW,
      final: () => fronts.pop_view('ShiMingAlert'),
      delay: 4000,
      max: 6,
    })
  }

  #ask_review(): void {
    const url = AppConfig.SERVER_ADD('Shiming/check_confirm')
    const member_id = Main.MEMBER_ID
    // By then another member may have logged in.
    const cb = (reply?: { id_card?: number | string }): void => {
      if (Main.MEMBER_ID === member_id) this.shiming_back(reply)
    }
    NetLoader.GET_OZ_LOADER({ type: '', url, param: { member_id }, nop: true, cb })
  }
}
