/*
 * Edits a lineup in a draft, heroes or spirits at a time, and in some modes any of three teams.
 * `show_half` sets up texts and renderer, `search` fixes the order of the candidates, and `draw`
 * shows the draft; a tap changes the draft and calls `draw` without a new search. Requests go out
 * from `save` and from the release of a substitute. Both leave their next step in `pending`, which
 * `handleNotification` runs once the answers are in, while `leave` stands before the ways out that
 * could lose edits.
 */
import { get_hero } from '#core/battle/lookup'
import type { Mediator } from '#core/facade/facade'
import { find_proxy, retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { Sx_Scene } from '#core/names/views'
import { asked } from '#core/net/dispatch'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { state_changed } from '#core/views/changed'
import { views } from '#core/views/registry'
import type { ListEvent } from '#engine/kit/ListEvent'
import type { Chosen, Query } from '#hero/common/SearchBarUI'
import { RESONATING, SUBSTITUTE, TeamHeroRender } from '#hero/common/TeamHeroRender'
import { LINEUP_SIZE } from '#hero/state/lineups'
import { change_lineups } from '#spirit/state/change_lineups'
import { Draft, half, misfits } from '#spirit/state/draft'
import { type LineupName, lineup_kind, opposed } from '#spirit/state/lineup_kinds'
import { ask_to_save } from '#ui/alerts/ask_to_save'
import { popup } from '#ui/base/view'
import { amount_text } from '#ui/cells/amounts'
import { MISFIT } from '../common/LineupRowUI'
import { LYaoRender } from '../common/LYaoRender'
import { search_spirits, spirits_found } from '../common/search'
import skin from './LYaoTeamAlert.skin.xml'

type Candidate = { id: number }

const USUAL_TITLES = 14
const SUPPORTERS_LAST = 2
const RELEASE = 1
const CARD = 98

/** Edits the heroes or the spirits of a mode's lineup. */
export class LYaoTeamAlert extends popup(skin)<LineupName & { type: half }> implements Mediator {
  static override readonly oz_support = () => [`data.${OZ_NETS.CS_LINGYAO_INFO}`]

  private readonly draft = new Draft(lineup_kind(this.adata), this.adata.type)
  private query: Query = {}
  /** The order of the candidates, which a tap does not change. */
  private sort_arr: number[] = []
  /** What follows when the server has said yes so many times. */
  private pending: { answers: number; go_on(): void } | undefined

  private get heroes(): boolean {
    return this.draft.half === half.heroes
  }

  /** Of a set of three, the team that is shown, from 0. */
  private get place(): number | undefined {
    const { lineup, first_of_three } = this.draft.kind
    // With a first lineup of 41, lineup 43 is place 2. Outside a set the place is undefined, which
    // `draw` tests for exactly, since 0 is the first team.
    return first_of_three && lineup - first_of_three
  }

  override init_view_by_type(): void {
    const { draft } = this
    this.g2_g.visible = !!draft.kind.opponent
    this.currentState = this.g2_g.visible ? 'opposed' : ''
    this.fun3_b.present = views.has('ZhenFaTeamAlert')
    this.my_select.offer(this.place, (place) => {
      // The same draft moves on to another team of the set. The search runs again because the
      // order depends on that team's members.
      draft.kind = lineup_kind({ team_type: (draft.kind.first_of_three ?? 0) + place })
      this.search(this.query)
    })
    // Both lists share one handler, so a member can be taken out from the row as well as from its
    // card.
    for (const list of [this.all_list.list, this.team_row.list])
      this.oz_evter(list, 'itemTap', ({ item }: ListEvent<Candidate>) => item && this.tapped(item.id))
    this.oz_evter(this.fun1_b, 'touchTap', () => this.leave(() => this.switch_half()))
    this.oz_evter(this.fun2_b, 'touchTap', this.fill)
    this.oz_evter(this.fun3_b, 'touchTap', () => this.leave(() => this.open_formation()))
    // It closes through `super`, because its own `close_self` would ask about the edits.
    this.oz_evter(this.bc_b, 'touchTap', () => this.save(() => super.close_self()))
    this.oz_mediator(this)
    this.show_half()
  }

  listNotificationInterests(): readonly string[] {
    return [OZ_NOTICE.CHECK_TEAM]
  }

  handleNotification(): void {
    const { pending } = this
    // The countdown comes last in the test, so notices that nobody asked for do not use it up.
    // With 3 answers due, the first two return here and the third goes on.
    if (!pending || asked().unasked || --pending.answers) return
    // Cleared before the step runs, so that the step may begin a wait of its own.
    this.pending = undefined
    pending.go_on()
  }

  override fresh_shaixuan(chosen: Chosen): void {
    this.search_ui.fresh_shaixuan(chosen)
  }

  override close_self(): void {
    this.leave(() => super.close_self())
  }

  private show_half(): void {
    const { heroes, search_ui, draft } = this
    // The first two texts are the titles of the halves, and the rest name her own team in the same
    // order.
    const [hero_title, spirit_title, ...own] = Lang.jmwj011[draft.kind.titles ?? USUAL_TITLES]
    const [, , , , hero_word, spirit_word] = Lang.jmwj013
    this.alert_title_t.text = heroes ? hero_title : spirit_title
    this.own_t.text = own[heroes ? 0 : 1]
    // The button names the half that it leads to, not the one shown.
    this.fun1_b.label = heroes ? spirit_word : hero_word
    this.fun2_b.present = heroes && !!draft.kind.auto_fill
    this.all_list.list.renderer = heroes ? TeamHeroRender : LYaoRender
    // The entries of the other half go together with their renderer; `search` fills the list
    // again.
    this.all_list.list.data = []
    const found = (query: Query): void => this.search(query)
    const filters = [Sx_Scene.sclx_ss, Sx_Scene.scxt_ss]
    if (heroes) search_ui.set_data({ options: Lang.jjcteam1, prompt: Lang.jjcteam5, filters, found })
    else search_spirits(search_ui, found)
    this.search({})
  }

  private found(): readonly Candidate[] {
    const { name, filters } = this.query
    if (!this.heroes) return spirits_found(this.query, { zzhan: 1 })
    // A mode without a rule of its own admits all heroes.
    const { among = () => true } = this.draft.kind
    const heroes = retrv('HeroProxy').get_heroes_by_search(filters?.sclx, filters?.scxt, SUPPORTERS_LAST, name)
    return heroes
      .filter(({ id }) => among(id))
      .map((hero) => {
        // The first state that holds is shown: a resonating hero who also misfits is marked as
        // resonating.
        const states = [
          hero.resonance_mid && RESONATING,
          misfits(hero.mid, this.draft.kind) && MISFIT,
          this.main_of(hero.id) && SUBSTITUTE,
        ]
        return { ...hero, stateres: states.find(Boolean) || '' }
      })
  }

  /** Members come first, and those who cannot join last. */
  private search(query: Query): void {
    const { draft } = this
    // The sort keeps equal ones as they were found. If 5 is a member, 8 may join and 2 may not,
    // then [2, 8, 5] becomes [5, 8, 2].
    const order = (id: number): number => (draft.members.includes(id) ? 0 : draft.may_join(id) ? 1 : 2)
    this.query = query
    this.sort_arr = this.found()
      .map(({ id }) => id)
      .sort((one, other) => order(one) - order(other))
    this.draw()
    this.all_list.turn_to(1)
  }

  private draw(): void {
    const { draft, heroes, place, sort_arr } = this
    const { kind, members } = draft
    const enemy = opposed(kind, place)
    if (enemy) this.g2_row.show_opposed(draft.half, enemy)
    const team = place === undefined ? '' : Lang.nhjjc009[place]
    this.g2_t.text = Tools.format(Lang.editor_opposed, team, Lang.jmwj013[heroes ? 4 : 5])
    this.team_row.show(draft.half, members, kind)
    // Spirits, modes that show no power and a power of 0 all end in an empty text.
    const power =
      heroes && kind.shows_power && retrv('HeroProxy').get_fightPower({ team: members, team_id: kind.lineup })
    this.zl_t.text = power ? `${Lang.fb046} ${amount_text(power)}` : ''
    // The candidates are fetched anew because their states may have changed, then put back into
    // the order of the last search, so cards stay where they are after a tap.
    const cards = this.found().map((each) => {
      const xz = members.includes(each.id)
      return { ...each, xz, team_xz: xz, team_has: draft.team_has(each.id), width: CARD }
    })
    this.all_list.set_data(cards.sort((one, other) => sort_arr.indexOf(one.id) - sort_arr.indexOf(other.id)))
  }

  /** The kind of hero whose substitute this one is. */
  private main_of(id: number): string | undefined {
    const hproxy = retrv('HeroProxy')
    // The table leads from a main hero to the kind of his substitute, so it is searched by value
    // and gives the key as text. Spirits have no substitutes, and the empty table finds nothing.
    const substitutes = this.heroes ? hproxy.get_team_dz(this.draft.kind.lineup) : {}
    return Object.keys(substitutes).find((main) => substitutes[main] === hproxy.heroes[id]?.mid)
  }

  private tapped(id: number): void {
    const { draft } = this
    const joins = !draft.members.includes(id)
    // A candidate for whom `team_has` holds is passed over without a word, unless the tap is to
    // take out a member.
    if (joins && draft.team_has(id)) return
    const refusal = draft.refusal(id)
    const main_id = joins && this.main_of(id)
    // A new tap gives up an earlier wait, so a late answer cannot carry out a step that she has
    // moved on from.
    this.pending = undefined
    // A refusal comes before the question, so she is not asked to release a substitute who could
    // not join anyway.
    if (refusal) Tools.float(refusal)
    else if (main_id) this.ask_release(id, main_id)
    else draft.toggle(id)
    this.draw()
  }

  private ask_release(id: number, main_id: string): void {
    const team_id = this.draft.kind.lineup
    const name = get_hero(retrv('HeroProxy').heroes[id]?.mid ?? 0)?.hero_name
    Tools.ask_first(
      Tools.format(Lang.dz17, Lang.elfcy032[team_id], name),
      () => {
        // Set before the request is sent, so that the answer finds it. The tap then runs again
        // from the start and meets all checks once more.
        this.pending = { answers: 1, go_on: () => this.tapped(id) }
        Tools.cs_data({ t: OZ_NETS.CS_TEAM_DZ, type: RELEASE, team_id, main_id })
      },
      { setqueding: Lang.dz19, setquxiao: Lang.dz18 },
    )
  }

  private fill(): void {
    // Fills from the candidates of the current search, in their order. Substitutes are passed
    // over, since each would need a question; if nobody is able, the draft stays.
    const able = this.sort_arr.filter((id) => this.draft.may_join(id) && !this.main_of(id))
    if (able.length) this.draft.members = able.slice(0, LINEUP_SIZE)
    this.pending = undefined
    this.draw()
  }

  /** A refused save leaves the editor open with its edits. */
  private save(go_on: () => void): void {
    const { saves, members, kind } = this.draft
    const unfit = this.heroes && members.some((id) => misfits(retrv('HeroProxy').heroes[id]?.mid ?? 0, kind))
    // An empty hero team is refused, except in a set of three, where a team may be left empty.
    if (this.heroes && !members.length && !kind.first_of_three) Tools.float(Lang.h00350)
    else if (unfit || !saves.length) {
      // A lineup that breaks its mode's rule waits until the mode's alert has seen it mended.
      hold_back(unfit ? saves[0] : undefined)
      if (unfit) change_lineups([kind.lineup], [])
      go_on()
    } else {
      const saved = (): void => {
        if (kind.told) Tools.float(Lang[kind.told])
        go_on()
      }
      // A hero lineup that can be saved replaces what was held back before, so that is cleared.
      if (this.heroes) hold_back(undefined)
      // One answer is awaited for each save, and the wait is in place before anything is sent.
      this.pending = { answers: saves.length, go_on: saved }
      // Several saves may share a lineup; the set names it once.
      const lineups = new Set(saves.map(({ team_id }) => team_id))
      change_lineups([...lineups], saves)
    }
  }

  /** The edits of a set of three wait for the save button, and are never asked about. */
  private leave(go_on: () => void): void {
    const { draft } = this
    const decline = (): void => {
      // The edits are dropped before going on, so that the next step starts from the saved lineup.
      draft.drop()
      this.draw()
      go_on()
    }
    if (!draft.changed || draft.kind.first_of_three) go_on()
    else ask_to_save(Lang.elfcy030, () => this.save(go_on), decline)
  }

  private switch_half(): void {
    // The half changes first, because `heroes` and with it `show_half` read it from the draft.
    this.draft.half = this.heroes ? half.spirits : half.heroes
    this.search_ui.reset()
    this.show_half()
  }

  private open_formation(): void {
    const { lineup: team_id, first_of_three } = this.draft.kind
    const net = [{ t: OZ_NETS.CS_ZHENFA_GET_DUILIE, team_arr: team_id }]
    const { team_type, act_id } = this.adata
    // `leave` has already dealt with the edits, so this closes through `super`. For a set of
    // three, the formation alert gets the team that is shown, not the one the editor was opened
    // with.
    super.close_self()
    Tools.pop_view('ZhenFaTeamAlert', { net, team_type: first_of_three ? team_id : team_type, team_id, act_id })
  }
}

/**
 * Keeps a lineup with the arena until it is mended; undefined clears it. If there is no arena
 * proxy, just the change is announced.
 */
function hold_back(save: Draft['saves'][number] | undefined): void {
  const arena = find_proxy('JingJiProxy')
  if (arena) arena.xbskh_temp_team = save
  state_changed()
}
