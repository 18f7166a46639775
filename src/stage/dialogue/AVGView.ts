/*
 * Plays a script line by line. `show_next` takes the next line from the proxy, sets scene, figure
 * and voice, and starts the typewriter. `written`, `spoken` and the end of a banner then report
 * back, and `check_next` decides whether the automatic mode may go on. Taps, answers, small scenes
 * and notices all lead back to `show_next`. When no line is left, `end` closes the view, tells how
 * it ended and opens the next waiting dialogue.
 */
import type { Mediator, Notification } from '#core/facade/facade'
import { find_proxy, retrv } from '#core/facade/proxies'
import { OZ_MARK } from '#core/names/common'
import { itemtype } from '#core/names/items'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NOTICE } from '#core/names/notices'
import { OZ_AVG } from '#core/names/stage'
import { SOUND_TYPE } from '#core/names/views'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { resource } from '#core/tools/exists'
import { get_item_num } from '#core/tools/owned'
import { Tools } from '#core/tools/Tools'
import { view_queue } from '#core/views/view_queue'
import type { TouchEvent } from '#engine/display/TouchEvent'
import type { ListEvent } from '#engine/kit/ListEvent'
import { Picture } from '#engine/pictures/Picture'
import type { TextRun } from '#engine/text/look'
import { hold_news } from '#palace/state/hall/hold_news'
import { popup } from '#ui/base/view'
import { colors } from '#ui/theme/colors'
import { FBAVGUI } from '../common/FBAVGUI'
import type { AVGProxy } from '../state/AVGProxy'
import { format_avg } from '../state/scripts/figures'
import { ROLE, type ScriptLine } from '../state/scripts/line'
import type { DialogueParam, Subject } from '../state/scripts/param'
import { coloured, format_cw, words_of } from '../state/scripts/slots'
import { AVGTools } from './AVGTools'
import skin from './AVGView.skin.xml'
import { type Banner, banner_of, book_skill } from './banner'
import { type Option, options_of } from './choices'
import { type Ending, tell_end } from './ending'
import { INTERLUDES } from './interludes'
import { OptionRender } from './OptionRender'
import { keep_pace, kept_pace, PAUSES } from './pace'
import { story_tables } from './story_tables'

const FADE = 300
const SCENE = { bottom: 0, horizontalCenter: 0, height: 1560, alpha: 0 }
const BANNER_AWAY = -326
const BANNER_STAYS = 1300
/** A voice that never tells of its end is waited for so long. */
const LONGEST_VOICE = 8000
/** Within this time a second tap on an answer is a slip. */
const SLIP = 500
/** Lines with more breaks than this are written smaller. */
const ROOMY_BREAKS = 2
/** The item whose count a kind of dialogue shows. */
const COUNTED: Partial<Record<OZ_AVG, number>> = { [OZ_AVG.SHQ]: OZ_ITEM.hhs, [OZ_AVG.ZY]: OZ_ITEM.zyjl }
/** A child and a spirit stand behind the answers that they wait for: so high are those. */
const COVERS: Record<string, number> = { xingge: 320, zhuoyao: 408 }
const CATCHING_GUIDE = { mark: 20, id: 650, left: 19 }

/** A dialogue: its lines are written one after the other, with who speaks and where. */
export class AVGView extends popup(skin)<DialogueParam> implements Mediator {
  static override readonly oz_support = (param: DialogueParam = {}) =>
    [...story_tables(param), 'SYSFZINFO', 'ZHAOJIANSCENE'].map((table) => `api.${table}`)
  static override readonly oz_pictures = (param?: DialogueParam) => retrv('AVGProxy').get_dyn_arr({ param })

  override fullcover = true
  override eject = 0
  /** The typewriter reads it. */
  auto_speed = 1

