import { chance } from '#core/chance'
import { WebTool } from '#core/chat/WebTool'
import { AppConfig } from '#core/config/AppConfig'
import { retrv } from '#core/facade/proxies'
import { keyed, mapped } from '#core/keyed'
import { type Id, Main } from '#core/Main'
import { act_tid, acty_type } from '#core/names/activity'
import { OZ_WEB_CONST } from '#core/names/chat'
import type { Question, Told } from '#core/names/messages'
import type { LoongCard } from '#core/names/messages/festival'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { any_ready, type Standing } from '#core/tools/claims'
import { light } from '#core/tools/dots'
import { fronts } from '#core/tools/fronts'
import { lists } from '#core/tools/lists'
import { random } from '#core/tools/random'
import { server_clock } from '#core/tools/server_clock'
import { servers } from '#core/tools/servers'
import { times } from '#core/tools/times'
import { has_begun, is_over } from '../entry'
import { is_loaded } from '../loaded'
import { type Blessing, card_tasks, FIRST_SLOTS, loong2gift, PHRASES, packed, unpacked } from './rules'

type Choice = readonly [string, string]
const UNMADE: Choice = ['-1', '-1']
/** A greeting card. Its choices are "-1" before she has made them. */
type CardRecord = Omit<LoongCard, 'daily_select' | 'first_select'> & {
  daily_select: Choice
  first_select: Choice
}

/** The first card of all has no tasks. */
const OLDEST = 213
const OLDEST_DOT = `acty_changqi_${OLDEST}`
const SHARED_TASK = 1

const PHRASE_KINDS = Array.from({ length: PHRASES }, (_, place) => place + 1)
/** With fewer blessings than these the wall looks deserted. */
const FEWEST = 8

/** Made-up ones that fill a wall: the same for everybody on a server. */
function made_up(count: number): Blessing[] {
  random.rnd = AppConfig.SERVER_ADD('').length
  return Array.from({ length: count }, () => {
    const { id: kind = 1, awards = '' } = random.rnd_arr(ApiTool.getAPI('HKQYAWARD')) ?? {}
    return {
      name: random.random_name2(),
      sid: random.rnd_arr(servers.sort_serd())?.id ?? 0,
      kind,
      phrase: random.rnd_arr(PHRASE_KINDS) ?? 1,
      award: random.rnd_arr(awards.split('|')) ?? '',
    }
  })
}

const activities = () => retrv('Acty2Proxy')
const choice_of = (sent: string | undefined): Choice => {
  const { 0: first = UNMADE[0], 1: second = UNMADE[1] } = lists.get_json<Record<string, string>>(sent)
  return [first, second]
}
const chosen = ([first, second]: Choice, slot: number, seat: string): Choice => (slot ? [first, seat] : [seat, second])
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

  /** What players have drawn on New Year's card, the newest first, and one of each. */
  get blessings(): Blessing[] {
    const told = retrv('ChatProxy').nshou_msg.flatMap(unpacked).reverse()
    const drawn = told.length < FEWEST ? [...told, ...made_up(FEWEST + 1 - told.length)] : told
    return drawn.filter(({ name }, place) => drawn.findIndex((one) => one.name === name) === place)
  }

  get_loong_info(act_id: Id): CardRecord | undefined {
    return this.loong_info[act_id]
  }

  get_hk_lq(run: Id): number[] {
    return this.yxhk_lq[run] ?? []
  }

  check_hk_sign(run: Id): boolean {
    return this.hk_has_sign.map(String).includes(String(run))
  }

  /** She may draw a blessing each day, while the event runs and for as long as its card is hers. */
  get can_bless(): boolean {
    const run = activities().get_acty(act_tid.nyhk)
    const hers = Number(this.loong_info[act_tid.nyhk]?.is_pay) === 1
    return !!run && has_begun(run) && (hers || !is_over(run)) && !this.check_hk_sign(run.id)
  }

  on_loongcard_main(reply: Told<'SC_LOONGCARD_MAIN'>): void {
    const { data, has_sign, yxhk_lq, has_buy, zhudao_num } = reply
    if (!data) return
    const cards = data.map((card): [Id, CardRecord] => [
      card.act_id,
      { ...card, daily_select: choice_of(card.daily_select), first_select: choice_of(card.first_select) },
    ])
    this.loong_info = keyed(Object.fromEntries(cards))
    this.hk_has_sign = has_sign ?? []
    this.yxhk_lq = mapped(yxhk_lq, (ids) => ids.map(Number))
    this.lbhas_buy = keyed(has_buy ?? {})
    this.zhudao_num = zhudao_num ?? 0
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
      const tasks = is_loaded('YXFL') ? card_tasks(Number(run.id)) : []
      light(this.#dot(act_id, 'lq'), !!card && is_due(card))
      light(
        this.#dot(act_id, 'task'),
        activities().may_call(run) && any_ready(tasks.map((task) => this.card_task(act_id, task))),
      )
      if (Number(act_id) === act_tid.nyhk) light(this.#dot(act_id, 'qf'), this.can_bless)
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

  on_loongcard_lq({ last_time = server_clock.s_time }: Told<'SC_LOONGCARD_LQ'>, act_id: Id = 0): void {
    const card = this.loong_info[act_id]
    if (!card) return
    card.last_time = last_time
    light(Number(act_id) === OLDEST ? OLDEST_DOT : this.#dot(act_id, 'lq'), false)
  }

  /** She has chosen what a card gives with the purchase, or every day. False for any other pack. */
  choose_of_card({ gift_id, select_seat, award_seat }: Question<'SC_146_SELECT'>): boolean {
    const act_id = Object.keys(loong2gift)
      .map(Number)
      .find((act) => loong2gift[act] === Number(gift_id))
    if (!act_id) return false
    this.loong_info[act_id] ??= {
      act_id,
      is_pay: 0,
      deadline: 0,
      last_time: 0,
      first_select: UNMADE,
      daily_select: UNMADE,
    }
    const card = this.loong_info[act_id]
    const slot = Number(select_seat)
    const seat = String(award_seat)
    if (slot < FIRST_SLOTS) card.first_select = chosen(card.first_select, slot, seat)
    else card.daily_select = chosen(card.daily_select, slot - FIRST_SLOTS, seat)
    return true
  }

  /** She has drawn a blessing, and tells everybody. */
  on_blessing({ id: kind, award }: Told<'SC_NYHK_QIAN'>, run: Id): void {
    this.hk_has_sign.push(run)
    this.cal_loong_red()
    if (!kind || !award) return
    const { user_name: name } = retrv('GameProxy')
    const drawn = { name, sid: Main.SER_ID ?? 0, kind, phrase: 1 + chance.below(PHRASES), award }
    const hurt = packed(drawn)
    WebTool.web_msg({ hurt, user_name: name, act_id: act_tid.nyhk }, OZ_WEB_CONST.OZ_WEB_NYM_HURT)
    retrv('ChatProxy').nshou_msg.push({ Hurt: hurt, name, sid: drawn.sid, time: server_clock.s_time })
    fronts.pop_view('HKQFResAlert', drawn)
  }

  #dot(act_id: Id, what: string): string {
    const group = activities().get_acty(act_id)?.showType === acty_type.changqi ? 'changqi' : 'xianshi'
    return `acty_${group}_${act_id}_${what}`
  }
}
