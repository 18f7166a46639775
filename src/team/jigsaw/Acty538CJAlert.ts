import { Acty533CJiuAlert } from '../common/Acty533CJiuAlert'

/** The achievements of the jigsaw and of the cities. */
export class Acty538CJAlert extends Acty533CJiuAlert {
  static override readonly S_NAME = 'Acty538CJAlert'
}
