import type { Countdown } from '#ui/text/CountdownUI'
import { type ActyTimeItem, countdown_of, title_of } from '../state/entry'

interface Headed {
  readonly title_t: { text: string }
  readonly time_t: { set_data(left: Countdown | undefined): void }
  fresh_cview(): void
}

/** The head of an event's view: its name, and the time that is left. After that the view is drawn again. */
export function draw_head(view: Headed, run: ActyTimeItem | undefined): void {
  view.title_t.text = title_of(run)
  view.time_t.set_data(run && countdown_of(run, () => view.fresh_cview()))
}
