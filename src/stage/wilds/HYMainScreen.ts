/*
 * Builds a scrolling map once and then keeps it in step with HYProxy. build_map makes the markers,
 * landmarks, clouds and ship; fresh_cview moves the monster to the next battle, parts clouds and
 * redraws the totals, and fresh_gy recounts each second what can be collected. These methods share
 * markers and clouds, so build_map has to run first. The buttons change scenes, open a popup,
 * scroll to the monster or send requests to the server.
 */
import { retrv } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { DisplayNode } from '#engine/display/DisplayNode'
import { Group } from '#engine/display/Group'
import { Picture } from '#engine/pictures/Picture'
import { view } from '#ui/base/view'
import { set_tishi } from '#ui/buttons/red_dot'
import { amount_text } from '#ui/cells/amounts'
import { TRAINING } from '../state/wilds/Army'
import { is_marrow, PRODUCE } from '../state/wilds/district_rules'
import { battle_number, strength_of } from '../state/wilds/route_rules'
import { banks } from './banks'
import { district_key } from './district_words'
import skin from './HYMainScreen.skin.xml'
import { HYMonsterUI } from './HYMonsterUI'
import { HYShipUI } from './HYShipUI'
import { HYStageUI } from './HYStageUI'

/** Left of the middle, to leave room for what she has. */
const TITLE = -150
const SHEET = 720
const SHEETS = 3
const FUND = 32
const SECOND = 1000
/** On its button a sum has word units from here on. */
const SHORT = 1e5
const GLIDE = 300
const PARTING = { by: 160, ms: 500 }
/** Where the feet of a landmark and of a monster are in their widgets, and the middle of a cloud. */
const FOOT = { x: 126, y: 188 }
const GUARD = { x: 110, y: 220 }
const CLOUD = { x: 140, y: 95, depth: -70, kinds: 3 }
const SHIP = { x: 1120, y: 1185, depth: 1330 }

const domain = () => retrv('HYProxy')

/** The map of the wild domain: districts that work for her, and the road on which she conquers them. */
export class HYMainScreen extends view(skin) {
  /** Officers may have grown since: the server tells what that makes of the yield. */
  static override readonly oz_support = () => [
    ...['HY_DISTRICT', 'HY_BATTLE', 'HY_AVG', 'STAGE'].map((table) => `api.${table}`),
    `data.${OZ_NETS.CS_HY_MAIN}`,
  ]

  /**
   * Filled by build_map and then kept. Each marker holds its district row as adata, by which the
   * other methods find and count districts.
   */
  private readonly markers: HYStageUI[] = []
  private clouds: { picture: Picture; of: string }[] = []
  private readonly monster = new HYMonsterUI()
  private readonly ship = new HYShipUI()

  override init_view(): void {
    const { my_gy_ui, marrow_ui, title_t } = this
    title_t.horizontalCenter = TITLE
    my_gy_ui.set_data({ type: itemtype.GY, id: 0 })
    marrow_ui.set_data({ type: itemtype.MORENUM, id: OZ_ITEM.dsui })
    this.total_p.source = Tools.get_item_res(itemtype.GY, 0)
    // The map comes first, as fresh_cview walks its markers and clouds; the scroll to the monster
    // comes after fresh_cview has placed it.
    this.build_map()
    this.register_click()
    this.oz_interval(this.fresh_gy, this, SECOND)
    this.fresh_cview()
    this.move_monster_pos(true)
    Tools.notice(OZ_NOTICE.GET_GUIDE, { sname: this.name })
    retrv('GuideProxy').open_guide({ cond: { key: 'huangyu', val: domain().get_fighted_stage() } })
  }

  /** Also when a guide is over; with "move" it shows a district that she has looked at elsewhere. */
  override fresh_cview({ type, district }: { type?: string; district?: number } = {}): void {
    const { next, progress } = domain()
    // The key joins the two cities of the road: a battle from 3 to 4 looks up 3_4.
    const place = next && Lang.hy_monster_pos[`${next.row.from_city}_${next.row.to_city}`]
    this.monster.visible = this.fight_pro_g.visible = !!next
    if (next && place) {
      this.monster.set_stage(next.row)
      this.monster.x = Number(place.x[0]) - GUARD.x
      this.monster.y = Number(place.y[0]) - GUARD.y
      this.foe_p.source = `monstx${next.row.monster_id1}_png`
      this.progress_t.text = Tools.format(Lang.wild_gates[0], battle_number(next.row))
      this.progress_bar.max = strength_of(next.row)
      // An hp of 0 or less is drawn as a full bar: with a strength of 500, hp 120 shows 120 and hp
      // 0 shows 500.
      this.progress_bar.value = progress.hp > 0 ? progress.hp : strength_of(next.row)
    }
    this.part_clouds()
    this.ship.fresh()
    this.gyld_t.text = `×${Tools.get_item_num(PRODUCE)}`
    set_tishi(this.jgpy_b, Tools.get_tishi(TRAINING))
    this.total_gy_t.text = `${amount_text(Math.floor(domain().total_output(false)))}/${Lang.ld042}`
    this.fresh_gy()
    // A marker is looked for with type move alone; a district without one leaves the map where it
    // is.
    const seen = type === 'move' && this.markers.find(({ adata }) => adata.id === district)
    if (seen) this.move_to(seen.x + FOOT.x, seen.y + FOOT.y)
  }

