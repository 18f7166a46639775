/*
 * Turns the wish wheels and handles the server's answers about them. A draw is checked against the
 * wheel that she has entered last, but its answer is booked for the run that it names. Costs and
 * announcements therefore go through wherever she is, while the kept numbers and the view change
 * only if that run is still the entered one.
 */
import { WebTool } from '#core/chat/WebTool'
import { AppConfig } from '#core/config/AppConfig'
import { retrv } from '#core/facade/proxies'
import type { Id } from '#core/Main'
import { WEB_CHAT } from '#core/names/chat'
import type { Replies } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { asked } from '#core/net/dispatch'
import { Lang } from '#core/tables/Lang'
import { light } from '#core/tools/dots'
import { fronts } from '#core/tools/fronts'
import { get_item_num } from '#core/tools/owned'
import { terms_of, type_of_draws } from './pools'
import { BLOOD_LINES, type Wheel, wheel_of } from './wheel_scenes'

const wishes = () => retrv('Acty146Proxy')
const act_of = (run: Id): Id => retrv('Acty2Proxy').acty_time?.[run]?.act_id ?? 0
/**
 * For answers that name no run: the id is taken from the request being answered.
 */
const asked_run = (): number => Number(asked().act_id)
/**
 * An event without words of its own borrows those of act 221.
 */
const unchosen = (act: Id): string => Lang.acty14601[act] ?? Lang.acty14601[221]

/** The wish wheels of several events. An answer belongs to the run that it names, wherever she is by then. */
export class Wheels {
  /** May she turn the wheel so often? With `send` she does, or is told what is missing. */
  check_209_pick(count: number, send = true): boolean {
    const { pick_api, pick_pool, act_id, acty_type_id } = wishes()
    if (!pick_api) return false
    const { type, id, num } = pick_api.cost
    // A place of -1 marks a pool without a choice, and one such pool is enough to hold back the
    // draw.
    const chosen = pick_pool.every((place) => place >= 0)
    // With a cost of 2 each, 10 draws need 20 in the bag.
    const paid = get_item_num(id, type) >= num * count
    if (send && !chosen) fronts.float(unchosen(acty_type_id))
    else if (send && !paid) fronts.float(wheel_of(acty_type_id)?.short())
    else if (send) fronts.cs_data({ t: OZ_NETS.CS_NEWYEAR_PICK, act_id, num: count, type: type_of_draws(count) })
    return chosen && paid
  }

  onNewYearPick(reply: Replies['SC_NEWYEAR_PICK']): void {
    const { act_id, awards, pick_num } = reply
    const wheel = wheel_of(act_of(act_id))
    // Paid before the run is compared with the entered one, so the cost is also booked when she
    // has moved on.
    if (wheel) this.#pay(wheel, reply)
    if (!wheel || !awards) return
    if (act_id === wishes().act_id) {
      wishes().pick_num = pick_num
      this.#show(wheel, reply)
    }
    if (wheel.announces) this.#announce(reply)
  }

  told_unchosen(): void {
    fronts.float(unchosen(act_of(asked_run())))
  }

  told_short(): void {
    const wheel = wheel_of(act_of(asked_run()))
    // A wheel's own words for a refusal go first; otherwise it says the same as when the client
    // finds her short.
    fronts.float((wheel?.refused ?? wheel?.short)?.())
  }

  /** Draws that she has earned by paying are in her bag. */
  onNewYearLQ(): void {
    const run = asked_run()
    const wheel = wheel_of(act_of(run))
    if (!wheel) return
    // The dot goes out for whichever run was asked about; only what follows is limited to the
    // entered one.
    if (wheel.dot) light(wheel.dot, false)
    if (run !== wishes().act_id) return
    // Above 0 would mean that a reward still waits.
    wishes().item_id = 0
    this.#show(wheel, {})
  }

  #pay(wheel: Wheel, { act_id, num }: Replies['SC_NEWYEAR_PICK']): void {
    const cost = terms_of(act_id)?.cost
    // The blood lines are paid with charges that Acty139Proxy keeps, not with an item from the
    // bag.
    if (wheel === BLOOD_LINES) retrv('Acty139Proxy').use_charges(act_of(act_id), num)
    else if (cost) retrv('PackProxy').change_item([{ item_id: cost.id, num: cost.num * num }])
  }

  #show({ scene, page = scene }: Wheel, body: object): void {
    // Nothing is refreshed unless the wheel's scene is the current one. Where a wheel names no
    // page, the scene's name serves as the page.
    if (AppConfig.CURR_SCENE_ID === scene) fronts.fresh_view(body, page)
  }

  /** Of several great prizes the first one. */
  #announce({ awards, pool, act_id }: Replies['SC_NEWYEAR_PICK']): void {
    // `pool` runs parallel to `awards`, with 1 marking a great prize: [0, 1, 1] picks the second
    // award. Without a 1 the index is -1, which finds no prize, and nothing is announced.
    const prize = awards[(pool ?? []).indexOf(1)]
    if (!prize) return
    const big = `${prize.type}#${prize.id}#${prize.shuliang ?? 0}`
    WebTool.web_chat({ big, act_id, type: WEB_CHAT.acty146 })
  }
}
