import { retrv } from '#core/facade/proxies'
import { keyed } from '#core/keyed'
import type { Id } from '#core/Main'
import { ApiTool } from '#core/tables/ApiTool'
import { type HeroRecord, new_record, type SentHero } from './record'

/** The owned heroes. */
export class Roster {
  /** By record id. Nothing counts as loaded before the server has sent them. */
  heroes: Record<string, HeroRecord> = keyed()

  /** Record id of the hero that the training screens show. */
  #current = 0

  get hero_arr(): HeroRecord[] {
    return Object.values(this.heroes)
  }

  init_heroes({ data }: { data?: object }): void {
    for (const sent of Object.values(data ?? {}) as SentHero[]) {
      const hero = new_record(sent)
      if (hero) this.heroes[hero.id] = hero
    }
  }

  /** The owned hero of that kind. */
  get_hero_by_mid(mid: Id): HeroRecord | undefined {
    return this.hero_arr.find((hero) => hero.mid === Number(mid))
  }

  /** The hero of that record id, or the one that is trained. Callers change it in place. */
  get_chero_info(id: Id = this.#current): HeroRecord | undefined {
    return this.heroes[id]
  }
  set_chid(hero: HeroRecord | Id): void {
    this.#current = Number(typeof hero === 'object' ? hero.id : hero)
  }

  /** Does the player have a hero of that blood line? */
  check_scxt_has(wh: Id): boolean {
    const line_of = (mid: number) => ApiTool.getHeroHouGongNode({ id: mid })?.wenhua ?? 0
    return this.hero_arr.some(({ mid }) => ApiTool.getAPINode('XUETONG', { wenhua: line_of(mid), wh }))
  }
  /** Does an event offer a hero of that blood line now? */
  check_xt_open(wh: Id): boolean {
    const lines = (ApiTool.getAPINodes('XUETONG', { wh }) ?? []).map(({ wenhua }) => wenhua)
    const kin = lines.flatMap((wenhua) => ApiTool.getAPINodes('HEROHOUGONG', { wenhua }) ?? [])
    return kin.some(({ id }) => retrv('Acty2Proxy').get_blood({ hero_id: id }))
  }
}
