/*
 * Fills the level tab for the chosen embodiment: what its level gives now and at the next one, a
 * line on whether its consort is in the palace, and the step that pays for it. The same step
 * serves for composing and for raising; the record in `shown` decides which.
 */
import { hseng_add } from '#core/battle/power/sources/formations'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { all_gains } from '#hero/common/GainRender'
import { LadderUI } from '#hero/common/LadderUI'
import { embodiment_ladder } from '#hero/state/awakening/embodiment_rules'
import { colors } from '#ui/theme/colors'
import type { ShownEmbodiment } from './shown_embodiment'

/** Composes an embodiment, and raises its level. */
export class HuaShenLevelUI extends LadderUI {
  fresh_pop(shown?: ShownEmbodiment): void {
    if (!shown) return
    const { kind, own } = shown
    const { id: epitome_id, name } = kind
    const ladder = embodiment_ladder(kind)
    // Without a record the level is 0, so the gains compare level 0 with level 1.
    const level = own?.level ?? 0
    const has_epi_wife = retrv('PalaceProxy').check_scfz_has(epitome_id)
    const at = (epitome_level: number) => hseng_add({ epitome_id, epitome_level, has_epi_wife })
    const line = Tools.format(Lang.hsDoubleP, name, has_epi_wife ? Lang.h0220 : Lang.h0221)
    this.level_t.text = own ? `${level}${Lang.ji}` : Lang.hsStatuList[3]
    // At the top both sides are equal: with a top of 10, level 10 gives min(11, 10) = 10.
    this.attr_list.data = all_gains(at(level), at(Math.min(level + 1, ladder.top)))
    this.note_t.textFlow = Tools.setKeywordColor2(line, [colors.ink, has_epi_wife ? colors.green : colors.red])
    const compose = { t: OZ_NETS.CS_HUASHEN_HC, epi_id: epitome_id } as const
    this.step.set_data(
      own
        ? {
            ladder,
            level,
            label: Lang.herotrain[0],
            top: Lang.ly011,
            short: Lang.znzban010,
            request: () => ({ t: OZ_NETS.CS_HUASHEN_LVLUP, epi_id: epitome_id }),
          }
        : { ladder, level, label: Lang.hecheng, short: Lang.znzban010, request: () => compose, goal: 1 },
    )
  }
}
