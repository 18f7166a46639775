/*
 * Shows one of her assist teams: the heroes at fixed places, and below them either the next stage
 * or the list of all stage effects. The current id decides everything that is drawn; turning the
 * page changes it and draws again. Switching tabs draws again too, and both panels are filled each
 * time while just one is visible.
 */
import { entries } from '#core/battle/power/sources/rules'
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { sm_type } from '#core/names/views'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { type Gain, GainRender } from '#hero/common/GainRender'
import {
  members_of,
  stage_cap,
  stage_ladder,
  stage_rows,
  team_kind,
  unlocked_in,
} from '#hero/state/awakening/assist_rules'
import type { AssistTeam } from '#hero/state/awakening/records'
import { view } from '#ui/base/view'
import { OZNoLayout } from '#ui/layouts/OZNoLayout'
import { type Member, ZYYChengRender } from './ZYYChengRender'
import skin from './ZYYChengScreen.skin.xml'

/**
 * These two are the places of the tabs in type_list, because a tab's type is its index; the order
 * of the labels must match.
 */
const ADVANCE = 0
const EFFECTS = 1
/** By the number of members. The last place is the main hero's, in front. */
const PLACES: Readonly<Record<number, readonly (readonly [x: number, y: number])[]>> = {
  2: [
    [90, 30],
    [430, 30],
    [260, 130],
  ],
  3: [
    [0, 0],
    [520, 0],
    [155, 90],
    [365, 90],
  ],
  4: [
    [0, 0],
    [520, 0],
    [130, 60],
    [390, 60],
    [260, 130],
  ],
}
/**
 * Heights kept free above and below the heroes, and the height their field takes at full scale.
 */
const FIELD = { above: 230, below: 548, height: 420 }

/** An assist team of hers: its heroes, and the stages of its help. */
export class ZYYChengScreen extends view(skin)<number> {
  static override readonly oz_support = () => ['api.HEROSUPPORTMAIN', 'api.HEROSUPPORTADVANCE']

  private cur_id = Number(this.adata)

  override init_view(): void {
    const { back_ui, hero_list, field_g } = this
    back_ui.btitle = Lang.zy01
    back_ui.add_sm_btn(sm_type.hero_support)
    hero_list.renderer = ZYYChengRender
    hero_list.layout = new OZNoLayout()
    this.attr_list.renderer = GainRender
    this.oz_fit((height) => {
      // A height of 1280 leaves 502, so the scale stays 1 and the field is centred at 271. A
      // height of 1100 leaves 322: the scale is about 0.77 and the field begins at 230.
      const room = height - FIELD.above - FIELD.below
      const scale = Math.min(1, room / FIELD.height)
      Object.assign(field_g, { scaleX: scale, scaleY: scale, y: FIELD.above + (room - scale * FIELD.height) / 2 })
    })
    const tabs = [Lang.sicong_zb_jj, Lang.gs03].map((txt, type) => ({ txt, type }))
    this.type_list.set_list({ data: tabs, width: 140 }, () => this.fresh_cview())
    this.oz_evter(back_ui.back_b, 'touchTap', () => Tools.notice(OZ_NOTICE.SCENE_BACK))
    this.oz_evter(this.fanye_p, 'touchTap', this.turn)
    retrv('HeroProxy').check_support_ts()
    this.fresh_cview()
  }

  /** The next of her teams, after the last the first. */
  private turn(): void {
    const { assist_team_info: teams } = retrv('HeroProxy')
    const place = teams.findIndex(({ assist_team_id }) => assist_team_id === this.cur_id)
    // From the last of three teams, (2 + 1) % 3 leads to place 0. An id that is not among them has
    // place -1 and also goes to 0. With no teams the lookup finds nothing and the id stays.
    this.cur_id = teams[(place + 1) % teams.length]?.assist_team_id ?? this.cur_id
    this.fresh_cview()
  }

  override fresh_cview(): void {
    const own = retrv('HeroProxy').get_assist_team(this.cur_id)
    const kind = team_kind(this.cur_id)
    // Without her record or the table's row nothing is redrawn, and what was on the screen stays.
    if (!own || !kind) return
    const members = members_of(kind)
    const joined = unlocked_in(own)
    this.fanye_p.visible = retrv('HeroProxy').assist_team_info.length > 1
    this.name_t.text = kind.name
    this.talent_t.text = `${Lang.zizhi}${kind.talent}`
    this.desc_t.text = Tools.format(Lang.zy03, own.level)
    // The main hero is put last to get the last place: with 2 members that is place 2, at 260,
    // 130. A number of members that PLACES does not know puts them all at 0, 0.
    this.hero_list.data = [...members, kind.hero1].map((mid, place): Member => {
      const [x, y] = PLACES[members.length]?.[place] ?? [0, 0]
      return { mid, unlock: joined.includes(mid), support_team_id: kind.id, force_pos: { x, y } }
    })
    this.level_g.visible = Number(this.type_list.type) === ADVANCE
    this.stages.visible = Number(this.type_list.type) === EFFECTS
    this.draw_stage(own)
    this.stages.set_data({
      stages: stage_rows(own.assist_team_id).map(({ stage, text }) => ({
        at: stage,
        text,
        hint: `【${stage}${Lang.train16}】`,
      })),
      value: own.level,
      of: own.assist_team_id,
      marks: [Lang.kfjjc421[0], Lang.kfjjc421[1]],
    })
  }

  private draw_stage(own: AssistTeam): void {
    const { assist_team_id, level } = own
    const rows = stage_rows(assist_team_id)
    // Rows are counted from 0 and stages from 1, so at level 3 the present stage is rows[2] and
    // the next one rows[3].
    const after = entries(rows[level]?.add)
    this.attr_list.data = entries(rows[level - 1]?.add).map(({ attr: key, value: now, per }): Gain => {
      // Matched by per as well, so that a percentage is not compared with a flat value of the same
      // attribute. Without a match the next value equals the present one, and the gain is 0.
      const next = after.find((entry) => entry.attr === key && entry.per === per)?.value ?? now
      return { key, now, gain: next - now, unit: per ? '%' : '' }
    })
    this.step.set_data({
      ladder: stage_ladder(assist_team_id),
      level,
      unit: 'jie',
      top: Lang.zy06,
      label: Lang.zy02,
      gate: { cap: stage_cap(own), text: Lang.zy05 },
      short: Lang.ccskill43,
      request: () => ({ t: OZ_NETS.CS_SUPPORT_LVUP, assist_team_id }),
    })
  }
}
