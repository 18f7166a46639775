/*
 * Shows one side story's fight scene with its progress, price and lock, and starts the challenge
 * for it. Story and price are getters over the proxy, so every refresh and tap works from the
 * current record and not from a copy kept at opening. Opening builds the scene, wires the buttons
 * and then refreshes; a refresh hands the story to the scene and redraws what depends on it.
 * Drawing and challenging ask for the lock reason in the same order, so a refused tap floats the
 * text that a refresh would show.
 */
import { open_challenge } from '#battle/state/open_challenge'
import { chance } from '#core/chance'
import { retrv } from '#core/facade/proxies'
import { lingyao_team } from '#core/names/hero'
import { itemtype } from '#core/names/items'
import { OZ_NETS } from '#core/names/nets'
import { FBTYPE } from '#core/names/stage'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { type AwardEntry, awards } from '#core/tools/awards'
import { Tools } from '#core/tools/Tools'
import { views } from '#core/views/registry'

import { ItemNumMediator } from '#ui/base/ItemNumMediator'
import { view } from '#ui/base/view'
import { set_tishi } from '#ui/buttons/red_dot'
import { colors } from '#ui/theme/colors'
import { prologue_of } from '../state/chronicle/SideStories'
import {
  all_bosses,
  award_row,
  COMPANION_STORY,
  fund_dot,
  host_of,
  in_race,
  price_of,
  type SideStory,
  story_row,
} from '../state/side_stories'
import { check_nocost, why_locked } from './locks'
import { StoryFuben } from './StoryFuben'
import { StoryFuben7 } from './StoryFuben7'
import skin from './StoryFubenScreen.skin.xml'

const FUND = 118
/**
 * Story types without an entry here get the plain StoryFuben.
 */
const PANELS: Record<number, typeof StoryFuben> = { 7: StoryFuben7 }
/** In the companions' story each boss from this one on has its own words. */
const FIRST_TALKER = 9062
/**
 * Milliseconds: 1700 hidden, 150 fading in, 3000 shown and 150 fading out make a loop of 5
 * seconds.
 */
const BUBBLE = { pause: 1700, fade: 150, stay: 3000 }

/**
 * This merely turns the price red; the challenge itself does not consult it.
 */
const is_short = ({ type, id, num }: AwardEntry): boolean => Tools.get_item_num(id, type) < num

/**
 * The words are split at "|". In the companions' story the boss picks them by place: hero 9064
 * gives 9064 - 9062 = 2, the third. Elsewhere chance picks. A place outside the list falls back to
 * the first words, and a story without a row to an empty text.
 */
function words_of(type: number): string {
  const words = story_row(type)?.bubble.split('|') ?? []
  const boss = ApiTool.getAPINodes('SSBATTLEADD', { type })?.find(({ ifboss }) => ifboss)?.hero_id ?? 0
  return words[type === COMPANION_STORY ? boss - FIRST_TALKER : chance.below(words.length)] ?? words[0] ?? ''
}

export class StoryFubenScreen extends view(skin)<{ type: number }> {
  static override readonly oz_support = () => [
    `data.${OZ_NETS.CS_JQ_FUBEN}`,
    ...'SSTEXT SSBATTLEADD SSBATTLEAWARD SSBATTLECOST SSBATTLENEW XUETONG HEROHOUGONG'
      .split(' ')
      .map((table) => `api.${table}`),
  ]

  override screen_all = true
  private scene_ui: StoryFuben | undefined

  /**
   * A story without a record yet counts as stage 1 with no boss beaten, so callers need no check
   * for a missing one.
   */
  private get story(): SideStory {
    const { type } = this.adata
    return retrv('StoryProxy').fuben_info?.[type] ?? { type, stage: 1, blood: [], purify_num: 0 }
  }

  private get price(): AwardEntry {
    return price_of(this.story, retrv('StoryProxy').fuben_free_num)
  }

