/** What the members of a room see of each other. */
import { group_battle_add } from '#core/battle/power/sources/space'
import { OZ_ITEM } from '#core/names/named-items'
import { support_count } from '#core/tools/support'
import { type Variant, variant_of } from '#team/state/challenge/variants'
import type { Frame } from './ChatMember'
import { card, power, team_of } from './faces'
import { heroes } from './handlers/heroes'
import { SERVERS } from './handlers/login'
import { space } from './handlers/space_clothes'
import { dress } from './handlers/wardrobe'
import type { Room } from './rooms'
import { by_rules, rows } from './rows'
import { lineup_weapon } from './space_weapons'
import type { Player } from './World'

export const FISHING = 516
/** What careers wear whose player has no suit of space. */
const CAREER_SUIT = 1006
/** A resident's career has a third of her own level. */
const CAREER_LEVELS = 3

/** How many supports her awakened heroes give in that challenge. */
export function awakenings(player: Player, { support }: Variant): number {
  const stars = heroes(player).map(({ mid, csjx }) => {
    const forms = Object.values(csjx).map(({ form, star }) => [form, star])
    return [mid, Object.fromEntries(forms)]
  })
  return by_rules(() => support_count(Object.fromEntries(stars), support))
}

/** What only the server says of a member, whatever her page tells the others. */
export function vouched(player: Player, { act_id }: Pick<Room, 'act_id'>): Frame {
  const { user_id, name, level, vip, avatar, noble_id, grade_id } = card(player)
  const shown = { user_id, avatar, noble_id, grade_id }
  if (act_id === FISHING) return { ...shown, name, level, vip, dress: dress(player).data ?? [] }
  return { ...shown, uid: user_id, user_name: name, user_level: level, user_vip: vip, zhanli: power(player) }
}

/** Whom a resident brings: on the six paths only some heroes may fight. */
function hero_of_resident(player: Player, run: number): number {
  const called = rows('ACTZUDUITYPE').filter(({ act_open_id, hero_id }) => act_open_id === run && hero_id)
  const led = called.length ? called.map(({ hero_id }) => hero_id) : team_of(player).map(({ mid }) => mid)
  return led[player.user_id % led.length] ?? 0
}

function fisher(player: Player, room: Room): Frame {
  const rods = rows('FISHEQUIP')
  const rod = rods[player.user_id % (rods.length || 1)]
  return { act_id: FISHING, teamid: room.id, fish_equip_id: rod?.id ?? 1, has_get: {}, ...vouched(player, room) }
}

function challenger(player: Player, room: Room): Frame {
  const variant = variant_of(room.act_id)
  const { title_id, bubble, gonghui_name, level } = card(player)
  const known = vouched(player, room)
  const { suit, wings } = space(player)
  const careers = rows('CMWDUNLOCK')
  const career = careers[player.user_id % (careers.length || 1)]
  const { mp, ...attr } = by_rules(() => group_battle_add(Number(known.zhanli), variant.kind))
  const fights_as_career = variant.kind === 2
  return {
    ...known,
    teamid: room.id,
    czhero: fights_as_career ? 0 : hero_of_resident(player, room.run),
    csjj: awakenings(player, variant),
    use_skin: 0,
    sk_suit_id: suit || CAREER_SUIT,
    aura: 0,
    sname: `${player.sid}-${SERVERS.find(({ id }) => id === player.sid)?.name ?? ''}`,
    union_name: gonghui_name,
    attr,
    zd_info: {
      title_id,
      qpao: bubble,
      item_chose: {},
      spaceweapon: lineup_weapon(player, 1),
      space_wing: wings[OZ_ITEM.spacewing] ?? 0,
      zd_wing: wings[OZ_ITEM.teamwing] ?? 0,
    },
    ...(fights_as_career && {
      career_info: { id: career?.type ?? 1, level: Math.max(1, Math.floor(level / CAREER_LEVELS)) },
    }),
  }
}

/** A resident as a page of hers would tell the others of her. */
export const resident_member = (player: Player, room: Room): Frame =>
  room.act_id === FISHING ? fisher(player, room) : challenger(player, room)
