/*
 * Runs a player's armoury: weapons are forged, collected, identified, enchanted, bound to one
 * another, worn by lineups and melted down. Forges and finished weapons are separate lists in one
 * stored object, and a forge becomes a weapon when it is collected after its end_time. A weapon's
 * status and main_weapon_id decide what may be done with it, so the handlers test these first,
 * then take payment, and only then change anything. Enchanting, binding and unbinding end by
 * calling fresh_resonance on the armoury, after the weapon has its new values.
 */
import { item, sum } from '#core/growth/cost'
import { lingyao_team } from '#core/names/hero'
import { error_code, plain_outcome } from '#core/names/outcomes'
import { awards } from '#core/tools/awards'
import { weapon_choice } from '#hero/state/outcomes'
import {
  forge_emptying,
  forge_speeding,
  weapon_enchanting,
  weapon_forging,
  weapon_identifying,
  weapon_melting,
} from '#wardrobe/state/outcomes'
import { enchant_range, FREE, LISTED, MOST_DECOMPOSED, SPEED_UP, type SpaceWeapon } from '#wardrobe/state/weapon_rules'
import { deed } from '../deeds'
import type { Handlers } from '../define'
import { give, spent, take } from '../give'
import { rows } from '../rows'
import {
  begin,
  carry,
  collect,
  enchanted,
  fresh_resonance,
  identified,
  space_weapons,
  told,
  weapon_of,
} from '../space_weapons'
import type { Player } from '../World'

/** More than this she cannot keep. */
const MOST = 200
/**
 * The request type that takes a weapon off. Any other type puts it on.
 */
const TAKE_OFF = 2

/**
 * Looks up the kind, so it needs a weapon's weapon_id and not its own id.
 */
const kind_row = (asked: unknown) => rows('SPACEWEAPON').find(({ id }) => id === Number(asked))
const forge_of = (player: Player, asked: unknown) => space_weapons(player).forges.find(({ id }) => id === Number(asked))
/**
 * A bond is stored only on the subordinate weapon, as main_weapon_id. The weapons that one leads
 * must therefore be counted by searching the whole list.
 */
const leads = (player: Player, { id }: SpaceWeapon): number =>
  space_weapons(player).owned.filter(({ main_weapon_id }) => main_weapon_id === id).length

/** Neither a lineup, the market nor another weapon has a hold on it. */
const is_loose = (player: Player, weapon: SpaceWeapon): boolean =>
  weapon.status === FREE && !weapon.main_weapon_id && !leads(player, weapon)

