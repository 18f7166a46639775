/*
 * Reads which career and mount are in use and applies the server's answers about them. The records
 * lie on HeroProxy, in career_info and mount_info, and the handlers work on them there: they check
 * that the answer names something, change the record, take the cost out of the bag, and then
 * refresh dots, power or the room's view. Logging in fills both through keep_careers; until then
 * the mount list is empty. States that a handler doesn't name fall to its entry_by_state text, and
 * the records stay as they were.
 */
import { retrv } from '#core/facade/proxies'
import { spend_items } from '#core/growth/spending'
import type { Replies } from '#core/names/messages'
import { answer, entry_by_state } from '#core/net/answer'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { awards } from '#core/tools/awards'
import { light } from '#core/tools/dots'
import { fronts } from '#core/tools/fronts'
import { get_item_num } from '#core/tools/owned'
import { texts } from '#core/tools/texts'
import { challenge_dots } from '../challenge/dots'
import { CAREER_ACT } from '../challenge/variants'
import { CareerUp, CareerUse, MountReset, MountUnseal, MountUp, MountUse, mount_line } from './growth'

const FIRST = 1

const heroes = () => retrv('HeroProxy')

/** The careers and the mounts with which she fights in the challenge of careers. */
export class Careers {
  /** The one in use; who has chosen none yet begins with the first. */
  get_cur_career(): { id: number; level: number } {
    // Ids are whole-number keys, which Object.entries gives in ascending order, so the fallback
    // careers[0] is the lowest id she has. With no records at all the answer is id 1 at level 1.
    const careers = Object.entries(heroes().career_info)
    const [id = FIRST, career] = careers.find(([, { state }]) => state === 1) ?? careers[0] ?? []
    return { id: Number(id), level: career?.level ?? 1 }
  }

  /** The one that she rides. */
  get_cur_mount(): { id: number; level: number } | undefined {
    const mount = heroes().mount_info.find(({ state }) => state === 1)
    return mount && { id: mount.mount_id, level: mount.level }
  }

