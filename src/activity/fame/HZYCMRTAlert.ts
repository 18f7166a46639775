/*
 * Gives FameAlert what the halls of the tea parties need: scene, rules, tabs, and the requests for
 * the ranking and for a like. The act_id from adata chooses the wording, and the act_open_id found
 * by it goes into both requests. Lists and likes come from HeroProxy.
 */
import { retrv } from '#core/facade/proxies'
import type { Request } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { Famous } from '#hero/state/Halls'
import { read_rules } from '#ui/alerts/TYwordShuoMingAlert'
import { FameAlert, type HallTab } from '../common/FameAlert'

const MOON_FESTIVAL = 541

/** The best of the tea parties, with a list for each of three arts. */
export class HZYCMRTAlert extends FameAlert {
  static override readonly S_NAME = 'HZYCMRTAlert'

  protected readonly flag = 'hzyc_mrt'
  protected readonly ground = 'scene-garden_jpg'
  protected readonly visited = 'OZ_ACTY_HZYC_SERVER'
  /**
   * Read while the object is being built, so the base class must have set adata by then.
   */
  protected readonly act_id = this.adata.act_id
  protected readonly zone = 'HZYCXZAlert'
  protected readonly rules = 'act_mount_rank'

  private get act_open_id(): string {
    return retrv('Acty2Proxy').check_acty_by_type(this.act_id)
  }

  /**
   * A getter and not a field, so act_open_id is looked up when the ranking is asked for.
   */
  protected get ranking(): Request {
    return { t: OZ_NETS.CS_HZYC_MRT_PH, act_open_id: this.act_open_id }
  }

  protected tabs(): HallTab[] {
    const { hzycmingrent, hzyc_mrt_like_num } = retrv('HeroProxy')
    // Lists count from 1 and tabs from 0: the second tab takes the dot hzyc_2 and list 2, but the
    // words at index 1. A list that is not there counts as empty.
    return (Lang.hzyc01[this.act_id] as string[]).map((txt, place) => ({
      txt,
      ts: Tools.get_tishi(`hzyc_${place + 1}`),
      empty: Lang.hzyc04[this.act_id][place],
      entries: hzycmingrent[place + 1] ?? [],
      given: hzyc_mrt_like_num[place + 1],
    }))
  }

  /**
   * The target is the entry's id here, while the other two halls send user_id.
   */
  protected like = ({ id }: Famous): Request => ({
    t: OZ_NETS.CS_HZYC_MRT_ZAN,
    target_id: id,
    act_open_id: this.act_open_id,
  })

  /** The servers stand after the first paragraph, at the moon festival after the second. */
  protected override explain(): void {
    const rules = read_rules(this.rules)
    // The act_id is made a number before the strict comparison, which a string would fail. Each
    // paragraph is a list of pieces, so the servers go in as a list of one and flat joins them
    // all; toSpliced leaves the rules that were read unchanged.
    const place = Number(this.act_id) === MOON_FESTIVAL ? 2 : 1
    const servers = { text: `${Lang.xscb23}${retrv('HeroProxy').hzyc_serverList.join('、')}\n` }
    Tools.pop_view('GeneralExplainAlert', { textFlow: rules.toSpliced(place, 0, [servers]).flat() })
  }
}
