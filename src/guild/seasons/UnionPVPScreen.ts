/*
 * Shows the beast in a BeastUI in place of the base scene's ladder, bar and boss. Each draw puts
 * together a fresh look from the record and hands it over, while taps come back through the
 * callbacks set in init_view. The selected tab is shared state: it decides what the look contains
 * and is also the list that the base class sees.
 */
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { support_count } from '#core/tools/support'
import { Tools } from '#core/tools/Tools'
import type { Point } from '#engine/display/layout'
import { TileLayout } from '#engine/kit/layouts/TileLayout'
import { VerticalLayout } from '#engine/kit/layouts/VerticalLayout'
import type { Tool } from '#hero/common/ToolRender'
import type { TabUI } from '#ui/controls/TabUI'
import { beast_dress, beast_form } from '../state/seasons/beasts'
import { FOOD, meal_exp, war_list } from '../state/seasons/wars'
import { type BeastLook, BeastUI } from './BeastUI'
import { UnionPVP2Screen } from './UnionPVP2Screen'

const union = () => retrv('UnionProxy')
/** The tab on which it is fed; the others are lists of opponents. */
const FEEDING = 0

/** From so many supports on the beast has grown into a guard, and each five hundred more make another. */
const GROWN_UP = 2500
/**
 * The first guard comes at 2500 supports, the second at 3000, the sixth at 5000; beyond that the
 * last one stays.
 */
const STEP = 500
const GUARDS = [1, 2, 4, 5, 6, 7]

/** Below this height the tools stand in two columns each, so that the sheet stays free. */
const LOW = 1240

/** By day the guild raises its beast: it is fed, and learns from duels. */
export class UnionPVPScreen extends UnionPVP2Screen {
  static override readonly S_NAME = 'UnionPVPScreen'
  protected override readonly ground = 'scene-camp_jpg?time:day'
  private readonly beast = new BeastUI()
  private meals = 0

  /**
   * The tab's type doubles as the list, so the tabs in look have to carry war_list values, apart
   * from the one for feeding.
   */
  protected override get list(): war_list {
    return this.beast.tab
  }

  protected override get tabs(): TabUI {
    return this.beast.tab_ui
  }

  protected override get lists(): war_list[] {
    return super.lists.filter((list) => list !== war_list.open)
  }

  override init_view(): void {
    const { beast } = this
    this.middle_g.addChild(beast)
    // Meals eaten earlier are noted before the first draw. Starting from 0, the beast would eat
    // them all again whenever the screen opens.
    this.meals = this.record.meals
    beast.on_tab = () => this.fresh_cview()
    beast.on_feed = (all) => this.feed(all)
    beast.on_renew = () => this.renew()
    beast.on_team = () => Tools.pop_view('JJCQueAlert', this.war.team)
    super.init_view()
    this.oz_fit((height) => this.place_tools(height < LOW))
  }

  /**
   * A height of 1239 gives two smaller columns, 1240 already a single one. Each list gets a layout
   * object of its own.
   */
  private place_tools(is_low: boolean): void {
    this.tools_g.top = is_low ? 252 : 324
    for (const list of [this.left_list, this.right_list]) {
      list.layout = is_low
        ? Object.assign(new TileLayout(), { columns: 2 })
        : Object.assign(new VerticalLayout(), { gap: 4 })
      list.scaleX = list.scaleY = is_low ? 0.85 : 1
    }
  }

  protected override draw(): void {
    // super.draw() is not called here, so these parts are hidden and the tools drawn by hand.
    for (const part of [this.ladder_ui, this.raised_bar, this.boss_ui, this.strip_g]) part.visible = false
    this.draw_tools()
    this.beast.set_data(this.look)
    const { meals } = this.record
    // Only a rise is played: from 3 to 5 it eats twice. If the count falls, it is just taken over,
    // ready for the next comparison.
    if (meals > this.meals) this.beast.eat(meals - this.meals)
    this.meals = meals
  }

  protected override stand(place: number): Point {
    return this.beast.stand(place)
  }

  protected override get raised_at(): Point {
    return this.beast.level_at
  }

  /** The exchange shows the event's things as well as its bag would. */
  protected override tools(): Tool[] {
    return super.tools().filter(({ to }) => to !== 'ZXSYPackageScreen')
  }

  private get look(): BeastLook {
    const { own, fed, taught, meals } = this.record
    const feeding = this.list === FEEDING
    const level = union().get_pvp_lv(own.beast_exp)
    // The level shown follows the tab, from feeding or from duels, but the dress below depends on
    // the fed level on either tab.
    const shown = feeding ? level : union().get_pvp_lv(own.beast_skill_exp, 1)
    const supports = support_count(own.gh_awake_data, this.war.support)
    const dress = beast_dress(level.lv)
    // Below 2500 this is negative and the beast keeps its own body. 3600 supports give 2, so guard
    // 4 and three forms on top of beast_form. 6000 give 7, past the end of GUARDS, so the last
    // guard is used and the added forms stop at six.
    const guard = Math.floor((supports - GROWN_UP) / STEP)
    const form = guard < 0 ? beast_form(supports) : beast_form(supports) + Math.min(GUARDS.length, guard + 1)
    return {
      body: guard < 0 ? `unionpvp${form}${dress}` : { guard: GUARDS[guard] ?? GUARDS.at(-1) ?? 1, skin: dress - 1 },
      level: Tools.format(feeding ? Lang.beast_level : Lang.beast_skill, shown.lv),
      form: Tools.format(Lang.beast_form, form),
      now: shown.now,
      total: shown.total,
      tabs: [
        { txt: Lang.unionpvppy01[0], type: FEEDING },
        { txt: Lang.unionpvppy01[1], type: war_list.raising },
        { txt: this.name_of(war_list.masked), type: war_list.masked },
      ],
      meals: Math.max(0, Tools.get_vip_limit('hysz_free_feed') - meals),
      own: Tools.format(Lang.beast_own, fed, taught),
      duels: feeding
        ? undefined
        : {
            rivals: this.rivals.map((rival) => ({
              rival,
              worth: this.worth(rival),
              challenge: () => this.challenge(rival),
            })),
            tries: this.tries,
            renew_label: this.renew_label,
          },
    }
  }

  /** Several meals are asked about. Whether she may give a single one, the server says. */
  private feed(all: boolean): void {
    const has = Tools.get_item_num(FOOD)
    const left = Tools.get_vip_limit('hysz_free_feed') - this.record.meals
    // This can be zero or less; the branches below deal with that before it is used.
    const num = Math.min(has, left)
    // Only the kind of feeding is sent, 0 for one meal and 1 for all. The number worked out above
    // serves the question alone.
    const ask = (): void => Tools.cs_data({ t: OZ_NETS.CS_UNIONPVP_TW, act_id: this.act, type: Number(all) })
    if (!all) ask()
    else if (left < 1) Tools.float(Lang.uniontrail120)
    else if (!has) Tools.float(Lang.uniontrail121)
    else if (num === 1) ask()
    else {
      const food = Tools.get_item_name(itemtype.ITEM, FOOD)
      // With 12 portions and 5 meals left she is asked about 5, and about 5 times the experience
      // of one meal.
      Tools.ask_first(Tools.format(Lang.uniontrail123, num, num, num * meal_exp(), food), ask)
    }
  }
}
