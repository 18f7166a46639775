/*
 * Shows an event's stages as tabs, and for the chosen one its boss with guards, their life, the
 * cost and the button to fight. set_data keeps the trial and builds the tabs; draw, fight and
 * explain then all go through `chosen`, which joins the open tab with its table row and its
 * current state. The caller decides through the trial's refusal and fight what else forbids a
 * fight and how one begins.
 */
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import type { Rows } from '#core/tables/rows/Rows'
import { awards } from '#core/tools/awards'
import { Tools } from '#core/tools/Tools'
import {
  type GodStage,
  is_cleared,
  is_recovering,
  powers,
  type StagePrize,
  shown_step,
  stage_lives,
  stage_prizes,
  stages_of,
} from '#pvp/state/god_stages'
import { widget } from '#ui/base/view'
import { amount_text, left_text } from '#ui/cells/amounts'
import skin from './GodStageUI.skin.xml'

type StageRow = Rows['ACTYSWJGSTAGE']

/** So wide is a tab that six stand side by side. */
const TAB = 108

/**
 * The stages are keyed by the same number that the table row has in `stage` and the tab carries as
 * its type.
 */
interface Trial {
  act_id: number
  stages: Readonly<Record<string, GodStage>>
  /** Of the picture with who storms them; by default as in the layout. */
  height?: number
  /** Told in place of the fight. */
  refusal(row: StageRow): string | undefined
  fight(stage: number): void
}

/**
 * Names the first award only; without one the caption stands alone.
 */
const prize_line = (caption: string, { points, award: [thing] }: StagePrize): string =>
  thing
    ? `${caption}${Tools.format(Lang.dn_prizes, '', points, Tools.get_item_name(thing.type, thing.id), thing.num)}`
    : caption

/** Who holds a stage, what they can do, and what beating them brings. */
function stage_tip(row: StageRow, step: number): string {
  const { battle, boss, guard } = stage_prizes(row, step)
  return [
    `${Lang.swjg006}${Tools.format(Lang.dn_level, row.name, step)}`,
    `${Lang.swjg007}${amount_text(powers(row, step)[0] ?? 0)}`,
    `${row.skill_name1}：${row.skill_text1}`,
    Lang.spark06,
    prize_line(Lang.swjg008, battle),
    prize_line(Lang.swjg009, boss),
    prize_line(Lang.swjg010, guard),
  ].join('\n')
}

/** The stages of an event whose bosses rise in level: rows of ACTYSWJGSTAGE with its act. */
export class GodStageUI extends widget(skin) {
  private trial: Trial | undefined

  override pre_init(): void {
    this.oz_evter(this.fight_b, 'touchTap', this.fight)
    this.oz_evter(this.tip_b, 'touchTap', this.explain)
  }

  set_data(trial: Trial): void {
    this.trial = trial
    this.when_ready(() => {
      const data = stages_of(trial.act_id).map(({ name: txt, stage: type }) => ({ txt, type }))
      this.tab_ui.set_list({ data, width: TAB }, () => this.draw())
      // Has to come before draw, which places the monsters within this height.
      if (trial.height) this.foes.height = trial.height
      this.draw()
    })
  }

  /**
   * Undefined until the trial, the row and the stage's state are all there, in which case draw,
   * fight and explain do nothing.
   */
  private get chosen() {
    const { trial } = this
    const id = Number(this.tab_ui.type)
    const row = trial && ApiTool.getAPINode('ACTYSWJGSTAGE', { act_id: trial.act_id, stage: id })
    const stage = trial?.stages[id]
    return trial && row && stage ? { trial, row, stage } : undefined
  }

  private draw(): void {
    const { chosen } = this
    if (!chosen) return
    const { trial, row, stage } = chosen
    // One moment for the whole drawing, so that the rest and the level shown cannot contradict
    // each other.
    const now = Tools.s_time
    const resting = is_recovering(stage, now)
    const cleared = is_cleared(stage)
    const full = stage_lives(trial.act_id, row.stage, stage.step_id)
    // While the stage recovers everybody counts as fallen, whatever life the record holds.
    const left = resting ? full.map(() => 0) : stage.blood
    // One id or several joined by "#": "11#12#13" becomes 11, 12 and 13, the first being the boss.
    // The lives follow the same order.
    const monsters = String(row.monster_id).split('#').map(Number)
    // With 300 of 1200 life left the share is 0.25. A missing life counts as 0, and a missing full
    // life divides by 1.
    this.foes.set_data(
      monsters.map((mid, place) => ({ mid, share: (left[place] ?? 0) / (full[place] || 1) })),
      { led: true },
    )
    this.name_t.text = Tools.format(Lang.dn_level, row.name, shown_step(stage, now))
    const sum = (lives: readonly number[]): number => lives.reduce((all, life) => all + life, 0)
    this.bar.visible = !resting
    // In percent over all of them: 600 and 200 left of 1000 and 600 make 50.
    this.bar.value = (100 * sum(left)) / (sum(full) || 1)
    this.bar.text = cleared ? Lang.dn_stage_won : left_text(sum(left), sum(full))
    // When the rest is over it draws again by itself, which brings back the monsters and the bar
    // without new data.
    this.time_t.set_data(
      resting ? { until: stage.revive_time, text: `${Lang.dns24}{0}`, done: () => this.draw() } : undefined,
    )
    const [cost] = awards.get_award(row.cost)
    this.cost_t.text = cost ? `${Tools.get_item_name(cost.type, cost.id)}×${cost.num}` : ''
    // These are the reasons that fight checks too, where a tap is told which one applies.
    this.fight_b.dimmed = resting || cleared || !!trial.refusal(row)
  }

  private fight(): void {
    const { chosen } = this
    if (!chosen) return
    const { trial, row, stage } = chosen
    // Judged anew at the tap, since the rest may have ended after the last drawing. A cleared
    // stage is named as such even if it is also recovering.
    const closed = is_cleared(stage) ? Lang.swjg041 : is_recovering(stage, Tools.s_time) ? Lang.swjg040 : undefined
    const refusal = closed ?? trial.refusal(row)
    if (refusal) Tools.float(refusal)
    else trial.fight(row.stage)
  }

  private explain(): void {
    const { chosen } = this
    if (chosen)
      Tools.show_tip(this.tip_b, {
        type: 'textscro',
        flow: [{ text: stage_tip(chosen.row, shown_step(chosen.stage, Tools.s_time)) }],
      })
  }
}
