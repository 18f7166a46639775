/*
 * The sign-up conditions for gxsz, unless adata names another war.
 */
import { guild_war } from '../state/seasons/wars'
import { SignUpAlert } from './SignUpAlert'

export class UnionPVPBM extends SignUpAlert {
  static override readonly S_NAME = 'UnionPVPBM'
  protected readonly usual = guild_war.gxsz
}
