import { WebTool } from '#core/chat/WebTool'
import { facade } from '#core/facade/facade'
import { find_proxy } from '#core/facade/proxies'
import { brought } from '#core/facade/rows'
import type { Id } from '#core/Main'
import { CALLING } from '#core/names/activity'
import { OZ_COMMON } from '#core/names/common'
import { event_dot, frame_dots } from '#core/names/dots'
import { item_category as category, itemtype } from '#core/names/items'
import { MODULE_NAME } from '#core/names/modules'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NOTICE } from '#core/names/notices'
import { ApiTool } from '#core/tables/ApiTool'
import { light } from '#core/tools/dots'
import { fronts } from '#core/tools/fronts'
import { open } from '#core/tools/open'
import { get_item_num } from '#core/tools/owned'
import { attempt } from '#engine/attempt'
import { cal_need_item } from './recipes'

type Call = () => void

/** What is looked at whenever other heroes fight. */
const FOR_LINEUP: readonly Call[] = [
  () => find_proxy('HeroProxy')?.jq_gear.red_check(),
  () => find_proxy('HeroProxy')?.zf_gear.red_check(),
  () => find_proxy('HeroProxy')?.delete_gem_check(),
  () => find_proxy('HeroProxy')?.check_hero_skin_level(),
  () => find_proxy('XinWuProxy')?.check_xinwu_hdian(),
  () => find_proxy('XinWuProxy')?.check_xwbx_hdian(),
]
const FOR_EACH_HERO = ['check_gl_rp', 'ccskill_red_check'] as const

/** A hero that waits for things: to rise a star, or to wear something that is made of them. */
type Wish = 'star' | 'equip'

/** Item > the heroes that wait for it, as "id wish". */
const waiting = new Map<string, Set<string>>()
let started = false

function wait_for(items: readonly Id[], hero: Id, wish: Wish): void {
  for (const item of items) {
    const heroes = waiting.get(String(item)) ?? new Set()
    waiting.set(String(item), heroes.add(`${hero} ${wish}`))
  }
}

const WISHES: { readonly [wish in Wish]: (id: Id) => void } = {
  star(id) {
    const hero = find_proxy('HeroProxy')?.get_chero_info(id)
    if (!hero) return
    const fragment = ApiTool.getAPINode('HERO', { id: hero.mid })?.equip_id ?? 0
    const next = hero.star < OZ_COMMON.HP_LEVEL ? ApiTool.getAPINode('HEROSTARS', { ID: hero.star + 1 }) : undefined
    if (next) wait_for([fragment], id, 'star')
    const paid = next && get_item_num(fragment) >= next.Up_Fragments
    light(`bbu_battle_${id}_star`, paid && get_item_num(0, itemtype.YINBI) >= next.coin_price)
  },
  equip(id) {
    light(`bbu_battle_${id}_equip`, find_proxy('HeroProxy')?.check_equip_tishi(id))
    for (const { id: item_id } of find_proxy('HeroProxy')?.get_chero_info(id)?.equip_info ?? []) {
      if (!item_id) continue
      const { need, node, use } = cal_need_item([{ item_id, num: 1 }])
      wait_for([item_id, ...Object.keys({ ...need, ...node, ...use })], id, 'equip')
    }
  },
}

function check_waiting(item: Id): void {
  for (const entry of waiting.get(String(item)) ?? []) {
    const [hero = '', wish] = entry.split(' ')
    WISHES[wish as Wish](hero)
  }
}

/** An entry of the hero exchange: a hero whom the player does not have, for fragments and silver. */
export interface Offer {
  need: number
  now: number
  coin: number
}
export interface Exchange {
  arr?: readonly Offer[]
  fresh?: boolean
}

const exchange = (): Exchange => find_proxy('HeroProxy')?.dh_info() ?? {}

/** Can she call anybody for that much silver? */
function light_exchange(amount: number): void {
  const { arr } = exchange()
  if (arr)
    light(
      'bbu_duihuan',
      arr.some(({ coin, now, need }) => coin <= amount && now >= need),
    )
}

/** The thing that calls a hero while that event runs. */
const CALLING_THING = 631

function check_dh(item: Id): void {
  const info = exchange()
  const count = get_item_num(item)
  const offer = info.arr && find_proxy('HeroProxy')?.get_dh_item(item, count)
  if (!offer) return
  info.fresh = true
  light_exchange(get_item_num(0, itemtype.YINBI))
  if (
    count >= offer.need &&
    Number(item) === CALLING_THING &&
    find_proxy('Acty2Proxy')?.check_act_open_by_type?.(CALLING, 2)
  )
    light(event_dot(CALLING, 'dh'), true)
}

function light_tower(key: string, due: unknown): void {
  if (!due || fronts.get_tishi(key)) return
  fronts.fresh_view({ type: 'red' }, 'PickStarScreen')
  light(key, true, { kept: true })
}

/** Whoever has this hero may practise on the tower's map. */
const STAR_TEACHER = 184

function check_pick(item: number): void {
  const tower = find_proxy('PickStarProxy')
  if (item === OZ_ITEM.xshuo)
    light_tower('risk_tower_map_xxiu', tower && Number(tower.star_map_level) < OZ_COMMON.STAR_MAP_LV)
  if (item === OZ_ITEM.lxs) {
    const taught = find_proxy('HeroProxy')?.get_hero_by_mid(STAR_TEACHER)
    light_tower('risk_tower_map_lxing', taught && tower && Number(tower.practice_level) < Number(tower.lianx_max))
  }
  if (item === OZ_ITEM.pick_cloth && !fronts.get_tishi(frame_dots.clothes_draw) && get_item_num(item))
    light(frame_dots.clothes_draw, true, { kept: true })
}

