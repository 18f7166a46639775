/** What the members of a room see of each other, and bring to its battles. */
import type { AttrObject } from '#core/battle/attr/keys'
import { total } from '#core/battle/power/sources/rules'
import { group_battle_add } from '#core/battle/power/sources/space'
import { lingyao_team } from '#core/names/hero'
import { OZ_ITEM } from '#core/names/named-items'
import { support_count } from '#core/tools/support'
import type { SentHero } from '#hero/state/record'
import { CAREER_SUIT } from '#stage/state/battle_setup/room_fighters'
import { type Variant, variant_of } from '#team/state/challenge/variants'
import { bane_of, SIXTH_FORM, special_adds } from '#team/state/rooms/adds'
import { brought } from './battle_items'
import type { Frame } from './ChatMember'
import { own_run } from './calendar'
import { card, power, team_of } from './faces'
import { formation_of } from './formations'
import { careers_of } from './handlers/careers'
import { hero_of, heroes } from './handlers/heroes'
import { SERVERS } from './handlers/login'
import { pets } from './handlers/pets'
import { space } from './handlers/space_clothes'
import { space_companions } from './handlers/space_companions'
import { is_resident } from './others'
import { has_bought } from './packs'
import { last_catch, rod_in_use } from './ponds'
import type { Room } from './rooms'
import { by_rules, rows } from './rows'
import { lineup_weapon } from './space_weapons'
import type { Player, World } from './World'

export const FISHING = 516
/** A resident's career has a third of her own level. */
const CAREER_LEVELS = 3

/** Where a battle is fought: in a room, or in a duel of careers. */
export type Place = Pick<Room, 'id' | 'act_id' | 'run' | 'stage'>

/** How many supports her awakened heroes give in that challenge. */
export function awakenings(player: Player, { support }: Variant): number {
  const stars = heroes(player).map(({ mid, csjx }) => {
    const forms = Object.values(csjx).map(({ form, star }) => [form, star])
    return [mid, Object.fromEntries(forms)]
  })
  return by_rules(() => support_count(Object.fromEntries(stars), support))
}

/** The heroes whom a run calls. None: everybody may fight. */
export const called_to = (run: number): number[] =>
  rows('ACTZUDUITYPE').flatMap(({ act_open_id, hero_id }) => (act_open_id === run && hero_id ? hero_id : []))

export function may_fight(player: Player, run: number, mid: number): boolean {
  const called = called_to(run)
  return !!hero_of(player, { mid }) && (!called.length || called.includes(mid))
}

/** Whom a resident brings, and a member who has named nobody who may fight: one of her own. */
function usual_hero(player: Player, run: number): number {
  const called = called_to(run)
  const led = called.length ? called : team_of(player).map(({ mid }) => mid)
  const own = is_resident(player) ? led : led.filter((mid) => hero_of(player, { mid }))
  return own[player.user_id % own.length] ?? 0
}

/** Who sits at a pond, with her rod. */
function fisher(player: Player, room: Room): Frame {
  const { user_id, name, level, vip, avatar, noble_id, grade_id } = card(player)
  const shown = { user_id, name, level, vip, avatar, noble_id, grade_id }
  return { act_id: FISHING, teamid: room.id, fish_equip_id: rod_in_use(player), has_get: {}, ...shown }
}

/** The supply gift of the run is hers. */
const is_supplied = (player: Player, act_id: number): boolean =>
  rows('ACTY146_LIBAO').some((row) => row.act_id === act_id && has_bought(player, row))

const stars_of = (hero: SentHero | undefined, form?: number): number =>
  total(Object.values(hero?.csjx ?? {}), (each) => (form && each.form !== form ? 0 : each.star))

