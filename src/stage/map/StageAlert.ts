/*
 * Serves as the base of the popups that open before a battle. On opening it writes the stage into
 * FubenProxy, wires the buttons, and then calls the subclass's fill and fresh_saodang, in that
 * order. Later news comes in through fresh_cview. The supporter list holds the choice as a select
 * flag in its own data, and this reaches FubenProxy only through engage_supporter, so a subclass
 * has to call that before it starts the battle.
 */
import { RoleXX } from '#battle/common/RoleXX'
import { find_proxy, retrv } from '#core/facade/proxies'
import { Main } from '#core/Main'
import { lingyao_team } from '#core/names/hero'
import { MODULE_NAME } from '#core/names/modules'
import { OZ_NOTICE } from '#core/names/notices'
import { FBTYPE } from '#core/names/stage'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { TouchEvent } from '#engine/display/TouchEvent'
import type { ListEvent } from '#engine/kit/ListEvent'
import { popup } from '#ui/base/view'
import type { ItemsTipData } from '#ui/tips/ItemsTip'
import { unitIn } from '../state/battle_setup/monsters'
import type { WaveRow } from '../state/battle_setup/waves'
import type { SupporterCell } from '../state/progress/Supporters'
import skin from './StageAlert.skin.xml'
import { SupporterRender } from './SupporterRender'

export interface StageParam {
  stage: number
  stage_type?: FBTYPE
  /** The event that doubles its drops. */
  acty_id?: number
}

/** Whether it may be closed; or that runs were used; or the supporters. */
interface StageNews {
  close?: boolean
  cishu?: number
  type?: number
  list?: SupporterCell[]
}

const SLOTS = [1, 2, 3, 4, 5, 6]
const WIDTH = 576
/**
 * The lower edge of each enemy rests on this y, since y is GROUND less the height.
 */
const GROUND = 238
/** How tall enemies are shown, and how far apart at most. */
const PLAIN = 150
const BOSS = 200
const APART = 130
/** On lower stages the picture gives way. */
const LOW = 1120

/** A stage before its battle: enemies, drops, and heroes that other players lend. */
export abstract class StageAlert<P extends StageParam> extends popup(skin)<P> {
  private closable = true

  protected abstract fill(): void
  protected abstract rewards(): Omit<ItemsTipData, 'ui' | 'type'>
  protected abstract challenge(): void
  protected abstract sweep(): void
  /**
   * Writes how many runs are left; without cishu the subclass has to look the number up itself.
   */
  protected abstract fresh_saodang(cishu?: number): void

  override init_view_by_type(): void {
    const { stage, stage_type = FBTYPE.lijing } = this.adata
    const { award_b, zhuzhan_list } = this
    retrv('FubenProxy').stage_type = stage_type
    retrv('FubenProxy').cur_stage = stage
    // Cleared so that a choice made for an earlier stage does not go into this battle.
    retrv('FubenProxy').cur_sup = ''
    zhuzhan_list.renderer = SupporterRender
    this.oz_evter(zhuzhan_list, 'itemTap', this.zhuzhan_click)
    this.oz_evter(award_b, 'touchTap', () => Tools.show_tip(award_b, { type: 'items', ...this.rewards() }))
    this.oz_evter(this.tzhan_b, 'touchTap', this.challenge)
    this.oz_evter(this.sdang10_b, 'touchTap', this.sweep)
    // Hidden before fill, which shows again what this stage has, such as the speech through
    // init_enemy.
    this.guard_t.present = this.task_g.present = this.word_g.visible = this.double_g.visible = false
    this.fill()
    this.fresh_saodang()
    // A new day brings new runs.
    this.oz_mediator({
      listNotificationInterests: () => [OZ_NOTICE.TIME_CHECK],
      handleNotification: () => this.fresh_saodang(),
    })
    // Read only after fill, so that a subclass can take the group away there and spare the request
    // and the smaller picture.
    if (this.zhuzhan_g.present) retrv('FubenProxy').getZhuzhan(true)
    if (this.height < LOW && this.zhuzhan_g.present) this.lower_picture()
  }

