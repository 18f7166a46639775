import { holds_here } from '#core/config/tags'
import { find_proxy, retrv } from '#core/facade/proxies'
import { keyed } from '#core/keyed'
import { oz_log } from '#core/log'
import { frame_dots } from '#core/names/dots'
import type { Told } from '#core/names/messages'
import { MODULE_NAME } from '#core/names/modules'
import { OZ_NOTICE } from '#core/names/notices'
import { answer } from '#core/net/answer'
import { ApiTool } from '#core/tables/ApiTool'
import { is_answered, light } from '#core/tools/dots'
import { fronts } from '#core/tools/fronts'
import { open } from '#core/tools/open'
import { social_dots } from '#social/state/dots'
import { player_dots } from '../dots'
import { opening_gift } from './outcomes'
import { is_own_dot } from './own_dots'

type FlagState = Told<'SC_FLAG_STATE'>

/** Flags that are red dots: which one, and when it is lit. */
const DOTS = keyed<(value: unknown) => void>({
  shouli: (value) => light(social_dots.stamina, (value as unknown[] | undefined)?.[0]),
  qdao: (value) => light(frame_dots.sign_in, value),
  mail: (value) => light(social_dots.mail, value),
})

/** Nothing waits there any more: the server only learns that. */
const RETIRED = ['acty_xianshi_19', 'acty_xianshi_26']

/** What the server remembers of this player for the client: flags, dots it has lit, rows of the unlock board. */
export class Flags {
  // biome-ignore lint/suspicious/noExplicitAny: each flag has a form of its own
  tishi_data: Record<string, any> = keyed()
  /** Rows of the unlock board whose reward is claimed. */
  hbang_log: number[] = []
  #told: FlagState = {}
  /** Dots that the server has lit, and that no feature has claimed yet. */
  #unclaimed: readonly string[] = []
  /** Has every feature come? */
  #all_there = false

  init_tishi_data(reply: FlagState): void {
    const { flags = {}, huizhang_exp } = reply
    const exp_of = (kind: number): number => Number(huizhang_exp?.find(({ type }) => type === kind)?.exp) || 0
    if (huizhang_exp) Object.assign(retrv('GameProxy'), { user_huizhang_exp: exp_of(0), user_jjyk_exp: exp_of(1) })
    Object.assign(this.tishi_data, flags)
    retrv('DataProxy').init_ts_d = reply
    this.#light_dots(flags.qdao ? [...(reply.redpoint ?? []), frame_dots.sign_in] : (reply.redpoint ?? []))
    this.#light_offers(reply)
    this.#told = reply
    this.#share()
  }

  /** A flag has changed. */
  set_tishi(flag: string, value: unknown): void {
    if (flag !== 'qdao' && flag !== 'mail') this.tishi_data[flag] = value
    const dot = DOTS[flag]
    if (dot) dot(value)
    else fronts.notice(OZ_NOTICE.XIAOHONGDIAN)
  }

  /** The reward of a row was claimed. */
  hbang_award_cb = answer<'SC_HBANG_AWARD'>({
    [opening_gift.bad]: 'err01',
    [opening_gift.done]: (_, { request: { id } }) => {
      if (!id) return
      if (!this.hbang_log.includes(Number(id))) this.hbang_log.push(Number(id))
      this.check_hbang_red()
      fronts.close_pop('HuangBangAlert')
    },
    [opening_gift.twice]: 'p0014',
    other: 'p0007',
  })

  /** Lights the board's dot when it has a reward that waits. */
  check_hbang_red(): void {
    const waits = ApiTool.getAPI('HBANG').some(
      ({ id, fun }) => !this.hbang_log.includes(Number(id)) && open.check_fun_open(fun, false),
    )
    light(player_dots.notice_board, waits)
  }

  #light_dots(keys: readonly string[]): void {
    for (const key of keys) if (is_own_dot(key)) light(key, true)
    this.#unclaimed = keys.filter((key) => !is_own_dot(key))
    for (const key of RETIRED) light(key, false, { kept: true })
  }

  #light_offers({ migu_data, skin_shop }: FlagState): void {
    if (find_proxy('UnionProxy')?.union_id) light('jiazu_jzmj_mjcj', true)
    const partner = find_proxy('TongPaoProxy')?.tp_info?.other?.name
    if (partner && open.check_fun_open(MODULE_NAME.gduo, false)) light(social_dots.companion, true)
    if (holds_here('hears_recharges') && migu_data?.length) retrv('GameProxy').migu_uploadLog(migu_data)
    if (skin_shop) light('shouqi_xzshop_1', true)
    light(frame_dots.growth_offer, true)
  }

  /** Every feature has come. The answer may have come before them. */
  all_came(): void {
    this.#all_there = true
    this.#share()
  }

  /** What other features keep of the answer, as far as they are there. */
  #share(): void {
    this.#light_claimed()
    const { elf_extend_num, stranger, chat_key, achievement_exp, redpoint = [] } = this.#told
    const spirits = find_proxy('LingYaoProxy')
    const chat = find_proxy('ChatProxy')
    const hall = find_proxy('CangJingGeProxy')
    if (spirits && elf_extend_num !== undefined) spirits.elf_extend_num = elf_extend_num
    if (chat && stranger !== undefined) chat.stranger = stranger
    if (chat && chat_key) chat.key = chat_key
    if (hall && achievement_exp !== undefined) hall.achievement_exp = achievement_exp
    find_proxy('Acty85Proxy')?.init_shzl_rp(redpoint)
  }

  #light_claimed(): void {
    for (const key of this.#unclaimed) if (is_answered(key)) light(key, true)
    this.#unclaimed = this.#unclaimed.filter((key) => !is_answered(key))
    if (this.#all_there && this.#unclaimed.length) oz_log(`nothing puts out ${this.#unclaimed.join(', ')}`)
  }
}
