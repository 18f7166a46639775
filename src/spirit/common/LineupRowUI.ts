/*
 * Shows half of a lineup, heroes or spirits, in one list. Her own come as record ids and are
 * looked up in the proxies; an opponent's come as raw server rows and are first turned into the
 * same card data. Both ways end in `draw`, which swaps the renderer, so one widget serves either
 * half.
 */
import { get_hero } from '#core/battle/lookup'
import { retrv } from '#core/facade/proxies'
import type { Row } from '#core/names/messages/fields'
import { Lang } from '#core/tables/Lang'
import { type HeroCardData, SUBSTITUTE, TeamHeroRender } from '#hero/common/TeamHeroRender'
import { half, misfits } from '#spirit/state/draft'
import type { LineupKind, Opposed } from '#spirit/state/lineup_kinds'
import { widget } from '#ui/base/view'
import skin from './LineupRowUI.skin.xml'
import { type ElfCardData, LYaoRender } from './LYaoRender'

export const MISFIT = 'bufuhe_png'
const CARD = { width: 92 }

const enmity = ({ mid }: HeroCardData): number => get_hero(mid)?.enmity_priority ?? 0

function opposing_hero(entry: Row, { combat, hide }: Opposed): HeroCardData {
  const info: Row = entry.hero_info ?? entry
  // Takes the first spelling of a field that is there: plain, with the prefix `dragon_`, or from
  // the outer entry. What is missing or not a number becomes 0.
  const told = (field: string): number => Number(info[field] ?? info[`dragon_${field}`] ?? entry[field]) || 0
  const mid = told('did') || told('mid') || Number(info.dragon_id)
  // A substitute is looked up by the hero's own mid. For a hidden side it is left out of the card,
  // as it would give away the hero.
  const dzhero = combat.substituteForBattle?.[mid]
  return {
    mid,
    level: told('level'),
    quality: told('quality'),
    star: told('star'),
    talent_star: told('talent_star'),
    use_skin: told('use_skin'),
    csjx: combat.csjx?.[mid],
    hide,
    ...(dzhero?.mid && !hide && { dzhero: { ...dzhero, csjx: combat.csjx?.[dzhero.mid] }, stateres: SUBSTITUTE }),
  }
}

function opposing_spirit({ elf_info: { mid, level, star } = {}, talent_star }: Row, { hide }: Opposed): ElfCardData {
  return { mid: Number(mid), level, star, talent_star, hide }
}

/** The heroes or the spirits of one lineup. Its view hears the taps of `list`. */
export class LineupRowUI extends widget(skin) {
  /** Her own, by their record ids. */
  show(of: half, ids: readonly number[], kind: LineupKind): void {
    const hproxy = retrv('HeroProxy')
    const lyproxy = retrv('LingYaoProxy')
    if (of === half.spirits) {
      // An id without a record is dropped, so the row may show fewer cards than there are ids.
      this.show_spirits(ids.flatMap((id) => lyproxy.get_elf_by_id(id) ?? []))
      return
    }
    const heroes = ids.flatMap((id) => hproxy.heroes[id] ?? [])
    this.show_heroes(
      heroes.map((hero) => {
        // A substitute comes before the misfit mark: misfits is asked only where there is none.
        const dzhero = hproxy.substitute_of(kind.lineup, hero.mid)
        return {
          ...hero,
          ...(dzhero ? { dzhero, stateres: SUBSTITUTE } : misfits(hero.mid, kind) && { stateres: MISFIT }),
        }
      }),
    )
  }

  show_opposed(of: half, side: Opposed): void {
    if (of === half.spirits) this.show_spirits(side.spirits.map((entry) => opposing_spirit(entry, side)))
    else this.show_heroes(side.heroes.map((entry) => opposing_hero(entry, side)))
  }

  private show_heroes(cards: readonly HeroCardData[]): void {
    // The lowest priority stands first, and a hero that the lookup does not know counts as 0. The
    // sorting makes a new array, so the caller's order is kept.
    const sorted = cards.toSorted((one, other) => enmity(one) - enmity(other))
    this.draw(TeamHeroRender, sorted, Lang.editor_no_heroes)
  }

  private show_spirits(cards: readonly ElfCardData[]): void {
    this.draw(LYaoRender, cards, Lang.challenge_no_spirits)
  }

  private draw(renderer: typeof TeamHeroRender | typeof LYaoRender, cards: readonly object[], none: string): void {
    this.when_ready(() => {
      this.list.renderer = renderer
      // CARD is spread last, so its width wins over one that the card brings along.
      this.list.data = cards.map((card) => ({ ...card, ...CARD }))
      this.none_t.text = cards.length ? '' : none
    })
  }
}
