/*
 * Keeps the player's villa as the server last told it, and works out the waiting gifts between
 * replies. The main reply fills the record; later answers change parts of it and do nothing while
 * there is none. Whenever layout or time moves on, the gifts are counted again, a timer is set for
 * the next span and the red dot is brought up to date. The layout is also copied to GameProxy, so
 * both must be changed together.
 */
import { retrv } from '#core/facade/proxies'
import { keyed } from '#core/keyed'
import type { Replies } from '#core/names/messages'
import type { Award, Num } from '#core/names/messages/fields'
import type { VillaNote } from '#core/names/messages/games'
import type { FriendEntry } from '#core/names/messages/social'
import { OZ_NOTICE } from '#core/names/notices'
import { auto_type } from '#core/names/timers'
import { answer } from '#core/net/answer'
import { timers } from '#core/system/timers'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { light } from '#core/tools/dots'
import { fronts } from '#core/tools/fronts'
import { server_clock } from '#core/tools/server_clock'
import { texts } from '#core/tools/texts'
import {
  furniture_purchase,
  gift_gathering,
  villa_naming,
  villa_plans,
  villa_saving,
  villa_tidying,
  villa_visit,
} from './outcomes'
import { cap_of, gift_caps, gifts_by, next_gifts } from './rules'

const GIFT_DOT = 'bieyuan_award'
/** The achievement and the daily task that the villa serves. */
const FURNISHED = 82
const SWEEPING = 39

interface VillaRecord {
  name: string
  /** Until then it keeps its name. */
  res_time: number
  /** The layout, and its decor value. */
  detail: string
  sty: number
  /** Gifts that wait, and until when they have been counted. */
  giftAwards: Award[]
  gift_time: number
  /** Leaves and cobwebs. */
  rubbish: number
}

/** Her own house: what stands in it, what she has in store, and what the magpies bring. */
export class Villa {
  /** Nothing until the server has told. */
  by_data: VillaRecord | undefined = undefined
  /** How many of each piece are hers. */
  has_furn = keyed<number>()
  /** Furnishings that she keeps, by their number. */
  by_fangan = keyed<string>()
  villa_log: VillaNote[] | undefined = undefined
  /** Strangers whose villas she can see. */
  sj_arr: FriendEntry[] = []

  init_bieyuan({ has_furn = [], name, res_time, detail = '', sty, ...reply }: Replies['SC_BIEYUAN_MAIN']): void {
    // No decor value means no villa in this reply, and all is left alone. A value of 0 passes, so
    // an unfurnished villa still gets its record.
    if (sty === undefined) return
    // The server sends a list and the store is kept by piece number; if a number came twice, the
    // later entry would win.
    this.has_furn = keyed(Object.fromEntries(has_furn.map(({ furn_id, num }) => [furn_id, num])))
    this.by_data = {
      name: name || Lang.zdbyuan,
      res_time: res_time || 0,
      detail,
      sty: sty || 0,
      giftAwards: reply.giftAwards ?? [],
      gift_time: reply.gift_time || 0,
      rubbish: reply.rubbish?.[0] ?? 0,
    }
    retrv('GameProxy').by_detail = detail
    this.#await_gifts()
  }

  /** She has got some, by whatever way. */
  add_furn(id: Num, num: Num): void {
    // Number() matters when the amount is a string: 2 and '3' must make 5, not '23'. A piece she
    // never had starts from 0.
    this.has_furn[id] = (this.has_furn[id] ?? 0) + Number(num)
  }

  save_cb = answer<'SC_BIEYUAN_SAVE'>({
    [villa_saving.bad]: 'err01',
    [villa_saving.refused]: 'by0004',
    [villa_saving.done]: ({ suit_id, detail, sty, giftAwards, gift_time }) => {
      const villa = this.by_data
      // A reply with a suit_id does not concern the villa as it stands, so neither the record nor
      // the open windows are touched.
      if (!villa || suit_id || detail === undefined) return
      // Read before the record is overwritten, because the closing alert shows the old decor value
      // beside the new one.
      const pre_hld = villa.sty
      villa.detail = detail
      villa.sty = sty
      villa.giftAwards = giftAwards ?? []
      villa.gift_time = gift_time
      retrv('GameProxy').by_detail = detail
      // Gifts depend on the decor value, so they and their timer are reckoned anew with the value
      // just saved.
      this.#await_gifts()
      fronts.fresh_view('saved', 'BYScreen')
      for (const name of ['BYPreviewAlert', 'BYThemeAlert', 'FurnitureShopAlert', 'BYFAGLAlert'] as const)
        fronts.close_pop(name)
      fronts.pop_view('BYZXCGAlert', { pre_hld, new_hld: villa.sty })
    },
  })

  by_fagl = answer<'SC_BIEYUAN_FANGAN'>({
    [villa_plans.listed]: ({ userSuit = [] }) => {
      this.by_fangan = keyed(Object.fromEntries(userSuit.map((plan) => [plan.suit_id, plan.detail])))
    },
    // One plan is replaced here, while the listed reply above builds the whole record again and
    // drops plans that it does not name.
    [villa_plans.changed]: ({ suit_id, detail = '' }) => {
      if (suit_id) this.by_fangan[suit_id] = detail
    },
    [villa_plans.refused]: null,
  })

