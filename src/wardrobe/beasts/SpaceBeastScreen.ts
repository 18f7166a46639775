/*
 * Turns table rows and her own records into cards and into the one Companion that the panel shows.
 * Opening the screen or choosing a kind runs open_kind, which changes the list and its renderer; a
 * tap on a card goes straight to fresh_info. The choice is not stored here but read from the
 * selected indexes of the lists, so the cards must stand in the same order as the rows they are
 * made from.
 */
import { hero_name } from '#core/battle/lookup'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { sm_type } from '#core/names/views'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { type BoundHero, MayflyHeroRender } from '#hero/common/MayflyHeroRender'
import { view } from '#ui/base/view'
import { GSSRender, type IconCellData } from '#ui/cells/GSSRender'
import type { Companion } from '../common/CompanionUI'
import type { GrowthPage } from '../common/GrowthPageUI'
import { beast_lines, is_withdrawn, stage_at } from '../state/companions'
import { BEAST_PAGES } from './beast_pages'
import { HERO_PAGES } from './hero_pages'
import skin from './SpaceBeastScreen.skin.xml'

const BEASTS = 0
const HEROES = 1
/**
 * Goes by kind, like the labels in Lang.beast20: place 0 for beasts, 1 for heroes.
 */
const DOTS = ['cloth_space_beast', 'cloth_space_hero']

const wardrobe = () => retrv('ClothesProxy')

interface Page<Of> {
  txt: () => string
  least?: number
  page: (of: Of) => GrowthPage
}

/** The tabs that a talent has, and their pages. */
function paged<R, O>(
  pages: readonly { txt: () => string; least?: number; page: (row: R, own?: O) => GrowthPage }[],
  talent: number,
  [row, own]: readonly [R, O | undefined],
): Pick<Companion, 'tabs' | 'page'> {
  // Binding row and own here gives beasts and heroes pages of one shape. A tab carries its place
  // among all pages, not among those shown: for a hero of talent 4, pages 1 and 3 need 5 and drop
  // out, leaving the types 0 and 2, and page(2) still finds the right one.
  const shown: Page<void>[] = pages.map((each) => ({ ...each, page: () => each.page(row, own) }))
  return {
    tabs: shown.flatMap(({ txt, least = 0 }, type) => (talent >= least ? { type, txt: txt(), width: 102 } : [])),
    page: (tab) => shown[tab]?.page() ?? {},
  }
}

/** Where she raises the beasts and the unreal heroes of space. */
export class SpaceBeastScreen extends view(skin)<undefined> {
  static override readonly oz_support = () => ['api.space_cig']

  private get type(): number {
    return this.tap_list.selectedIndex
  }

  /**
   * Both the cards and fresh_info go through this filtered list. Indexing the raw table instead
   * would pick the wrong beast after the first withdrawn one.
   */
  private get beasts(): readonly Row<'UNREALBEAST'>[] {
    return (ApiTool.getAPI('UNREALBEAST') ?? []).filter(({ id }) => !is_withdrawn(id))
  }

  override init_view(): void {
    this.back_ui.add_sm_btn(sm_type.spacebeast)
    this.oz_evter(this.back_ui.back_b, 'touchTap', () => Tools.scene_change('NHZhuangBanScreen', { sindex: 1 }))
    this.oz_evter(this.companion.select_list, 'itemTap', () => this.fresh_info())
    this.open_kind()
  }

  override fresh_cview(change?: 'jfeng'): void {
    this.fresh_list()
    this.fresh_info()
    // Read after the lists are fresh, from the index that fresh_list has put back. The view for a
    // new beast opens only on the change 'jfeng' and while beasts are on show.
    const beast = this.type === BEASTS && this.beasts[this.companion.select_list.selectedIndex]
    if (change === 'jfeng' && beast) Tools.pop_view('SpaceWingRes', { new: 1, type: 'beast', id: beast.id })
  }

  private open_kind(): void {
    const { select_list, type_list } = this.companion
    type_list.selectedIndex = 0
    // The two renderers take cards of different shapes, so the old cards go before the renderer is
    // changed.
    select_list.data = []
    select_list.renderer = this.type === HEROES ? MayflyHeroRender : GSSRender
    this.fresh_list()
    // fresh_list puts back the index it found, which may stem from the other kind, so the first
    // card is chosen after it and before fresh_info reads the index.
    select_list.selectedIndex = 0
    this.fresh_info()
  }

