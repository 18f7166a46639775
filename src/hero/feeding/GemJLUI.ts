/*
 * Connects a gem to the feed control: its curve, its experience, the items it eats and the request
 * to send. The control calls back with a previewed level, and the attribute list then compares the
 * gem now with the gem at that level.
 */
import { keyOf } from '#core/battle/attr/keys'
import { get_gem_jladd } from '#core/battle/power/sources/gems'
import { OZ_COMMON } from '#core/names/common'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import type { Shown } from '#hero/common/CultivateAlert'
import { all_gains, GainRender } from '#hero/common/GainRender'
import { is_cs, refine_curve, refine_feeds } from '#hero/state/gems/gem_lines'
import type { GemRecord } from '#hero/state/gems/record'
import { widget } from '#ui/base/view'
import skin from './GemJLUI.skin.xml'

/**
 * Attribute ids that are listed even when refining adds nothing to them. In `adds` they are set to
 * 0 first, so that real values overwrite them.
 */
const MAIN = [1, 2, 3]

/** What refining gives a gem at a level; nothing of the main attributes below the first. */
const adds = (gem: GemRecord, level: number) => ({
  ...Object.fromEntries(MAIN.map((id) => [keyOf(id), 0])),
  ...Object.fromEntries(Object.entries(get_gem_jladd(gem, level)).map(([id, value]) => [keyOf(id), value])),
})

/** Refines a gem with sand and silver. */
export class GemJLUI extends widget(skin) {
  static override readonly S_NAME: string = 'GemJLUI'

  override pre_init(): void {
    this.attr_list.renderer = GainRender
  }

  fresh_pop(shown?: Pick<Shown<GemRecord>, 'info'>): void {
    const gem = shown?.info
    if (!gem) return
    const { id: gem_id, refine_exp: exp, refine_level } = gem
    const curve = refine_curve(gem)
    this.feed.set_data({
      curve,
      exp,
      feeds: refine_feeds(),
      price: OZ_COMMON.GEM_JL_YB,
      waste_is_free: true,
      label: Lang.gemxq017,
      full: Lang.gemxq022,
      none: Lang.gemxq016,
      waste: Lang.gemxq023,
      silver: { toast: Lang.p0036 },
      // The server takes an object from item id to number here, not the list of pairs that
      // FLSJAlert sends. The kind of gem decides between the two messages.
      request: (chosen) => {
        const equip_data = JSON.stringify(Object.fromEntries(chosen.map(({ id, num }) => [id, num])))
        return { t: is_cs(gem) ? OZ_NETS.CS_GEMCS_JL : OZ_NETS.CS_GEM_JL, gem_id, equip_data }
      },
      previewed: (level) => {
        // Shows at least the next level and at most the top. At level 4 of 10 a preview of 4 shows
        // 5 and a preview of 7 shows 7; at level 10 the 11 is cut to 10, so both sides are equal.
        const next = Math.min(curve.top, Math.max(level, refine_level + 1))
        this.attr_list.data = all_gains(adds(gem, refine_level), adds(gem, next))
      },
    })
  }
}
