/*
 * Builds the explanation texts for the secrets of the star map or of a garden, from the type and
 * level that the alert is opened with. A garden gets a single flow of effects; the star map gets
 * two keyed flows, the effects of its levels and the conditions of its secrets. Both flows mark
 * what is open or closed with the coloured run of `state_run`.
 */
import { retrv } from '#core/facade/proxies'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { TextRun } from '#engine/text/look'
import { type Explanation, GeneralExplainAlert } from '#ui/alerts/GeneralExplainAlert'
import type { Entry } from '#ui/text/ExplainUI'
import { colors } from '#ui/theme/colors'
import { STAR_TEACHER } from '../state/tower_rules'

/** The star map, or a garden with its level. */
interface Secrets {
  type: 'pickstar' | 'jiuyan'
  lv: number
}

/**
 * The run brings its own line break, so the entry before it must not end with one.
 */
const state_run = (open: boolean): TextRun => ({
  text: `（${open ? Lang.h0220 : Lang.h0221}）\n`,
  style: { textColor: open ? colors.green : colors.red },
})

/** What each level brings, and the conditions of what is kept secret. */
export class PickStarXuanJiAlert extends GeneralExplainAlert<Secrets> {
  static override readonly S_NAME = 'PickStarXuanJiAlert'
  static override readonly oz_support = () => ['api.TOWER_XUANJI', 'api.TOWER_XUANJI2']

  protected override get explained(): Explanation {
    const { type, lv } = this.adata
    if (type === 'jiuyan') return { title: Lang.gy10, textFlow: this.effects(`${Lang.gy04[0]}${lv}`, Lang.gy11, lv) }
    const level = `${Lang.pickstar076[0]}${lv}`
    const textFlow_obj = { 1: this.effects(level, Lang.pickstar081, lv), 2: this.conditions(lv) }
    return { title: Lang.pickstar080, textFlow_obj }
  }

  private effects(level: string, heading: string, lv: number): Entry[] {
    // The heading also chooses the table, by comparing texts: this works only while `Lang.gy11`
    // differs from the star map's heading.
    const garden = heading === Lang.gy11
    // A garden row without `text` shows its `buff_desc`; a row that has neither is filtered out
    // below.
    const rows = garden
      ? ApiTool.getAPI('GARDENEF').map((row) => ({ ...row, text: row.text || row.buff_desc }))
      : ApiTool.getAPI('TOWER_XUANJI')
    return [
      ...(garden ? [] : [{ type2: 'title' as const, text: Lang.pickstar06[0] ?? '' }]),
      { text: `${level}\n` },
      ...rows
        .filter(({ text }) => text)
        .flatMap((row) => {
          const textColor = lv >= row.level ? colors.ink : colors.softInk
          const line = { text: `${heading}${row.level}${Lang.ji}：${row.text}`, style: { textColor } }
          // At `lv` 3 the rows of levels 1 to 3 are followed by the open state, which ends their
          // line; the row of level 4 has no state and needs a line break of its own.
          return lv >= row.level ? [line, state_run(true)] : [{ ...line, text: `${line.text}\n` }]
        }),
    ]
  }

  private conditions(lv: number): Entry[] {
    const taught = !!retrv('HeroProxy').get_hero_by_mid(STAR_TEACHER)
    // Any level above 0 settles the words, whether or not the teacher is among her heroes; the
    // colour below depends on the teacher alone.
    const [closed, active] = lv
      ? [Lang.cz006[1], Lang.h0220]
      : taught
        ? Lang.pickstar077
        : [Lang.nineZiEx01, Lang.h0221]
    const textColor = taught ? colors.green : colors.red
    return [
      { type2: 'title', text: Lang.pickstar06[1] ?? '' },
      { text: `${Tools.format(Lang.pickstar073, closed, active)}\n`, style: { textColor } },
      ...ApiTool.getAPI('TOWER_XUANJI2').flatMap(({ name, desc, condition }) => [
        { text: `【${name}】：${desc}` },
        state_run(retrv('PickStarProxy').check_xj_con(condition)),
      ]),
    ]
  }
}
