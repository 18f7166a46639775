/*
 * Reads and saves her lineups with what belongs to them: substitutes, speed shares and the space
 * weapon. These are stored apart, each by team id, and the info request joins them again. The
 * saving requests check all of their input before they assign any of it, so a bad entry doesn't
 * leave half a change behind. Saving a lineup also trims its substitutes, as they depend on who
 * fights.
 */
import { ALL_LINEUPS, lingyao_team } from '#core/names/hero'
import type { Num } from '#core/names/messages/fields'
import { plain_outcome } from '#core/names/outcomes'
import { FULL_SHARE, fitting, LEAST_SHARE, LINEUP_SIZE, SUBSTITUTE_TALENT } from '#hero/state/lineups'
import { substitution } from '#hero/state/outcomes'
import type { Handlers } from '../define'
import { team_of } from '../faces'
import { json_entries } from '../json_entries'
import { rows } from '../rows'
import { space_weapons } from '../space_weapons'
import { tactics, tactics_of } from '../tactics'
import type { Player } from '../World'
import { hero_of, lineups } from './heroes'

const RELEASE = 1

const is_lineup = (id: Num): boolean => Number(id) in lingyao_team
/**
 * Empty text gives [0] and not an empty list, since `split` leaves one empty part and that becomes
 * 0.
 */
const numbers = (text = ''): number[] => String(text).split('|').map(Number)
/**
 * Lineups are saved by hero `id`, but substitutes are matched by `mid`, so the team has to be
 * translated first.
 */
const kinds_in = (player: Player, team: number): number[] => team_of(player, team).map(({ mid }) => mid)

/** Why this one can't be the substitute of this hero. */
function why_not(
  player: Player,
  fighting: readonly number[],
  main: number,
  substitute: number,
): keyof typeof substitution | undefined {
  // The first failing check names the outcome, so a missing hero is told before a lack of talent.
  if (!hero_of(player, { mid: main })) return 'no_hero'
  if (!hero_of(player, { mid: substitute })) return 'no_substitute'
  if ((rows('HERO').find(({ id }) => id === main)?.Talent ?? 0) < SUBSTITUTE_TALENT) return 'locked'
  return main === substitute || fighting.includes(substitute) ? 'bad' : undefined
}

export const handlers: Handlers = {
  CS_QUEUE_INFO({ team_id }, { player }) {
    const { worn } = space_weapons(player)
    const teams = lineups(player)
    const plans = tactics(player)
    // One that she has not set may have a substitute, speeds or a weapon all the same.
    const known = Object.keys({ ...worn, ...plans, ...teams }).map(Number)
    // A team passes if its own id was asked for, or the id that stands for all. What a team lacks
    // is filled in: an empty team, or 0 for no weapon.
    const data = known
      .filter((id) => [ALL_LINEUPS, id].includes(Number(team_id)))
      .map((id) => ({ team_id: id, team: teams[id] ?? [], ...plans[id], space_weapon: worn[id] ?? 0 }))
    return { team_id: Number(team_id), data }
  },

  /** Substitutes whose hero has left, or who fight themselves now, are released. */
  CS_SAVE_QUEUE(ask, { player }) {
    const team_id = Number(ask.team_id)
    const team = numbers(ask.team)
    // At most `LINEUP_SIZE` heroes, none of them twice.
    const sound = team.length <= LINEUP_SIZE && new Set(team).size === team.length
    if (!is_lineup(team_id) || !sound || !team.every((id) => hero_of(player, { id })))
      return { state: plain_outcome.refused }
    // Stored before the substitutes are fitted, because `kinds_in` is given only the team id and
    // has to find the new team there.
    lineups(player)[team_id] = team
    const own = tactics_of(player, team_id)
    own.substituteForBattle = fitting(own.substituteForBattle, kinds_in(player, team_id))
    return { state: plain_outcome.done }
  },

  CS_TEAM_DZ({ type, team_id: id, main_id, secondary_id }, { player }) {
    if (!is_lineup(id)) return { state: substitution.bad }
    const team_id = Number(id)
    const own = tactics_of(player, team_id)
    // The loop works on a copy, so a refusal at a later hero leaves the earlier ones as they were.
    const detail = { ...own.substituteForBattle }
    // Both texts are matched by place: '3|8' with '5|9' makes 5 the substitute of 3, and 9 that of
    // 8. On release the second text is not read.
    for (const [place, main] of numbers(main_id).entries()) {
      delete detail[main]
      if (Number(type) === RELEASE) continue
      detail[main] = numbers(secondary_id)[place] ?? 0
      const refused = why_not(player, kinds_in(player, team_id), main, detail[main])
      if (refused) return { state: substitution[refused] }
    }
    // Two heroes can't share a substitute: 3 and 8 both with 5 make two keys but one value.
    // Testing after the loop lets one request swap the substitutes of two heroes.
    if (new Set(Object.values(detail)).size < Object.keys(detail).length) return { state: substitution.taken }
    own.substituteForBattle = detail
    return { state: substitution.done, team_id, main_id, detail, ...(Number(type) !== RELEASE && { secondary_id }) }
  },

  CS_SAVE_SPEED({ team_id, team }, { player }) {
    const shares = json_entries(team).map(([id, share]) => [id, Number(share)] as const)
    // A share that is not a number fails both comparisons and is refused with the rest.
    const sound = shares.every(([id, share]) => hero_of(player, { id }) && share >= LEAST_SHARE && share <= FULL_SHARE)
    if (!is_lineup(team_id) || !shares.length || !sound) return { state: plain_outcome.refused }
    const own = tactics_of(player, Number(team_id))
    // Replaces all the speeds of the team, so a hero left out of the request loses the share set
    // before.
    own.userSpeedData = Object.fromEntries(shares)
    return { state: plain_outcome.done }
  },
}
