import type { Component } from '../skin/Component'

/** Puts a component into a state of the kit and takes it out again, unless it shows a state of its own. */
export function showState(component: Component, state: string, on: boolean): void {
  if (component.currentState === (on ? '' : state)) component.currentState = on ? state : ''
}
