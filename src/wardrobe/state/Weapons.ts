/*
 * Holds her weapons of space by id and the forges that are running, and changes both as the server
 * answers. SC_SPACEWEAPON_MAIN replaces the whole state; the other answers change single records
 * and mostly drop out early when the id is not held, so they need that load first. After a change
 * of the forge list check_space_weapon_tishi has to run, for the red dot and the timers depend on
 * it. Enchanting and linking also renew the totals of the main weapon and compare the lineup's
 * power before and after.
 */
import { weapon_score } from '#core/battle/power/sources/space'
import { retrv } from '#core/facade/proxies'
import { keyed } from '#core/keyed'
import type { Id } from '#core/Main'
import { lingyao_team } from '#core/names/hero'
import { itemtype } from '#core/names/items'
import type { Replies } from '#core/names/messages'
import { OZ_NOTICE } from '#core/names/notices'
import { error_code, plain_outcome } from '#core/names/outcomes'
import { weekly_type } from '#core/names/player'
import { auto_type } from '#core/names/timers'
import { answer } from '#core/net/answer'
import { timers } from '#core/system/timers'
import { Lang } from '#core/tables/Lang'
import { awards } from '#core/tools/awards'
import { light } from '#core/tools/dots'
import { fronts } from '#core/tools/fronts'
import { server_clock } from '#core/tools/server_clock'
import { texts } from '#core/tools/texts'
import { get_item_info } from '#core/tools/things'
import { FORGE_DOT } from './dots'
import {
  forge_emptying,
  forge_speeding,
  weapon_enchanting,
  weapon_forging,
  weapon_identifying,
  weapon_melting,
} from './outcomes'
import { ids_in } from './outfit'
import { spent } from './spent'
import { type Forge, FREE, of_type, read_weapon, resonance, type SpaceWeapon } from './weapon_rules'

/** Kinds of daily tasks and achievements. */
const FORGE_TASK = 47
const FORGED = 2001

/** What else a weapon's picture can say: linked into this one, linked into another, others linked into it. */
const PARTNER = 3
/**
 * check_weapon_status returns these in place of a weapon's own status, so none of them may equal a
 * status that a record can carry.
 */
const TAKEN = 4
const LEADS = 5

/** Her weapons of space, and those that are being forged. */
export class Weapons {
  user_space_weapon: Record<string, SpaceWeapon> = keyed()
  forge_weapon: Forge[] = []
  /** Identified since the overview last showed them. */
  identify_end: number[] = []

  get_weapon(id: Id): SpaceWeapon | undefined {
    return this.user_space_weapon[id]
  }

  get_spaceweapons(): SpaceWeapon[] {
    return Object.values(this.user_space_weapon)
  }

  get_spaceweapons_by_type(type: number): SpaceWeapon[] {
    return of_type(this.get_spaceweapons(), type)
  }

  get_spaceweapons_by_<K extends keyof SpaceWeapon>(field: K, value: SpaceWeapon[K]): SpaceWeapon[] {
    return this.get_spaceweapons().filter((weapon) => weapon[field] === value)
  }

  get_no_identify_spaceweapons(type: number): SpaceWeapon[] {
    return this.get_spaceweapons_by_type(type).filter(({ star }) => !star)
  }

  get_fumo_spaceweapons(type: number): SpaceWeapon[] {
    return this.get_spaceweapons_by_type(type).filter(({ star }) => star)
  }

  /** The weapons that are linked into this one. */
  get_weapon_gm(id: Id): SpaceWeapon[] {
    // A link is stored only on the weapon that is linked, so the partners are found by going
    // through all weapons. An id of 0 would match those whose link was undone, as they carry
    // main_weapon_id 0.
    return this.get_spaceweapons_by_('main_weapon_id', Number(id))
  }

  /** The main lineup's weapon. */
  get equip_weapon_id(): number {
    return retrv('HeroProxy').get_team_space_weapon(lingyao_team.default)
  }

  get_equiped_spaceweapon(): SpaceWeapon | undefined {
    return this.get_weapon(this.equip_weapon_id)
  }

  readonly get_weapon_score = weapon_score

  /** What others are told of the weapon of a lineup. */
  get_easy_spaceweapon_by_id(id: Id) {
    const weapon = this.get_weapon(id)
    if (!weapon) return undefined
    const { weapon_id, type, level, star, enchant, addition, ...scores } = weapon
    const { score, other_score, gm_total_score, gm_add_score } = scores
    return {
      id: weapon.id,
      weapon_id,
      type,
      level,
      star,
      enchant,
      addition,
      score,
      other_score,
      gm_total_score,
      gm_add_score,
    }
  }

  /**
   * Sets the field and nothing more: after a changed link or score the caller must run
   * cal_weapon_gm for the main weapon. An unknown id is ignored.
   */
  change_space_weapon<K extends keyof SpaceWeapon>(id: Id, field: K, value: SpaceWeapon[K]): void {
    const weapon = this.get_weapon(id)
    if (weapon) weapon[field] = value
  }

