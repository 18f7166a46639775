import type { Replies } from '#core/names/messages'

/** What the districts of the wild domain have brought home. */
export class Yield {
  gy_num = 0
  ds_num = 0

  init_yield({ mygy, ds_num }: Replies['SC_HY_MAIN']): void {
    this.gy_num = Number(mygy) || 0
    this.ds_num = Number(ds_num) || 0
  }

  change_gy_num(by: number): void {
    this.gy_num = Math.max(0, this.gy_num + by)
  }
}
