/*
 * Shows players to one another and lets a player change her name and signature or send in a
 * letter. What she writes lives in the `about` and `advice` corners, while the rest of her public
 * picture is gathered from the other modules on each request. Renaming is the delicate part: its
 * checks run from cheap to costly, and the card is taken last, just before the name changes.
 */
import { item } from '#core/growth/cost'
import { itemtype } from '#core/names/items'
import { OZ_ITEM } from '#core/names/named-items'
import { plain_outcome } from '#core/names/outcomes'
import { look_up, signature } from '#player/state/game/outcomes'
import { renaming } from '#player/state/outcomes'
import { DAY } from '../calendar'
import { voice } from '../chat_rules'
import type { Handlers } from '../define'
import { card, power } from '../faces'
import { take } from '../give'
import { scenes } from '../looks'
import { everybody, is_resident, player_of } from '../others'
import { profile } from '../profile'
import { rows } from '../rows'
import { relation_flag } from '../schools'
import { corner, type Player } from '../World'
import { bag } from './bag'
import { purse } from './purse'
import { outfit } from './wardrobe'

/** Days between two names; the longest name and signature, in characters. */
const PAUSE = 3
const LONGEST_NAME = 7
const LONGEST_LINE = 30
/** All that a name may have. */
const FORBIDDEN = /[^\p{L}\p{N}]/gu

const SAYINGS = ['春市见。', '今日不早朝。', '伞借你，记得还。', '灯灭之前，都算今天。', '', '写字的人不怕下雨。']

/** What she says of herself, her former names, and when she took the last one. */
const about = corner('about', (player) => ({
  line: is_resident(player) ? (SAYINGS[player.user_id % SAYINGS.length] ?? '') : '',
  names: [] as string[],
  renamed: 0,
}))

const advice = corner('advice', () => ({ letters: [] as string[] }))

/** All that she has learned since the first level. */
function experience(player: Player): number {
  // The row one level below hers holds the sum so far, and the purse adds what she has gathered
  // since. Without such a row the base is 0.
  const before = rows('LEVEL').find(({ id }) => id === profile(player).user_lv - 1)
  return (before?.Sum ?? 0) + (purse(player)[itemtype.NWJY] ?? 0)
}

const cards = (player: Player): number => bag(player)[OZ_ITEM.gmjquan] ?? 0

/** What anybody may read of a player. */
function known_of(player: Player) {
  const { line, names } = about(player)
  const { gonghui_name: gh_name, ...rest } = card(player)
  // Names are pushed in order, so the first entry is her earliest name; it is undefined for
  // someone who never renamed.
  const old_names = names.map((name) => ({ name }))
  return {
    ...rest,
    gh_name,
    xian_level: profile(player).user_xlv,
    exp: experience(player),
    qianming: line,
    clothes: outfit(player),
    zhanli: power(player),
    city_name: '晴都',
    scene: scenes(player).home,
    old_names,
    chushi_name: old_names[0],
  }
}

export const handlers: Handlers = {
  CS_PLAYER_INFO({ other_id, all_in }, { world, player: her }) {
    const player = player_of(world, other_id)
    if (!player) return { state: look_up.hidden }
    // A player of another server is shown only when `all_in` is a number other than 0.
    if (player.sid !== her.sid && !Number(all_in)) return { state: look_up.elsewhere }
    return { state: look_up.done, info: { ...known_of(player), relation_flag: relation_flag(world, her, player) } }
  },

  CS_QIANMING({ qianming }, { player, now }) {
    if (voice(player).muted > now) return { state: signature.muted }
    // Spreading splits by code point, so the cut at the limit never halves a character stored as
    // two units.
    const line = [...String(qianming).trim()].slice(0, LONGEST_LINE).join('')
    about(player).line = line
    return { state: signature.done, qianming: line }
  },

  CS_OLD_NAME(_, { player }) {
    const { names, renamed } = about(player)
    const old_name = names.map((name) => ({ name }))
    // The number of renames open to her: with no former name and 2 cards it is 3, after the free
    // one it is 2.
    return { gai_num: Number(!names.length) + cards(player), chushi_name: old_name[0], old_name, time: renamed }
  },

  /** The first other name is free; each further one takes a card. */
  CS_XGS_RENAME({ name: asked }, visit) {
    const { player, world, now } = visit
    const own = about(player)
    const name = String(asked).trim()
    const name2 = name.replace(FORBIDDEN, '')
    if (!name2) return { state: renaming.no_name }
    if ([...name2].length > LONGEST_NAME) return { state: renaming.too_long }
    // Any sign that had to be removed refuses the name, and the cleaned form goes back with the
    // reply.
    if (name2 !== name) return { state: renaming.bad_signs, name: player.name, name2 }
    if (everybody(world).some((other) => other.name === name)) return { state: renaming.taken }
    // `renamed` starts at 0, so the pause does not hold up a first change.
    if (own.renamed + PAUSE * DAY > now) return { state: renaming.too_early }
    // With no former name the condition stops before `take`, which is what makes the first change
    // free.
    if (own.names.length && !take(visit, item(OZ_ITEM.gmjquan))) return { state: renaming.no_card }
    // The old name must be stored before it is overwritten below.
    own.names.push(player.name)
    own.renamed = now
    player.name = name
    return { state: renaming.done, name }
  },

  CS_USER_ADV({ content }, { player }) {
    const letter = String(content).trim().slice(0, 200)
    if (!letter) return { state: plain_outcome.refused }
    advice(player).letters.push(letter)
    return { state: plain_outcome.done }
  },
}