  private auto_mode = false
  private auto_timer = 0
  private can_skip = true
  /** The line that is shown, and what it still waits for: its words, its voice, a banner or a scene. */
  private api: ScriptLine = {}
  /**
   * The whole text of the line while it is being written, and empty afterwards. It also tells this
   * view's typewriter notice from others.
   */
  private wait_txt = ''
  private wait_yuyin = ''
  /**
   * True while taps and the automatic mode are held back: before the first line, during a banner
   * and during a small scene.
   */
  private wait_skip = true
  private just_chose = false
  private cur_scene = ''
  /**
   * By figure, without its face, and kept from line to line until a command resets it.
   */
  private readonly role_scale = new Map<string, number>()
  /**
   * The classes of the scenes shown so far, with repeats, so that a scene can learn how often it
   * came before.
   */
  private readonly interludes: unknown[] = []
  private readonly duihua_arr: TextRun[][] = []

  private get script(): AVGProxy {
    return retrv('AVGProxy')
  }

  private get param(): DialogueParam {
    // Read from the proxy at each use, so that it is the running script's and not the one the view
    // was opened with.
    return this.script.avg_data
  }

  override init_view_by_type(): void {
    this.opt_list.renderer = OptionRender
    this.oz_evter(this.opt_list, 'itemTap', this.opt_click)
    this.oz_evter(this.tap_r, 'touchTap', this.tapped)
    this.oz_evter(this.review_b, 'touchTap', this.review)
    this.oz_evter(this.zd_b, 'touchTap', this.change_zd)
    this.oz_evter(this.bs_b, 'touchTap', this.next_speed)
    this.oz_mediator(this)
    hold_news(true)
    // Has to come before `init_speed`, which looks at whether the speed buttons are present.
    this.preload_fb_setting()
    this.init_speed()

    const { type, id = 0 } = this.param
    // A stage's story first shows its names and starts with AVG_START; other dialogues start at
    // once.
    const stage = type === OZ_AVG.FB ? ApiTool.getStageNode({ id }) : undefined
    // A dialogue without a line ends like any other, once it is open.
    if (!this.script.avg_jqs.length) this.oz_time(this.show_next, this, 0)
    else if (stage) this.addChild(new FBAVGUI(stage.ChapterName, stage.StageName))
    else this.show_next()
  }

  override on_remove(): void {
    hold_news(false)
  }

  override fresh_cview(param?: DialogueParam): void {
    // A dialogue asked for while this one is open waits in the queue, and `end` takes it from
    // there.
    if (param) this.script.queued.push(param)
  }

  listNotificationInterests(): readonly string[] {
    const { TYPEWRITER_OVER, SHICONG_YUYIN_OVER, AVG_START, AVG_HUDONG, AVG_FRESH, ITEM_NUM_CHANGED } = OZ_NOTICE
    return [TYPEWRITER_OVER, SHICONG_YUYIN_OVER, AVG_START, AVG_HUDONG, AVG_FRESH, ITEM_NUM_CHANGED]
  }

  handleNotification({ name, body, type }: Notification): void {
    // Compared with the text being written, so a typewriter elsewhere cannot finish this line.
    if (name === OZ_NOTICE.TYPEWRITER_OVER && this.wait_txt && body === this.wait_txt) this.written()
    if (name === OZ_NOTICE.SHICONG_YUYIN_OVER && body === this.wait_yuyin) this.spoken()
    // The content is hidden only before the first line, so a later AVG_START cannot skip one.
    if (name === OZ_NOTICE.AVG_START && !this.con_g.visible) this.show_next()
    if (name === OZ_NOTICE.AVG_HUDONG) this.reset_avg(body as { no_black?: boolean } | undefined)
    if (name === OZ_NOTICE.ITEM_NUM_CHANGED) this.fresh_wqj()
    if (name !== OZ_NOTICE.AVG_FRESH) return
    if (type === OZ_AVG.AVG_T_JYSJ) this.fresh_jysj(body as Subject)
    else if (type === OZ_AVG.AVG_T_GUIDE) this.play(this.param)
    else if (type === OZ_AVG.AVG_ZY_FRESH) this.play(body as DialogueParam)
    else if (type === 'AVGHuiGuView') this.init_speed()
    else this.show_next()
  }

  private preload_fb_setting(): void {
    const { skip, auto, scene_p } = this.script.avg_jqs[0] ?? {}
    const { type, no_close, cancel, request_exit } = this.param
    const asks_server = type === OZ_AVG.ZY || type === OZ_AVG.ZNXG
    // The first line decides for the whole script whether it can be skipped or sped up. Only 0
    // forbids it; a missing value allows it.
    this.can_skip = this.ok_b.present = skip !== 0
    this.speed_g.present = auto !== 0
    this.close_b.visible = !no_close && (!!cancel || !!request_exit || asks_server)
    this.con_g.visible = false
    this.show_place(scene_p)
  }

