/*
 * Shows the banquet's level or its stars on two tabs, compares the present value with the next,
 * and offers the step between them. The selected tab decides what `draw` shows, and both halves
 * read `GYuanProxy` again each time. The steps send the same message with another `type`; the
 * answer comes back through `fresh_cview`. Stars also have conditions and a cap, which the level
 * tab doesn't show.
 */
import { get_hero, hero_name } from '#core/battle/lookup'
import { banquet_add, get_hjjy_add } from '#core/battle/power/sources/gardens'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { TextRun } from '#engine/text/look'
import { on_notices } from '#hero/common/on_notices'
import { play_then } from '#ui/base/play_then'
import { view } from '#ui/base/view'
import { attr_lines, gains_among } from '#ui/growth/CompareUI'
import { colors } from '#ui/theme/colors'
import { banquet_levels, banquet_stars, host, is_met } from '../state/banquet'
import { RETREAT_DOTS } from '../state/gardens/dots'
import { guests } from '../state/gardens/GYuanProxy'
import skin from './HJJYScreen.skin.xml'

/**
 * These are the message's own types and start at 1, unlike the tab's index, which starts at 0.
 */
const LEVEL = 1
const STAR = 2

/**
 * Gives a function, so that the request is built when the step is taken and not while drawing.
 */
const raise = (type: number) => () => ({ t: OZ_NETS.CS_GONGYUAN_JYQH, palace_id: 1, type }) as const

/** The banquet of the palatial garden: its level, and with the right guest its stars. */
export class HJJYScreen extends view(skin) {
  static override readonly oz_support = () =>
    ['GARDENSJ', 'GARDENEF', 'GARDENSJLOCK'].map((table) => `api.${table}`).concat(`data.${OZ_NETS.CS_GONGYUAN_DATA}`)

  /**
   * The tabs must be filled before `draw`, which reads the selected index from them.
   */
  override init_view(): void {
    const keeper = host()
    this.host_p.source = Tools.get_mn_res(keeper, 'dh')
    this.host_t.text = hero_name(keeper)
    this.oz_evter(this.back_ui.back_b, 'touchTap', () => Tools.scene_change('GYuanScreen'))
    this.oz_evter(this.effects_b, 'touchTap', () =>
      Tools.pop_view('PickStarXuanJiAlert', { type: 'jiuyan', lv: retrv('GYuanProxy').jiuyan_star }),
    )
    this.oz_mediator(on_notices({ [OZ_NOTICE.XIAOHONGDIAN]: () => this.fresh_tabs() }))
    this.fresh_tabs()
    this.draw()
  }

  /**
   * The values are redrawn before the effect plays. Raising the level, `sj`, plays none here.
   */
  override fresh_cview(news?: { type: 'sj' | 'jihuo' | 'qianghua' }): void {
    this.draw()
    if (news && news.type !== 'sj') play_then(this, 'fasj', () => undefined)
  }

  private fresh_tabs(): void {
    const dots = [RETREAT_DOTS.level, RETREAT_DOTS.star]
    const data = dots.map((dot, type) => ({ type, txt: Lang.retreat_banquet_tabs[type], ts: Tools.get_tishi(dot) }))
    this.tab_ui.set_list({ data }, () => this.draw())
  }

  private draw(): void {
    const of_stars = this.tab_ui.selectedIndex === 1
    this.lock_t.visible = this.effects_b.visible = of_stars
    if (of_stars) this.fresh_star()
    else this.fresh_lv()
  }

  /**
   * At the top there is no next level, so the comparison gets the present values alone. Below it,
   * level 4 is set against level 5 with the stars held the same, so the difference is due to the
   * level.
   */
  private fresh_lv(): void {
    const { jiuyan_lv: level, jiuyan_star: star } = retrv('GYuanProxy')
    const ladder = banquet_levels()
    const next = level < ladder.top ? level + 1 : undefined
    const adds = (at: number) => banquet_add({ level: at, star })
    this.compare.set_data({
      lines: attr_lines(adds(level), next === undefined ? undefined : adds(next)),
      names: [`${level}${Lang.ji}`, next === undefined ? undefined : `${next}${Lang.ji}`],
      of: 'level',
    })
    this.step.set_data({ ladder, level, request: raise(LEVEL) })
  }

  private fresh_star(): void {
    const { jiuyan_star: level } = retrv('GYuanProxy')
    const ladder = banquet_stars()
    const cap = retrv('GYuanProxy').get_hjjy_maxstar()
    // The texts end in a colon that the comparison doesn't want. The defaults cover a table with
    // fewer than two entries.
    const [stars = '', bonus = ''] = Lang.gy04.map((text: string) => text.replace('：', ''))
    const next = level < ladder.top ? level + 1 : undefined
    // `read` turns a number of stars into the value to show, so the same builder serves the stars
    // themselves and the bonus in percent.
    const line = (name: string, read: (at: number) => number, unit: string) => ({
      name,
      now: read(level),
      unit,
      next: next === undefined ? undefined : read(next),
    })
    this.compare.set_data({
      lines: gains_among([line(stars, (at) => at, ''), line(bonus, get_hjjy_add, '%')]),
      of: 'star',
    })
    this.lock_t.textFlow = conditions()
    // A cap of 0 means that no star is open yet, and the text names the host; any other cap gets
    // the general text.
    const text = cap ? Lang.retreat_capped : Tools.format(Lang.retreat_host, get_hero(host())?.hero_name)
    const label = level ? undefined : Lang.retreat_open_stars
    // At 0 stars the button opens them instead of raising them, and the server judges whether that
    // is allowed. The gate is added once the stars reach the cap: with a cap of 5 it appears at 5,
    // not at 4.
    this.step.set_data({
      ladder,
      level,
      unit: 'star',
      request: raise(STAR),
      ...(label && { label, judge: 'server' }),
      ...(level >= cap && { gate: { cap, text } }),
    })
  }
}

/**
 * Each row gives two runs, its text and then whether it is met, in green or red. `flatMap` joins
 * them into the single list that `textFlow` takes.
 */
const conditions = (): TextRun[] =>
  ApiTool.getAPI('GARDENSJLOCK').flatMap((row) => {
    const met = is_met(row, guests)
    return [
      { text: `【${row.name}】${row.text}` },
      { text: `（${met ? Lang.h0220 : Lang.h0221}）\n`, style: { textColor: met ? colors.green : colors.red } },
    ]
  })
