/** Battles for which no page is open: a resident attacks somebody's place on a ladder. */
import { run } from '#battle/sim/road'
import '#battle/sim/rules'
import { newBattle } from '#battle/sim/save'
import { attack_info } from '#battle/state/arena_log'
import { battle_mode } from '#core/battle/battle_mode'
import type { CombatRecord } from '#core/names/messages/fields'
import { enemy_team } from '#stage/state/battle_setup/sides'
import { pvp_record, type Team } from '#stage/state/battle_setup/start'
import { figure } from './rivals'
import type { Player } from './World'

export interface Attacker {
  player: Player
  rank: number
  combat: CombatRecord
}

/** Three teams on each side fight one after the other. */
const TEAMS: { readonly [mode in battle_mode]?: readonly number[] } = { [battle_mode.nhjjc]: [1, 2, 3] }

const ATTACKERS_WIN = 1

/** Whoever attacks stands on the side of places 1, 2, 3 ... */
const attacking = (team: Team): Team => ({
  ...team,
  heroes: Object.fromEntries(Object.values(team.heroes).map((hero, place) => [place + 1, hero])),
})

/** Who wins, and what both find of it in their logs. */
export function fight_attack(
  mode: battle_mode,
  attacker: Attacker,
  defender: Attacker,
  startTime: number,
): { won: boolean; detail: string } {
  const side = ({ player, rank, combat }: Attacker, fight: number | undefined): Team => {
    const { clothes: dress, ...seen } = figure(player)
    return enemy_team(combat, mode, fight, { ...seen, dress, value: rank })
  }
  const fights = (TEAMS[mode] ?? [undefined]).map((fight) => ({
    ours: attacking(side(attacker, fight)),
    theirs: side(defender, fight),
  }))
  const record = pvp_record(mode, fights)
  if (!record) throw new Error('An attack without teams')
  const battle = run(newBattle({ ...record, startTime }))
  const detail = JSON.stringify(attack_info(battle, attacker.combat, defender.combat))
  return { won: battle.fight_result === ATTACKERS_WIN, detail }
}
