/** A member who has one of everything that can be raised: what power and battles make of it is asked of her. */
import { get_talent } from '#core/battle/lookup'
import { gem_type } from '#core/names/gear'
import type { SentHero } from '#hero/state/record'
import { address_of } from '#palace/state/address'
import { new_hero } from '#wardrobe/state/companions'
import { armouries } from '../server/armouries'
import { attend } from '../server/attendants'
import { assist_teams, formations } from '../server/formations'
import { casket } from '../server/gems'
import { own_careers } from '../server/handlers/careers'
import { guardians } from '../server/handlers/guardians'
import { heroes, lineups } from '../server/handlers/heroes'
import { pets } from '../server/handlers/pets'
import { space } from '../server/handlers/space_clothes'
import { space_companions } from '../server/handlers/space_companions'
import { wardrobe } from '../server/handlers/wardrobe'
import { heir_skills, mayflies } from '../server/heirs'
import { household } from '../server/household'
import { embodiments, keepsakes } from '../server/keepsakes'
import { open_page } from '../server/playing'
import { greet } from '../server/racial_skills'
import { side_lines } from '../server/side_lines'
import { menagerie } from '../server/spirits'
import { type Player, seconds } from '../server/World'
import { come_home } from './member'

/** Whom she leads, in the order of battle: they have keepsakes, awakened forms, bonds, embodiments and a line of wings. */
const TEAM = [318, 128, 183, 136, 120]
/**
 * The key in `csjx` that a hero must have before `grow_hero` fills her `liudao_` fields.
 */
const SIX_PATHS = 4
const SIX_PATHS_GEAR = { 1: 81116, 2: 81126, 3: 81136, 4: 81144 }

/** From this talent on a hero has beast souls. */
const BEAST_TALENT = 4

/** Each call makes new records: they are changed in place. */
const seals = () => Object.fromEntries([1, 2].map((id) => [id, { level: 60, jindu: 0, juexing: 1 }]))

/**
 * Picks for each type from 1 to 5 the gem of the highest quality that is free or already hers.
 * Whoever is dressed first chooses first, so the order of TEAM decides who gets the better ones. A
 * type that has run out is left out without an error.
 */
function wear_gems(player: Player, hero: SentHero): void {
  const { gems } = casket(player)
  const worn = [1, 2, 3, 4, 5].flatMap((type) => {
    const free = gems.filter((gem) => gem.type === type && (!gem.mid || gem.mid === hero.mid))
    return free.sort((one, other) => other.quality - one.quality).slice(0, 1)
  })
  for (const gem of worn) {
    // Writing `mid` also takes the gem out of the choice of the heroes who follow.
    Object.assign(gem, { mid: hero.mid, level: 40, star: 4, talent_star: 3, refine_level: 10, stamp_level: 20 })
    if (gem.type === gem_type.wing) gem.wings_level = 60
  }
}

/**
 * Overwrites the hero's record in place. What hangs on her kind or on what she owns is raised only
 * where it exists: beast souls from a certain talent on, forms that are already in `csjx`, and a
 * skin if she wears one.
 */
function grow_hero(hero: SentHero): void {
  Object.assign(hero, { level: 120, quality: 13, star: 7, talent_star: 10, shine_star: 120 })
  Object.assign(hero, { exceed_level: 5, sw_level: 10, ay_level: 10, level_mount: 30, level_river: 24 })
  hero.gem_title = { level: 60, exp: 1000, jinjie: 3 }
  hero.nine_word = Array(9).fill(5)
  hero.jiuzi_advance = 3
  hero.practice = { 8511: 120, 8512: 110, 8513: 100, 8514: 90 }
  hero.practice_refining = 5
  // The level stands first in such a text: '50|0|0' is level 50.
  hero.battle_soul = { 1: '50|0|0', 2: '50|0|0', 3: '50|0|0', 4: '50|0|0' }
  if (get_talent(hero.mid) >= BEAST_TALENT) hero.soul_beast = { 1: '60|0|1', 2: '60|0|1', 3: '60|0|1', 4: '60|0|1' }
  hero.soul_ice_frost = seals()
  hero.soul_holy = seals()
  hero.rapt = [1, 2, 3, 4, 5].map((rapt_id) => ({ rapt_id, level: 60, talent: rapt_id < 3 ? 4 : 5 }))
  hero.resonance_level = 5
  for (const form of Object.values(hero.csjx)) Object.assign(form, { skill1: 700, skill2: 700, shengM: 20 })
  if (hero.csjx[SIX_PATHS]) {
    hero.csld = 60
    // A copy for each hero, so that a change to one of them does not reach the others or the
    // constant.
    hero.liudao_equip = { ...SIX_PATHS_GEAR }
    hero.liudao_sacred = { hallows_id: 1, level: 60, unlock_image: '1', use_image: 1 }
  }
  // The skin is the part before the first bar, and it is the key of all three records. Without one
  // they stay as they are.
  const [skin] = hero.battle_image.split('|')
  if (skin) Object.assign(hero, { skin_level: { [skin]: 20 }, skin_advance: { [skin]: 3 }, skin_refine: { [skin]: 5 } })
}

