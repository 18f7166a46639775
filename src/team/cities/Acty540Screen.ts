/*
 * Runs the main screen of the city event: a tab for each map, the city itself, the buildings on
 * offer, the daily draw and the doors to other popups. init_view wires the parts once, then
 * fresh_cview redraws them from Acty533Proxy for the chosen tab. Taps only send requests or open
 * popups; a change that was made comes back through fresh_cview, which animates it if it belongs
 * to the city in view. Whether the event runs and whether the map is open decide what can be done.
 */
import { countdown_of, title_of } from '#activity/state/entry'
import { chance } from '#core/chance'
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { Lang, text_of } from '#core/tables/Lang'
import { light } from '#core/tools/dots'
import { Tools } from '#core/tools/Tools'
import { view } from '#ui/base/view'
import { set_tishi } from '#ui/buttons/red_dot'
import { type EventTool, EventToolRender } from '../common/EventToolRender'
import { visiting } from '../common/ExplorersAlert'
import { missing_hero } from '../common/missing_hero'
import { play_sound } from '../common/play_sound'
import type { CityChange } from '../state/cities/Cities'
import { daily_dot, map_dot } from '../state/cities/dots'
import { CITIES, CITY_LOOT, daily_of, FLOWER_CITY, is_open, options_of } from '../state/cities/rules'
import { type CityUnit, units_of } from '../state/cities/units'
import { Acty540OptRender } from './Acty540OptRender'
import skin from './Acty540Screen.skin.xml'
import { StockRender } from './StockRender'

/** The tabs and the chips lie over the city's upper edge. */
const COVERED = 150

/**
 * Keyed by the type of a CityChange; a change without a type sounds like 'up'.
 */
const SOUNDS = { unlock: 'hit', up: 'levelup', flower_show: 'heal' }

const cities = () => retrv('Acty533Proxy')

/** The flower city comes first. */
const in_order = (): Row<'CITYMAP'>[] =>
  [...ApiTool.getAPI('CITYMAP')].sort((one, other) => order_of(one) - order_of(other))
/**
 * Other maps sort by id and the flower city counts as 0: if it had id 4, then 1, 2, 3, 4 would
 * become 4, 1, 2, 3. The sort works on a copy, because sorting in place would reorder the table's
 * own array for its other readers.
 */
const order_of = ({ id }: Row<'CITYMAP'>): number => (id === FLOWER_CITY ? 0 : id)

export class Acty540Screen extends view(skin) {
  static override readonly oz_support = () => ['api.city_cig', 'api.ITEMEXCHANGE', 'api.ACTY146_TASK']

  private readonly act_open_id = Number(retrv('Acty2Proxy').check_acty_by_type(CITIES))
  /**
   * The selected tab is an index into this array, so list_maps has to build its tabs in the same
   * order.
   */
  private readonly maps = in_order()
  /** A building that could grow has been pointed out, once for each look at a city. */
  private hinted = 0

  override init_view(): void {
    const { title_ui, act_open_id } = this
    const run = retrv('Acty2Proxy').acty_time?.[act_open_id]
    title_ui.btitle = title_of(run)
    // That it is over stands in place of what can be built.
    if (run) this.time_t.set_data({ ...countdown_of(run, () => this.fresh_cview()), over: '' })
    title_ui.add_sm_btn('city_main')
    title_ui.on_explain = () => Tools.pop_view('TYwordShuoMingAlert', { type: 'city_main' })
    this.energy_ui.set_data(`${itemtype.ITEM}|${OZ_ITEM.shzl}`)
    this.stock_list.renderer = StockRender
    this.option_list.renderer = Acty540OptRender
    this.door_list.renderer = EventToolRender
    this.over_t.text = Lang.hd147
    // This and on_tap are set before the first set_data: the smallest scale of the map is worked
    // out from the covered strip, and a free lot gets its plus picture only if on_tap is there
    // when the lot is drawn.
    this.ui.covered = COVERED
    this.ui.on_tap = (unit) => this.tap_unit(unit)
    this.list_maps()
    this.oz_evter(title_ui, 'touchTap', () => Tools.scene_change('MainScreen'))
    this.oz_evter(this.scale_b, 'touchTap', () => this.ui.zoom())
    this.oz_evter(this.daily_b, 'touchTap', this.draw_daily)
    this.oz_evter(this.hh_b, 'touchTap', () => Tools.pop_view('Acty540HHAlert'))
    light(`acty${CITIES}_first`, false)
    this.fresh_cview()
    // Whoever comes for the first time does not know the flowers yet.
    this.bq_p.visible = Tools.check_user_locals(`acty_${act_open_id}_isfirst2`)
    if (Tools.check_user_locals(`acty_${act_open_id}_isfirst`)) Tools.pop_view('Acty533Server', { act_id: CITIES })
  }

