/*
 * Puts a battle's orders into words, one string for each order that has something to tell. read
 * drains what has gathered since the last call and hands each order to line, which also learns the
 * fighters' names from the enter orders, while summary takes its totals from the battle itself.
 * The names live in the instance, so one log should follow one battle from its first step on, or
 * later lines show bare ids.
 */
import type { Order } from '#battle/sim/orders'
import { takeOrders } from '#battle/sim/show'
import type { Battle } from '#battle/sim/state'
import { hit_type, skill_type } from '#core/battle/enums'
import { get_elf, get_hero } from '#core/battle/lookup'
import { ApiTool } from '#core/tables/ApiTool'

/** Turns what the scene would show into lines to read. */
export class BattleLog {
  /**
   * By fighter's id. A newcomer who enters under an id already in use replaces the name kept
   * there.
   */
  private readonly names = new Map<number, string>()

  /**
   * Number lets the string keys that summary gets from Object.entries find their names. An id
   * without a name gives #7, and 0 or a missing id gives a dash.
   */
  private who(id: unknown): string {
    return this.names.get(Number(id)) ?? (id ? `#${id}` : '—')
  }

  private line(order: Order): string {
    const who = 'id' in order ? this.who(order.id) : ''
    switch (order.kind) {
      case 'enter': {
        const { mid, bars } = order.figure
        // Has to come before the return, which already reads the name through who.
        this.names.set(order.id, `${get_hero(mid)?.hero_name ?? get_elf(mid)?.elf_name ?? `unit ${mid}`}(${order.id})`)
        return `  ${this.who(order.id)} enters (${order.entrance}) with ${bars.hp}/${bars.maxHp} HP`
      }
      case 'round':
        return `\nRound ${order.round}`
      case 'attack': {
        const skill = ApiTool.getAPINode('SKILLNEWGROUP', { skill_id: order.skill_id })?.SC_name ?? order.skill_id
        return `  ${who} ${order.action_s} ${skill} → ${order.targets.map((target) => this.who(target)).join(', ')}`
      }
      case 'hit':
        return `      ${who} ${order.amount} ${hit_type[order.hittype]}${order.barrier ? ' to the barrier' : ''}`
      case 'buff':
        // Up to 99 the rounds are printed; from 100 on the buff is shown without a length.
        return `      ${who} gets ${order.buff.name}${order.rounds > 99 ? '' : ` for ${order.rounds}`}`
      case 'word':
        return `      ${who}: ${order.word} ${order.about}`
      case 'die':
        return `      ${who} falls`
      case 'barrier':
        return `      barrier of side ${order.camp}: ${order.change}, ${order.left} left`
      case 'banner':
        return `  banner of ${this.who(order.banner.hero_id)}: ${order.banner.type ?? skill_type[order.banner.skill_type ?? 0]}`
      case 'cutin':
        return `  ${order.cutin.view} of ${this.who(order.cutin.hero_id)}`
      case 'contest':
        return `  contest ${order.contest.name}: side ${order.contest.winner}`
      default:
        return ''
    }
  }

  /** The lines for what has happened since the last call. */
  read(b: Battle): string[] {
    // An empty string is falsy and becomes [], which flatMap drops, so kinds that line does not
    // know leave no blank lines.
    return takeOrders(b).flatMap((order) => this.line(order) || [])
  }

  /** Who dealt how much, and who won. */
  summary(b: Battle): string[] {
    const ending = { '-1': 'undecided when the rounds ran out', 0: 'both sides fell', 1: 'won', 2: 'lost' }[
      b.fight_result
    ]
    const dealt = Object.entries(b._dmg_info).sort(([, one], [, other]) => other - one)
    return [
      `\n${ending} in round ${b.round_num}, wave ${b.wave_num} of ${b.wave_max}`,
      ...dealt.map(([id, damage]) => `  ${this.who(id)} dealt ${damage}`),
    ]
  }
}
