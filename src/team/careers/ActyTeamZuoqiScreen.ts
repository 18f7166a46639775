/*
 * Fills the shared raising screen with mounts. Rows of the MOUNTMAIN table are matched by id with
 * her own records, and a row without a record counts as a sealed mount: its card is gray, its
 * level is a preview and its only step is the unsealing. From this come the cards, the companion
 * panel and its two pages. Requests are only described here and handed to the panel, and each
 * carries CAREER_ACT.
 */
import { mount_add } from '#core/battle/power/sources/mounts'
import { retrv } from '#core/facade/proxies'
import { as_ladder } from '#core/growth/curve'
import type { Ladder } from '#core/growth/ladder'
import { OZ_NETS } from '#core/names/nets'
import { sm_type } from '#core/names/views'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { awards } from '#core/tools/awards'
import { Tools } from '#core/tools/Tools'
import type { IconCellData } from '#ui/cells/GSSRender'
import { mount_picture } from '#ui/people/MountUI'
import type { Companion } from '#wardrobe/common/CompanionUI'
import type { GrowthPage } from '#wardrobe/common/GrowthPageUI'
import type { MountRecord } from '../state/careers/Careers'
import { type Mount, mount_line } from '../state/careers/growth'
import { challenge_dots } from '../state/challenge/dots'
import { CAREER_ACT } from '../state/challenge/variants'
import { GrowingScreen } from './GrowingScreen'
import { mount_skills } from './mounts'

/**
 * Index of the levels tab. It must stay the place of the first label in the tabs that shown()
 * builds.
 */
const LEVEL = 0

const mounts = (): readonly Mount[] => ApiTool.getAPI('MOUNTMAIN') ?? []
/**
 * Undefined means that she has not unsealed it. The record's id goes through Number(), so one that
 * arrives as text still matches.
 */
const mount_of = (id: number): MountRecord | undefined =>
  retrv('HeroProxy').mount_info.find(({ mount_id }) => Number(mount_id) === id)
/** Mounts: she unseals and feeds them, and rides one. */
export class ActyTeamZuoqiScreen extends GrowingScreen {
  static override readonly S_NAME: string = 'ActyTeamZuoqiScreen'
  static override readonly oz_support = () => ['api.MOUNTMAIN', 'api.MOUNTLEVEL', 'api.MOUNTEXP']

  protected readonly title = Lang.mount01
  protected readonly explanation = sm_type.act_zudui_mount

  protected cards(): IconCellData[] {
    const { act_open_id } = retrv('ActyTeamProxy')
    return mounts().map(({ id, name, Talent: quality }) => {
      const own = mount_of(id)
      return {
        id,
        name,
        quality,
        item: mount_picture(id),
        lv: own?.level,
        gray: !own,
        tishi: Tools.get_tishi(challenge_dots.mount(act_open_id, id)),
      }
    })
  }

  protected shown(id: number): Companion | undefined {
    const mount = mounts().find((row) => row.id === id)
    if (!mount) return undefined
    const own = mount_of(id)
    // A sealed mount is shown at its highest level, the same level for which levels() adds up its
    // bonuses.
    const level = own?.level ?? mount_line(id).curve.top
    // Riding and resetting exist only with a record, so a sealed mount offers neither. At level 1
    // the reset carries a refusal; from level 2 on the refusal is empty.
    return {
      name: mount.name,
      level: `${Lang.dji}${level} · ${Lang.zizhi}${mount.Talent1}`,
      picture: mount_picture(id),
      locked: !own,
      assist: own && this.riding(mount, own),
      reset: own && {
        question: Tools.format(Lang.mount14, mount.name, own.level),
        refusal: own.level < 2 ? Lang.mount13 : '',
        request: { t: OZ_NETS.CS_MOUNT_RESET, mount_id: id, act_id: CAREER_ACT },
      },
      tabs: [Lang.yhy065, Lang.career_skills].map((txt: string, type: number) => ({ txt, type })),
      // Built when a tab asks for it. Any tab other than LEVEL gets the skills.
      page: (tab) => (tab === LEVEL ? this.levels(mount, own) : this.skills(mount, own)),
    }
  }

  /** Another one that she rides is left first. */
  private riding({ id, name }: Mount, { state }: MountRecord): NonNullable<Companion['assist']> {
    const [ride, leave] = Lang.mount_riding
    // Her present mount, unless it is this one. With none found the question stays undefined, so
    // there is nothing to confirm before riding.
    const ridden = retrv('HeroProxy').mount_info.find((other) => other.state && Number(other.mount_id) !== id)
    // Riding and leaving send the same request; only the label and the on flag differ.
    return {
      on: !!state,
      label: state ? leave : ride,
      question: ridden && Tools.format(Lang.mount15, Tools.get_mount_name(ridden.mount_id), name),
      request: { t: OZ_NETS.CS_MOUNT_USE, mount_id: id, act_id: CAREER_ACT },
    }
  }

  private levels({ id, unlock_cost }: Mount, own?: MountRecord): GrowthPage {
    const line = mount_line(id, own?.exp)
    const { top } = line.curve
    const title = Lang.mount_adds
    const adds_at = (at: number) => mount_add({ mount_id: id, level: at })
    if (!own) {
      // Unsealing is set out as a ladder with a single step, from level 0 to 1, whose cost is the
      // table's unlock_cost. That lets one kind of step serve both sealed and owned mounts.
      const sealed: Ladder = { top: 1, cost: () => awards.get_award(unlock_cost) }
      return {
        adds: [{ title, now: adds_at(top) }],
        step: {
          ladder: sealed,
          level: 0,
          label: Lang.guard76[2],
          short: Lang.beast05,
          counted: false,
          request: () => ({ t: OZ_NETS.CS_MOUNT_JFENG, mount_id: id, act_id: CAREER_ACT }),
        },
      }
    }
    const { level, exp } = own
    // The next level is held at the top. With a top of 30, level 29 compares 29 with 30, while
    // level 30 compares 30 with itself instead of asking for a level beyond the table.
    return {
      adds: [{ title, now: adds_at(level), next: adds_at(Math.min(level + 1, top)) }],
      step: {
        ladder: as_ladder(line),
        level,
        top: Lang.mount16[0],
        short: Lang.guard06,
        // Feeding by choice gets level, exp and top as they are when the page is built, so the
        // page has to be built anew after a change.
        pick: () => Tools.pop_view('ActyTeamMountSJAlert', { id, level, exp, c_max: top }),
        beside: { label: Lang.mount04, act: () => Tools.pop_view('ActyTeamZuoqiYLAlert', { id }) },
        request: (to_level) => ({ t: OZ_NETS.CS_MOUNT_LVUP, mount_id: id, to_level, act_id: CAREER_ACT }),
      },
    }
  }

  private skills({ id }: Mount, own?: MountRecord): GrowthPage {
    // Here a sealed mount counts as level 0, although its name line shows the top level: the
    // skills are measured against what she really has.
    return { stages: { stages: mount_skills(id), value: own?.level ?? 0, of: id } }
  }
}
