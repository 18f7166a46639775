/*
 * Keeps the formations a player has composed, which lineup uses which, and the levels of the
 * barrier lines. Lineups point to a formation by its record id, while most answers name it by its
 * kind, `way_id`, so the class looks up both ways. A typical answer settles its cost, changes one
 * record through `#change`, has the power worked out again where needed, and refreshes the screen.
 * Changes to lineups are stored at once and then asked for again, and `get_team_zhenfa` writes
 * what comes back.
 */
import { AttrTools } from '#core/battle/AttrTools'
import { keyOf } from '#core/battle/attr/keys'
import { cause } from '#core/cause'
import { retrv } from '#core/facade/proxies'
import { keyed } from '#core/keyed'
import type { Id } from '#core/Main'
import { way_type } from '#core/names/hero'
import type { Question, Replies } from '#core/names/messages'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import type { Cell } from '#core/tables/rows/cells'
import { awards } from '#core/tools/awards'
import { fronts } from '#core/tools/fronts'
import { lists } from '#core/tools/lists'
import { get_item_num } from '#core/tools/owned'
import { counts_in, shaped, shaped_all } from '../shaped'
import { kind_of, reset } from './formation_rules'
import {
  type Barrier,
  type FormationRecord,
  type LateLines,
  new_barrier,
  new_formation,
  new_team_formation,
  type TeamFormation,
} from './records'

const UNKNOWN = 1

const shown = (body: way_type | { type: way_type.eyesj; num_id: number; lv: number }): void =>
  fronts.fresh_view(body, 'ZhenFaScreen')

/** The composed formations, the lineups that use them, and the lines that advance beside them. */
export class Formations {
  /** By record id. */
  arr_info_id: Record<string, FormationRecord> = keyed()
  /** By lineup; one without a formation has no entry. */
  user_zf_m: Record<string, TeamFormation> = keyed()
  /** By line. */
  zhenfa_jjie: Record<string, Barrier> = keyed()

  /**
   * The lists come as arrays and are kept as maps under the key that each lookup uses. A list that
   * was not sent leaves its map alone.
   */
  init_formations({ arr_info_id, user_zf_m, zhenfa_jjie }: Partial<LateLines>): void {
    if (arr_info_id) this.arr_info_id = lists.arr2obj(shaped_all(new_formation, arr_info_id), 'id')
    if (user_zf_m) this.user_zf_m = lists.arr2obj(shaped_all(new_team_formation, user_zf_m), 'team_id')
    if (zhenfa_jjie) this.zhenfa_jjie = lists.arr2obj(shaped_all(new_barrier, zhenfa_jjie), 'en_id')
  }

  add_zf(formation: FormationRecord): void {
    this.arr_info_id[formation.id] = formation
  }

  /**
   * Searches the values, since the map is keyed by record id and not by kind.
   */
  get_arrinfo_by_way_id(way_id: Id): FormationRecord | undefined {
    return Object.values(this.arr_info_id).find((formation) => formation.way_id === Number(way_id))
  }

  /** The formation of a lineup. */
  get_team_way(team_id: Id): FormationRecord | undefined {
    // Goes from lineup to record id to record, and gives undefined if either step finds nothing.
    return this.arr_info_id[this.user_zf_m[team_id]?.id ?? 0]
  }
  get_wayid_by_teamid(team_id: Id): number | undefined {
    return this.get_team_way(team_id)?.way_id
  }

  get_zf_name(way_id: Id): string {
    return kind_of(way_id)?.name ?? ''
  }

  /** The attributes of an entry text "attribute|base|per level", joined by "#", at a level: by default the formation's. */
  get_attr_text(entries: Cell, way_id: Id, level = 0, percent = false): string {
    // Level 0 means that none was given: then the level of her own formation counts, or 1 if she
    // has none of that kind.
    const at = level || this.get_arrinfo_by_way_id(way_id)?.level || 1
    // `Math.trunc` turns the text parts into whole numbers and ignores the index that `map` passes
    // along. At level 4 the entry "3|10|5" gives attribute 3 the value 10 + 4 * 5 = 30.
    const parts = String(entries)
      .split('#')
      .map((entry) => entry.split('|').map(Math.trunc as (part: unknown) => number))
      .map(([id = 0, base = 0, each = 0]) => AttrTools.attr_gain(keyOf(id), base + at * each))
    return `${parts.join('  ')}${percent ? '%' : '  '}`
  }

