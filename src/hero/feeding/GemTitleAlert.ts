/*
 * Describes the title of the current hero to the shared feeding popup. Levels rise by feeding
 * until the cap of the present rank; there a gate takes over, which asks for items and raises the
 * rank, and with it the cap. The description is built from the proxy's record each time fed is
 * called, so no state is kept here. Feeding goes out as a request from this popup, while the
 * one-key way passes through GemTitleYJAlert.
 */
import { AttrTools } from '#core/battle/AttrTools'
import { round } from '#core/battle/attr/numbers'
import type { Adds } from '#core/battle/power/sources/rules'
import { rank_share, title_share } from '#core/battle/power/sources/titles'
import { retrv } from '#core/facade/proxies'
import { silver } from '#core/growth/cost'
import { gain, stacks } from '#core/growth/curve'
import { OZ_NETS } from '#core/names/nets'
import { ApiTool } from '#core/tables/ApiTool'
import { Lang } from '#core/tables/Lang'
import { Tools } from '#core/tools/Tools'
import { type GatedFeed, GatedFeedAlert } from '#hero/common/GatedFeedAlert'
import { NO_TITLE, TITLE_PRICE, title_advance, title_cap, title_curve, title_feeds } from '#hero/state/gear/fed_lines'
import { tell_short } from '#ui/growth/short'
import { GemTitleUI } from '#ui/people/GemTitleUI'

const IN_A_LINE = 2

/** What it raises by how many percent, two in a line. */
function lines(template: string, share: Adds): string {
  // Odd places end the line and even ones add a gap, so three entries a, b and c become "a  b" and
  // "c" on two lines. The final trim removes the separator after the last.
  const told = Object.entries(share).map(([id, value]) =>
    Tools.format(template, AttrTools.getAttrByID(id), `${round(value, 2)}%`),
  )
  return told
    .map((each, place) => each + (place % IN_A_LINE ? '\n' : '  '))
    .join('')
    .trim()
}

/** One key needs enough for a level, and silver to go with it. */
function quick_up(exp: number): void {
  // Works out what is missing to the next level and checks items before silver. If exp is 70 and
  // the next level needs 100 in total, 30 are missing: the feeds in the bag must be worth 30 or
  // more, and the silver needed is 30 times TITLE_PRICE. Too few feeds end in a message, and the
  // popup opens only when neither falls short.
  const curve = title_curve()
  const missing = curve.total(curve.level_of(exp) + 1) - exp
  if (gain(stacks(title_feeds())) < missing) Tools.float(Lang.scfy031)
  else if (!tell_short([silver(missing * TITLE_PRICE)])) Tools.pop_view('GemTitleYJAlert')
}

const centred = (badge: GemTitleUI): GemTitleUI => Object.assign(badge, { horizontalCenter: 0, verticalCenter: 0 })

/** The title that the hero who is trained has earned with her gems. */
export class GemTitleAlert extends GatedFeedAlert {
  static override readonly S_NAME = 'GemTitleAlert'
  static override readonly oz_support = () => ['api.gem_cig', 'api.GEM_TITLE_EXP']

  protected fed(): GatedFeed {
    const hero = retrv('HeroProxy').get_chero_info()
    // A hero without a title yet is treated as holding NO_TITLE, so the rest needs no special
    // case.
    const { level, exp, jinjie } = hero?.gem_title ?? NO_TITLE
    const mid = hero?.mid ?? 0
    const curve = title_curve()
    // The cap belongs to the rank and the top to the whole curve. With a cap of 50 below the top,
    // level 49 offers the one key, level 50 offers the gate instead, and at the top neither gate
    // nor further rank is shown.
    const cap = title_cap(jinjie)
    const done = level >= curve.top
    return {
      title: Lang.gemtitle001,
      figure: () => centred(new GemTitleUI(jinjie)),
      level,
      name: `${Lang.gemtitle003}  ${level}${Lang.ji}`,
      // Only the level's share follows the previewed level; the rank's share stays, since feeding
      // does not change the rank.
      effect: (to) => [lines(Lang.gemtitle005, title_share(to)), lines(Lang.jq39, rank_share(jinjie))].join('\n'),
      meal: {
        curve,
        cap,
        exp,
        feeds: title_feeds(),
        price: TITLE_PRICE,
        none: Lang.fybs06,
        waste: Lang.fy002,
        // Lowers a flag shared through HeroProxy before the request is handed back, so a feed
        // chosen by hand does not run with the flag still raised.
        request: (chosen) => {
          retrv('HeroProxy').gem_title_yj = false
          const items = JSON.stringify(chosen.map(({ id, num }) => ({ item_id: id, num })))
          return { t: OZ_NETS.CS_GEM_TITLE_SJ, mid, items }
        },
      },
      gate:
        level >= cap && !done
          ? {
              text: Lang.gem_title_gate,
              cost: title_advance(jinjie),
              label: Lang.ccskill40,
              // The badges of the present rank and the next, created anew on each call.
              ranks: () => [new GemTitleUI(jinjie), new GemTitleUI(jinjie + 1)],
              request: { t: OZ_NETS.CS_GEM_TITLE_JJ, mid },
              judge: 'server',
            }
          : undefined,
      done: done ? Lang.gemtitle004 : undefined,
      ...(level < cap && { one_key: () => quick_up(exp) }),
      milestones: {
        tabs: Lang.gemtitle002,
        tip: Lang.gemtitle009,
        stages: {
          value: level,
          marks: Lang.gemtitle015,
          stages: ApiTool.getAPI('GEM_TITLE_LV')
            .filter(({ text }) => text)
            .map(({ level: at, text }) => ({ at, text, hint: `${at}${Lang.ji}` })),
        },
      },
    }
  }
}
