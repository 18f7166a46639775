/** Gifts that go on working, and the fields of a record that tell how long or how often. */
import { scdj } from '#core/names/palace'

/** Items of a blood line: the field that counts them, their line, and a line that may not have them. */
export const xt_scdj = {
  3373: { state: 'duotianshi', whq: 50, whqc: 11 },
  3040: { state: 'tianshi', whq: 11, whqc: 50 },
  3111: { state: 'cthf', whq: 23 },
  3385: { state: 'tianzhao', whq: 53 },
  3386: { state: 'aiji', whq: 54 },
  3387: { state: 'cmn', whq: 55 },
  3413: { state: 'viking', whq: 59 },
  3414: { state: 'maya', whq: 60 },
  3428: { state: 'persian', whq: 63 },
  3429: { state: 'poor', whq: 64 },
  3441: { state: 'fish', whq: 67 },
  3442: { state: 'yaksa', whq: 68 },
  8602: { state: 'nws', whq: 75 },
  9129: { state: 'axl', whq: 92 },
  9174: { state: 'zy', whq: 95 },
  9327: { state: 'dst', whq: 104 },
  9517: { state: 'wlccd', whq: 111 },
  9589: { state: 'heyao', whq: 114 },
  9621: { state: 'tlp', whq: 116 },
  9831: { state: 'wj_num', whq: 119 },
  9870: { state: 'cssq', whq: 121 },
  9918: { state: 'nuozhu', whq: 123 },
  9932: { state: 'yumeng', whq: 124 },
  9943: { state: 'shanhu', whq: 125 },
  9980: { state: 'shentao', whq: 126 },
  10104: { state: 'shujian', whq: 127 },
  10170: { state: 'piyingxi', whq: 129 },
  10229: { state: 'jingtailan', whq: 131 },
  10245: { state: 'diting', whq: 132 },
  10269: { state: 'jiaguwen', whq: 133 },
  10287: { state: 'qingling', whq: 134 },
  10344: { state: 'feie', whq: 135 },
  10377: { state: 'yinshuashu', whq: 138 },
  10397: { state: 'yushi', whq: 139 },
  10424: { state: 'xuanbin', whq: 140 },
  10448: { state: 'saoqingniang', whq: 143 },
  10480: { state: 'shenjian', whq: 144 },
  10602: { state: 'yinxi', whq: 149 },
  10815: { state: 'tianyuxunzhe', whq: 158 },
} as const

export type LineCount = (typeof xt_scdj)[keyof typeof xt_scdj]['state']
export const xt_state: readonly LineCount[] = Object.values(xt_scdj).map(({ state }) => state)

type Field = LineCount | 'wqj_res' | 'jplj_res' | 'deadline' | 'daoju1' | 'daoju2' | 'is_num' | 'dew_num' | 'fyCandy'
type Carrier = Partial<Record<Field, number>>

/** The field holds an end in server seconds, or a count to which each item adds `each`, up to `cap`. */
export type Effect = { item: number; field: Field } & (
  | { kind: 'time' }
  | { kind: 'count' | 'flag'; cap: number; each: number }
)

const timed = (item: number, field: Field): Effect => ({ item, field, kind: 'time' })
const counted = (item: number, field: Field, cap = 100, each = 1): Effect => ({ item, field, kind: 'count', cap, each })

export const EFFECTS: readonly Effect[] = [
  timed(scdj.wqj, 'wqj_res'),
  timed(scdj.jplj, 'jplj_res'),
  timed(scdj.bqxnz, 'deadline'),
  counted(scdj.jtynszhuo, 'daoju1'),
  counted(scdj.jxyu, 'daoju2'),
  counted(scdj.bgz, 'is_num'),
  counted(scdj.ecyl, 'dew_num', 10_000, 100),
  { item: scdj.fymg, field: 'fyCandy', kind: 'flag', cap: 1, each: 1 },
  ...Object.entries(xt_scdj).map(([item, { state }]) => counted(Number(item), state)),
]

/** What works on somebody at that time. */
export const effects_on = (person: Carrier, now: number): Effect[] =>
  EFFECTS.filter(({ field, kind }) => (person[field] ?? 0) > (kind === 'time' ? now : 0))

/** How many more of an item she can take. */
export function room_for(person: Carrier, item: number): number {
  const effect = EFFECTS.find((each) => each.item === item)
  if (!effect || effect.kind === 'time') return Number.POSITIVE_INFINITY
  return Math.max(0, Math.ceil((effect.cap - (person[effect.field] ?? 0)) / effect.each))
}
