/*
 * Holds the levels of the star map and of its practice, and applies the server's answers to both
 * and to the talents. A raised level is stored here, while talent levels live in `PickStarProxy`
 * and are changed there in place. Each success also corrects the number of stones in the bag. The
 * dots for the map and for practice are set from the same handlers.
 */
import { get_starmap_attr } from '#core/battle/power/sources/star_map'
import { retrv } from '#core/facade/proxies'
import { OZ_ITEM } from '#core/names/named-items'
import { answer, entry_by_state } from '#core/net/answer'
import { Lang } from '#core/tables/Lang'
import { awards } from '#core/tools/awards'
import { light } from '#core/tools/dots'
import { fronts } from '#core/tools/fronts'
import { texts } from '#core/tools/texts'
import { state_changed } from '#core/views/changed'
import { PRACTICE, STAR_TEACHER, TOWER_DOTS, talent_row } from '../tower_rules'
import { star_map_growth, star_practice } from './outcomes'

/** Stars of a constellation: so many levels of the map have one name. */
const STARS = 5

/** Its dot is lit again by the next stone that she gets. */
const map_seen = (): void => light(TOWER_DOTS.map, false, { kept: true })

/** The star map, its practice, and the talents of the tower. */
export class StarMap {
  star_map_level = 0
  practice_level = 0
  old_practice_level = 0

  get lianx_max(): number {
    return PRACTICE.top
  }

  /** How a level of the map is called. */
  getStarMapInfo(level: number): { text: string } {
    // Levels 1 to 5 share the first name and 6 starts the second. Level 0 would give index -1, so
    // it is held at 0, and the text for a dark map is used instead.
    const name = Lang.starmap_names[Math.max(0, Math.ceil(level / STARS) - 1)]
    return { text: level ? texts.format(Lang.starmap_star, name, ((level - 1) % STARS) + 1) : Lang.starmap_dark }
  }

  /**
   * Being at the top or short of stones also puts out the dot, as there is nothing to raise for
   * now.
   */
  tower_map = answer<'SC_TOWER_MAP'>({
    [star_map_growth.bad]: 'err01',
    [star_map_growth.done]: ['starmap08', ({ item_num, up }) => this.#raised(item_num, up?.level)],
    [star_map_growth.top]: ['starmap06', map_seen],
    [star_map_growth.short]: ['starmap07', map_seen],
  })

  #raised(left: number | undefined, level: number | undefined): void {
    if (left === undefined) return
    // Both levels are read before the new one is stored, because the view compares the attributes
    // of before and after at the same practice.
    const old = this.star_map_level
    const practice = this.practice_level
    retrv('PackProxy').set_item_num(OZ_ITEM.xshuo, left)
    // The stones are already corrected at this point; without a new level only the view is left
    // out.
    if (level) {
      this.star_map_level = level
      fronts.pop_view('PickStarMapSJAlert', {
        names: [this.getStarMapInfo(old).text, this.getStarMapInfo(level).text],
        now: get_starmap_attr(old, practice),
        next: get_starmap_attr(level, practice),
      })
    }
    map_seen()
    state_changed()
  }

  tower_lianxing = answer<'SC_TOWER_LIANXING'>({
    // The former level must be saved before it is overwritten, since the last line tells a first
    // unlocking from a rise by it: 0 gives `jihuo`, anything higher `qianghua`.
    [star_practice.done]: ({ up, item_num }) => {
      if (!up || item_num === undefined) return
      this.old_practice_level = this.practice_level
      this.practice_level = up.practice_level
      retrv('PackProxy').set_item_num(OZ_ITEM.lxs, item_num)
      // The dot stays lit only while the stones left pay for another step and the top is not
      // reached.
      const waits = item_num >= PRACTICE.price && this.practice_level < this.lianx_max
      light(TOWER_DOTS.practice, waits, { kept: true })
      fronts.fresh_view(this.old_practice_level ? 'qianghua' : 'jihuo', 'PickStarMapScreen')
    },
    other: entry_by_state('pickstar078'),
  })

  tower_tf = answer<'SC_TOWER_TF'>({
    [star_map_growth.bad]: 'err01',
    // The answer names no level, so the new one is the known level plus one: a talent at 1 becomes
    // 2. If the table has no such row, neither the level nor the bag changes.
    [star_map_growth.done]: (_, { request: { talent_id = 0 } }) => {
      const { talent_lv } = retrv('PickStarProxy')
      const level = (talent_lv[talent_id] ?? 0) + 1
      const row = talent_row(talent_id, level)
      if (!row) return
      const { id, num } = awards.get_cost(row.cost)
      talent_lv[talent_id] = level
      retrv('PackProxy').change_item([{ item_id: id, num }])
    },
    [star_map_growth.top]: 'xy00025',
    [star_map_growth.short]: 'pickstar05',
  })

  /** Is a secret of the map open? Its condition names what must be reached, and how far. */
  check_xj_con(condition: string): boolean {
    // `floor|30` is met from a highest floor of 30 on, and `teacher|1` once she has that hero. A
    // condition without a number is never met, because the comparison with NaN fails.
    const [what = '', least] = condition.split('|')
    const { max_tower, sz_stage } = retrv('PickStarProxy')
    const teacher = retrv('HeroProxy').get_hero_by_mid(STAR_TEACHER) ? 1 : 0
    const reached = { floor: max_tower, trial: sz_stage, map: this.star_map_level, teacher }
    return (reached[what as keyof typeof reached] ?? 0) >= Number(least)
  }
}
