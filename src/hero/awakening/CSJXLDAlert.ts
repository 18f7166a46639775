/*
 * Lists the stages of a hero's six paths and marks how far the hero has come. The level is read
 * from the hero's own record and the stages from the table rows, so the popup needs only the
 * hero's id.
 */
import { get_hero } from '#core/battle/lookup'
import { retrv } from '#core/facade/proxies'
import { Lang } from '#core/tables/Lang'
import { six_paths_rows } from '#hero/state/awakening/form_rules'
import { popup } from '#ui/base/view'
import skin from './CSJXLDAlert.skin.xml'

/** What the six paths of a hero do in battle. */
export class CSJXLDAlert extends popup(skin)<{ hero_id: number; type: number }> {
  static override readonly oz_support = () => ['api.HEROLIUDAO']

  override init_view_by_type(): void {
    const { hero_id } = this.adata
    // A hero who is not owned, or has not begun, counts as level 0.
    const level = retrv('HeroProxy').get_hero_by_mid(hero_id)?.csld ?? 0
    this.name_t.text = `${get_hero(hero_id)?.hero_name}·${Lang.ldteam07}`
    this.level_t.text = `${level}${Lang.ji}`
    // Rows without a description are dropped; an empty array in `flatMap` adds no stage.
    this.stages.set_data({
      stages: six_paths_rows(hero_id).flatMap(({ level: at, skill_describe: text }) =>
        text ? { at, text, hint: `【${at}${Lang.ji}】` } : [],
      ),
      value: level,
    })
  }
}