/** What lies in the wings of the hero who leads. */
function inlay_treasure(player: Player): void {
  // Needs `wear_gems` to have run for the first of TEAM, because the wings are found by whose they
  // are. If she has none, nothing is inlaid.
  const { gems, treasures } = casket(player)
  const wings = gems.find(({ type, mid }) => type === gem_type.wing && mid === TEAM[0])
  if (!wings) return
  // The two records name each other: the treasure holds the id of the wings, and the wings hold
  // '9999_50506', which is the treasure's `id` and `j_id` joined. Change them together.
  treasures.push({ id: 9999, j_id: 50506, gem_id: wings.id, num: 1, refine_exp: 1250, refine_level: 5 })
  Object.assign(wings, { j_inlay: ['9999_50506', 0, 0, 0], special: '2#500' })
}

/**
 * Replaces the list of mayflies and gives their places to members of TEAM. The other things are
 * changed where they lie, so only those she already has are raised.
 */
function grow_awakenings(player: Player): void {
  mayflies(player).mayfly_heros = [
    { mayfly_mid: 104, mid: 128, level: 61, advance: 2 },
    { mayfly_mid: 105, mid: 120, level: 61, advance: 2 },
    { mayfly_mid: 138, mid: 136, level: 61, advance: 2 },
  ]
  const lines = side_lines(player)
  lines.yw_data = { 1: 400, 2: 400 }
  lines.all_ycfs = { 701: 128, 702: 136, 703: 183, 704: 318 }
  // The skill at place 0 goes to the first of TEAM, and so on; skills beyond the fifth place stay
  // untouched.
  for (const [place, skill] of heir_skills(player).heir_skill.entries())
    if (TEAM[place]) Object.assign(skill, { mid: TEAM[place], pos: 1, shine: 3, advance: 3 })
  for (const embodiment of Object.values(embodiments(player))) embodiment.level = 20
  // If she lacks this embodiment, the values go into an empty object and are lost without an
  // error.
  Object.assign(embodiments(player)[216] ?? {}, { heroID: 136, epitome_good_attr: { AD_Armor: 60 } })
  for (const keepsake of keepsakes(player)) Object.assign(keepsake, { star: 7, talent_star: 3, refining: 5 })
}

/** Two contraptions and two combat arts are worn, and two others of each kind resonate with one of them. */
function wear_gear(player: Player): void {
  for (const gear of Object.values(armouries(player))) {
    // Pieces 2 and 6 get a wearer and talent star 14. Pieces 1 and 4 have no wearer and keep their
    // talent star; they are the two that are tied to piece 6 below.
    for (const [id, mid] of Object.entries({ 1: 0, 2: 136, 4: 0, 6: 128 })) {
      const piece = gear.infos[id]
      if (piece) Object.assign(piece, { mid, talent_star: mid ? 14 : piece.talent_star })
    }
    gear.relation = { 6: [1, 4] }
  }
}

/**
 * Both entries speak of team 1, the same number under which `dress` stores the lineup.
 */
function set_formation(player: Player): void {
  formations(player).user_zf_m = [{ team_id: 1, id: 1 }]
  const teams = assist_teams(player)
  teams.assist_team_binding_info = [{ team_id: 1, assist_team_id: 1 }]
  for (const team of teams.assist_team_info) team.unlock_hero = '195|311|510'
}

/**
 * The one guardian who assists. Her clothes and equipment name the same id, so all of it lies with
 * her.
 */
const GUARDIAN = 9

function grow_guardians(player: Player): void {
  const own = guardians(player)
  for (const beast of own.beasts) {
    Object.assign(beast, { color_lv1: 10, color_lv2: 10, color_lv3: 10, talent_star: 14 })
    Object.assign(beast, { secret_level: { 1: 5, 2: 5 }, secret_advance: { 1: 1, 2: 1 } })
    // Written for each beast, so that one who assisted before stops doing so.
    beast.is_assist = Number(beast.id === GUARDIAN)
  }
  own.clothes = [{ id: 1, cloth_id: 1092, beast_id: GUARDIAN, level: 20, exp: 0, dress: 1 }]
  own.forms = [{ huanhua_id: 3, level: 60, is_assist: 1, unlock_yihua: '301#302', use_yihua: 301 }]
  own.equipment = [1, 2, 3, 4].map((id) => ({ beast_id: GUARDIAN, equip_id: id, type: id, level: 30, advance: 2 }))
}

const LED_SPIRITS = 3

/**
 * The first three spirits form team 1. Each gets a skill number of her own (3211001, 3211002,
 * 3211003) and a helper from further down the list.
 */
