/*
 * Pages through the heroes, suits and beasts of an event, with name, picture, related things and
 * sayings. set_data and the arrows both end in change_page, which takes the words and picture from
 * portrait_of, asks way_to whether there is more to read, and lets dress draw a suit. cur_page is
 * what the tap handlers go by, so it changes only once a page has been found.
 */
import { hero_name } from '#core/battle/lookup'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { widget } from '#ui/base/view'
import { go, popup, type Way } from '#ui/base/ways'
import { FIGURE } from '#ui/clothes/Dressed'
import { write_upright } from '#ui/text/upright'
import { SuitFigure } from '#wardrobe/common/SuitFigure'
import type { HeroShow } from '../state/shows'
import skin from './HeroShowUI.skin.xml'

/** What is above and below a suit, and how tall it is at most. */
const AROUND = 190
const TALLEST = 860

interface Portrait {
  name: string
  /** A second, shorter word. */
  kind: string
  picture: string
}

function beast_portrait(beast: number): Portrait {
  // The last row returned counts as the top level; without rows, level 1 and stage 1 stand in. Of
  // the name only the part before the dot is kept.
  const top = ApiTool.getAPINodes('UNREALBEASTLEVEL', { unreal_beast_id: beast })?.at(-1)
  const [name = ''] = Tools.get_unreal_name(beast, top?.level ?? 1).split('·')
  return { name, kind: Lang.show_beast, picture: `spacebeast${beast}_${top?.stage ?? 1}_png` }
}

function suit_portrait(suit_id: number): Portrait {
  const suit = ApiTool.getAPINode('CLOTH_SUIT_CONFIG', { suit_id })
  // No picture here, because dress puts up a figure instead.
  return { name: suit?.suit_name ?? '', kind: Lang.show_suit, picture: '' }
}

function portrait_of({ hero = 0, skin: look = 0, suit, beast }: HeroShow): Portrait {
  // A suit goes before a beast, and a beast before a hero, if a page names several.
  if (suit) return suit_portrait(suit)
  if (beast) return beast_portrait(beast)
  const name = hero_name(hero)
  const other = ApiTool.getAPINode('SKIN', { id: look })
  // With a skin, its name is the heading and the hero's name the second word; otherwise the hero's
  // name is the heading.
  return {
    name: other?.skin_name ?? name,
    kind: other ? name : Lang.series_hero_kind,
    picture: Tools.get_mn_res(hero, 'lh', look),
  }
}

/** Where she reads more about it. */
function way_to({ hero = 0, skin: look = 0, suit, beast }: HeroShow): Way | undefined {
  const other = ApiTool.getAPINode('SKIN', { id: look })
  // Beasts have nothing further to open, which makes change_page take info_b away.
  if (beast) return undefined
  if (suit) {
    const { skill_id = '' } = ApiTool.getAPINode('CLOTH_SUIT_CONFIG', { suit_id: suit }) ?? {}
    return popup('SpaceEffectYL', { suit_id: suit, skill_id, open: false })
  }
  return other
    ? popup('Acty54Csxjyl', { mid: hero, form: other.type, talent: other.talent })
    : popup('HeroInfoView', { hero })
}

/** Heroes, suits and beasts of an event, one after the other. */
export class HeroShowUI extends widget(skin) {
  /** Tables that suits and beasts need. */
  static readonly NEEDS = [...SuitFigure.NEEDS, 'api.UNREALBEASTLEVEL'] as const

  private pages: readonly HeroShow[] = []
  private cur_page = 0
  /**
   * Made for the first suit shown, then reused for later ones.
   */
  private suit: SuitFigure | undefined

  override pre_init(): void {
    // Neither arrow checks the range, as change_page ignores a page that does not exist.
    this.oz_evter(this.left_b, 'touchTap', () => this.change_page(this.cur_page - 1))
    this.oz_evter(this.right_b, 'touchTap', () => this.change_page(this.cur_page + 1))
    this.oz_evter(this.figure_p, 'touchTap', () => this.answer())
    this.oz_evter(this.info_b, 'touchTap', () => this.preview())
    this.oz_evter(this.siyu_b, 'touchTap', () => Tools.pop_view('ActySiyuAlert', this.pages[this.cur_page]?.hero ?? 0))
  }

  /** The page that she looks at stays, unless another is named. */
  set_data(pages: readonly HeroShow[], page = this.cur_page): void {
    this.pages = pages
    // If she was on index 4 and only two pages remain, she lands on index 1. An empty list gives
    // -1, finds no page and leaves the display as it was.
    this.when_ready(() => this.change_page(Math.min(page, pages.length - 1)))
  }

  private change_page(page: number): void {
    const shown = this.pages[page]
    if (!shown) return
    const { name, kind, picture } = portrait_of(shown)
    const is_hero = !shown.suit && !shown.beast
    this.cur_page = page
    this.left_b.visible = page > 0
    this.right_b.visible = page < this.pages.length - 1
    // Somebody with two faces keeps the one that is seen.
    if (this.name_t.text !== name) this.figure_p.source = picture
    // Must come after the comparison above, which still needs the previous name in name_t.
    write_upright(this.name_t, name)
    this.kind_t.text = kind
    this.info_b.present = !!way_to(shown)
    this.siyu_b.present = is_hero
    this.related_t.visible = !!shown.things.length
    this.awards.set_data(shown.things)
    this.saying.set_data(shown.lines ?? [])
    this.dress(shown.suit)
  }

  /** A suit is shown on the empress. */
  private dress(suit_id: number | undefined): void {
    this.stand_g.visible = !!suit_id
    if (!suit_id) return
    this.suit ??= this.stand_g.addChild(new SuitFigure())
    // At a height of 1000 the figure gets 810; at 1200 it would get 1010 and is held to 860.
    const scale = Math.min(this.height - AROUND, TALLEST) / FIGURE
    this.suit.scaleX = scale
    this.suit.scaleY = scale
    this.suit.show({ suit_id })
  }

  /** An awakened form shows what it was and its energy; all others say something. */
  private answer(): void {
    const { hero = 0, skin: look = 0 } = this.pages[this.cur_page] ?? {}
    // Without a skin row type is 0, so a tap makes her speak instead of opening the popup.
    const { type = 0, talent = 0 } = ApiTool.getAPINode('SKIN', { id: look }) ?? {}
    if (type) Tools.pop_view('CSJXRoleAlert', { hero: { mid: hero }, type, talent })
    else this.saying.say()
  }

  private preview(): void {
    const shown = this.pages[this.cur_page]
    const way = shown && way_to(shown)
    if (way) go(way)
  }
}
