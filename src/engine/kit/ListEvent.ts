import { NodeEvent } from '../display/NodeEvent'

/** What a player did to a list: 'changing' before the choice holds, 'change' after it, 'itemTap' after both. */
export class ListEvent<T = unknown> extends NodeEvent {
  constructor(
    override readonly type: 'changing' | 'change' | 'itemTap',
    readonly item: T | undefined,
    readonly itemIndex: number,
  ) {
    super(type)
  }
}
