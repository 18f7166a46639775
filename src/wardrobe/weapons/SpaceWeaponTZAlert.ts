/*
 * Lets her choose a weapon for one lineup. fresh_cview takes the weapons of the selected type,
 * restates their status from this lineup's point of view, sorts them and selects the first; draw
 * then shows the selected weapon and the button that suits it. The buttons end in carry, which
 * sends the change through change_lineups. The status seen here therefore belongs to the copies in
 * the list and may differ from the proxy's.
 */
import { retrv } from '#core/facade/proxies'
import type { Id } from '#core/Main'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { ListEvent } from '#engine/kit/ListEvent'
import { change_lineups } from '#spirit/state/change_lineups'
import { popup } from '#ui/base/view'
import { SpaceWeaponInfoUI } from '../common/SpaceWeaponInfoUI'
import { SpaceWeaponRender } from '../common/SpaceWeaponRender'
import { CARRIED, FREE, LISTED, type SpaceWeapon } from '../state/weapon_rules'
import skin from './SpaceWeaponTZAlert.skin.xml'
import { is_tied } from './ties'

const PUT_ON = 1
const TAKE_OFF = 2

const wardrobe = () => retrv('ClothesProxy')

/** Chooses the weapon that a lineup carries. The reply closes it. */
export class SpaceWeaponTZAlert extends popup(skin)<{ team_id?: Id }> {
  static override readonly oz_support = () => SpaceWeaponInfoUI.NEEDS

  private get team_id(): number {
    // A missing, zero or unreadable team_id becomes lineup 1.
    return Number(this.adata?.team_id) || 1
  }

  private get weapon(): SpaceWeapon | undefined {
    return this.list.selectedItem as SpaceWeapon | undefined
  }

  override init_view_by_type(): void {
    const names = [Lang.sx_02, ...Lang.wq_type]
    this.list.renderer = SpaceWeaponRender
    const data = names.map((txt, type) => ({ txt, type }))
    this.type_ui.set_list({ data, width: 84, turns: [this.list] }, () => this.fresh_cview())
    this.oz_evter(this.list, 'itemTap', (_: ListEvent<SpaceWeapon>) => this.draw())
    this.oz_evter(this.on_b, 'touchTap', () => this.carry(PUT_ON))
    this.oz_evter(this.off_b, 'touchTap', () => this.carry(TAKE_OFF))
    this.fresh_cview()
  }

  /** A weapon that only other lineups carry is free for this one. */
  override fresh_cview(): void {
    const carried = retrv('HeroProxy').fighters_of(this.team_id).weapon
    const weapons = wardrobe()
      .get_spaceweapons_by_type(Number(this.type_ui.type))
      .map((weapon) => ({
        ...weapon,
        status: weapon.id === carried ? CARRIED : weapon.status === CARRIED ? FREE : weapon.status,
      }))
    const score = wardrobe().get_weapon_score
    // The carried weapon comes first, then those with stars, then the higher score and level. The
    // id settles what is left, so the order is the same each time.
    weapons.sort(
      (a, b) =>
        Number(b.status === CARRIED) - Number(a.status === CARRIED) ||
        Number(b.star > 0) - Number(a.star > 0) ||
        score(b) - score(a) ||
        b.level - a.level ||
        b.id - a.id,
    )
    this.list.data = weapons
    // As the carried weapon sorts first, it is the one selected whenever the type filter lets it
    // through.
    this.list.selectedIndex = weapons.length ? 0 : -1
    this.empty_ui.visible = !weapons.length
    this.empty_ui.set_data({ lang: Lang.spaceweapon22 })
    this.draw()
  }

  private draw(): void {
    const { weapon } = this
    this.weapon_g.visible = !!weapon
    // At most one of the two buttons is there: off for the weapon this lineup carries, on for
    // another.
    this.off_b.present = weapon?.status === CARRIED
    this.on_b.present = !!weapon && weapon.status !== CARRIED
    if (weapon) this.card.set_data({ weapon, show_kong: 4 })
    this.info.set_data(weapon)
  }

  /**
   * Both buttons pass the same checks: a weapon on the market or a tied one sends nothing.
   */
  private carry(type: number): void {
    const { weapon, team_id } = this
    if (!weapon) return
    if (weapon.status === LISTED) Tools.float(Lang.spacewp101)
    else if (!is_tied(weapon, 'carry'))
      change_lineups([team_id], [{ t: OZ_NETS.CS_SPACEWEAPON_TEAM, type, id: weapon.id, team_id }])
  }
}
