import { SkillUpAlert } from './SkillUpAlert'

/** A skill has advanced by one key. */
export class SkillYJUpAlert extends SkillUpAlert {
  static override readonly S_NAME = 'SkillYJUpAlert'
}
