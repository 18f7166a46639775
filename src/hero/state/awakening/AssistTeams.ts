/*
 * Keeps the assist teams that the player has opened and the lineups to which they are bound. The
 * server's answers replace or raise a team, pay for what is new and then run `check_support_ts`,
 * which works out again from teams, heroes and stock which dots are lit. The rules for members,
 * prices and conditions come from `assist_rules`.
 */
import { retrv } from '#core/facade/proxies'
import { in_stock, shortage } from '#core/growth/cost'
import { spend_items } from '#core/growth/spending'
import { keyed } from '#core/keyed'
import type { Question, Replies } from '#core/names/messages'
import { ApiTool } from '#core/tables/ApiTool'
import { awards } from '#core/tools/awards'
import { light } from '#core/tools/dots'
import { fronts } from '#core/tools/fronts'
import { hero_dots } from '../dots'
import { may_assist } from '../lineups'
import { shaped, shaped_all } from '../shaped'
import { type AssistKind, condition_of, members_of, price_of_member, team_kind, unlocked_in } from './assist_rules'
import { type AssistBinding, type AssistTeam, type LateLines, new_assist_binding, new_assist_team } from './records'

const RELEASE = 1

/** Fixed groups of heroes who stand by a lineup. */
export class AssistTeams {
  assist_team_info: AssistTeam[] = []
  assist_team_binding_info: AssistBinding[] = []
  /** Kind of a hero > can she join her team now? */
  can_unlock_person: Record<string, boolean> = keyed()
  can_unlock = false

  /**
   * Each list is replaced as a whole, and only if it was sent; the other stays as it is.
   */
  init_assist_teams({ assist_team_info, assist_team_binding_info }: Partial<LateLines>): void {
    if (assist_team_info) this.assist_team_info = shaped_all(new_assist_team, assist_team_info)
    if (assist_team_binding_info)
      this.assist_team_binding_info = shaped_all(new_assist_binding, assist_team_binding_info)
  }

  get_assist_team(id: unknown): AssistTeam | undefined {
    return this.assist_team_info.find(({ assist_team_id }) => assist_team_id === Number(id))
  }

  /** Does she have the hero, or the awakened form, that a team asks for? */
  may_unlock_team(kind: AssistKind): boolean {
    const heroes = retrv('HeroProxy')
    // A condition without a form is met by owning the hero; with one, that form must have a count
    // above zero.
    const { mid, form } = condition_of(kind)
    return form ? heroes.get_hero_csstar(mid, form) > 0 : !!heroes.get_hero_by_mid(mid)
  }

  /** Screens that show the dots ask for it again: things may have come since. */
  check_support_ts(): void {
    if (!may_assist()) light(hero_dots.assistants, false)
    if (!may_assist() || !ApiTool.getAPI2('HEROSUPPORTMAIN')) return
    // Only teams that she does not have yet can light this dot.
    const waits = ApiTool.getAPI('HEROSUPPORTMAIN').some(
      (kind) => !this.get_assist_team(kind.id) && this.may_unlock_team(kind),
    )
    light('bbu_support_unlockteam', waits)
    // Starts from an empty map, so that heroes who have joined or can no longer be paid for leave
    // no old entry.
    this.can_unlock_person = keyed()
    for (const team of this.assist_team_info) {
      const kind = team_kind(team.assist_team_id)
      // A member can join if she is not in the team yet, the player owns her and the stock covers
      // her price. A team whose kind is unknown adds nobody.
      for (const mid of kind ? members_of(kind) : [])
        this.can_unlock_person[mid] =
          !unlocked_in(team).includes(mid) &&
          !!retrv('HeroProxy').get_hero_by_mid(mid) &&
          !!kind &&
          !shortage(price_of_member(kind, mid), in_stock)
    }
    this.can_unlock = Object.values(this.can_unlock_person).includes(true)
    light('bbu_support_unlockperson', this.can_unlock)
  }

  /** Whoever has joined her main hero since has had a price. */
  support_unlock({ user_team }: Replies['SC_SUPPORT_UNLOCK']): void {
    if (!user_team) return
    const team = shaped(new_assist_team(), user_team)
    const kind = team_kind(team.assist_team_id)
    // Must be read before the splice below replaces the old team. If 11 was in before and the
    // answer names 11 and 12, only 12 is paid for.
    const before = unlocked_in(this.get_assist_team(team.assist_team_id))
    for (const mid of kind ? members_of(kind) : [])
      if (kind && unlocked_in(team).includes(mid) && !before.includes(mid)) spend_items(price_of_member(kind, mid))
    const place = this.assist_team_info.findIndex(({ assist_team_id }) => assist_team_id === team.assist_team_id)
    // A known team is replaced in its place; an unknown one has place -1 and goes to the end.
    this.assist_team_info.splice(place < 0 ? this.assist_team_info.length : place, 1, team)
    this.check_support_ts()
    fronts.fresh_view(undefined, 'ZYJFengAlert')
  }

  support_lvup({ consume }: Replies['SC_SUPPORT_LVUP'], { assist_team_id }: Question<'SC_SUPPORT_LVUP'>): void {
    const team = this.get_assist_team(assist_team_id)
    if (!team) return
    // The level is counted up here and not taken from the answer, so each answer must be applied
    // exactly once.
    team.level++
    // Entries without an id are dropped before the cost is settled.
    awards.check_xh(consume?.filter(({ id }) => id))
    this.check_support_ts()
    retrv('HeroProxy').addzl()
  }

  support_select(
    _: Replies['SC_SUPPORT_SELECT'],
    { team_id, assist_team_id, flag }: Question<'SC_SUPPORT_SELECT'>,
  ): void {
    if (!assist_team_id) return
    const binding = { team_id: Number(team_id), assist_team_id: Number(assist_team_id) }
    // The same pair is taken out in either case: a release ends there, and a new binding is put
    // back once, so repeating it makes no duplicate.
    const others = this.assist_team_binding_info.filter(
      (one) => one.team_id !== binding.team_id || one.assist_team_id !== binding.assist_team_id,
    )
    this.assist_team_binding_info = Number(flag) === RELEASE ? others : [...others, binding]
  }
}
