/*
 * Draws one element of an artifact as a picture, a name and its advance.
 */
import type { Row } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { FIRE } from '#hero/state/gear/collecting'
import { row } from '#ui/base/view'
import { oz_grayfy } from '#ui/buttons/grey'
import skin from './ElementRender.skin.xml'

export interface ElementData {
  type: number
  artifact: Row<'HEROARTIFACTMAIN'>
  advance: number
}

/**
 * Any type other than FIRE gets the blue crystal.
 */
const element_picture = (type: number): string =>
  type === FIRE ? 'thing-flame_png?dye:red' : 'thing-crystal_png?dye:blue'

/** An element of an artifact, grey until it is awake. */
export class ElementRender extends row(skin)<ElementData> {
  override oz_dataChanged(): void {
    // A row without data keeps what it last drew.
    if (!this.data) return
    const { type, advance } = this.data
    this.icon_p.source = element_picture(type)
    oz_grayfy(this.icon_p, advance > 0)
    // Types count from 1 and the names from 0, so type 1 reads place 0.
    this.name_t.text = `${Lang.artifact_elements[type - 1]} ${advance}${Lang.train16}`
  }
}