  /**
   * Handles one piece of news a call: close goes before cishu, and cishu before list. The tests
   * against undefined let close: false and cishu: 0 count as news.
   */
  override fresh_cview({ close, cishu, list }: StageNews = {}): void {
    if (close !== undefined) this.closable = close
    else if (cishu !== undefined) this.fresh_saodang(cishu)
    else if (list) {
      this.zhuzhan_list.data = list
      this.nobody_t.visible = !list.length
    }
  }

  /** She leaves without a battle, so her supporter goes too. */
  override btn_click(event: TouchEvent): void {
    // Stands before dismiss_supporter, so that a tap while closing is barred leaves the supporter
    // in place.
    if (!this.closable) return
    retrv('FubenProxy').dismiss_supporter()
    super.btn_click(event)
  }

  /** Takes the chosen supporter into the coming battle. */
  protected engage_supporter(): void {
    const chosen = this.supporters.find(({ select }) => select)
    retrv('FubenProxy').cur_sup = chosen ? `${chosen.user_id}|1` : ''
  }

  /** The enemies of a wave in a row, their boss in the middle; one of them may have something to say. */
  protected init_enemy(wave: WaveRow, boss_slot: number, word: string): void {
    const slots = SLOTS.filter((slot) => unitIn(wave, slot) && slot !== boss_slot)
    // splice drops the fraction: among four others the boss gets index 2, the exact middle, and
    // among three index 1, half a place to the left.
    if (unitIn(wave, boss_slot)) slots.splice(slots.length / 2, 0, boss_slot)
    // Up to four enemies stand 130 apart; five close up to 576 / 5.4, about 107.
    const apart = Math.min(APART, WIDTH / (slots.length + 0.4))
    for (const [place, slot] of slots.entries()) {
      const role = new RoleXX({ mid: unitIn(wave, slot) })
      const height = slot === boss_slot ? BOSS : PLAIN
      // Centres the row in WIDTH: three enemies are shifted by -130, 0 and 130.
      const x = (WIDTH - role.width) / 2 + (place - (slots.length - 1) / 2) * apart
      // Index 0 puts a figure behind those already there. The boss goes in at the number of
      // figures added before him, so if enemy_g starts empty he ends up in front of them all.
      this.enemy_g.addChildAt(Object.assign(role, { x, y: GROUND - height, height }), slot === boss_slot ? place : 0)
    }
    this.word_t.text = word
    this.word_g.visible = !!word
  }

  private lower_picture(): void {
    this.view_g.height = 180
    this.enemy_g.scaleX = 0.72
    this.enemy_g.scaleY = 0.72
    // At a scale of 0.72 the row loses 0.28 of its width; half of that on the left keeps it in the
    // middle.
    this.enemy_g.left = WIDTH * 0.14
  }

  private get supporters(): readonly SupporterCell[] {
    return this.zhuzhan_list.data as readonly SupporterCell[]
  }

  private choose(chosen?: SupporterCell): void {
    // Makes new cells instead of changing the old ones, which zhuzhan_click relies on; without an
    // argument no one stays chosen.
    this.zhuzhan_list.data = this.supporters.map((each) => ({ ...each, select: each.user_id === chosen?.user_id }))
  }

  private zhuzhan_click({ item }: ListEvent<SupporterCell>): void {
    // True if a place of the default team holds a number other than 0.
    const spirits = find_proxy('LingYaoProxy')?.get_team(lingyao_team.default).some(Number)
    // Clears the choice first, so a second tap on the chosen one just takes it back, and a refused
    // tap leaves no one chosen. The next line can still read the old flag, because item is the
    // cell from before the copy.
    this.choose()
    if (!item || item.select) return
    if (Number(item.sid) !== Number(Main.SER_ID)) Tools.float(Lang.hefu04)
    else if (item.log) Tools.float(Lang.fb049)
    else if (spirits && Tools.check_fun_open(MODULE_NAME.elf, false))
      Tools.ask_first(Lang.elfcy035, () => this.choose(item))
    else this.choose(item)
  }
}
