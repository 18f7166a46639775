import { retrv } from '#core/facade/proxies'
import type { Id } from '#core/Main'
import type { Request } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { may_like } from '#core/tools/likes'
import { period } from '#core/tools/periods'
import { Tools } from '#core/tools/Tools'
import type { Famous } from '#hero/state/Halls'
import { type Action, act } from '#ui/base/act'
import { popup } from '#ui/base/view'
import { Avatar } from '#ui/clothes/Avatar'
import { title_of } from '../state/entry'
import skin from './FameAlert.skin.xml'
import { with_profile } from './with_profile'

export interface HallTab {
  /** Its caption, where there are several. */
  txt?: string
  ts?: unknown
  entries: readonly Famous[]
  /** Her counter of likes in this list. */
  given: { num?: number } | undefined
  /** What it says while nobody is in it. */
  empty: string
}

/** A hall of fame of all servers. On the first visit it tells which servers take part. */
export abstract class FameAlert<P = { act_id: Id }> extends popup(skin)<P> {
  static override readonly oz_support = () => [...Avatar.NEEDS, 'api.FUNCTIONDESC', 'api.TAIMIAO']

  /** While it is set, whoever is looked up is shown here. */
  protected abstract readonly flag: 'ldxr_mrt' | 'hzyc_mrt' | 'wjgz_mrt' | 'jjc_mrt'
  protected abstract readonly act_id: Id
  /** Where it stands. */
  protected abstract readonly ground: string
  /** The mark of the first visit. */
  protected abstract readonly visited: string
  protected abstract readonly ranking: Action
  /** The list of its servers, and the rules that it explains. */
  protected abstract readonly zone: 'HZYCXZAlert' | 'LDXRXZAlert' | 'WJGZXZAlert' | 'JJCXZAlert'
  protected abstract readonly rules: string

  protected abstract tabs(): HallTab[]
  protected abstract like(entry: Famous, tab: number): Request

  override init_view_by_type(): void {
    // It has closed on her way here.
    if (!retrv('GameProxy')[this.flag]) {
      Tools.float(Lang.hd147)
      this.oz_time(this.close_self, this, 0)
      return
    }
    const run = retrv('Acty2Proxy').get_acty(this.act_id)
    this.title_t.text = run ? title_of(run) : Lang.unionjj25
    this.days_t.text = run ? period(run) : ''
    this.fame.bg_p.source = this.ground
    this.oz_evter(this.back_b, 'touchTap', this.close_self)
    this.oz_evter(this.sm_b, 'touchTap', this.explain)
    this.oz_evter(this.zone_b, 'touchTap', () => Tools.pop_view(this.zone))
    this.oz_evter(this.rank_b, 'touchTap', () => act(this.ranking))
    this.fresh_cview()
    if (Tools.check_user_locals(this.visited)) Tools.pop_view(this.zone)
  }

  override fresh_cview(): void {
    const { tab_ui, fame } = this
    const tabs = this.tabs()
    const data = tabs.map(({ txt = '', ts }, type) => ({ txt, ts, type }))
    tab_ui.present = tabs.length > 1
    tab_ui.set_list({ data }, this.turn, this)
    const tab = tab_ui.selectedIndex
    const { entries = [], given, empty = '' } = tabs[tab] ?? {}
    fame.empty = empty
    fame.set_data({
      entries: entries.map(with_profile),
      may: !!given && may_like(given),
      turned: this.look_up,
      like: (entry) => this.like(entry, tab),
    })
  }

  override on_remove(): void {
    retrv('GameProxy')[this.flag] = undefined
  }

  protected explain(): void {
    Tools.pop_view('TYwordShuoMingAlert', { type: this.rules })
  }

  private turn(): void {
    const [first] = this.tabs()[this.tab_ui.selectedIndex]?.entries ?? []
    this.fame.rewind()
    this.fresh_cview()
    if (first) this.look_up(first)
  }

  /** Lists tell little of a player. */
  private readonly look_up = ({ user_id }: Famous): void => {
    if (retrv('GameProxy')[this.flag]) Tools.cs_data({ t: OZ_NETS.CS_PLAYER_INFO, other_id: user_id, all_in: 1 })
  }
}
