/*
 * Shows the stages of one element of an artifact together with the step that awakens or raises it.
 * The opener passes the table row and the element's type; the level is read from the hero proxy on
 * each refresh, so a refresh after a change is enough to bring the view up to date.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import type { Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { effect_text } from '#hero/common/effect_text'
import { artifact_element, element_rows } from '#hero/state/gear/collecting'
import { popup } from '#ui/base/view'
import skin from './ShenQiYSAlert.skin.xml'

interface Param {
  shenqi: Row<'HEROARTIFACTMAIN'>
  element_type: number
}

/** Awakens and raises an element of an artifact. */
export class ShenQiYSAlert extends popup(skin)<Param> {
  static override readonly S_NAME = 'ShenQiYSAlert'

  override init_view_by_type(): void {
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const { shenqi, element_type: type } = this.adata
    const level = retrv('HeroProxy').artifact_info[shenqi.id]?.element_advance[type] ?? 0
    const stages = element_rows(shenqi, type).map(({ advance: at, text, effect }) => ({
      at,
      text: text || effect_text(effect),
      hint: `${at}${Lang.train16}`,
    }))
    // Level 0 asks for awakening, any higher level for a raise. The step's label turns on the same
    // test, so word and request agree.
    const t = level ? OZ_NETS.CS_ARTIFACT_YSJJ : OZ_NETS.CS_ARTIFACT_YSJS
    // Element types count from 1 and the word lists from 0, so type 2 reads place 1.
    this.alert_title_t.text = `${shenqi.name} · ${Lang.artifact_elements[type - 1]}`
    this.name_t.text = Lang.artifact_against[type - 1]
    this.stages.set_data({ stages, value: level, of: shenqi.id })
    this.step.set_data({
      ladder: artifact_element(shenqi, type),
      level,
      judge: 'server',
      top: Lang.artifact_element_top,
      unit: 'jie',
      label: level ? Lang.sq05 : Lang.artifact_awaken,
      request: () => ({ t, artifact_id: shenqi.id, type }),
    })
  }
}