/** A cold forge waits for iron and silver. */
function check_forge(): void {
  if (!ApiTool.getAPI2('SPACEWEAPON') || !open.check_fun_open(MODULE_NAME.space, false)) return
  find_proxy('ClothesProxy')?.check_space_weapon_tishi()
}

/** Who looks at an item of each category. */
const LOOKS: { readonly [category: number]: (item: number) => void } = {
  [category.csjx]: (unlock_item) => find_proxy('HeroProxy')?.cs_red_check?.({ unlock_item }),
  [category.shchp](item) {
    check_dh(item)
    check_waiting(item)
  },
  [category.zhb]: check_waiting,
  [category.jzh]: check_waiting,
  [category.hch]: check_waiting,
  [category.zhbsp]: check_waiting,
  [category.xhp](item) {
    check_pick(item)
    find_proxy('HeroProxy')?.check_hero_skin_level()
    find_proxy('XinWuProxy')?.check_xwbx_hdian_by_id(item)
  },
  [category.xwsp]() {
    find_proxy('XinWuProxy')?.check_xinwu_hdian()
    find_proxy('XinWuProxy')?.check_xwbx_hdian()
  },
  [category.xzhsp]: () => find_proxy('HeroProxy')?.check_hero_skin_level(),
  [category.guardhp]: () => find_proxy('TempleProxy')?.check_guard_red(),
  [category.baoju]: () => find_proxy('PalaceProxy')?.check_bj_red?.(),
  [category.space]: check_forge,
  [category.yqsj]: () => find_proxy('LingYaoProxy')?.cal_yq_hc(),
  [category.jqyq]: () => find_proxy('HeroProxy')?.jq_gear.red_check(),
  [category.hcsp]: () => find_proxy('HeroProxy')?.cal_hj_hc(),
  [category.zfsp]: () => find_proxy('HeroProxy')?.zf_gear.red_check(),
}

const lineup = (): readonly number[] => find_proxy('HeroProxy')?.get_cqu_data() ?? []

/** Lights and clears the red dots that depend on owned items and silver. */
export const monitors = {
  /** Once a page, when the first scene of the game opens: everything is looked at, and the chat logs in. */
  init_data_monitor(): void {
    if (started) return
    started = true
    for (const look of brought('look')) attempt(look)
    attempt(WebTool.login)
    monitors.follow_lineup()
    facade.registerMediator({
      listNotificationInterests: () => [OZ_NOTICE.ITEM_NUM_CHANGED, OZ_NOTICE.CURRENCY_CHANGED],
      handleNotification({ name, body, type }) {
        if (name === OZ_NOTICE.ITEM_NUM_CHANGED) monitors.check_item_tishi(Number(body), Number(type))
        else monitors.check_currency_tishi(Number(body), Number(type))
      },
    })
  },

  /** Other heroes or spirits fight in the main lineup. Only they have dots: nobody would find those of the rest. */
  follow_lineup(): void {
    const fighting = { battle: lineup(), lingyao: find_proxy('LingYaoProxy')?.get_team() ?? [] }
    for (const [key, lit] of find_proxy('DataProxy')?.tishi_data ?? []) {
      const [, kind, id] = /^bbu_(battle|lingyao)_(\d+)_/.exec(key) ?? []
      if (lit > 0 && kind && !fighting[kind as keyof typeof fighting].includes(Number(id)))
        light(key, false, { kept: true })
    }
    for (const call of FOR_LINEUP) attempt(call)
    for (const id of fighting.lingyao) attempt(() => find_proxy('LingYaoProxy')?.yq_red_check(id))
    for (const id of fighting.battle) {
      attempt(() => monitors.cal_hero_need(id))
      for (const check of FOR_EACH_HERO) attempt(() => find_proxy('HeroProxy')?.[check]?.(id))
      const hero_id = find_proxy('HeroProxy')?.get_chero_info(id)?.mid
      attempt(() => find_proxy('HeroProxy')?.cs_red_check?.({ hero_id }))
    }
  },

  /** An item's count has changed. */
  check_item_tishi(item: number, kind: number): void {
    LOOKS[kind]?.(item)
    for (const { ids, changed } of brought('things'))
      if (typeof ids === 'function' ? ids(item) : ids.includes(item)) changed()
  },

  /** An amount has changed. Of the currencies only silver has dots. */
  check_currency_tishi(amount: number, kind: number): void {
    if (!started || kind !== itemtype.YINBI) return
    light_exchange(amount)
    for (const id of lineup()) {
      monitors.cal_hero_need(id)
      const mid = find_proxy('HeroProxy')?.get_chero_info(id)?.mid
      light(`bbu_battle_${id}_xinwu_xwstar`, Number(find_proxy('XinWuProxy')?.check_xinwu_ksx(mid)) > 0)
    }
    find_proxy('HeroProxy')?.check_hero_skin_level()
    find_proxy('TempleProxy')?.check_kaohe_red()
    find_proxy('TempleProxy')?.check_guard_red()
    find_proxy('CbtuProxy')?.check_scraps()
    check_forge()
  },

  /** A hero has changed: what it waits for now, for a star or for its equipment, or for both. */
  cal_hero_need(id: Id, wish?: Wish): void {
    for (const heroes of waiting.values())
      for (const each of ['star', 'equip'] as const) if (!wish || wish === each) heroes.delete(`${id} ${each}`)
    if (wish !== 'equip') WISHES.star(id)
    if (wish !== 'star') WISHES.equip(id)
  },

  cal_need_item,
  check_pick,

  /** For tests: the game has not begun. */
  forget(): void {
    started = false
    waiting.clear()
  },
}
