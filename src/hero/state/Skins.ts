/*
 * Applies the answers about owning, wearing, unsealing and raising skins, and keeps the red dots
 * of the raising tracks right. A skin leads to its hero through the `SKIN` table, and an answer
 * for a hero who is not owned changes nothing. The three raising answers share the handler built
 * by `raised`, which stores the step and the item counts before it has the dots checked. The mark
 * for an unseen skin is kept by the hero proxy, apart from those dots.
 */
import { retrv } from '#core/facade/proxies'
import { can_step } from '#core/growth/ladder'
import type { Id } from '#core/Main'
import type { Replies } from '#core/names/messages'
import { answer } from '#core/net/answer'
import { ApiTool } from '#core/tables/ApiTool'
import { awards } from '#core/tools/awards'
import { light } from '#core/tools/dots'
import { fronts } from '#core/tools/fronts'
import { skin_change, skin_level, skin_step, skin_unsealing } from './outcomes'
import { type HeroRecord, ids_in } from './record'
import {
  is_unsealed,
  skin_ladder,
  step_of,
  TRACK_NAMES,
  TRACKS,
  type Track,
  track_cap,
  unseal,
  with_id,
} from './skin_tracks'

/** Of whatever raises a skin. */
const REFUSALS = {
  [skin_step.no_hero]: 'xinzhlv04',
  [skin_step.unowned]: 'xinzhlv05',
  [skin_step.sealed]: 'xinzhlv06',
} as const

/**
 * `check_dots` appends the track, so hero 12 with skin 5 has the key `bbu_battle_12_scxz_5_lvup`.
 * Whoever looks up a dot must build the same key.
 */
export const skin_dot = (hero: HeroRecord, skin_id: number): string => `bbu_battle_${hero.id}_scxz_${skin_id}`

/**
 * Undefined if the skin has no table row or its hero is not owned.
 */
const wearer_of = (skin_id: Id): HeroRecord | undefined =>
  retrv('HeroProxy').get_hero_by_mid(ApiTool.getAPINode('SKIN', { id: skin_id })?.hero_id ?? 0)

/** In the main lineup, a track whose next step is covered has a red dot. */
function check_dots(hero: HeroRecord): void {
  // Heroes outside the lineup go through the loop as well, so that dots lit earlier are put out.
  const fights = retrv('HeroProxy').check_in_team(hero.id)
  for (const skin_id of ids_in(hero.battle_image))
    for (const track of TRACK_NAMES) {
      const key = `${skin_dot(hero, skin_id)}_${track}`
      const on =
        !!fights && can_step(skin_ladder(track, skin_id), step_of(track, hero, skin_id), track_cap(track, hero))
      // Only a dot whose state differs is touched.
      if (on !== !!fronts.get_tishi(key)) light(key, on, { kept: true })
    }
}

/**
 * Makes the handler for one track; the answers differ only in the field that holds the step.
 */
const raised =
  (track: Track) =>
  ({ upgrade_info }: Replies['SC_HERO_SKIN_LVUP']): void => {
    const { field } = TRACKS[track]
    const id = upgrade_info?.skin_id
    const step = Number(upgrade_info?.[field])
    const hero = wearer_of(id)
    // A missing or unreadable step is NaN and fails both comparisons. With a top of 10, the steps
    // 1 to 10 pass.
    if (!hero || !(step >= 1 && step <= skin_ladder(track, id).top)) return
    hero[field][id] = step
    // `has_num` is set as the new count, not subtracted, so a repeated answer does no harm.
    for (const { item_id, has_num } of upgrade_info.equip ?? []) awards.set_item_num(item_id, has_num)
    retrv('HeroProxy').addzl()
    // Comes after the new step and item counts are stored, since a dot depends on what the next
    // step needs.
    check_dots(hero)
    fronts.fresh_view(`skin_${track}`, 'ZhuangSuoAlert')
    fronts.fresh_view({ id }, 'ZhuangbanScreen')
  }

/** The skins of heroes: owned, worn, unsealed and raised. */
export class Skins {
  addHeroSkin(skin_id: Id): void {
    const hero = wearer_of(skin_id)
    if (!hero) return
    hero.skin = with_id(hero.skin, Number(skin_id))
    // The mark is written to storage in the background; nothing here waits for it.
    void retrv('HeroProxy').check_zban_tishi(hero.id, 'add')
  }

  /** The player has seen the hero's new skin. */
  change_scxz(id: Id): void {
    void retrv('HeroProxy').check_zban_tishi(id, 'delete')
  }

  check_hero_skin_level(): void {
    for (const hero of retrv('HeroProxy').hero_arr) if (hero.battle_image) check_dots(hero)
  }

  change_skin_cb = answer<'SC_HERO_CHANGE_SKIN'>({
    [skin_change.no_hero]: 'h0011',
    [skin_change.unowned]: 'jf036.0',
    [skin_change.twice]: 'sc031',
    [skin_change.done]: [
      'sc032',
      ({ mid, use_skin, leave }) => {
        const hero = retrv('HeroProxy').get_hero_by_mid(mid)
        if (!hero) return
        // Changing to whichever skin counts as having seen the new one.
        this.change_scxz(hero.id)
        hero.use_skin = use_skin || 0
        fronts.fresh_view({ leave }, 'ZhuangbanScreen')
      },
    ],
  })

  get_skin = answer<'SC_HERO_SKIN'>({
    [skin_unsealing.bad]: 'err01',
    [skin_unsealing.unowned]: 'jfcloth006',
    [skin_unsealing.twice]: 'jfcloth007',
    [skin_unsealing.short]: 'jfcloth014',
    [skin_unsealing.done]: ({ image_id: id }) => {
      const hero = wearer_of(id)
      // A skin that is already unsealed stops here, so its price is not booked twice.
      if (!hero || is_unsealed(hero, id)) return
      unseal(hero, id)
      // The price is read from the skin's table row, not from the answer.
      const price = awards.get_award(ApiTool.getAPINode('SKIN', { id })?.unlock_item)
      awards.check_xh(price.map(({ id, num }) => ({ id, num })))
      retrv('HeroProxy').report_zl()
      check_dots(hero)
      fronts.fresh_view('skin_jf', 'ZhuangSuoAlert')
    },
  })

  /**
   * `REFUSALS` is keyed by `skin_step`, while the codes below come from `skin_level`. Their values
   * must not overlap, because a later key replaces a spread one.
   */
  hero_skin_levelup = answer<'SC_HERO_SKIN_LVUP'>({
    ...REFUSALS,
    [skin_level.capped]: 'xinzhlv07',
    [skin_level.top]: 'xinzhlv08',
    [skin_level.short]: 'xinzhlv09',
    [skin_level.done]: raised('lvup'),
  })
  hero_skin_advance = answer<'SC_HERO_SKIN_ADVANCE'>({
    ...REFUSALS,
    [skin_step.top]: 'xinzh01',
    [skin_step.short]: 'xinzhlv09',
    [skin_step.done]: raised('advance'),
  })
  hero_skin_refine = answer<'SC_HERO_SKIN_REFINE'>({
    ...REFUSALS,
    [skin_step.top]: 'xinzh01',
    [skin_step.short]: 'xinzhlv09',
    [skin_step.done]: raised('refine'),
  })
}
