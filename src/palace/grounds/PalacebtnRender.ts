/*
 * Marks the palace that is being shown with its own plate and a stronger text colour; a sign
 * without data is drawn as one of the others.
 */
import { row } from '#ui/base/view'
import { set_tishi } from '#ui/buttons/red_dot'
import { colors } from '#ui/theme/colors'
import skin from './PalacebtnRender.skin.xml'

/** The sign that leads to a palace. */
export class PalacebtnRender extends row(skin)<{ name: string; here: boolean; tishi: unknown }> {
  override oz_dataChanged(): void {
    const { here, tishi } = this.data ?? {}
    this.face_p.source = here ? 'nameplate_png' : 'plate_png'
    this.name_t.textColor = here ? colors.ivory : colors.softIvory
    set_tishi(this, tishi)
  }
}
