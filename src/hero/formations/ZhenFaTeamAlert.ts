/*
 * Chooses the formation for a lineup, or for the lineups of a set of three, and sends nothing
 * until the picks are saved. A tap on a formation goes through pick into the draft, and draw
 * rebuilds previews, marks and order from that draft. kind says which lineup is on show and is
 * replaced when another team is selected, while one draft serves the whole set. The save button
 * sends and closes; leaving for heroes or spirits asks first if something has changed.
 */
import { retrv } from '#core/facade/proxies'
import type { NetRequest } from '#core/net/order'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { ListEvent } from '#engine/kit/ListEvent'
import { FormationDraft } from '#hero/state/awakening/FormationDraft'
import { change_lineups } from '#spirit/state/change_lineups'
import { half } from '#spirit/state/draft'
import { type LineupName, lineup_kind, opposed, set_together } from '#spirit/state/lineup_kinds'
import { ask_to_save } from '#ui/alerts/ask_to_save'
import { popup } from '#ui/base/view'
import { by_rank, type FormationCell, FormationRender } from './FormationRender'
import skin from './ZhenFaTeamAlert.skin.xml'

interface PickParam extends LineupName {
  /** Brings the formations of the lineup. */
  net?: readonly NetRequest[]
}

/**
 * The row of titles used when a kind names none, or names one that the table lacks.
 */
const USUAL_TITLES = 3
/** In the order of the filters; 0 for all. */
const QUALITIES = [0, 4, 5, 6, 7]

/** The formation of a mode's lineup. */
export class ZhenFaTeamAlert extends popup(skin)<PickParam> {
  static override readonly oz_support = () => ['api.WAR_LAYOUT']

  override eject = 0

  private kind = lineup_kind(this.adata)
  /**
   * Must stay below kind: fields are set in order, and lineups reads kind. The starting picks come
   * from fighters_of, so a formation that merely stands in for a lineup counts as picked there
   * too.
   */
  private readonly draft = new FormationDraft(this.lineups, (lineup) => retrv('HeroProxy').fighters_of(lineup).way?.id)

  private get lineups(): number[] {
    return set_together(this.kind)
  }

  /** Of a set of three, the team that is shown, from 0. */
  private get place(): number | undefined {
    // Outside a set of three this is undefined. With lineups 16, 17 and 18, lineup 18 gives 2.
    return this.kind.first_of_three && this.lineups.indexOf(this.kind.lineup)
  }

  override init_view_by_type(): void {
    const [, , , , own = '', title = ''] = Lang.jmwj011[this.kind.titles ?? USUAL_TITLES] ?? Lang.jmwj011[USUAL_TITLES]
    const [, , , , heroes, spirits] = Lang.jmwj013
    Tools.close_pop('LYaoTeamAlert')
    this.alert_title_t.text = title
    this.own_t.text = own
    this.heroes_b.label = heroes
    this.spirits_b.label = spirits
    this.currentState = this.kind.opponent ? 'opposed' : ''
    this.enemy_g.visible = !!this.kind.opponent
    this.my_select.offer(this.place, (place) => {
      // The team types of a set follow one another, so the first one plus the place gives the
      // chosen team: 16 + 2 is 18. The draft is not rebuilt, and picks for the other teams are
      // kept.
      this.kind = lineup_kind({ team_type: (this.kind.first_of_three ?? 0) + place })
      this.draw()
    })
    this.filter_ui.set_list({ data: Lang.te002.map((txt: string, type: number) => ({ txt, type })) }, () => {
      this.draw()
      this.way_list.turn_to(1)
    })
    this.way_list.list.renderer = FormationRender
    this.oz_evter(
      this.way_list.list,
      'itemTap',
      ({ item }: ListEvent<FormationCell>) => item?.own && this.pick(item.own.id),
    )
    this.oz_evter(this.heroes_b, 'touchTap', () => this.leave(half.heroes))
    this.oz_evter(this.spirits_b, 'touchTap', () => this.leave(half.spirits))
    this.oz_evter(this.save_b, 'touchTap', () => {
      // With nothing changed no message is sent, and the alert just closes.
      if (this.draft.changed) this.save()
      this.close_self()
    })
    this.draw()
  }

  override fresh_cview(): void {
    this.draw()
  }

  private draw(): void {
    const { kind, draft, lineups } = this
    const { arr_info_id: formations } = retrv('HeroProxy')
    // Taken from the draft, so the preview and the chosen mark follow picks that are not saved
    // yet.
    const own = formations[draft.of(kind.lineup)]
    const enemy = opposed(kind, this.place)?.way
    this.enemy_t.text = Tools.format(
      Lang.formation_opposed,
      retrv('HeroProxy').get_zf_name(enemy?.way_id ?? 0) || Lang.hzs110,
    )
    this.enemy_ui.show(enemy?.way_id, enemy?.level)
    this.own_ui.show(own?.way_id)
    const cells = Object.values(formations).flatMap((formation): FormationCell[] => {
      const row = ApiTool.getAPINode('WAR_LAYOUT', { id: formation.way_id })
      // The lineup that has this formation in the draft, or undefined if it is free. In a set of
      // three the word names the team by its place; a word found for a free formation is dropped
      // below.
      const holder = draft.holder(formation.id)
      const word = kind.first_of_three ? Lang.nhjjc009[lineups.indexOf(holder ?? 0)] : Lang.formation_in_use
      return row
        ? [{ kind: row, own: formation, chosen: formation === own, used: holder === undefined ? '' : word }]
        : []
    })
    // Formations held by another team go to the end of the list. The one chosen here is held as
    // well but does not count as taken, so it keeps its rank among the free ones.
    const taken = ({ used, chosen }: FormationCell): number => Number(!!used && !chosen)
    const quality = QUALITIES[Number(this.filter_ui.type)]
    // Counts the cells before the quality filter, so the number stays the same whichever filter is
    // on.
    this.count_t.text = `${Lang.elfcy029[3]}${cells.length}`
    this.way_list.set_data(
      cells
        .filter((cell) => !quality || cell.kind.quality === quality)
        .sort((one, other) => taken(one) - taken(other) || by_rank(one, other)),
    )
  }

  private pick(id: number): void {
    // toggle gives a false result when it refuses the pick, as for a formation that another team
    // of the set holds; the notice then tells her why nothing changed.
    if (!this.draft.toggle(this.kind.lineup, id)) Tools.float(Lang.zhenfa10[6])
    this.draw()
  }

  private save(): void {
    change_lineups(this.draft.changed_lineups, [this.draft.request])
  }

  /** To the heroes or the spirits of the same lineup. */
  private leave(type: half): void {
    const { team_type, act_id } = this.adata
    const { lineup: team_id, first_of_three } = this.kind
    const go_on = (): void => {
      this.close_self()
      // In a set of three the team may have been switched since the alert opened, so the lineup on
      // show replaces the original team_type. Other modes keep the type they came with.
      Tools.pop_view('LYaoTeamAlert', { type, team_type: first_of_three ? team_id : team_type, team_id, act_id })
    }
    const save = (): void => {
      this.save()
      go_on()
    }
    // Both callbacks lead on to the other alert; they differ in whether the draft is sent first.
    if (this.draft.changed) ask_to_save(Lang.elfcy030, save, go_on)
    else go_on()
  }
}
