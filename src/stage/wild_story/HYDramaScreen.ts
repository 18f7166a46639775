/*
 * Shows the tales of the wild domain one chapter at a time and stages what follows when a tale has
 * been heard. Each change of chapter goes through show_chapter, which sets cur_chapter, the field
 * from which stages, place and host are derived. News of a heard tale comes through fresh_cview,
 * which keeps its id in heard and pops up what it brought. The FIGHT_OVER notice then leads to
 * handleNotification, which shows the card of a finished chapter, then that of the next one, and
 * at last turns to the guide.
 */
import type { Mediator, Notification } from '#core/facade/facade'
import { retrv } from '#core/facade/proxies'
import { OZ_MARK } from '#core/names/common'
import { itemtype } from '#core/names/items'
import type { Award } from '#core/names/messages/fields'
import { OZ_NOTICE } from '#core/names/notices'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { ListEvent } from '#engine/kit/ListEvent'
import { view } from '#ui/base/view'
import { TabRender } from '#ui/controls/TabRender'
import { is_low } from '#wardrobe/common/GrowthPageUI'
import { ChapterCard } from '../common/ChapterCard'
import { tale_row } from '../state/wilds/Story'
import skin from './HYDramaScreen.skin.xml'
import { HYDramaStageRender } from './HYDramaStageRender'

/** A tale that she has just heard for the first time. */
interface Heard {
  heard: number
  awards: readonly Award[]
}

const tales = () => ApiTool.getAPI('HY_AVG')
/**
 * Takes the chapter of the last row, so the table has to be in chapter order; an empty table
 * counts as one chapter.
 */
const last_chapter = (): number => tales().at(-1)?.avgstage_id1 ?? 1
const chapter_names = (): string[] => [Lang.hydrama01, Lang.hydrama02, Lang.hydrama03, Lang.hydrama04]

/** Where she hears the tales of the wild domain. */
export class HYDramaScreen extends view(skin)<undefined> implements Mediator {
  static override readonly oz_support = () => ['api.HY_AVG', 'api.AVGJUQING']

  private cur_chapter = 1
  /** Its chapter's end is told when she has seen what it has brought. */
  private heard = 0

  override init_view(): void {
    const { chapter_list, stage_list, title_ui } = this
    chapter_list.renderer = TabRender
    stage_list.renderer = HYDramaStageRender
    this.oz_fit((height) => {
      this.host_p.visible = !is_low(height)
    })
    title_ui.add_sm_btn('huangyu_drama')
    this.oz_mediator(this)
    this.oz_evter(title_ui.back_b, 'touchTap', () => Tools.scene_change('HYMainScreen'))
    this.oz_evter(chapter_list, 'changing', this.choose_chapter)
    this.show_chapter(retrv('HYProxy').chapter)
    Tools.notice(OZ_NOTICE.GET_GUIDE, { sname: this.name })
  }

  override fresh_cview(news?: Heard): void {
    this.show_chapter(this.cur_chapter)
    if (!news) return
    this.heard = news.heard
    const consort = news.awards.find(({ type }) => Number(type) === itemtype.YUANFEN)
    // This branch sends no FIGHT_OVER itself, so the chapter's end is told when that notice comes
    // from elsewhere.
    if (consort) Tools.pop_view('GetSystemFzAlert', { id: Number(consort.id) })
    else {
      // Both ways out of the alert send the notice, otherwise a cancel would leave the chapter's
      // end untold.
      const go_on = () => Tools.notice(OZ_NOTICE.FIGHT_OVER)
      Tools.pop_view('PRewardAlert', { item: news.awards, success: go_on, cancel: go_on })
    }
  }

  listNotificationInterests(): readonly string[] {
    return [OZ_NOTICE.FIGHT_OVER]
  }

  handleNotification(_: Notification): void {
    const tale = tale_row(this.heard)
    const next = tale_row(this.heard + 1)
    // Cleared once both rows are looked up, so a later FIGHT_OVER doesn't announce the same tale
    // again.
    this.heard = 0
    // A chapter ends where the next tale belongs to another chapter or doesn't exist. Say tale
    // 20004 is in chapter 1 and 20005 in chapter 2: the ended card of 1 comes first, then the
    // opening card of 2.
    if (tale && tale.avgstage_id1 !== next?.avgstage_id1)
      this.show_zj(true, () => (next ? this.begin_next() : this.notice_guide()))
    else this.notice_guide()
  }

  private begin_next(): void {
    // Moves to the new chapter first, because show_zj takes number and place from the chapter that
    // is shown.
    this.show_chapter(retrv('HYProxy').chapter)
    this.show_zj(false, () => this.notice_guide())
  }

  private get stages() {
    return tales().filter(({ avgstage_id1 }) => avgstage_id1 === this.cur_chapter)
  }

  /** Who tells the last tale of the chapter. */
  private get host(): string {
    const type = this.stages.at(-1)?.avg_juqing_type
    return String(ApiTool.getAPINodes('AVGJUQING', { type })?.[0]?.avatar ?? '')
  }

  private get place(): string {
    return this.stages[0]?.icon ?? ''
  }

  private show_chapter(chapter: number): void {
    const open = retrv('HYProxy').chapter
    // Set before place, host and stages are read below, since they all go by cur_chapter.
    this.cur_chapter = chapter
    this.scene_p.source = `scene-${this.place}_jpg`
    this.host_p.source = Tools.get_mn_res(this.host, 'dh')
    this.stage_list.data = this.stages
    // Tabs count from 0 and chapters from 1: with open at 2, tabs 0 and 1 are clear and those from
    // 2 on are grey. Turning the tap away is left to choose_chapter.
    this.chapter_list.data = Array.from({ length: last_chapter() }, (_, before) => ({
      txt: chapter_names()[before] ?? '',
      width: 162,
      size: 26,
      grey: before >= open,
    }))
    this.chapter_list.selectedIndex = chapter - 1
  }

  private choose_chapter(event: ListEvent<unknown>): void {
    const chapter = event.itemIndex + 1
    if (OZ_MARK.IN_GUIDE) event.prevent()
    else if (chapter <= retrv('HYProxy').chapter) this.show_chapter(chapter)
    else {
      event.prevent()
      Tools.float(Lang.fb037)
    }
  }

  /** The card of the chapter that is shown. */
  private show_zj(ended: boolean, done: () => void): void {
    const { cur_chapter: number, place } = this
    const name = chapter_names()[number - 1] ?? ''
    this.addChild(new ChapterCard({ number, name, banner: `banner-${place}_png`, ended, done }))
  }

  /** All of it was seen: a step of a guide may have waited for that, or what the chapter has opened is explained. */
  private notice_guide(): void {
    const guide = retrv('GuideProxy')
    if (OZ_MARK.IN_GUIDE) guide.check_net_wait({ key: 'local_notice', val: 'next_chapter', type: 'fix' })
    else guide.open_guide({ cond: { key: 'xshy', val: retrv('HYProxy').get_xshy_stage() } })
  }
}
