/*
 * Takes the server's answers about searching for a spirit and dealing with it, and leads the
 * player from one view to the next. A search stores the encounter in `ud_zhuoyao_result`, from
 * which show_zy_avg builds the dialogue. The answer to her choice goes through settle, which
 * records the way and leaves the gains in `ud_zhuoyao_reward` for show_zy_reward. The handlers are
 * arrow functions in fields, so they reach update_elf and check_team of the other joined parts
 * through all() and not through `this`.
 */
import { battle_mode } from '#core/battle/battle_mode'
import { get_elf } from '#core/battle/lookup'
import { AppConfig } from '#core/config/AppConfig'
import { retrv } from '#core/facade/proxies'
import { sum } from '#core/growth/cost'
import { spend_items } from '#core/growth/spending'
import { OZ_MARK } from '#core/names/common'
import { lingyao_team } from '#core/names/hero'
import type { Replies } from '#core/names/messages'
import type { Award } from '#core/names/messages/fields'
import { OZ_NOTICE } from '#core/names/notices'
import { task_newtype } from '#core/names/player'
import { OZ_AVG } from '#core/names/stage'
import { answer } from '#core/net/answer'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'
import { jumps } from '#core/tools/jumps'
import { spirits } from '#core/tools/spirits'
import { state_changed } from '#core/views/changed'
import { leave_battle, refused_otherwise } from '#stage/state/settling'
import { CATCHING_GUIDE, way } from './catch_rules'
import { spirit_catching, spirit_naming, spirit_search } from './outcomes'

export interface CatchReward {
  awards: readonly Award[]
  /** Which of the texts "zhuoyao_ts_" tells how it went. */
  tishi: number
  /** The record of the spirit that she caught. */
  id?: number
}

type Outcome = Replies['SC_ZHUOYAO_SELECTED']

const INTRO = 8

const all = () => retrv('LingYaoProxy')

function charge(id: number): void {
  spend_items(sum(ApiTool.getAPINode('ELFPROCESSCOST', { id })?.cost))
  state_changed()
  fronts.notice(OZ_NOTICE.MAINTASK_FINISH, { type: task_newtype.zhuoyao })
}

/** The first search since the page was loaded begins with a short tale, unless she has left the woods meanwhile. */
function after_intro(next: 'ZY_SHOW_AVG' | 'ZY_SHOW_REWARD'): void {
  // This returns before the flag is set, so the tale is still due at the next search.
  if (AppConfig.CURR_SCENE_ID !== 'ZhuoYaoMainScreen') return
  if (all().LY_FIRST_ENTER) fronts.notice(next)
  else fronts.pop_view('GuideAniView', { jqid: INTRO, success: () => fronts.notice(next) })
  // The flag goes up at once and not when the tale ends; `success` sends the notice that was held
  // back.
  all().LY_FIRST_ENTER = 1
}

function meet({ handle }: Replies['SC_ZHUOYAO']): void {
  if (!handle) return
  // Stored before any notice goes out, because show_zy_avg and settle do nothing without it.
  all().ud_zhuoyao_result = handle
  after_intro(OZ_NOTICE.ZY_SHOW_AVG)
}

/**
 * A fight is tested first and gives 21 when `sl` is 1, otherwise 20. Another way below contract
 * gives ten times its number, so 3 would become 30, and the rest give 1.
 */
const escape_text = ({ chose, sl }: Outcome): number =>
  chose === way.fight ? 20 + Number(sl === 1) : chose < way.contract ? 10 * chose : 1

function settle(reply: Outcome, state: 'succ' | 'fail'): void {
  const { chose, awards = [], id } = reply
  const met = all().ud_zhuoyao_result
  if (!met) return
  // show_zy_avg reads this as `id`, so after a failure its title follows the way she chose.
  met.type = chose
  // On success the number is capped at contract, so the ways above it share one text.
  all().ud_zhuoyao_reward =
    state === 'succ' ? { awards, id, tishi: Math.min(chose, way.contract) } : { awards, tishi: escape_text(reply) }
  // A contract costs its price whether it succeeds or fails, as both states come through here.
  if (chose >= way.contract) spend_items(sum(ApiTool.getAPINode('ELFPROCESS', { type: chose })?.contract_cost))
  // A fight shows its result first, and that pop-up is handed the notice for the reward; the other
  // ways return to the dialogue.
  if (chose !== way.fight) all().show_zy_avg(state)
  else
    fronts.pop_view('FightResult2View', { sl: reply.sl, mode: battle_mode.zhuoyao, notice: OZ_NOTICE.ZY_SHOW_REWARD })
}