  /** Each minute more has gathered. */
  private fresh_gy(): void {
    for (const marker of this.markers) marker.fresh()
    // Counts twice, first the districts without marrow, then those with it. Each district is
    // rounded down before the sum, so 2.7 and 1.6 make 3, not 4.
    const [tribute, marrow] = [false, true].map((of_marrow) =>
      this.markers
        .filter(({ adata }) => is_marrow(adata) === of_marrow)
        .reduce((sum, { adata }) => sum + Math.floor(domain().calculate_gy(adata.id).outnum), 0),
    )
    this.yjlq_b.label = Tools.format(Lang.wild_collect, amount_text(tribute ?? 0, SHORT))
    // The label names the tribute alone, but marrow by itself is enough to keep the button bright.
    this.yjlq_b.dimmed = !tribute && !marrow
  }

  private register_click(): void {
    const { back_b, sm_b, xshy_b, jgpy_b, hyjj_b, yjlq_b, gyld_b, fight_pro_g } = this
    this.oz_evter(back_b, 'touchTap', () => Tools.scene_change('MainScreen'))
    this.oz_evter(sm_b, 'touchTap', () => Tools.pop_view('TYwordShuoMingAlert', { type: 'huangyu_main' }))
    this.oz_evter(xshy_b, 'touchTap', () => Tools.scene_change('HYDramaScreen'))
    this.oz_evter(jgpy_b, 'touchTap', () => Tools.scene_change('TrainOfficersScreen'))
    this.oz_evter(hyjj_b, 'touchTap', () => Tools.scene_change('ActyJijinScreen', { type: FUND }))
    this.oz_evter(yjlq_b, 'touchTap', () => Tools.cs_data({ t: OZ_NETS.CS_HY_LQ_GY }))
    this.oz_evter(gyld_b, 'touchTap', () => Tools.cs_data({ t: OZ_NETS.CS_HY_USE_FD }))
    this.oz_evter(fight_pro_g, 'touchTap', () => this.move_monster_pos())
  }

  /** What stands farther down hides what is behind it. */
  private build_map(): void {
    // The sheets lie side by side, at x 0, 720 and 1440.
    for (let sheet = 0; sheet < SHEETS; sheet++)
      this.land_g.addChild(Object.assign(new Picture(`wilds-${sheet + 1}_jpg`), { x: sheet * SHEET }))
    const standing: { node: DisplayNode; depth: number }[] = []
    for (const row of ApiTool.getAPI('HY_DISTRICT')) {
      const { x = 0, y = 0 } = Lang.hy_all_city_pos[district_key(row)] ?? {}
      const place = { x: x - FOOT.x, y: y - FOOT.y }
      // Marker and landmark share a place but not a layer: the landmark is sorted by depth with
      // the rest, while the marker is added above all of that.
      const marker = Object.assign(new HYStageUI(row), place)
      this.markers.push(marker)
      standing.push({ node: Object.assign(marker.landmark, place), depth: y })
    }
    // Read after the markers exist, because the getter goes through them.
    const { open } = this
    for (const { y, clouds } of banks(Lang.hy_all_city_pos, Lang.hy_monster_pos)) {
      // Takes no touches, so a cloud can't catch a tap meant for what is under it.
      const node = Object.assign(new Group(), { touchEnabled: false, touchChildren: false })
      for (const [place, { x, of }] of clouds.entries()) {
        // Clouds of a district that is hers already aren't made, so part_clouds has just the later
        // gains to clear.
        if (open.has(of)) continue
        // The picture varies with the place in the bank and the height: place 2 at y 301.5 gives
        // 303 % 3, so fog-0.
        const picture = new Picture(`fog-${(place + Math.floor(y)) % CLOUD.kinds}_png`)
        node.addChild(Object.assign(picture, { x: x - CLOUD.x, y: y - CLOUD.y }))
        this.clouds.push({ picture, of })
      }
      // Sorted as if it stood 70 higher up, so that a landmark at the same y is drawn over it.
      standing.push({ node, depth: y + CLOUD.depth })
    }
    standing.push({ node: Object.assign(this.ship, { x: SHIP.x, y: SHIP.y }), depth: SHIP.depth })
    // Ascending, since children added later are drawn on top; the markers and the monster follow
    // after all of these.
    standing.sort((a, b) => a.depth - b.depth)
    for (const node of [...standing.map(({ node }) => node), ...this.markers, this.monster]) this.map_g.addChild(node)
  }

  /** The districts that are hers. */
  private get open(): Set<string> {
    // flatMap drops the empty arrays, so the set holds the keys of open districts alone.
    return new Set(this.markers.flatMap(({ adata }) => (domain().all_stage[adata.id] ? district_key(adata) : [])))
  }

  /** They go when their district becomes hers. */
  private part_clouds(): void {
    const { open } = this
    for (const { picture } of this.clouds.filter(({ of }) => open.has(of)))
      this.oz_tween(picture)
        .to({ x: picture.x - PARTING.by, alpha: 0 }, PARTING.ms)
        .call(() => picture.removeSelf())
    // Forgotten at once while the tween still runs, so the next refresh doesn't start a second one
    // on the same picture.
    this.clouds = this.clouds.filter(({ of }) => !open.has(of))
  }

  private move_monster_pos(instant = false): void {
    // Adds back the offset that fresh_cview took off, to aim at the monster's feet and not at the
    // corner of its widget.
    this.move_to(this.monster.x + GUARD.x, this.monster.y + GUARD.y, instant)
  }

  /** That place comes to the middle, as far as the map goes. */
  private move_to(x: number, y: number, instant = false): void {
    const { map_s } = this
    // With a width of 640, x 200 gives -120 and is held at 0, while x 1200 gives 880 and is held
    // at endH if that is less.
    const scrollH = Math.max(0, Math.min(map_s.endH, x - map_s.width / 2))
    const scrollV = Math.max(0, Math.min(map_s.endV, y - map_s.height / 2))
    this.oz_tween(map_s).to({ scrollH, scrollV }, instant ? 0 : GLIDE)
  }
}
