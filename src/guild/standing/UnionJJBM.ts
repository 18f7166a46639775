/*
 * The sign-up conditions for jzjj, unless adata names another war.
 */
import { guild_war } from '../state/seasons/wars'
import { SignUpAlert } from './SignUpAlert'

export class UnionJJBM extends SignUpAlert {
  static override readonly S_NAME = 'UnionJJBM'
  protected readonly usual = guild_war.jzjj
}
