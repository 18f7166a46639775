/*
 * Holds the owned pieces of one line of worn gear and applies what happens to them: crafting,
 * wearing, slotting and growth. The constructor's line supplies the rules and prices, and its
 * views the pop-ups to refresh, so one class can serve several lines. Changes that may affect
 * power run inside with_power, which measures before and after. The work ends in changed, which
 * updates dots, views and state. Growth by one step or one slot is passed on to raised, which does
 * the checking and paying.
 */
import { cal_fight_power } from '#core/battle/power/fight_power'
import { retrv } from '#core/facade/proxies'
import { type Cost, shortage, sum } from '#core/growth/cost'
import { spend_items } from '#core/growth/spending'
import { keyed, mapped } from '#core/keyed'
import type { Id } from '#core/Main'
import { light } from '#core/tools/dots'
import { fronts } from '#core/tools/fronts'
import { state_changed } from '#core/views/changed'
import type { ViewName } from '#core/views/names'
import { type Armoury, new_piece, release, socket, user_of, type WornPiece, wear, worn_by } from './wearing'
import { kind_of, ladder_of, type Track, type WornLine } from './worn_lines'

/** The pop-ups of a line: of the worn piece, the list, the slot chooser, and those that only show a piece. */
interface Views {
  worn: ViewName
  list: ViewName
  chooser: ViewName
  previews: readonly ViewName[]
}

/**
 * The refresh type that the views get for each field that raised can change.
 */
const REFRESHES = { level: 'sj', star: 'sx', talent_star: 'tfsx', hole_num: 'gz_unlock' } as const

/** The pieces that she owns of one line of worn gear. */
export class WornGear implements Armoury {
  infos: Record<string, WornPiece> = keyed()
  relation: Record<string, number[]> = keyed()

  constructor(
    private readonly line: WornLine,
    private readonly views: Views,
  ) {}

  /** Can a piece be crafted now? */
  get khc(): boolean {
    return this.line.kinds().some(({ id, unlock_cost }) => !this.infos[id] && !shortage(sum(unlock_cost)))
  }

  load(sent: Partial<Armoury> | undefined): void {
    // Data without infos leaves both maps as they are.
    if (!sent?.infos) return
    this.infos = mapped(sent.infos, (piece) => ({ ...new_piece(piece), ...piece }))
    this.relation = keyed(sent.relation ?? {})
  }

  /** Dots for a free piece that is better than the hero's, and for one that can be crafted. */
  red_check(team: readonly Id[] = retrv('HeroProxy').get_team()): void {
    // Worked out once, since the free pieces are the same for each hero of the team.
    const free = Object.values(this.infos).filter((piece) => !user_of(this, piece))
    // An id without a hero record yields an empty list, and flatMap drops it.
    for (const hero of team.flatMap((id) => retrv('HeroProxy').get_chero_info(id) ?? [])) {
      // A hero who wears nothing counts as quality 0, so a free piece of quality 1 lights the dot;
      // against a worn piece of quality 3, a free one needs at least 4.
      const worn = worn_by(this, hero.mid)?.quality ?? 0
      const dots = { zb: free.some(({ quality }) => quality > worn), hc: this.khc }
      for (const [word, lit] of Object.entries(dots)) light(`bbu_battle_${hero.id}_${this.line.key}_${word}`, lit)
    }
  }

  crafted(id: Id | undefined): void {
    const kind = kind_of(this.line, id ?? 0)
    // An unknown kind or an owned piece ends here, before a new record could replace the old one.
    if (!kind || this.infos[kind.id]) return
    this.infos[kind.id] = new_piece(kind)
    spend_items(sum(kind.unlock_cost))
    this.changed({ type: 'jf' })
    fronts.pop_view('PRewardAlert', { item: [{ type: this.line.item, id: kind.id, num: 1 }] })
  }

  put_on(id: Id | undefined, hero_id: Id | undefined): void {
    const piece = this.piece(id)
    const hero = retrv('HeroProxy').heroes[hero_id ?? 0]
    if (!piece || !hero) return
    // The hero's mid is used from here on, not the id from the request, which just served to find
    // him.
    this.with_power(hero.mid, () => wear(this, piece, hero.mid))
    fronts.close_pop(this.views.list)
    fronts.close_pop(this.views.worn)
    this.changed({ type: 'gh' })
  }

  taken_off(id: Id | undefined): void {
    const piece = this.piece(id)
    // A piece that nobody wears needs no release, and the views stay open.
    if (!piece?.mid) return
    // The wearer's mid is read before the release runs, so power is still measured for the hero
    // who loses the piece.
    this.with_power(piece.mid, () => release(this, piece))
    fronts.close_pop(this.views.worn)
    this.changed({ type: 'gh' })
  }

  slotted(main_id: Id | undefined, id: Id | undefined, old: Id = 0): void {
    const main = this.piece(main_id)
    const piece = this.piece(id)
    if (!main || !piece) return
    this.with_power(piece.mid, () => socket(this, main, piece, Number(old)))
    fronts.close_pop(this.views.chooser)
    this.changed({ type: 'gz_equip', info: main })
  }

  /** A value that she has already is not paid again. */
  raised(id: Id | undefined, field: Track | 'hole_num', value: Id, cost: Cost): void {
    const piece = this.piece(id)
    // A missing value becomes NaN and is refused here as well, along with an unknown piece.
    if (!piece || !(Number(value) > piece[field])) return
    this.with_power(piece.mid, () => Object.assign(piece, { [field]: Number(value) }))
    spend_items(cost)
    this.changed({ type: REFRESHES[field], info: piece })
  }

  /** One step further, at the price of the table. */
  stepped(id: Id | undefined, track: Track): void {
    const piece = this.piece(id)
    if (!piece) return
    const next = piece[track] + 1
    // The price covers the one step: a piece at level 4 asks the ladder for cost(4, 5).
    this.raised(id, track, next, ladder_of(this.line, track, piece.id).cost(piece[track], next))
  }

  slot_opened(id: Id | undefined): void {
    // With one slot open this asks for the second, at slot_price(2). An unknown piece gives 1
    // here, and raised then refuses it.
    const hole = (this.piece(id)?.hole_num ?? 0) + 1
    this.raised(id, 'hole_num', hole, sum(this.line.slot_price(hole)))
  }

  private piece(id: Id | undefined): WornPiece | undefined {
    return this.infos[id ?? 0]
  }

  /** Shows what a change does to the main lineup's power; where it does nothing, to that of the hero concerned. */
  private with_power(mid: number, change: () => void): void {
    const heroes = retrv('HeroProxy')
    const hero = heroes.get_hero_by_mid(mid)
    // A function, because both figures must be taken afresh after the change.
    const measure = () => [heroes.teamzl, cal_fight_power(hero)] as const
    const [team, own] = measure()
    // The change must run between the two measurements, or they would be equal and no difference
    // could be shown.
    change()
    const [team_now, own_now] = measure()
    // If the team stays at 1000 while the hero goes from 200 to 250, the hero's change is shown;
    // if the team moves too, the team's is.
    if (team_now === team) heroes.check_zl_tishi(own, own_now, hero)
    else heroes.check_zl_tishi(team, team_now)
  }

  private changed(body: { type: string; info?: WornPiece }): void {
    const { worn, list, chooser, previews } = this.views
    this.red_check()
    // All of the line's views get the same body, and those that care can tell by its type what
    // happened.
    for (const view of [worn, list, chooser, ...previews]) fronts.fresh_view(body, view)
    state_changed()
  }
}
