/*
 * Holds the level, experience and energy of the wish pool and keeps its two dots in step with
 * them. The first load, a wish and a feeding of koi all write through `#take`, so the dots are
 * worked out anew after each change.
 */
import { retrv } from '#core/facade/proxies'
import type { Replies } from '#core/names/messages'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NOTICE } from '#core/names/notices'
import { task_newtype } from '#core/names/player'
import { answer } from '#core/net/answer'
import { awards } from '#core/tools/awards'
import { light } from '#core/tools/dots'
import { fronts } from '#core/tools/fronts'
import { get_item_num } from '#core/tools/owned'
import { hero_dots } from './dots'
import { koi_feeding, wishing } from './outcomes'
import { energy_at, pool_curve } from './wishing'

/** The wish pool of the garden. */
export class Wish {
  xuyuan_lv = 1
  xuyuan_exp = 0
  xuyuan_energe = 0
  /** The server has told what the pool holds. */
  pool_known = false
  /** She has made a wish since the game was loaded. */
  xuyuan_fist = false

  init_xuyuan({ data }: Replies['SC_XUYUAN_INFO']): void {
    if (!data) return
    this.pool_known = true
    this.#take(data)
  }

  /**
   * Takes a partial update: a field that is left out keeps its value. A wish sends only energy, so
   * level and experience stay.
   */
  #take({ level = this.xuyuan_lv, exp = this.xuyuan_exp, energy = this.xuyuan_energe }): void {
    this.xuyuan_lv = level
    this.xuyuan_exp = exp
    this.xuyuan_energe = energy
    // Feeding is hinted at only while she owns the item and the pool is below its top level.
    const koi = get_item_num(OZ_ITEM.jl) > 0 && this.xuyuan_lv < pool_curve().top
    light(hero_dots.koi, koi, { kept: true })
    light('yhy_xyc_energy', this.xuyuan_energe >= energy_at(level), { kept: true })
  }

  xuyuan_cb = answer<'SC_XUYUAN'>({
    [wishing.bad]: 'xy00003',
    [wishing.bad_1]: 'hg014',
    [wishing.no_energy]: 'xy00005',
    [wishing.bad_4]: 'xy00003',
    [wishing.done]: ({ awards: granted, energy }) => {
      if (!granted) return
      // The pool itself shows the first wish.
      const first = !this.xuyuan_fist
      // Set after `first` is read; the other way round, no wish would count as the first.
      this.xuyuan_fist = true
      this.#take({ energy })
      retrv('DataProxy').ud_reward_cb({ awards: granted, ...(first && { type: 'add' }) })
      fronts.fresh_view(first ? { xyd: granted } : {}, 'HeroXuyuanView')
      fronts.notice(OZ_NOTICE.MAINTASK_FINISH, { type: task_newtype.xuyuan })
    },
  })

  jinli_cb = answer<'SC_JINLI'>({
    [koi_feeding.short]: 'xy00006',
    [koi_feeding.refused]: 'xy00007',
    [koi_feeding.done]: ({ item_num, up }) => {
      // Without the new pool data the item count is left alone too.
      if (!up) return
      awards.set_item_num(OZ_ITEM.jl, item_num)
      this.#take(up)
      fronts.fresh_view(undefined, 'HeroXyLevelView')
    },
  })
}
