import { find_proxy, retrv } from '#core/facade/proxies'
import { is_guided } from '#core/guide/new_player'
import type { Replies } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { hz_zt, nsf_user_data } from '#core/names/palace'
import { acty_jindu, weekly_type } from '#core/names/player'
import { OZ_AVG } from '#core/names/stage'
import { LOAD_DG } from '#core/names/views'
import { fronts } from '#core/tools/fronts'
import { as_child, type ChildRecord, people_in } from '../records'

/** Where the two upper classes of charm begin. */
const PEERLESS = 100
const HIGH = 81
const BIRTH_FUND = 5
const FIRST_BIRTH = 'sq1004'
const NEWBORN = { zhuangtai: hz_zt.baby, pingjia: 0, jplj_res: 0, is_associated: [0] }

/** Those of a reply whom the palace does not know, each once. */
const unknown = (sent: unknown): ChildRecord[] =>
  [...new Map(people_in(sent).map((one) => [String(one.id), as_child(one)])).values()].filter(
    ({ id }) => !retrv('PalaceProxy').get_hz1_by_id(id),
  )

const ids_by_charm = (least: number, below = Number.POSITIVE_INFINITY): string[] =>
  retrv('PalaceProxy').hzs_list1.flatMap(({ id, meili }) => (meili >= least && meili < below ? id : []))

/** Children who join the palace: newborn, or grown up and coming home. */
export class Births {
  /** Hints about children wait while a birth is shown. Who shows it lets them go. */
  tips_delayed = false

  get bmei_hz(): string[] {
    return ids_by_charm(PEERLESS)
  }

  get gmei_hz(): string[] {
    return ids_by_charm(HIGH, PEERLESS)
  }

  /** Their places were taken by the summon that brought them. */
  add_hzs_baby({ zinv_info, today_zinv_count }: Replies['SC_HZS_BABY']): void {
    if (!zinv_info) return
    const palace = retrv('PalaceProxy')
    const born = unknown(zinv_info)
      .map((child) => as_child({ ...child, ...NEWBORN }))
      .reverse()
    const shown = born.at(-1)
    const summon = palace._cur_zj_data
    palace.hz_total_num++
    fronts.notice(OZ_NOTICE.SHITU_TASK, { type: 'getson', num: born.length })
    fronts.call_external('update_ziyu', { key: 'taiguo', value: today_zinv_count || 0 })
    fronts.notice(OZ_NOTICE.ACTY_JINDU, { type: acty_jindu.hz, value: born.length })
    retrv('Acty2Proxy').set_jijin_jindu(BIRTH_FUND, born.length)

    if (shown && summon && !is_guided()) this.tips_delayed = true
    palace.hzs_list1.unshift(...born)
    for (const child of born) this.#welcome(child)
    palace.check_hzs_tishi()
    this.count_children()

    if (is_guided()) this.#show_first_birth()
    else if (shown && summon && palace._cur_is_yjzj)
      palace.show_summons({ fzid: summon.id, petInfo: summon.data, type: summon.type, child: shown })
    else if (shown && summon) palace.show_birth_avg(summon.id, shown)
    // The mother rests, and her gifts are used up.
    if (summon) fronts.cs_data({ t: OZ_NETS.CS_CFZ_INFO, id: summon.id })
    palace._cur_zj_data = undefined
  }

  /** They take their place among the others by falling id. */
  add_hzs_adult(records: object): void {
    const palace = retrv('PalaceProxy')
    for (const child of unknown(records)) {
      const older = palace.hzs_list1.findIndex(({ id }) => Number(id) < Number(child.id))
      palace.hzs_list1.splice(older < 0 ? palace.hzs_list1.length : older, 0, child)
      palace.free_places(child.palace_id, -1)
    }
    this.count_children()
  }

  #welcome(child: ChildRecord): void {
    retrv('HeroProxy').check_ish27_blood({ whq: child.wenhua })
    fronts.notice(OZ_NOTICE.HZ_UPDATE, child, 'add')
    retrv('PalaceProxy').hzs_list1_copy.unshift(child.id)
    if (child.meili >= PEERLESS) fronts.notice(OZ_NOTICE.WEEKLYTASK_FINISH, { act_id: weekly_type.baimei, add: 1 })
  }

  /** The study goes by how many charming children she has. */
  count_children(): void {
    retrv('PalaceProxy').check_hzs_total()
    const study = find_proxy('NSFProxy')
    study?.change_user_nsf_data(nsf_user_data.baimei_zinv, this.bmei_hz.length, 'cover')
    study?.change_user_nsf_data(nsf_user_data.gaomei_zinv, this.gmei_hz.length, 'cover')
  }

  #show_first_birth(): void {
    fronts.pop_view('AVGView', {
      cd: FIRST_BIRTH,
      type: OZ_AVG.GUIDE,
      id: 0,
      avatar: retrv('GuideProxy').slt_info.res,
      yxd_sq: 1,
      api: { name: 'guide_juqing', key: 'chapter', value: FIRST_BIRTH },
      loadAni: { loadAni: LOAD_DG.ZHAOJIAN, wait: true },
    })
  }
}
