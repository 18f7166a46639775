/*
 * Describes named states of the weapon views, each with the view to open, the member who opens it
 * and, where needed, its data or the taps that lead there. Data that depends on the member's
 * weapons is given as a function, so that the proxy is asked when the state is entered and not
 * when the module loads.
 */
import { retrv } from '#core/facade/proxies'
import { spaceweapon_mode } from '#core/names/wardrobe'
import { server_clock } from '#core/tools/server_clock'
import type { Game } from '#dev/member/Game'
import { member } from '#dev/member/member'
import type { States } from '#engine/skin/States'

/**
 * Opens the screen and then taps the given labels in turn; without any it stays on the overview.
 */
const screen = (...taps: string[]) =>
  member('SpaceWeaponScreen', { who: 'old1', walk: (game: Game) => game.tap(...taps) })
const weapons = () => retrv('ClothesProxy').get_spaceweapons()
/**
 * The first weapon in the proxy's list, or an empty object for a member who has none.
 */
const best = () => weapons()[0] ?? {}
const unknown = () => weapons().find(({ star }) => !star) as never
const kind = (place: number) => retrv('ClothesProxy').get_can_forge_weapons(0).at(place) as never

export const states: States = {
  overview: screen(),
  attributes: screen('属性'),
  decompose: screen('分解'),
  identify: screen('鉴定'),
  enchant: screen('附魔'),
  resonance: screen('共鸣'),
  forge: screen('锻造'),
  hallows: screen('圣器'),
  none: member('SpaceWeaponScreen'),
  trade: member('SpaceWeaponScreen', { who: 'old1', param: { mode: spaceweapon_mode.jyi } }),
  details: member('WQYL', { who: 'old1', param: best }),
  reward: member('SpaceWeaponRewardAlert', { who: 'old1', param: unknown }),
  identifying: member('SpaceWeaponIdentifyAlert', { who: 'old1', param: unknown }),
  enchanting: member('SpaceWeaponFumoAlert', { who: 'old1', param: best as never }),
  again: member('SpaceWeaponFumoTishiAlert', {
    who: 'old1',
    // Sets the enchantment itself, so the alert has one to show whatever the weapon carries.
    param: () => ({ item: { ...best(), enchant: 640 } as never, cost_id: 49213 }),
  }),
  forging: member('SpaceWeaponDZaoAlert', { who: 'old1', param: () => kind(4) }),
  speeding: member('SpaceWeaponAccelerateAlert', {
    who: 'old1',
    // An end_time ahead of the clock makes the kind count as at work, which is when it can be sped
    // up.
    param: () => ({ ...(kind(4) as object), end_time: server_clock.s_time + 9000 }) as never,
  }),
  decomposing: member('SpaceWeaponFJTipView', { who: 'old1', param: () => weapons() }),
  preview: member('SpaceWeaponYLView', { who: 'old1' }),
  choice: member('SpaceWeaponTZAlert', { who: 'old1', param: { team_id: 11 } }),
}
