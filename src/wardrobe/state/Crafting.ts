/*
 * Works out which clothes she can make, and handles the answer when one has been made. Both the
 * sorted lists and the red dot rest on the same two tests, may_make for the requirements and
 * has_materials for the stock, so they agree on what is ready. The lists in sort_make are
 * snapshots that last until make_sort runs again for their slot.
 */
import { hero_name } from '#core/battle/lookup'
import { find_proxy, retrv } from '#core/facade/proxies'
import { in_stock, shortage, sum } from '#core/growth/cost'
import { OZ_NOTICE } from '#core/names/notices'
import { task_newtype } from '#core/names/player'
import { answer } from '#core/net/answer'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { awards } from '#core/tools/awards'
import { light } from '#core/tools/dots'
import { fronts } from '#core/tools/fronts'
import { texts } from '#core/tools/texts'
import { demand, demands_of, type Maker, materials_of, may_make, type Recipe, recipe_of } from './craft_rules'
import { clothes_making } from './outcomes'

export interface CraftEntry {
  id: number
  /** Its stars. */
  xx: number
  /** Its requirements are met, and she has all materials. */
  zhizuo: boolean
  /** A requirement is not met, and all of them in words. */
  suo?: true
  num?: string
}

const MADE = 3

/**
 * Getters and functions, not copied values: each test sees her present level and heroes.
 */
const maker: Maker = {
  get level() {
    return retrv('GameProxy').user_lv
  },
  get vip() {
    return retrv('GameProxy').user_vip
  },
  has_hero: (id) => !!retrv('HeroProxy').get_hero_by_mid(id),
  // Without the proxy or the keepsake she counts as having no stars.
  keepsake_stars: (id) => find_proxy('XinWuProxy')?.get_hero_xinwu_info(id)?.star ?? 0,
}

function words_of(recipe: Recipe): string {
  const words = demands_of(recipe).flatMap(({ kind, value, stars }) => {
    // An empty demand adds no words.
    if (kind === demand.none) return []
    // From demand.hero upwards the value is a hero's id and is turned into a name; below that it
    // is shown as it is.
    const hero = kind >= demand.hero ? hero_name(value) : value
    // Kinds count from 1 and the texts from 0, so kind 1 takes the first.
    return texts.format(
      Lang.nhzban20[kind - 1],
      kind === demand.keepsake ? texts.format(Lang.nhzban35, hero, stars) : hero,
    )
  })
  return `${words.join(Lang.qie)}${Lang.fzxp3}`
}

const has_materials = (recipe: Recipe): boolean => !shortage(sum(materials_of(recipe)), in_stock)

/** What can be made comes first, then what lacks materials, then what is locked; each by its stars. */
const rank = ({ xx, zhizuo, suo }: CraftEntry): number => xx - (zhizuo ? 100 : 0) - (suo ? 0 : 50)

/** Clothes that she makes herself. */
export class Crafting {
  /** By slot, what she does not own yet. */
  sort_make: Partial<Record<number, CraftEntry[]>> = {}

  make_sort(type: number): void {
    const owned = (id: number) => !!retrv('ClothesProxy').get_cloth_detail(id)
    const entries = (ApiTool.getAPINodes('CLOTH', { type }) ?? []).flatMap(({ id, level: xx }): CraftEntry[] => {
      // Owned clothes and those without a recipe give an empty list, which flatMap drops.
      const recipe = owned(id) ? undefined : recipe_of(id)
      if (!recipe) return []
      // Requirements are tested first: a locked cloth is never marked as ready, even if she has
      // all its materials.
      if (!may_make(recipe, maker)) return [{ id, xx, zhizuo: false, suo: true, num: words_of(recipe) }]
      return [{ id, xx, zhizuo: has_materials(recipe) }]
    })
    // Three stars and ready gives 3 - 100 - 50 = -147, five stars without materials 5 - 50 = -45,
    // two stars and locked 2, in this order. The groups stay apart as long as stars differ by less
    // than 50.
    this.sort_make[type] = entries.sort((one, other) => rank(one) - rank(other))
  }

  /** Is there something that she could make now? */
  check_zhizuo_red(): void {
    if (!ApiTool.getAPI2('CLOTHZHIZUO')) return
    const lacks = (id: number) => !retrv('ClothesProxy').get_cloth_detail(id)
    // The search ends at the first cloth that is ready, as the dot does not tell which one it is.
    const ready = ApiTool.getAPI('CLOTHZHIZUO').some(
      (recipe) => lacks(recipe.cloth_id) && may_make(recipe, maker) && has_materials(recipe),
    )
    light('cloth_zhizuo', ready)
  }

  readonly set_zhizuo_clothes = answer<'SC_CLOTH_ZHIZUO'>({
    [clothes_making.bad]: 'p0034',
    [clothes_making.short]: 'fz015',
    [clothes_making.twice]: 'nhzban24',
    [clothes_making.done]: [
      'fz017',
      ({ cloth_id: data }) => {
        // The reply names just the cloth, so the cost is taken from its recipe; without one,
        // nothing is booked or announced.
        const recipe = data && recipe_of(data)
        if (!recipe) return
        awards.check_xh(sum(materials_of(recipe)))
        fronts.notice(OZ_NOTICE.CLOTH_QHZZSJ_SUCC, { data, type: MADE })
        retrv('ClothesProxy').check_cloth_tishi()
        fronts.notice(OZ_NOTICE.MAINTASK_FINISH, { type: task_newtype.zhizuo })
      },
    ],
    [clothes_making.early]: 'nhzban26',
  })
}
