/*
 * Shows the guardian beasts on a wheel, with the chosen one standing large beside its facts and
 * buttons. The beasts are sorted once on opening, and from then on an index of the wheel is an
 * index into that array. A tap, a stop of the wheel and a refresh all end in the same drawing
 * path, which remembers the id, puts up the figure and then redraws the icons and the facts. The
 * buttons work from the remembered id, so they act on the beast last drawn. Red dot notices redraw
 * that same beast.
 */
import { RoleXX } from '#battle/common/RoleXX'
import { role_type } from '#core/battle/enums'
import { get_guardian_add } from '#core/battle/power/sources/guardians'
import type { Mediator } from '#core/facade/facade'
import { retrv } from '#core/facade/proxies'
import { OZ_COMMON } from '#core/names/common'
import { OZ_MATRIX } from '#core/names/matrices'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { get_color } from '#core/tools/guardian_look'
import { Tools } from '#core/tools/Tools'
import type { ListEvent } from '#engine/kit/ListEvent'
import { all_gains, GainRender } from '#hero/common/GainRender'
import { view } from '#ui/base/view'
import { go, scene } from '#ui/base/ways'
import { oz_grayfy } from '#ui/buttons/grey'
import { set_tishi } from '#ui/buttons/red_dot'
import { GSSRender, type IconCellData } from '#ui/cells/GSSRender'
import { tell_short } from '#ui/growth/short'
import { OZDiskLayout } from '#ui/layouts/OZDiskLayout'
import { temple_dots } from '../state/dots'
import { get_tmzy } from '../state/guardians/adds'
import { FORMS_DOT } from '../state/guardians/Dots'
import { ARMED, beast_row, beast_stars, dyes_for } from '../state/guardians/lines'
import skin from './GuardJSScreen.skin.xml'

type Beast = Row<'GUARD'>

/** On a higher stage the beast is no wider than on this one. */
const USUAL = 1280
const WHEEL = { ew: 60, rad: 614, gap: Math.PI / 9, gapx: 200 }
/** How the beasts stand on the wheel: who assists, who can be unlocked, who is here, and the others. */
const ORDER = { assists: 500, ready: 400, owned: 300, other: 200 }

/**
 * The record of a beast, or nothing while it is locked; the screen takes the mere presence of a
 * record as ownership.
 */
const owned = (id: number) => retrv('TempleProxy').guard_infos[id]

/**
 * A higher number stands earlier. An owned beast with Talent 12 and id 3 that does not assist gets
 * 300 + 120 - 3 = 417. The bands lie 100 apart, so they stay separate only while 10 * Talent - id
 * differs by less than 100 between beasts. Within a band the higher Talent leads, and at equal
 * Talent the lower id.
 */
function place_of({ id, Talent }: Beast): number {
  const record = owned(id)
  const ready = Tools.get_tishi(`risk_tm_guard_${id}_py`)
  const band = record ? (record.is_assist ? ORDER.assists : ORDER.owned) : ready ? ORDER.ready : ORDER.other
  return band + 10 * Talent - id
}

/** The guardian beasts, from which each is unlocked, raised and dressed. */
export class GuardJSScreen extends view(skin)<{ toid?: number } | undefined> implements Mediator {
  static override readonly oz_support = () => [
    ...['GUARD', 'GUARDEXP', 'TAIMIAOTEST'].map((table) => `api.${table}`),
    `data.${OZ_NETS.CS_TEMPLE_MAIN}`,
  ]

  private beasts: Beast[] = []
  private cur_id = 0
  /** The beast that stands there, in its colour and clothes. */
  private standing = ''

  override init_view(): void {
    // The sorting has to come first, because the wheel takes the number of beasts from the array
    // and its callbacks look beasts up in it by index. The order is not renewed when a beast is
    // unlocked, so no icon moves under the player.
    const { color_list, wheel_s } = this
    this.beasts = ApiTool.getAPI('GUARD').toSorted((a, b) => place_of(b) - place_of(a))
    color_list.renderer = GSSRender
    this.add_list.renderer = GainRender
    // The top from the skin is read once, outside the callback; read inside, it would grow with
    // each further fit. At a height of 1400 the figure moves down by 120, and at 1280 or less it
    // stays where it is.
    const top = Number(this.figure_g.top)
    this.oz_fit((height) => {
      this.figure_g.top = top + Math.max(0, height - USUAL)
    })
    const wheel = new OZDiskLayout(wheel_s, {
      ...WHEEL,
      en: this.beasts.length,
      on_stop: (index) => this.show(this.beasts[index]),
    })
    color_list.layout = wheel
    this.oz_evter(color_list, 'itemTap', ({ itemIndex }: ListEvent<unknown>) => {
      wheel.scroll_to(itemIndex)
      this.show(this.beasts[itemIndex])
    })
    this.oz_evter(this.title_ui.back_b, 'touchTap', () => Tools.scene_change('TempleScreen'))
    this.oz_evter(this.look_b, 'touchTap', () => Tools.pop_view('GuardXQView', { id: this.cur_id }))
    this.oz_evter(this.hh_b, 'touchTap', this.open_forms)
    this.oz_evter(this.color_b, 'touchTap', this.open_looks)
    this.oz_evter(this.train_b, 'touchTap', this.raise)
    this.oz_mediator(this)
    // Without a toid, Number gives NaN, which equals no id, so the search returns -1 and the first
    // beast is shown. An unknown toid ends the same way.
    const first = this.beasts.findIndex(({ id }) => id === Number(this.adata?.toid))
    this.show(this.beasts[Math.max(0, first)])
    color_list.onceShown(() => wheel.show_to(Math.max(0, first)))
  }

