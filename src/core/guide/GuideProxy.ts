import { build } from '#core/config/build'
import { uploadLaunchStep } from '#core/host/external'
import { UserBehaviourField } from '#core/names/channels'
import { OZ_MARK } from '#core/names/common'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { OZ_AVG } from '#core/names/stage'
import { ApiTool } from '#core/tables/ApiTool'
import { load_table } from '#core/tables/load'
import { fronts } from '#core/tools/fronts'
import type { AnyView, ViewName } from '#core/views/names'
import { GuideSteps } from './GuideSteps'
import { FIRST_HOURS, is_guided } from './new_player'
import { Practice } from './practice'
import { choose_pupil, companion, has_heroes, without_done } from './special'
import {
  type Condition,
  chapter_of,
  condition_of,
  first_hours,
  first_of_group,
  type GuideRow,
  has_reached,
  is_due,
  is_met,
  is_playable,
  next_id,
  playable_from,
  resume_id,
  row_of,
  row_type,
  steps_of,
} from './steps'

const MODULE = 20
const OVER = -1
const HOME = 'MainScreen'

const TABLES = ['GUIDEINFO', 'GUIDESTEP'] as const
/** Scenes that only lead into the game. */
const ON_THE_WAY: readonly string[] = ['', 'StartScreen', 'GuideSelectScreen', 'GuideNewAniScreen']
/** Who comes into the game passes her home first: her heroes and her bag are loaded with it. */
const way_to = (scene: string) =>
  (ON_THE_WAY.includes(build.CURR_SCENE_ID) && !ON_THE_WAY.includes(scene) ? HOME : scene) as AnyView
/** The steps of this row begin again as often as they are asked for. */
const REPEATED = 'm_yxd_js'
/** After this row, animations begin behind their first pictures. */
const PROLOGUE = 6
const PICTURES = 5

/** The rows that lead to a function, when it opens or after a defeat. */
const LESSONS: Readonly<Record<string, readonly string[]>> = {
  zbei: ['m_equip', 'p_wear'],
  sctpo: ['m_star', 'p_star'],
  jyfben: ['m_elite'],
  xuxiu: ['m_draw'],
}

/** Where to go on: behind the step `touch` of the row that plays `gkey`. */
export interface Skipping {
  gkey?: string
  touch?: string
  get_guide?: boolean
  gid?: number
  comp_guide?: boolean
}

/**
 * Which module guide is to begin, by its id, its key, or else by what it waits for. It begins only when what has happened
 * is what it waits for.
 */
export interface Opening {
  id?: number
  jqid?: string | number
  cond?: Condition
}

/** Leads a new player through her first hours, and later teaches the functions that open. */
export class GuideProxy extends GuideSteps {
  /** The row after which the player stopped; 0 at the very beginning. */
  start_id = 0
  /** The companion whom the player chose: 302 or 301. */
  slt_role = 302
  /** The row that is played. */
  c_guide_id = 0
  /** Module guides that the player has seen, and those that are still to come. */
  m_guide_ids: number[] = []
  need_guide_ids: number[] = []

  /** Nothing is taught to a player whose progress the server does not tell. */
  #known = false
  #loading = false
  readonly #practice = new Practice()

  get guide_id(): number {
    return this.c_guide_id
  }

  /** The chosen companion: the portrait, and the names. */
  get slt_info(): { res: number; name: string; rname: string } {
    const { hero_name = '', feizi_name = '' } = ApiTool.getAPINode('SYSFZINFO', { id: this.slt_role }) ?? {}
    return { res: this.slt_role, name: hero_name, rname: feizi_name }
  }

  /** What the server knows: the last row that is done, the companion, the module guides. */
  init_guide_info(start?: number, branch?: number, done: readonly number[] = []): void {
    this.#known = true
    this.forget()
    this.start_id = Number(start) || 0
    this.slt_role = Number(branch) || 302
    this.m_guide_ids = done.map(Number)
    this.c_guide_id = 0
    if (this.#has_tables) this.#begin()
  }

  get #has_tables(): boolean {
    return TABLES.every((name) => ApiTool.getAPI2(name))
  }

