import { DisplayNode } from './DisplayNode'

/** Holds children; touches that hit none of them pass through. */
export class Group extends DisplayNode {}