  override init_view(): void {
    const { type } = this.adata
    const row = story_row(type)
    const { title = '', special, color = '' } = row ?? {}
    const host = row && host_of(row)
    const { pause, fade, stay } = BUBBLE
    // The scene has to exist before fresh_cview runs at the end, because that is what passes the
    // story to it.
    this.scene_ui = this.scene_g.addChild(new (PANELS[type] ?? StoryFuben)({ type }))
    this.title_t.text = title
    this.host_p.source = host ? `mnan${host}_png?faces:right` : ''
    this.texing_title_t.text = Lang.tpxz18[type === COMPANION_STORY ? COMPANION_STORY : 'default']
    // The colours come as numbers joined by "#", so "255#128" becomes [255, 128].
    this.texing_t.textFlow = Tools.setKeywordColor2(special, String(color).split('#').map(Number))
    this.jijin_b.present = views.has('ActyJijinScreen')
    this.gw_b.present = type === COMPANION_STORY && views.has('TPGWAlert')
    this.oz_tween(this.qipao_g, { loop: true }).wait(pause).to({ alpha: 1 }, fade).wait(stay).to({ alpha: 0 }, fade)
    this.oz_mediator(new ItemNumMediator(this))
    this.register_click()
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const { story, price } = this
    const { type, stage, purify_num } = story
    // The first reason found wins: a lock on the story itself comes before a finished story or a
    // missing companion. An empty string means open.
    const closed = why_locked(type) || check_nocost(story)
    this.scene_ui?.set_data(story)
    // Words are chosen while the bubble is still empty, so later refreshes do not swap them for
    // other random ones.
    this.qipao_t.text ||= words_of(type)
    this.mpai_t.text = Tools.format(Lang.story_stage, Tools.num2chinese(stage, false))
    this.damage_t.text = `${Lang.acty7590}：${purify_num}/${all_bosses(type)}`
    this.progress_bar.max = all_bosses(type)
    this.progress_bar.value = purify_num
    this.item_ui.set_data(price.type === itemtype.TILI ? 'tili' : `${price.type}|${price.id}`, { add: true })
    this.cost_p.source = Tools.get_item_res(price.type, price.id)
    this.cost_p.present = price.num > 0
    // A price of 0 means that a free challenge pays, and then the number of free ones left is
    // shown instead.
    this.cost_t.text = price.num
      ? Tools.format(Lang.fwp02, price.num)
      : Lang.acty7595 + retrv('StoryProxy').fuben_free_num
    this.cost_t.textColor = is_short(price) ? colors.red : colors.softInk
    this.cost_g.visible = !closed
    this.lock_t.text = closed
    this.tz_b.dimmed = !!closed
    set_tishi(this.jijin_b, Tools.get_tishi(fund_dot(type)))
  }

  override on_remove(): void {
    // Leaving sets the stage type that the proxy keeps to this fixed value, whichever story was
    // open.
    retrv('FubenProxy').stage_type = FBTYPE.lijing
  }

  private register_click(): void {
    const { type } = this.adata
    this.oz_evter(this.back_b, 'touchTap', () => Tools.scene_change('StoryScreen'))
    this.oz_evter(this.sm_b, 'touchTap', () => Tools.pop_view('TYwordShuoMingAlert', { type: 'sidestory' }))
    this.oz_evter(this.avg_b, 'touchTap', () => Tools.pop_view('AVGView', prologue_of(type)))
    this.oz_evter(this.jijin_b, 'touchTap', () => Tools.scene_change('ActyJijinScreen', { act_id: FUND, type }))
    this.oz_evter(this.gw_b, 'touchTap', () => Tools.pop_view('TPGWAlert', { type: 'sidestory' }))
    this.oz_evter(this.cost_p, 'touchTap', () =>
      Tools.show_tip(this.cost_p, { type: this.price.type, id: this.price.id }),
    )
    this.oz_evter(this.info_b, 'touchTap', this.show_awards)
    this.oz_evter(this.tz_b, 'touchTap', this.challenge)
    // Decided once, when the screen opens: with a stamina price no buying handler is attached
    // here, since buy() opens the dialog for an item id.
    if (this.price.type === itemtype.TILI) return
    this.item_ui.on_add = () => this.buy()
  }

  private show_awards(): void {
    const row = award_row(this.story)
    if (!row) return
    // Both award texts go through the same parser; the first list is the stage's own award, the
    // second the random one.
    const [items, items2] = [row.award2, row.random_award].map((text) => awards.get_award(text))
    Tools.show_tip(this.info_b, { type: 'items', name: Lang.acty7593, items, name2: Lang.acty7594, items2 })
  }

  private buy(): void {
    const { type } = this.adata
    // During a race buying is refused even when the story is not locked, with a text of its own.
    const refusal = why_locked(type) || (in_race(type) && Lang.fwp12)
    if (refusal) Tools.float(refusal)
    else Tools.pop_view('BuyAlertView', { param: { item: this.price.id } })
  }

  private challenge(): void {
    const { story, price } = this
    const { type: id, stage: battle_id, blood } = story
    // Worked out anew at the tap, since the story may have changed after the last refresh.
    const closed = why_locked(id) || check_nocost(story)
    if (closed) {
      Tools.float(closed)
      return
    }
    // The free count goes along only when the price is 0. With a price of 60 and 2 free challenges
    // left, free is sent as 0.
    open_challenge({
      id,
      team_id: lingyao_team.fwp,
      battle_id,
      blood,
      cost: { ...price, free: price.num ? 0 : retrv('StoryProxy').fuben_free_num },
    })
  }
}
