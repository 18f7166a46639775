import { ApiTool } from '#core/tables/ApiTool'
import type { Cell } from '#core/tables/rows/cells'
import type { AttrObject } from '../../attr/keys'
import type { Many } from '../records'
import { plus_percent, stepped, sum_of } from './rules'

export interface Lamp {
  rapt_id: Cell
  level: Cell
  talent: Cell
}

/** What a lamp adds to the hero who has lit it. */
export const lamp_add = ({ talent, level }: Lamp): AttrObject =>
  stepped(ApiTool.getAPINodes('HERORAPTLEVEL', { talent }), Number(level))

export interface Mayfly {
  mayfly_mid: number
  /** Kind of the hero to whom it is bound, 0 for nobody. */
  mid: Cell
  level: number
  advance?: number
  /** Of the hero who has become an opponent's. */
  big_skill_level?: number
}

/** What a mayfly adds to the hero to whom it is bound, or to the spirits beside her. */
export const mayfly_add = ({ mayfly_mid, level, advance = 0 }: Mayfly, to: 'hero_add' | 'elf_add'): AttrObject =>
  plus_percent(
    stepped(ApiTool.getAPINodes('MAYFLYLEVEL', { hero_id: mayfly_mid }), level, to),
    ApiTool.getAPINode('MAYFLYADVANCE', { id: advance })?.add,
  )

/** What the mayflies of a side add to the hero who has one; without a hero, to each spirit. */
export const mayflies_add = ({ mayflyData }: { mayflyData?: Many<Mayfly> }, hero?: number): AttrObject =>
  sum_of(mayflyData, (mayfly) => {
    const mid = Number(mayfly.mid)
    if (hero === undefined) return mid ? mayfly_add(mayfly, 'elf_add') : undefined
    return mid === hero ? mayfly_add(mayfly, 'hero_add') : undefined
  })
