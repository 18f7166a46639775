import { battle_mode } from '#core/battle/battle_mode'
import { get_fight_sname } from '#core/battle/scene'
import { retrv } from '#core/facade/proxies'
import { entry_by_state, error_with_state } from '#core/net/answer'
import { asked } from '#core/net/dispatch'
import { Lang, type TextList, type Texts } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'
import { players } from '#core/tools/players'

/**
 * The battle on the screen ends without a result, and takes its supporter and its series along. Where something else is refused,
 * such as a sweep that she has asked for before, she stays in her battle. Only a battle's report tells the damage.
 */
export function leave_battle(): void {
  const { t, damage } = asked()
  if (t && damage === undefined) return
  fronts.close_pop(get_fight_sname(retrv('FubenProxy').loadinfo?.mode ?? battle_mode.fuben))
}

/** A line of an `answer` table: the server will not settle the battle, so she is told why and leaves it. */
export const refused = <Key extends keyof Texts>(text: Key) => [text, leave_battle] as const

/** The same, where nothing but the number tells why. */
export const refused_by_number = (reply: { state?: unknown }): void => {
  leave_battle()
  error_with_state(reply)
}

/** The same, where the number stands for an entry of that list of texts. */
export const refused_by_entry =
  (list: TextList) =>
  (reply: { state?: unknown }): void => {
    leave_battle()
    entry_by_state(list)(reply)
  }

/** The line of such a table for every number that has none: nothing is said of it, but nobody stays in the battle. */
export const refused_otherwise = leave_battle

/** Why no battle is left today: below the highest VIP level the next one allows more. */
export const spent_today = (): string => (players.is_top_vip ? Lang.kfjjc439 : Lang.kfjjc438)

/** A win or a sweep may report that somebody of the palace has fallen ill meanwhile. */
export function check_isILL(ill_id?: number): void {
  if (ill_id) fronts.float(Lang.fb_ill)
}
