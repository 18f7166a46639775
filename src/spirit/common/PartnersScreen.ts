import { AttrTools } from '#core/battle/AttrTools'
import type { AttrObject } from '#core/battle/attr/keys'
import { retrv } from '#core/facade/proxies'
import type { ListEvent } from '#engine/kit/ListEvent'
import { view } from '#ui/base/view'
import { amount_text } from '#ui/cells/amounts'
import skin from './PartnersScreen.skin.xml'

export interface PartnersLook<Slot, Candidate> {
  title: string
  name: string
  picture: string
  /** Of her with the partners that are chosen now, and what these add. */
  power: number
  adds: AttrObject
  /** Said where they add nothing. */
  none: string
  slots: readonly Slot[]
  candidates: readonly Candidate[]
}

/** From here on the power has word units. */
const SHORT = 1e6
/** How high the sheet is, and what a low stage leaves above it. */
const SHEET = 540
const ABOVE = 580

/** Partners are chosen for somebody. The choice is kept here until she leaves; then it is saved. */
export abstract class PartnersScreen<P, Slot, Candidate> extends view(skin)<P> {
  /** The kinds of the chosen partners, or their record ids, in that order. */
  protected mine_team: number[] = []
  private last_zl = 0

  protected abstract look(): PartnersLook<Slot, Candidate> | undefined
  protected abstract slot_tapped(slot: Slot): void
  protected abstract tapped(candidate: Candidate): void
  /** Goes back, and saves what has changed. */
  protected abstract leave(): void

  override init_view(): void {
    this.oz_fit((height) => {
      this.stage_g.bottom = this.sheet_g.height = Math.min(SHEET, height - ABOVE)
    })
    this.oz_evter(this.back_ui.back_b, 'touchTap', () => this.leave())
    this.oz_evter(this.select_list, 'itemTap', ({ item }: ListEvent<Slot>) => item && this.slot_tapped(item))
    this.oz_evter(this.team_list, 'itemTap', ({ item }: ListEvent<Candidate>) => item && this.tapped(item))
    this.draw()
  }

  protected draw(): void {
    const look = this.look()
    if (!look) return
    const { title, name, picture, power, adds, none, slots, candidates } = look
    const lines = Object.entries(adds).filter(([, value]) => value)
    this.back_ui.btitle = title
    this.name_t.text = name
    this.role_p.source = picture
    this.zl_t.text = amount_text(power, SHORT)
    // Two in a line: a short stage has room for two lines.
    this.attr_t.text = lines
      .map(([key, value]) => `${AttrTools.getAttrName(key)}+${AttrTools.attrshow(key, value)}`)
      .map((line, place) => line + (place % 2 ? '\n' : '   '))
      .join('')
    if (!lines.length) this.attr_t.text = none
    this.select_list.data = slots
    this.team_list.data = candidates
    if (this.last_zl) retrv('HeroProxy').check_zl_tishi(this.last_zl, power)
    this.last_zl = power
  }
}