  gather_award = answer<'SC_BIEYUAN_GATHER'>({
    [gift_gathering.nothing]: 'byaward01',
    [gift_gathering.done]: ({ giftAwards = [] }) => {
      if (!this.by_data) return
      // What the server says still waits replaces the old list; the dot is checked afterwards
      // because a full gift may have been taken.
      this.by_data.giftAwards = [...giftAwards]
      this.cal_red_point()
    },
  })

  bieyuan_rename = answer<'SC_BIEYUAN_RENAME'>({
    [villa_naming.bad]: 'err01',
    [villa_naming.forbidden]: 'st008',
    [villa_naming.resting]: 'byrename05',
    [villa_naming.done]: [
      'byrename06',
      ({ name, res_time }) => {
        if (!this.by_data || !name) return
        this.by_data.name = name
        this.by_data.res_time = res_time
        fronts.close_pop('BYRenamePop')
      },
    ],
  })

  onFurnitureBuy = answer<'SC_FURNITURE_BUY'>({
    [furniture_purchase.bad]: 'err01',
    [furniture_purchase.sold_out]: 'furshop19',
    [furniture_purchase.short]: 'furshop20',
    [furniture_purchase.done]: ({ id, num = 0, cost }) => {
      // The reply names the shop entry, not the piece, so the table must give the piece before the
      // store can be raised. An unknown entry or a missing cost ends it before anything is paid or
      // added.
      const piece = ApiTool.getAPINode('FURNITURE_SHOP', { id })?.furniture
      if (!piece || !cost) return
      // The cost calls its amounts shuliang, but the pack is given item_id and num.
      const paid = cost.map(({ id: item_id, shuliang }) => ({ item_id, num: shuliang }))
      retrv('PackProxy').change_item(paid)
      this.add_furn(piece, num)
      fronts.notice(OZ_NOTICE.CHENGJIU_FINISH, { type: FURNISHED, num })
      fronts.pop_view('FurnitureBuyAlert', { id: piece, num })
    },
  })

  bieyuan_clean = answer<'SC_BY_CLEAN'>({
    [villa_tidying.bad]: 'err01',
    [villa_tidying.tidy]: 'byrubbish01',
    [villa_tidying.not_now]: 'byrubbish05',
    [villa_tidying.failed]: 'byrubbish02',
    [villa_tidying.done]: ({ type, up, awards = [] }) => {
      if (!this.by_data || !up) return
      this.by_data.rubbish = up.rubbish_num
      fronts.notice(OZ_NOTICE.DAYTASK_FINISH, { id: SWEEPING, num: 1 })
      const [silver] = awards
      // Awards get a window when the reply has a type or it was the first cleaning. Otherwise the
      // first award alone is floated as a line of text, and with no awards nothing appears.
      if (type || up.first_clean) fronts.pop_view('PRewardAlert', { item: awards })
      else if (silver) fronts.float(texts.format(Lang.byrubbish03, silver.shuliang))
    },
  })

  onSuiji({ data }: Replies['SC_BY_SUIJI']): void {
    // An empty list does replace the old one; just a reply without data leaves it.
    if (data) this.sj_arr = [...data]
  }

  onVisit = answer<'SC_BY_OTHER'>({
    [villa_visit.closed]: 'hy069',
    // Another's villa goes straight to the preview and is not stored, so her own record stays as
    // it is. Fields that are missing fall back to an empty layout, a worth of 0 and no title.
    [villa_visit.open]({ data }) {
      const { detail: layout = '', sty: worth = 0, furn_name: title = '' }: Partial<typeof data> = data ?? {}
      fronts.pop_view('BYPreviewAlert', { layout, worth, title })
    },
  })

  onLog({ data }: Replies['SC_BY_LOG']): void {
    if (data) this.villa_log = [...data]
  }

  /** Another span has passed. */
  auto_jsuan_cb(): void {
    this.#await_gifts()
  }

  /** Are some of the magpies full? */
  cal_red_point(): void {
    const caps = gift_caps(retrv('GameProxy').user_vip)
    const gifts = this.by_data?.giftAwards ?? []
    // One gift that has reached its cap is enough to light the dot. Without a villa the list is
    // empty, so the dot goes out.
    light(
      GIFT_DOT,
      gifts.some((gift) => gift.shuliang >= cap_of(caps, gift)),
    )
  }

  /**
   * Brings the waiting gifts up to the server's present time. It runs after loading, after saving
   * and when a span has passed, and sets its own next timer.
   */
  #await_gifts(): void {
    const villa = this.by_data
    if (!villa) return
    const caps = gift_caps(retrv('GameProxy').user_vip)
    const gifts = { waiting: villa.giftAwards, since: villa.gift_time }
    const { waiting, since } = gifts_by(server_clock.s_time, gifts, villa.sty, caps)
    // Gifts and their time must be stored together: with the old time kept, the next count would
    // start from there again and add the same spans twice.
    villa.giftAwards = waiting
    villa.gift_time = since
    // With a decor value of 0 no timer is set; saving a layout with a higher value starts it.
    if (villa.sty) timers.add_auto_r([{ type: auto_type.by_jsuan, time: next_gifts(since, villa.sty) }])
    this.cal_red_point()
  }
}
