import { AppConfig } from '#core/config/AppConfig'
import { retrv } from '#core/facade/proxies'
import type { Replies } from '#core/names/messages'
import type { CaptiveEvent } from '#core/names/messages/social'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { OZ_AVG } from '#core/names/stage'
import { answer } from '#core/net/answer'
import { asked, is_for_her } from '#core/net/dispatch'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'
import { state_changed } from '#core/views/changed'
import { as_consort, type ConsortRecord } from '#palace/state/records'
import { captive_admission, captive_fate, captive_gift, captive_release } from './outcomes'
import { submission_of } from './rules'

/** One who is held in the captive palace: her submission, and the one at which she would stay. */
export interface CaptiveRecord extends ConsortRecord {
  qufu: number
  qfz_max: number
}

/** Types of events: nothing to tell, and a child. */
const NOTHING = -1
const CHILDREN = [2, 4]
/** The type of CS_FZ_INFO that shows somebody whose fate is open. */
const CAPTIVE = 8
/** By fate, the decree that announces it; a ransom is handed over after its decree. */
const DECREES = { 1: 9, 2: 6, 3: 7, 4: 8 } as const
const RANSOM = 2
const STAYS = 16

/** Whom she has taken from other palaces. */
export class Captives {
  /** What is still to be told, the last first. */
  fl_data: CaptiveEvent[] = []
  /** Whose story runs. */
  fl: { id: number; res: number } | undefined = undefined
  qfg_list: CaptiveRecord[] = []
  qfg_page = 0
  qfg_currfz: CaptiveRecord | undefined = undefined
  /** What the last thing has added to her submission. */
  qf_add = 0
  #telling = false

  set_curr_fz(captive: CaptiveRecord): void {
    this.qfg_currfz = captive
  }

  /** Tells the next story. When there is none left, the last captive's screen closes. */
  check_fl(): void {
    const event = this.fl_data.pop()
    if (!event) {
      if (AppConfig.CURR_SCENE_ID === 'CXGongFzScreen') fronts.notice(OZ_NOTICE.SCENE_CHANGE)
      return
    }
    const res = event.type
    if (res === NOTHING) {
      this.check_fl()
      return
    }
    const is_child = CHILDREN.includes(res)
    this.fl = is_child ? undefined : { id: event.mid, res }
    this.#telling = true
    fronts.notice(OZ_NOTICE.SET_CXG_FZ, { data: event })
    const type = is_child ? OZ_AVG.LDZN : OZ_AVG.LD
    fronts.pop_view('AVGView', { type, res, user: { name: event.b_lueduo_name }, info: event })
  }

  /** A story has ended: she is shown, or after a child's the next one begins. */
  story_over(): void {
    if (!this.#telling) return
    const { fl } = this
    this.#telling = false
    this.fl = undefined
    if (fl) fronts.cs_data({ t: OZ_NETS.CS_FZ_INFO, mid: fl.id, type: CAPTIVE })
    else this.check_fl()
  }

  ld_chzhfl_cb = answer<'SC_LUEDUO_CHZHFL'>({
    [captive_fate.bad]: 'err01',
    [captive_fate.twice]: 'ld010',
    [captive_fate.gone]: 'yxd43',
    [captive_fate.full]: 'p0144',
    [captive_fate.done]: ({ type }) => {
      const decree = DECREES[type as keyof typeof DECREES]
      if (!decree) return
      const raids = retrv('LueDuoProxy')
      const list = { t: OZ_NETS.CS_LUEDUO_OTHER, type: raids.ld_type + 1, page: raids.lists[raids.ld_type]?.page }
      fronts.pop_view('ShengZhiAlert', {
        type: decree,
        name: String(retrv('PalaceProxy').cur_cxgfz?.data.name ?? ''),
        after() {
          if (type === RANSOM) fronts.notice(OZ_NOTICE.SHOW_AWARD, { notice: OZ_NOTICE.CS_GET_DATA, sdata: list })
          else fronts.cs_data(list)
        },
      })
    },
  })

  // The captive palace

  qfg_init_data({ data }: Replies['SC_QFG_DATA']): void {
    if (!data) return
    this.qfg_list = data.map((sent) => {
      const who = as_consort(sent)
      return { ...who, qufu: sent.qufu || 0, qfz_max: submission_of(who.meili).at(-1) ?? 0 }
    })
    if (data.length && (!this.qfg_page || is_for_her())) this.qfg_page = 1
  }

  qfg_item_cb = answer<'SC_QFG_USE_ITEM'>({
    [captive_gift.bad]: ['err01', refuse],
    [captive_gift.needless]: ['qfg04', refuse],
    [captive_gift.short]: ({ item_id }) => {
      if (!item_id) return
      fronts.pop_view('BuyAlertView', { param: { item: item_id } })
      refuse()
    },
    [captive_gift.done]: ({ item_id, item_num, qufu, baoji }) => {
      if (!item_id) return
      retrv('PackProxy').change_item([{ item_id, num: 1 }])
      const captive = this.#answered()
      if (captive) {
        this.qf_add = qufu - captive.qufu
        captive.qufu = qufu
      }
      if (this.#is_shown(captive)) fronts.notice(OZ_NOTICE.UPDATE_QFG_QUFU, { qufu, item_num, item_id, baoji })
      else fronts.fresh_view(undefined, 'QFChuZhiView')
    },
  })

  qfg_hg_cb = answer<'SC_QFG_MOVE_HG'>({
    [captive_admission.bad]: 'err01',
    [captive_admission.unwilling]: 'qfg05',
    [captive_admission.full]: () => fronts.float(Lang.yxdbt0[0] + Lang.yxd50),
    [captive_admission.done]: ({ feizi }) => {
      const captive = this.#answered()
      if (!feizi) return
      fronts.notice(OZ_NOTICE.YXD_ADD_MN, { ...feizi, new_favorite: { count: 0, hy_num: 0 } })
      this.#release()
      const rank = ApiTool.getAPINode('JINJI', { id: feizi.weifen })
      const weifen = feizi.sex === 1 ? rank?.weifeng : rank?.weifenb
      fronts.pop_view('ShengZhiAlert', { type: STAYS, name: captive?.name ?? feizi.name, weifen: weifen ?? '' })
    },
  })

  qfg_huiguo_cb = answer<'SC_QFG_BACK_HUIGUO'>({
    [captive_release.bad]: 'err01',
    [captive_release.done]: ['qfg09', () => this.#release()],
    [captive_release.unseen]: 'hefu09',
    [captive_release.full]: 'p0144',
    [captive_release.gone]: 'yxd43',
  })

  /** Whom the answer is about. She may look at another one by now. */
  #answered(): CaptiveRecord | undefined {
    const about = asked().id ?? this.qfg_currfz?.id
    return this.qfg_list.find(({ id }) => String(id) === String(about))
  }

  #is_shown = (captive?: CaptiveRecord): boolean => captive?.id === this.qfg_currfz?.id

  #release(): void {
    const gone = this.#answered()
    if (!gone) return
    this.qfg_list = this.qfg_list.filter((captive) => captive !== gone)
    state_changed()
    if (this.#is_shown(gone)) fronts.close_pop('QFChuZhiView')
  }
}

/** The use has failed: she can try another thing. */
function refuse(): void {
  fronts.notice(OZ_NOTICE.UPDATE_QFG_QUFU, { item_id: null })
}