  on_career_up = answer<'SC_ZDTZ_CAREER_UP'>({
    [CareerUp.done]: [
      'wsf61.0',
      ({ career_id, up, item_consume }) => {
        if (!career_id || !up) return
        // Spreading the old record first keeps the fields that up leaves out, such as state. A
        // career without a record starts from level 1, exp 0 and state 0.
        heroes().career_info[career_id] = { ...this.#career(career_id), ...up }
        spend_items(awards.arr2cost(item_consume))
        this.#tell_career()
      },
    ],
    other: entry_by_state('teamrole08'),
  })

  on_career_use = answer<'SC_ZDTZ_CAREER_USE'>({
    [CareerUse.done]: ({ career_id }) => {
      if (!career_id) return
      const info = heroes().career_info
      // A career may not have a record yet. Storing the fallback first puts it among the entries
      // of the loop, which gives 1 to the chosen id and 0 to all others.
      info[career_id] = this.#career(career_id)
      for (const [id, career] of Object.entries(info)) career.state = Number(Number(id) === career_id)
      fronts.close_pop('ActyTeamRoleSelect')
      this.#tell_career()
    },
    other: entry_by_state('teamrole09'),
  })

  on_mount_jfeng = answer<'SC_MOUNT_JFENG'>({
    [MountUnseal.done]: ({ mount_id, need }) => {
      if (!mount_id) return
      spend_items(awards.arr2cost(need))
      // State 0 means that unsealing doesn't make her ride it. The mount in use is the same as
      // before, so the room isn't told.
      heroes().mount_info.push({ mount_id, level: 1, exp: 0, state: 0 })
      this.#mounts_grown()
    },
    other: entry_by_state('mount07'),
  })

  on_mount_lvup = answer<'SC_MOUNT_LVUP'>({
    [MountUp.done]: ({ mount_id, up, item_consume }) => {
      const mount = this.#mount(mount_id)
      if (!mount || !up) return
      mount.level = up.level
      mount.exp = up.exp
      // The bag is charged before #mounts_grown, because the dots there count the feeds that she
      // still owns.
      spend_items(awards.arr2cost(item_consume))
      this.#mounts_grown()
      this.#tell_mount()
    },
    other: entry_by_state('mount08'),
  })

  on_mount_use = answer<'SC_MOUNT_USE'>({
    [MountUse.done]: ({ mount_id, mount_state }) => {
      if (!mount_id) return
      const [rides = '', walks = ''] = Lang.mount11
      // All are cleared first, so at most one is ridden afterwards. When mount_state is 0 none is
      // set again, and the room is told undefined.
      for (const mount of heroes().mount_info) mount.state = 0
      const mount = mount_state ? this.#mount(mount_id) : undefined
      if (mount) mount.state = 1
      const name = ApiTool.getAPINode('MOUNTMAIN', { id: mount_id })?.name ?? ''
      fronts.float(texts.format(Lang.mount10, mount_state ? rides : walks, name))
      this.#tell_mount()
    },
    other: entry_by_state('mount09'),
  })

  on_mount_reset = answer<'SC_MOUNT_RESET'>({
    [MountReset.done]: ({ mount_id, level }) => {
      const mount = this.#mount(mount_id)
      if (!mount) return
      mount.level = level
      mount.exp = 0
      this.#mounts_grown()
      this.#tell_mount()
    },
    other: entry_by_state('mount12'),
  })

  /** A mount's dot: it can be unsealed, or fed to its next level. */
  check_mount_red(): void {
    const act_open_id = Number(retrv('Acty2Proxy').check_acty_by_type(CAREER_ACT))
    if (!retrv('Acty2Proxy').check_act_open_by_type(CAREER_ACT, 2)) return
    for (const { id, unlock_cost } of ApiTool.getAPI('MOUNTMAIN') ?? []) {
      const own = this.#mount(id)
      const { curve, feeds, exp } = mount_line(id, own?.exp)
      // What all feeds in her bag are worth together: three worth 10 and one worth 50 make 80.
      const fodder = feeds.reduce((sum, feed) => sum + feed.exp * get_item_num(feed.id), 0)
      // Experience is a running total, so it is held against the total of the next level, not the
      // step between two levels. With 130 given, 80 in the bag and 200 needed, 210 is enough and
      // the dot lights. The top level is ruled out before the curve is asked for one level more.
      const grows = !!own && own.level < curve.top && curve.total(own.level + 1) <= exp + fodder
      light(challenge_dots.mount(act_open_id, id), own ? grows : awards.checkCostHas(awards.get_award(unlock_cost)))
    }
  }

  /** Logging in tells what she has, with the challenge that it serves. */
  keep_careers({ careers = {}, mounts }: Pick<Replies['SC_ZDTZ_INIT'], 'careers' | 'mounts'>): void {
    // Careers are merged by id, so those that the answer leaves out stay. The mounts are replaced
    // as a whole list, or kept when none is sent.
    for (const [id, career] of Object.entries(careers)) heroes().career_info[id] = career
    heroes().mount_info = mounts ?? heroes().mount_info
    this.check_mount_red()
  }

  /** They add to the power of all her heroes. */
  #mounts_grown(): void {
    this.check_mount_red()
    heroes().check_zl_tishi()
  }

  #career(id: number): CareerRecord {
    // The fallback is a new object that isn't stored here; a caller that changes it must write it
    // back into career_info.
    return heroes().career_info[id] ?? { level: 1, exp: 0, state: 0 }
  }

  #mount(id: number): MountRecord | undefined {
    // Gives the very record in the list, so setting its fields changes mount_info itself.
    return heroes().mount_info.find(({ mount_id }) => mount_id === id)
  }

  /** The others in her room see her so. */
  #tell_career(): void {
    retrv('ActyTeamProxy').update_teaminfo('career_info', this.get_cur_career())
  }

  #tell_mount(): void {
    retrv('ActyTeamProxy').update_teaminfo('mount_info', this.get_cur_mount())
  }
}

export interface CareerRecord {
  level: number
  /** All that it was ever given. */
  exp: number
  /** 1 for the one in use. */
  state: number
}

export interface MountRecord {
  mount_id: number
  level: number
  /** All that it was ever given. */
  exp: number
  /** 1 while she rides it. */
  state: number
}

/** Her mounts. */
export class Mounts {
  mount_info: MountRecord[] = []
}
