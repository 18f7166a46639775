/*
 * The sign-up conditions for hysz, unless adata names another war.
 */
import { guild_war } from '../state/seasons/wars'
import { SignUpAlert } from './SignUpAlert'

export class UnionPVPhzszBM extends SignUpAlert {
  static override readonly S_NAME = 'UnionPVPhzszBM'
  protected readonly usual = guild_war.hysz
}
