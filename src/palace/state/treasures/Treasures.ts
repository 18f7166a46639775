/*
 * Carries out the server's answers about treasures: unsealing, raising, stars, wearing and the
 * tickets they bring. The records lie in the palace's `bj_info`, by treasure id, and a missing
 * record means that the treasure is still sealed. Growth goes through `#grow`, which changes a
 * record in place and has the team's strength compared. `tar_bjid` and `bj_tw_info` are to be set
 * before the request, as the answers read them for names and for the scene.
 */
import { find_proxy, retrv } from '#core/facade/proxies'
import { shortage } from '#core/growth/cost'
import { itemtype } from '#core/names/items'
import type { Replies } from '#core/names/messages'
import { OZ_NOTICE } from '#core/names/notices'
import { error_code } from '#core/names/outcomes'
import { OZ_AVG } from '#core/names/stage'
import { answer } from '#core/net/answer'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { awards } from '#core/tools/awards'
import { light } from '#core/tools/dots'
import { fronts } from '#core/tools/fronts'
import { addressed } from '../address'
import { palace_dots } from '../dots'
import {
  treasure_growth,
  treasure_reset,
  treasure_stars,
  treasure_thanks,
  treasure_unsealing,
  treasure_wearing,
} from '../outcomes'
import { type BaoJuRecord, full_name, type Person } from '../records'
import { next_cost, TAKEN_BACK, ticket_of, treasure_row, unsealed } from '../treasury'

const palace = () => retrv('PalaceProxy')

/**
 * Gives back a function, so that the treasure is looked up when the answer comes and not when the
 * handlers are built.
 */
const with_name = (text: 'scdju119' | 'scdju120') => (): void =>
  fronts.float(Lang[text].replace('{0}', treasure_row(palace().tar_bjid)?.name ?? ''))

const spend = (id: number, num: number): void => awards.check_xh([{ id, num }])

/** The palace's treasures: who carries them, and what their tickets bring. */
export class Treasures {
  /** The treasure that the open view is about. */
  tar_bjid = 0
  /** Whose treasure tells its story. */
  bj_tw_info: Person | undefined

  /**
   * How much of a kind's limit is used up; 0 if nothing is noted.
   */
  get_noble_use(type: number): number {
    return Number(palace().noble_awa[type]) || 0
  }

  check_baoju_by_type(type: number): boolean {
    return (ApiTool.getAPINodes('BAOJU', { type }) ?? []).some(({ id }) => palace().bj_info[id])
  }

  /** Lights the treasures that can be unsealed or raised. */
  check_bj_red(): void {
    if (!ApiTool.getAPI2('BAOJU') || !ApiTool.getAPI2('BAOJUADD')) return
    for (const { id, type } of ApiTool.getAPI('BAOJU')) {
      // For a sealed treasure this is the price of unsealing, for an owned one that of the next
      // level. An empty cost leaves the light off.
      const cost = next_cost(id, palace().bj_info[id])
      light(palace_dots.treasure(type, id), cost.length > 0 && !shortage(cost))
    }
  }

