/*
 * Shows a row of boss stages and, below it, the chosen boss with its guards, lives and fights. The
 * host passes everything in through `set_data`, and the choice itself lives in `stage_ui`. A tap
 * first passes `before_turn`, which may refuse it; `turn` then tells the host and draws again.
 */
import type { BossStanding } from '#battle/common/BossUI'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { ListEvent } from '#engine/kit/ListEvent'
import type { TextRun } from '#engine/text/look'
import { lives_at, type Raid, type RaidMode, raid_row } from '#pvp/state/raids'
import { widget } from '#ui/base/view'
import skin from './RaidUI.skin.xml'

interface RaidStanding extends Omit<BossStanding, 'countdown' | 'fights'> {
  mode: RaidMode
  raids: readonly Raid[]
  /** The last boss that she may fight, and the one that she has looked at last. */
  open: number
  stage: number
  choose(stage: number): void
  /** Why she may not even look at a boss whose turn has not come. Without it she may. */
  locked?(stage: number): string | undefined
  fights(stage: number): BossStanding['fights']
}

const GUARDS = 5

/** Bosses whose lives come back: one mode's, who are fought one after the other. */
export class RaidUI extends widget(skin) {
  private standing: RaidStanding | undefined

  set_data(standing: RaidStanding): void {
    // Read before `standing` is overwritten: only the first call hooks up `before_turn` and
    // selects the host's stage, so later updates leave her choice alone.
    const first = !this.standing
    this.standing = standing
    this.when_ready(() => {
      const { mode, raids, open, stage } = standing
      const now = Tools.s_time
      // With `open` 3, stage 4 and those above it are grey. A boss without lives shows its bare
      // name, since 0 becomes an empty string and `trim` drops the space.
      const data = raids.map((raid) => ({
        txt: `${raid_row(mode, raid.stage)?.name ?? ''} ${lives_at(mode, raid, now) || ''}`.trim(),
        type: raid.stage,
        grey: raid.stage > open,
      }))
      this.stage_ui.set_list({ data }, this.turn, this)
      if (first) this.stage_ui.on('changing', this.before_turn, this)
      if (first) this.stage_ui.selectedIndex = raids.findIndex((raid) => raid.stage === stage)
      this.draw()
    })
  }

  /** What others do meanwhile. */
  add_blows(lines: readonly TextRun[][]): void {
    this.boss.add_blows(lines)
  }

  /** The boss that she looks at. */
  get chosen(): number {
    return Number(this.stage_ui.type)
  }

  private before_turn(event: ListEvent): void {
    const stage = this.standing?.raids[event.itemIndex]?.stage ?? 0
    // The host is asked only for stages beyond `open`; if it has no `locked`, or that returns
    // nothing, she may look at the boss all the same.
    const refusal = stage > Number(this.standing?.open) ? this.standing?.locked?.(stage) : undefined
    if (!refusal) return
    event.prevent()
    Tools.float(refusal)
  }

  private turn(): void {
    this.standing?.choose(this.chosen)
    this.draw()
  }

  private draw(): void {
    const { standing, chosen: stage } = this
    const row = standing && raid_row(standing.mode, stage)
    const raid = standing?.raids.find((each) => each.stage === stage)
    this.boss.visible = !!raid
    if (!standing || !row || !raid) return
    const lives = lives_at(standing.mode, raid, Tools.s_time)
    // All figures share one state: 1 while any life is left, 0 when none is.
    const share = Number(lives > 0)
    const guards = Array.from({ length: GUARDS }, () => ({ mid: row.monster_id, share }))
    this.foes.set_data([{ mid: row.boss_id, share }, ...guards], { led: true })
    this.boss.set_boss({
      figure: undefined,
      name: row.name,
      special: lives ? `${Lang.kfjjc429}${lives}` : Lang.kfjjc434,
      sayings: row.battle_bubble.split('#'),
    })
    // The order matters: `fights` in `standing` is a function of the stage, and its result must
    // replace it after the spread. With no lives left a countdown runs to `cold_time`, and its end
    // draws again with the lives counted anew.
    this.boss.set_data({
      ...standing,
      fights: standing.fights(stage),
      countdown: lives ? undefined : { until: raid.cold_time, text: `${Lang.dns24}{0}`, done: () => this.draw() },
    })
  }
}
