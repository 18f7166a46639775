/*
 * Works out which looks a preview shows, without drawing them. `milestones` gives the reached look
 * and the next: wings and stamps take theirs from `lvarr`, a glow from steps of 100 levels.
 * `glow_tiers` lists the looks of a glow and marks the one that is reached.
 */
import { yl_type } from '#core/names/hero'
import { Lang } from '#core/tables/Lang'
import { colours } from '#core/tools/colours'
import { texts } from '#core/tools/texts'
import { glow_rows } from '#hero/state/star_lines'
import type { Tier } from '#ui/growth/StarAdd2'

export interface Preview extends Pick<Tier, 'type' | 'lv' | 'hero' | 'equip_gem'> {
  /** The milestones of wings and stamps, ascending. */
  lvarr?: readonly number[]
  dtitle?: string
  isHero?: boolean
}

interface Milestones {
  level: string
  tip: string
  now: Tier
  /** None at the top. */
  next?: Tier | undefined
}

/** A glow has a milestone every so many levels. */
const APART = 100
const SPACE_TOP = 900

/**
 * For `starxy` the last glow row sets the top, or 0 if there are no rows.
 */
const top_of = ({ type, isHero }: Preview): number =>
  type === yl_type.starxy ? (glow_rows(!isHero).at(-1)?.level ?? 0) : SPACE_TOP

const glow_at = (preview: Preview, lv: number): Tier => ({ ...preview, lv, cor: colours.get_xy_cor(lv) })

function of_glow(preview: Preview): Milestones {
  // The present look keeps its exact level, and the next is rounded up to a milestone: 250 gives
  // 300, and 100 gives 200.
  const { lv, isHero } = preview
  return {
    level: `${Lang.stary07}：${lv}`,
    tip: texts.format(Lang.stary19, isHero ? Lang.hszd004 : Lang.jmwj013[5]),
    now: { ...glow_at(preview, lv), now: true },
    next: lv < top_of(preview) ? glow_at(preview, (Math.floor(lv / APART) + 1) * APART) : undefined,
  }
}

function of_gem(preview: Preview): Milestones {
  const { type, lv, lvarr = [] } = preview
  const wings = type === yl_type.wings
  // With milestones 5, 10 and 20, level 12 finds 10 at place 1. Level 0 finds none and starts at 5
  // all the same.
  const place = Math.max(
    0,
    lvarr.findLastIndex((at) => at <= lv),
  )
  // From the reached place on, the first two entries are now and next. At 20 there is just one, so
  // `next` is undefined; an empty `lvarr` leaves both out, and the preview itself stands in for
  // `now`.
  const [now, next] = lvarr.slice(place).map((at, ahead): Tier => {
    const src = place + ahead
    return { ...preview, lv: at, src, ...(wings && { cor: colours.cal_item_cor(src + 3) }) }
  })
  return {
    level: wings ? `${Lang.wing16}：${lv}` : `${Lang.stamp11}${lv}`,
    tip: wings ? Lang.wing17 : Lang.stamp12,
    now: { ...(now ?? preview), now: true },
    next,
  }
}

/** The milestone that is reached, and the next. */
export const milestones = (preview: Preview): Milestones =>
  preview.type === yl_type.wings || preview.type === yl_type.stamp ? of_gem(preview) : of_glow(preview)

/** Each look of a glow, at the milestone where it begins. */
export function glow_tiers(preview: Preview): Tier[] {
  // With a top of 300 this gives 1, 100, 200 and 300; the `|| 1` turns the first 0 into level 1.
  const levels = Array.from({ length: Math.floor(top_of(preview) / APART) + 1 }, (_, place) => place * APART || 1)
  // A milestone that looks like the one before it is dropped; the first is compared with level 0.
  const firsts = levels.filter((lv, place) => colours.get_xy_res(lv) !== colours.get_xy_res(levels[place - 1] ?? 0))
  const reached = firsts.findLast((lv) => lv <= preview.lv)
  return firsts.map((lv) => ({ ...glow_at(preview, lv), now: lv === reached }))
}
