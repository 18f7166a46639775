import { type FightBuff, percent_of } from '#core/battle/derived'
import { retrv } from '#core/facade/proxies'
import type { Id } from '#core/Main'
import type { Replies } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { ApiTool } from '#core/tables/ApiTool'
import type { Cell } from '#core/tables/rows/cells'
import { fronts } from '#core/tools/fronts'
import { server_clock } from '#core/tools/server_clock'

/** What a child's skill that has worked tells, by place. */
type Fired = readonly Cell[]
const DURATION = 2
const LEVEL = 4
const CATEGORY = 5
const SECOND = 6
/** Below this level a higher category gives way to a lower one. */
const HIGH_LEVEL = 3
const TWO_DAYS = 172_800

/** Racial skills whose effect is not the one of their rows. */
const FIXED: Readonly<Record<number, { effectType: number; value2: number; value3?: number }>> = {
  1044: { effectType: 23, value2: 500 },
  1045: { effectType: 23, value2: 500 },
  1074: { effectType: 15, value2: 500, value3: 0 },
}

const steps = (cell: Cell | undefined): number[] =>
  String(cell ?? 0)
    .split('$')
    .map(Number)

/** The value that a level has; the last one holds for all above. */
function at_level(cell: Cell, level: number): number {
  const values = String(cell).split('|').map(Number)
  return values[level - 1] ?? values.at(-1) ?? 0
}

const works = ({ time }: FightBuff): boolean => time > server_clock.s_time

/** What strengthens her lineups for a time: skills of her children and consorts, and her potions. */
export class FightBuffs {
  buff_data: FightBuff[] = []
  racial_data: FightBuff[] = []
  #known = false

  get #running(): FightBuff[] {
    return [...this.buff_data, ...this.racial_data].filter(works)
  }

  /** All that work now, the potions first; nothing before they have been asked for. */
  get fight_buff(): readonly FightBuff[] | undefined {
    return this.#known ? [...retrv('HeroProxy').addition_stuff, ...this.#running] : undefined
  }

  /** What the skills of her children and consorts do in a battle. */
  get strengthenings(): { type: number; percent: number }[] {
    return this.#running.map(({ type, value2 }) => ({ type, percent: percent_of(value2) }))
  }

  /** When the effect of a racial skill's step ends; 0 for one that does not work. */
  racial_end(id: Id, step: number): number {
    const effects = steps(ApiTool.getAPINode('RACIALSKILL', { id })?.effectType)
    const effect = effects[step - 1] ?? effects[0]
    return this.racial_data.find(({ type }) => type === effect)?.time ?? 0
  }

  check_fight_buff(): void {
    fronts.cs_data({ t: OZ_NETS.CS_GET_FIGHT_BUFF, type: 1 })
  }

  SC_GET_FIGHT_BUFF({ skill_buff }: Replies['SC_GET_FIGHT_BUFF']): void {
    if (!skill_buff) return
    const { fight = [], racial_fight = [] } = skill_buff
    const timed = (temp: 'skill' | 'racial', sent: readonly FightBuff[]): FightBuff[] =>
      sent.map((buff) => ({ ...buff, temp, time: server_clock.s_time + buff.time }))
    this.buff_data = timed('skill', fight)
    this.racial_data = timed('racial', racial_fight)
    this.#known = true
    fronts.notice(OZ_NOTICE.FIGHT_BUFF_FRESH, [...(this.fight_buff ?? [])])
  }

  /** A skill has worked in the palace. */
  change_fight_buff(id: Id, kind: 'skill' | 'racial', data: unknown): void {
    if (kind === 'racial') this.calculate_recial(id, Number(data))
    else this.calculate_buff(id, (data as { skill?: Fired } | undefined)?.skill)
  }

  /** Of a kind the higher level stays; a lower category gives way to a new one. */
  calculate_buff(id: Id, fired: Fired | undefined): void {
    const row = ApiTool.getAPINode('ZINVSKILL', { id })
    if (!row || !fired) return
    const skill_level = Number(fired[LEVEL])
    const category = Number(fired[CATEGORY])
    const fresh: FightBuff = {
      temp: 'skill',
      type: Number(row.effectType),
      time: server_clock.s_time + Number(fired[DURATION]),
      skill_level,
      category,
      value3: fired[SECOND] ?? 0,
      value2: at_level(row.value2, skill_level),
      tower_plus: at_level(row.value3, skill_level),
    }
    let found = false
    for (const buff of this.buff_data.filter((each) => each.type === fresh.type && works(each))) {
      const own_level = buff.skill_level ?? 0
      const own_category = buff.category ?? 0
      found = true
      if (own_category === category) {
        if (own_level < skill_level) Object.assign(buff, fresh)
        else if (own_level === skill_level) buff.time = fresh.time
        break
      }
      if ((own_category > category ? skill_level : own_level) > HIGH_LEVEL) found = false
      else if (own_category < category) Object.assign(buff, fresh)
    }
    if (!found) this.buff_data.push(fresh)
  }

  /** The step of a racial skill that has this effect; by default its first. */
  get_buff_skill(
    id: Id,
    type?: number,
  ): { type: number; duration: number; value2: number; value3: number } | undefined {
    const row = ApiTool.getAPINode('RACIALSKILL', { id })
    if (!row) return undefined
    const fixed = FIXED[Number(id)]
    const { effectType, value1, value2, value3 } = { ...row, ...(fixed && { value1: TWO_DAYS, ...fixed }) }
    const types = steps(effectType)
    const place = Math.max(0, types.indexOf(Number(type)))
    const at = (cell: Cell): number => steps(cell)[place] ?? 0
    return { type: types[place] ?? 0, duration: at(value1), value2: at(value2), value3: at(value3) }
  }

  /** One that is not weaker renews the buff of its kind, as long as that works. */
  calculate_recial(id: Id, effect?: number): void {
    const skill = this.get_buff_skill(id, effect)
    if (!skill) return
    const { type, duration, value2, value3 } = skill
    const time = server_clock.s_time + duration
    this.racial_data = this.racial_data.filter(works)
    const running = this.racial_data.find((buff) => buff.type === type)
    if (!running) this.racial_data.push({ temp: 'racial', type, time, value2, value3 })
    else if (value2) {
      if (value2 >= Number(running.value2)) {
        running.value2 = value2
        running.time = time
      }
    } else if (value3 && value3 >= Number(running.value3)) {
      running.value3 = value3
      running.time = time
    }
  }
}
