import { NodeEvent } from '../display/NodeEvent'

/** A tap on a link of a text. Stopped, the tap reaches nothing beneath the label. */
export class LinkEvent extends NodeEvent {
  /** `text` is what the link carries after "event:". */
  constructor(readonly text: string) {
    super('link')
  }
}
