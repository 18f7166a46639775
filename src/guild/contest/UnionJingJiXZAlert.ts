import { meet_guild } from '../common/meet_guild'
import { UnionPVPXZAlert } from '../standing/UnionPVPXZAlert'

/** The servers of the contest; then the guild that stands against hers. */
export class UnionJingJiXZAlert extends UnionPVPXZAlert {
  static override readonly S_NAME = 'UnionJingJiXZAlert'

  protected override entered(): void {
    meet_guild(this.actid)
  }
}
