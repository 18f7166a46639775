import { run } from '#battle/sim/road'
import '#battle/sim/rules'
import { newBattle } from '#battle/sim/save'
import { battle_mode } from '#core/battle/battle_mode'
import type { Requests } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { LINEUP_SIZE } from '#hero/state/lineups'
import { get_enemy_hero, get_enemy_team_info } from '#hero/state/opponents'
import type { SentHero } from '#hero/state/record'
import { pve_record } from '#stage/state/battle_setup/start'
import { start_battle } from '#stage/state/battle_setup/teams'
import { DAY } from '../server/daily'
import type { Visit } from '../server/define'
import { combat, power, team_of } from '../server/faces'
import { handlers } from '../server/handler_files'
import { heroes, lineups } from '../server/handlers/heroes'
import { fight_attack } from '../server/ladder_attacks'
import { player_of } from '../server/others'
import { open_page } from '../server/playing'
import { profile } from '../server/profile'
import { type Player, seconds } from '../server/World'

/** A new player without a screen: she asks the server as her client would, and her battles are played at once. */
export class Career {
  readonly visit: Visit

  constructor() {
    const { world } = open_page().server
    const account = world.account('new1')
    const player = world.create(account, 1, '知夏')
    this.visit = { world, account, player, now: seconds(), say: () => {}, add: () => {} }
  }

  get own() {
    return profile(this.visit.player)
  }

  get heroes(): SentHero[] {
    return heroes(this.visit.player)
  }

  get team(): SentHero[] {
    return team_of(this.visit.player)
  }

  get power(): number {
    return power(this.visit.player)
  }

  answer(name: keyof Requests, fields: object): object {
    return handlers.get(OZ_NETS[name])?.(fields as never, this.visit) ?? {}
  }

  /** The state that the server answers with. */
  ask(name: keyof Requests, fields: object): number {
    const { state = 0 }: { state?: number } = this.answer(name, fields)
    return state
  }

  /** The first of her heroes fight, as many as may. */
  line_up(): void {
    lineups(this.visit.player)[1] = this.heroes.map(({ id }) => id).slice(0, LINEUP_SIZE)
  }

  /** Another day begins, and she claims the awards of its tasks. */
  next_day(): void {
    this.visit.now += DAY
    const act_id_str = ApiTool.getAPI('DAILYACTIVITY')
      .map(({ id }) => id)
      .join('|')
    for (const hour of [13, 19]) this.ask('CS_DAYTASK_YJLQ', { act_id_str, hour })
  }

  /** Whoever fights learns, wears and advances as far as her things go. */
  train({ gear = true } = {}): void {
    for (const { id } of this.team) {
      this.ask('CS_HERO_UPLV', { id, level: this.own.user_lv })
      if (!gear) continue
      do this.ask('CS_HERO_EQUIP', { id, type: 'true' })
      while (this.ask('CS_HERO_UPPZ', { id }) === 3)
    }
  }

  /** Her lineup fights a stage, which stays as it was. A stage without monsters is a story. */
  fight(stage_id: number, seed = stage_id): { won: boolean; rounds: number } {
    const data = combat(this.visit.player)
    const side = get_enemy_team_info(data)
    const led = get_enemy_hero(data.query, side).map((hero) => ({
      ...hero,
      skills: Object.values(hero.skills).map((skill) => ({ ...skill })),
    }))
    const team = { heroes: start_battle(led, battle_mode.fuben, side) }
    const record = pve_record({ request: { mode: battle_mode.fuben }, stage_id, team })
    if (!record) return { won: true, rounds: 0 }
    const { fight_result, round_num } = run(newBattle(record, seed))
    return { won: fight_result === 1, rounds: round_num }
  }

  /** Whether her lineup wins against another player's in the arena. */
  beats(user_id: number, seed = user_id): boolean {
    const other = player_of(this.visit.world, user_id)
    if (!other) throw new Error(`Nobody is called ${user_id}`)
    const side = (player: Player) => ({ player, rank: 0, combat: combat(player) })
    return fight_attack(battle_mode.jjc, side(this.visit.player), side(other), seed).won
  }

  /** Plays a stage that is open to her, and takes what a win brings. */
  conquers(stage: number): boolean {
    if (![4, 6].includes(this.ask('CS_FUBEN_CHUZHAN', { stage }))) return false
    const { won } = this.fight(stage)
    this.ask('CS_FUBEN_GET_AWARD', { stage, sl: won ? 'succ' : 'fail' })
    return won
  }
}