  /** With a body: something has been built, raised or planted. */
  override fresh_cview(change?: CityChange): void {
    const { map, units } = this
    if (!map) return
    // A change on another map leaves this undefined; then there is no sound and no folding, just a
    // plain redraw.
    const changed = change?.map_id === map.id ? units.find(({ id }) => id === change.build_id) : undefined
    if (changed) play_sound(SOUNDS[change?.type ?? 'up'])
    // rebuild folds the old house away and puts the new unit in by itself, so set_data must not
    // run first, or the new house would already stand there. Planting skips the folding.
    if (changed && change?.type !== 'flower_show') this.ui.rebuild(changed)
    else this.ui.set_data(units)
    if (change?.prosperity && change.map_id === map.id) this.pros_ui.show_change(change.prosperity)
    this.list_maps()
    this.draw_map(map)
    this.draw_controls(map)
  }

  private get map(): Row<'CITYMAP'> | undefined {
    // Before a tab is chosen the index may be below 0; the first map, the flower city, is shown
    // then.
    return this.maps[Math.max(0, this.map_tab.selectedIndex)]
  }

  private get units(): CityUnit[] {
    // Worked out anew at each reading, so the methods below take it once into a local.
    return this.map ? units_of(this.map, cities().userMapData[this.map.id]) : []
  }

  private get running(): boolean {
    return retrv('Acty2Proxy').check_act_open_by_type(CITIES, 2)
  }

  private is_open(map: Row<'CITYMAP'>): boolean {
    return is_open(map, cities().userMapData, cities().tally(CITIES).total_charge)
  }

  private list_maps(): void {
    // Rebuilt at each refresh, because the red dots on the tabs may have changed since.
    const data = this.maps.map(({ id, name: txt }) => ({ txt, type: id, ts: Tools.get_tishi(map_dot(id)) }))
    this.map_tab.set_list({ data }, () => this.fresh_cview())
  }

  private draw_map(map: Row<'CITYMAP'>): void {
    const { running, units } = this
    const open = this.is_open(map)
    this.shore_p.source = `acty540_shore${map.id}_jpg`
    this.pros_ui.set_data(map.id)
    // The flower city shows the second half of CITY_LOOT and the other maps the first: of eight
    // entries, the last four or the first four.
    const half = CITY_LOOT.length / 2
    this.stock_list.data = map.id === FLOWER_CITY ? CITY_LOOT.slice(half) : CITY_LOOT.slice(0, half)
    this.lock_g.visible = !open
    this.lock_t.textFlow = open ? '' : Tools.format(Lang.sh07, map.unlock, map.name)
    // From here on come the things for a city she can play in now: marking it as seen, and the
    // hints.
    if (!open || !running) return
    if (Tools.get_tishi(map_dot(map.id))) cities().see_map(map.id)
    // Only the last city is remembered. A refresh of the same city stops here, while going to
    // another one and back hints again.
    if (this.hinted === map.id) return
    this.hinted = map.id
    const prosperity = cities().cal_city_prosperity(map.id)
    if (Tools.check_user_locals(`ACTY540ZL_${map.id}`) && prosperity) this.pros_ui.show_change(prosperity)
    // Free lots count too, as their level 0 lies below max_level. If all are full there is nothing
    // to pick and nothing hops.
    const growing = chance.pick(units.filter(({ lv, max_level }) => lv < max_level))
    if (growing) this.ui.hint(growing.id)
  }

  private draw_controls(map: Row<'CITYMAP'>): void {
    const { running, units } = this
    const map_unlock = this.is_open(map)
    const daily = daily_of(map.id)
    this.option_list.visible = this.daily_g.visible = running
    this.over_t.visible = !running
    this.hh_b.visible = map.id === FLOWER_CITY
    // Each option gets all units of the city and filters its own kind out of them.
    this.option_list.data = options_of(map.id).map((row) => ({
      row,
      map_unlock,
      units,
      map_id: map.id,
      // The map first moves to the lot, and the request goes out when it has arrived, so that she
      // sees the house rise.
      build: (unit: CityUnit) => this.ui.move_to(unit.id, () => this.put_up(unit)),
      // Raising is settled in the popup; this only opens it.
      raise: (unit: CityUnit) => Tools.pop_view('Acty540BuildUpAlert', unit),
    }))
    // While a free draw is left its label replaces the price; a map without a daily row would show
    // a price of 0.
    this.daily_t.text = cities().daily_has_free ? Lang.p0023 : `−${daily?.jl_cost ?? 0}`
    // A dimmed button still takes taps, and draw_daily then names the missing hero.
    this.daily_b.dimmed = !!this.daily_lock
    set_tishi(this.daily_b, Tools.get_tishi(daily_dot))
    this.door_list.data = this.doors()
  }

