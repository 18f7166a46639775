// Sleeves and armoured arms: the right one; the figure mirrors it.
import { around, at, crescent, dark, disc, each, fill, GOLD, GOLD_DEEP, line, lit, mix, stack } from '../paper'
import { fist } from './hands'
import type { Colours } from './look'
import { star } from './trinkets'

/**
 * Elbow and hand. folded: hands meet at the waist. salute: before the chest. behind: the arm hangs. raised, high: the hand holds
 * something beside the shoulder, or beside the head. hip: the fist stands on the belt.
 */
export const ARMS = {
  folded: [410, 516, 322, 512],
  salute: [424, 490, 322, 446],
  behind: [414, 500, 416, 620],
  raised: [432, 510, 466, 396],
  high: [462, 366, 464, 246],
  hip: [474, 474, 384, 542],
} satisfies Record<string, [number, number, number, number]>
/**
 * Taken from the keys of ARMS. SLEEVES is a record over this type, so a new position does not
 * compile until it has a sleeve too.
 */
export type Arm = keyof typeof ARMS

// cloth and band (hem) meet without overlapping: an overlap would leave a seam of the wrong colour.
type Row4 = [x: number, y: number, turn: number, size: number]
/**
 * Paths for one position of the arm, on the canvas of the robes. They carry no colour; wide
 * supplies that.
 */
interface Sleeve {
  /**
   * Used as the clip, not painted: cloth, hem and shade may run past it and are cut to this shape.
   */
  outline: string
  cloth: string
  /**
   * Shares its border with cloth, point for point. In folded both follow the curve between 328,502
   * and 356,776, so a change to one must be made in the other.
   */
  hem: string
  /**
   * Painted in the band's colour before the clip opens, so it can show beyond the outline. An
   * empty string leaves it out.
   */
  lining: string
  /**
   * Cast on the robe under the sleeve, also outside the clip. Given for folded and salute, where
   * the sleeve lies across the body.
   */
  shadow?: string
  shade: string
  /**
   * A line drawn over the border of cloth and hem, so it has to follow any change to their shared
   * curve.
   */
  edge: string
  /**
   * The order counts: the index goes to Cloth.emblem, where 0 is the upper arm and 1 the lower
   * part.
   */
  emblems: Row4[]
  /**
   * Each row is spread into crescent with the fold colour added as the last argument, so the order
   * of the numbers is fixed.
   */
  folds: [x1: number, y1: number, x2: number, y2: number, bend: number, thick: number][]
}
const SLEEVES: Record<Arm, Sleeve> = {
  folded: {
    outline:
      'M366,366C404,376 428,406 438,458C446,500 440,532 448,574C458,630 488,690 508,750C470,784 376,782 328,756C322,664 314,582 304,512C334,506 356,490 362,458Z',
    cloth: 'M328,502C342,574 354,664 356,776V800H540V340H340Z',
    hem: 'M328,502C342,574 354,664 356,776V800H290V502Z',
    lining: 'M446,570C456,640 496,700 516,768C476,802 374,802 332,772L324,700Z',
    shadow: 'M322,740C332,772 360,792 420,796L404,640L320,620Z',
    shade: 'M450,506C424,566 372,566 332,530C346,600 354,680 356,776V800H540V700Z',
    emblems: [
      [394, 476, 0, 0.5],
      [432, 666, -6, 0.72],
    ],
    folds: [
      [362, 576, 384, 782, -8, 6],
      [398, 566, 450, 790, -14, 7],
    ],
    edge: 'M356,776C354,664 342,574 328,502',
  },
  raised: {
    outline:
      'M366,366C398,374 418,404 428,440L444,408C452,400 480,400 488,410C512,496 540,600 544,690C514,722 446,714 416,686C408,636 388,560 350,500Z',
    cloth: 'M340,340H480L484,404C504,496 522,600 520,716V740H340Z',
    hem: 'M480,340L484,404C504,496 522,600 520,716V740H580V340Z',
    lining: 'M440,430C430,560 408,640 424,706C454,732 526,738 554,704L520,560Z',
    shade: 'M340,520C396,516 428,470 440,404H484C504,496 522,600 520,716V740H340Z',
    emblems: [
      [390, 428, 0, 0.46],
      [464, 610, -8, 0.72],
    ],
    folds: [[446, 440, 440, 712, -8, 7]],
    edge: 'M484,404C504,496 522,600 520,716',
  },
  salute: {
    outline:
      'M366,366C410,374 444,396 452,432C460,500 486,580 500,656C462,690 376,690 334,664C330,586 318,510 304,446C328,440 346,424 352,400Z',
    cloth: 'M328,436C346,500 358,590 360,680V710H540V340H350Z',
    hem: 'M328,436C346,500 358,590 360,680V710H290V436Z',
    lining: 'M450,480C464,560 494,610 508,674C468,708 376,708 336,680L330,610Z',
    shadow: 'M328,650C340,682 370,700 430,704L410,560L326,540Z',
    shade: 'M462,420C430,470 376,480 334,458C350,520 360,600 360,680V710H540V560Z',
    emblems: [
      [402, 420, 0, 0.42],
      [430, 584, -6, 0.66],
    ],
    folds: [
      [366, 492, 386, 686, -8, 6],
      [402, 480, 446, 690, -14, 7],
    ],
    edge: 'M360,680C358,590 346,500 328,436',
  },
  behind: {
    outline:
      'M366,366C406,376 432,404 444,456C462,540 484,630 492,720C470,752 406,758 380,734C378,640 370,550 350,470Z',
    cloth: 'M300,340H560V690C500,722 430,722 370,700L340,480Z',
    hem: 'M560,690C500,722 430,722 370,700L372,780H560Z',
    lining: '',
    shade: 'M432,410C420,520 424,640 436,719C480,716 524,706 560,690V400Z',
    emblems: [
      [392, 460, 0, 0.48],
      [412, 628, 4, 0.62],
    ],
    folds: [
      [386, 540, 400, 706, -6, 6],
      [432, 520, 456, 710, -8, 7],
    ],
    edge: 'M370,700C430,722 500,722 560,690',
  },
  high: {
    outline:
      'M362,366C396,360 424,330 440,268C452,256 480,256 492,266C524,350 540,470 528,590C496,622 440,616 412,586C404,540 380,510 350,480Z',
    cloth: 'M340,240H484C506,360 514,480 502,630H340Z',
    hem: 'M484,240C506,360 514,480 502,630H580V240Z',
    lining: 'M440,400C420,500 404,560 420,606C452,632 512,636 538,604L520,460Z',
    shade: 'M340,480C410,470 460,400 468,250H485C506,360 514,480 502,630H340Z',
    emblems: [
      [400, 402, 0, 0.42],
      [458, 530, -4, 0.64],
    ],
    folds: [[474, 320, 432, 600, -14, 7]],
    edge: 'M486,256C506,360 514,480 502,630',
  },
  hip: {
    outline:
      'M366,366C420,376 480,420 500,474C508,540 500,630 484,700C456,724 410,716 392,690C400,630 400,570 392,522L354,490Z',
    cloth: 'M340,340H540V740H416C426,650 426,570 414,510L340,500Z',
    hem: 'M340,500L414,510C426,570 426,650 416,740H340Z',
    lining: '',
    shade: 'M510,470C490,520 450,540 420,540C426,600 424,670 416,740H540Z',
    emblems: [
      [420, 430, 0, 0.46],
      [458, 630, 4, 0.56],
    ],
    folds: [[470, 540, 446, 712, -8, 7]],
    edge: 'M364,504L414,510C426,570 426,650 416,740',
  },
}

