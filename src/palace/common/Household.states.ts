/*
 * Builds sample pictures of household cards from made-up people, and one sheet with the figures of
 * all who can be consorts. The samples go through the same record functions as real data, then
 * into a card whose badge, veil and treasure are read from extra fields on the sample. The blood
 * line state reuses the same people with `show_sx` set.
 */
import { hz_zt } from '#core/names/palace'
import { ApiTool } from '#core/tables/ApiTool'
import { Tools } from '#core/tools/Tools'
import { Group } from '#engine/display/Group'
import { Picture } from '#engine/pictures/Picture'
import type { States } from '#engine/skin/States'
import { as_child, as_consort, as_row, is_no_consort } from '../state/records'
import { type Badge, type Card, FeiziRender } from './FeiziRender'
import { half_figure_of } from './heads'
import { ShengZhiAlert } from './ShengZhiAlert'

type Specimen = Card & { badge?: Badge; why?: string; carries?: number }

/**
 * These overrides are instance fields, which exist only after the base constructor has run; `data`
 * is assigned after that, so the redraw finds them.
 */
class SpecimenCard extends FeiziRender<Specimen> {
  protected override check_djs = ({ badge }: Specimen) => badge
  protected override veil = ({ why }: Specimen) => why
  protected override treasure = ({ carries = 0 }: Specimen) => carries
}

/**
 * `fields` is spread last, so a sample names only what differs from these defaults.
 */
const consort = (fields: object): Card => as_row(as_consort({ weifen: 12, pet: 88, meili: 75, ...fields }))
const child = (fields: object): Card => as_child({ avatar: 21_102, daishu: '_2', xing: '祝', meili: 84, ...fields })

/**
 * A function rather than a constant, so that the countdown of 9000 is reckoned from `s_time` at
 * each call.
 */
const everybody = (): Specimen[] => [
  { ...consort({ mid: 128, name: '萧折枝', meili: 150, pet: 128_000, weifen: 1 }), ts: true },
  { ...consort({ mid: 213, name: '沙棠', sex: 1, cizi: '安宁', meili: 101, pet: 9999 }), carries: 1 },
  { ...consort({ mid: 201, name: '苏折柳' }), badge: { text: '休养', until: Tools.s_time + 9000 } },
  { ...consort({ mid: 1005, avatar: 31_102, name: '闻人望舒', meili: 40 }), badge: { text: '患病' } },
  { ...consort({ mid: 1006, avatar: 41_101, name: '裴照晚', sex: 1 }), why: '已关联英雄' },
  consort({ mid: 1007, avatar: 999_999, name: '无名', cizi: '0', mainAttribute: 2, sideAttribute: '4_1|5_1' }),
  child({}),
  child({ name: '阿满', zhuangtai: hz_zt.child }),
  child({ name: '令月', zhuangtai: hz_zt.adult, fenghao: '永宁', strengthen_level: 13 }),
]

function cards(people: readonly Specimen[]): Group {
  const group = Object.assign(new Group(), { width: 720, height: 1000 })
  // Three to a row: place 4 lands in column 1 of row 1, at x 254 and y 325.
  for (const [place, data] of people.entries())
    group.addChild(
      Object.assign(new SpecimenCard(), { data, x: 30 + (place % 3) * 224, y: 20 + Math.floor(place / 3) * 305 }),
    )
  return group
}

/** Everybody who can be a consort: none may look like a child. */
function grown_ups(): Group {
  // Rows that `is_no_consort` picks out are dropped here, as they would put figures on the sheet
  // that no consort has.
  const heroes = ApiTool.getAPI('HEROHOUGONG').filter((row) => !is_no_consort(row.id, row))
  const people = [
    ...[...heroes, ...ApiTool.getAPI('SYSFZINFO')].map(({ id }) => ({ mid: id })),
    ...ApiTool.getAPI('LIHUI').map(({ lihui_id }) => ({ avatar: lihui_id })),
    ...ApiTool.getAPI('LIHUIRES').flatMap(({ sharp_id, main_id }) =>
      sharp_id === main_id ? [] : { avatar: sharp_id },
    ),
  ]
  const group = Object.assign(new Group(), { width: 720, height: 1104 })
  for (const [place, who] of people.entries()) {
    // Ten to a row: place 23 lands at x 216 and y 184. The group's height of 1104 holds 12 such
    // rows, or 120 figures; it must grow if the tables give more.
    const cell = { x: (place % 10) * 72, y: Math.floor(place / 10) * 92, width: 72, height: 92 }
    group.addChild(Object.assign(new Picture(half_figure_of(who)), cell))
  }
  return group
}

export const states: States = {
  cards: () => cards(everybody()),
  // Copies the samples instead of changing them. Their `badge` and `why` stay unseen here, because
  // a card with `show_sx` asks for neither.
  blood_lines: () => cards(everybody().map((who) => ({ ...who, show_sx: true }))),
  grown_ups,
  promotion: () => new ShengZhiAlert({ type: 12, name: '苏折柳', old_wf: '问茶君', new_wf: '拾叶君' }),
}