  /** Goes on with another script. */
  private play(param: DialogueParam): void {
    this.script.get_dyn_arr({ param })
    this.show_next()
  }

  show_next(): void {
    const line = this.script.avg_jqs.shift()
    // Without this, a tap just before the automatic step would be followed by that step, and the
    // new line would be passed over.
    this.oz_remove_time(this.auto_timer)
    if (!line) {
      this.end('read')
      return
    }
    this.api = line
    this.opt_list.data = []
    this.ok_b.present = this.can_skip
    this.con_g.visible = true
    // Cleared before the banner is looked for, as `show_skill` sets it again.
    this.wait_skip = false
    book_skill(line)
    const banner = line.skill_type && banner_of(line, this.param)
    if (banner) this.show_skill(banner)
    // The awards handed over with the dialogue show on its last line only, and only if that line
    // has none of its own.
    const handed_over = this.script.avg_jqs.length ? undefined : this.param.awards
    this.awards_ui.set_data(banner?.no_awards ? [] : (line.skill_awards ?? handed_over))
    this.show_place(line.scene_p)
    this.check_texiao(line)
    this.fresh_wqj()
    // Comes before `write`: a line without words is finished at once, and the automatic mode then
    // has to know whether a voice is sounding.
    this.speak(line.yuyin)
    const { uname = '' } = line
    const speaker = format_cw(uname, this.param)
    // Her own name stands in the typeface of the names that people give.
    this.speaker_t.fontFamily = speaker === uname ? 'title' : 'body'
    this.write(speaker, banner?.words ?? words_of(line, this.param))
  }

  private show_place(scene = ''): void {
    if (!scene || scene === this.cur_scene) return
    this.cur_scene = scene
    // The old scene stays beneath until the new one is opaque. Each picture removes only the one
    // before it, so quick changes from A to B to C still leave just C.
    const old = this.bg_g.children.at(-1)
    const picture = this.bg_g.addChild(Object.assign(new Picture(scene), SCENE))
    this.oz_tween(picture)
      .to({ alpha: 1 }, FADE)
      .call(() => old?.removeSelf())
  }

  /** A figure that is told to come closer does so with its next line. */
  private check_texiao({ avatar = '', role_p: role, command = '', opt = '' }: ScriptLine): void {
    // "11101_2?x" gives "11101", so all faces of a figure share one scale.
    const [who = ''] = String(avatar).split(/[_?]/)
    this.role_ui.set_data({ role, ss: this.role_scale.get(who), cover: COVERS[opt] })
    if (command.includes('avatar_add')) this.role_scale.set(who, 1.2)
    else if (command.includes('avatar_rest')) this.role_scale.delete(who)
    AVGTools.check_texiao(this, command)
  }

  private speak(voice = ''): void {
    // A voice without a file is not waited for, since nothing would report its end.
    this.wait_yuyin = voice && resource.has(`${voice}_mp3`) ? voice : ''
    if (this.wait_yuyin) Tools.notice(OZ_NOTICE.PLAY_MUSIC, { name: voice, type: SOUND_TYPE.yuyin })
  }

  private write(name: string, words: TextRun[]): void {
    this.speaker_t.text = name
    this.speaker_g.visible = !!name
    this.more_p.visible = false
    this.remember(name, words)
    this.wait_txt = words.map(({ text }) => text).join('')
    // Four rows have 3 breaks, more than 2, and are written in size 26 instead of 30.
    const crowded = this.wait_txt.split('\n').length - 1 > ROOMY_BREAKS
    const look = { size: crowded ? 26 : 30, textColor: name ? colors.ivory : colors.softIvory }
    // A run's own style goes last and wins over the common look.
    const text = words.map((run) => ({ ...run, style: { ...look, ...run.style } }))
    this.word_ui.set_data({ text, lineSpacing: crowded ? 10 : 16, speed: this.auto_speed, stopPro: true })
    // Empty words cannot wait for the typewriter's notice, which is ignored while `wait_txt` is
    // empty.
    if (this.wait_txt) this.word_ui.start_play()
    else this.written()
  }

