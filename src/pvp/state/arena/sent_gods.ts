/** Her gods, as the server tells of them. */
import type { GodTalent, SentGod } from '#core/names/messages/arena'
import type { Talents } from '#stage/state/battle_setup/event_fighters'
import type { Fighter } from '../wounded'

export const fighters_of = (gods: readonly SentGod[]): Record<number, Fighter> =>
  Object.fromEntries(gods.map(({ god_id, hp, max_hp: max }) => [god_id, { hp, max }]))

/** Levels of all gods' talents, by god and kind. */
export function talents_of(list: readonly GodTalent[] = []): Record<number, Talents> {
  const all: Record<number, Record<number, number>> = {}
  for (const { god_id, skill_type, num } of list) all[god_id] = { ...all[god_id], [skill_type]: num }
  return all
}
