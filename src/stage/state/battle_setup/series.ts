import { battle_mode } from '#core/battle/battle_mode'
import { find_proxy } from '#core/facade/proxies'
import { itemtype } from '#core/names/items'
import { awards } from '#core/tools/awards'
import { lookup } from '#core/tools/lookup'
import { get_item_num } from '#core/tools/owned'
import type { StartRequest } from './waves'

/** What the tower answers when a floor may be fought. */
const OPEN_FLOOR = [0, 1, 2]
const BOSSES_A_STAGE = 6
export const SIDE_STORY_STAMINA = 60

function next_floor(request: StartRequest): StartRequest | undefined {
  const tower = find_proxy('PickStarProxy')
  const stage_id = (tower?.max_tower ?? 0) + 1
  const open =
    stage_id <= (tower?.max_stage ?? 0) &&
    OPEN_FLOOR.includes(tower?.check_tz?.({ id: stage_id, check: 1, su: 1 }) ?? -1)
  return open ? { ...request, stage_id } : undefined
}

function next_side_story(request: StartRequest): StartRequest | undefined {
  const { stage_id = 0 } = request
  const stories = find_proxy('StoryProxy')
  const story = stories?.fuben_info?.[stage_id]
  if (!story || story.purify_num >= BOSSES_A_STAGE * lookup.get_sidestory_max_stage(stage_id)) return undefined
  const cost = stories.get_side_story_cost?.(stage_id, story.stage)?.cost
  const { type, id, num } = cost ? awards.get_cost(cost) : { type: itemtype.TILI, id: 0, num: SIDE_STORY_STAMINA }
  return get_item_num(id, type) < num ? undefined : { ...request, battle_id: story.stage, blood: story.blood }
}

/** The request for the next battle of a series, as far as she has come; none when she can go no further. */
export function next_in_series(request: StartRequest): StartRequest | undefined {
  if (request.mode === battle_mode.tower) return next_floor(request)
  return request.mode === battle_mode.fwp ? next_side_story(request) : request
}
