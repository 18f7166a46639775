/*
 * Lets her look through the ranks, six on a terrace, and climb to the one selected. The field rank
 * holds the selection: look_at moves it together with the terrace, choose moves it within the list
 * shown, and both end in draw. What can be done for a rank comes from step_to, which draw asks for
 * the look of the button and climb asks again on the tap.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { OZ_AVG } from '#core/names/stage'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { ListEvent } from '#engine/kit/ListEvent'
import { view } from '#ui/base/view'
import { amount_text } from '#ui/cells/amounts'
import { type Condition, ConditionRender } from '#ui/text/ConditionRender'
import { map_picture, RoadLayout } from '../common/road'
import { DEEP_RANK, get_xianlevel_str, rank_name, rank_row, step, step_to } from '../state/temple/rank_rules'
import { TempleListRender } from './TempleListRender'
import skin from './TempleListScreen.skin.xml'

const LAST = 18
/** Ranks on a terrace, and the chapters whose land the terraces show. */
const ON_TERRACE = 6
/**
 * The place is the terrace, from 0: ranks 1 to 6 show land 5, ranks 7 to 12 land 10, ranks 13 to
 * 18 land 12.
 */
const LANDS = [5, 10, 12]
/** Silver has word units from here on. */
const SHORT = 1e4

/**
 * Ranks count from 1, hence the subtraction: rank 6 gives floor(5 / 6) = 0, rank 7 gives 1.
 */
const terrace_of = (rank: number): number => Math.floor((rank - 1) / ON_TERRACE)

/** The ranks of the temple, which she climbs by exams. */
export class TempleListScreen extends view(skin)<undefined> {
  static override readonly music = 'music2'
  static override readonly oz_support = () => ['api.TAIMIAO']

  private readonly road = new RoadLayout()
  /** Whom she looks at, and her own rank when it was drawn. */
  private rank = 0
  /**
   * It starts at a value that is no rank, so that the first fresh_cview goes through look_at.
   */
  private own = -1

  override init_view(): void {
    const { rank_list, condition_list, title_ui } = this
    rank_list.renderer = TempleListRender
    rank_list.layout = this.road
    condition_list.renderer = ConditionRender
    title_ui.btitle = Lang.taimiao_list[1]
    title_ui.add_sm_btn('taimiaokaohe')
    const tabs = Lang.tm_terraces.map((txt: string, type: number) => ({ type, txt }))
    // A tab leads to the first rank of its terrace: tab 1 to rank 7.
    this.type_list.set_list({ data: tabs }, (terrace) => this.look_at(terrace * ON_TERRACE + 1))
    this.oz_evter(title_ui.back_b, 'touchTap', () => Tools.scene_change('TempleScreen'))
    this.oz_evter(rank_list, 'itemTap', ({ item }: ListEvent<number>) => this.choose(item))
    this.oz_evter(this.step_b, 'touchTap', () => this.climb())
    this.fresh_cview()
  }

  /** A new rank turns her eyes to the next one. */
  override fresh_cview(): void {
    const own = retrv('GameProxy').user_xlv
    if (own === this.own) this.draw()
    else {
      this.own = own
      // At rank 18 there is no next one, so she stays on 18.
      this.look_at(Math.min(LAST, own + 1))
    }
  }

  /** Goes to the terrace of a rank. */
  private look_at(rank: number): void {
    const { rank_list, map_s } = this
    this.rank = rank
    this.type_list.selectedIndex = terrace_of(rank)
    const land = LANDS[terrace_of(rank)] ?? 1
    this.map_p.source = map_picture(land, false)
    this.road.chapter = land
    // The list must hold the ranks of this terrace before the place of one of them is measured
    // below.
    this.draw()
    const { y = 0, height = 0 } = rank_list.element((rank - 1) % ON_TERRACE) ?? {}
    // The lower edge of the stop comes to rest at 70% of the visible height, as far as the ends of
    // the map allow.
    map_s.scrollV = Math.max(0, Math.min(map_s.endV, y + height - map_s.height * 0.7))
  }

  private choose(rank: number | undefined): void {
    if (!rank) return
    this.rank = rank
    this.draw()
  }

  private draw(): void {
    const { rank } = this
    const first = terrace_of(rank) * ON_TERRACE + 1
    this.rank_list.data = Array.from({ length: ON_TERRACE }, (_, place) => first + place)
    const way = step_to(rank, retrv('TempleProxy').candidate)
    const restoring = way === step.restorable || way === step.restorable_later
    this.name_t.text = rank_name(rank)
    this.grade_t.text = get_xianlevel_str(rank)
    this.condition_list.data = this.conditions(rank)
    this.state_t.text = way === step.passed ? Lang.tm_passed : ''
    this.step_b.visible = way !== step.passed
    this.step_b.label = restoring ? Lang.tm024 : Lang.tm023
    this.step_b.dimmed = way === step.restorable_later || way === step.closed
  }

  private conditions(rank: number): Condition[] {
    const { rank: own, level, silver } = retrv('TempleProxy').candidate
    const { limit = 0, cost = 0 } = rank_row(rank) ?? {}
    // Silver counts as met for a rank that she already has, whatever she owns now.
    return [
      { text: Tools.format(Lang.tm004, rank_name(rank - 1)), met: own >= rank - 1 },
      { text: Tools.format(Lang.tm005, limit), met: level >= limit },
      { text: Tools.format(Lang.tm019, amount_text(cost, SHORT)), met: own >= rank || silver >= cost },
    ]
  }

  private climb(): void {
    const way = step_to(this.rank, retrv('TempleProxy').candidate)
    // This leans on the order of the values in step: those below exam are worded as a restoring.
    const deed = way < step.exam ? Lang.tm024 : Lang.tm023
    if (way !== step.restorable && way !== step.exam) {
      Tools.float(Tools.format(Lang.tm006, deed))
      return
    }
    const go_on = (): void => (way === step.exam ? this.take_exam() : Tools.cs_data({ t: OZ_NETS.CS_TEMPLE_JINJI }))
    // DEEP_RANK is confirmed first, for an exam as well as for a restoring.
    if (this.rank !== DEEP_RANK) go_on()
    else Tools.ask_first(Tools.format(Lang.tm021, deed), go_on)
  }

  private take_exam(): void {
    // The fight is not asked for here; its request is handed to the AVGView.
    Tools.pop_view('AVGView', {
      type: OZ_AVG.TP,
      cd: this.rank,
      title: Lang.taimiao_list[1],
      request: { t: OZ_NETS.CS_GET_TEMPLE_FIGHT },
    })
  }
}
