import { cal_fight_power } from '#core/battle/power/fight_power'
import type { Replies } from '#core/names/messages'
import type { Supporter } from '#core/names/messages/stage'
import { OZ_NETS } from '#core/names/nets'
import type { NoticeBodies } from '#core/names/notice-bodies'
import { answer } from '#core/net/answer'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { fronts } from '#core/tools/fronts'
import { supporters_look } from './outcomes'

const PAGE = 5

/** The lent hero's battle record holds over what the entry says of her. */
function completed(sent: Supporter): Supporter {
  const lent = sent.heroCombatData
  const entry = lent?.mid
    ? { ...sent, hero_id: lent.mid, hero_level: lent.level, hero_quality: lent.quality, hero_star: lent.hero_star }
    : sent
  return { ...entry, zhanli: Number(lent?.zl) || power_of(entry) }
}

function power_of({
  hero_id: mid,
  hero_level: level,
  hero_quality: quality,
  hero_star: star,
  heroCombatData,
}: Supporter): number {
  const { skill_list: skills, battle_soul: fy_skill } = heroCombatData ?? {}
  return cal_fight_power({ mid, level, quality, star, skills, fy_skill, ...heroCombatData }, { skip: true })
}

/** Who can still help comes first, then friends, then the stronger. */
const by_use = (a: Supporter, b: Supporter): number =>
  Number(!!a.is_assist) - Number(!!b.is_assist) || Number(!!b.is_ff) - Number(!!a.is_ff) || b.zhanli - a.zhanli

function cell_of(entry: Supporter) {
  const { avatar, vip, name, user_id, sid, noble_id, grade_id, zhanli, level, is_assist, is_ff, hero_id } = entry
  const { use_skin, talent_star } = entry.heroCombatData ?? {}
  const kind = ApiTool.getAPINode('HERO', { id: hero_id })
  return {
    avatar,
    vip,
    name,
    user_id,
    sid,
    noble_id,
    grade_id,
    zhanli,
    lv: level,
    hero_name: `${Lang.fb047}：${kind?.hero_name ?? ''}`,
    zhuli: `${Lang.fb046}：`,
    hero: {
      mid: hero_id,
      id: hero_id,
      star: entry.hero_star,
      quality: entry.hero_quality,
      htype: kind?.HeroType,
      width: 75,
      di_txtttt: `${Lang.dji}${entry.hero_level}`,
      use_skin,
      talent_star,
    },
    can: !is_assist,
    select: false,
    log: is_assist,
    ...(is_ff ? { gx: Lang.hytab[1], gxdi: 'gxi5_png' } : { gx: '', gxdi: '' }),
  }
}

/** A row of a stage pop-up's list. */
export type SupporterCell = ReturnType<typeof cell_of>

/** Heroes that other players lend for one battle. */
export class Supporters {
  /** The list that came whole. */
  _supStranger: Supporter[] = []
  /** The list that comes page by page, and how long it will be. */
  _supList: Supporter[] = []
  _supNum = 0
  /** The chosen one: "user id|1", and her entry. */
  _cur_sup = ''
  cur_sup_data: Supporter | undefined = undefined

  get cur_sup(): string {
    return this._cur_sup
  }

  /** "" chooses nobody. A pop-up that closes without a battle must do so: with a supporter no spirits fight. */
  set cur_sup(choice: string) {
    this.cur_sup_data = this.#known.find(({ user_id }) => `${user_id}|1` === choice)
    this._cur_sup = this.cur_sup_data ? choice : ''
  }

  get #known(): Supporter[] {
    return [...this._supStranger, ...this._supList]
  }

  /** Her battle is over. Answers what the result needs to offer her friendship, unless she is a friend. */
  dismiss_supporter(): { sup: string; sup_data: Supporter } | undefined {
    const { cur_sup: sup, cur_sup_data: sup_data } = this
    this.cur_sup = ''
    return sup_data && sup_data.is_ff !== 1 ? { sup, sup_data } : undefined
  }

  /** Asks for the whole list, or for the next page. */
  getZhuzhan(whole: boolean): void {
    const page = !whole && { page: Math.floor(this._supList.length / PAGE) + 1, size: PAGE }
    fronts.cs_data({ t: OZ_NETS.CS_FUBEN_ZHUZHAN, ...page })
  }

  getZhuzhanCb = answer<'SC_FUBEN_ZHUZHAN'>({
    [supporters_look.nobody]: (reply) => this.#take({ ...reply, page: 1, listData: [] }),
    [supporters_look.nobody_1]: (reply) => this.#take({ ...reply, listData: [] }),
    other: (reply) => reply.listData && this.#take(reply),
  })

  #take({ page, totalNum = 0, listData }: Replies['SC_FUBEN_ZHUZHAN']): void {
    const entries = listData.map(completed)
    if (page) {
      const others = this._supList.filter((old) => !entries.some(({ user_id }) => user_id === old.user_id))
      this._supList = [...others, ...entries]
      this._supNum = totalNum
      return
    }
    this._supStranger = entries
    const list = this.sortZhuzhan(entries)
    for (const view of ['FBTZhanAlert', 'TMTZhanAlert'] as const) fronts.fresh_view({ type: 1, list }, view)
  }

  /** Sorts the entries in place. */
  sortZhuzhan(entries: Supporter[]): SupporterCell[] {
    return entries.sort(by_use).map(cell_of)
  }

  /** A friendship has begun or ended. */
  addSupNum({ to_id, isFriend }: NoticeBodies['NEW_FRIEND']): void {
    for (const entry of this.#known) if (entry.user_id === Number(to_id)) entry.is_ff = Number(isFriend)
  }
}