  /**
   * Must stand above `bj_jcfy_cb`: fields are set in order, and that one reads this function while
   * it is being built.
   */
  readonly #unseal = ({ noble_id, item_id, cost_item_num }: Replies['SC_BAOJU_JCFY']): void => {
    if (!noble_id) return
    // It starts at level 1 without stars and with nobody carrying it. The lights are checked after
    // this, so they go by the price of level 2.
    palace().bj_info[noble_id] = unsealed(noble_id)
    spend(item_id, cost_item_num)
    this.check_bj_red()
    find_proxy('CangJingGeProxy')?.check_baoju_jindu()
    fronts.fresh_view('fyjc', 'BaoJuMainAlert')
  }

  bj_jcfy_cb = answer<'SC_BAOJU_JCFY'>({
    [treasure_unsealing.bad]: 'err01',
    [treasure_unsealing.short]: with_name('scdju119'),
    [treasure_unsealing.done]: this.#unseal,
    [treasure_unsealing.done_3]: this.#unseal,
  })

  bj_uplv_cb = answer<'SC_BAOJU_UPLV'>({
    [treasure_growth.bad]: 'err01',
    [treasure_growth.top]: 'jnxx_upLevel_tips.2',
    [treasure_growth.short]: with_name('scdju120'),
    // `item_id` names both the treasure and the item that is spent. For a treasure without a
    // record nothing is spent.
    [treasure_growth.done]: ({ item_id, level, cost_item_num }) => {
      if (!this.#grow(item_id, { level })) return
      spend(item_id, cost_item_num)
      this.check_bj_red()
    },
  })

  bj_star = answer<'SC_BAOJU_STAR'>({
    [treasure_stars.bad]: 'err01',
    [treasure_stars.unowned]: 'bjjb05',
    [treasure_stars.top]: 'bjjb06',
    [treasure_stars.short]: 'nine05',
    [treasure_stars.done]: ({ noble, star, cost_item_id, cost_item_num }) => {
      const info = this.#grow(noble, { star })
      spend(cost_item_id, cost_item_num)
      if (info) fronts.pop_view('BJSXAlert', { info })
    },
  })

  bj_cz = answer<'SC_BAOJU_CZ'>({
    [treasure_reset.bad]: 'err01',
    [treasure_reset.unowned]: 'bjjb05',
    [treasure_reset.needless]: 'bjjb07',
    // The reply does not name the treasure, so it is taken from the request. Only the stars go
    // back to 0; the level stays.
    [treasure_reset.done]: (_, { request }) => {
      this.#grow(Number(request.noble), { star: 0 })
    },
  })

  bj_sc_cb = answer<'SC_BAOJU_SC'>({
    [treasure_wearing.bad]: 'err01',
    [treasure_wearing.unowned]: 'scdju122',
    [treasure_wearing.wears_another]: 'scdju123',
    [treasure_wearing.unfit]: 'scdju124',
    [treasure_wearing.unfit_4]: 'scdju124',
    [treasure_wearing.twice]: 'scdju126',
    [treasure_wearing.done]: ({ noble_id, type, zinv_id }) => {
      const treasure = palace().bj_info[noble_id]
      if (!treasure) return
      const back = type === TAKEN_BACK
      // The holder has to be found before the record is cleared below, or there would be no name
      // left to tell.
      const holder = back && addressed({ type: treasure.type, id: treasure.zinv_id }, 'treasure')
      if (holder) fronts.float(Lang.scdju141.replace('{0}', full_name(holder)))
      Object.assign(treasure, back ? { type: 0, zinv_id: 0 } : { type, zinv_id })
      if (back) fronts.close_pop('BaoJuQHAlert')
      fronts.fresh_view('baoju', 'HZhiTrainScreen')
      fronts.close_pop('BaoJuMainTipAlert')
      fronts.notice(OZ_NOTICE.BAOJU_SC, back)
      retrv('HeroProxy').check_zl_tishi()
    },
  })

  bj_tw_cb = answer<'SC_BAOJU_TW'>({
    [treasure_thanks.bad]: 'err01',
    [treasure_thanks.unowned]: 'scdju122',
    [treasure_thanks.twice]: 'scdju139',
    [treasure_thanks.twice_3]: 'scdju139',
    [treasure_thanks.done]: ({ noble_awa: award }) => {
      const { bj_tw_info: cd } = this
      // The scene needs the person set beforehand, and `add_num` counts the first award alone.
      if (cd) fronts.pop_view('AVGView', { type: OZ_AVG.baoju, cd, award, add_num: award?.[0]?.shuliang ?? 0 })
    },
  })

  /** Each award stands for all that was left of its kind. */
  bj_yjtw_cb = answer<'SC_BAOJU_YJTW'>({
    [error_code.done]: ({ noble_awards = [] }) => {
      // Finds the kind whose award text holds `type#id` and whose limit is not yet reached. With a
      // limit of 10 and 4 used, the award shows 6. Awards that fit no such kind are left out.
      const info = noble_awards.flatMap(({ type = itemtype.ITEM, id }) => {
        const kind = ApiTool.getAPI('BAOJUTYPE').find(
          (row) => String(row.award).includes(`${type}#${id}`) && row.award_limit > this.get_noble_use(row.type),
        )
        if (!kind) return []
        const num = kind.award_limit - this.get_noble_use(kind.type)
        // Marked as used up within the loop, so that a second award of the same item goes to the
        // next kind and not to this one again.
        palace().noble_awa[kind.type] = kind.award_limit
        return [{ awards: ticket_of(kind.type).map((ticket) => ({ ...ticket, num })), item_name: kind.name }]
      })
      fronts.close_pop('TicketGetWay2')
      fronts.pop_view('GetAward', { info })
    },
    [error_code.refused]: 'bjjb10',
  })

  #grow(id: number, fields: Partial<BaoJuRecord>): BaoJuRecord | undefined {
    const treasure = palace().bj_info[id]
    if (!treasure) return undefined
    // Strength is read before the fields change, which gives `check_zl_tishi` the old value to
    // compare with.
    const before = retrv('HeroProxy').teamzl
    Object.assign(treasure, fields)
    retrv('HeroProxy').check_zl_tishi(before)
    return treasure
  }
}
