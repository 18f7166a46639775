/*
 * Keeps how far she is in each side story and settles her battles there. `onFubenInfo` fills
 * `fuben_info`, on which settling depends: a result for a story that is not in it is dropped.
 * `#settle` reckons the price from the old state, writes the new one into the story, tells the
 * companion of progress, announces the change and ends with the result window, whose follow-up
 * comes from `news_of`. `open_fanwai` is the way in.
 */
import { type BattleResult, stamp } from '#battle/state/battle_result'
import { battle_mode } from '#core/battle/battle_mode'
import { senders } from '#core/chat/send'
import { find_proxy, retrv } from '#core/facade/proxies'
import { fight_result_type } from '#core/names/battle-scene'
import { WEB_NOTICE } from '#core/names/chat'
import { itemtype } from '#core/names/items'
import type { Replies } from '#core/names/messages'
import { MODULE_NAME } from '#core/names/modules'
import { OZ_NOTICE } from '#core/names/notices'
import { plain_outcome } from '#core/names/outcomes'
import { weekly_type } from '#core/names/player'
import { OZ_AVG } from '#core/names/stage'
import { answer } from '#core/net/answer'
import { Lang } from '#core/tables/Lang'
import { format } from '#core/tools/format'
import { fronts } from '#core/tools/fronts'
import { open } from '#core/tools/open'
import { players } from '#core/tools/players'
import { server_clock } from '#core/tools/server_clock'
import { store } from '#core/tools/store'
import { texts } from '#core/tools/texts'
import { state_changed } from '#core/views/changed'
import type { DialogueParam } from '../scripts/param'
import { refused, refused_by_number, refused_otherwise } from '../settling'
import { all_bosses, COMPANION_STORY, is_complete, price_of, type SideStory, story_row } from '../side_stories'
import { side_story_fight } from './outcomes'

type Settlement = Replies['SC_JQ_FIGHTRES']

/** When it opens; nothing once it has. */
export function opening_time(type: number): string {
  // A missing row gives NaN, and a comparison with NaN is false, so such a story counts as open.
  const time = Number(story_row(type)?.open_time)
  return time > server_clock.s_time ? texts.format(Lang.fwp10, format.format_time(time, 'nyrsf', { ch: true })) : ''
}

export const prologue_of = (type: number): DialogueParam => ({
  type: OZ_AVG.FWACT,
  title: story_row(type)?.title ?? '',
  cd: { chapter: type },
})

/** What she is told after the result: that all is won, or which stage comes. */
function news_of(story: SideStory, name: string): BattleResult {
  if (!is_complete(story)) {
    const text = texts.format(Lang.acty7562, texts.num2chinese2(story.stage))
    return { notice: OZ_NOTICE.SHOW_TOP_UI, sdata: { text } }
  }
  const param = { param: texts.format(Lang.acty7588, name), btn_n: 1 }
  return { notice: OZ_NOTICE.POP_VIEW, sdata: { name: 'AlertView', param } }
}

function tell_companion(story: SideStory): void {
  // Falsy for every other story, and while no companion is known; then nothing is sent.
  const to_id = story.type === COMPANION_STORY && find_proxy('TongPaoProxy')?.tp_id
  // Completion adds 1, so that the last stage won reads differently from the last stage reached:
  // at stage 8, '9' instead of '8'.
  const stage = story.stage + Number(is_complete(story))
  if (to_id) senders.web_notice({ to_id, type: WEB_NOTICE.tpfw, name: String(stage) })
}

export class SideStories {
  fuben_info: Record<number, SideStory> | undefined = undefined
  /** Free challenges used today. */
  fuben_use = 0
  /** How far her companion is. */
  oppositeStage = 0

  get fuben_free_num(): number {
    // If more were used than the limit grants, this is 0 and not negative.
    return Math.max(0, players.get_vip_limit('side_story') - this.fuben_use)
  }

