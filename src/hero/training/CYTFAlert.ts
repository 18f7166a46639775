/*
 * Lists the stages of a hero's exceed levels up to the given max, with the present value and the
 * next start above it. Each stage's text comes from its attributes if it has any, and otherwise
 * from its buff.
 */
import { AttrTools } from '#core/battle/AttrTools'
import { buff_name } from '#core/battle/buff_name'
import { parseEffects } from '#core/battle/effect'
import { OZ_COMMON } from '#core/names/common'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import type { Rows } from '#core/tables/rows/Rows'
import { Tools } from '#core/tools/Tools'
import type { HeroRecord } from '#hero/state/record'
import { popup } from '#ui/base/view'
import { amount_text } from '#ui/cells/amounts'
import skin from './CYTFAlert.skin.xml'

function buff_text(buff: string): string {
  // Just the first effect of the buff is described; a buff that gives none yields an empty text.
  const [effect] = parseEffects(buff)
  if (!effect) return ''
  const { type, value, valuePre, con_info, cd } = effect
  // The pvp condition is tested first, so an effect that has both conditions takes herocy17.
  const template = 'pvp' in con_info ? Lang.herocy17 : con_info.when ? Lang.herocy18 : Lang.herocy19
  // A flat value wins over the percentage: a value of 0 with a valuePre of 5 reads 5%. The unit
  // word is added for herocy19 alone.
  const amount = value ? `${AttrTools.num2str(value)}${template === Lang.herocy19 ? Lang.dian : ''}` : `${valuePre}%`
  return Tools.format(template, AttrTools.getAttrName(buff_name[type] ?? ''), amount, cd)
}

function effect_text({ att, att1, buff }: Rows['HLCYBUFF']): string {
  // att goes before att1, and the choice of label below follows the same test, so label and
  // numbers agree.
  const adds = AttrTools.getatt2(att || att1, { sm: true }).map(({ show_attr, show_val }) => `${show_attr}+${show_val}`)
  return adds.length ? `${att ? Lang.attr15 : Lang.attr16}${adds.join('，')}` : buff_text(String(buff))
}

/** The stages of a hero's exceed levels, and the effects that begin along them. */
export class CYTFAlert extends popup(skin)<{ hero: HeroRecord; max: number }> {
  static override readonly oz_support = () => ['api.HLCYBUFF']

  override init_view_by_type(): void {
    const { hero, max } = this.adata
    const value = hero.exceed_level
    // find takes the first match, so the starts must ascend. With starts 10, 20 and 30 and a value
    // of 12, a max of 25 gives 20, while a max of 15 gives none and the closing text is shown.
    const next = OZ_COMMON.CYLV_JD.find((start) => start > value && start <= max)
    this.stage_t.text = `${Lang.herocy15} ${Tools.get_cy_jd(value)}`
    this.now_t.text = `${Lang.herocy13}：${amount_text(value)}`
    this.next_t.text = next ? `${Lang.herocy14}：${next}` : Lang.xy00025
    const stages = ApiTool.getAPI('HLCYBUFF')
      .filter(({ level_advance }) => level_advance <= max)
      .map((row) => ({
        at: row.level_advance,
        text: effect_text(row),
        hint: Tools.format(Lang.herocy12, `${row.level_advance}${Lang.ji}`),
      }))
    this.stages.set_data({ stages, value })
  }
}
