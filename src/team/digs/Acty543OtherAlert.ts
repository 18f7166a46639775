/*
 * Puts the act and the night scene of the dig below the towers into Acty533OtherAlert.
 */
import { TOWERS } from '../state/digs/rules'
import { Acty533OtherAlert } from './Acty533OtherAlert'

/** The same below the towers. */
export class Acty543OtherAlert extends Acty533OtherAlert {
  static override readonly S_NAME = 'Acty543OtherAlert'

  protected override readonly act_id = TOWERS
  protected override readonly site = 'dig-site_jpg?time:night'
}
