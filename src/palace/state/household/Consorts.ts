import { find_proxy, retrv } from '#core/facade/proxies'
import { keyed, renewed } from '#core/keyed'
import type { Id } from '#core/Main'
import { OZ_COMMON } from '#core/names/common'
import type { Replies } from '#core/names/messages'
import type { Row } from '#core/names/messages/fields'
import { OZ_NOTICE } from '#core/names/notices'
import { fz_zt } from '#core/names/palace'
import { acty_jindu } from '#core/names/player'
import { auto_type } from '#core/names/timers'
import { type AutoTimerRecord, timers } from '#core/system/timers'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'
import { type LifeEvent, lookup } from '#core/tools/lookup'
import { is_systemFZ } from '#core/tools/pictures'
import { server_clock } from '#core/tools/server_clock'
import { treasure_of } from '../busy'
import { hold_news } from '../hall/hold_news'
import { palace_look } from '../outcomes'
import {
  as_consort,
  type ConsortRecord,
  consort_fields,
  FIRST_FAVOUR,
  is_no_consort,
  is_small,
  LOWEST_RANK,
  OLD_FAVORITE,
  people_in,
  system_consorts,
} from '../records'

/** Only grown-ups, and none of the empress's kin: no such hero, nobody who is still small, no child of her own. */
const may_be_consort = ({ mid, zhuangtai }: Row): boolean =>
  !is_no_consort(Number(mid), ApiTool.getHeroHouGongNode({ id: Number(mid) })) &&
  !is_small({ zhuangtai }) &&
  !retrv('PalaceProxy').get_hz1_by_id(Number(mid) - OZ_COMMON.SC_MID_BASE)

const table_row = (id: Id) => ApiTool.getAPINode('SYSFZINFO', { id }) ?? ApiTool.getHeroHouGongNode({ id })

const picked = (sent: Row, fields: readonly string[]): Row =>
  Object.fromEntries(fields.map((field) => [field, sent[field]]))

/** A hero or one of the game's own who joins is what her table says, and little else. */
function from_table(sent: Row): Row {
  const row = table_row(sent.mid)
  const own = picked(sent, ['daishu', 'skill', 'strengthen_level', 'mainAttribute', 'sideAttribute'])
  return {
    ...picked(sent, ['id', 'mid', 'haizi', 'sihaizi', 'muzu', 'xingge', 'palace_id', 'voice_id']),
    ...(is_systemFZ(sent.mid) && { ...own, skill_level: sent.skill_level ?? [1, 1] }),
    chushen: row?.chushen ?? Lang.zssj,
    meili: row?.charm,
    name: row?.hero_name || row?.feizi_name || sent.name,
    sex: row?.Gender || row?.sex,
  }
}

/** The consorts of all palaces: who comes, who changes, who leaves. */
export class Consorts {
  mn_d = keyed<ConsortRecord>()
  /** The id of the one whom the detail screen shows. */
  curr_mn: string | undefined = undefined
  /** By `mid` and line: 1 owned, 2 unlocked by a bond. */
  hero_sy_info = keyed<Record<string, number>>()
  /** The history of whoever was last asked about. */
  jianjie: Record<number, LifeEvent> | undefined = undefined
  /** The type of CS_FZ_INFO with which that was asked. */
  jianjie_type = 0
  /** Somebody of another palace who is on show. */
  cur_cxgfz: { data: Row } | undefined = undefined
  #granted = new Set<string>()

  init_yxd_mn_d(reply: Replies['SC_YXD_DATA']): void {
    if (reply.palace_id === undefined) return
    retrv('PalaceProxy').init_seats(reply)
    if (reply.state === palace_look.empty) return
    for (const sent of people_in(reply.feizi).filter(may_be_consort)) {
      const consort = as_consort({ ...sent, ...reply.all_id?.[sent.id], palace_id: reply.palace_id })
      if (consort.wqj_res) consort.wqj_res += server_clock.s_time
      this.mn_d[consort.id] = renewed(this.mn_d[consort.id], consort)
      this.#learn_voices(consort)
      this.fz_need_zyz(consort.id)
    }
  }

