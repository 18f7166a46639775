import { itemtype } from '#core/names/items'
import type { PostalAddress } from '#core/names/messages/team'
import { OZ_NETS } from '#core/names/nets'
import { OZ_AVG } from '#core/names/stage'
import { answer, entry_by_state } from '#core/net/answer'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { awards } from '#core/tools/awards'
import { light } from '#core/tools/dots'
import { fronts } from '#core/tools/fronts'
import { get_item_num } from '#core/tools/owned'
import { get_item_info } from '#core/tools/things'
import { address_saving, dragon_wish, event_look, fish_item, fish_tale } from '../outcomes'
import { pond_dots } from './dots'
import { DRAGON_BALLS } from './rules'

/** Asks for the address; any other kind of request saves one. */
const READ = 1
const BY_POST = 2
const STORY_OF_BALLS = 1
/** Behind a story of this kind the dragon balls can be found again. */
const THROWN_BACK = 'reset'

/** What tells of her wishes, and where their prizes go. */
export const WISHES = [{ t: OZ_NETS.CS_ZDDY_QY_MAIN }, { t: OZ_NETS.CS_ZDDY_QY_ADDRESS, type: READ }] as const

/** What the pond holds besides fish: stories, and dragon balls for a wish. */
export class Wishes {
  /** Wishes that have come true. */
  qy_award_arr: number[] = []
  address_info: PostalAddress | undefined = undefined

  check_get_all_dragon_ball(): boolean {
    return DRAGON_BALLS.every((id) => get_item_num(id) > 0)
  }

  /** She can make a wish, or a prize does not know where to go. */
  check_dragon_tishi(): void {
    light(pond_dots.wish, this.check_get_all_dragon_ball() || this.waits_for_address)
  }

  get waits_for_address(): boolean {
    const by_post = this.qy_award_arr.some((id) => ApiTool.getAPINode('FISHAWARD', { id })?.type === BY_POST)
    return by_post && !this.address_info
  }

  /** Is it a thing that tells a story? Only while she fishes. */
  tells_story(item_id: number): boolean {
    return !!ApiTool.getAPI2('FISHAVG') && !!ApiTool.getAPINode('FISHAVG', { equip_id: item_id })
  }

  /** Opens a thing that tells a story. */
  use_story(item_id: number): void {
    const story = ApiTool.getAPINode('FISHAVG', { equip_id: item_id })
    if (story?.equip_type === STORY_OF_BALLS && this.check_get_all_dragon_ball()) fronts.float(Lang.fishsl02)
    else fronts.cs_data({ t: OZ_NETS.CS_ZDDY_USE_ITEM, item_id })
  }

  readonly on_use_item_cb = answer<'SC_ZDDY_USE_ITEM'>({
    [fish_item.done]: ({ item_id, avg_type }) => {
      const ending = ApiTool.getAPINode('FISHAVG', { equip_id: item_id, avg_type })
      if (!ending) return
      awards.check_xh([{ type: itemtype.ITEM, id: item_id, num: 1 }])
      fronts.pop_view('AVGView', {
        type: OZ_AVG.FISH,
        title: get_item_info(itemtype.ITEM, item_id)?.name,
        atype: ending.avg_id,
        request: { t: OZ_NETS.CS_ZDDY_AVG_AWARD, avg_id: ending.id },
      })
    },
    other: entry_by_state('teamfish029'),
  })

  readonly on_avg_award_cb = answer<'SC_ZDDY_AVG_AWARD'>({
    [fish_tale.done]: ({ avg_id, awards: won }) => {
      if (!won) return
      const event = ApiTool.getAPINode('FISHAVG', { id: avg_id })?.branch_event
      if (event) fronts.cs_data({ t: OZ_NETS.CS_ZDDY_INIT })
      this.check_dragon_tishi()
      fronts.pop_view('PRewardAlert', {
        item: won,
        ...(event === THROWN_BACK && { titleFlow: [{ text: Lang.fishsl01 }] }),
      })
    },
    other: entry_by_state('teamfish030'),
  })

  readonly on_qy_main_cb = answer<'SC_ZDDY_QY_MAIN'>({
    [event_look.told]: ({ award_ids }) => {
      this.qy_award_arr = award_ids ?? this.qy_award_arr
      this.check_dragon_tishi()
    },
    other: null,
  })

  readonly on_qy_cb = answer<'SC_ZDDY_QY'>({
    [dragon_wish.done]: ({ award_id, awards: won }) => {
      if (!award_id) return
      this.qy_award_arr.push(award_id)
      awards.check_xh(DRAGON_BALLS.map((id) => ({ type: itemtype.ITEM, id, num: 1 })))
      this.check_dragon_tishi()
      if (ApiTool.getAPINode('FISHAWARD', { id: award_id })?.type === BY_POST) fronts.fresh_view(won, 'FishXYAlert')
      else fronts.pop_view('PRewardAlert', { item: won, titleFlow: [{ text: Lang.fishsl04 }] })
    },
    other: entry_by_state('fishsl05'),
  })

  /** The address that she has given before, or the new one. */
  readonly on_qy_address_cb = answer<'SC_ZDDY_QY_ADDRESS'>({
    [address_saving.done]: ({ data }, { request }) => {
      const { type, name = '', phone = '', address = '' } = request
      if (Number(type) === READ) this.address_info = data?.address ? data : undefined
      else {
        this.address_info = { name, phone, address }
        fronts.float(Lang.fishsl08[0])
        fronts.close_pop('FishAddressAlert')
      }
      this.check_dragon_tishi()
    },
    other: (reply, { request }) => {
      if (Number(request.type) !== READ) entry_by_state('fishsl08')(reply)
    },
  })
}