  /** The hero who is missing for the draw. */
  private get daily_lock(): string | undefined {
    return missing_hero(daily_of(this.map?.id ?? 0)?.hero_id)
  }

  /**
   * Builds the doors anew for each refresh, since their dots and their dimming depend on the
   * moment. Once the event no longer runs, a door is dimmed and answers with a text, unless it is
   * marked `after`: 'ph' still opens the ranking, while 'hc' only floats hd147. A door's dot is
   * named after its key unless another name is given.
   */
  private doors(): EventTool[] {
    const { act_open_id, running } = this
    const shop = [{ t: OZ_NETS.CS_ACTYXL_SHOP, act_open_id }]
    const door = (
      key: string,
      picture: string,
      open: EventTool['action'],
      { after = false, dot = key }: { after?: boolean; dot?: string } = {},
    ): EventTool => ({
      picture,
      label: text_of(`city_doors.${key}`) ?? '',
      dimmed: !running && !after,
      action: running || after ? open : () => Tools.float(Lang.hd147),
      ts: Tools.get_tishi(`acty540_${dot}`),
    })
    return [
      door('ph', 'thing-medal_png', { t: OZ_NETS.CS_KG_RANK, act_id: CITIES }, { after: true }),
      door('zl', 'thing-ticket_png', () =>
        Tools.pop_view('ActyTeamFishShopScreen', { act_id: CITIES, act_open_id, net: shop }),
      ),
      door('bb', 'thing-chest_png', () => Tools.pop_view('ZXSYPackageScreen', { act_id: CITIES, pop: 1 })),
      door('jl', 'thing-scroll_png', () => Tools.pop_view('Acty538JLuAlert', { act_id: CITIES }), { after: true }),
      door('hc', 'thing-vase_png', () => Tools.pop_view('Acty540DHView')),
      door('tr', 'thing-people_png', () => Tools.pop_view('Acty538FriendAlert', visiting(CITIES))),
      door('cj', 'thing-seal_png', () => Tools.pop_view('Acty538CJAlert', { act_id: CITIES })),
      door(
        'lb',
        'thing-gift_png',
        () => Tools.pop_view('Acty538LiBaoAlert', { act_id: CITIES, act_open_id, net: shop }),
        { after: true },
      ),
    ]
  }

  private tap_unit(unit: CityUnit): void {
    const { map } = this
    const option = options_of(unit.map_id).find(({ type }) => type === unit.type)
    // An option without a hero_id needs no hero, so nothing can be missing.
    const missing = !!option?.hero_id && !retrv('HeroProxy').get_hero_by_mid(option.hero_id)
    // The order matters: an event that is over answers first, a locked map stays silent, and a
    // standing building opens its popup even when the hero for its kind is missing. The hero is
    // asked for only on a free lot.
    if (!this.running) Tools.float(Lang.hd147)
    else if (!map || !this.is_open(map)) return
    else if (unit.lv) Tools.pop_view('Acty540BuildUpAlert', unit)
    else if (missing) Tools.float(Lang.beast18)
    else this.put_up(unit)
  }

  /**
   * Sends the request and draws nothing; the new house appears when fresh_cview is called with the
   * change.
   */
  private put_up({ id: build_id, map_id }: CityUnit): void {
    Tools.cs_data({ t: OZ_NETS.CS_ZC_UNLOCK, act_id: CITIES, build_id, map_id })
  }

  private draw_daily(): void {
    const hero = this.daily_lock
    // The missing hero is checked before sending, so no request leaves while the draw is locked.
    if (hero) Tools.float(Tools.format(Lang.zdtz015, hero))
    else Tools.cs_data({ t: OZ_NETS.CS_ZC_DAILY_LQ, act_id: CITIES, type: daily_of(this.map?.id ?? 0)?.id ?? 0 })
  }
}