/** What helps her hero against the stage's boss. */
function companions(player: Player, { act_id, stage }: Place, hero: SentHero | undefined): Frame {
  const { wings, zdshengyu } = space(player)
  const { space_beast, space_shengqi } = space_companions(player)
  const boss = rows('ACTZUDUISTAGE').find(({ id }) => id === stage)?.boss ?? 0
  const beast = space_beast.find(({ is_assist }) => is_assist)
  const hallow = space_shengqi.find(({ is_assist }) => is_assist)
  const supplied = is_supplied(player, act_id)
  const bane = by_rules(() => bane_of(boss))
  return {
    space_wing: wings[OZ_ITEM.spacewing] ?? 0,
    zd_wing: wings[OZ_ITEM.teamwing] ?? 0,
    spaceweapon: lineup_weapon(player, is_resident(player) ? lingyao_team.default : lingyao_team.zuduitz),
    spacebeast: beast,
    zdshengyu,
    pet: pets(player).owned.find(({ is_assist }) => is_assist),
    zf_xx: formation_of(player, lingyao_team.zuduitz)?.way_id ?? 0,
    ld_star: stars_of(hero, SIXTH_FORM),
    space_shengqi_tlv: total(space_shengqi, ({ level }) => level),
    space_shengqi_use: hallow ? [hallow.sacred_id, hallow.use_skin].filter(Boolean).join('_') : 0,
    special_add: by_rules(() => special_adds({ pets: pets(player).owned, beast, supplied }, boss)),
    ...(bane && { csstar: stars_of(hero_of(player, { mid: bane })) }),
    ...(beast?.hl_advance && {
      space_beast: { unreal_beast_id: beast.unreal_beast_id, level: beast.level, hl_advance: beast.hl_advance },
    }),
  }
}

/** The career and the mount with which she fights. */
function career(player: Player): Frame {
  if (is_resident(player)) {
    const careers = rows('CMWDUNLOCK')
    const id = careers[player.user_id % (careers.length || 1)]?.type ?? 1
    return { career_info: { id, level: Math.max(1, Math.floor(card(player).level / CAREER_LEVELS)) } }
  }
  const { careers, mounts } = careers_of(player)
  const [id, used] = Object.entries(careers).find(([, { state }]) => state) ?? []
  const mount = mounts.find(({ state }) => state)
  return {
    career_info: { id: Number(id ?? 1), level: used?.level ?? 1 },
    mount_info: mount && { id: mount.mount_id, level: mount.level },
  }
}

/** The figures that her card shows. */
function figures(zhanli: number, { kind }: Variant): AttrObject {
  const { mp, ...attr } = by_rules(() => group_battle_add(zhanli, kind))
  return attr
}

/** Who fights there for a player. Of what her page says, only the hero counts whom it names. */
export function challenger(player: Player, place: Place, named = 0): Frame {
  const variant = variant_of(place.act_id)
  const { user_id, name, level, vip, avatar, noble_id, grade_id, title_id, bubble, gonghui_name } = card(player)
  const fights_as_career = variant.kind === 2
  const mid = may_fight(player, place.run, named) ? named : usual_hero(player, place.run)
  const hero = fights_as_career ? undefined : hero_of(player, { mid })
  const run = own_run(player, place.run)
  const zhanli = power(player)
  return {
    uid: user_id,
    user_id,
    user_name: name,
    user_level: level,
    user_vip: vip,
    avatar,
    noble_id,
    grade_id,
    zhanli,
    teamid: place.id,
    czhero: fights_as_career ? 0 : mid,
    use_skin: hero?.use_skin ?? 0,
    csjj: awakenings(player, variant),
    sk_suit_id: space(player).suit || (fights_as_career || is_resident(player) ? CAREER_SUIT : 0),
    aura: 0,
    sname: `${player.sid}-${SERVERS.find(({ id }) => id === player.sid)?.name ?? ''}`,
    union_name: gonghui_name,
    attr: figures(zhanli, variant),
    zd_info: {
      title_id,
      qpao: bubble,
      // A duel has no stage.
      item_chose: run ? brought(run, place.stage ? 'room' : 'duel') : {},
      ...(fights_as_career
        ? { supply_unlock: Number(is_supplied(player, place.act_id) && place.stage > 0) }
        : companions(player, place, hero)),
    },
    ...(fights_as_career
      ? career(player)
      : { ld_star: stars_of(hero, SIXTH_FORM), liudao_sacred: hero?.liudao_sacred }),
  }
}

/** The others know by it what she chooses herself. */
export const with_seal = (record: Frame, told: Frame): Frame => ({
  ...record,
  zd_info: { ...Object(record.zd_info), seal: Object(told.zd_info).seal },
})

/** As the others are told of her. All that her page says is whom she brings. */
export function member_record(world: World, player: Player, room: Room, told: Frame): Frame {
  if (room.act_id !== FISHING) return with_seal(challenger(player, room, Number(told.czhero)), told)
  return { ...fisher(player, room), has_get: last_catch(world, room.id, player.user_id) ?? {} }
}

/** A resident as a page of hers would tell the others of her. */
export function resident_member(player: Player, room: Room): Frame {
  return room.act_id === FISHING ? fisher(player, room) : challenger(player, room)
}
