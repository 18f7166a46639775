/*
 * Shows the hall in seven tabs, some with a second row of tabs below. The number in ctype says
 * which tab is open; turn changes it, and fresh_cview then brings dots, sub tabs and content up to
 * date. The content is a shelf of books, the achievements, the painting or a paged list of tiles,
 * and only the one in view is given data. Progress and dots are read from the proxies at each
 * refresh, so calling fresh_cview is enough after a change.
 */
import { AttrTools } from '#core/battle/AttrTools'
import type { AttrObject } from '#core/battle/attr/keys'
import { achievement_add } from '#core/battle/power/sources/hall'
import { attributes } from '#core/battle/power/sources/rules'
import { retrv } from '#core/facade/proxies'
import type { Id } from '#core/Main'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { view } from '#ui/base/view'
import { out_of } from '#ui/cells/amounts'
import { ChuanChengRender, type Collectible } from '../common/ChuanChengRender'
import { palace_dots } from '../state/dots'
import { achievement_progress } from '../state/hall/feats'
import { type Book, BookRender } from './BookRender'
import skin from './CangJingGeScreen.skin.xml'
import { ChengJiuRender } from './ChengJiuRender'
import { antiques, cities, fish, heirlooms, jigsaws, listen, nations, treasures, whole } from './tiles'

interface HallParam {
  /** The tab that opens. */
  ctype?: number
  /** A hero whose voice is to be heard at once, and why. */
  mid?: Id
  type?: string
}

/**
 * Tabs count from 1 here and in the param, but the tab bar counts places from 0. That is why 1 is
 * added or taken away wherever the two meet.
 */
const BOOKS = 1
const NATIONS = 2
const TREASURES = 3
const FEATS = 4
const COLLECTIONS = 5
const JIGSAWS = 6
const CITIES = 7
/**
 * One entry for each sub tab of the collections, by place, so the order must match
 * Lang.hall_collections. They are functions so that the tiles are built afresh at each call. The
 * numbers given to antiques are the act_id values of the alerts named beside them.
 */
const KEPT = [heirlooms, fish, () => antiques(533, 'CangJingGeGDongAlert'), () => antiques(543, 'CangJingGeSWuAlert')]
const FOUND = ['FISHMONSTERTYPE', 'FISHMONSTER', 'KAOGUANTIQUETYPE', 'KAOGUANTIQUE', 'PINTUSTAGE', 'city_cig']
/**
 * The place of the painting among the sub tabs of the nations, counted from 0.
 */
const PAINTING = 1
const PALACE = 'PalaceScreen'
/** On a stage as low as this there is no room to unroll the painting. */
const LOW = 1140

const words = (adds: AttrObject): string => AttrTools.attr_gains(adds).join(' ')

/** The hall of all that she has collected and achieved. */
export class CangJingGeScreen extends view(skin)<HallParam | undefined> {
  static override readonly music = 'music4'
  static override readonly oz_support = () => [
    ...['travel_cig', 'elf_cig', 'CHUANCHENG', ...FOUND].map((table) => `api.${table}`),
    ...(['CS_TUJIAN_INFO', 'CS_CHENGJIU_MAIN', 'CS_DQ_MAIN'] as const).map((name) => `data.${OZ_NETS[name]}`),
  ]

  override screen_all = true

  /**
   * Without a param the hall opens on the books.
   */
  private ctype = this.adata?.ctype ?? BOOKS

  override init_view(): void {
    const { back_ui, adata } = this
    back_ui.btitle = Lang.cjg0001
    back_ui.add_sm_btn('book')
    back_ui.on_explain = () => Tools.pop_view('TuJianSMAlert', 1)
    this.paged.list.renderer = ChuanChengRender
    this.books.renderer = BookRender
    if (this.height < LOW) this.relic_ui.currentState = 'low'
    this.oz_evter(back_ui.back_b, 'touchTap', () => Tools.scene_change(PALACE))
    this.oz_evter(this.claim_b, 'touchTap', () => retrv('CangJingGeProxy').yj_lq())
    // The bar needs its list before a tab can be selected in it. Only then is the content drawn.
    this.fresh_tab()
    // A param with ctype 7 selects place 6.
    this.tab_ui.selectedIndex = this.ctype - 1
    this.fresh_cview()
    // The voice comes last, once the hall has been drawn for the first time.
    if (adata?.mid) listen(adata.mid, adata.type)
  }

  override fresh_cview(): void {
    const { ctype } = this
    this.fresh_tab()
    // The sub tabs must be set before the next line, which reads their selected place.
    this.fresh_subs()
    // The tab has to be checked as well, since place 1 among the collections is the fish.
    const painting = ctype === NATIONS && this.sub_ui.selectedIndex === PAINTING
    // Exactly one of these four parts is present: the paged list takes each case that the other
    // three leave.
    this.books_sco.present = ctype === BOOKS
    this.feats_g.present = ctype === FEATS
    this.relic_ui.present = painting
    this.paged.present = !painting && ctype !== BOOKS && ctype !== FEATS
    if (ctype === BOOKS) this.books.data = books()
    else if (ctype === FEATS) this.show_feats()
    else if (painting) this.relic_ui.fresh_pop()
    else this.paged.set_data(this.tiles())
  }

  fresh_tab(): void {
    const { chengjiu_tishi } = retrv('CangJingGeProxy')
    // Keyed by tab number. A tab that is not listed gets undefined and so no dot.
    const ts: Record<number, unknown> = {
      [BOOKS]: ['xm', 'xw', 'ly'].some((book) => Tools.get_tishi(`palace_cjg_${book}`)),
      [NATIONS]: Tools.get_tishi('palace_cjg_lg'),
      [FEATS]: chengjiu_tishi,
    }
    const data = Lang.hall_tabs.map((txt: string, place: number) => ({ txt, type: place + 1, ts: ts[place + 1] }))
    this.tab_ui.set_list({ data }, this.turn, this)
  }

