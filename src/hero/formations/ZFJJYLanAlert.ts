/*
 * Lists what each stage of a barrier gives and marks how far she has come. The stages come from
 * barrier_rows, her own stage from zhenfa_jjie, and MasterLevelAlert receives both.
 */
import { retrv } from '#core/facade/proxies'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { attr_text } from '#hero/common/attr_text'
import { type Master, MasterLevelAlert } from '#hero/common/MasterLevelAlert'
import { barrier_rows } from '#hero/state/awakening/formation_rules'

/**
 * A stage beyond the list of number words is written with its digits.
 */
export const stage_name = (stage: number): string => `${Lang.numword2[stage] ?? stage}${Lang.train16}`

/** All stages of a barrier. */
export class ZFJJYLanAlert extends MasterLevelAlert<{ id: number }> {
  static override readonly S_NAME: string = 'ZFJJYLanAlert'

  protected master(): Master {
    const { id } = this.adata
    // A barrier without a record counts as stage 0, which gets its own text instead of a stage
    // name.
    const value = retrv('HeroProxy').zhenfa_jjie[id]?.en_level ?? 0
    return {
      title: ApiTool.getAPINode('BARRIERMAIN', { id })?.name ?? '',
      level: value ? stage_name(value) : Lang.jq15,
      gain: '',
      stages: barrier_rows(id).map(({ stage, add, text }) => ({
        at: stage,
        hint: `【${stage_name(stage)}】`,
        text: [attr_text(add), text].filter(Boolean).join('\n'),
      })),
      value,
      marks: [Lang.kfjjc421[0], Lang.kfjjc421[1]],
    }
  }
}
