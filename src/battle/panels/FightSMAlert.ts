import { TYwordShuoMingAlert } from '#ui/alerts/TYwordShuoMingAlert'

/** The rules of a battle. It closes when the battle ends. */
export class FightSMAlert extends TYwordShuoMingAlert {
  static override readonly S_NAME = 'FightSMAlert'
}
