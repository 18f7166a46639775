import { retrv } from '#core/facade/proxies'
import { keyed } from '#core/keyed'
import type { Replies } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import type { NoticeBodies } from '#core/names/notice-bodies'
import { answer } from '#core/net/answer'
import { doubts } from '#core/net/doubts'
import { NetLoader } from '#core/net/NetLoader'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { light } from '#core/tools/dots'
import { fronts } from '#core/tools/fronts'
import { achievement_level, next_stars, target_of } from './feats'
import { achievement_claim, claim_of_all_achievements } from './outcomes'

/** 1 can be claimed, 0 is under way, -1 is claimed. */
export interface AchievementEntry {
  type: number
  id: number
  jd: number
  state: 1 | 0 | -1
}

type Count = { type: number; count: number }
type Claimed = Pick<Replies['SC_CHENGJIU_YJLQ'], 'achievement_exp'>

/** Kinds 11 to 60 are the first fifty blood lines: they stand before the others, which begin at 1051. */
const place_of = ({ type }: AchievementEntry): number => (type > 10 && type <= 60 ? 990 + type : type)

const in_order = (a: AchievementEntry, b: AchievementEntry): number =>
  b.state - a.state || b.jd - a.jd || place_of(a) - place_of(b)

/** What she has achieved, and what she may claim for it. */
export class Achievements {
  /** Claimed stars, rows of CHENGJIU. */
  all_achievement: number[] = []
  /** By kind; unset until the server has told them. */
  chengjiu_result: Record<string, Count> | undefined = undefined
  chengjiu_info: AchievementEntry[] = []
  chengjiu_tishi = false
  achievement_exp = 0
  /** A claim has raised the level, and the hall has not shown it yet. */
  cjlv_flag = false

  get achievement_lv(): number {
    return this.achievement_exp ? achievement_level(this.achievement_exp) : 0
  }

  init_chengjiu({ achievement_exp, all_achievement, result }: Replies['SC_CHENGJIU_MAIN']): void {
    if (!result) return
    this.all_achievement = (all_achievement ?? []).map(({ achieve_id }) => Number(achieve_id))
    if (achievement_exp !== undefined) this.achievement_exp = achievement_exp
    this.chengjiu_result = keyed()
    this.#count(result)
    this.cal_chengjiu()
  }

  cal_chengjiu(): void {
    const rows = ApiTool.getAPI('CHENGJIU')
    const open = next_stars(rows, this.all_achievement).map((row): AchievementEntry => {
      const result = this.chengjiu_result?.[row.type]
      const jd = result?.count ?? 0
      return { type: row.type, id: row.id, jd, state: result && target_of(row)[0] <= jd ? 1 : 0 }
    })
    const claimed = rows
      .filter(({ id }) => this.all_achievement.includes(id))
      .map((row): AchievementEntry => ({ type: row.type, id: row.id, jd: target_of(row)[0], state: -1 }))
    this.chengjiu_info = [...open, ...claimed].sort(in_order)
    const claimable = open.some(({ state }) => state === 1)
    if (claimable === this.chengjiu_tishi) return
    this.chengjiu_tishi = claimable
    light('palace_cjg_cj', claimable)
  }

  /** Something was achieved. Before the server's counts are there they are asked for, and include it. */
  chengjiu_finish(report: NoticeBodies['CHENGJIU_FINISH']): void {
    if (!this.chengjiu_result) {
      fronts.cs_data({ t: OZ_NETS.CS_CHENGJIU_MAIN })
      return
    }
    const { id, type, num = 1 } = report as { id?: number; type?: number; num?: number }
    const current = this.chengjiu_info.find((entry) => entry.id === id && entry.state !== -1)
    for (const kind of [current?.type, ApiTool.getAPINode('CHENGJIU', { type: type ?? 0 })?.type])
      if (kind) this.#count([{ type: kind, count: (this.chengjiu_result[kind]?.count ?? 0) + num }])
    this.cal_chengjiu()
  }

  chengjiu_lq_cb = answer<'SC_CHENGJIU_LQ'>({
    [achievement_claim.done]: ({ type, stars, next_count, ...gain }) => {
      const row = ApiTool.getAPINode('CHENGJIU', { type: type ?? 0, stars: stars ?? 0 })
      if (row) this.#claimed([row.id], [{ type, count: next_count }], gain)
    },
    [achievement_claim.bad]: 'err01',
    [achievement_claim.early]: 'cjg0010',
    [achievement_claim.twice]: 'cjg0011',
  })

  /** Without an answer it asks for everything that can be claimed. */
  yj_lq(reply?: Replies['SC_CHENGJIU_YJLQ']): void {
    if (reply) this.#all_claimed(reply)
    else {
      const ids = this.chengjiu_info.filter(({ state }) => state === 1).map(({ id }) => id)
      if (ids.length) fronts.cs_data({ t: OZ_NETS.CS_CHENGJIU_YJLQ, ids: ids.join('|') })
      else fronts.float(Lang.wbvip01)
    }
  }

  readonly #all_claimed = answer<'SC_CHENGJIU_YJLQ'>({
    [claim_of_all_achievements.nothing]: 'wbvip01',
    [claim_of_all_achievements.done]: ({ new_lq, next_count, ...gain }) => {
      if (new_lq) this.#claimed(new_lq.map(Number), next_count ?? [], gain)
    },
  })

  #count(counts: readonly Count[]): void {
    for (const { type, count } of counts)
      if (this.chengjiu_result) this.chengjiu_result[type] = { type, count: count || 0 }
  }

  #claimed(ids: readonly number[], counts: readonly Count[], { achievement_exp }: Claimed): void {
    this.all_achievement = [...this.all_achievement, ...ids]
    this.#count(counts)
    // What is still being done may be in these counts already, and is counted once more when its answer comes.
    if (NetLoader.is_unsettled) doubts.look_up({ t: OZ_NETS.CS_CHENGJIU_MAIN })
    this.cal_chengjiu()
    const before = this.achievement_lv
    if (achievement_exp !== undefined) this.achievement_exp = achievement_exp
    if (this.achievement_lv !== before) {
      this.cjlv_flag = true
      retrv('HeroProxy').addzl()
    }
  }
}
