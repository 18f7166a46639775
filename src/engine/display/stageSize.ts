/** Units across; the height follows the screen. */
const STAGE_WIDTH = 720
const WIDE_HEIGHT = 1280
/** A screen wider than this share of its height shows the whole height instead. */
const WIDE = 1 / 1.44
/** Finer pixels cost more than they show. */
const MOST_PIXELS = 2

export interface StageSize {
  width: number
  height: number
  /** Device pixels for each unit of the stage. */
  resolution: number
}

/** The stage for a page of this size in CSS pixels. It always fills the page. */
export function stageSize(pageWidth: number, pageHeight: number, pixelRatio: number): StageSize {
  const wide = pageWidth > pageHeight * WIDE
  const width = wide ? Math.round((WIDE_HEIGHT * pageWidth) / pageHeight) : STAGE_WIDTH
  const height = wide ? WIDE_HEIGHT : Math.round((STAGE_WIDTH * pageHeight) / pageWidth)
  return { width, height, resolution: Math.min(MOST_PIXELS, (pageWidth * pixelRatio) / width) }
}
