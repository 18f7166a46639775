import { find_proxy, retrv } from '#core/facade/proxies'
import { keyed } from '#core/keyed'
import type { Id } from '#core/Main'
import { OZ_COMMON } from '#core/names/common'
import type { Replies } from '#core/names/messages'
import { OZ_NOTICE } from '#core/names/notices'
import { jiban_type } from '#core/names/palace'
import { ApiTool } from '#core/tables/ApiTool'
import { fronts } from '#core/tools/fronts'
import { codex_news } from '../hall/codex'
import type { BaoJuRecord } from '../records'

/** Where the collection hall keeps the progress of bonds. */
const RANKS = 100
const VOICES = 200
const SKINS = 300
const LINE_COMPLETE = 61

/** What the palace has collected: treasures, portraits, bonds. */
export class Codex {
  /** Treasures by item id, and their tickets claimed by kind of treasure. */
  bj_info = keyed<BaoJuRecord>()
  noble_awa = keyed<number>()
  /** Unlocked special portraits. */
  specialtj_info: readonly { avatar: number }[] = []
  /** The server's marks. The third and fourth say that other palaces propose somebody. */
  biaoji: number[] = []

  init_hougong_info({ bj_info, noble_awa, specialtj_info, biaoji, cizi }: Replies['SC_HOUGONG_INFO']): void {
    if (bj_info) this.bj_info = keyed(bj_info)
    if (noble_awa) this.noble_awa = keyed(noble_awa)
    if (specialtj_info) this.specialtj_info = specialtj_info
    if (biaoji) this.biaoji = biaoji
    for (const name of cizi ?? []) retrv('PalaceProxy').set_cizi_arr(name, 1)
    if (bj_info) retrv('PalaceProxy').check_bj_red()
    if (specialtj_info) retrv('PalaceProxy').check_tstj_red()
  }

  /** The treasure of a consort (kind 1, by `mid`) or of a child (kind 2, by id); 0 for none. */
  get_equip_bj(id: Id, kind: 1 | 2): number {
    const holder = Number(id) - (kind === 1 ? OZ_COMMON.SC_MID_BASE : 0)
    const held = Object.values(this.bj_info).find(({ type, zinv_id }) => type === kind && zinv_id === holder)
    return held?.noble ?? 0
  }

  /** Tells the collection hall of a consort's newly unlocked bonds. */
  cal_tujian_jf(ids: readonly Id[], id: Id): void {
    const hall = find_proxy('CangJingGeProxy')
    const stype = codex_news.bonds
    const rows = ids.map((id) => ApiTool.getAPINode('JFENGAWARD', { id }))
    for (const [place, now] of rows.entries()) {
      if (now?.type_one === jiban_type.YUYIN) hall?.tell(VOICES + place, { stype, id, now })
      if (now?.type_one === jiban_type.SKIN) hall?.tell(SKINS + place, { stype, id, now })
    }
    const ranks = rows.filter((row) => row?.type_one === jiban_type.JINJIE)
    ranks.sort((a, b) => Number(a?.reward) - Number(b?.reward))
    if (ranks.length) hall?.tell(RANKS, { stype, id, old: ranks.at(-1), now: ranks[0] })
  }

  /** Reports the blood line of a new portrait if that was the last one missing. */
  check_new_xuetong(line: number): void {
    const { have, total } = find_proxy('CangJingGeProxy')?.feizi_tujian_info[line] ?? {}
    if (total && have === total) fronts.notice(OZ_NOTICE.CHENGJIU_FINISH, { type: LINE_COMPLETE, num: 1 })
  }
}
