import { ApiTool } from '#core/tables/ApiTool'

export interface HeroPage {
  hero: number
  /** 0: the hero's own look. */
  skin: number
  gem: number
  /** An award text, or "0". */
  awards: string
}

/** "skin|skin|hero": the last is the hero. Of two the smaller one is. */
function looks_of(group: string): Pick<HeroPage, 'hero' | 'skin'>[] {
  const ids = group.split('|').map(Number)
  const hero = ids.length === 2 ? Math.min(...ids) : (ids.at(-1) ?? 0)
  return ids.map((id) => ({ hero, skin: id === hero ? 0 : id }))
}

/** The heroes that a series shows, with a gem and things for each. */
export function hero_pages(series: number): HeroPage[] {
  const [heroes, gems, things] = (ApiTool.getAPINodes('ACTYQYXLHERO', { act_id: series }) ?? []).map(({ show }) =>
    String(show),
  )
  const gem_ids = gems?.split('#') ?? []
  const awards = things?.split('$') ?? []
  const looks = heroes?.split('#').flatMap(looks_of) ?? []
  return looks.map((look, place) => ({ ...look, gem: Number(gem_ids[place]) || 0, awards: awards[place] ?? '0' }))
}
