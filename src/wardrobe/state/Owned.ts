import { find_proxy, retrv } from '#core/facade/proxies'
import { keyed } from '#core/keyed'
import type { Id } from '#core/Main'
import { OZ_MARK } from '#core/names/common'
import type { Told } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { acty_jindu } from '#core/names/player'
import { cloth_type } from '#core/names/wardrobe'
import { is_for_her } from '#core/net/dispatch'
import { ApiTool } from '#core/tables/ApiTool'
import { light } from '#core/tools/dots'
import { fronts } from '#core/tools/fronts'
import { clock } from '#engine/clock'
import { ids_in, is_space_slot, slot_of, TIERS } from './outfit'
import { type ClothRecord, new_record, type TaoZhuangRecord } from './records'

/** The codex's collection of clothes. */
const CODEX = 3
/** Achievements of owned clothes follow this type, one for each slot. */
const ACHIEVEMENTS = 65
const POWER_TIP = 1000

const stars = ({ cloth_id }: ClothRecord): number => ApiTool.getAPINode('CLOTH', { id: cloth_id })?.level ?? 0
const by_rank = (one: ClothRecord, other: ClothRecord): number =>
  Number(other.new) - Number(one.new) || stars(other) - stars(one) || one.cloth_id - other.cloth_id
const is_outfits = (type: number): boolean => TIERS.some(({ outfits }) => outfits === type)

/** The clothes that she owns, slot by slot. */
export class Owned {
  /** By slot; unset until the server has told them. */
  all_clothes: Record<string, ClothRecord[]> | undefined = undefined
  cur_clothe_type: number = cloth_type.fx
  cur_space_clothe_type: number = cloth_type.spacefx
  /** Gained since the page was loaded, and not yet put on. */
  new_cloth: number[] = []
  mask_lv = 0
  /** Places in `TRAITS` of what the listed clothes must have. */
  select_index: number[] = []
  /** Set by a screen that draws clothes: what follows a gain waits for `cal_cloth_msg`. */
  cloth_msg: { cjg: unknown[]; star_change: number } | null = null

  get cur_type_clothes(): readonly (ClothRecord | TaoZhuangRecord)[] {
    return this.#list(this.cur_clothe_type)
  }

  get cur_type_space_clothes(): readonly (ClothRecord | TaoZhuangRecord)[] {
    return this.#list(this.cur_space_clothe_type)
  }

  /** The first of the current lists that she wears. */
  get c_cloth(): ClothRecord | undefined {
    const { dressed, dressed_space } = retrv('ClothesProxy')
    return [this.cur_clothe_type, this.cur_space_clothe_type]
      .flatMap((type) => this.get_type_cloth(type))
      .find(({ cloth_id }) => dressed.includes(cloth_id) || dressed_space.includes(cloth_id))
  }

  get cloth_count(): number {
    return Object.values(this.all_clothes ?? {}).flat().length
  }

  get_type_cloth(type: number): ClothRecord[] {
    return this.all_clothes?.[type] ?? []
  }

  get_cloth_detail(id: Id): ClothRecord | undefined {
    return this.get_type_cloth(slot_of(id)).find(({ cloth_id }) => cloth_id === Number(id))
  }

  init_clothes({ data, type: types, qh_level }: Told<'SC_CLOTH_GET_BY_TYPE'>): void {
    if (!data || !types) return
    this.all_clothes ??= keyed()
    this.mask_lv = Number(qh_level) || 0
    for (const [place, list] of Object.values(data).entries()) {
      const type = types[place]
      if (type === undefined) continue
      if (is_outfits(type)) retrv('ClothesProxy').init_outfits(type, Object.values(list))
      else
        this.all_clothes[type] = Object.values(list as ClothRecord[])
          .map(this.#marked)
          .sort(by_rank)
    }
    if (!this.cur_clothe_type || is_for_her()) this.cur_clothe_type = cloth_type.fx
    if (!this.cur_space_clothe_type || is_for_her()) this.cur_space_clothe_type = cloth_type.spacefx
    fronts.notice(OZ_NOTICE.GET_CLOTHES_BY_TYPE, undefined)
    this.check_cloth_tishi()
  }

  /** Makes the first of these types current, or fetches the lists; then perhaps goes to the screen that shows them. */
  check_cloth_type_item(types: Id, scene?: 'NHZhuangBanScreen'): void {
    const [first] = ids_in(types)
    if (first && this.all_clothes) {
      this.make_current(first)
      fronts.notice(OZ_NOTICE.GET_CLOTHES_BY_TYPE, String(types))
    } else fronts.cs_data({ t: OZ_NETS.CS_CLOTH_GET_BY_TYPE })
    if (scene) fronts.scene_change(scene)
  }

  make_current(type: number): void {
    if (is_space_slot(type)) this.cur_space_clothe_type = type
    else this.cur_clothe_type = type
  }

  add_cloth({ id, auto_id, qianghua }: Told<'SC_CLOTH_ADD'>): void {
    const row = id ? ApiTool.getAPINode('CLOTH', { id }) : undefined
    if (!row) return
    const { type, level } = row
    const codex = find_proxy('CangJingGeProxy')
    if (codex?.cloth_tujian) codex.cloth_tujian[row.id] = { cloth_id: row.id, type }
    fronts.notice(OZ_NOTICE.CHENGJIU_FINISH, { type: ACHIEVEMENTS + type, num: 1 })
    fronts.notice(OZ_NOTICE.ACTY_JINDU, { type: acty_jindu.heart, value: [level - 1, level] })
    if (this.cloth_msg) this.cloth_msg.star_change += level
    else codex?.cal_tujian_tishi([CODEX])
    this.new_cloth.push(row.id)
    this.check_cloth_tishi()
    if (!this.all_clothes) return
    this.make_current(type)
    // The lists may have told it before.
    const record = this.get_cloth_detail(row.id) ?? new_record(row.id, Number(auto_id), Number(qianghua) || 0)
    const others = this.get_type_cloth(type).filter(({ cloth_id }) => cloth_id !== row.id)
    this.all_clothes[type] = [this.#marked(record), ...others]
    retrv('ClothesProxy').make_sort(type)
    retrv('ClothesProxy').check_clothcustom_red()
    retrv('HeroProxy').report_zl()
  }

  /** She has put it on. */
  forget_new(id: number): void {
    this.new_cloth = this.new_cloth.filter((each) => each !== id)
    const record = this.get_cloth_detail(id)
    if (record) record.new = false
    this.check_cloth_tishi()
  }

  check_cloth_tishi(): void {
    light('cloth_new', this.new_cloth.length)
    retrv('ClothesProxy').check_zhizuo_red()
  }

  /** The award has been shown. */
  cal_cloth_msg(): void {
    if (!this.cloth_msg) return
    const { star_change } = this.cloth_msg
    this.cloth_msg = null
    find_proxy('CangJingGeProxy')?.cal_tujian_tishi([CODEX])
    // A guide would stay behind it.
    if (star_change && !OZ_MARK.IN_GUIDE) fronts.pop_view('ClothStarAddTiShiAlert', star_change)
    clock.after(POWER_TIP, () => retrv('HeroProxy').addzl())
  }

  readonly #marked = (record: ClothRecord): ClothRecord => ({
    ...record,
    new: this.new_cloth.includes(record.cloth_id),
  })

  #list(type: number): readonly (ClothRecord | TaoZhuangRecord)[] {
    return is_outfits(type) ? retrv('ClothesProxy').get_outfits(type) : this.get_type_cloth(type)
  }
}
