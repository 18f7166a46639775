/*
 * Shows the shelf of subjects by tabs and, for the chosen one, either how to open it or its
 * lessons. The chosen subject lives in the study's state; the tab, the picture and the parts shown
 * are worked out from it at each redraw. Taps change that subject or send requests, and notices
 * about the results lead back to the redraw. While an outcome of a lesson waits, tabs are refused,
 * and another subject or the way back asks her first.
 */
import { retrv } from '#core/facade/proxies'
import type { Replies } from '#core/names/messages'
import { MODULE_NAME } from '#core/names/modules'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { nsfstatus } from '#core/names/palace'
import { Lang } from '#core/tables/Lang'
import { light } from '#core/tools/dots'
import { Tools } from '#core/tools/Tools'
import type { ListEvent } from '#engine/kit/ListEvent'
import { on_notices } from '#hero/common/on_notices'
import { play_then } from '#ui/base/play_then'
import { view } from '#ui/base/view'
import { oz_grayfy } from '#ui/buttons/grey'
import { set_tishi } from '#ui/buttons/red_dot'
import type { TabData } from '#ui/controls/TabRender'
import { exchanges_of, picture_of, status_of, subjects_of, TABS, tab_of } from '../state/lessons'
import { exchange_dot, STUDY_DOT, unlock_dot } from '../state/study/NSFProxy'
import { why_closed } from './conditions'
import skin from './NSFangScreen.skin.xml'
import { type KemuData, NSFKemuRender } from './NSFKemuRender'

const [, SPIRITS] = TABS
/**
 * Type 2 is what the lesson part sends to keep an outcome; a dropped one gets a redraw without the
 * effect.
 */
const is_kept = (answer: unknown): boolean => (answer as Replies['SC_NSF_SAVE']).type === 2
/** On a stage as low as this the picture of the subject stands beside its name. */
const LOW = 1140
const BESIDE = { left: 24, right: 584, top: 6, bottom: 6 }
/** Their conditions are drawn as a constellation. */
const LAST_IN_THE_STARS = 6

/** The study: she opens subjects one after another, and has lessons that change what they add. */
export class NSFangScreen extends view(skin) {
  static override readonly music = 'music4'
  static override readonly oz_support = () => [
    ...['NSF_UNLOCK', 'NSF_UNLOCKDESC', 'NSF_COST', 'NSF_MAIN', 'NSF_POINT', 'NAN_EXCHANGE'].map(
      (name) => `api.${name}`,
    ),
    ...['api.XUETONG', 'api.STAGE', 'api.SYSFZINFO', 'api.HEROHOUGONG', `data.${OZ_NETS.CS_NSF_MAIN}`],
  ]

  override screen_all = true

  override init_view(): void {
    const { back_ui, kemu_list, tab_ui, exchange_b } = this
    back_ui.add_sm_btn('nan')
    kemu_list.renderer = NSFKemuRender
    // Decided once, by the height at the time the screen is set up.
    if (this.height < LOW) Object.assign(this.icon_p, BESIDE)
    this.oz_evter(back_ui.back_b, 'touchTap', () => this.leave(() => Tools.scene_change('PalaceScreen')))
    this.oz_evter(exchange_b, 'touchTap', () => this.open_exchange())
    this.oz_evter(kemu_list, 'itemTap', ({ item }: ListEvent<KemuData>) => item && this.choose(item))
    // Stopped while the tab is still changing, so a refused tab is never marked as chosen.
    this.oz_evter(tab_ui, 'changing', (event: ListEvent<TabData>) => {
      if (this.refuses(Number(event.item?.type))) event.prevent()
    })
    const fresh = () => this.fresh_cview()
    const celebrate = () => this.celebrate()
    this.oz_mediator(
      on_notices({
        [OZ_NOTICE.CHANGE_NSF_KEMU]: fresh,
        [OZ_NOTICE.NSF_DUIHUAN]: fresh,
        [OZ_NOTICE.JIESUO_KEMU_SUCC]: celebrate,
        [OZ_NOTICE.NSF_XUEXI_SUCC]: celebrate,
        [OZ_NOTICE.NSF_SAVE_SUCC]: ({ body }) => (is_kept(body) ? celebrate() : fresh()),
      }),
    )
    // Coming in puts out the dot of the study; those of single subjects are looked at afterwards.
    light(STUDY_DOT, false)
    this.study.check_kaiqi_hd()
    // A waiting outcome belongs to the subject already chosen. Opening the first tab would choose
    // another one, so it is left out then.
    if (this.study.need_save) this.fresh_cview()
    else this.show_tab(TABS[0])
  }

