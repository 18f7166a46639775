import type { GuideAniActionKind } from '#core/names/views'
import { ApiTool } from '#core/tables/ApiTool'
import type { GuideAniComponent } from './GuideNewAniParse'

/** What happens to a component at one moment: several things at once, each with its time, target and delay, in ms. */
export interface GuideAniAction {
  component: string
  kinds: readonly GuideAniActionKind[]
  action_time?: readonly number[]
  target_param?: readonly unknown[]
  delay?: readonly number[]
}

/** A page: what stands on it, and what happens when. */
export interface GuideControl {
  C_LIST: readonly GuideAniComponent[]
  T_LIST: readonly number[]
  A_LIST: readonly GuideAniAction[]
  /** When the first entry that is played would begin. */
  _passtime: number
  _endTime: number
}

type Config = Readonly<Record<string, unknown>>

const config = (): Config => (ApiTool.getAPI2('NEWGUIDEANICONFIG') ?? {}) as Config

export const next_page = (id: string): string | undefined => config()[`${id}_next_page`] as string | undefined

function calculate_end_time(times: readonly number[], actions: readonly GuideAniAction[]): number {
  const { action_time, delay } = actions.at(-1) ?? {}
  return times.length ? Number(times.at(-1)) + Number(action_time?.at(-1) ?? 0) + Number(delay?.at(-1) ?? 0) : 0
}

/** The page without its first `skip` entries. */
export function get_cur_guide_config(id: string, skip = 0): GuideControl {
  const list = <T>(name: string): readonly T[] | undefined => config()[`${id}_${name}_list`] as T[] | undefined
  const C_LIST = list<GuideAniComponent>('c')
  if (!C_LIST) throw new Error(` GUIDE ID ERROR ${id}`)
  const T_LIST = (list<number>('t') ?? []).slice(skip)
  const A_LIST = (list<GuideAniAction>('a') ?? []).slice(skip)
  const _passtime = skip ? Number(T_LIST[0] ?? 0) : 0
  return { C_LIST, T_LIST, A_LIST, _passtime, _endTime: calculate_end_time(T_LIST, A_LIST) }
}
