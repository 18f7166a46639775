import { get_wenhua } from '#core/battle/lookup'
import type { SkillRecord } from '#core/battle/record'
import { find_proxy, retrv } from '#core/facade/proxies'
import { keyed, renewed } from '#core/keyed'
import type { Id } from '#core/Main'
import { OZ_NOTICE } from '#core/names/notices'
import { acty_jindu } from '#core/names/player'
import { storage } from '#core/storage'
import { ApiTool } from '#core/tables/ApiTool'
import { fronts } from '#core/tools/fronts'
import { store } from '#core/tools/store'
import { beyond_levels, type HeroRecord, new_record, type SentHero } from './record'
import { tell_study } from './study_counts'

/** The achievements of gathering heroes. */
const GATHERED = 2
/** Storage key of the heroes who have a new skin. */
const NEW_SKINS = 'scxz'
const skin_marks = (): string[] => (storage.get(NEW_SKINS) ?? '').split('|').filter(Boolean)

/** The owned heroes. */
export class Roster {
  /** By record id. Nothing counts as loaded before the server has sent them. */
  heroes: Record<string, HeroRecord> = keyed()
  /** The careers that heroes have opened, by id. */
  career_info: Record<string, { exp: number; level: number; state: number }> = keyed()

  /** Record id of the hero that the training screens show. */
  #current = 0
  /** Kind > record id. */
  #kinds = new Map<number, number>()

  get hero_arr(): HeroRecord[] {
    return Object.values(this.heroes)
  }

  init_heroes({ data }: { data?: object }): void {
    const told = Object.values(data ?? {}).flatMap((sent) => new_record(sent) ?? [])
    for (const hero of told) this.add_hero(renewed(this.heroes[hero.id], hero))
  }

  add_hero(hero: HeroRecord): void {
    this.heroes[hero.id] = hero
    this.#kinds.set(hero.mid, hero.id)
  }

  /** A hero joins, with its consort. One who is here already stays as it is. */
  add_new_hero(data?: Partial<SentHero> & { feizi?: object }): void {
    const hero = new_record({ ...data, skill_info: {} })
    if (!hero || this.heroes[hero.id] || this.get_hero_by_mid(hero.mid)) return
    hero.new = true
    this.add_hero(hero)
    const career = ApiTool.getAPINode('CMWDUNLOCK', { unlock: hero.mid })
    if (career) this.career_info[career.id] = { exp: 0, level: 1, state: 0 }

    const heroes = retrv('HeroProxy')
    heroes.get_equips(hero)
    heroes.delete_dh_mid(hero.mid)
    if (data?.feizi) find_proxy('PalaceProxy')?.add_new_fz(data.feizi)
    tell_study()
    find_proxy('YhyProxy')?.check_fchao_skill_red()
    heroes.check_support_ts()

    fronts.notice(OZ_NOTICE.ACTY_JINDU, { type: acty_jindu.star, value: [0, hero.star] })
    fronts.notice(OZ_NOTICE.ACTY_JINDU, { type: acty_jindu.quality, value: [0, hero.quality] })
    fronts.notice(OZ_NOTICE.CHENGJIU_FINISH, { type: GATHERED, num: 1 })
    fronts.notice(OZ_NOTICE.SHITU_TASK, { type: 'NewHero', num: 1 })
  }

  /** A hero has gained experience. Answers its record; nothing, and no change, for an unknown hero or level. */
  set_level({ id, level, exp }: { id: Id; level: Id; exp: Id }): HeroRecord | undefined {
    const hero = this.heroes[id]
    if (!hero || !(Number(level) >= 1 && Number(exp) >= 0) || beyond_levels(level)) return undefined
    return Object.assign(hero, { level: Number(level), exp: Number(exp) })
  }

  /** The owned hero of that kind. */
  get_hero_by_mid(mid: Id): HeroRecord | undefined {
    return this.heroes[this.#kinds.get(Number(mid)) ?? 0]
  }

  /** A hero's skills as a battle takes them. */
  get_hero_skill({ skills }: HeroRecord): SkillRecord[] {
    return Object.values(skills).map((skill) => ({ ...skill }))
  }

  /** Has the hero a skin that the player has not seen? */
  has_new_skin(id: Id): boolean {
    return skin_marks().includes(String(id))
  }

  /** The same, from before `mode` sets or clears the mark. */
  async check_zban_tishi(id: Id, mode?: 'add' | 'delete'): Promise<boolean> {
    const marks = skin_marks()
    const others = marks.filter((mark) => mark !== String(id))
    const marked = others.length < marks.length
    if (mode === (marked ? 'delete' : 'add'))
      await store.set_ls(NEW_SKINS, (marked ? others : [...others, id]).join('|'))
    return marked
  }

  /** The hero of that record id, or the one that is trained. Callers change it in place. */
  get_chero_info(id: Id = this.#current): HeroRecord | undefined {
    return this.heroes[id]
  }
  set_chid(hero: HeroRecord | Id): void {
    this.#current = Number(typeof hero === 'object' ? hero.id : hero)
  }

  /** Does the player have a hero of that blood line? */
  check_scxt_has(line: Id): boolean {
    return this.hero_arr.some(({ mid }) => get_wenhua(mid) === Number(line))
  }
  /** Does an event offer a hero of that blood line now? */
  check_xt_open(line: Id): boolean {
    const kin = ApiTool.getAPINodes('HEROHOUGONG', { wenhua: line }) ?? []
    return kin.some(({ id }) => retrv('Acty2Proxy').get_blood({ hero_id: id }))
  }
}
