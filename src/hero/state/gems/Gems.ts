import { retrv } from '#core/facade/proxies'
import type { Cost } from '#core/growth/cost'
import { keyed } from '#core/keyed'
import { type Id, Main } from '#core/Main'
import { OZ_COMMON } from '#core/names/common'
import { storage } from '#core/storage'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { light } from '#core/tools/dots'
import { fronts } from '#core/tools/fronts'
import { store } from '#core/tools/store'
import { type GemRecord, gem_record, type SentGem } from './record'
import { born_items, dust_of, fjie_items } from './returns'

const SLOTS = [1, 2, 3, 4, 5]
const LISTS = ['HeroGemScreen', 'GemScreen', 'GemEquipScreen'] as const
/** Storage key of the gems that she has not looked at. */
const NEW_GEMS = 'new_gem'
const GRADES = 5
/** Stage rewards between these ids may be gems. */
const BELOW_GEMS = 40_000
const ABOVE_GEMS = 50_000

type Sent = { data?: Readonly<Record<string, Partial<SentGem>>> }

const top_of_special = (att_id: number): number => ApiTool.getAPINode('GEMATTSPECIALSHOW', { att_id })?.max ?? Infinity

function drops_gems(): boolean {
  const rewards = Object.entries(retrv('FubenProxy').stage_api ?? {}).filter(([name]) => /^UIreward[0-6]$/.test(name))
  return rewards
    .map(([, id]) => Number.parseInt(String(id), 10))
    .some((id) => id > BELOW_GEMS && id < ABOVE_GEMS && ApiTool.getAPINode('EQUIPGEM', { id }))
}

/** The gems that she owns, and who wears them. */
export class Gems {
  gem_info: Record<string, GemRecord> = keyed()
  /** By gem: a change of its wing or stamp level that is still to be shown. */
  wing_ef: Record<string, { oldlv: number; newlv: number }> = keyed()

  /** All of them have come. Their power is no gain to show. */
  init_gems({ data }: Sent): void {
    if (!data) return
    this.gem_info = keyed()
    for (const sent of Object.values(data)) this.set_my_gem(sent)
    this.link_gems()
    retrv('HeroProxy').report_zl()
  }

  set_my_gem(sent: Partial<SentGem>): GemRecord | undefined {
    const gem = gem_record(sent)
    if (gem) this.gem_info[gem.id] = gem
    return gem
  }

  gem_award({ data }: Sent): void {
    const gained = Object.values(data ?? {}).flatMap((sent) => this.set_my_gem(sent) ?? [])
    if (!gained.length) return
    const marks = [storage.get(NEW_GEMS), ...gained.map(({ id }) => `${Main.USER_ID}_${id}`)]
    if (store.can_local_s) void store.set_ls(NEW_GEMS, marks.filter(Boolean).join('|'))
    this.delete_gem_check()
  }

  /** Those of them that she had not looked at. Now she has. */
  look_at_gems(listed: readonly GemRecord[]): ReadonlySet<number> {
    const marks = (storage.get(NEW_GEMS) ?? '').split('|').filter(Boolean)
    const is_new = ({ id }: GemRecord): boolean => marks.includes(`${Main.USER_ID}_${id}`)
    const seen = new Set(listed.filter(is_new).map(({ id }) => id))
    const left = marks.filter((mark) => ![...seen].some((id) => mark === `${Main.USER_ID}_${id}`))
    if (seen.size) void store.set_ls(NEW_GEMS, left.join('|'))
    return seen
  }

  /** Each hero names the gems that name it. */
  link_gems(): void {
    const heroes = retrv('HeroProxy')
    for (const hero of heroes.hero_arr) hero.equip_gem = []
    for (const { id, mid } of Object.values(this.gem_info)) heroes.get_hero_by_mid(mid)?.equip_gem.push(id)
    this.delete_gem_check()
  }

  /** Gives the gem to the hero of that kind, whose gem of the same slot becomes free; with 0, to nobody. */
  wear_gem(id: Id, mid: number): void {
    const gem = this.gem_info[id]
    if (!gem) return
    for (const worn of this.get_gem_by_info({ mid, type: gem.type })) worn.mid = 0
    gem.mid = mid
    retrv('HeroProxy').unchoose_material(gem.id)
    this.link_gems()
  }

  /** These are gone, with their treasures and their place in any choice. */
  drop_gem(...ids: readonly Id[]): void {
    for (const id of ids) {
      retrv('HeroProxy').clear_inlay(id)
      delete this.gem_info[id]
      delete this.wing_ef[id]
      retrv('HeroProxy').unchoose_material(Number(id))
    }
    this.link_gems()
  }

  get_gem_by_info(like: Partial<GemRecord>): GemRecord[] {
    const fields = Object.keys(like) as (keyof GemRecord)[]
    return Object.values(this.gem_info).filter((gem) => fields.every((field) => gem[field] === like[field]))
  }

  get_gem_byid(ids: readonly Id[]): GemRecord[] {
    return ids.flatMap((id) => this.gem_info[id] ?? [])
  }

  gem_info_change(type = 'screen', more: object = {}): void {
    for (const view of LISTS) fronts.fresh_view({ type, ...more }, view)
  }

  /** A slot has a red dot while a free gem is of a better quality than the worn one. */
  delete_gem_check(team: readonly Id[] = retrv('HeroProxy').get_team()): void {
    const free = this.get_gem_by_info({ mid: 0 })
    for (const id of team) {
      const worn = this.get_gem_byid(retrv('HeroProxy').get_chero_info(id)?.equip_gem ?? [])
      for (const slot of SLOTS) {
        const quality = worn.find(({ type }) => type === slot)?.quality ?? 0
        const better = free.some((gem) => gem.type === slot && gem.quality > quality)
        light(`bbu_battle_${id}_gem_${slot}`, better)
      }
    }
  }

  /** False, with an offer to tidy up, when the coming stage may drop gems and her bag of them is full. */
  check_gem_num(): boolean {
    if (Object.keys(this.gem_info).length < OZ_COMMON.GEM_NUM || !drops_gems()) return true
    fronts.ask_first(Lang.gem055, () => fronts.scene_change('GemScreen', { type: 0 }))
    return false
  }

  get_gem_born_item(id: Id): Cost {
    return this.get_gem_byid([id]).flatMap(born_items)
  }

  get_gem_fjie_exp(ids: readonly Id[]): number {
    return this.get_gem_byid(ids).reduce((dust, gem) => dust + dust_of(gem), 0)
  }

  get_gem_fjie_item(ids: readonly Id[], all = false): Cost {
    return fjie_items(this.get_gem_byid(ids), all)
  }

  /** The grade of a rare attribute, from 1 to 5. */
  gem_special_lv(att_id: number, value: number): number {
    return Math.min(GRADES, Math.max(1, Math.ceil((GRADES * value) / top_of_special(att_id))))
  }

  gem_special_max(att_id: number, value: number): boolean {
    return value >= top_of_special(att_id)
  }
}
