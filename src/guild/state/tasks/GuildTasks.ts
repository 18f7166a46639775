/*
 * Keeps what a member has done for the guild's tasks, and whether her daily gift waits.
 * `init_task` replaces the whole state from the server, while `task_lq` and `sign_cb` change just
 * the part that was claimed. After each such change `check_task_red` works out the shared dot
 * anew, so any new path that alters these fields has to call it too.
 */
import { plain_outcome } from '#core/names/outcomes'
import { answer } from '#core/net/answer'
import { ApiTool, type Row } from '#core/tables/ApiTool'
import { any_ready, type Standing } from '#core/tools/claims'
import { light } from '#core/tools/dots'
import { daily_gift, guild_deed, task_claim } from './rules'

const DOT = 'jiazu_jzmj_task'

/** What she has done as a member, and the gift that each member gets every day. */
export class GuildTasks {
  /** Today's gift waits. */
  daily_award = false
  /** By `guild_deed`. */
  task_info: Record<number, number> = {}
  /**
   * Ids of the GHACHIEVEMENT rows already claimed.
   */
  task_lq_record: readonly number[] = []

  /**
   * Built anew at each reading, so it cannot lag behind the fields. A type without a count stands
   * at 0: a row with `num` 5 then has `now` 0 and `need` 5.
   */
  get guild_tasks(): (Row<'GHACHIEVEMENT'> & Standing)[] {
    return ApiTool.getAPI('GHACHIEVEMENT').map((row) => ({
      ...row,
      now: this.task_info[row.type] ?? 0,
      need: row.num,
      done: this.task_lq_record.includes(row.id),
    }))
  }

  init_task = answer<'SC_UNIONTL_ACHIEVEMENT'>({
    [plain_outcome.refused]: () => light(DOT, false),
    [plain_outcome.done]: ({ has_sign, lq, data, max_damage, hero_sl_num, hero_sl_damage }) => {
      // Without `data` everything stays as it was, the dot included.
      if (!data) return
      this.daily_award = !has_sign
      this.task_lq_record = lq ?? []
      // The keys have to match `type` in GHACHIEVEMENT, since `guild_tasks` looks counts up by it.
      // The last three come from beside `data`, not from within it.
      this.task_info = {
        [guild_deed.signed_in]: data.sign_num,
        [guild_deed.stamina]: data.tili_num,
        [guild_deed.silver]: data.coin_num,
        [guild_deed.gold]: data.diamond_num,
        [guild_deed.donations]: data.jx_num,
        [guild_deed.trials]: data.shilian,
        [guild_deed.treasures]: data.xunbao,
        [guild_deed.summons]: data.zhaojian,
        [guild_deed.selections]: data.feizi,
        [guild_deed.damage]: max_damage,
        [guild_deed.puppets]: hero_sl_num,
        [guild_deed.puppet_damage]: hero_sl_damage,
      }
      this.check_task_red()
    },
  })

  task_lq = answer<'SC_UNIONTL_LQAC'>({
    [task_claim.no_member]: 'jz019',
    [task_claim.bad]: 'err01',
    [task_claim.twice]: 'mmwy017',
    [task_claim.early]: 'jz258',
    [task_claim.done]: ({ ach_id }) => {
      // Compared with undefined, so that an id of 0 would still count.
      if (ach_id === undefined) return
      this.task_lq_record = [...this.task_lq_record, ach_id]
      this.check_task_red()
    },
    [task_claim.nothing]: 'jz259',
  })

  sign_cb = answer<'SC_UNIONTL_SIGN'>({
    [daily_gift.no_member]: 'jz019',
    [daily_gift.twice]: 'jz257',
    [daily_gift.done]: () => {
      this.daily_award = false
      this.check_task_red()
    },
  })

  check_task_red(): void {
    light(DOT, this.daily_award || any_ready(this.guild_tasks))
  }
}
