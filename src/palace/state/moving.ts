/** Moving consorts or grown children to another palace. */
import { SEATS } from './seats'

/** The kinds of a move, as its views are told. CS_YXD_YIXI has 0 for children. */
export const CONSORTS = 1
export const CHILDREN = 2

export const seats_moved = (type: unknown) => (Number(type) === CONSORTS ? SEATS.consort : SEATS.child)
