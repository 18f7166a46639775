import { AppConfig } from '#core/config/AppConfig'
import { find_proxy, retrv } from '#core/facade/proxies'
import { jqpy } from '#core/names/gear'
import { item_category } from '#core/names/items'
import { ApiTool } from '#core/tables/ApiTool'
import { type AwardEntry, awards } from '#core/tools/awards'
import { Tools } from '#core/tools/Tools'
import type { DisplayNode } from '#engine/display/DisplayNode'
import { new_piece } from '#hero/state/gear/wearing'
import { go, is_built, popup, scene, type Way } from '#ui/base/ways'
import { open_thing } from '#ui/cells/open_thing'
import { guard_of, hero_of } from '../common/prizes'

/** The guardian beast whose clothes are made of fragments. */
export const DRESSED_GUARDIAN = 9

/** A guardian beast that she has can be raised at once. */
function way_to_guardian(id: number): Way {
  const owned = find_proxy('TempleProxy')?.guard_infos[id]
  return owned ? scene('GuardScreen', { id, from: AppConfig.CURR_SCENE_ID }) : popup('GuardXQView', { id })
}

/** Gear is shown with all that it can become. */
function way_to_gear({ type, id }: AwardEntry): Way | undefined {
  const is_made_of = (cost: string): boolean =>
    awards.get_award(cost).some((fragments) => fragments.type === type && fragments.id === id)
  const contraption = ApiTool.getAPI('URGENTMAIN').find(({ unlock_cost }) => is_made_of(unlock_cost))
  if (contraption) return popup('JQXQScreen', { info: new_piece(contraption) })
  const joint = ApiTool.getAPI('HJMAIN').find(({ equip_cost }) => is_made_of(equip_cost))
  return joint && popup('HJPYScreen', { info: { id: joint.id }, type: jqpy.yl })
}

/** Where the gear, the guardian beast, the hero or the look is shown that a great prize belongs to. */
function way_to(prize: AwardEntry, act_id: string): Way | undefined {
  const { type, id } = prize
  const gear = way_to_gear(prize)
  if (gear) return gear
  const guard = guard_of(prize)
  if (guard) return way_to_guardian(guard.id)
  if (Tools.get_item_info(type, id)?.Category === item_category.sspfsp)
    return scene('GuardZbanScreen', { id: DRESSED_GUARDIAN, from: AppConfig.CURR_SCENE_ID })
  const hero = hero_of(prize)
  if (hero) return popup('Acty75Hero', { act_id, hero: String(hero.id) })
  const form = ApiTool.getAPINode('SKIN', { debris: id }) ?? ApiTool.getAPINode('SKIN', { id })
  if (!form) return undefined
  const { hero_id: mid, talent } = form
  const owned = retrv('HeroProxy').get_hero_by_mid(mid)
  return owned ? scene('HeroCsjxScreen', { mid, type: form.type }) : popup('CsjxYL', { mid, form: form.type, talent })
}

/** Shows the prize whole, or tells what it is. */
export function preview(prize: AwardEntry, act_id: string, beside: DisplayNode): void {
  const way = way_to(prize, act_id)
  if (way && is_built(way)) go(way)
  else open_thing(beside, prize)
}
