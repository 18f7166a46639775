/*
 * Draws the pots of her kitchen from the feast proxy and turns a tap on one into the request,
 * question or message that fits its state. `fresh_cview` sends each pot through `shown`, which
 * picks clip, picture and caption and adds a closure that leads to `tap_pot`. The view keeps no
 * state of the feast itself: the proxy is read again for each drawing and each tap, and a
 * countdown that runs out asks for a new drawing.
 */
import { why_closed } from '#activity/common/times'
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { popup } from '#ui/base/view'
import type { Pot } from '../state/feast/Kitchen'
import { dish_of, pot_price, recipes, speed_price } from '../state/feast/rules'
import type { ShownPot } from './PotRender'
import { show_rules } from './show_rules'
import skin from './ZXSYcookroom.skin.xml'

const COOKS = [106, 111]
/** It boils up when so many seconds are left. */
const SOON = 60

const feast = () => retrv('ActyZXSYProxy')
/**
 * A pot knows the id of its recipe, not of the dish that comes of it, so the recipe is found first
 * and `dish_of` then names the picture.
 */
const dish_picture = (cook_id = 0): string => {
  const recipe = recipes().find(({ id }) => id === cook_id)
  return recipe ? `zxsy${dish_of(recipe).id}_png` : ''
}

/** Her kitchen: six pots, of which she has two at first. */
export class ZXSYcookroom extends popup(skin)<undefined> {
  static override readonly oz_support = () => ['api.ZXSYCOOK', 'api.ZXSYPOINT', 'api.FUNCTIONDESC']

  override eject = 0
  override fullcover = true

  override init_view_by_type(): void {
    this.oz_evter(this.back_b, 'touchTap', this.close_self)
    this.oz_evter(this.menu_b, 'touchTap', () => Tools.pop_view('ZXSYMENUAlert'))
    this.oz_evter(this.food_b, 'touchTap', () => Tools.pop_view('ZXSYGetFoodAlert'))
    this.oz_evter(this.cook_b, 'touchTap', this.cook)
    this.oz_evter(this.sm_b, 'touchTap', () => show_rules('act_zxsy_cook_self', { 2: 'speed' }))
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const { pots, cook_num, empty_pot } = feast()
    const most = Tools.get_vip_limit('act_zxsy_cook_limit')
    this.stove.set_data({ people: COOKS, pots: pots.map((pot) => this.shown(pot)) })
    // Held at zero, so a limit of 3 with 4 already hurried reads 0/3 and not -1/3.
    this.speed_t.text = `${Lang.zxsy033}：${Math.max(0, most - cook_num)}/${most}`
    this.idle_t.text = `${Lang.feast_idle}：${empty_pot}`
    this.cook_b.dimmed = !empty_pot
  }

  /**
   * The states are told apart by early returns; whatever gets past all of them is a pot that is
   * cooking, and only that one needs a countdown.
   */
  private shown({ pot_id, state, dish }: Pot): ShownPot {
    const recipe = dish?.cook_id ?? 1
    const icon = dish_picture(dish?.cook_id)
    const tap = () => this.tap_pot({ pot_id, state, dish })
    const unlocked = feast().zxsy_data?.pot_num ?? 0
    if (state === 'locked') return { pot_id, clip: 'shut', text: Lang.feast_shut, tap }
    if (state === 'next')
      return {
        pot_id,
        clip: 'shut',
        icon: Tools.get_item_res(itemtype.ZIJIN, 0),
        text: String(pot_price(unlocked)),
        tap,
      }
    if (state === 'idle') return { pot_id, clip: 'idle', text: `+ ${Lang.feast_idle}`, tap }
    if (state === 'done') return { pot_id, recipe, clip: 'over', icon, text: Lang.feast_serve, lit: true, tap }
    const until = dish?.time ?? 0
    // With `until` at 1000, a clock of 940 leaves 60 seconds and still shows `cook`; at 941 there
    // are 59 left and it is `boil`.
    const clip = until - Tools.s_time < SOON ? 'boil' : 'cook'
    return { pot_id, recipe, clip, icon, countdown: { until, done: () => this.fresh_cview() }, tap }
  }

  private get closed(): string | undefined {
    const { run } = feast()
    return run && why_closed(run)
  }

  /**
   * The order of the branches matters. A closed feast stops all but a finished dish, which can
   * still be taken, and the limit on hurrying is looked at before she is asked to pay.
   */
  private tap_pot({ pot_id, state, dish }: Pot): void {
    const { act_id, zxsy_data } = feast()
    const { closed } = this
    if (closed && state !== 'done') Tools.float(closed)
    else if (state === 'locked') Tools.float(Lang.feast_locked)
    else if (state === 'next')
      Tools.ask_first(Tools.format(Lang.feast_unlock, pot_price(zxsy_data?.pot_num ?? 0)), {
        t: OZ_NETS.CS_ZXSY_UNLOCK,
        act_id,
        pot_id,
      })
    else if (state === 'idle') this.cook()
    else if (state === 'done') Tools.cs_data({ t: OZ_NETS.CS_ZXSY_GET, act_id, id: dish?.id ?? 0 })
    else if (feast().cook_num >= Tools.get_vip_limit('act_zxsy_cook_limit')) Tools.float(Lang.feast_unhurried)
    else
      Tools.ask_first(Tools.format(Lang.feast_speed, speed_price((dish?.time ?? 0) - Tools.s_time)), {
        t: OZ_NETS.CS_ZXSY_SPEED,
        act_id,
        pot_id,
      })
  }

  /**
   * Asks about `closed` itself because the button comes straight here, without passing `tap_pot`.
   */
  private cook(): void {
    const { closed } = this
    if (closed) Tools.float(closed)
    else Tools.pop_view('ZXSYCookAlert')
  }
}
