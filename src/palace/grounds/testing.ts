import { find_proxy } from '#core/facade/proxies'
import { stand_in } from '#core/testing'

/** The wild domain is hers, with what it has yielded, and with it every further palace that it opens. */
export function conquer_districts(): void {
  const domain = Object.assign(find_proxy('HYProxy') ?? {}, {
    gy_num: 12_000,
    change_gy_num: (by: number) => {
      domain.gy_num += by
    },
    get_hystage_by_id: () => ({}),
  })
  stand_in('HYProxy', domain)
}
