import type { Mediator, Notification } from '#core/facade/facade'
import { retrv } from '#core/facade/proxies'
import { is_guided } from '#core/guide/new_player'
import { OZ_COMMON, OZ_MARK } from '#core/names/common'
import { MODULE_NAME } from '#core/names/modules'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { fb_mode } from '#core/names/stage'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { TransferTagTools } from '#core/tools/transfer'
import type { ListEvent } from '#engine/kit/ListEvent'
import { ToolRender } from '#hero/common/ToolRender'
import { player_dots } from '#player/state/dots'
import { view } from '#ui/base/view'
import { is_built, popup, scene } from '#ui/base/ways'
import { TabRender } from '#ui/controls/TabRender'
import { styled } from '#ui/theme/styled'
import { ChapterCard, chapter_title } from '../common/ChapterCard'
import { map_picture, RoadLayout } from '../common/road'
import { cleared, LINES as FIELDS, is_elite, reached, stage_number, stages_of, why_closed } from '../state/stage_lines'
import { STORY_DOT } from '../state/story_chapters'
import skin from './FubenScreen.skin.xml'
import { FubenStageRender } from './FubenStageRender'
import { open_stage } from './open_stage'

interface MapParam {
  stage_type?: fb_mode | undefined
  /** Without it she sees the newest one. */
  chapter?: number | undefined
  /** She comes back to this stage. */
  pop_data?: { stage: number }
}

const LINES = [fb_mode.easy, fb_mode.hard]
/** Height of the title bar, below which the map begins. */
const HEAD = 84
/** What a win may have brought. */
const NEXT_BEGINS = 2

function to_story(): void {
  TransferTagTools.ss_tabid = 0
  Tools.cs_data({ t: OZ_NETS.CS_JQ_INFO })
}

const tools = () =>
  [
    { ...popup('FubenAchieveAlert'), art: 'thing-chest_png', name: Lang.fb_tools[0], dot: 'fuben_cj' },
    { ...scene('HuangBangScreen'), art: 'thing-scroll_png', name: Lang.fb_tools[1], dot: player_dots.notice_board },
    { to: OZ_NETS.CS_JQ_INFO, enter: to_story, art: 'thing-book_png', name: Lang.story_tabs[0], dot: STORY_DOT },
  ].filter(is_built)

/** "第四章 · 13级开启", "4-2 · 13级开启". */
function what_opens({ id, ChapterID, RequireStage, UnlockLevel }: Row<'STAGE'>, whole_chapter: boolean): string {
  const [level, stage] = Lang.fb_opens
  const name = whole_chapter ? chapter_title(ChapterID) : stage_number(id)
  return is_elite(id) ? Tools.format(stage, name, stage_number(RequireStage)) : Tools.format(level, name, UnlockLevel)
}

/** The main story: a chapter at a time, its stages along a road. */
export class FubenScreen extends view(skin)<MapParam | undefined> implements Mediator {
  static override readonly music = 'music3'
  static override readonly oz_support = () => ['api.STAGE', 'api.STAGEACH', 'api.HBANG']

  override screen_all = true
  cur_diff = fb_mode.easy
  cur_chapter = 1
  private readonly road = new RoadLayout()
  /** The card of a chapter shows. */
  private telling = false
  /** How far she has scrolled the map herself since it showed the last open stage. */
  private own_place: number | null = null

  override init_view(): void {
    const { stage_list, chapter_list, diff_ui } = this
    this.oz_mediator(this)
    this.oz_fit((height) => this.fit(height))
    this.oz_evter(this.map_s, 'changeEnd', () => {
      // A throw that ends early may leave it before the beginning.
      this.own_place = Math.max(0, this.map_s.scrollV)
    })
    stage_list.renderer = FubenStageRender
    stage_list.layout = this.road
    chapter_list.renderer = TabRender
    this.fun_list.renderer = ToolRender
    this.oz_evter(this.back_b, 'touchTap', () => Tools.scene_change('MainScreen'))
    this.oz_evter(this.next_b, 'touchTap', this.next_click)
    this.oz_evter(stage_list, 'itemTap', ({ item }: ListEvent<Row<'STAGE'>>) => item && open_stage(item))
    this.oz_evter(chapter_list, 'changing', this.chapter_list_click)
    diff_ui.set_list({ data: LINES.map((type, i) => ({ type, txt: Lang.elfcy038[i] })) }, this.switch_diff, this)
    this.fresh_cview(this.adata ?? {})
    Tools.cs_data({ t: OZ_NETS.CS_FUBEN_CHAPTER_OPEN, skip: true })
    this.lj_get_guide()
    const again = ApiTool.getStageNode({ id: this.adata?.pop_data?.stage ?? 0 })
    this.stage_list.onceShown(() => this.show_news() || (again && open_stage(again)))
  }

