/*
 * Draws one subject of the shelf from a row that is worked out beforehand: picture, name, lock and
 * dot follow from it alone.
 */
import { nsfstatus } from '#core/names/palace'
import { Lang } from '#core/tables/Lang'
import { row } from '#ui/base/view'
import { oz_grayfy } from '#ui/buttons/grey'
import { set_tishi } from '#ui/buttons/red_dot'
import { picture_of } from '../state/lessons'
import skin from './NSFKemuRender.skin.xml'

export interface KemuData {
  id: number
  chosen: boolean
  status: nsfstatus
  tishi: boolean
}

/** Longer names are written smaller. */
const ROOMY = 3

/** A subject on the study's shelf. */
export class NSFKemuRender extends row(skin)<KemuData> {
  override oz_dataChanged(): void {
    if (!this.data) return
    const { id, chosen, status, tishi } = this.data
    const [name = ''] = Lang.study_subjects[id] ?? []
    this.bg_p.source = chosen ? 'slab-on_png' : 'slab_png'
    this.icon_p.source = picture_of(id)
    this.name_t.text = name
    // Three letters still fit at 24; a fourth brings the size down to 19.
    this.name_t.size = name.length > ROOMY ? 19 : 24
    // Lock and colour are judged apart: a status that is neither of the two shows a coloured
    // picture under a lock.
    this.lock_p.visible = status !== nsfstatus.ykqi
    oz_grayfy(this.icon_p, status !== nsfstatus.wkqi)
    set_tishi(this, tishi)
  }
}
