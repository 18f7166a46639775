import { CangJingGeGDongAlert } from './CangJingGeGDongAlert'

/** A relic that she has dug up in the shrine. */
export class CangJingGeSWuAlert extends CangJingGeGDongAlert {
  static override readonly S_NAME = 'CangJingGeSWuAlert'

  protected override readonly act_id = 543
}
