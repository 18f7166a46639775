import { find_proxy, retrv } from '#core/facade/proxies'
import { keyed } from '#core/keyed'
import type { Replies } from '#core/names/messages'
import { OZ_ITEM } from '#core/names/named-items'
import { awards } from '#core/tools/awards'
import { fronts } from '#core/tools/fronts'
import { lists } from '#core/tools/lists'
import { shaped } from '../shaped'
import { type EmbodimentRecord, new_embodiment } from './records'

/** A consort whom a hero embodies, as sums and battles read it. */
interface EmbodimentBinding extends Pick<EmbodimentRecord, 'epitome_good_attr' | 'epitome_evil_attr'> {
  mid: number
  epitome_id: number
  epitome_level: number
  /** Is the consort also in her palace? */
  has_epi_wife: boolean
}

/** Those of them that are bound to a hero. */
export const bound = (
  embodiments: Readonly<Record<string, EmbodimentRecord>>,
  is_here: (consort: number) => boolean,
): EmbodimentBinding[] =>
  Object.entries(embodiments).flatMap(([id, { heroID: mid, level, epitome_good_attr, epitome_evil_attr }]) => {
    const epitome_id = Number(id)
    const has_epi_wife = is_here(epitome_id)
    return mid ? { mid, epitome_id, epitome_level: level, has_epi_wife, epitome_good_attr, epitome_evil_attr } : []
  })

/** What has happened to an embodiment. */
export type EmbodimentChange = 'fzHc' | 'upLvl' | 'newHsID' | 'activated' | 'fresh_se'

/** The embodiments that she has composed. They come after the heroes. */
export class HuaShenProxy {
  /** By id of the row in HUASHENFZ. */
  hsfzInfo: Record<string, EmbodimentRecord> = keyed()

  init_hs_info({ hsfzInfo }: Replies['SC_HUASHEN_INFO']): void {
    if (!hsfzInfo) return
    const records = Object.entries(hsfzInfo).map(([id, sent]) => [id, shaped(new_embodiment(), sent)])
    this.hsfzInfo = keyed(Object.fromEntries(records))
  }

  get epi_info(): EmbodimentBinding[] {
    return bound(this.hsfzInfo, (id) => !!find_proxy('PalaceProxy')?.check_scfz_has(id))
  }

  /** The embodiment of a hero. */
  of_hero(mid: number): EmbodimentBinding | undefined {
    return this.epi_info.find((binding) => binding.mid === mid)
  }

  hc_callback(reply: Replies['SC_HUASHEN_HC']): void {
    this.#change(reply, 'fzHc')
  }
  hsLvlUp_callback(reply: Replies['SC_HUASHEN_LVLUP']): void {
    this.#change(reply, 'upLvl')
  }
  /** A hero has one embodiment: the one before is free again. */
  bind_hs_callback(reply: Replies['SC_HUASHEN_BIND']): void {
    const heroID = reply.record?.heroID
    for (const other of Object.values(this.hsfzInfo)) if (other.heroID === heroID) other.heroID = 0
    this.#change(reply, 'newHsID')
  }
  activate_side(reply: Replies['SC_HS_JH']): void {
    this.#change(reply, 'activated')
  }
  /** A side is washed, or she has chosen between the old attributes and the new. */
  fresh_side(reply: Replies['SC_HS_XL']): void {
    this.#change(reply, 'fresh_se')
  }

  hshp_transfrom_cb(asked: string | undefined): void {
    const { num = 0 } = lists.get_json<{ num: number }>(asked)
    awards.check_xh([{ id: OZ_ITEM.hshp, num }])
    fronts.close_pop('HunpoZhuanhuaAlert')
  }

  #change({ epi_id, record, need }: Replies['SC_HUASHEN_HC'], key: EmbodimentChange): void {
    if (!record || !epi_id) return
    awards.check_xh(need)
    this.hsfzInfo[epi_id] = shaped(new_embodiment(), record)
    retrv('HeroProxy').check_zl_tishi()
    fronts.fresh_view({ key, fresh_data: epi_id }, 'HuaShenScreen')
  }
}
