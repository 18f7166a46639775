/*
 * Joins DataProxy and DataCommand into one feature, whose look hook runs init_tishi on the proxy.
 */
import type { Feature } from '#core/facade/feature'
import { retrv } from '#core/facade/proxies'
import { DataCommand } from './DataCommand'
import { data_proxy } from './DataProxy'

export const feature: Feature = {
  state: { DataProxy: data_proxy },
  command: DataCommand,
  look: () => retrv('DataProxy').init_tishi(),
}