  onFubenInfo = answer<'SC_JQ_FUBEN'>({
    [plain_outcome.done]: (reply) => {
      // An answer without stories leaves everything as it was, the count of free challenges
      // included.
      if (!reply.stageMsg) return
      this.fuben_info = Object.fromEntries(reply.stageMsg.map((story) => [story.type, story]))
      this.fuben_use = reply.num || 0
      this.oppositeStage = reply.oppositeStage || 0
      retrv('Acty2Proxy').story_fund_info(reply)
    },
    [plain_outcome.refused]: null,
  })

  /** The first visit begins with its prologue. The caller has loaded SSTEXT. */
  open_fanwai(type: number): void {
    if (!open.check_fun_open(MODULE_NAME.sidestory)) return
    const success = () => fronts.scene_change('StoryFubenScreen', { type })
    // The opening time goes before the prologue: until then she reads when it opens and does not
    // get in.
    if (opening_time(type)) fronts.float(opening_time(type))
    else if (!store.check_user_locals(`OZ_FW_${type}`)) success()
    else fronts.pop_view('AVGView', { ...prologue_of(type), success })
  }

  onFubenCheck = answer<'SC_JQ_FIGHTRES'>({
    [side_story_fight.bad]: refused_by_number,
    [side_story_fight.locked]: refused_by_number,
    [side_story_fight.changed]: refused_by_number,
    [side_story_fight.done]: (reply) => this.#settle(reply),
    [side_story_fight.used_up]: refused('uniontrail25'),
    [side_story_fight.no_companion]: refused('tpxz03'),
    [side_story_fight.ahead]: refused('tpxz12'),
    [side_story_fight.bad_7]: refused_by_number,
    [side_story_fight.closed]: refused('tpxz17'),
    other: refused_otherwise,
  })

  #settle({ type, stage, blood, pro_blood = [], purify_num, num, enemy_die_num, awards }: Settlement): void {
    const story = this.fuben_info?.[type]
    if (!story) return
    // `num` is the count after this battle, so the old `fuben_use` must still stand here: 3 told
    // and 2 known makes 1. The story has to be unchanged, too, as the price is reckoned from it.
    const cost_info = price_of(story, num - this.fuben_use)
    if (cost_info.type !== itemtype.TILI)
      retrv('PackProxy').change_item([{ item_id: cost_info.id, num: cost_info.num }])
    this.fuben_use = num || this.fuben_use

    // The story is changed in place below, so a copy keeps the old stage and lives. A shallow one
    // will do, because `blood` is replaced and not altered.
    const before = { ...story }
    // Counts who fell in this battle: no life now, but not already at 0 before. [0, 80, 50] before
    // and [0, 40, 0] after give 1, the last slot. Where no earlier lives are known, each empty
    // slot counts.
    const benci = pro_blood.filter((life, slot) => !life && before.blood?.[slot] !== 0).length
    story.stage = stage
    story.blood = blood
    story.purify_num = purify_num
    // Progress need not raise the stage number: a complete story counts as well, but only if
    // somebody fell in this battle, so that one finished earlier is not announced again.
    const advanced = stage > before.stage || (benci > 0 && is_complete(story))
    if (advanced) tell_companion(story)
    retrv('Acty2Proxy').check_jijin_ts()
    state_changed()
    fronts.notice(OZ_NOTICE.WEEKLYTASK_FINISH, { act_id: weekly_type.lfy, add: 1 })

    const stages = retrv('FubenProxy')
    const mode = battle_mode.fwp
    const name = story_row(type)?.name ?? ''
    if (stages.auto_tz_info) stages.push_result_info({ mode, cost_info, die_num: enemy_die_num, awards })
    fronts.pop_view('FightResult2View', {
      mode,
      name,
      awards,
      benci,
      res: advanced ? stamp.cleared : stamp.not_cleared,
      showarr: [{ info: Lang.acty7590, val: `${purify_num}/${all_bosses(type)}` }],
      need_arr: [fight_result_type.jzjiesuan],
      ...(advanced && news_of(story, name)),
    })
  }
}
