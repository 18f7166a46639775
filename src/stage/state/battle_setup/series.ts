import { battle_mode } from '#core/battle/battle_mode'
import { find_proxy } from '#core/facade/proxies'
import { get_item_num } from '#core/tools/owned'
import { is_complete, price_of } from '../side_stories'
import type { StartRequest } from './waves'

/** What the tower answers when a floor may be fought. */
const OPEN_FLOOR = [0, 1, 2]

function next_floor(request: StartRequest): StartRequest | undefined {
  const tower = find_proxy('PickStarProxy')
  const stage_id = (tower?.max_tower ?? 0) + 1
  const open = stage_id <= (tower?.max_stage ?? 0) && OPEN_FLOOR.includes(tower?.check_tz?.({ id: stage_id }) ?? -1)
  return open ? { ...request, stage_id } : undefined
}

function next_side_story(request: StartRequest): StartRequest | undefined {
  const { stage_id = 0 } = request
  const stories = find_proxy('StoryProxy')
  const story = stories?.fuben_info?.[stage_id]
  if (!stories || !story || is_complete(story)) return undefined
  const { type, id, num } = price_of(story, stories.fuben_free_num)
  return get_item_num(id, type) < num ? undefined : { ...request, battle_id: story.stage, blood: story.blood }
}

/** The request for the next battle of a series, as far as she has come; none when she can go no further. */
export function next_in_series(request: StartRequest): StartRequest | undefined {
  if (request.mode === battle_mode.tower) return next_floor(request)
  return request.mode === battle_mode.fwp ? next_side_story(request) : request
}
