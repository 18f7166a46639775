/*
 * Lists the ways to ingredients, a text and a picture to a row, with a button that leads to
 * another view. The place of a row ties its text, its picture and its way together, so the three
 * lists must keep the same order.
 */
import { retrv } from '#core/facade/proxies'
import { OZ_NETS } from '#core/names/nets'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { ClaimListAlert, type ClaimTab } from '#ui/awards/ClaimListAlert'

/**
 * A function, so that act_id is read when a way is taken and not when the module loads.
 */
const act = () => ({ act_id: retrv('ActyZXSYProxy').act_id })

const PICTURES = ['thing-scroll_png', 'thing-slips_png', 'thing-invitation_png']
/** In the order of `Lang.zxsy004`. */
const WAYS = [
  () => Tools.pop_view('ZXSYTaskAlert'),
  () => Tools.scene_change('ZXSYShopScreen'),
  () => Tools.pop_view('ZXSYFriendScreen', { net: [{ t: OZ_NETS.CS_ZXSY_SUIJI, ...act() }] }),
]

/** Where ingredients are to be had. */
export class ZXSYGetFoodAlert extends ClaimListAlert {
  static override readonly S_NAME = 'ZXSYGetFoodAlert'

  protected readonly title = Lang.zxsy005

  protected tabs(): ClaimTab[] {
    const rows = Lang.zxsy004.map((text: string, place: number) => ({
      text,
      icon: PICTURES[place],
      award: '',
      claim: () => {},
      done: false,
      way: () => this.go(place),
    }))
    return [{ rows, note: Lang.zxsy003 }]
  }

  private go(place: number): void {
    // The views in the way are closed before the next one opens.
    for (const name of ['ZXSYMENUAlert', 'ZXSYcookroom'] as const) Tools.close_pop(name)
    this.close_self()
    // A text without a way at its place only closes the views.
    WAYS[place]?.()
  }
}