  async #load(sname?: string): Promise<void> {
    if (this.#loading) return
    this.#loading = true
    const files = TABLES.filter((name) => !ApiTool.getAPI2(name)).map((name) => ApiTool.source(name)?.bundle || name)
    await Promise.all(files.map(load_table))
    this.#loading = false
    if (this.#has_tables) {
      this.#begin()
      this.get_guide({ sname })
    } else if (OZ_MARK.IN_GUIDE) this.stop_guide()
  }

  /** The row of her first hours that comes next, if she is far enough for it. */
  #find_place(): number {
    const stopped = row_of(this.start_id)
    const row = playable_from(stopped ? resume_id(stopped) : this.start_id || 1)
    return row && this.#is_open(row) ? row.id : OVER
  }

  #begin(): void {
    this.c_guide_id = this.#find_place()
    if (this.start_id === 1) this.start_id = 0
    const early = first_hours()
    const modules = ApiTool.getAPI('GUIDEINFO').filter(({ id }) => !early.includes(id))
    this.need_guide_ids = modules
      .filter((each) => first_of_group(each) === each && !this.m_guide_ids.includes(each.id))
      .map(({ id }) => id)
  }

  #is_open(row: GuideRow): boolean {
    const condition = condition_of(row)
    return !condition || this.check_condition_guide(condition)
  }

  // What shows next

  /** Shows what comes next. `sname`: that screen is ready and asks for its step; at home, functions that have opened are taught. */
  override get_guide({ sname }: { sname?: string | undefined } = {}): void {
    if (!this.#known || this.wait_obj) return
    if (!this.#has_tables) void this.#load(sname)
    else if (!OZ_MARK.IN_GUIDE) {
      if (sname === HOME && !this.go_on()) this.check_open_model(true)
    } else if (this.c_step) fronts.notice(OZ_NOTICE.SHOW_GUIDE, this.c_step)
    else this.#play(sname)
  }

  /** Her first hours have waited for a stage: once it is won, they go on. Answers whether they do. */
  go_on(): boolean {
    if (!this.#known || OZ_MARK.IN_GUIDE || !this.#has_tables) return false
    const id = this.#find_place()
    if (id === OVER) return false
    this.forget()
    this.c_guide_id = id
    OZ_MARK.IN_GUIDE = FIRST_HOURS
    this.get_guide()
    return true
  }

  #play(sname?: string): void {
    const row = row_of(this.c_guide_id)
    if (!row) this.stop_guide()
    else if (row.type === row_type.animation) this.#animate(row)
    else if (!this.c_steps && row.scene !== build.CURR_SCENE_ID) fronts.scene_change(way_to(row.scene))
    else if (row.type === row_type.talk || row.type === row_type.prologue) this.#tell(row)
    else this.#point(row, sname)
  }

  #animate({ jqid }: GuideRow): void {
    const later = this.guide_id > PROLOGUE && { skil_step: PICTURES }
    fronts.notice(OZ_NOTICE.SHOW_GUIDE)
    fronts.scene_change('GuideNewAniScreen', { jqid: String(jqid), ...later })
  }

  #tell(row: GuideRow): void {
    fronts.notice(OZ_NOTICE.SHOW_GUIDE)
    if (row.type === row_type.prologue) {
      const tale = { jqid: row.jqid, success: () => fronts.notice(OZ_NOTICE.NEXT_GUIDE) }
      fronts.pop_view('PrologueEffectView', { success: () => fronts.pop_view('GuideAniView', tale) })
      return
    }
    const cd = chapter_of(row, this.slt_role)
    const api = { name: 'guide_juqing', key: 'chapter', value: cd }
    const { res: avatar } = this.slt_info
    const success = () => fronts.notice(OZ_NOTICE.NEXT_GUIDE)
    fronts.pop_view('AVGView', { cd, id: row.id, type: OZ_AVG.GUIDE, avatar, api, success })
  }

  /** A step points into a view. Other views that ask meanwhile get nothing. */
  #point(row: GuideRow, sname?: string): void {
    if (!this.c_steps?.length && row.jqid === REPEATED) this.c_steps = undefined
    this.c_steps ??= steps_of(row)
    const [first] = this.c_steps
    if (sname && first && first.scene !== sname) {
      fronts.notice(OZ_NOTICE.SHOW_GUIDE)
      return
    }
    this.c_steps = without_done(row, this.c_steps)
    this.c_step = this.c_steps.shift()
    if (!this.c_steps.length && companion.should_have_joined(row)) this.skip_txl_guide()
    else if (this.c_step) fronts.notice(OZ_NOTICE.SHOW_GUIDE, this.c_step)
    else this.next_guide()
  }

  // Rows and their ends

  /** The row is done. `fields` are told to the server. */
  override next_guide(fields?: { slt?: number }): void {
    if (!OZ_MARK.IN_GUIDE) return
    const done = row_of(this.c_guide_id)
    this.comp_guide(fields)
    this.forget()
    if (done && Practice.concerns(done)) {
      this.#practise(done)
      return
    }
    const row = playable_from(next_id(this.c_guide_id))
    if (row && this.#is_open(row)) {
      this.c_guide_id = row.id
      this.get_guide()
      return
    }
    this.stop_guide()
    for (const step of [UserBehaviourField.guideEnd, UserBehaviourField.end]) uploadLaunchStep(step, 1)
  }

  /** Remembers that the row is done. */
  comp_guide(fields: { slt?: number } = {}): void {
    const { c_guide_id: id } = this
    if (fields.slt) this.slt_role = fields.slt
    if (is_guided()) {
      this.start_id = id
      fronts.cs_data({ t: OZ_NETS.CS_GUIDE_STEP, yd_id: id, ...fields })
    }
    if (OZ_MARK.IN_GUIDE !== MODULE) return
    if (this.specal_moudle_guide.includes(id)) this.upload_moulde_guide(id)
    this.#learn(id)
  }

  #learn(id: number): void {
    this.m_guide_ids = [...new Set([...this.m_guide_ids, id])]
    this.need_guide_ids = this.need_guide_ids.filter((needed) => needed !== id)
  }

  /** Goes on elsewhere; without a body, behind the next step. */
  skip_guide(to?: Skipping): void {
    if (!OZ_MARK.IN_GUIDE) return
    if (to?.comp_guide) this.comp_guide()
    const row = to && ApiTool.getAPINode('GUIDEINFO', { jqid: to.gkey ?? '' })
    if (row) {
      this.forget()
      this.c_guide_id = to.gid ?? row.id
      const steps = steps_of(row)
      const place = to.touch ? steps.findIndex(({ touchrect }) => touchrect === to.touch) + 1 : 0
      if (row.type !== row_type.talk) this.c_steps = steps.slice(place)
      if (row.type === row_type.talk || to.get_guide) {
        this.get_guide()
        return
      }
    } else if (!to) this.c_steps?.shift()
    if (!this.c_steps?.length) this.next_guide()
  }

  /** She has lost a battle of the story: as long as she is new, she is led to what makes her stronger. */
  after_defeat(): void {
    const row = this.#known && !OZ_MARK.IN_GUIDE && this.#has_tables && this.#practice.begin()
    if (!row) return
    this.forget()
    this.c_guide_id = row.id
    OZ_MARK.IN_GUIDE = MODULE
    this.get_guide()
  }

  /** What she could do meanwhile may be done, or impossible: in a practice something else comes then. */
  override repeat_step(): void {
    if (Practice.concerns(row_of(this.c_guide_id))) this.next_guide()
    else super.repeat_step()
  }

  override repeat_row(): void {
    if (Practice.concerns(row_of(this.c_guide_id))) this.next_guide()
    else super.repeat_row()
  }

  override pass_step(): void {
    if (Practice.concerns(row_of(this.c_guide_id))) this.next_guide()
    else super.pass_step()
  }

  #practise(done: GuideRow): void {
    const { row, growth } = this.#practice.next(done) ?? {}
    if (!row) {
      this.stop_guide()
      return
    }
    this.c_guide_id = row.id
    const here = row.scene === build.CURR_SCENE_ID
    if (growth) fronts.scene_change(row.scene as AnyView, growth.at)
    // A scene that opens asks by itself.
    if (here || !growth) this.get_guide()
  }

  /** The player needs no more of this explanation. In her first hours the next one follows, if she is far enough for it. */
  leave_guide(): void {
    if (is_guided()) {
      this.next_guide()
      return
    }
    this.comp_guide()
    this.stop_guide()
  }

  /** The guide is over, or cannot go on. */
  stop_guide(): void {
    this.forget()
    OZ_MARK.IN_GUIDE = 0
    fronts.notice(OZ_NOTICE.REMOVE_GUIDE)
    fronts.notice(OZ_NOTICE.CHECK_MAIN_ALERT)
    if (ON_THE_WAY.includes(build.CURR_SCENE_ID)) fronts.scene_change(HOME)
  }

  // Module guides

  /** Those of which the server hears when they end: who leaves them half way begins anew. */
  get specal_moudle_guide(): number[] {
    return this.need_guide_ids.filter((id) => !row_of(id)?.can_skip)
  }

  /** Was it seen, or is there nothing to see? */
  check_m_guide_by_id(id: number | string): boolean {
    return !this.need_guide_ids.includes(Number(id))
  }

  /** Has she been led to that function, by its name in OPEN? */
  has_taught(fun: string): boolean {
    const lessons = LESSONS[fun] ?? []
    return lessons.some((jqid) => this.m_guide_ids.includes(ApiTool.getAPINode('GUIDEINFO', { jqid })?.id ?? 0))
  }

  moduleGuide_is_finish(id: number | string): boolean {
    return this.check_m_guide_by_id(id)
  }

  check_condition_guide(condition: Condition): boolean {
    return has_reached(condition)
  }

  /** Is a module guide due, now or by that event? With `launch` it begins. */
  check_open_model(launch = false, event?: { val: number | string }): boolean {
    if (!OZ_MARK.OPEN_MGUIDE || !has_heroes()) return false
    const rows = this.need_guide_ids.flatMap((id) => row_of(id) ?? [])
    const due = rows.find((row) => is_playable(row) && is_due(row, event))
    if (due && launch) this.open_guide({ id: due.id, cond: condition_of(due) })
    return due !== undefined
  }

  /** Begins a module guide, unless it was seen, another one runs, or something else has happened than what it waits for. */
  open_guide({ id, jqid, cond }: Opening): void {
    const named = jqid === undefined ? { condition: `${cond?.key}|${cond?.val}` } : { jqid }
    const found = ApiTool.getAPINode('GUIDEINFO', id ? { id } : named)
    const row = found && !id ? first_of_group(found) : found
    if (OZ_MARK.IN_GUIDE || !row || this.check_m_guide_by_id(row.id) || !is_playable(row)) return
    if (!is_met(row, cond)) return
    const over: ViewName[] = cond?.key === 'hz' ? ['YXDGiftView', 'ZinvGrowup', 'TaskView'] : ['TaskView']
    for (const view of over) fronts.close_pop(view)
    this.#launch(row)
  }

  #launch(row: GuideRow): void {
    if (companion.concerns(row) && this.m_guide_ids.includes(companion.last_row)) {
      this.upload_moulde_guide(row.id)
      this.#learn(row.id)
      return
    }
    this.forget()
    this.c_guide_id = row.id
    OZ_MARK.IN_GUIDE = MODULE
    choose_pupil(row)
    if (companion.concerns(row) && companion.was_refused()) {
      fronts.notice(OZ_NOTICE.SHOW_GUIDE, { gkey: 'm_ljing_4_4', skip: true })
      this.skip_txl_guide()
      return
    }
    if (row.can_skip) this.upload_moulde_guide(row.id)
    this.get_guide()
  }

  upload_moulde_guide(id: number): void {
    fronts.cs_data({ t: OZ_NETS.CS_GUIDE_RECORD, yd_id: String(id) })
  }

  /** The award before a module guide has been given. */
  Special_guide(): void {
    this.check_open_model(true)
  }

  /** A stage was won. */
  check_lj_special_guide(): void {
    this.check_net_wait({ key: 'local_notice', val: 'stage_won' })
  }

  /** The part about the hero who was to join is left out. */
  skip_txl_guide(): void {
    this.c_guide_id = companion.last_row
    this.next_guide()
  }

  skip_txl_handle(): void {
    if (this.guide_id === companion.last_row && companion.is_left_out()) this.skip_txl_guide()
  }
}