  private remember(name: string, words: TextRun[]): void {
    // The name is a run of its own in front, so the words begin at index 1; `opt_click` relies on
    // that.
    if (name) this.duihua_arr.push([coloured(`${name}\n`, colors.red), ...words])
    else this.duihua_arr.push(words.map(({ text = '' }) => coloured(String(text), colors.softInk)))
  }

  private written(): void {
    // Cleared first, because `check_next` below takes a remaining text for an unfinished line.
    this.wait_txt = ''
    this.opt_list.data = options_of(this.api, this.param)
    this.more_p.visible = !this.opt_list.data.length
    // An open question cannot be skipped; `show_next` brings the button back.
    if (this.opt_list.data.length) this.ok_b.present = false
    if (this.api.opt === 'zhuoyao') this.oz_time(ask_catching_guide, this, 0)
    this.check_next()
  }

  private spoken(): void {
    this.wait_yuyin = ''
    this.check_next()
  }

  private get is_done(): boolean {
    // The voice is left out on purpose: a tap may go on while it still sounds, and only the
    // automatic mode waits for it.
    return !this.wait_txt && !this.wait_skip && !this.opt_list.data.length
  }

  /** The automatic mode goes on once nothing is waited for. It never chooses. */
  private check_next(): void {
    this.oz_remove_time(this.auto_timer)
    if (!this.auto_mode || !this.is_done) return
    // While a voice sounds the long wait is set. `spoken` comes back here, drops it and sets the
    // short pause for the current speed.
    this.auto_timer = this.oz_time(this.go_on, this, this.wait_yuyin ? LONGEST_VOICE : (PAUSES[this.auto_speed] ?? 0))
  }

  private tapped(): void {
    if (this.wait_skip) return
    // The first tap completes the words. Another one is needed to go on, and it does nothing while
    // answers are open.
    if (this.wait_txt) this.word_ui.show_all()
    else if (this.is_done) this.go_on()
  }

  /** After a line comes its small scene, if it has one. */
  private go_on(): void {
    const Interlude = this.api.hudong && INTERLUDES[this.api.hudong]
    if (!Interlude) {
      this.show_next()
      return
    }
    this.oz_remove_time(this.auto_timer)
    // Holds taps and the automatic mode until AVG_HUDONG arrives; `show_next` then lets them go.
    this.wait_skip = true
    // Counted before this one is added: a scene gets 0 the first time and 1 the second.
    const before = this.interludes.filter((Shown) => Shown === Interlude).length
    this.interludes.push(Interlude)
    this.hudong_g.addChild(new Interlude(before)).fresh_pop()
  }

  private reset_avg({ no_black = false } = {}): void {
    // A notice that comes when no small scene is open must not move the story on.
    if (!this.hudong_g.numChildren) return
    this.hudong_g.removeChildren()
    if (!no_black) AVGTools.check_texiao(this, 'black')
    this.show_next()
  }

  private show_skill({ head, title }: Banner): void {
    // Holds the line for the banner's 300 + 1300 + 300 = 1900 ms. The words may be finished
    // earlier, so `check_next` is asked again at the end.
    this.wait_skip = this.jn_g.visible = true
    this.jntx_p.source = head
    this.jnname_t.text = title
    this.oz_tween(this.jn_g)
      .to({ left: 0 }, FADE)
      .wait(BANNER_STAYS)
      .to({ left: BANNER_AWAY }, FADE)
      .call(() => {
        this.wait_skip = this.jn_g.visible = false
        this.check_next()
      })
  }

  private fresh_wqj(): void {
    const item = this.param.type && COUNTED[this.param.type]
    const name = item && Tools.get_item_name(itemtype.ITEM, item)
    const charm = this.api.meili === undefined ? '' : Tools.format(Lang.avg_charm, this.api.meili)
    // The counted item goes before the charm. If there is neither, the text is empty and the group
    // is hidden.
    this.count_t.text = item && name ? `${name} ×${get_item_num(item)}` : charm
    this.count_g.visible = !!this.count_t.text
  }

