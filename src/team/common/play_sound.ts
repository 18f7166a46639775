import { OZ_NOTICE } from '#core/names/notices'
import { SOUND_TYPE } from '#core/names/views'
import { Tools } from '#core/tools/Tools'

/** The sound of what she has just done; or, with `loop`, of what goes on until `end_sounds`. */
export const play_sound = (name: string, loop = false): void =>
  Tools.notice(OZ_NOTICE.PLAY_MUSIC, { name, type: SOUND_TYPE.ef, loop })

/** Ends all sounds but the music. */
export const end_sounds = (): void => Tools.notice(OZ_NOTICE.CLOSE_MUSIC, SOUND_TYPE.ef)
