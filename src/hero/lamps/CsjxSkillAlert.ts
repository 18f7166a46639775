import { JZDengAlert } from './JZDengAlert'

/** A lamp, as the awakening tells of it. */
export class CsjxSkillAlert extends JZDengAlert {
  static override readonly S_NAME: string = 'CsjxSkillAlert'

  protected override readonly counts = false
}
