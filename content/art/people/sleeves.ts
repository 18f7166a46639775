// Sleeves and armoured arms: the right one; the figure mirrors it.
import { at, crescent, dark, fill, GOLD, GOLD_DEEP, line, lit, stack } from '../paper'
import { fist } from './hands'
import type { Colours, Pose } from './look'

// folded: hands meet at the waist. raised: the hand holds something at 466,396.
// salute: hands meet before the chest. behind: the arm hangs, its hand on the back.
// cloth and band (hem) meet without overlapping: an overlap would leave a seam of the wrong colour.
type Row4 = [x: number, y: number, turn: number, size: number]
interface Sleeve {
  outline: string
  cloth: string
  hem: string
  lining: string
  shadow?: string
  shade: string
  edge: string
  emblems: Row4[]
  folds: [x1: number, y1: number, x2: number, y2: number, bend: number, thick: number][]
}
const SLEEVES: Record<Pose, Sleeve> = {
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
}
export const wideSleeve = (main: 'main' | 'under', edge: 'trim' | 'accent') => (c: Colours, id: string, pose: Pose) => {
  const cut = SLEEVES[pose],
    colour = c[main],
    shade = dark(colour),
    clip = id + pose
  return stack(
    cut.shadow && fill(cut.shadow, '#2A0F2A', 'opacity=".28"'),
    cut.lining && fill(cut.lining, c[edge]),
    `<clipPath id="${clip}"><path d="${cut.outline}"/></clipPath><g clip-path="url(#${clip})">`,
    fill(cut.hem, c[edge]),
    fill(cut.cloth, colour),
    fill(cut.shade, shade),
    cut.emblems.map(([x, y, turn, size], i) =>
      at(x, y, c.emblem(i ? colour : lit(colour), i ? shade : colour), turn, size),
    ),
    cut.folds.map((crease) => crescent(...crease, dark(colour, 0.52))),
    line(cut.edge),
    '</g>',
  )
}
const shoulderPlate = (c: Colours) =>
  stack(
    fill('M346,372C396,356 438,396 440,456C408,470 376,462 360,440Z', c.mainDark),
    fill('M344,366C392,350 428,384 430,428C402,442 372,434 356,414Z', c.main),
    line('M360,440C376,462 408,470 440,456M356,414C372,434 402,442 430,428'),
    at(392, 398, c.emblem(GOLD, c.main), 0, 0.36),
  )
export const armouredArm = (c: Colours, _: string, pose: Pose) =>
  stack(
    (
      {
        raised: () => [
          fill(
            'M362,376C398,386 416,430 424,470L446,412L486,424C476,482 460,536 434,552C398,552 378,500 356,460Z',
            c.under,
          ),
          fill('M448,406L490,418L472,486L430,470Z', GOLD_DEEP),
          line('M446,410L488,422M432,466L472,482', GOLD, 5),
        ],
        behind: () => [
          fill(
            'M362,376C420,384 474,440 480,496C478,532 436,560 384,574L362,548C404,534 428,512 430,498C420,470 396,446 360,440Z',
            c.under,
          ),
          fill('M440,508L474,528C462,548 436,560 408,568L394,538C414,530 430,520 440,508Z', GOLD_DEEP),
          line('M440,510L474,530M394,538L406,568', GOLD, 5),
          at(378, 560, fist(c), 70),
        ],
      } as Partial<Record<Pose, () => string[]>>
    )[pose]?.() ?? [
      fill('M362,376C398,386 422,440 420,508C418,544 372,556 316,548L314,514C346,514 370,500 374,470Z', c.under),
      fill('M334,512L380,496L404,536L336,552Z', GOLD_DEEP),
      line('M334,514L338,550M380,498L402,534', GOLD, 5),
    ],
    shoulderPlate(c),
  )

/** back: hangs behind the body; body: drawn before the head; sleeve: one arm; front: hangs from the belt; collar: over the sleeves. */
