import type { Battle, Order } from '#battle/sim/state'
import { hit_type } from '#core/battle/enums'
import { get_elf, get_hero } from '#core/battle/lookup'
import { ApiTool } from '#core/tables/ApiTool'

/** Turns what the scene would show into lines to read. */
export class BattleLog {
  private readonly names = new Map<number, string>()

  private who(id: unknown): string {
    return this.names.get(Number(id)) ?? (id ? `#${id}` : '—')
  }

  private readonly lines: Record<string, (order: Order) => string> = {
    enter: ({ id, a, b, c }) => {
      const name = get_hero(Number(a))?.hero_name ?? get_elf(Number(a))?.elf_name ?? `unit ${a}`
      this.names.set(id, `${name}(${id})`)
      return `  ${this.who(id)} enters with ${b}/${c} HP`
    },
    round: ({ a }) => `\nRound ${a}`,
    attack: ({ id, a, b, c }) => {
      const skill = ApiTool.getAPINode('SKILLNEWGROUP', { skill_id: Number(a) })?.SC_name ?? a
      return `  ${this.who(id)} ${b} ${skill} → ${(c as number[]).map((target) => this.who(target)).join(', ')}`
    },
    hit: ({ id, a, b, c }) => {
      const kind = b === hit_type.damage || b === hit_type.heal ? '' : ` ${hit_type[Number(b)]}`
      return `      ${this.who(id)} ${Number(a) > 0 ? '+' : ''}${a}${kind}, ${c} left`
    },
    miss: ({ id }) => `      ${this.who(id)} dodges`,
    absorb: ({ id, a, b }) => `      ${this.who(id)}: ${b} takes ${a}`,
    cancel: ({ id }) => `      ${this.who(id)} takes nothing`,
    resist: ({ id, a }) => `      ${this.who(id)} resists ${a}`,
    buff: ({ id, a, b }) => `      ${this.who(id)} gets ${a}${Number(b) > 99 ? '' : ` for ${b}`}`,
    saved: ({ id, a }) => `      ${this.who(id)} is saved by ${a}`,
    idle: ({ id }) => `  ${this.who(id)} cannot act`,
    lucky: ({ id }) => `      ${this.who(id)} may strike again`,
    role_die: ({ id }) => `      ${this.who(id)} falls`,
    fuhuo: ({ id, b }) => `  ${this.who(id)} is back with ${b} HP`,
    barrier: ({ id, a, b }) => `      barrier of side ${id > 0 ? 1 : 2}: ${a}, ${b} left`,
    egg: ({ id }) => `      ${this.who(id)} turns into an egg`,
    hatch: ({ id }) => `  ${this.who(id)} hatches`,
  }

  /** The lines for what has happened since the last call. */
  read(b: Battle): string[] {
    const lines = (b.show ?? []).map((order) => this.lines[order.kind]?.(order) ?? '')
    b.show = []
    return lines.filter(Boolean)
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
