import { get_hero, get_keepsake } from '#core/battle/lookup'
import { keyed } from '#core/keyed'
import type { Id } from '#core/Main'
import type { Replies } from '#core/names/messages'
import { awards } from '#core/tools/awards'
import { fronts } from '#core/tools/fronts'
import { lists } from '#core/tools/lists'
import { get_item_num } from '#core/tools/owned'
import { counts_in, shaped_all } from '../shaped'
import { type KeepsakeRecord, new_keepsake } from './records'

/** The heroes' keepsakes. They come after the heroes; until then she has none. */
export class XinWuProxy {
  /** By kind of hero. */
  xinwu_d: Record<string, KeepsakeRecord> = keyed()

  init_hero_xinwu({ keepsake }: Replies['SC_XINWU_HERO_INFO']): void {
    if (!keepsake) return
    const owned = shaped_all(new_keepsake, keepsake).flatMap((record) => {
      const kind = get_keepsake(record.keepsake_id)
      return kind ? { ...record, hero_id: kind.hero } : []
    })
    this.xinwu_d = lists.arr2obj(owned, 'hero_id')
  }

  get xinwu_arr(): KeepsakeRecord[] {
    return Object.values(this.xinwu_d)
  }
  get_hero_xinwu_info(mid: Id): KeepsakeRecord | undefined {
    return this.xinwu_d[mid]
  }
  /** The owned keepsake of a row of KEEPSAKE. */
  get_xinwu_byid(keepsake_id?: Id): KeepsakeRecord | undefined {
    return this.xinwu_arr.find((record) => record.keepsake_id === Number(keepsake_id))
  }

  /** The pieces of her keepsakes, with their heroes, who have that talent; with 0, at least the lowest. */
  get_xinwu_by_talent(
    talent = 0,
    lowest = 2,
  ): { id: number; num: number; hid: number; hname: string; talent: number }[] {
    return this.xinwu_arr.flatMap(({ hero_id: hid, keepsake_id }) => {
      const [hero, id] = [get_hero(hid), get_keepsake(keepsake_id)?.equip]
      const fits = hero && (talent ? hero.Talent === talent : hero.Talent >= lowest)
      return fits && id ? { id, num: get_item_num(id), hid, hname: hero.hero_name, talent: hero.Talent } : []
    })
  }

  /** Pieces have become a soul: with type 1 that of refining levels, else that of refine rolls. */
  xw_chun_fj({ use_id, id, shuliang, type }: Replies['SC_XINWU_CHUN_FJ']): void {
    if (!id) return
    awards.check_xh(counts_in(use_id))
    awards.set_item_num(id, get_item_num(id) + Number(shuliang))
    fronts.fresh_view(undefined, Number(type) === 1 ? 'XinWuJHunScreen' : 'XinWuCHunScreen')
  }
}
