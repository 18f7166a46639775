import type { Request } from '#core/names/messages'
import { Lang } from '#core/tables/Lang'
import type { StarRowStyle } from '#core/tools/stars'
import { Tools } from '#core/tools/Tools'
import { widget } from '#ui/base/view'
import { oz_grayfy } from '#ui/buttons/grey'
import type { IconCellData } from '#ui/cells/GSSRender'
import type { TabData } from '#ui/controls/TabRender'
import skin from './CompanionUI.skin.xml'
import { type GrowthPage, is_low } from './GrowthPageUI'

interface Asked {
  /** On its button, where it is no usual one. */
  label?: string | undefined
  /** Asked first, if there is something to lose. */
  question?: string | undefined
  /** Told in its place, when it cannot be. */
  refusal?: string | undefined
  request: Request
}

export interface Companion {
  name: string
  level: string
  picture: string
  locked: boolean
  stars?: Partial<StarRowStyle> | undefined
  /** Lets it help in battle, or no longer. */
  assist?: (Asked & { on: boolean }) | undefined
  /** Gives back what its levels have taken. */
  reset?: Asked | undefined
  /** In that place, of who has no reset: shows the skill. */
  show_skill?: (() => void) | undefined
  /** Its looks stand in `looks_list`, on the other side. */
  looks?: boolean
  tabs: readonly TabData[]
  page(tab: number): GrowthPage
}

/** What stands above and below the list to choose from: on a usual stage, and on a low one. */
const AROUND = 856
const AROUND_LOW = 796
/** Things hang in the middle of the halo, where people and beasts stand on its foot. */
const HANGING = { maxHeight: 380, verticalCenter: 0 }

/** A pet, beast, hero or hallow that is raised and helps in battle. */
export class CompanionUI extends widget(skin) {
  /** Does it show things? */
  things = false
  /** How far below the top of the stage it begins. */
  above = 0

  private shown: Companion | undefined

  /** Another tab is open. */
  on_tab = (): void => {
    if (this.shown) this.page.set_data(this.shown.page(this.tab))
  }

  override pre_init(): void {
    this.oz_fit((height) => {
      this.currentState = is_low(height) ? 'low' : ''
      const room = height - this.above - (is_low(height) ? AROUND_LOW : AROUND)
      this.choice_g.maxHeight = room
      this.looks_g.maxHeight = room
    })
    if (this.things) Object.assign(this.figure_p, HANGING)
    this.oz_evter(this.assist_b, 'touchTap', () => this.ask(this.shown?.assist))
    this.oz_evter(this.reset_b, 'touchTap', () => this.ask(this.shown?.reset))
    this.oz_evter(this.skill_b, 'touchTap', () => this.shown?.show_skill?.())
  }

  /** The open tab. */
  get tab(): number {
    return Number(this.type_list.type)
  }

  /** Offers these, with that one chosen, or else the first: answers which it is. */
  choose(cards: IconCellData[], id: number): number {
    const found = cards.findIndex((card) => card.id === id)
    const place = Math.max(0, found)
    this.select_list.data = cards
    this.select_list.selectedIndex = place
    return Number(cards[place]?.id)
  }

  set_data(shown: Companion): void {
    this.shown = shown
    this.when_ready(() => this.draw(shown))
  }

  private draw({
    name,
    level,
    picture,
    locked,
    stars,
    assist,
    reset,
    show_skill,
    looks = false,
    tabs,
    page,
  }: Companion): void {
    this.choice_g.visible = this.select_list.data.length > 0
    this.looks_g.visible = looks
    this.name_t.text = name
    this.level_t.text = level
    this.figure_p.source = picture
    oz_grayfy(this.figure_p, !locked)
    this.stars.present = !!stars
    if (stars) this.stars.init_multiui(stars)
    this.assist_b.visible = !!assist
    this.assist_b.dimmed = !!assist?.refusal
    this.assist_b.label = assist?.label ?? (assist?.on ? Lang.companion_rest : Lang.spacesq03)
    this.reset_b.visible = !!reset
    this.reset_b.dimmed = !!reset?.refusal
    this.reset_b.label = reset?.label ?? Lang.sunvo03
    this.skill_b.visible = !!show_skill
    this.type_list.set_list({ data: tabs }, () => this.on_tab())
    this.page.set_data(page(this.tab))
  }

  private ask(asked?: Asked): void {
    if (!asked) return
    const { question: param, refusal, request } = asked
    if (refusal) Tools.float(refusal)
    else if (param) Tools.ask_first(param, request)
    else Tools.cs_data(request)
  }
}