export const handlers: Handlers = {
  CS_SPACEWEAPON_MAIN(_, { player }) {
    const { owned, forges } = space_weapons(player)
    return { state: plain_outcome.done, allWeapon: owned.map(told), forgeWeapon: forges }
  },

  CS_SPACEWEAPON_DZAO({ weapon_id }, visit) {
    const row = kind_row(weapon_id)
    const armoury = space_weapons(visit.player)
    if (!row) return { state: weapon_forging.unknown }
    // Running forges count as well, since each will yield a weapon: 198 weapons and 2 forges
    // already make 200, and a new forge is refused.
    if (armoury.owned.length + armoury.forges.length >= MOST) return { state: weapon_forging.full }
    // One kind can be in only one forge at a time.
    if (armoury.forges.some((forge) => forge.weapon_id === row.id)) return { state: weapon_forging.busy }
    // Taking the payment is the last condition, so none of the refusals above costs anything.
    if (!take(visit, row.equip_cost)) return { state: weapon_forging.short }
    const cost = spent(awards.get_award(row.equip_cost))
    return { state: weapon_forging.done, data: begin(visit.player, armoury, row.id), cost }
  },

  /** Takes only as much as it still needs: that may have become less while she was choosing. */
  CS_SPACEWEAPON_SPEED({ id, num }, visit) {
    const forge = forge_of(visit.player, id)
    if (!forge) return { state: forge_speeding.unknown }
    // Rounded up, because a part of an item's time still needs a whole item. If an item were worth
    // 60 seconds, 61 seconds left would need 2. A forge that is due gives 0 or less.
    const needed = Math.ceil((forge.end_time - visit.now) / SPEED_UP.seconds)
    if (needed <= 0) return { state: forge_speeding.needless }
    const count = Math.min(Number(num), needed)
    // Math.min passes NaN on, so a num that is no number is caught here, as are zero and negative
    // counts.
    if (!Number.isInteger(count) || count < 1) return { state: forge_speeding.bad }
    if (!take(visit, item(SPEED_UP.item, count))) return { state: forge_speeding.short, item_id: SPEED_UP.item }
    // The end is never moved further back than one before now. With now at 1000, the end at 1050
    // and 60 seconds per item, the sum gives 990 and 999 is stored, which already counts as ready.
    forge.end_time = Math.max(visit.now - 1, forge.end_time - count * SPEED_UP.seconds)
    return {
      state: forge_speeding.done,
      id: Number(id),
      item_id: SPEED_UP.item,
      cost_num: count,
      end_time: forge.end_time,
    }
  },

  CS_SPACEWEAPON_GET({ id }, visit) {
    const forge = forge_of(visit.player, id)
    if (!forge) return { state: forge_emptying.unknown }
    // A forge whose end_time equals now is ready.
    if (forge.end_time > visit.now) return { state: forge_emptying.early }
    deed(visit, 'SpaceWeapon')
    return { state: forge_emptying.done, id: Number(id), data: told(collect(visit.player, forge)) }
  },

  CS_SPACEWEAPON_IDENTIFY({ id }, visit) {
    const weapon = weapon_of(visit.player, id)
    if (!weapon) return { state: weapon_identifying.no_weapon }
    if (weapon.status !== FREE)
      return { state: weapon.status === LISTED ? weapon_identifying.on_sale : weapon_identifying.worn }
    // A star other than 0 marks a weapon as identified, and this can happen only once.
    if (weapon.star) return { state: weapon_identifying.needless }
    const cost = kind_row(weapon.weapon_id)?.identify_cost ?? ''
    if (!take(visit, cost)) return { state: weapon_identifying.short }
    Object.assign(weapon, identified(weapon))
    const { star, score, hole_num, addition } = told(weapon)
    // The whole cost has been taken, but the reply names a single item, the first entry.
    const [paid] = awards.get_award(cost)
    const update = { star, score, hole_num, addition }
    return { state: weapon_identifying.done, id: weapon.id, item_id: paid?.id ?? 0, cost: paid?.num ?? 0, update }
  },

  CS_SPACEWEAPON_FUMO: ({ id, use_item }, visit) => {
    const weapon = weapon_of(visit.player, id)
    const range = enchant_range(use_item)
    // A missing weapon, one not yet identified and an item without an enchanting range all get the
    // same answer.
    if (!weapon?.star || !range) return { state: weapon_enchanting.no_weapon }
    if (weapon.status === LISTED) return { state: weapon_enchanting.on_sale }
    // The item's range has an upper end, and a weapon that has reached it gains nothing more from
    // this item. With a range up to 20, a weapon at 19 is accepted and one at 20 refused. A worn
    // weapon may be enchanted, though not identified.
    if (weapon.enchant >= range[1]) return { state: weapon_enchanting.top }
    if (!take(visit, item(use_item))) return { state: weapon_enchanting.short }
    Object.assign(weapon, enchanted(weapon, Number(use_item)), { enchant_time: visit.now })
    fresh_resonance(space_weapons(visit.player))
    const { enchant, other_score, enchant_hero, enchant_time } = weapon
    const up = { enchant, other_score, enchant_hero, enchant_time }
    return { state: weapon_enchanting.done, id: weapon.id, use_item: { id: Number(use_item), num: 1 }, up }
  },

  CS_SPACEWEAPON_GM({ main_id, fu_id }, { player }) {
    const main = weapon_of(player, main_id)
    const weapon = weapon_of(player, fu_id)
    const talent = (of: SpaceWeapon): number => kind_row(of.weapon_id)?.talent ?? 0
    // The main weapon must be identified, of the same type and of strictly higher talent: 4 fits
    // under 5, but 5 does not. The strict comparison also keeps a weapon from being bound to
    // itself.
    if (!main?.star || !weapon || main.type !== weapon.type || talent(weapon) >= talent(main))
      return { state: error_code.refused }
    // The subordinate must be free and lead no weapon of its own, and the main one needs an empty
    // hole: with hole_num 2 and two weapons bound, a third is refused.
    if (weapon.status !== FREE || leads(player, weapon) || leads(player, main) >= main.hole_num)
      return { state: error_code.refused }
    weapon.main_weapon_id = main.id
    fresh_resonance(space_weapons(player))
    return { state: error_code.done, main_id: main.id, fu_id: weapon.id }
  },

  CS_SPACEWEAPON_GMX({ fu_id }, { player }) {
    const weapon = weapon_of(player, fu_id)
    if (!weapon?.main_weapon_id) return { state: error_code.refused }
    // Zero means unbound. The other checks rely on its being falsy.
    weapon.main_weapon_id = 0
    fresh_resonance(space_weapons(player))
    return { state: error_code.done, main_id: 0, fu_id: weapon.id }
  },

  CS_SPACEWEAPON_DECOMPOSE({ id }, visit) {
    // The ids arrive joined by '|'. The Set drops repeats, so '5|5' melts one weapon and returns
    // its materials once.
    const ids = [
      ...new Set(
        String(id ?? '')
          .split('|')
          .map(Number),
      ),
    ]
    const weapons = ids.flatMap((each) => weapon_of(visit.player, each) ?? [])
    // An id that finds no weapon makes the list shorter than the ids, and that refuses the whole
    // request. Either all the weapons are melted or none.
    const sound = weapons.length === ids.length && ids.length <= MOST_DECOMPOSED
    if (!sound || !weapons.every((weapon) => is_loose(visit.player, weapon))) return { state: weapon_melting.in_use }
    const armoury = space_weapons(visit.player)
    armoury.owned = armoury.owned.filter((weapon) => !weapons.includes(weapon))
    give(visit, sum(...weapons.map(({ weapon_id }) => kind_row(weapon_id)?.equip_return)))
    return { state: weapon_melting.done }
  },

  CS_SPACEWEAPON_TEAM({ id, type, team_id }, { player }) {
    const armoury = space_weapons(player)
    const weapon = weapon_of(player, id)
    const lineup = Number(team_id)
    const reply = { id: Number(id), type: Number(type), team_id: lineup }
    if (!(lineup in lingyao_team)) return { ...reply, state: weapon_choice.bad }
    if (!weapon) return { ...reply, state: weapon_choice.gone }
    if (weapon.status === LISTED) return { ...reply, state: weapon_choice.on_sale }
    if (weapon.main_weapon_id) return { ...reply, state: weapon_choice.bound }
    // Read before carry is called, so that the weapon worn until now is still known for the check
    // and the reply.
    const before = weapon_of(player, armoury.worn[lineup])
    const off = Number(type) === TAKE_OFF
    if (off && before !== weapon) return { ...reply, state: weapon_choice.unworn }
    // Weapon id 0 empties the lineup.
    carry(armoury, lineup, off ? 0 : weapon.id)
    return { ...reply, state: weapon_choice.done, weaponStatus: before?.status ?? 0 }
  },
}
