import { WebTool } from '#core/chat/WebTool'
import { AppConfig } from '#core/config/AppConfig'
import { find_proxy, retrv } from '#core/facade/proxies'
import { WEB_CHAT } from '#core/names/chat'
import type { Replies } from '#core/names/messages'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'
import { get_item_num } from '#core/tools/owned'
import { DRAWS } from './pools'
import { WHEELS } from './wheel_scenes'

/** The wheel of the blood lines, which keeps its own state. */
const CONTAINER = 'Acty139Screen'
const BLOOD_LINES = '221'

const wishes = () => retrv('Acty146Proxy')
const wheel = () => WHEELS[AppConfig.CURR_SCENE_ID]
const in_container = (): boolean => AppConfig.CURR_SCENE_ID === CONTAINER
const unchosen = (act = wishes().acty_type_id): string => Lang.acty14601[act || BLOOD_LINES]

function show(body: unknown): void {
  fronts.notice(OZ_NOTICE.FRESH_VIEW, body, wheel()?.page ?? AppConfig.CURR_SCENE_ID)
}

/** The wish wheels of several events: which one is meant, the scene says. */
export class Wheels {
  /** May she turn the wheel so often? With `send` she does, or is told what is missing. */
  check_209_pick(count: number, send = true): boolean {
    const { pick_api, pick_pool, act_id } = wishes()
    const pools = in_container() ? (find_proxy('Acty139Proxy')?.cur_acty?.wish_pick_data ?? []) : pick_pool
    const chosen = pools.every((idx) => idx >= 0)
    const { type = 0, id = 0, num = Infinity } = pick_api?.cost ?? {}
    const paid = chosen && get_item_num(id, type) >= num * count
    const [draw] = Object.entries(DRAWS).find(([, times]) => times === count) ?? []
    if (!send) return paid
    if (!chosen) fronts.float(unchosen(in_container() ? BLOOD_LINES : undefined))
    else if (!paid) fronts.float(wheel()?.short())
    else if (draw) fronts.cs_data({ t: OZ_NETS.CS_NEWYEAR_PICK, act_id, num: count, type: Number(draw) })
    return paid
  }

  onNewYearPick(reply: Replies['SC_NEWYEAR_PICK']): void {
    const { num, awards, pick_num } = reply
    const here = wheel()
    if (!here || !awards) return
    if (in_container()) {
      const container = find_proxy('Acty139Proxy')
      wishes().acty_type_id = ''
      container?.addSign?.(awards.length)
      if (container?.cur_acty) container.cur_acty.charge -= num
    } else {
      const cost = wishes().pick_api?.cost
      wishes().pick_num = pick_num
      if (cost) retrv('PackProxy').change_item([{ item_id: cost.id, num: cost.num * num }])
    }
    show(reply)
    if (here.announces) this.#announce(reply)
  }

  told_unchosen(): void {
    fronts.float(unchosen())
  }

  told_short(): void {
    const here = wheel()
    fronts.float((here?.refused ?? here?.short)?.())
  }

  onNewYearLQ(): void {
    const dot = wheel()?.dot
    wishes().item_id = 0
    if (dot) fronts.check_tishi({ key: dot, ret: 0, up: false })
    if (wheel()) show({})
  }

  /** Of several great prizes the first one. */
  #announce({ awards, pool, act_id }: Replies['SC_NEWYEAR_PICK']): void {
    const prize = awards[[...(pool ?? [])].map(Number).indexOf(1)]
    if (!prize) return
    const big = `${prize.type}#${prize.id}#${prize.shuliang ?? 0}`
    WebTool.web_chat({ big, act_id, type: WEB_CHAT.acty146 })
  }
}
