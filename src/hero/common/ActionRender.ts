import { row } from '#ui/base/view'
import skin from './ActionRender.skin.xml'

/** Something that can be done with what is shown. */
export interface ActionData {
  label: string
  act(): void
}

export class ActionRender extends row(skin)<ActionData> {}
