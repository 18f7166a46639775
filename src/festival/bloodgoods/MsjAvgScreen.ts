/*
 * Gathers the story chapters and the hero awards of one act into the pages of a task screen.
 * Chapters become rows through `chapter_row`, hero feats through `hero_row`, and both are drawn by
 * the same renderer, which calls `read` where a row has one.
 */
import { type TasksScene, TasksScreen } from '#activity/common/TasksScreen'
import { hero_name } from '#core/battle/lookup'
import type { Id } from '#core/Main'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { line_of } from '../state/blood/lines'
import { type HeroFeat, hero_feats, is_festival, listed_chapters } from '../state/bloodgoods/feats'
import { ChapterRender, type ReadableRow } from './ChapterRender'
import { chapter_row } from './chapters'

/**
 * A feat need not be about a certain hero: without a `hero_id` the icon is a die instead of a
 * face. The request uses the act of the feat itself.
 */
const hero_row = (feat: HeroFeat): ReadableRow => ({
  ...feat,
  text: Tools.format(feat.desc, feat.num, hero_name(feat.hero_id)),
  icon: feat.hero_id ? Tools.get_mn_res(feat.hero_id, 'tx') : 'thing-dice_png',
  claim: { t: OZ_NETS.CS_154_LQ, id: feat.id, act_id: feat.act_id },
  too_early: Lang.hd026,
})

/** The story of an activity, chapter by chapter, and awards for heroes drawn. */
export class MsjAvgScreen extends TasksScreen<ReadableRow, { act_id: Id }> {
  static override readonly S_NAME = 'MsjAvgScreen'
  static override readonly oz_support = () => ['api.ACTAVGAWARD', 'api.ACTY154CHENGJIU', 'api.HERO']
  protected override readonly renderer = ChapterRender

  protected scene(): TasksScene<ReadableRow> {
    const { act_id } = this.adata
    const acty = line_of(act_id).acty_of(act_id)
    const pages = [
      { txt: Lang.blood_entries.story, rows: listed_chapters(acty).map(chapter_row) },
      { txt: Lang.blood_heroes_drawn, rows: hero_feats(acty).map(hero_row) },
    ]
    // Pages without rows are dropped, so an act with no hero feats has the story alone. The note
    // on points is added for festivals; elsewhere the spread of false adds no field.
    return {
      title: Lang.blood_entries.story,
      pages: pages.filter(({ rows }) => rows.length),
      ...(is_festival(act_id) && { note: Tools.format(Lang.blood_story_points, acty.hhPoint) }),
    }
  }
}
