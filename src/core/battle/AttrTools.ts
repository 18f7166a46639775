import { gather } from '#core/tools/gather'
import * as display from './attr/display'
import * as numbers from './attr/numbers'
import * as points from './attr/points'
import * as strings from './attr/strings'

type Families = typeof display & typeof numbers & typeof points & typeof strings

/** Attribute strings, sums and their display under one name, for views. */
export const AttrTools = gather({} as Families, { ...display }, { ...numbers }, { ...points }, { ...strings })
