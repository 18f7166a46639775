/*
 * Shows one boss: while life is left a bar measures it, and at 0 the figure fades and the mark of
 * death replaces the bar.
 */
import { row } from '#ui/base/view'
import skin from './StoryBossRender.skin.xml'

export class StoryBossRender extends row(skin)<{ id: number; life: number; whole: number }> {
  override oz_dataChanged(): void {
    if (!this.data) return
    const { id, life, whole } = this.data
    this.figure_p.source = `role${id}_png`
    this.figure_p.alpha = life ? 1 : 0.35
    this.life_bar.max = whole
    this.life_bar.value = life
    this.life_bar.visible = life > 0
    this.die_p.visible = !life
  }
}
