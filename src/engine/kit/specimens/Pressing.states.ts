/*
 * Shows buttons as pressed: once the skin is there, each of three parts gets a `touchBegin` with
 * no end after it. A part that is absent is skipped.
 */
import { dispatch } from '../../display/dispatch'
import { TouchEvent } from '../../display/TouchEvent'
import { Component } from '../../skin/Component'
import type { States } from '../../skin/States'
import skin from './Pressing.skin.xml'

class Pressing extends Component {
  protected override onSkin(): void {
    const { first_b, second_b, third_b } = this.parts
    for (const button of [first_b, second_b, third_b]) if (button) dispatch(button, new TouchEvent('touchBegin'))
  }
}

export const states: States = {
  pressed: () => Object.assign(new Pressing(), { skin }),
}
