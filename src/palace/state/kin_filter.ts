/** The filter of every list of consorts and children. */
import { OZ_COMMON } from '#core/names/common'
import type { Num } from '#core/names/messages/fields'
import { hz_zt } from '#core/names/palace'
import { charm_tier } from '#core/tools/colours'
import { lookup } from '#core/tools/lookup'
import { palace } from '#core/tools/palace'
import { is_systemFZ } from '#core/tools/pictures'
import { BUSY, type Reason, why_busy } from './busy'
import { format_stren_lv } from './grades'
import { awaits_title, type ChildRecord, is_child, type Person } from './records'

/** What was picked in the filter pop-up, by its bars; null is "all". */
export type KinFilter = Readonly<Record<string, Num | readonly (Num | null)[] | null | undefined>>

type Test = (who: Person, picked: readonly number[], heeded: readonly Reason[]) => boolean

const one_of =
  (value: (who: Person) => number): Test =>
  (who, picked) =>
    picked.includes(value(who))

/** The choices are numbered from 1; one of those picked must hold. */
const any_of =
  (...choices: readonly ((who: Person) => boolean)[]): Test =>
  (who, picked) =>
    picked.some((choice) => choices[choice - 1]?.(who) ?? true)

const child_who =
  (holds: (child: ChildRecord) => boolean) =>
  (who: Person): boolean =>
    is_child(who) && holds(who)

const is_hero = (who: Person): boolean => !is_child(who) && who.mid <= OZ_COMMON.SC_MID_BASE && !is_systemFZ(who.mid)
const free_or_busy: Test = (who, picked, heeded) => picked.includes(why_busy(who, heeded) ? 2 : 1)

const TESTS = new Map<string, Test>(
  Object.entries<Test>({
    cultural: one_of(lookup.get_fz_whq),
    daishu: one_of((who) => palace.blood_line(who).daishu),
    meili: one_of((who) => charm_tier(who.meili)),
    // The main palace is the first choice.
    shudi: one_of((who) => who.palace_id + 1),
    strengthen: one_of((who) => format_stren_lv(who.strengthen_level)[0]),
    skill: (who, picked) => picked.every((skill) => !skill || who.skill.includes(skill)),
    type: any_of(is_hero, (who) => !is_hero(who)),
    state: any_of(BUSY.offer, BUSY.ill),
    state_yxd: any_of(BUSY.rest, BUSY.treasure),
    state_hz: any_of(
      child_who(({ zhuangtai }) => zhuangtai === hz_zt.baby),
      child_who(({ zhuangtai }) => zhuangtai === hz_zt.child),
      child_who(awaits_title),
      child_who(({ zhuangtai, fenghao }) => zhuangtai === hz_zt.adult && Boolean(fenghao)),
      BUSY.treasure,
    ),
    kaz: free_or_busy,
    kzp: free_or_busy,
    kcs: free_or_busy,
    state_yx: free_or_busy,
  }),
)

/** Only the bars on which something is picked. 0 is a value: the first generation, the main palace. */
export const tidy = (filter?: KinFilter | null): Record<string, number[]> =>
  Object.fromEntries(
    Object.entries(filter ?? {})
      .map(([key, picked]) => [key, [picked].flat()] as const)
      .filter(([, [first]]) => (first ?? '') !== '')
      .map(([key, picked]) => [key, picked.map(Number)]),
  )

export const any_picked = (filter?: KinFilter | null): boolean => Object.keys(tidy(filter)).length > 0

/** The test that a filter makes, for lists of many. `heeded` says what counts as busy in this one. */
export function passing(filter?: KinFilter | null, heeded: readonly Reason[] = []): (who: Person) => boolean {
  const bars = Object.entries(tidy(filter)).map(([key, picked]) => ({ test: TESTS.get(key), picked }))
  return (who) => bars.every(({ test, picked }) => test?.(who, picked, heeded) ?? true)
}

export const passes = (who: Person, filter?: KinFilter | null, heeded?: readonly Reason[]): boolean =>
  passing(filter, heeded)(who)
