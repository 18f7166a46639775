import { StarAddYL } from './StarAddYL'

/** The preview of a gem's stamp. */
export class StampYL extends StarAddYL {
  static override readonly S_NAME = 'StampYL'
}
