import { retrv } from '#core/facade/proxies'
import { router } from '#core/system/router'
import { Lang } from '#core/tables/Lang'
import { light } from '#core/tools/dots'
import { Tools } from '#core/tools/Tools'
import { view } from '#ui/base/view'
import { ActyTeamShopRender } from '../common/ActyTeamShopRender'
import { event_shelves } from '../common/event_shelves'
import { HeroShowUI } from '../common/HeroShowUI'
import { event_dot } from '../state/dots'
import { countdown_of, title_of } from '../state/entry'
import skin from './ActyQXBZScreen.skin.xml'
import { chosen_pack } from './chosen_pack'

enum Tab {
  preview,
  cards,
  shop,
  tasks,
  pack,
}

const rounds = () => retrv('Acty2Proxy')

/** Cards in rounds, each with a grand prize that she has chosen. */
export class ActyQXBZScreen extends view(skin)<{ act_id: number; idx?: number }> {
  static override readonly oz_support = () => [
    ...['ACTYQXBZAWARD', 'ACTYQXBZSHOW', 'ACTYQXBZSHOP', 'ACTY146_TASK', 'ACTY146_LIBAO'].map((name) => `api.${name}`),
    ...['hh_cig', 'LIBAO', 'RECHARGE', 'SKIN', 'URGENTMAIN', 'HJMAIN'].map((name) => `api.${name}`),
    ...HeroShowUI.NEEDS,
  ]

  override screen_all = true

  override init_view(): void {
    this.oz_evter(this.back_b, 'touchTap', () => router.check_screen('ActyScreen'))
    this.oz_evter(this.sm_b, 'touchTap', () => Tools.pop_view('TYwordShuoMingAlert', { type: 'act_rounds' }))
    light(event_dot(this.adata.act_id, 'first'), false)
    this.draw_tabs()
    this.tab_ui.selectedIndex = this.adata.idx ?? Tab.cards
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const { run } = this
    this.title_t.text = run ? title_of(run) : ''
    this.time_t.set_data(run && countdown_of(run, () => this.fresh_cview()))
    this.draw_tabs()
    this.draw()
  }

  /** The grand prize that was just being shown is told wherever she goes. */
  override on_remove(): void {
    rounds().show_qxbz_won()
  }

  private get run() {
    return rounds().get_acty(this.adata.act_id)
  }

  private draw_tabs(): void {
    const tabs: string[] = Lang.round_tabs
    const has_task = !!Tools.get_tishi(event_dot(this.adata.act_id, 'task'))
    const data = tabs.map((txt, type) => ({ txt, type, ts: type === Tab.tasks && has_task }))
    this.tab_ui.set_list({ data }, this.draw, this)
  }

  private draw(): void {
    const { run, preview, cards, sheet_g, shop, tasks, pack } = this
    const tab = this.tab_ui.selectedIndex
    if (!run) return
    preview.visible = tab === Tab.preview
    cards.visible = tab === Tab.cards
    sheet_g.visible = tab === Tab.shop || tab === Tab.tasks
    shop.visible = tab === Tab.shop
    tasks.visible = tab === Tab.tasks
    pack.visible = tab === Tab.pack
    if (tab === Tab.preview) preview.init_hero_data(Number(run.id))
    if (tab === Tab.cards) cards.init_acty_id(run)
    if (tab === Tab.shop)
      shop.set_data(
        event_shelves(run.id, () => this.fresh_cview()),
        ActyTeamShopRender,
      )
    if (tab === Tab.tasks) tasks.init_welfare_data(run)
    if (tab === Tab.pack) pack.set_data(chosen_pack(run, 'scene-street_jpg'))
  }
}
