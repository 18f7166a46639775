import { battle_mode } from '#core/battle/battle_mode'
import type { LaunchRecord, TeamMap } from '#core/battle/record'
import { enemy_team } from '#stage/state/battle_setup/sides'
import { pvp_record, type Team } from '#stage/state/battle_setup/start'
import { combat } from '../server/faces'
import '../server/handler_files'
import { suits } from '../server/handlers/custom_suits'
import { fitted_masks } from '../server/handlers/dress_up'
import { make_played } from '../server/handlers/login'
import { profile } from '../server/profile'
import { by_rules } from '../server/rows'
import { type Player, World } from '../server/World'
import { dress } from './dressed'

/** The suit that helps in battle, and a mask for it. */
const BATTLE_SUIT = 7
const MASK = 7004

/** Each in a world of her own. */
function member(): Player {
  const world = new World()
  const account = world.account('top1')
  make_played({ account, world })
  const [player] = world.players
  if (!player) throw new Error('The member has no role')
  dress(player)
  return player
}

/** With it she wins the contest of suits against somebody who is else like her. */
export function raise_suit(player: Player): void {
  Object.assign(suits(player).grown[BATTLE_SUIT] ?? {}, { level: 30, huoxin_level: 12 })
  fitted_masks(player)[BATTLE_SUIT] = MASK
}

/** And with her guild's tracks the others. */
function lead(player: Player): Player {
  raise_suit(player)
  profile(player).union_levels = { 9: 12, 12: 3, 13: 5 }
  return player
}

/** Her side as an opponent sees it: nothing of it is made by hand. */
const side = (player: Player, name: string): Team =>
  enemy_team(combat(player), battle_mode.jjc, undefined, { name, level: 120 })

const as_own = (heroes: TeamMap): TeamMap =>
  Object.fromEntries(Object.values(heroes).map((hero, place) => [place + 1, hero]))

let made: LaunchRecord | undefined

/** An arena battle of two members in which every system of equipment and companions acts; for the bench and the laws. */
export function everything(startTime = 1): LaunchRecord {
  made ??= by_rules(() => {
    const ours = side(lead(member()), '沈知微')
    const theirs = side(member(), '顾晚棠')
    return pvp_record(battle_mode.jjc, [{ ours: { ...ours, heroes: as_own(ours.heroes) }, theirs }])
  })
  if (!made) throw new Error('The arena has no battle')
  return { ...structuredClone(made), startTime }
}