  override fresh_cview(): void {
    const { curr_xz_kemu_id: subject, liuyi_d } = this.study
    // An entry is what makes a subject open, even if nothing has been learned in it.
    const opened = !!liuyi_d[subject]
    const tab = tab_of(subject)
    const data = TABS.map((type, place) => ({
      type,
      txt: Lang.study_tabs[place],
      ts: Tools.get_tishi(`palace_nsf_${type}`),
    }))
    // An index without a tab falls back on the one that is shown.
    this.tab_ui.set_list({ data }, (index) => this.show_tab(TABS[index] ?? tab))
    // Taken from the subject, so the marked tab and the shelf agree however the subject was
    // chosen.
    this.tab_ui.selectedIndex = data.findIndex(({ type }) => type === tab)
    // The dot means different things: something to exchange for an open subject, and for a closed
    // one that it can be opened.
    this.kemu_list.data = subjects_of(tab).map((id) => ({
      id,
      chosen: id === subject,
      status: status_of(id, liuyi_d, this.study),
      tishi: Tools.get_tishi(liuyi_d[id] ? exchange_dot(id) : unlock_dot(id)),
    }))
    this.currentState = opened ? '' : 'locked'
    this.draw_subject(subject, opened)
    // One of the two parts is present at a time, and just that one is drawn.
    this.unlock_ui.present = !opened
    this.lesson_ui.present = opened
    if (opened) this.lesson_ui.fresh_pop()
    else this.unlock_ui.fresh_pop()
  }

  private get study() {
    return retrv('NSFProxy')
  }

  private draw_subject(subject: number, opened: boolean): void {
    const [name = '', text = ''] = Lang.study_subjects[subject] ?? []
    // Closed, subject 6 is drawn in stars and subject 7 as a grey picture; once open, both show
    // the picture in colour.
    const in_stars = !opened && subject <= LAST_IN_THE_STARS
    this.icon_p.source = picture_of(subject)
    this.icon_p.visible = !in_stars
    oz_grayfy(this.icon_p, opened)
    this.name_t.text = name
    this.text_t.text = text
    this.stars_ui.present = in_stars
    if (in_stars) this.stars_ui.fresh_pop()
    // A subject with nothing to exchange has no button. One that is still closed shows it dimmed,
    // without a dot, and a tap then tells why.
    this.exchange_b.visible = exchanges_of(subject).length > 0
    this.exchange_b.dimmed = !opened
    set_tishi(this.exchange_b, opened && Tools.get_tishi(exchange_dot(subject)))
  }

  private show_tab(tab: number): void {
    // Changing the tab chooses its first subject, or 0 if it has none; the redraw finds the tab
    // from there.
    this.study.curr_xz_kemu_id = subjects_of(tab)[0] ?? 0
    this.fresh_cview()
  }

  /** While an outcome waits she stays with its subject. */
  private refuses(tab: number): boolean {
    // Asked before the outcome, so a tab that is not open yet is refused without the words about a
    // waiting outcome.
    if (tab === SPIRITS && !Tools.check_fun_open(MODULE_NAME.elf_nsf)) return true
    if (this.study.need_save) Tools.float(Lang.nsf034)
    return this.study.need_save
  }

  /** Asks first when the outcome of a lesson would be lost. */
  private leave(go: () => void): void {
    // The outcome is given up before going on, so that the next screen or subject is not drawn
    // with it. If she declines, neither happens.
    const give_up = () => {
      this.study.give_up_attr()
      go()
    }
    if (this.study.need_save) Tools.ask_first(Lang.nsf014, give_up)
    else go()
  }

  private choose({ id, chosen, status }: KemuData): void {
    // Just wkqi is turned away, with the reason. Other closed subjects can be chosen, which is how
    // she gets to their conditions. A tap on the chosen one does nothing and so does not ask about
    // the outcome.
    if (status === nsfstatus.wkqi) Tools.float(why_closed(id))
    else if (!chosen)
      this.leave(() => {
        this.study.curr_xz_kemu_id = id
        this.fresh_cview()
      })
  }

  private open_exchange(): void {
    // The button may be tapped while dimmed, so whether the subject is open is checked here again.
    const { curr_xz_kemu_id: kemu_id, liuyi_d } = this.study
    if (liuyi_d[kemu_id]) Tools.pop_view('NSFDHuanView', { kemu_id })
    else Tools.float(Lang.nsf033)
  }

  private celebrate(): void {
    // Redrawn first, so that the effect plays over the new state. Nothing waits for its end, hence
    // the empty last step.
    this.fresh_cview()
    play_then(this, { name: 'bcgxiao', on: this.subject_g }, () => undefined)
  }
}
