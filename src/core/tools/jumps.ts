import { find_proxy, retrv } from '#core/facade/proxies'
import { MODULE_NAME } from '#core/names/modules'
import { OZ_NETS } from '#core/names/nets'
import { shop_type } from '#core/names/player'
import { Lang } from '#core/tables/Lang'
import { clock as device } from '#engine/clock'
import { clock } from './clock'
import { format } from './format'
import { fronts } from './fronts'
import { open } from './open'

/** What an event's scene asks first for its shop; its schedule id tells it from the shops of others. */
const shop_of = (type: number) => ({
  t: OZ_NETS.CS_ACTYXL_SHOP,
  act_open_id: retrv('Acty2Proxy').check_acty_by_type(type),
  difinfo: true,
})

function to_team_challenge(): void {
  if (retrv('GameProxy').user_lv < 50) {
    fronts.float(Lang.zdtz045)
    return
  }
  fronts.enter_by({ t: OZ_NETS.CS_ZDTZ_INIT, act_id: 242 })
}

/** A pond whose time is over waits until she has seen what was caught there, also when the event has ended meanwhile. */
function to_fishing(running: boolean): void {
  const fish = find_proxy('TeamFishProxy')
  const is_over = !!fish?.cur_room_id && (fish.room_cd?.end_time ?? 0) <= clock.s_time
  if (is_over) fronts.scene_change('FishScreen', fish.fish_param)
  else if (!running) fronts.float(Lang.getway02?.[516] ?? (Lang.acty_name?.[516] ?? '') + Lang.getway06)
  else if (fish?.cur_room_id) fish.on_teamfish_join_room_agin?.()
  else fronts.scene_change('TeamFishScreen', fish?.fish_param)
}

const to_ranking = (act_id: number): void => fronts.enter_by({ t: OZ_NETS.CS_KG_RANK, act_id })

const to_expedition = (act_id: number, running: boolean): void =>
  running ? fronts.enter_by({ t: OZ_NETS.CS_KG_INIT, act_id }) : to_ranking(act_id)

/** Ways into the exploration and team events, by activity type. */
const EVENTS: Record<number, { module?: string; enter: (running: boolean) => void }> = {
  242: { enter: to_team_challenge },
  225: {
    enter: () => fronts.scene_change('ActyNewYear225Screen', { net: [{ t: OZ_NETS.CS_XCLQ_MAIN, act_id: 225 }] }),
  },
  516: { module: MODULE_NAME.nhhdong, enter: to_fishing },
  533: { module: MODULE_NAME.nhhdong, enter: (running) => to_expedition(533, running) },
  543: { module: MODULE_NAME.nhhdong, enter: (running) => to_expedition(543, running) },
  538: {
    module: MODULE_NAME.nhhdong,
    enter: (running) =>
      running
        ? fronts.scene_change('Acty538Screen', { net: [shop_of(538), { t: OZ_NETS.CS_PT_MAIN, act_id: 538 }] })
        : to_ranking(538),
  },
  540: {
    module: MODULE_NAME.nhhdong,
    enter: (running) =>
      fronts.scene_change('Acty540Screen', {
        net: [{ t: OZ_NETS.CS_ZC_MAIN, act_id: 540 }, ...(running ? [shop_of(540)] : [])],
      }),
  },
}

/** Ways into shops and events that ask or check something first. */
export const jumps = {
  /** Opens the shop at a tab of shop_type, and at that sub-tab. */
  open_shop_direct(tab = shop_type.def, type?: number): void {
    if (find_proxy('ShopProxy')?.is_vacant(tab, type)) fronts.float(Lang.p0006)
    else fronts.pop_view('ShopAlert', { tab, type })
  },

  /** Asks whether to open the shop, at that tab; by default for want of what is sold there. */
  open_shop_inquiry({
    tab = shop_type.def,
    str = tab === shop_type.zjb ? Lang.hs0003 : Lang.gold_short,
  }: {
    tab?: shop_type
    str?: string
  } = {}): void {
    fronts.pop_view('AlertView', { param: str, success: () => jumps.open_shop_direct(tab) })
  },

  /** Opens the activity of that type, or sends its first request. Nothing happens while it is closed. */
  jump_acty(type: number): void {
    const event = EVENTS[type]
    const activities = retrv('Acty2Proxy')
    if (!activities.check_act_open_by_type(type)) return
    const module = event ? event.module : MODULE_NAME.nhhdong
    if (module && !open.check_fun_open(module)) return
    if (event) event.enter(activities.check_act_open_by_type(type, 2))
    else activities.enter_acty(activities.get_acty(type))
  },

  /** The New-Year beast's schedule while it is listed. It comes as one of several activities. */
  check_dns_open(): { act_id: number | string } | undefined {
    const runs = retrv('ActyProxy').acty_time
    const act = Object.keys(Lang.dns29 ?? {}).find((one) => runs?.[one])
    return act ? runs?.[act] : undefined
  },

  /** Something has moved a daily task on: their state is asked for again. */
  fresh_day_task(): void {
    const hour = new Date(device.epoch()).getHours()
    fronts.cs_data({ t: OZ_NETS.CS_DAYTASK_INFO, time: format.format_time(), hour, skip: true })
  },
}