  /** Changes a formation that she has. Of any other she is told that there is none. */
  #change(way_id: Id, change: (formation: FormationRecord) => void): boolean {
    // The result tells callers whether to go on; on false the player has already been told.
    const formation = this.get_arrinfo_by_way_id(way_id)
    if (formation) change(formation)
    else fronts.float(`${Lang.zhenfa07[UNKNOWN]}${way_id}`)
    return !!formation
  }

  mix_zhenfa({ way_id, way_inf, use_item_id, use_item_num }: Replies['SC_ZHENFA_DH']): void {
    if (!way_inf) return
    awards.check_xh([{ id: use_item_id, num: use_item_num }])
    // `way_id` is written last, so the one beside `way_inf` wins over any inside it.
    this.add_zf(shaped(new_formation(), { ...way_inf, way_id }))
    shown(way_type.hecheng)
  }

  update_zhenfa(
    { level, use_item_id, use_item_num }: Replies['SC_ZHENFA_UP'],
    { wf_id = 0 }: Question<'SC_ZHENFA_UP'>,
  ): void {
    // This question names the record id, so the map is read directly, without a search by kind.
    const formation = this.arr_info_id[wf_id]
    if (!formation) return
    awards.check_xh([{ id: use_item_id, num: use_item_num }])
    formation.level = level
    shown(way_type.shengji)
  }

  update_zfyan(
    { newLevel: lv, costId, costNum }: Replies['SC_ZF_EYESJ'],
    { way_id, num_id }: Question<'SC_ZF_EYESJ'>,
  ): void {
    if (!way_id) return
    // Settled before the formation is looked up, so the items are accounted for even if `#change`
    // finds no record.
    awards.check_xh([{ id: costId, num: costNum }])
    // Eyes count from 1 in the question and from 0 in the record: `num_id` 3 writes index 2.
    const raise = ({ eye }: FormationRecord) => Object.assign(eye, { [Number(num_id) - 1]: lv })
    if (this.#change(way_id, raise)) shown({ type: way_type.eyesj, num_id: Number(num_id), lv })
  }

  zhenfa_jl(
    { level, itemNum }: Replies['SC_ZHENFA_JINGLIAN_SHENGJI'],
    { way_id }: Question<'SC_ZHENFA_JINGLIAN_SHENGJI'>,
  ): void {
    if (!way_id) return
    awards.check_xh([{ id: OZ_ITEM.zhenhun, num: itemNum }])
    if (!this.#change(way_id, (formation) => Object.assign(formation, { refine_level: level }))) return
    retrv('HeroProxy').addzl()
    shown(way_type.jinglian)
  }

  zjue_sj({ zhenjue_level: level, itemNum }: Replies['SC_ZJUE_SJ'], { way_id }: Question<'SC_ZJUE_SJ'>): void {
    if (!way_id) return
    awards.check_xh(counts_in(itemNum))
    if (!this.#change(way_id, (formation) => Object.assign(formation, { zhenjue_level: level }))) return
    // Only a level above 1 has the power worked out again; level 1 just refreshes the screen,
    // under another type.
    if (level > 1) retrv('HeroProxy').addzl()
    shown(level > 1 ? way_type.zjsj : way_type.zjjs)
  }

  zhenfa_chongzhi({ way_id, type }: Question<'SC_ZHENFA_CHONGZHI'>): void {
    if (!way_id) return
    const start = new_formation()
    const restart = (formation: FormationRecord): void => {
      // One part is reset and the other two keep their levels; any type that is neither refining
      // nor eyes resets the art.
      if (Number(type) === reset.refining) formation.refine_level = start.refine_level
      else if (Number(type) === reset.eyes) formation.eye = start.eye
      else formation.zhenjue_level = start.zhenjue_level
    }
    if (!this.#change(way_id, restart)) return
    // Resetting the art leaves the power as it is; the other two have it worked out again.
    if (Number(type) !== reset.art) retrv('HeroProxy').addzl({ add: false })
    shown(Number(type) === reset.art ? way_type.zjcz : way_type.chongzhi)
  }

  zf_zhuanhua_hp({ patch_num = 0 }: Question<'SC_ZHENFA_SUIPIAN_DH'>): void {
    fronts.close_pop('HunpoZhuanhuaAlert')
    awards.check_xh([{ id: OZ_ITEM.qzhpo, num: patch_num }])
  }

  /** The formations of some lineups have changed; each is asked for again. */
  set_team_zhenfa({ team_arr }: Replies['SC_ZHENFA_SET_DUILIE']): void {
    const heroes = retrv('HeroProxy')
    const changes = Object.entries(lists.get_json(team_arr))
    // Read before the loop changes the lineups, as the check at the end needs the old power to
    // compare with.
    const before = heroes.teamzl
    for (const [team_id, sent] of changes) {
      // A value that is 0 or holds no number removes the entry, which keeps the rule that a lineup
      // without a formation has none.
      const id = Number.parseInt(String(sent), 10)
      if (id) this.user_zf_m[team_id] = { team_id: Number(team_id), id }
      else delete this.user_zf_m[team_id]
      fronts.cs_data({ t: OZ_NETS.CS_ZHENFA_GET_DUILIE, team_arr: team_id })
    }
    // One message stands for the whole batch, and the last lineup decides its wording. An empty
    // batch says nothing.
    const last = changes.at(-1)
    if (!last) return
    fronts.float(this.user_zf_m[last[0]] ? Lang.zhenfa10[5] : Lang.zhenfa07[5])
    heroes.check_zl_tishi(before)
  }

  zhenfajj_jj({ update, cost_num }: Replies['SC_ZHENFAJJ_JJ'], { type }: Question<'SC_ZHENFAJJ_JJ'>): void {
    if (!update || !type) return
    awards.check_xh(cost_num?.filter(({ id }) => id))
    // The line comes from the question and its level from the answer; the entry is replaced whole,
    // so a line not seen before needs no preparation.
    this.zhenfa_jjie[type] = { en_id: Number(type), en_level: update.en_level }
    retrv('HeroProxy').addzl()
    fronts.fresh_view({ barrier: Number(type) }, 'ZhenFaScreen')
  }

  /** The fragments that she can break down; without a quality, all. */
  get_zfsp_fenjie(quality = 0): { id: number; quality: number; num: number; name: string }[] {
    return ApiTool.getAPI('DECOMPOSITION').flatMap(({ equip_id: id }) => {
      const item = ApiTool.getAPINode('EQUIP', { id })
      const num = get_item_num(id)
      // An empty list makes `flatMap` drop the row: one with no item data, none in stock, or
      // another quality than the one asked for. Quality 0 turns that last test off.
      if (!item || num < 1 || (quality && item.Quality !== quality)) return []
      // The last two characters of the name are cut off: "ABCDE" becomes "ABC".
      return { id, quality: item.Quality, num, name: item.name.slice(0, -2) }
    })
  }

  zhenfa_spfj({ equip }: Question<'SC_ZHENFA_SUIPIAN_FENJIE'>): void {
    awards.check_xh(counts_in(equip))
    fronts.fresh_view(undefined, 'ZhenFaZHunScreen')
  }

  /** The formations of some lineups as the server has them. */
  get_team_zhenfa({ data }: Replies['SC_ZHENFA_GET_DUILIE']): void {
    // Only the lineups named in the answer are written; the others keep their entries.
    for (const { team_id, wf_id } of data ?? []) this.user_zf_m[team_id] = { team_id, id: wf_id }
    // An answer flagged as unasked leaves the popup open.
    if (!cause().unasked) fronts.close_pop('ZhenfaTipAlertView')
  }
}