/** Of a sleeve: its cloth, the half in shade, its folds and its band; and the emblem on the upper arm (0) or below. */
interface Cloth {
  colour: string
  shade: string
  fold: string
  band: string
  /**
   * Called once for each row of emblems; wide then places, turns and sizes the result, so it must
   * be drawn about the origin.
   */
  emblem(place: number): string
}

/**
 * Shadow and lining lie outside the clip, beneath everything. The fist on the hip follows them but
 * precedes the cloth, so the sleeve covers the wrist. Inside the clip the order is band, cloth,
 * shade, folds, emblems, edge. The clip's id joins id and arm; ids are shared by a whole SVG
 * document, so figures on one page need different ids.
 */
function wide(c: Colours, id: string, arm: Arm, { colour, shade, fold, band, emblem }: Cloth): string {
  const cut = SLEEVES[arm]
  const clip = id + arm
  return stack(
    cut.shadow && fill(cut.shadow, '#2A0F2A', 'opacity=".28"'),
    cut.lining && fill(cut.lining, band),
    arm === 'hip' && at(380, 540, fist(c), 60, 1.15),
    `<clipPath id="${clip}"><path d="${cut.outline}"/></clipPath><g clip-path="url(#${clip})">`,
    fill(cut.hem, band),
    fill(cut.cloth, colour),
    fill(cut.shade, shade),
    cut.folds.map((crease) => crescent(...crease, fold)),
    cut.emblems.map(([x, y, turn, size], i) => at(x, y, emblem(i), turn, size)),
    line(cut.edge),
    '</g>',
  )
}