  /** On a stage that is higher than the map, it stands at the foot, and the chapters above it. */
  private fit(height: number): void {
    const { map_s, map_p, own_place } = this
    map_s.top = Math.max(HEAD, height - map_s.bottom - map_p.height)
    if (own_place === null) this.scroll_map()
    else map_s.scrollV = Math.min(map_s.endV, own_place)
  }

  /** Shows where she stands on a line; without one, the chapter that she looks at. */
  override fresh_cview(line?: MapParam): void {
    if (!line) {
      this.fresh_view()
      return
    }
    const elite = line.stage_type === fb_mode.hard && Tools.check_fun_open(MODULE_NAME.jyfben, false)
    this.diff_ui.selectedIndex = Number(elite)
    this.switch_diff(Number(elite))
    if (line.chapter) this.show_chapter(line.chapter)
  }

  /** To an earlier chapter that she looks at, or else to the one that is the newest by then. */
  override way_back(): MapParam {
    const { cur_diff: stage_type, cur_chapter } = this
    return { stage_type, chapter: cur_chapter < retrv('FubenProxy').max_chapter ? cur_chapter : undefined }
  }

  listNotificationInterests(): readonly string[] {
    const { FRESH_FUBEN, FIGHT_OVER, XIAOHONGDIAN, NEW_XIAOHONGDIAN } = OZ_NOTICE
    return [FRESH_FUBEN, FIGHT_OVER, XIAOHONGDIAN, NEW_XIAOHONGDIAN]
  }

  handleNotification({ name }: Notification): void {
    if (name === OZ_NOTICE.FRESH_FUBEN) {
      this.fresh_view()
      this.scroll_map()
    } else if (name === OZ_NOTICE.FIGHT_OVER) this.fight_over()
    else this.fresh_tishi()
  }

  private get stages(): readonly Row<'STAGE'>[] {
    return stages_of(this.cur_chapter, this.cur_diff)
  }

  private switch_diff(line: number): void {
    const stages = retrv('FubenProxy')
    this.cur_diff = stages.fb_type = LINES[line] ?? fb_mode.easy
    this.show_chapter(stages.max_chapter)
  }

  private show_chapter(chapter: number): void {
    const { chapter_s } = this
    this.cur_chapter = chapter
    this.fresh_view()
    this.scroll_map()
    const { x = 0, width = 0 } = this.chapter_list.element(chapter - 1) ?? {}
    chapter_s.scrollH = Math.max(0, Math.min(chapter_s.endH, x + (width - chapter_s.width) / 2))
  }

  private fresh_view(): void {
    const { stages, cur_chapter } = this
    const won = stages.filter(({ id }) => cleared(id)).length
    this.title_t.text = `${chapter_title(cur_chapter)} · ${stages[0]?.ChapterName ?? ''}`
    this.map_p.source = map_picture(cur_chapter, this.cur_diff === fb_mode.hard)
    this.road.chapter = cur_chapter
    this.progress_t.text = Tools.format(Lang.fb_progress, won, stages.length)
    this.progress_bar.max = stages.length
    this.progress_bar.value = won
    this.fresh_next()
    this.diff_ui.visible = Tools.check_fun_open(MODULE_NAME.jyfben, false)
    this.stage_list.data = stages
    this.fresh_chapter()
    this.fresh_tishi()
  }

  /** What comes next on this line: a stage of the chapter that is shown, or the first of the one after it. */
  private get next(): Row<'STAGE'> | undefined {
    return this.stages.find(({ id }) => !cleared(id)) ?? stages_of(this.cur_chapter + 1, this.cur_diff)[0]
  }

  /** Leads there, or names what opens it; only what she can do now invites her. */
  private fresh_next(): void {
    const { next, next_b, cur_chapter } = this
    next_b.visible = !!next
    if (!next) return
    const open = reached(next.id)
    const further = next.ChapterID > cur_chapter
    styled(next_b, open ? 'primary' : 'secondary')
    next_b.label = open ? Lang.fb_next[Number(further)] : what_opens(next, further)
  }

