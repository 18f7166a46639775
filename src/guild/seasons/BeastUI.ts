import { role_type } from '#core/battle/enums'
import { itemtype } from '#core/names/items'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { Point } from '#engine/display/layout'
import { type Action, act } from '#ui/base/act'
import { widget } from '#ui/base/view'
import type { TabData } from '#ui/controls/TabRender'
import { FOOD, meal_exp } from '../state/seasons/wars'
import skin from './BeastUI.skin.xml'
import { type RivalRow, UnionPYPVPRender } from './UnionPYPVPRender'

/** How high the sheet is with food and with opponents, and what stands above and below the beast. */
const SHEETS = { food: 400, duels: 516 }
const TABS = 72
/** The opponents on it. */
const ROWS = { left: 100, top: 66, step: 140 }
const PLATE = 262
const TALLEST = 430
/** It is taller than a person in the same box. */
const BODY = 0.76
/** ms between two meals that it gets at once. */
const BITE = 900

export interface BeastLook {
  /** Its body as an animation, or the guard into whom it has grown. */
  body: string | { guard: number; skin: number }
  level: string
  form: string
  now: number
  total: number
  tabs: readonly TabData[]
  /** Meals that she may give it today. */
  meals: number
  /** What she has done for it. */
  own: string
  /** Whom it learns from now; nothing where it is fed. */
  duels?: { rivals: readonly RivalRow[]; tries: string; renew_label: string } | undefined
}

/** What a guild raises for its evenings. Its host listens for what she does. */
export class BeastUI extends widget(skin) {
  on_tab: (() => void) | undefined
  on_feed: ((all: boolean) => void) | undefined
  on_renew: Action | undefined
  on_team: Action | undefined
  private shown = ''

  override pre_init(): void {
    this.list.renderer = UnionPYPVPRender
    this.oz_evter(this.once_b, 'touchTap', () => this.on_feed?.(false))
    this.oz_evter(this.all_b, 'touchTap', () => this.on_feed?.(true))
    this.oz_evter(this.renew_b, 'touchTap', () => act(this.on_renew))
    this.oz_evter(this.team_b, 'touchTap', () => act(this.on_team))
    this.stock_ui.set_data({ type: itemtype.ITEM, id: FOOD, add: true })
    this.saying.set_data([Lang.uniontrail156, Lang.uniontrail124])
  }

  get tab(): number {
    return Number(this.tab_ui.type)
  }

  /** Where whom it learns from stands, and where its level does. */
  stand(place: number): Point {
    return { x: ROWS.left, y: this.height - SHEETS.duels + ROWS.top + ROWS.step * place }
  }

  get level_at(): Point {
    return { x: this.width / 2, y: PLATE - ROWS.top }
  }

  set_data(look: BeastLook): void {
    this.when_ready(() => this.draw(look))
  }

  /** It eats so many portions, one after another. */
  eat(meals: number): void {
    for (let meal = 0; meal < meals; meal++) this.oz_time(() => this.beast.role?.play('eat', 1), this, BITE * meal)
  }

  private draw(look: BeastLook): void {
    const { level, form, now, total, tabs, duels } = look
    this.tab_ui.set_list({ data: tabs }, () => this.on_tab?.())
    this.level_t.text = level
    this.form_t.text = form
    this.exp_bar.max = total
    this.exp_bar.value = now
    this.exp_bar.text = total ? `${now} / ${total}` : Lang.xy00025
    this.food_g.visible = !duels
    this.duels_g.visible = !!duels
    this.fit(duels ? SHEETS.duels : SHEETS.food)
    this.draw_body(look.body)
    if (duels) {
      this.list.data = duels.rivals
      this.tries_t.text = duels.tries
      this.renew_b.label = duels.renew_label
    } else this.draw_food(look)
  }

  /** The beast has the room that the sheet leaves. */
  private fit(sheet: number): void {
    this.sheet_g.height = sheet
    this.tab_ui.bottom = sheet - 2
    this.beast.height = Math.min(TALLEST, this.height - sheet - TABS - PLATE)
    this.beast.bottom = sheet + TABS
  }

  /** It goes on breathing while it stays the same. */
  private draw_body(body: BeastLook['body']): void {
    const key = JSON.stringify(body)
    if (key === this.shown) return
    this.shown = key
    this.beast.role_info =
      typeof body === 'string'
        ? { mid: 0, res: body, scal: BODY }
        : { mid: body.guard, roletype: role_type.guard, battle_skin: body.skin }
  }

  private draw_food({ meals, own }: BeastLook): void {
    this.food_ui.data = { type: itemtype.ITEM, id: FOOD, num: '', chicun: 112 }
    this.food_t.text = Tools.get_item_name(itemtype.ITEM, FOOD)
    this.meal_t.text = Tools.format(Lang.beast_meal, meal_exp())
    this.left_t.text = Tools.format(Lang.beast_meals_left, meals)
    this.own_t.text = own
    this.once_b.dimmed = this.all_b.dimmed = !Tools.get_item_num(FOOD) || !meals
  }
}
