import { OZ_NOTICE } from '#core/names/notices'
import { SOUND_TYPE } from '#core/names/views'
import { Tools } from '#core/tools/Tools'

/** The sound of what she has just done. */
export const hear = (name: string): void => Tools.notice(OZ_NOTICE.PLAY_MUSIC, { name, type: SOUND_TYPE.ef })
