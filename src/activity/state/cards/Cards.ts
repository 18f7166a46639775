import { retrv } from '#core/facade/proxies'
import { keyed } from '#core/keyed'
import type { Id } from '#core/Main'
import { act_tid, acty_type } from '#core/names/activity'
import type { Replies } from '#core/names/messages'
import type { LoongCard } from '#core/names/messages/festival'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { any_ready, type Standing } from '#core/tools/claims'
import { light } from '#core/tools/dots'
import { lists } from '#core/tools/lists'
import { times } from '#core/tools/times'
import { is_loaded } from '../loaded'

type Choice = readonly [string, string]
/** A greeting card. Its choices are "-1" before she has made them. */
type CardRecord = Omit<LoongCard, 'daily_select' | 'first_select'> & {
  daily_select: Choice
  first_select: Choice
}

/** The gift packs that are the cards, by act. */
const loong2gift: Readonly<Record<number, number>> = {
  [act_tid.yxhk]: 29_002,
  [act_tid.dghk]: 29_003,
  [act_tid.nyhk]: 29_004,
  [act_tid.snhk]: 29_005,
  [act_tid.bzhk]: 29_006,
  [act_tid.gyhk]: 29_007,
  [act_tid.jyhk]: 29_008,
  [act_tid.sslz]: 29_009,
  [act_tid.fyjk]: 29_010,
  [act_tid.dyzk]: 29_011,
  [act_tid.ndqx]: 29_012,
}
/** The first card of all has no tasks. */
const OLDEST = 213
const OLDEST_DOT = `acty_changqi_${OLDEST}`
const SHARED_TASK = 1

const activities = () => retrv('Acty2Proxy')
const choice_of = (sent: string | undefined): Choice => {
  const { 0: first = '-1', 1: second = '-1' } = lists.get_json<Record<string, string>>(sent)
  return [first, second]
}
const is_due = ({ is_pay, last_time }: CardRecord): boolean =>
  Number(is_pay) === 1 && Number(last_time) < times.get_hour_time()

/** Greeting cards: packs that give something every day, with tasks of their own. */
export class Cards {
  /** By act. */
  loong_info = keyed<CardRecord>()
  /** Schedule ids of the cards whose blessing she has drawn today. */
  hk_has_sign: Id[] = []
  /** By schedule id: claimed tasks. */
  yxhk_lq = keyed<number[]>()
  /** By pack: what its tasks count, and how often it has been bought. */
  lbhas_buy = keyed<readonly [number, number]>()
  zhudao_num = 0

  get_loong_info(act_id: Id): CardRecord | undefined {
    return this.loong_info[act_id]
  }

  get_hk_lq(run: Id): number[] {
    return this.yxhk_lq[run] ?? []
  }

  check_hk_sign(run: Id): boolean {
    return this.hk_has_sign.map(String).includes(String(run))
  }

  on_loongcard_main(reply: Partial<Replies['SC_LOONGCARD_MAIN']>): void {
    const { data, has_sign, yxhk_lq, has_buy, zhudao_num } = reply
    if (!data) return
    const cards = data.map((card): [Id, CardRecord] => [
      card.act_id,
      { ...card, daily_select: choice_of(card.daily_select), first_select: choice_of(card.first_select) },
    ])
    this.loong_info = keyed(Object.fromEntries(cards))
    this.hk_has_sign = has_sign ?? []
    this.yxhk_lq = keyed(Object.fromEntries(Object.entries(yxhk_lq ?? {}).map(([run, ids]) => [run, ids.map(Number)])))
    this.lbhas_buy = keyed(has_buy ?? {})
    this.zhudao_num = Number(zhudao_num) || 0
    const oldest = this.loong_info[OLDEST]
    if (Number(oldest?.last_time) && Number(oldest?.last_time) < times.get_hour_time()) light(OLDEST_DOT, true)
    activities().add_paid_cards()
    this.cal_loong_red()
  }

  /** The cards' red dots: the day's award, the tasks, and on New Year's card the blessing. */
  cal_loong_red(): void {
    for (const act_id of Object.keys(loong2gift)) {
      const run = activities().get_acty(act_id)
      const card = this.loong_info[act_id]
      if (!run) continue
      const tasks = is_loaded('YXFL') ? (ApiTool.getAPINodes('YXFL', { act_open_id: Number(run.id) }) ?? []) : []
      light(this.#dot(act_id, 'lq'), !!card && is_due(card))
      light(this.#dot(act_id, 'task'), any_ready(tasks.map((task) => this.card_task(act_id, task))))
      if (Number(act_id) === act_tid.nyhk) light(this.#dot(act_id, 'qf'), !this.check_hk_sign(run.id))
    }
  }

  /** How she stands with a task of that card. */
  card_task(act_id: Id, { id, act_open_id, type, num, buy }: Row<'YXFL'>): Standing {
    const [count = 0, bought = 0] = this.lbhas_buy[loong2gift[Number(act_id)] ?? 0] ?? []
    const now = type === SHARED_TASK ? this.zhudao_num : count
    return {
      now,
      need: num,
      reached: now >= num && (!buy || bought > 0),
      done: this.get_hk_lq(act_open_id).includes(id),
    }
  }

  on_loongcard_lq({ act_id, last_time }: Partial<Replies['SC_LOONGCARD_LQ']>): void {
    const card = act_id && this.loong_info[act_id]
    if (!card || !last_time) return
    card.last_time = Number(last_time)
    light(Number(act_id) === OLDEST ? OLDEST_DOT : this.#dot(act_id, 'lq'), false)
  }

  #dot(act_id: Id, what: string): string {
    const group = activities().get_acty(act_id)?.showType === acty_type.changqi ? 'changqi' : 'xianshi'
    return `acty_${group}_${act_id}_${what}`
  }
}