  /** With `keep` she was here before, and brings all that she had. */
  add_new_fz(sent: Row, keep = false): void {
    if (!sent?.id || this.mn_d[sent.id] || !may_be_consort(sent)) return
    fronts.notice(OZ_NOTICE.SHITU_TASK, { type: 'getwife', num: 1 })
    const mid = Number(sent.mid)
    const is_guest = mid >= OZ_COMMON.SC_MID_BASE
    const fields = {
      ...(!is_guest && from_table(sent)),
      ...((is_guest || keep) && { ...sent, zongzu: sent.zongzu_name || sent.zongzu }),
      pet: keep ? sent.pet : Number(sent.pet) || FIRST_FAVOUR,
      weifen: Number(sent.weifen) || LOWEST_RANK,
      status: fz_zt.well,
      is_associated: [0],
      ...(keep && { new_favorite: OLD_FAVORITE }),
    }
    const consort = this.up_fz_info(sent.id, fields, false)
    this.#learn_voices(consort)

    const heroes = retrv('HeroProxy')
    const codex = find_proxy('CangJingGeProxy')
    if (is_guest) {
      heroes.check_paiqian()
      fronts.notice(OZ_NOTICE.ACTY_JINDU, { type: acty_jindu.mn, value: 1 })
    } else if (is_systemFZ(mid)) {
      hold_news(true)
      // her skill strengthens all heroes for a while
      if (!keep) find_proxy('LueDuoProxy')?.check_fight_buff()
    }
    heroes.check_ish27_blood(is_guest ? { whq: lookup.get_fz_whq(consort) } : { mid })
    fronts.notice(OZ_NOTICE.ACTY_JINDU, { type: acty_jindu.weifen, value: [consort.weifen - 1, LOWEST_RANK] })
    for (const key of is_guest ? [consort.avatar, consort.shine_avatar] : [mid]) if (key) codex?.check_new_lihui(key)
  }

  del_feizi(mid: Id): ConsortRecord | null {
    const consort = this.get_curr_mn_bymid(mid)
    if (!consort) return null
    const treasure = retrv('PalaceProxy').bj_info[treasure_of(consort)]
    if (treasure) {
      treasure.type = 0
      treasure.zinv_id = 0
    }
    delete this.mn_d[consort.id]
    retrv('HeroProxy').check_paiqian()
    fronts.notice(OZ_NOTICE.FZ_UPDATE)
    return consort
  }

  get_curr_mn(id: Id | undefined = this.curr_mn): ConsortRecord | undefined {
    return id === undefined ? undefined : this.mn_d[id]
  }

  set_curr_mn(id: Id | null): void {
    this.curr_mn = id === null ? undefined : String(id)
  }

  get_curr_mn_bymid(mid: Id): ConsortRecord | undefined {
    return Object.values(this.mn_d).find((consort) => consort.mid === Number(mid))
  }

  /** Writes the fields into her record, which is made if there is none, and kept if she may be a consort. */
  up_fz_info(id: Id, fields: object, tell = true): ConsortRecord {
    const consort = Object.assign(this.mn_d[id] ?? as_consort({ id }), consort_fields(fields))
    if (!this.mn_d[id] && !may_be_consort(fields)) return consort
    this.mn_d[id] = consort
    const changed = Object.keys(fields).filter((field) => field !== 'id')
    if (tell) fronts.notice(OZ_NOTICE.FZ_UPDATE, consort, changed.join('|'))
    return consort
  }

  set_fz_data(fields: Row & { id: Id }): ConsortRecord {
    return this.up_fz_info(fields.id, fields)
  }

  set_fzs_data(id: Id, field: keyof ConsortRecord, amount: number, add = false): void {
    const consort = this.mn_d[id]
    if (consort) this.up_fz_info(id, { [field]: amount + (add ? Number(consort[field]) : 0) })
  }

  /** While she rests, waits for the end of it. */
  fz_need_zyz(id: Id): void {
    const { status, zyz_time: time } = this.mn_d[id] ?? {}
    if (status === fz_zt.zyz && time) timers.add_auto_r([{ id, time, type: auto_type.zyz }])
  }

  /** A rest has ended, or a child's growth. */
  auto_cb({ id = '', type }: AutoTimerRecord): void {
    if (type === auto_type.zyz) {
      if (this.mn_d[id]?.status === fz_zt.zyz) this.up_fz_info(id, { status: fz_zt.well, zyz_time: 0 })
    } else if (type === auto_type.qn2cn && retrv('PalaceProxy').get_hz1_by_id(id)?.res_time)
      retrv('PalaceProxy').check_growth(id)
  }

  /** The game's own consorts whom she has, by `mid`. */
  get_systemFZ_data(): Record<number, ConsortRecord> {
    return system_consorts(Object.values(this.mn_d))
  }

  /** Has she that hero, or that one of the game's own consorts? */
  check_scfz_has(id: Id): boolean {
    return Boolean(is_systemFZ(id) ? this.get_curr_mn_bymid(id) : retrv('HeroProxy').get_hero_by_mid(id))
  }

  /** `type` is 2 for a woman, else 1. */
  get_scfz_info(id: Id): { name: string; type: number } {
    const row = table_row(id)
    return { name: row?.hero_name ?? '', type: row?.sex === 1 ? 2 : 1 }
  }

  get_most_pet_name(): string {
    return Object.values(this.mn_d).sort((a, b) => b.pet - a.pet)[0]?.name ?? ''
  }

  /** Is that name granted already? */
  check_cizi(name: string): boolean {
    return this.#granted.has(name)
  }

  /** 1 takes the name, 0 frees it. */
  set_cizi_arr(name: string, taken: 0 | 1): void {
    if (taken) this.#granted.add(name)
    else this.#granted.delete(name)
  }

  #learn_voices({ mid, voice_id }: ConsortRecord): void {
    if (voice_id.length) this.hero_sy_info[mid] = keyed(Object.fromEntries(voice_id.map((line) => [line, 1])))
  }
}
