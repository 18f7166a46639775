/*
 * Looks up the ponds of the current event, the fish in each, and the reason why one is closed. A
 * row from ponds is what the other two functions take. Nothing is kept between calls, so the
 * answers follow the proxies and tables of the moment.
 */
import { hero_name } from '#core/battle/lookup'
import { retrv } from '#core/facade/proxies'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { conditions_of, FISH_DROP, is_open } from '../state/fishing/rules'

export type Pond = Row<'FISHSTAGE'>

export const ponds = (): readonly Pond[] =>
  ApiTool.getAPINodes('FISHSTAGE', { act_open_id: retrv('TeamFishProxy').act_open_id }) ?? []

/**
 * Drops lead by their award to the fish. A drop without a row in FISHMONSTERTYPE yields an empty
 * array, which flatMap removes, so the result can be shorter than the list of drops.
 */
export const fish_of = ({ id: stage_id }: Pick<Pond, 'id'>): Row<'FISHMONSTERTYPE'>[] =>
  (ApiTool.getAPINodes('FISHDROP', { stage_id, award_type: FISH_DROP }) ?? []).flatMap(
    ({ award }) => ApiTool.getAPINode('FISHMONSTERTYPE', { type: Number(award) }) ?? [],
  )

const all_stars = (): number => retrv('HeroProxy').get_allhero_csstar()

/** What opens the pond; nothing when it is open. */
export function pond_lock(pond: Pond): string {
  const heroes = retrv('HeroProxy')
  const open = is_open(pond, {
    owns: (id) => !!heroes.get_hero_by_mid(id),
    all_stars: all_stars(),
    stars: (id, line) => heroes.get_hero_csstar(id, line),
  })
  if (open) return ''
  const { heroes: some, line } = conditions_of(pond)
  const names = some?.ids.map(hero_name).join(Lang.huo) ?? ''
  // When stars are asked for, the text also shows progress: 12 stars among all heroes against 30
  // gives 12/30.
  const first = some?.stars
    ? Tools.format(Lang.teamfish106, names, `${all_stars()}/${some.stars}`)
    : some && Tools.format(Lang.teamfish104, names)
  // Either lookup may come back empty. The condition is still told then, with Lang.teamfish112 in
  // place of the skill's name.
  const talent = line && ApiTool.getAPINode('SKIN', { type: line.line, hero_id: line.hero })?.talent
  const skill = talent ? ApiTool.getAPINode('CSJX_TYPE', { talent })?.skill_name : Lang.teamfish112
  const second = line && Tools.format(Lang.teamfish111, hero_name(line.hero), skill ?? Lang.teamfish112, line.stars)
  // A pond may ask for heroes, for a talent or for both. The filter removes the missing part, so
  // Lang.qie stands only between two real conditions.
  return Tools.format(Lang.pond_opens, [first, second].filter(Boolean).join(Lang.qie), pond.name)
}
