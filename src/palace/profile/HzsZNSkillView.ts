/*
 * Builds the profile of a consort or child from texts made in `portrayal`, on two tabs: what the
 * person is and can do, and the way through the ranks. Opening sets the buttons, the lenders of
 * skills and the tabs, and then calls type_click, which later taps on a tab or a lender call as
 * well. That method decides what is shown from the tab and the lender selected at the time. Which
 * parts appear depends on the kind of person and on the scene from which the profile was opened.
 */
import { AppConfig } from '#core/config/AppConfig'
import { retrv } from '#core/facade/proxies'
import { hz_zt, jiban_type } from '#core/names/palace'
import { OZ_AVG } from '#core/names/stage'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { TextRun } from '#engine/text/look'
import { popup } from '#ui/base/view'
import { go, popup as to_popup } from '#ui/base/ways'
import { attendants_of, is_hero } from '../common/links'
import { ZNHeadRender } from '../common/ZNHeadRender'
import { get_jiban_bymn } from '../state/bonds'
import { as_child, type ChildRecord, full_name, is_child, type Person } from '../state/records'
import skin from './HzsZNSkillView.skin.xml'
import { description, life_lines, name_of, promotion, racial_lines, section, skill_lines } from './portrayal'

/**
 * Names parted by single spaces, as oz_support splits on them.
 */
const TABLES =
  'hzxtsd_cig RACIALSKILL ZINVSKILL XINGGE SYSFZINFO HEROHOUGONG JINJI JFENGAWARD MEILIMAIN MEILIBIRTH XUETONG'
/**
 * Scenes in which the tab of the ranks is offered.
 */
const WITH_RANKS: readonly string[] = ['YXDQueen', 'GYuanZhaohuiScreen']
/**
 * Scenes in which the section about the person's life is left out.
 */
const WITHOUT_LIFE: readonly string[] = ['Acty113Screen', 'YFDHFZScreen']
/** What `check_hero` says of one of the game's own consorts. */
const OWN = 2

/**
 * The first obstacle found is the one reported: an open `res`, then an offer for sale, then a wait
 * since the last change. The window opens when none applies.
 */
function rename({ id: zinv_id, name: hz_name, res, hei_res, heishi_appoint_res, change_name_time }: ChildRecord): void {
  if (res) Tools.float(Lang.hzs126)
  else if (hei_res || heishi_appoint_res) Tools.float(Lang.hzs124)
  else if (change_name_time >= Tools.get_hour_time()) Tools.float(Lang.hzs125)
  else go(to_popup('XGSRenamePop', { type: 'hz_rename', hz_name, zinv_id }))
}

/** The profile of a consort or child: who she is, what she can do, and her way through the ranks. */
export class HzsZNSkillView extends popup(skin)<Person> {
  static override readonly oz_support = () => TABLES.split(' ').map((table) => `api.${table}`)

  /** Those who lend a hero their skills. */
  private lenders: Person[] = []

  override init_view_by_type(): void {
    const { adata: who, tab_ui, xm_list } = this
    // Children and consorts keep their rank in different fields.
    const is_ranked = is_child(who) ? who.hunpei : who.weifen
    // For one scene it is the previous one that counts, not the present.
    const in_hall = WITH_RANKS.includes(AppConfig.CURR_SCENE_ID) || AppConfig.PREV_SCENE_ID === 'YHYuanYzpScreen'
    const at_home = AppConfig.CURR_SCENE_ID === 'HzHudongScreen' && retrv('PalaceProxy').cur_hzs_type === 1
    this.head.data = who
    this.name_t.text = name_of(who)
    if (who.avatar) this.name_t.textColor = Tools.num2color(who.meili)
    this.desc_t.textFlow = description(who)
    // Only grown children can be renamed, and only from their own screen at home.
    this.rename_b.visible = at_home && is_child(who) && who.zhuangtai === hz_zt.adult
    // The record is looked up again at each tap, as the one the profile opened with may be out of
    // date.
    this.oz_evter(
      this.rename_b,
      'touchTap',
      () => is_child(who) && rename(retrv('PalaceProxy').get_hz1_by_id(who.id) ?? who),
    )
    this.story_b.label = Lang.profile_story[Number(!is_child(who) && Tools.check_hero(who) === OWN)]
    this.oz_evter(this.story_b, 'touchTap', this.avg)
    // Of a hero's links, those marked with `skill_relation` are kept; for others the list stays
    // empty, which hides its group.
    this.lenders = is_hero(who) ? this.links().filter((link) => Reflect.get(link, 'skill_relation')) : []
    xm_list.renderer = ZNHeadRender
    xm_list.data = this.lenders
    // The first lender is chosen in advance, so that details() has one to describe.
    xm_list.selectedIndex = 0
    this.oz_evter(xm_list, 'itemTap', this.type_click)
    tab_ui.present = Boolean(is_ranked) && in_hall
    tab_ui.set_list({ data: [Lang.tylistbtn3, Lang.jf001].map((txt, type) => ({ txt, type })) }, () =>
      this.type_click(),
    )
    // Comes last, since it reads the lenders, the list and the tabs set above.
    this.type_click()
  }

  private links(): Person[] {
    // While plundering, the hero belongs to another player, so the links come from HeroProxy and
    // are turned into child records.
    return AppConfig.is_plundering
      ? retrv('HeroProxy').other_hero_xmgl.map(as_child)
      : (attendants_of(this.adata) ?? [])
  }

  private type_click(): void {
    const { adata: who } = this
    const ranks = this.tab_ui.selectedIndex > 0
    // Lenders belong to the first tab, the story button to the second.
    this.xm_s.present = !ranks && this.lenders.length > 0
    this.story_g.present = ranks && !is_child(who) && Tools.check_hero(who) > 0
    // The last run is cut off in either case, so both texts must end with one that can be spared.
    this.text_t.textFlow = (ranks ? promotion(who) : this.details()).slice(0, -1)
    // A new text starts at the top and does not keep the position of the former one.
    this.sco.scrollV = 0
  }

  private details(): TextRun[] {
    const { adata: who } = this
    // Four headings by position, in another order than the sections below.
    const [life, racial, skills, linked] = Lang.profile_headings
    // Undefined when there are no lenders, and then a fixed text stands in place of the skills.
    const lender = this.lenders[this.xm_list.selectedIndex]
    const lent = lender
      ? [[{ text: `${full_name(lender)}　${Lang.jnglian001[0]}` }], ...skill_lines(lender)]
      : [[{ text: Lang.hzs100 }]]
    // A hero shows the skills lent by the chosen link, others show their own.
    return [
      ...section(racial, racial_lines(who)),
      ...(is_hero(who) ? section(linked, lent) : section(skills, skill_lines(who))),
      ...(WITHOUT_LIFE.includes(AppConfig.CURR_SCENE_ID) ? [] : section(life, life_lines(who))),
    ]
  }

  private avg(): void {
    const { adata: cd } = this
    // Children have no story, and this also narrows the type for the calls below.
    if (is_child(cd)) return
    const story = get_jiban_bymn(cd).find(({ type_one }) => type_one === jiban_type.JUQING)
    // The game's own consorts have a window of their own; the rest need a bond of type JUQING with
    // an `avg_id`, or nothing opens.
    if (Tools.check_hero(cd) === OWN) Tools.pop_view('XiaoZhuanAlert', { id: cd.mid })
    else if (story?.avg_id) Tools.pop_view('AVGView', { type: OZ_AVG.JB, type1: story.avg_id, cd })
  }
}
