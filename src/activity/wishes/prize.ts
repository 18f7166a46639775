import { ApiTool } from '#core/tables/ApiTool'
import type { AwardEntry } from '#core/tools/awards'
import type { DisplayNode } from '#engine/display/DisplayNode'
import { go, is_built, popup, type Way } from '#ui/base/ways'
import { open_thing } from '#ui/cells/open_thing'
import { guard_of, hero_of } from '../common/prizes'

/** Where the guardian beast, the hero or the look is shown that a great prize belongs to. */
function way_to(prize: AwardEntry, act_id: string): Way | undefined {
  const { id } = prize
  const guard = guard_of(prize)
  const hero = hero_of(prize)
  const form = ApiTool.getAPINode('SKIN', { debris: id }) ?? ApiTool.getAPINode('SKIN', { id })
  if (guard) return popup('GuardXQView', { id: guard.id })
  if (hero) return popup('Acty75Hero', { act_id, hero: String(hero.id) })
  return form && popup('CsjxYL', { mid: form.hero_id, form: form.type, talent: form.talent })
}

/** Shows the prize whole, or tells what it is. */
export function preview(prize: AwardEntry, act_id: string, beside: DisplayNode): void {
  const way = way_to(prize, act_id)
  if (way && is_built(way)) go(way)
  else open_thing(beside, prize)
}
