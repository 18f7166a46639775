import { notice } from '#core/facade/facade'
import { OZ_NOTICE } from '#core/names/notices'
import { call_external } from './external'

/** A file of the game has not come. Where the host's page knows of a new version, that is loaded at once. */
export const look_for_new_version = (): void =>
  void call_external('oz_if_replaced', () => notice(OZ_NOTICE.GAME_LOGOUT, false))
