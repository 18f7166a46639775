/*
 * Splits a hero's record into two line objects, one for the watch and one for the shadow, and
 * hands each to its widget. Without a hero the widgets keep what they showed.
 */
import { SHADOW, WATCH } from '#hero/state/gear/fed_lines'
import type { Trainee } from '#hero/state/trainee'
import { widget } from '#ui/base/view'
import skin from './FLUI.skin.xml'

/** The two lines beside a hero's equipment. */
export class FLUI extends widget(skin) {
  fresh_pop(who?: Trainee): void {
    const hero = who?.hero
    if (!hero) return
    const { mid, sw_level, sw_exp, ay_level, ay_exp } = hero
    this.watch.set_show({ type: WATCH, level: sw_level, exp: sw_exp, mid, hero })
    this.shadow.set_show({ type: SHADOW, level: ay_level, exp: ay_exp, mid, hero })
  }
}
