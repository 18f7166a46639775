import { get_skill_group } from '#core/battle/lookup'
import { pace } from '#core/battle/pace'
import { Lang } from '#core/tables/Lang'
import { pictures } from '#core/tools/pictures'
import { widget } from '#ui/base/view'
import { head_of } from '../common/BossTx'
import type { Banner } from '../sim/orders'
import skin from './FightSkill.skin.xml'

const EDGE = 10
/** Ticks. */
const SLIDE = 5
const STAY = 26

/** A banner: slides in from its side, and fades. */
export class FightSkill extends widget(skin)<Banner> {
  override pre_init(): void {
    const { hero_id, skill_id = 0, skill_name, mid, use_skin, snum = 1, count = snum } = this.adata
    const name = skill_name ?? get_skill_group(skill_id)?.SC_name ?? Lang.attradd
    this.name_t.text = count > 1 ? `${name} ×${count}` : name
    this.icon_p.source = mid ? head_of(mid, use_skin) : pictures.get_mn_res(skill_id, 'skill_icon')
    const [from, to] = hero_id > 0 ? [-this.width, EDGE] : [720, 720 - EDGE - this.width]
    this.x = from
    this.oz_tween(this)
      .to({ x: to }, pace.ms(SLIDE), 'out')
      .wait(pace.ms(STAY))
      .to({ alpha: 0 }, pace.ms(SLIDE))
      .call(() => this.removeSelf())
  }
}
