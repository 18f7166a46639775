import { AppConfig } from '#core/config/AppConfig'
import { oz_get_opt } from '#core/config/options'
import { Main } from '#core/Main'
import type { Told } from '#core/names/messages'
import { OZ_TAG } from '#core/names/tags'
import { answer } from '#core/net/answer'
import { NetLoader } from '#core/net/NetLoader'
import { fronts } from '#core/tools/fronts'
import type { Award } from '../data/Awards'
import { desktop_gift, merger_gift } from './outcomes'

/** The scene number of a game that was opened by a text message. */
const FROM_MESSAGE = 1000

/** What the channel hands over, and how the account is bound to it. */
export class Channel {
  channel_data: Record<string, unknown> | undefined = undefined
  /** 1: the player came by a text message. */
  sms_state = 0
  /** 1: the reward for an icon on the desktop is claimed. */
  ks_award = 0
  dy_num = 0
  /** The host has reported the weekly share. */
  sweek_cb = false
  ziyu_qun_rank = oz_get_opt('ziyu_qun_rank') === null ? 0 : 1
  is_gh = 0

  bind_phone = 0
  bind_sign = ''
  is_bind_wxUnion = true
  /** Channel numbers on which the start screen offers to bind the account. */
  wx_openChannle: readonly (number | string)[] = []
  off_bind: readonly number[] = []
  is_off_bind = false
  offline = 0
  bindCountDown = 0

  /** The platform's gift pack that is offered now. */
  #wanbalibao: { libao: number | string } | undefined = undefined
  /** What she has drawn, and the words for it. */
  wenzi_award: { awards?: readonly Award[] | undefined; text?: string } = {}

  /** Is the reward for a merged server to be claimed, and its kind; 0 where there is none. */
  coop_award = 0
  coop_award_id = 0

  /** From the server list. */
  take_bindings({ is_gh, off_bind, wxChannel, ghapp_bind }: Told<'SC_SERVER_INFO'>): void {
    this.is_gh = is_gh ?? 0
    if (wxChannel) this.wx_openChannle = wxChannel
    if (ghapp_bind !== undefined) this.is_bind_wxUnion = ghapp_bind >= 1
    this.off_bind = Array.isArray(off_bind) ? off_bind : []
    const [bound = 0, offline = 0] = this.off_bind
    if (!(bound > 0)) return
    this.is_off_bind = true
    this.offline = offline
    const url = AppConfig.SERVER_ADD('App/member_bind')
    NetLoader.GET_OZ_LOADER({ type: '', url, param: { member_id: Main.MEMBER_ID }, nop: true })
  }

  /** Adds what the channel hands over. */
  init_channel_data(values: Record<string, unknown>): void {
    this.channel_data = { ...this.channel_data, ...values }
    if (Number(this.channel_data.scene) === FROM_MESSAGE) this.sms_state = 1
  }

  /** Must the account be bound before a role is created? */
  bind_out(): boolean {
    return AppConfig.OZTag === OZ_TAG.PF_QQ_GAME && Boolean(oz_get_opt('open_bind'))
  }

  set_wanbalibao(pack: { libao: number | string }): void {
    this.#wanbalibao = pack
  }
  get_wanbalibao(): { libao: number | string } | undefined {
    return this.#wanbalibao
  }

  ks_add_desktop = answer<'SC_ADD_DESKTOP'>({
    [desktop_gift.twice]: 'hbang005',
    [desktop_gift.done]: () => {
      this.ks_award = 1
    },
  })

  hefu_award_cb = answer<'SC_HEFU_AWARD'>({
    [merger_gift.none]: 'hefu08',
    [merger_gift.twice]: 'p0045',
    [merger_gift.done]: () => {
      this.coop_award = 0
      fronts.close_pop('HeFuAwardAlert')
    },
  })
}