  private opt_click({ item }: ListEvent<Option>): void {
    if (!item || this.just_chose) return
    // Set before the answer acts, as the next line may bring new answers under the same finger
    // within 500 ms.
    this.just_chose = true
    this.oz_time(() => Object.assign(this, { just_chose: false }), this, SLIP)
    // Compared as the same object, not by its text: an answer whose words were just remembered is
    // not written down twice.
    if (this.duihua_arr.at(-1)?.[1] !== item.textflow[0]) this.remember(Lang.p0139, item.textflow)
    item.choose(this)
  }

  branch(next: string): void {
    // Without a further script the story simply goes on with the lines that are left.
    if (next) this.script.push_apis(next)
    this.show_next()
  }

  /** The child has taken the answer to heart. */
  private fresh_jysj({ avatar, zhuangtai: hzstate, sex }: Subject): void {
    const yuyin = `xsyd_${sex === 1 ? 121 : 120}`
    // Replaces all lines that were left with this single one, so the dialogue ends after it.
    this.script.avg_jqs = format_avg([{ uname: ROLE, content: Lang.hzs60, avatar, hzstate, yuyin }], this.param)
    this.show_next()
  }

  private init_speed(): void {
    // Where the speed buttons are missing, the kept pace is not used: speed 1, and no automatic
    // mode.
    const { speed, auto } = this.speed_g.present ? kept_pace() : { speed: 1, auto: false }
    this.set_pace(speed, auto)
  }

  private set_pace(speed: number, auto: boolean): void {
    this.auto_speed = speed
    this.auto_mode = auto
    this.word_ui.change_speed(speed)
    this.bs_t.text = `x${speed}`
    this.zd_t.text = Lang.avg6[auto ? 1 : 0]
    this.zd_t.textColor = auto ? colors.gold : colors.ivory
    // A change takes effect on the present line: the running timer is dropped and, if the mode is
    // on, set anew with the new pause.
    this.check_next()
  }

  private change_zd(): void {
    this.set_pace(this.auto_speed, !this.auto_mode)
    keep_pace('mode', Number(this.auto_mode))
    Tools.float(this.auto_mode ? Lang.avg7 : Lang.avg8)
  }

  private next_speed(): void {
    // Goes up as long as PAUSES has the next speed and then returns to 1: with the keys 1 to 3 it
    // runs 1, 2, 3, 1.
    this.set_pace(this.auto_speed + 1 in PAUSES ? this.auto_speed + 1 : 1, this.auto_mode)
    keep_pace('speed', this.auto_speed)
  }

  /** The story waits while she reads back. */
  private review(): void {
    // Switched off without `keep_pace`, so the player's choice stays kept and `init_speed`
    // restores it when the review closes.
    this.set_pace(this.auto_speed, false)
    Tools.pop_view('AVGHuiGuView', { said: this.duihua_arr })
  }

  override btn_click({ currentTarget }: TouchEvent): void {
    this.end(currentTarget === this.ok_b ? 'skipped' : 'closed')
  }

  /** Goes without a word: a battle follows. */
  leave_avg(): void {
    this.wait_txt = ''
    // Lines that were never shown still have their skills booked, so skipping loses none. The same
    // step empties the script.
    for (const line of this.script.avg_jqs.splice(0)) book_skill(line)
    this.close_self()
  }

  private end(how: Ending): void {
    // Held on to before leaving, since the getter reads the proxy and `tell_end` may start another
    // dialogue there.
    const { param } = this
    this.leave_avg()
    tell_end(param, how)
    // If the end has opened a dialogue itself, those that wait follow that one.
    const next = view_queue.loadScreen !== AVGView.S_NAME && this.script.queued.shift()
    if (next) Tools.pop_view('AVGView', next)
  }
}

function ask_catching_guide(): void {
  // Asks for the guide only if mark, guide and remaining step all agree; without a GuideProxy
  // nothing happens.
  const guide = find_proxy('GuideProxy')
  const { mark, id, left } = CATCHING_GUIDE
  if (OZ_MARK.IN_GUIDE === mark && guide?.guide_id === id && guide.left_guide_step === left)
    Tools.notice(OZ_NOTICE.GET_GUIDE)
}
