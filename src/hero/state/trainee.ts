import type { AttrObject } from '#core/battle/attr/keys'
import { get_talent } from '#core/battle/lookup'
import { cal_hero_prop } from '#core/battle/power/hero_attributes'
import { cal_elf_prop } from '#core/battle/power/spirit_attributes'
import { find_proxy, retrv } from '#core/facade/proxies'
import type { Feeding } from '#core/growth/curve'
import { levelling } from '#core/growth/levelling'
import type { Id } from '#core/Main'
import { OZ_COMMON } from '#core/names/common'
import type { Request } from '#core/names/messages'
import { MODULE_NAME } from '#core/names/modules'
import { OZ_ITEM } from '#core/names/named-items'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import type { HeroRecord } from './record'
import type { GlowBy } from './star_lines'

/** What the records of heroes and spirits have in common. */
export interface Trained {
  id: number
  mid: number
  level: number
  star: number
  talent_star?: number
  shine_star?: number
  shine_star_exp?: number
}

/** A hero or a spirit as the training panels see it: all in which the two differ. */
export interface Trainee {
  unit: Trained
  /** The same record, if it is a hero's: for what only heroes have. */
  hero?: HeroRecord
  /** Its attributes as they are shown, or would be after a change. */
  attributes(change?: Partial<Trained>): AttrObject
  level: {
    line: Feeding
    /** The highest level that it may have now, and the one that there is for it. */
    cap: number
    top: number
    /** Has to be open. */
    module?: string
    request(level: number): Request
  }
  stars: {
    /** The item that is converted into its fragments. */
    soul: number
    star: Request
    talent: Request
    glow(by: GlowBy): Request
  }
}

function as_hero(hero: HeroRecord): Trainee {
  const { user_lv } = retrv('GameProxy')
  return {
    unit: hero,
    hero,
    attributes: (change) => cal_hero_prop({ ...hero, ...change }) ?? {},
    level: {
      line: levelling(hero.exp),
      cap: user_lv,
      top: user_lv,
      module: MODULE_NAME.scsji,
      request: (level) => ({ t: OZ_NETS.CS_HERO_UPLV, id: hero.id, level }),
    },
    stars: {
      soul: OZ_ITEM.smhpo,
      star: { t: OZ_NETS.CS_HERO_UPXX, id: hero.id },
      talent: { t: OZ_NETS.CS_HERO_TALENT, mid: hero.mid },
      glow: (type) => ({ t: OZ_NETS.CS_HERO_XYSJ, mid: hero.mid, type }),
    },
  }
}

/** The highest talent of ordinary spirits. */
export const EARTHLY = 5

function as_spirit(id: Id): Trainee | undefined {
  const unit = find_proxy('LingYaoProxy')?.get_elf_by_id(id)
  if (!unit) return undefined
  const by_stars = ApiTool.getAPINode('ELFSTAR', { star: unit.star })?.max_level ?? OZ_COMMON.MAX_LEVEL
  return {
    unit,
    attributes: (change) => cal_elf_prop({ ...unit, ...change }) ?? {},
    level: {
      line: levelling(unit.exp, true),
      cap: Math.min(by_stars, retrv('GameProxy').user_lv),
      top: OZ_COMMON.MAX_LEVEL,
      request: (level) => ({ t: OZ_NETS.CS_LINGYAO_SHENGJI, id, level }),
    },
    stars: {
      soul: get_talent(unit.mid) > EARTHLY ? OZ_ITEM.cswxyp : OZ_ITEM.wxyp,
      star: { t: OZ_NETS.CS_LINGYAO_UPXX, id },
      talent: { t: OZ_NETS.CS_LINGYAO_TALENT, elf_id: id },
      glow: (type) => ({ t: OZ_NETS.CS_LINGYAO_XYSJ, id, type }),
    },
  }
}

/** The hero of that record id; without one, the current hero. */
export function trainee_of(id?: Id): Trainee | undefined {
  const hero = retrv('HeroProxy').get_chero_info(id)
  return hero && as_hero(hero)
}

/** The spirit of that record id; without one, the current hero. Ask again after each change. */
export const trainee = (spirit?: Id): Trainee | undefined => (spirit === undefined ? trainee_of() : as_spirit(spirit))
