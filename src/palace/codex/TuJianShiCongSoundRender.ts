/*
 * Draws one voice line, and on a tap plays it or tells how to unlock it. The playing flag links
 * the steps: speak sets it, and the notice SHICONG_YUYIN_OVER, which carries the name of the
 * sound, clears it again. New data clears it as well.
 */
import { get_hero } from '#core/battle/lookup'
import { OZ_NOTICE } from '#core/names/notices'
import { jiban_type } from '#core/names/palace'
import { SOUND_TYPE } from '#core/names/views'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { resource } from '#core/tools/exists'
import { Tools } from '#core/tools/Tools'
import { on_notices } from '#hero/common/on_notices'
import { row } from '#ui/base/view'
import { oz_grayfy } from '#ui/buttons/grey'
import { set_tishi } from '#ui/buttons/red_dot'
import { colors } from '#ui/theme/colors'
import skin from './TuJianShiCongSoundRender.skin.xml'

interface VoiceLine {
  /** A row of HEROSY. */
  id: number
  mid: number
  name: string
  /** -1 is locked, 2 is new. */
  state: number
}

const LOCKED = -1
const NEW = 2

/** Something that a hero says, or will say to those he likes better. */
export class TuJianShiCongSoundRender extends row(skin)<VoiceLine> {
  /**
   * While this is true, further taps on the row are ignored.
   */
  private playing = false

  override init_render(): void {
    this.oz_mediator(on_notices({ [OZ_NOTICE.SHICONG_YUYIN_OVER]: ({ body }) => this.voice_over(body) }))
    this.oz_evter(this, 'touchTap', () => {
      if (this.data?.state === LOCKED) Tools.float(how_to_hear(this.data))
      else if (this.data && !this.playing) this.speak(this.data)
    })
  }

  override oz_dataChanged(): void {
    if (!this.data) return
    const { name, state } = this.data
    // The row may now hold another line, so the flag and the colour start afresh; a flag left over
    // would make it ignore taps.
    this.playing = false
    this.lock_p.source = state === LOCKED ? 'lock_png' : 'sign-sound_png'
    // The words of a locked line stay hidden behind a general text.
    this.name_t.text = state === LOCKED ? Lang.codex_unheard : name
    this.name_t.textColor = colors.ink
    oz_grayfy(this, state !== LOCKED)
    set_tishi(this, state === NEW)
  }

  private speak(line: VoiceLine): void {
    this.playing = true
    this.name_t.textColor = colors.green
    // The dot goes out at once in this row; the state in the data is left as it is here.
    set_tishi(this, false)
    const name = voice_of(line)
    // The table may name no sound, or one that is not among the resources, and then nothing is
    // asked to play.
    if (name && resource.has(`${name}_mp3`)) Tools.notice(OZ_NOTICE.PLAY_MUSIC, { name, type: SOUND_TYPE.yuyin })
  }

  /** It can be heard again. */
  private voice_over(name: unknown): void {
    // Each row listens to the same notice, so it must compare the name with its own sound before
    // it goes back to rest.
    if (!this.playing || !this.data || name !== voice_of(this.data)) return
    this.playing = false
    this.name_t.textColor = colors.ink
  }
}

const voice_of = ({ id }: VoiceLine): string | undefined => ApiTool.getAPINode('HEROSY', { id })?.voice_res

function how_to_hear({ id, mid }: VoiceLine): string {
  // If a JFENGAWARD row rewards this very line, the hint gives its unlock_numb. Otherwise a more
  // general hint names the hero alone.
  const bond = ApiTool.getAPINode('JFENGAWARD', { hero_id: mid, type_one: jiban_type.YUYIN, reward: id })
  const name = get_hero(mid)?.hero_name
  return bond ? Tools.format(Lang.cjg0043, name, bond.unlock_numb) : Tools.format(Lang.cjg0023, name)
}
