/** What keeps her from a side story's bosses. */
import { get_hero } from '#core/battle/lookup'
import { find_proxy, retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { COMPANION_STORY, in_race, is_complete, keys_of, type SideStory, story_row } from '../state/side_stories'

/** A race rests from midnight until this hour. */
const RACE_RESUMES = 9
/** So many stages may she be ahead of her companion. */
const LONGEST_LEAD = 999

export function why_locked(type: number): string {
  const row = story_row(type)
  const roster = retrv('HeroProxy')
  if (in_race(type) && Tools.check_time_zone2(0, RACE_RESUMES)) return Lang.tpxz17
  if (!row) return ''
  const { lines, heroes } = keys_of(row)
  if (lines.length && !lines.some((line) => roster.check_scxt_has(line)))
    return Tools.format(Lang.fwp01, lines.map(Tools.get_wh_name).join(Lang.huo))
  if (heroes.length && !heroes.some((mid) => roster.get_hero_by_mid(mid)))
    return Tools.format(Lang.fwp11, heroes.map((mid) => get_hero(mid)?.hero_name).join(Lang.huo))
  return ''
}

export const lacks_companion = (type: number): boolean => type === COMPANION_STORY && !find_proxy('TongPaoProxy')?.tp_id

/** Why no challenge can be paid for, whatever she has. */
export function check_nocost(story: SideStory): string {
  if (is_complete(story)) return Lang.acty7565
  if (lacks_companion(story.type)) return Lang.tpxz03
  const ahead = story.type === COMPANION_STORY && story.stage >= retrv('StoryProxy').oppositeStage + LONGEST_LEAD
  return ahead ? Lang.tpxz12 : ''
}
