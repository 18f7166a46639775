import type { Row } from '#core/tables/ApiTool'
import { own_look } from '#core/tools/dress'
import { EMPRESS } from '#core/tools/look_in'
import { row } from '#ui/base/view'
import { colors } from '#ui/theme/colors'
import { cleared, reached, stage_number } from '../state/stage_lines'
import skin from './FubenStageRender.skin.xml'

const EDGE = { plain: 104, current: 128, boss: 148 }
const PULSE = 900

export class FubenStageRender extends row(skin)<Row<'STAGE'>> {
  override init_render(): void {
    this.oz_tween(this.glow_p, { loop: true }).to({ alpha: 0.35 }, PULSE).to({ alpha: 1 }, PULSE)
  }

  override oz_dataChanged(): void {
    if (!this.data) return
    const { id, icon, jqid, StageName, BossPosition } = this.data
    const won = cleared(id)
    const open = reached(id)
    const current = open && !won
    const edge = BossPosition ? EDGE.boss : current ? EDGE.current : EDGE.plain
    const head = edge * (jqid ? 0.62 : 0.84)
    this.disc_g.width = edge
    this.disc_g.height = edge
    this.head_p.width = head
    this.head_p.height = head
    this.head_p.round = !jqid
    this.head_p.source = jqid ? 'thing-scroll_png' : `${icon.split('|').at(-1)}_png`
    this.face_p.source = `medallion-${current ? 'current' : BossPosition ? 'boss' : 'plain'}_png`
    this.veil_p.visible = this.lock_p.visible = !open
    this.won_p.visible = won
    this.glow_p.visible = current
    this.empress_p.source = current ? `${EMPRESS}_png?${own_look()}` : ''
    this.empress_p.x = -edge / 2 - 22
    this.name_t.text = open ? `${stage_number(id)} ${StageName}` : stage_number(id)
    this.name_t.textColor = current ? colors.gold : open ? colors.ivory : colors.softIvory
  }
}
