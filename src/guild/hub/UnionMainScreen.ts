/*
 * Shows the court and the guild's card, and opens the guild's other screens and alerts from it.
 * What it displays comes from UnionProxy, which the drawing methods read anew, so fresh_cview can
 * run again whenever that data changes. init_view wires the buttons once, folds the card, draws,
 * and tells the news last. The functions at the foot hold no state: they work out the sign-up tip,
 * open the notice editor and shape the news about a leader.
 */
import { find_proxy, retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { shop_type } from '#core/names/player'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { app } from '#engine/app'
import { view } from '#ui/base/view'
import { set_tishi } from '#ui/buttons/red_dot'
import { CONTEST, contest_phase, phase_of_contest } from '../state/contest_phase'
import { enter_assembly, enter_contest, enter_realm, enter_trials } from '../state/doors'
import { guild_event } from '../state/events'
import { DEPUTY, is_manager, LEADER, seats } from '../state/offices'
import { SEASON_DOT } from '../state/seasons/wars'
import { OFFICE_SEATS } from '../state/tracks'
import type { LeaderNews } from './TanheAlert'
import skin from './UnionMainScreen.skin.xml'

/**
 * Looked up at each call instead of being kept, so loading this module does not yet need the
 * proxy.
 */
const union = () => retrv('UnionProxy')
const dot = (key: string) => Tools.get_tishi(key)

/** On a stage lower than this the card is one row until she taps it. */
const ROOMY = 1200
/** Characters of the notice that find room. */
const NOTICE = 34

/** The beast grows with the guild: every second level gives it another form. */
const beast = (level: number): string => `unionpvp${Math.min(6, Math.ceil(level / 2))}2`

/** What may wait for her behind the doors. Who has been a member for longer knows it since her login. */
const FIRST_LOOK = [
  OZ_NETS.CS_UNIONMJ_MAIN,
  OZ_NETS.CS_UNIONTL_MAIN,
  OZ_NETS.CS_UNIONPP_MAIN,
  OZ_NETS.CS_UNIONAWAKE_MAIN,
] as const

/**
 * The keys are the values of Door in plan.ts. A new door there needs an entry here too, since the
 * court hands over nothing but that name.
 */
const DOORS = { realm: enter_realm, trial: enter_trials, contest: enter_contest }

/** The guild's court, from which members reach all that the guild does. */
export class UnionMainScreen extends view(skin) {
  static override readonly music = 'music2'
  static override readonly oz_support = () => [
    'api.gonghui_config',
    'api.GONGHUIHUIZHANG',
    'api.GHACHIEVEMENT',
    'api.GHSECRETSTAGE',
    'api.GHSECRETACHIEVEMENT',
    'api.GHTLSTAGE',
    'api.GHTRIAL_DAILY',
    'api.GHTRIALPUPPETACHIEVE',
    'api.GHTLSUPPLYBUFF',
    'api.GHJXHERO',
    `data.${OZ_NETS.CS_UNION_MAIN}`,
    `data.${OZ_NETS.CS_UNION_DONATE_INFO}`,
    `data.${OZ_NETS.CS_UNION_MLIST}`,
    `data.${OZ_NETS.CS_UNIONTL_ACHIEVEMENT}`,
  ]
  override screen_all = true

  /**
   * Runs the steps that must happen once: listeners, first requests, folding and news. Whatever
   * has to follow later data belongs in fresh_cview, for a listener added there would be added
   * again with each redraw.
   */
  override init_view(): void {
    const { title_ui, court } = this
    title_ui.add_sm_btn('gonghui')
    this.oz_evter(title_ui, 'touchTap', () => Tools.scene_change('MainScreen'))
    court.on_door = (door) => DOORS[door]()
    this.oz_evter(this.log_b, 'touchTap', () => Tools.cs_data({ t: OZ_NETS.CS_UNION_RIZHI }))
    this.oz_evter(this.donate_b, 'touchTap', () => Tools.scene_change('UnionJuanXianScreen'))
    this.oz_evter(this.shop_b, 'touchTap', () => Tools.open_shop_direct(shop_type.jzu))
    this.oz_evter(this.members_b, 'touchTap', () => Tools.scene_change('UnionMemberScreen'))
    this.oz_evter(this.awake_b, 'touchTap', () => Tools.scene_change('UnionAwakeScreen'))
    this.oz_evter(this.assembly_b, 'touchTap', enter_assembly)
    this.oz_evter(this.rank_b, 'touchTap', () => Tools.pop_view('UnionRankAlert'))
    this.oz_evter(this.badge_b, 'touchTap', () => Tools.pop_view('UnionHuiZhangAlert', 'own guild'))
    this.oz_evter(this.rename_b, 'touchTap', () => Tools.pop_view('UnionTextAlert', 'name'))
    this.oz_evter(this.notice_b, 'touchTap', write_notice)
    // A missing union_puppet_info is taken as the sign that nobody has asked yet. Nothing here
    // waits for the four answers, so the first drawing has to cope without them.
    if (!union().union_puppet_info) for (const t of FIRST_LOOK) Tools.cs_data({ t, skip: true })
    this.fold_card()
    this.fresh_cview()
    this.tell_news()
  }

  /**
   * Redraws everything from the proxy without adding listeners or telling news, so it may be
   * repeated. An empty tip hides its whole group, not just the text.
   */
  override fresh_cview(): void {
    const { cur_huizhang, cur_txk } = union()
    this.badge_ui.set_data(cur_huizhang, cur_txk)
    this.draw_card()
    this.draw_court()
    this.draw_dots()
    const tip = sign_up_tip()
    this.tip_t.text = tip
    this.tip_g.visible = !!tip
  }

  /**
   * The number of deputy seats is not fixed: it is looked up in GHZHIWEI at the level of the
   * OFFICE_SEATS track. Renaming and writing the notice are shown to the leader alone, which is
   * stricter than is_manager.
   */
  private draw_card(): void {
    const guild = union()
    const leads = guild.my_zhiwu === LEADER
    const offices = ApiTool.getAPINode('GHZHIWEI', { level: guild.track_lv(OFFICE_SEATS) })
    this.name_t.text = guild.union_name
    this.lv_t.text = `${guild.union_lv}${Lang.ji}`
    this.rank_t.text = `${Lang.jz060} ${guild.union_rank}`
    this.id_t.text = `${Lang.jz018} ${guild.union_id}`
    this.leader_t.text = `${Lang.jz009} ${guild.union_zuzhang}`
    this.deputies_t.text = `${Lang.jz024} ${guild.union_fuzuzhang}/${seats(DEPUTY, offices)}`
    this.members_t.text = `${Lang.jz012} ${guild.union_member}/${guild.union_max}`
    this.notice_t.text = Tools.cut_name(guild.gonggao, NOTICE)
    this.rename_b.visible = leads
    this.notice_b.visible = leads
  }

  private draw_court(): void {
    const { court } = this
    // The beast's picture is counted from the guild's level: level 5 gives ceil(2.5) = 3 and so
    // "unionpvp32", while from level 11 on the cap of 6 keeps it at "unionpvp62". The tracks go in
    // as a function, so the court asks for just the levels it needs.
    court.set_built((track) => union().track_lv(track), phase_of_contest(), beast(union().union_lv))
    court.set_members(union().union_mlist)
  }

  private draw_dots(): void {
    // Before the puppet info has come the chain ends in undefined, Number makes NaN of it, and NaN
    // > 0 is false: no dot instead of an error. The trial door lights up for a puppet or for one
    // of three keys.
    const puppet = Number(find_proxy('UnionProxy')?.union_puppet_info?.num_res) > 0
    const trials = ['jiazu_jgsl', 'jiazu_jzsl', SEASON_DOT].some(dot)
    this.court.set_dots({ realm: dot('jiazu_jzmj'), trial: trials || puppet, contest: dot('jiazu_jzjj') })
    set_tishi(this.donate_b, dot('jiazu_jzjx'))
    set_tishi(this.awake_b, dot('jiazu_awake'))
    set_tishi(this.assembly_b, dot('jiazu_assembly'))
  }

  /** A low stage shows one row of the card, and all of it after a tap. */
  private fold_card(): void {
    // The height is read once, while the view is set up. On a roomy stage no listener is added, so
    // tapping the card does nothing there.
    if (app.stage.height >= ROOMY) return
    this.currentState = 'low'
    this.oz_evter(this.card_p, 'touchTap', () => {
      // The empty state is the skin's unfolded one; being falsy, it leads back to "low" at the
      // next tap.
      this.currentState = this.currentState ? '' : 'low'
    })
  }

  /** What has happened since she was here last: one after another, and once. */
  private tell_news(): void {
    // The fields are taken out before the first alert opens, and end_news comes after all of them
    // have been used. Several alerts can be due at one visit; each condition stands alone, so one
    // piece of news does not suppress another.
    const guild = union()
    const { zhiwei_info, gonggao_up, last_tanhe } = guild
    if (zhiwei_info?.zhiwu) Tools.pop_view('UnionZWAlert', { offices: zhiwei_info.zhiwu })
    if (gonggao_up) Tools.pop_view('AlertView', { title: Lang.jz235[3], param: guild.gonggao, btn_n: 1 })
    if (last_tanhe?.zhiwu) Tools.pop_view('TanheAlert', news_of(last_tanhe))
    const announced = phase_of_contest() === contest_phase.announced
    // The user's local mark is consulted in the announced phase alone, since && stops before it in
    // the others.
    if (announced && Tools.check_user_locals('JJZB237', { date: true })) Tools.pop_view('UnionJJBM', CONTEST)
    guild.end_news()
  }
}

/** A battle between guilds is about to begin, and hers has not signed up. */
function sign_up_tip(): string {
  // Takes the first season that starts later than now and that the guild has not signed up for. A
  // season without an activity has no startTime; the comparison with NaN is false and it is passed
  // over.
  const { guild_seasons, my_zhiwu } = union()
  const act = guild_seasons.find(
    (each) =>
      Number(retrv('Acty2Proxy').get_acty(each)?.startTime) > Tools.s_time && !union().guild_war(each).signed_up,
  )
  // Managers can act on it, so their text names the season; the others get a general one.
  if (!act) return ''
  return is_manager(my_zhiwu) ? Tools.format(Lang.uniontrail113, Lang.uniontrail160[act]) : Lang.uniontrail114
}

/**
 * Someone with isJinyan set is told so here, before the editor opens, and not after she has
 * written.
 */
function write_notice(): void {
  if (retrv('GameProxy').isJinyan) Tools.float(Lang.jjc59)
  else Tools.pop_view('UnionTextAlert', 'notice')
}

/** The old leader was away for too long, or has handed over herself. */
function news_of({ remark, zhiwu }: { remark: number; zhiwu: string }): LeaderNews {
  // Each remark other than handed_over gets the text jz058. The names arrive in one string: "a,b"
  // becomes two entries, a string without a comma one.
  return { text: remark === guild_event.handed_over ? Lang.guild_handed_over : Lang.jz058, names: zhiwu.split(',') }
}
