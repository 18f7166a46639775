import { retrv } from '#core/facade/proxies'

/** The career and the mount with which she fights in the challenge of careers. */
export class Careers {
  /** The one in use; who has chosen none yet begins with the first. */
  get_cur_career(): { id: number; level: number } {
    const careers = Object.entries(retrv('HeroProxy').career_info)
    const [id = FIRST, career] = careers.find(([, { state }]) => Number(state) === 1) ?? careers[0] ?? []
    return { id: Number(id), level: career?.level ?? 1 }
  }

  /** The one that she rides. */
  get_cur_mount(): { id: number; level: number } | undefined {
    const mount = retrv('HeroProxy').mount_info.find(({ state }) => Number(state) === 1)
    return mount && { id: Number(mount.mount_id), level: Number(mount.level) }
  }
}

const FIRST = 1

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