/**
 * Works in two steps: the robe table names colour roles once, and the returned function looks them
 * up in the colours of each figure. The table therefore holds no actual colour.
 */
export const wideSleeve = (main: 'main' | 'under', edge: 'trim' | 'accent') => (c: Colours, id: string, arm: Arm) => {
  const colour = c[main]
  const shade = dark(c[main])
  // The upper emblem is a lighter tone on the plain colour. The lower one takes the plain colour
  // on the shade, to suit the darker half of the sleeve.
  const emblem = (i: number) => c.emblem(i ? colour : lit(colour), i ? shade : colour)
  return wide(c, id, arm, { colour, shade, fold: dark(colour, 0.52), band: c[edge], emblem })
}

/** Its shade stays as bright as its colour, and it is embroidered with gold. */
export const silkSleeve = (main: 'main' | 'under', edge: 'trim' | 'accent') => (c: Colours, id: string, arm: Arm) => {
  const colour = c[main]
  // An under sleeve is shaded by blending in the main colour, a main one by a slight darkening of
  // 0.1.
  const shade = main === 'under' ? mix(colour, c.main, 0.42) : dark(colour, 0.1)
  // Built once about the origin, with a disc of radius 58 and twelve gold dots on a circle of 69,
  // just outside its rim. At the size 0.72 of the folded sleeve the disc comes to about 42.
  const roundel =
    disc(0, 0, 58, shade, `stroke="${GOLD}" stroke-width="4"`) +
    at(0, 0, c.emblem(c.trim, shade), 0, 0.86) +
    around(12, disc(0, -69, 4, GOLD)) +
    each(
      [
        [-22, -118],
        [-44, 112],
        [30, 100],
      ],
      (x, y) => at(x, y, star(14, GOLD)),
    )
  // Only the lower place gets the roundel; place 0 is falsy and keeps a plain emblem.
  const emblem = (i: number) => (i ? roundel : c.emblem(main === 'under' ? shade : lit(colour, 0.4), colour))
  return wide(c, id, arm, { colour, shade, fold: mix(shade, c.mainDark, 0.3), band: c[edge], emblem })
}
/**
 * The lower, darker plate is painted first and the upper one laps over it, which leaves a strip of
 * the lower in sight. The line follows the lower edges of both.
 */
const shoulderPlate = (c: Colours) =>
  stack(
    fill('M346,372C396,356 438,396 440,456C408,470 376,462 360,440Z', c.mainDark),
    fill('M344,366C392,350 428,384 430,428C402,442 372,434 356,414Z', c.main),
    line('M360,440C376,462 408,470 440,456M356,414C372,434 402,442 430,428'),
    at(392, 398, c.emblem(GOLD, c.main), 0, 0.36),
  )

/** A close sleeve that ends in a cuff. */
function limb(c: Colours, arm: Arm, cloth: string, cuff: string): string {
  // Elbow and hand come from ARMS, so a close sleeve needs no paths of its own and follows any
  // change to that table. The strokes narrow from 58 to 52 to 44 towards the hand.
  const [x, y, handX, handY] = ARMS[arm]
  // A point between elbow (0) and hand (1). For folded, 0.4 gives 410 - 88 × 0.4 = 374.8 and 516 -
  // 4 × 0.4 = 514.4. The cuff stops at 0.7 to leave room for the hand.
  const toHand = (share: number) => `${x + (handX - x) * share},${y + (handY - y) * share}`
  return stack(
    line(`M376,400L${x},${y}`, dark(cloth, 0.16), 58),
    line(`M${x},${y}L${toHand(0.4)}`, cloth, 52),
    line(`M${toHand(0.5)}L${toHand(0.7)}`, cuff, 44),
    (arm === 'behind' || arm === 'hip') && at(handX, handY, fist(c), arm === 'hip' ? 60 : 180, 1.15),
  )
}
/**
 * The plate comes after the limb to cover its start at 376,400. The id goes unread because nothing
 * is clipped here; the parameter keeps the signature equal to that of the wide sleeves.
 */
export const armouredArm = (c: Colours, _: string, arm: Arm) =>
  limb(c, arm, dark(c.main, 0.4), GOLD_DEEP) + shoulderPlate(c)
export const closeSleeve = (c: Colours, _: string, arm: Arm) => limb(c, arm, c.main, c.trim)
