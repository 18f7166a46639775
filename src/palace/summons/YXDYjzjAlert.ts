/*
 * Tells a batch of summons as rows, each with its favour, what the skills brought and any
 * shortening of the player's recovery. Before the rows are made, init_view_by_type applies the
 * effects of the results; the base class then gets the rows from result. They end with either a
 * button for another batch or a note about a birth, and a child is shown once this popup is gone.
 */
import { get_hz_equip } from '#core/battle/power/side'
import { retrv } from '#core/facade/proxies'
import { weekend_act } from '#core/names/activity'
import type { SummonResult } from '#core/names/messages/palace'
import { OZ_NETS } from '#core/names/nets'
import { OZ_NOTICE } from '#core/names/notices'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import type { TextRun } from '#engine/text/look'
import { FATES, WOUNDED } from '#player/state/looks'
import { details_of, type Subject } from '#stage/state/scripts/param'
import type { Run } from '#ui/fights/RunRender'
import { type Runs, RunsAlert } from '#ui/fights/RunsAlert'
import type { ConsortRecord } from '../state/records'
import { FzSkillTools } from '../state/skill_texts'
import { recoveries, skill_lines } from '../state/summon_lines'
import type { SummonResults } from '../state/summons/Summons'

const FAVOUR = 5

function run_of(result: SummonResult, place: number, consort: ConsortRecord, recovery: TextRun[][]): Run {
  // 5 for one summon, or 10 while the activity is open.
  const favour = FAVOUR * (retrv('ActyProxy').check_act_open(weekend_act.gxzhi) ? 2 : 1)
  const { name, avatar } = result.heroBloodRelation ?? {}
  const attendants: readonly object[] = name ? get_hz_equip(consort.mid) : []
  // The name has to match, and the avatar has to be 0 or that of the result. includes takes NaN as
  // equal to itself, so two undefined avatars match as well.
  const attendant = attendants.find(
    (one: Subject) => one.name === name && [0, Number(avatar)].includes(Number(one.avatar)),
  )
  const lines = skill_lines(result, consort, attendant)
  return {
    title: Tools.format(Lang.summon_row, place + 1, consort.name),
    lines: [Tools.format(Lang.summon_favour, favour), ...lines.map(({ words }) => words), ...recovery],
    groups: [{ awards: lines.flatMap(({ awards }) => awards) }],
  }
}

/** Ten or a hundred summons, one after the other. A child that the last one brought is shown afterwards. */
export class YXDYjzjAlert extends RunsAlert<SummonResults> {
  static override readonly S_NAME = 'YXDYjzjAlert'
  static override readonly oz_support = () => ['api.RACIALSKILL', 'api.ZINVSKILL', 'api.SYSFZINFO']

  /**
   * A close while rows are still to come shows them all and leaves the popup open; the next one
   * closes it.
   */
  protected override readonly closes_early = false

  /**
   * One place for each summon, in the order of petInfo; a place may hold nothing. It stays empty
   * unless the player is wounded.
   */
  private recovered: ReturnType<typeof recoveries> = []

  override init_view_by_type(): void {
    const { petInfo } = this.adata
    const player = retrv('GameProxy')
    for (const { skill = [], xm_skill = [] } of petInfo)
      for (const each of [...skill, ...xm_skill]) FzSkillTools.special_skill_handle(Number(each.id), details_of(each))
    // This has to come before super.init_view_by_type, as the rows made from there read recovered.
    if (player.user_avatar === WOUNDED) this.recovered = recoveries(petInfo)
    // Each shortening is handed over by itself. FATES counts from 0 and the avatar from 1, hence
    // the + 1.
    for (const sooner of this.recovered)
      if (sooner) player.avatar_time_cd({ avatar: FATES.indexOf(WOUNDED) + 1, reduce_time: sooner.seconds })
    super.init_view_by_type()
  }

  /**
   * A list, so that the caller can spread it: a summon without a shortening adds no line.
   */
  private recovery(place: number): TextRun[][] {
    const sooner = this.recovered[place]
    return sooner ? [sooner.words] : []
  }

  override on_remove(): void {
    const { child } = this.adata
    Tools.notice(OZ_NOTICE.CHENGJIU_JINDU)
    // Opened on removal, so the newborn does not cover rows that are still being read.
    if (child) Tools.pop_view('ShowHzDataView', { child })
  }

  protected result({ fzid: id, petInfo, type, child }: SummonResults): Runs {
    const consort = retrv('PalaceProxy').get_curr_mn(id)
    const ten = type === 1
    const title = ten ? Lang.yxd_yjzj_txt[0] : Lang.yxd_yjzj_txt3
    const runs = consort ? petInfo.map((result, place) => run_of(result, place, consort, this.recovery(place))) : []
    // After a birth she has to rest, so a note takes the place of the button for another batch.
    if (child) return { title, runs, note: Tools.format(Lang.summon_birth, consort?.name) }
    // The same id and type are sent again, and only if is_can_yjzj agrees; otherwise ask returns
    // its refusal and sends nothing.
    const ask = () => Tools.is_can_yjzj(ten) && Tools.add_guide_t(OZ_NETS.CS_YXD_SHIQIN, { id, type })
    return { title, runs, again: { label: title, ask } }
  }
}