  private turn(place: number): void {
    this.ctype = place + 1
    // The page reached in the old tab may not exist in the new one, so the list goes back to its
    // first page before it is filled.
    this.paged.turn_to(1)
    this.fresh_cview()
  }

  private fresh_subs(): void {
    // Only the nations and the collections have sub tabs. For the other tabs this is undefined,
    // which hides the row and clears the skin state.
    const names = { [NATIONS]: Lang.hall_nations, [COLLECTIONS]: Lang.hall_collections }[this.ctype]
    this.sub_ui.present = !!names
    this.currentState = names ? 'sub' : ''
    if (!names) return
    // Of all sub tabs only the painting can carry a dot, and only under the nations.
    const lit = this.ctype === NATIONS && Tools.get_tishi(palace_dots.relics)
    // The type joins tab and place, as in 2_1 and 5_1, so equal places under different tabs stay
    // distinct.
    const data = names.map((txt: string, place: number) => ({
      txt,
      type: `${this.ctype}_${place}`,
      ts: lit && place === PAINTING,
    }))
    this.sub_ui.set_list({ data, turns: [this.paged] }, this.fresh_cview, this)
  }

  private tiles(): Collectible[] {
    if (this.ctype === NATIONS) return nations()
    if (this.ctype === TREASURES) return treasures()
    if (this.ctype === JIGSAWS) return jigsaws()
    if (this.ctype === CITIES) return cities()
    // A place without an entry in KEPT, or a tab that has no tiles, gives an empty list.
    return (this.ctype === COLLECTIONS && KEPT[this.sub_ui.selectedIndex]?.()) || []
  }

  private show_feats(): void {
    const hall = retrv('CangJingGeProxy')
    const { achievement_lv: level, achievement_exp, chengjiu_info } = hall
    // Splits the total experience into the part gained within the present level and the part that
    // the level needs.
    const { into, need } = achievement_progress(achievement_exp)
    // Takes the last row whose level is not above hers, which relies on the table rising by level.
    // With rows for 1, 10 and 20, level 15 takes the row for 10. Level 0 is raised to 1, so a
    // beginner also sees what the first step brings.
    const step = attributes(ApiTool.getAPI('ACHIEVEMENTADD').findLast((row) => row.level <= Math.max(1, level))?.add)
    this.level_t.text = Tools.format(Lang.hall_feats, level)
    this.exp_t.text = out_of(into, need)
    this.bar.max = need
    this.bar.value = into
    // At level 0 nothing has been gained yet, so the text stays blank.
    this.now_t.text = level ? words(achievement_add(level)) : ''
    this.next_t.text = Object.keys(step).length ? Tools.format(Lang.hall_next, words(step)) : ''
    this.feats.set_data(chengjiu_info, ChengJiuRender)
    this.claim_b.dimmed = !hall.chengjiu_tishi
    // The flag is used up here: the level blinks once after a rise, and later refreshes leave it
    // still.
    if (hall.cjlv_flag) this.oz_tween(this.level_g).to({ alpha: 0.3 }, 150).to({ alpha: 1 }, 350)
    hall.cjlv_flag = false
  }
}

/**
 * Makes the shelf from several sources: heroes and treasures are counted here, while the other
 * books take their percentage from whole.
 */
function books(): Book[] {
  const hall = retrv('CangJingGeProxy')
  // The table holds units of other kinds too, and they must not count toward the total.
  const heroes = ApiTool.getAPI('HERO').filter(({ UnitType }) => UnitType === 'Hero')
  const known = heroes.filter(({ id }) => retrv('HeroProxy').get_hero_by_mid(id)).length
  const own = treasures()
  const kept = own.filter(({ missing }) => !missing).length
  const lit = (book: string): boolean => !!Tools.get_tishi(`palace_cjg_${book}`)
  // Returns a function, so nothing opens until the book is tapped. The number is the ctype that
  // TuJianMainAlert starts with.
  const open = (book: number) => () => Tools.pop_view('TuJianMainAlert', book)
  // The names are added by place from Lang.codex_books, so moving an entry would give it the title
  // of another book. Percentages are rounded down: 2 of 3 heroes make 66, and 100 appears only
  // when none is lacking.
  const shelf: Omit<Book, 'name'>[] = [
    { place: 'banner-arena_png', jindu: Math.floor((100 * known) / heroes.length), open: open(1) },
    { place: 'banner-palace_png', jindu: whole(hall.feizi_tujian_info), tishi: lit('xm'), open: open(2) },
    {
      place: 'banner-wardrobe_png',
      jindu: whole(hall.cloth_tujian_info),
      // The clothes have a popup of their own, as number 3 in TuJianMainAlert stands for the
      // portraits.
      open: () => Tools.pop_view('TuJianClothAlert'),
    },
    { place: 'banner-garden_png', jindu: whole(hall.sysfz_tujian), tishi: lit('xw'), open: open(4) },
    { place: 'banner-woods_png', jindu: whole(hall.elf_tujian_info), tishi: lit('ly'), open: open(5) },
    { place: 'banner-treasury_png', jindu: Math.floor((100 * kept) / own.length), open: open(6) },
  ]
  return shelf.map((book, place) => ({ ...book, name: Lang.codex_books[place] ?? '' }))
}