  private fresh_list(): void {
    const { select_list } = this.companion
    const data = Lang.beast20.map((txt: string, type: number) => ({ txt, type, ts: Tools.get_tishi(DOTS[type] ?? '') }))
    this.tap_list.set_list({ data, width: 130 }, () => this.open_kind())
    // The index is taken before the new data is set and put back afterwards, so a refresh keeps
    // the card she had chosen.
    const { selectedIndex } = select_list
    select_list.data = this.type === HEROES ? this.hero_cards() : this.beast_cards()
    select_list.selectedIndex = selectedIndex
  }

  private beast_cards(): IconCellData[] {
    return this.beasts.map(({ id, Talent: talent }) => {
      // A beast she lacks has no record: its card is gray, shows no level, and takes the picture
      // of the stage at level 1.
      const own = wardrobe().space_beast[id]
      return {
        id,
        talent,
        type: 'beast',
        item: `sbeasttx${id}_${stage_at(id, own?.level ?? 1)}_png`,
        name: Tools.get_beast_name(id),
        lv: own?.level,
        gray: !own,
        hl_cor: own && Tools.get_beast_hl_color(own.hl_advance),
        hl_advance: own?.hl_advance,
        tishi: Tools.get_tishi(`cloth_space_beast_${id}`),
      }
    })
  }

  private hero_cards(): BoundHero[] {
    return (ApiTool.getAPI('UNREALHERO') ?? []).map(({ hero_id: mid, talent: Talent }) => {
      const own = wardrobe().space_hero[mid]
      const quality = retrv('HeroProxy').get_hero_by_mid(mid)?.quality
      const state = own ? `${Lang.dji}${own.level}` : Lang.mayfly10
      const tishi = Tools.get_tishi(`cloth_space_hero_${mid}`)
      return { hero: { mid, Talent, quality, hideLv: true }, state, locked: !own, tishi }
    })
  }

  private fresh_info(): void {
    // An index that fits no row gives undefined, and the panel then keeps what it was showing.
    const index = this.companion.select_list.selectedIndex
    const shown =
      this.type === HEROES ? this.hero(ApiTool.getAPI('UNREALHERO')?.[index]) : this.beast(this.beasts[index])
    if (shown) this.companion.set_data(shown)
  }

  private beast(row?: Row<'UNREALBEAST'>): Companion | undefined {
    if (!row) return undefined
    const { id: unreal_beast_id, Talent } = row
    const own = wardrobe().space_beast[unreal_beast_id]
    // For a beast she lacks the top level and 7 of 7 stars are told, to go with the top values on
    // its pages, while the picture below stays at the stage of level 1.
    const level = own?.level ?? beast_lines.level(row).top
    const name = Tools.get_unreal_name(unreal_beast_id, level)
    // Assist and reset are there only for a beast she owns. The assist request carries the
    // opposite of the present flag, so one button turns it on and off; a reset is offered only
    // above level 1.
    return {
      name,
      level: `${level}${Lang.ji} · ${Lang.zizhi}${row.Talent1}`,
      picture: `spacebeast${unreal_beast_id}_${stage_at(unreal_beast_id, own?.level ?? 1)}_png`,
      locked: !own,
      stars: { num: own?.star ?? 7, total: 7 },
      assist: own && {
        on: !!own.is_assist,
        request: { t: OZ_NETS.CS_SPACEBEAST_ZZ, unreal_beast_id, is_assist: own.is_assist ? 0 : 1 },
      },
      reset:
        own && own.level > 1
          ? {
              question: Tools.format(Lang.pet10, own.level, name),
              request: { t: OZ_NETS.CS_SPACEBEAST_RESET, unreal_beast_id },
            }
          : undefined,
      ...paged(BEAST_PAGES, Talent, [row, own]),
    }
  }

  private hero(row?: Row<'UNREALHERO'>): Companion | undefined {
    if (!row) return undefined
    const { hero_id, talent } = row
    const own = wardrobe().space_hero[hero_id]
    const hero = retrv('HeroProxy').get_hero_by_mid(hero_id)
    // The skill's key is made from the hero's id: hero 12 would have 1201. Without a record, a
    // hero or that skill the value is empty, and show_skill is then left empty too.
    const skill = own && hero?.skills[100 * hero_id + 1]
    return {
      name: hero_name(hero_id),
      level: own ? `${own.level}${Lang.ji}` : Lang.mayfly10,
      picture: Tools.get_mn_res(hero_id, 'lh'),
      locked: !own,
      assist: own && {
        on: !!own.is_assist,
        request: { t: OZ_NETS.CS_SPACEHERO_ZZ, hero_id, is_assist: own.is_assist ? 0 : 1 },
      },
      show_skill: skill && (() => Tools.pop_view('SkillXQView', { hero, skill })),
      ...paged(HERO_PAGES, talent, [row, own]),
    }
  }
}
