/** How an activity takes part in the activities' frame: an entry of `events` in a feature file. */
export interface ActyEvent {
  readonly acts: readonly number[]
  /** The schedule has come, or come anew. */
  scheduled?(): void
}

/** The events of all features. */
export class Registry {
  readonly #events = new Map<number, ActyEvent>()

  add_events(events: readonly ActyEvent[]): void {
    for (const event of events)
      for (const act of event.acts) {
        if (this.#events.has(act)) throw new Error(`Two events for act ${act}`)
        this.#events.set(act, event)
      }
  }

  tell_scheduled(): void {
    for (const event of new Set(this.#events.values())) event.scheduled?.()
  }
}
