import { hero_name } from '#core/battle/lookup'
import { cal_fight_power } from '#core/battle/power/fight_power'
import { OZ_COMMON } from '#core/names/common'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { HeroRecord } from '#hero/state/record'
import { widget } from '#ui/base/view'
import { amount_text } from '#ui/cells/amounts'
import { write_upright } from '#ui/text/upright'
import skin from './HeroHeadUI.skin.xml'
import { quality_name } from './quality_name'

const AWAKENED = 6
const FULL_HEIGHT = 1280
/** From here on the power has word units. */
const SHORT = 1e6

/** The background of a hero's screens: figure, name, quality, talent, stars, level and power. */
export class HeroHeadUI extends widget(skin) {
  /** On a short stage the figure is smaller, so that its face stays free. */
  override pre_init(): void {
    this.oz_fit((height) => {
      const scale = Math.min(1, height / FULL_HEIGHT) ** 2
      Object.assign(this.mn_lh, { scaleX: scale, scaleY: scale, x: (this.mn_lh.width * (1 - scale)) / 2 })
    })
  }

  set_data(hero: HeroRecord): void {
    this.when_ready(() => this.draw(hero))
  }

  private draw(hero: HeroRecord): void {
    const name = hero_name(hero.mid)
    const talent = Tools.check_cs_hero(hero) ? AWAKENED : hero.Talent
    this.mn_lh.change_data(hero.mid, { skin: hero.use_skin, breath: true })
    write_upright(this.name_t, name)
    this.kind_t.text = quality_name(hero.quality)
    this.kind_t.textColor = Tools.cal_quality_cor(hero.quality)
    this.lv_t.text = `${hero.level}${Lang.ji}  ${Tools.format(Lang.training_talent, talent)}`
    this.pzx.init_multiui({ ...Tools.get_hero_star(hero), total: OZ_COMMON.HP_LEVEL })
    this.zl_t.text = amount_text(cal_fight_power(hero), SHORT)
    this.gm_p.visible = !!hero.resonance_mid
  }
}