  delete_weapon_by_id(id: Id): void {
    delete this.user_space_weapon[id]
  }

  cal_weapon_gm(main?: SpaceWeapon): void {
    // It takes undefined so that the result of get_weapon can be passed unchecked. It must run
    // after the last link is gone too, with an empty list, or the main weapon would keep its old
    // totals.
    if (main) Object.assign(main, resonance(this.get_weapon_gm(main.id)))
  }

  /**
   * The first rule that fits wins: own status, then a link into another, then links from others. A
   * free weapon with main_weapon_id 3 gives PARTNER when asked for main '3', and TAKEN for main 5
   * or none, since Number(undefined) is NaN and equals nothing.
   */
  check_weapon_status({ id, status, main_weapon_id }: SpaceWeapon, main?: Id): number {
    if (status !== FREE) return status
    if (main_weapon_id) return main_weapon_id === Number(main) ? PARTNER : TAKEN
    return this.get_weapon_gm(id).length ? LEADS : FREE
  }

  /** Is something finished, or are the forges cold although she could begin? */
  check_space_weapon_tishi(): void {
    const { forge_weapon } = this
    // A forge that ends in this very second counts as finished here and gets no timer below, as
    // the two comparisons are exact opposites.
    const finished = forge_weapon.some(({ end_time }) => end_time <= server_clock.s_time)
    const ready =
      !forge_weapon.length &&
      retrv('ClothesProxy')
        .get_can_forge_weapons(0)
        .some(({ can_dz }) => can_dz)
    light(FORGE_DOT, finished || ready)
    timers.add_auto_r(
      forge_weapon
        .filter(({ end_time }) => end_time > server_clock.s_time)
        .map(({ id = 0, end_time: time }) => ({ type: auto_type.space_weapon, time, id })),
    )
  }

  auto_cb(): void {
    this.check_space_weapon_tishi()
  }

  readonly space_weapon_main = answer<'SC_SPACEWEAPON_MAIN'>({
    [plain_outcome.refused]: 'spaceweapon29',
    [plain_outcome.done]: ({ allWeapon, forgeWeapon }) => {
      // A missing allWeapon leaves everything as it was; an empty one clears her weapons.
      if (!allWeapon) return
      const weapons = Object.values(allWeapon).map(read_weapon)
      // Keyed by the records' own ids, not by the places in the answer: the list [{ id: 1 }, { id:
      // 2 }] is held under 1 and 2, not 0 and 1.
      this.user_space_weapon = keyed(Object.fromEntries(weapons.map((weapon) => [weapon.id, weapon])))
      this.forge_weapon = Object.values(forgeWeapon ?? {}).map(read_forge)
      this.check_space_weapon_tishi()
      retrv('ClothesProxy').show_trade(weapons.length > 0)
    },
  })

  readonly space_weapon_dzao = answer<'SC_SPACEWEAPON_DZAO'>({
    [weapon_forging.unknown]: 'spaceweapon54',
    [weapon_forging.short]: 'spaceweapon37',
    [weapon_forging.full]: 'spaceweapon55',
    [weapon_forging.busy]: 'spaceweapon56',
    [weapon_forging.done]: [
      'spaceweapon58',
      ({ data, cost }) => {
        if (!data) return
        this.forge_weapon.push(read_forge(data))
        awards.check_xh(cost)
        this.check_space_weapon_tishi()
      },
    ],
  })

  readonly space_weapon_accelerate = answer<'SC_SPACEWEAPON_SPEED'>({
    [forge_speeding.unknown]: 'spaceweapon57',
    [forge_speeding.needless]: 'spaceweapon61',
    [forge_speeding.bad]: 'spaceweapon37',
    [forge_speeding.short]: ({ item_id }) =>
      fronts.float(texts.format(Lang.spaceweapon65, get_item_info(itemtype.ITEM, item_id)?.name)),
    [forge_speeding.done]: [
      'spaceweapon80',
      ({ id, item_id: cost_id, cost_num, end_time }) => {
        const sped = this.forge_weapon.filter((forge) => forge.id === id)
        // An unknown forge ends it here, before the cost is booked.
        if (!sped.length) return
        awards.check_xh(spent({ cost_id, cost_num }))
        for (const forge of sped) forge.end_time = end_time
        this.check_space_weapon_tishi()
        fronts.fresh_view(sped[0], 'SpaceWeaponAccelerateAlert')
      },
    ],
  })