  listNotificationInterests(): readonly string[] {
    return [OZ_NOTICE.XIAOHONGDIAN, OZ_NOTICE.NEW_XIAOHONGDIAN]
  }

  handleNotification(): void {
    this.fresh_cview()
  }

  override fresh_cview(): void {
    // Drawing by the remembered id keeps the chosen beast through a notice. The row is looked up
    // anew, and if there is none, nothing is redrawn.
    this.show(beast_row(this.cur_id))
  }

  private show(beast: Beast | undefined): void {
    if (!beast) return
    this.cur_id = beast.id
    this.stand(beast.id)
    this.fresh_wheel()
    this.fresh_info(beast)
  }

  /** What she has saved in its wardrobe may be answered here. */
  private stand(id: number): void {
    const { figure_g } = this
    const temple = retrv('TempleProxy')
    const cloth_dress = temple.get_cloth_str(temple.get_guard_cloth(id))
    const battle_skin = owned(id)?.is_use ?? 0
    // The id, the skin and the clothes together name the look. While they are unchanged the method
    // stops here, so a red dot notice does not build a new figure. Anything else that is to change
    // the figure must be added to this key, or the old one stays.
    const look = [id, battle_skin, cloth_dress].join()
    if (look === this.standing) return
    this.standing = look
    const role = new RoleXX({ roletype: role_type.guard, mid: id, battle_skin, cloth_dress })
    figure_g.removeChildren()
    figure_g.addChild(Object.assign(role, { left: 0, right: 0, top: 0, bottom: 0 }))
  }

  private fresh_wheel(): void {
    // The icons are made anew on each drawing, since ownership, skin colour and red dots may have
    // changed. The selection is then found again by id instead of being taken from the list.
    this.color_list.data = this.beasts.map(
      ({ id, Talent }): IconCellData => ({
        id,
        talent: Talent,
        item: `guardytx${id}${get_color(id, owned(id)?.is_use ?? 0)}_png`,
        hide: true,
        gray: !owned(id),
        tishi: Tools.get_tishi(`risk_tm_guard_${id}`),
      }),
    )
    this.color_list.selectedIndex = this.beasts.findIndex(({ id }) => id === this.cur_id)
  }

  private fresh_info(beast: Beast): void {
    const record = owned(beast.id)
    const armed = beast.Talent >= ARMED
    oz_grayfy(this.figure_g, !!record, OZ_MATRIX.BLACK5)
    this.name_t.text = beast.name
    this.level_t.text = `${record ? `${Lang.dji}${record.level} · ` : ''}${Lang.zizhi}${beast.Talent2}`
    this.stars.present = !!record
    // A beast without a record is described as if it had one star and no talent star, which gives
    // the gift text a star to work with; the row of stars itself stays hidden.
    const { star = 1, talent_star = 0 } = record ?? {}
    this.stars.init_multiui(Tools.get_xw_star_style({ talent_star }, { num: star, total: OZ_COMMON.HP_LEVEL }))
    this.gift_t.text = get_tmzy(beast.id, star, { zy: true })
    this.look_b.present = !record
    this.hh_b.present = armed
    this.add_list.visible = !!record
    this.add_list.data = record ? [...all_gains(get_guardian_add(record))] : []
    this.cost.visible = !record
    this.cost.set_data(beast_stars(beast).cost(0, 1))
    this.color_b.present = !!record
    this.color_b.label = armed ? Lang.guard_doors[2] : Lang.guard_doors[3]
    // Dimmed only if neither branch of open_looks would lead to a screen: too little Talent for
    // clothes and no dyes for this beast.
    this.color_b.dimmed = !armed && !dyes_for(beast.id).length
    this.train_b.label = record ? Lang.guard_doors[4] : Lang.guard11
    set_tishi(this.train_b, Tools.get_tishi(temple_dots.guardian(beast.id)))
    set_tishi(this.hh_b, Tools.get_tishi(FORMS_DOT))
    set_tishi(this.color_b, Tools.get_tishi(`risk_tm_guard_${beast.id}_zb`))
  }

  /**
   * One button has two uses. For an owned beast it opens the raising screen; for a locked one it
   * sends the unlock request, unless tell_short reports that the price, which is the cost from
   * star 0 to 1, cannot be met.
   */
  private raise(): void {
    const { cur_id: id } = this
    const beast = beast_row(id)
    if (!beast) return
    if (owned(id)) go(scene('GuardScreen', { id }))
    else if (!tell_short(beast_stars(beast).cost(0, 1))) Tools.cs_data({ t: OZ_NETS.CS_GUARD_JS, beast_id: id })
  }

  private open_looks(): void {
    const { cur_id: id } = this
    // Clothes come before dyes, so a beast that has enough Talent never gets to the colour screen
    // from here. A missing row gives NaN, which fails the comparison.
    if (Number(beast_row(id)?.Talent) >= ARMED) go(scene('GuardZbanScreen', { id }))
    else if (dyes_for(id).length) go(scene('GuardColorScreen', { id }))
    else Tools.float(Lang.tm039)
  }

  private open_forms(): void {
    const { cur_id: id } = this
    // The button depends on Talent alone and therefore also shows for a locked beast, which gets a
    // message here instead of the screen.
    if (owned(id)) go(scene('GuardHHScreen', { id }))
    else Tools.float(Lang.guard72)
  }
}