/** The search for a spirit, the encounter, and what it has brought. */
export class Catch {
  LY_FIRST_ENTER = 0
  ud_zhuoyao_result: Replies['SC_ZHUOYAO']['handle'] | undefined = undefined
  /** Until it is shown. */
  ud_zhuoyao_reward: CatchReward | undefined = undefined
  /** The spirit that she named last. */
  last_get_lyid = 0

  zhuoyao_cb = answer<'SC_ZHUOYAO'>({
    [spirit_search.waiting]: meet,
    [spirit_search.bad]: 'err01',
    [spirit_search.short]: 'zhuoyao11',
    [spirit_search.locked]: 'zhuoyao08',
    [spirit_search.full]: 'zhuoyao06',
    [spirit_search.no_stamina]: jumps.offer_stamina,
    // A new encounter is paid for here, while `waiting` goes straight to meet and spends nothing.
    [spirit_search.found]: (reply) => {
      if (reply.id) charge(reply.id)
      meet(reply)
    },
    [spirit_search.only_things]: ({ id, awards }) => {
      if (!awards) return
      // There is no spirit to talk to, so the dialogue is skipped. The reward has to be stored
      // before after_intro, which may send the notice at once.
      all().ud_zhuoyao_reward = { awards, tishi: 0 }
      charge(id)
      after_intro(OZ_NOTICE.ZY_SHOW_REWARD)
    },
  })

  zhuoyao_selected = answer<'SC_ZHUOYAO_SELECTED'>({
    [spirit_catching.bad]: ['err01', leave_battle],
    [spirit_catching.gone]: ['zhuoyao19', leave_battle],
    [spirit_catching.unfit]: 'zhuoyao20',
    [spirit_catching.short]: 'znzban010',
    [spirit_catching.too_poor]: jumps.offer_gold,
    [spirit_catching.lost]: (reply) => settle(reply, 'fail'),
    [spirit_catching.caught]: (reply) => settle(reply, 'succ'),
    other: refused_otherwise,
  })

  name_lingyao = answer<'SC_LINGYAO_NAME'>({
    [spirit_naming.bad]: 'err01',
    [spirit_naming.no_spirit]: 'zhuoyao15',
    [spirit_naming.bad_words]: 'zhuoyao16',
    [spirit_naming.done]: ({ id, name }) => {
      // For an unknown spirit update_elf returns nothing, and the naming pop-up stays open.
      if (!all().update_elf({ id, name })) return
      all().last_get_lyid = id
      // At this point of the guide the empty list takes everyone out of the default lineup,
      // without a tip.
      if (OZ_MARK.IN_GUIDE === CATCHING_GUIDE) all().check_team(lingyao_team.default, [], false)
      fronts.close_pop('LingYaoNameAlert')
    },
  })

  /** Opens the encounter's dialogue, or tells it how the chosen way has ended. */
  show_zy_avg(state: 'init' | 'succ' | 'fail' = 'init'): void {
    if (!this.ud_zhuoyao_result) return
    const { elf_id, type: id, diamond } = this.ud_zhuoyao_result
    const kind = get_elf(elf_id)
    const uname = `${kind?.shine ? Lang.zhuoyao25 : ''}${kind?.elf_name ?? ''}`
    const story = { type: OZ_AVG.ZY, id, diamond, uname, state, elf_id, role_p: spirits.get_elf_res(elf_id, 'lh') }
    if (state === 'init') {
      const cancel = () => fronts.scene_change('TeamScreen', { type: 'elf' })
      fronts.pop_view('AVGView', { ...story, title: Lang.zhuoyao18, cancel })
    } else {
      // A way without a text of its own falls back to entry 1.
      const title = state === 'succ' ? Lang.catch_caught : Lang.zhuoyao24[id] || Lang.zhuoyao24[1]
      fronts.notice(OZ_NOTICE.AVG_FRESH, { ...story, title }, OZ_AVG.AVG_ZY_FRESH)
    }
  }

  /** Shows the reward that waits, once. */
  show_zy_reward(): void {
    const data = this.ud_zhuoyao_reward
    this.ud_zhuoyao_reward = undefined
    if (data) fronts.pop_view('ZYRewardView', { data })
  }
}
