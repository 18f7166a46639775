import { app } from '#engine/app'
import { clock } from '#engine/clock'
import type { TouchEvent } from '#engine/display/TouchEvent'
import { Button } from '#engine/kit/Button'
import { List } from '#engine/kit/List'
import type { ListItem } from '#engine/kit/ListItem'
import { reach, within, words } from '../member/screen'
import { path } from './flaws'

const FINGER = 1
/** In ms of the game: until she has seen what is there. */
const LOOK = 500

/** Which record a new object stands for. */
const origins = new WeakMap<object, unknown>()

/** The same records as new objects: so an answer brings them. */
function renewed(records: readonly unknown[]): unknown[] {
  return records.map((record) => {
    if (!record || typeof record !== 'object') return record
    const copy = Object.create(Object.getPrototypeOf(record), Object.getOwnPropertyDescriptors(record))
    origins.set(copy, record)
    return copy
  })
}

/** Does nothing: tells for which record a button hears a tap while which its list gets new ones. Places that look alike count as one. */
function heard_by(button: Button, row: ListItem, list: List, records: readonly unknown[]): unknown {
  const point = reach(button)
  if (!point) return undefined
  const before = list.data
  const pressed = { record: row.data, text: words(row) }
  let heard: unknown
  const hear = (event: TouchEvent) => {
    heard = words(row) === pressed.text ? pressed.record : origins.get(Object(row.data))
    event.stopNow()
  }
  clock.step(LOOK)
  button.on('touchTap', hear, null, true)
  app.touch.begin(FINGER, point.x, point.y)
  list.data = renewed(records)
  app.touch.end(FINGER, point.x, point.y, clock.now())
  button.off('touchTap', hear, null, true)
  list.data = before
  app.stage.update()
  return heard
}

const acts = (node: unknown): node is Button =>
  node instanceof Button && node.enabled && !node.busy && node.has('touchTap')

function slips_in(list: List, row: ListItem): string[] {
  const { data } = list
  const pressed = row.data
  return within(row)
    .filter(acts)
    .filter(reach)
    .flatMap((button) => {
      const other = heard_by(button, row, list, data.toSpliced(row.itemIndex, 1))
      return [
        other === undefined || other === pressed ? [] : `${path(button)} acts on a row that has slid under the finger`,
        heard_by(button, row, list, data) === pressed ? [] : `${path(button)} loses a tap when its list is drawn anew`,
      ].flat()
    })
}

/**
 * An answer may come while a finger is down: taps that then do something to another record than she has pressed, and those
 * that are lost although nothing has changed. Awards are claimed one after the other, whichever comes next.
 */
export function slips(intended: readonly RegExp[] = []): string[] {
  const lists = within(app.stage).filter((node): node is List => node instanceof List && node.data.length > 1)
  const found = lists.flatMap((list) => {
    const row = list.element(0)
    return row?.about ? slips_in(list, row) : []
  })
  return [...new Set(found)].filter((slip) => !intended.some((pattern) => pattern.test(slip)))
}