function grow_spirits(player: Player): void {
  const own = menagerie(player)
  const led = own.all.slice(0, LED_SPIRITS)
  own.teams = { 1: led.map(({ id }) => id) }
  for (const [place, spirit] of led.entries()) {
    Object.assign(spirit, { talent_star: 3, shine_star: 60, body_level: 20, assist_level: 31 })
    spirit.special_skill = 3211001 + place
    // The helpers are those at places 5, 6 and 7, so nobody who is led helps as well. If the list
    // is too short, this gives an empty list.
    spirit.assist_id = own.all.slice(place + 5, place + 6).map(({ id }) => id)
  }
  // The first weapon goes to the first spirit and the second to the second; 0 stands for nobody.
  own.weapons = [60011, 60008].map((id, place) => ({
    id,
    star: 3,
    level: 40,
    talent_star: 2,
    mid: led[place]?.id ?? 0,
  }))
}

/**
 * Raises the first pet, the first beast and the first `space_shengqi` if they exist, while the
 * companion with number 137 is made here and added.
 */
function grow_space(player: Player): void {
  const [pet] = pets(player).owned
  Object.assign(pet ?? {}, { is_assist: 1, level: 60, grace_unlock: 1 })
  const { space_beast, unrealHeroData, space_shengqi } = space_companions(player)
  Object.assign(space_beast[0] ?? {}, { is_assist: 1, level: 61, talent_star: 3, hl_advance: 2 })
  unrealHeroData.push({ ...new_hero(137), is_assist: 1, level: 40, advance: 2 })
  Object.assign(space_shengqi[0] ?? {}, { is_assist: 1, level: 40 })
  // These four fields are replaced as a whole, so nothing that they held before remains.
  Object.assign(space(player), {
    levels: { 1001: { '1001_1': 61, '1001_2': 41 } },
    advances: { 1001: { '1001_1': 3 } },
    wings: { 1052: 61, 1053: 60 },
    zdshengyu: { level: 30, advance: 3 },
  })
  own_careers(player).mounts = { 1: { level: 20, exp: 19_000 } }
  for (const cloth of wardrobe(player).clothes) Object.assign(cloth, { qianghua: 10, color_level: '5|0|0' })
  wardrobe(player).mask_lv = 12
}

/** His skill strengthens her side for two hours. */
const MOON_GAZER = 203

/** A consort and a child attend each hero, as far as she has them. One of them holds a treasure. */
function attend_heroes(player: Player, led: readonly SentHero[]): void {
  // The hero at place 0 gets the first consort and the first child, the next hero the second ones,
  // and so on. The flag tells `attend` which kind is meant: 1 for a consort, 2 for a child.
  const { consorts, children, treasures } = household(player)
  for (const [place, hero] of led.entries()) {
    for (const [flag, who] of [
      [1, consorts[place]],
      [2, children[place]],
    ] as const) {
      if (!who) continue
      // The object is made anew in each pass, so no two of them share the lists of skills.
      Object.assign(who, {
        sideAttribute: '1_5|2_5',
        shine_star: 3,
        shine_talent_star: 2,
        mb_inc_charm: 20,
        meili: 300,
        skill: [3, 9],
        skill_level: [2, 2],
      })
      attend(player, hero, flag, [who])
    }
  }
  // The treasure is stored under the number that it also carries as `noble`, and points to its
  // holder by `type` and `zinv_id`.
  if (consorts[0]) {
    const { type, id: zinv_id } = address_of(consorts[0], 'treasure')
    treasures[46001] = { noble: 46001, level: 30, star: 3, type, zinv_id }
  }
}

/** Puts everything on. Meant for a member who begins at the top (`top1`). */
export function dress(player: Player): void {
  // The order matters: `wear_gems` must come before `inlay_treasure`, which looks for wings that
  // are worn. All changes go straight into the server's records, so a client that is already
  // logged in has to log in again to find them.
  const own = heroes(player)
  // Keeps the order of TEAM, not that of her records, and drops whoever she does not own.
  const led = TEAM.flatMap((mid) => own.find((hero) => hero.mid === mid) ?? [])
  lineups(player)[1] = led.map(({ id }) => id)
  for (const hero of led) {
    wear_gems(player, hero)
    grow_hero(hero)
  }
  // Two heroes who do not fight fill the leader's field; -1 marks a place that stays empty.
  const [first, second] = own.filter(({ mid }) => !TEAM.includes(mid))
  if (led[0]) led[0].resonance_field = { 1: first?.mid ?? -1, 2: second?.mid ?? -1, 3: -1, 4: -1 }
  inlay_treasure(player)
  grow_awakenings(player)
  wear_gear(player)
  set_formation(player)
  grow_guardians(player)
  grow_spirits(player)
  grow_space(player)
  attend_heroes(player, led)
  greet({ player, now: seconds() }, MOON_GAZER)
}

const MEMBER = 'top1'

/** On a page of her own. After a change of what she has, `log_in` lets her find it. */
export async function log_in_dressed(): Promise<{ player: Player; log_in(): Promise<void> }> {
  // The first login has to come before `dress`, since the role is taken from the world afterwards.
  // The second one brings the changed records to the client.
  const { server } = open_page()
  const log_in = (): Promise<void> => come_home(MEMBER)
  await log_in()
  const [player] = server.world.players
  if (!player) throw new Error(`${MEMBER} has no role`)
  dress(player)
  await log_in()
  return { player, log_in }
}
