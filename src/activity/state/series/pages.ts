import { itemtype } from '#core/names/items'
import { ApiTool } from '#core/tables/ApiTool'
import { awards } from '#core/tools/awards'
import type { HeroShow } from '../shows'

/** "skin|skin|hero": the last is the hero. Of two the smaller one is. */
function looks_of(group: string): Pick<HeroShow, 'hero' | 'skin'>[] {
  const ids = group.split('|').map(Number)
  const hero = ids.length === 2 ? Math.min(...ids) : (ids.at(-1) ?? 0)
  return ids.map((id) => ({ hero, skin: id === hero ? 0 : id }))
}

/** The heroes that an event shows, with a gem and things for each. */
export function hero_pages(table: 'ACTYQYXLHERO' | 'ACTYQXBZSHOW', event: number): HeroShow[] {
  const [heroes, gems, things] = (ApiTool.getAPINodes(table, { act_id: event }) ?? []).map(({ show }) => String(show))
  const gem_ids = gems?.split('#') ?? []
  // "0" where a look has none.
  const award_texts = things?.split('$') ?? []
  const looks = heroes?.split('#').flatMap(looks_of) ?? []
  return looks.map((look, place) => {
    const gem = Number(gem_ids[place])
    const text = award_texts[place] ?? '0'
    return {
      ...look,
      things: [
        ...(gem ? [{ type: itemtype.GEM, id: gem, num: 1 }] : []),
        ...(text === '0' ? [] : awards.get_award(text)),
      ],
    }
  })
}
