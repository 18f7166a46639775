/*
 * Offers one state, a new component with the imported skin.
 */
import { Component } from '../../skin/Component'
import type { States } from '../../skin/States'
import './Amount.skin.xml'
import skin from './Amounts.skin.xml'

export const states: States = {
  all: () => Object.assign(new Component(), { skin }),
}