  /** Scrolls to the last stage that is open. */
  private scroll_map(): void {
    const { stages, stage_list, map_s } = this
    const { y = 0, height = 0 } = stage_list.element(stages.findLastIndex(({ id }) => reached(id))) ?? {}
    map_s.scrollV = Math.max(0, Math.min(map_s.endV, y + height - map_s.height * 0.7))
    this.own_place = null
  }

  private fresh_chapter(): void {
    const { max_chapter } = retrv('FubenProxy')
    this.chapter_list.data = Array.from({ length: OZ_COMMON.MAX_CHAPTER }, (_, before) => ({
      txt: chapter_title(before + 1),
      width: 150,
      grey: before >= max_chapter,
    }))
    this.chapter_list.selectedIndex = this.cur_chapter - 1
  }

  private fresh_tishi(): void {
    this.fun_list.data = tools()
  }

  private chapter_list_click(event: ListEvent<unknown>): void {
    if (OZ_MARK.IN_GUIDE || !this.enter_chapter(event.itemIndex + 1)) event.prevent()
  }

  /** Shows it, or says why not. */
  private enter_chapter(chapter: number): boolean {
    const open = chapter <= retrv('FubenProxy').max_chapter
    const [first] = stages_of(chapter, this.cur_diff)
    if (open) this.show_chapter(chapter)
    else Tools.float(first && chapter === this.cur_chapter + 1 ? why_closed(first) : Lang.fb037)
    return open
  }

  private next_click(): void {
    const { next } = this
    if (!next) return
    if (!reached(next.id)) this.lead_on(next)
    else if (next.ChapterID > this.cur_chapter) this.enter_chapter(next.ChapterID)
    else open_stage(next)
  }

  /** What keeps her from a stage, a level or another stage, comes from the other line, or else from the tasks of the day. */
  private lead_on(closed: Row<'STAGE'>): void {
    const other = LINES.findIndex((line) => line !== this.cur_diff)
    const player = retrv('GameProxy')
    const { cleared: last, reached: newest } = FIELDS[LINES[other] ?? fb_mode.easy]
    if (this.diff_ui.visible && player[newest] > player[last]) {
      Tools.float(Lang.fb_other_line[other])
      this.diff_ui.selectedIndex = other
      this.switch_diff(other)
    } else {
      Tools.float(why_closed(closed))
      if (!is_elite(closed.id)) Tools.pop_view('TaskView')
    }
  }

  private fight_over(): void {
    // A win or a level may have opened stages of either line.
    Tools.cs_data({ t: OZ_NETS.CS_FUBEN_CHAPTER_OPEN, skip: true })
    if (!this.show_news()) this.notice_guide()
  }

  /**
   * Tells that a chapter has ended, and that the next begins. It stays news until she has seen it: a new level may have led
   * her home first.
   */
  private show_news(): boolean {
    const { chapter_news } = retrv('FubenProxy')
    if (chapter_news && !this.telling) {
      this.telling = true
      this.show_zj(true, chapter_news === NEXT_BEGINS && !is_guided())
    }
    return chapter_news > 0
  }

  /** The card of the chapter that is shown. With `chain` the next chapter's follows. */
  private show_zj(ended: boolean, chain = false): void {
    const [stage] = this.stages
    const done = () => {
      retrv('FubenProxy').chapter_news = 0
      this.telling = false
      if (!chain) return this.notice_guide()
      this.show_chapter(retrv('FubenProxy').max_chapter)
      this.show_zj(false)
    }
    if (!stage) return
    const { id, ChapterID: number, ChapterName: name, bg } = stage
    const banner = `${bg.split('|')[0]}_jpg${is_elite(id) ? '?time:night' : ''}`
    this.addChild(new ChapterCard({ number, name, banner, ended, done }))
  }

  /** All that followed a stage has been seen: a step may have waited for that, or something new is to be taught. */
  private notice_guide(): void {
    const guide = retrv('GuideProxy')
    if (OZ_MARK.IN_GUIDE) guide.check_net_wait({ key: 'local_notice', val: 'next_chapter', type: 'fix' })
    else if (!guide.go_on())
      guide.open_guide({ jqid: 'm_elite', cond: { key: 'stage', val: retrv('GameProxy').normal_fb_stage } })
  }

  private lj_get_guide(): void {
    this.stage_list.onceShown(() => Tools.notice(OZ_NOTICE.GET_GUIDE, { sname: this.name }))
  }
}
