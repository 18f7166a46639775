import type { FightLogTab } from '#ui/fights/FightLogAlert'
import { UnionPVPLogAlert } from './UnionPVPLogAlert'

/** In the empire's season everybody captures for herself. */
export class UnionPVP5LogAlert extends UnionPVPLogAlert {
  static override readonly S_NAME = 'UnionPVP5LogAlert'

  protected override tabs(): FightLogTab[] {
    return super.tabs().slice(0, 1)
  }
}
