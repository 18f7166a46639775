import { Acty86RankAlert } from './Acty86RankAlert'

/** The ranking of a festival. */
export class MsjPhAlert extends Acty86RankAlert {
  static override readonly S_NAME = 'MsjPhAlert'
  static override readonly oz_support = () => ['api.HHRANK']
}
