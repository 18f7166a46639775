import { gather } from '#core/tools/gather'
import { Tools } from '#core/tools/Tools'
import { oz_grayfy } from '#ui/buttons/grey'
import { set_tishi } from '#ui/buttons/red_dot'

/** The tools that draw: there for whoever has a view. */
const drawing = { oz_grayfy, set_tishi }

export type Drawing = typeof drawing

gather(Tools, drawing)
