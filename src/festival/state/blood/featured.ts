import { Lang } from '#core/tables/Lang'

/** How an activity of the blood lines differs from others. All of it is optional. */
interface BloodActConfig {
  /** The activity that it repeats: it has her heroes, pictures and rules. */
  fcid?: number
  /** The item of its gift box. */
  lbid?: number
  /** The heroes whom its poster names. */
  csarr?: readonly number[]
  /** 2: its tasks are paid like those of a series. */
  xltype?: number
  fct?: number
}

/** The heroes that an activity offers, where its table names only one. */
export const FEATURED: Readonly<Record<number, readonly number[]>> = {
  106: [152, 153],
  124: [166, 167, 168],
  139: [177, 178, 179, 180],
  150: [184, 186, 185],
  151: [187, 188, 189],
  167: [310, 311, 312, 313],
  184: [324, 326, 325, 327],
  196: [341, 342],
  198: [344, 345],
  201: [348, 349, 350, 351],
  202: [354, 355],
  203: [356, 357, 358],
  204: [362, 363, 364],
  205: [367, 368, 369],
  207: [375, 376],
  210: [382, 383, 384],
  211: [388, 389, 390],
  221: [397, 398],
  228: [501, 502, 503, 504],
  232: [508, 509],
  233: [510, 511, 512],
  235: [517, 518],
  236: [521, 522, 523],
  239: [524, 525, 526, 527],
  244: [534, 535, 536, 537],
  248: [544, 545, 546, 547],
  252: [551, 552, 553],
  253: [560, 561, 562, 563],
  258: [568, 569, 570, 571],
  263: [575, 576, 577, 578],
  269: [583, 584, 585],
  272: [586, 587, 588, 589],
  275: [501, 502, 503, 504],
  276: [592, 593, 594],
  278: [575, 576, 577, 578],
  280: [597, 598, 599, 600],
  285: [606, 604, 605],
  288: [607, 608, 609],
  290: [610, 611, 612, 613],
  298: [616, 617, 618],
  300: [619, 620, 621],
  301: [622, 623, 624, 625],
  303: [626, 627, 628],
  304: [629, 630, 631],
  305: [632, 633, 634],
  307: [637, 91, 92, 638],
  308: [639, 640, 641, 642],
  309: [643, 644, 645],
  310: [646, 647, 648, 649],
  311: [650, 651],
  312: [610, 611, 612, 613, 652],
  313: [653, 654],
  314: [655, 656, 657, 658],
  317: [661, 662],
  318: [663, 664, 665],
  320: [666, 667],
  321: [668, 669],
  322: [670, 671],
  323: [672, 673, 674, 675],
  325: [676, 677],
  327: [678, 679, 680],
  328: [681, 682],
}

const CONFIGS: Readonly<Record<number, BloodActConfig>> = {
  284: { fcid: 269 },
  285: { lbid: 11387 },
  288: { lbid: 11407 },
  290: { csarr: [318, 356] },
  294: { fcid: 239 },
  296: { fcid: 272 },
  298: { csarr: [177, 187], xltype: 2 },
  301: { csarr: [349, 564], xltype: 2 },
  302: { fcid: 276, csarr: [501, 503] },
  303: { csarr: [367, 382], xltype: 2 },
  305: { csarr: [183, 332], xltype: 2 },
  306: { fcid: 280 },
  307: { csarr: [637, 638] },
  308: { csarr: [375, 338], xltype: 2 },
  310: { csarr: [321, 156], xltype: 2 },
  312: { fcid: 290 },
  314: { csarr: [510, 388], xltype: 2 },
  315: { fcid: 298 },
  316: { fcid: 288, csarr: [100] },
  318: { csarr: [367, 382], xltype: 2 },
  319: { fcid: 285 },
  323: { csarr: [501, 503], xltype: 2 },
  324: { fcid: 301 },
  325: { fct: 1 },
  326: { fcid: 308 },
  327: { fct: 1 },
  328: { fct: 1 },
  329: { fcid: 303 },
  390: { fcid: 89 },
}

/** What a channel writes of an activity replaces all that is written here. */
export const config_of = (act: number): BloodActConfig => Lang.actyblood25?.[act] ?? CONFIGS[act] ?? {}

/** Two repeat an earlier one without a word of it in their configuration. */
const REPEATED: Readonly<Record<number, number>> = { 275: 228, 278: 263 }

/** The activity that it repeats. */
export const source_of = (act: number): number | undefined => config_of(act).fcid ?? REPEATED[act]

/** Acts that are known by what is written of them here. */
export const CONFIGURED: readonly number[] = [...Object.keys(FEATURED), ...Object.keys(CONFIGS)].map(Number)