  readonly space_weapon_get = answer<'SC_SPACEWEAPON_GET'>({
    [forge_emptying.unknown]: 'spaceweapon57',
    [forge_emptying.early]: 'spaceweapon46',
    [forge_emptying.short]: 'spaceweapon37',
    [forge_emptying.done]: ({ id, data }) => {
      if (!data) return
      const { forge_weapon } = this
      const weapon = this.own_weapon(data)
      const place = forge_weapon.findIndex((forge) => forge.id === id)
      // Without the guard a forge that is not found would give -1, and splice would throw out the
      // last one.
      if (place >= 0) forge_weapon.splice(place, 1)
      // After the removal, or the finished forge would still light the dot.
      this.check_space_weapon_tishi()
      fronts.notice(OZ_NOTICE.DAYTASK_FINISH, { id: FORGE_TASK, num: 1 })
      fronts.notice(OZ_NOTICE.CHENGJIU_FINISH, { type: FORGED, num: 1 })
      fronts.pop_view('SpaceWeaponRewardAlert', weapon)
      fronts.notice(OZ_NOTICE.WEEKLYTASK_FINISH, { act_id: weekly_type.SpaceWeapon, add: 1 })
    },
  })

  readonly space_weapon_identify = answer<'SC_SPACEWEAPON_IDENTIFY'>({
    [weapon_identifying.no_weapon]: 'spaceweapon34',
    [weapon_identifying.worn]: 'spaceweapon40',
    [weapon_identifying.on_sale]: 'spaceweapon42',
    [weapon_identifying.short]: 'spaceweapon37',
    [weapon_identifying.needless]: 'spaceweapon43',
    [weapon_identifying.done]: ({ id, item_id: cost_id, cost: cost_num, update }) => {
      const weapon = this.get_weapon(id)
      if (!weapon || !update) return
      awards.check_xh(spent({ cost_id, cost_num }))
      // The update is laid over the old fields, so read_weapon also sees what the update leaves
      // out; assigning into the same object keeps references to it current.
      Object.assign(weapon, read_weapon({ ...weapon, ...update }))
      this.identify_end.push(weapon.id)
      fronts.fresh_view(weapon, 'SpaceWeaponIdentifyAlert')
    },
  })

  readonly space_weapon_fumo = answer<'SC_SPACEWEAPON_FUMO'>({
    [weapon_enchanting.no_weapon]: 'spaceweapon34',
    [weapon_enchanting.short]: 'spaceweapon37',
    [weapon_enchanting.on_sale]: 'spaceweapon99',
    [weapon_enchanting.top]: 'spaceweapon100',
    [weapon_enchanting.done]: ({ id, use_item, up }) => {
      const weapon = this.get_weapon(id)
      if (!weapon || !up) return
      // Read before anything changes, as check_zl_tishi is given the old power.
      const before = retrv('HeroProxy').teamzl
      awards.check_xh(spent({ cost_id: use_item?.id, cost_num: use_item?.num }))
      const { enchant, other_score, enchant_hero, enchant_time } = up
      Object.assign(weapon, read_weapon({ ...weapon, enchant, other_score, enchant_hero, enchant_time }))
      // A linked weapon counts towards the totals of its main one, so these are worked out anew;
      // without a link nothing happens.
      this.cal_weapon_gm(this.get_weapon(weapon.main_weapon_id))
      retrv('HeroProxy').check_zl_tishi(before)
      fronts.fresh_view(weapon, 'SpaceWeaponFumoAlert')
    },
  })

  /** Linked, or no longer. */
  readonly space_weapon_gm = answer<'SC_SPACEWEAPON_GM'>({
    [error_code.done]: ({ main_id, fu_id }) => {
      const weapon = this.get_weapon(fu_id)
      // 0 is a valid main_id and means unlinked, so only undefined stops here.
      if (!weapon || main_id === undefined) return
      const before = retrv('HeroProxy').teamzl
      const last = weapon.main_weapon_id
      const now = main_id || 0
      weapon.main_weapon_id = now
      // The link is already changed, so both sums come out right: moving a weapon from 3 to 5
      // takes it out of 3's partners and adds it to 5's.
      for (const main of [last, now]) this.cal_weapon_gm(this.get_weapon(main))
      retrv('HeroProxy').check_zl_tishi(before)
      fronts.float(!now ? Lang.spaceweapon118 : last ? Lang.spaceweapon117 : Lang.spaceweapon116)
    },
    other: ({ msg }) => fronts.float(msg || Lang.err01),
  })

  readonly space_weapon_decompose = answer<'SC_SPACEWEAPON_DECOMPOSE'>({
    [weapon_melting.in_use]: 'weapon_not_decomposed',
    [weapon_melting.done]: (_, { request }) => {
      // The answer is not asked for the weapons, they come from the request: '1|2' deletes 1 and
      // 2.
      for (const id of ids_in(request.id)) this.delete_weapon_by_id(id)
      fronts.fresh_view('decompose_success', 'SpaceWeaponScreen')
    },
  })

  /** A new weapon is hers. */
  own_weapon(sent: object): SpaceWeapon {
    const weapon = read_weapon(sent)
    this.user_space_weapon[weapon.id] = weapon
    return weapon
  }
}

/**
 * Ids become numbers, 0 when missing, since later answers find a forge by strict comparison.
 */
const read_forge = (sent: Replies['SC_SPACEWEAPON_DZAO']['data']): Forge => ({ ...sent, id: Number(sent.id ?? 0) })
