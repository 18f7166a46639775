// Robes. Canvas 600 x 1000: middle x 304, shoulders y 366, waist y 510, hem y 980.
import { at, both, crescent, dark, disc, each, fill, GOLD, GOLD_DEEP, IVORY, JADE, line, RED, stack } from '../paper'
import { cloudCollar, crossedCollar, neck, type Robe, torso, waves } from './cuts'
import { GOWNS } from './gowns'
import { armouredArm, closeSleeve, silkSleeve, wideSleeve } from './sleeves'

/**
 * Shared by the trousered legs and by the footwear that the official and the scholar draw for
 * themselves, so a change here reaches all of them.
 */
const BOOT = '#5E3D62'
/**
 * Gives a path, not a drawing: a sliver with its point at the top, so pleats widen towards the
 * hem. The left lower corner is at bottom, and width is added to its right: wedge(296, 278, 18,
 * 520, 900) runs from 296,520 down to an edge between 278 and 296. Each path opens with M and
 * closes with Z, so several can be joined with + and filled at once.
 */
const wedge = (top: number, bottom: number, width: number, from: number, to: number) =>
  `M${top},${from}L${bottom},${to}H${bottom + width}Z`

/** Trousers tucked into boots, the feet apart. */
const legs = (cloth: string, garter: string) =>
  both(
    304,
    stack(
      fill('M352,850H404L408,944C428,950 444,962 444,984H360Z', BOOT),
      line('M362,983H442', IVORY, 6),
      fill('M300,530H366C400,630 430,760 420,830L406,866H350C322,820 312,740 300,690Z', cloth),
      crescent(330, 690, 372, 860, 10, 12, dark(cloth, 0.2)),
      line('M352,866H404', garter, 12),
    ),
  )
/**
 * Hangs on the middle line, x 304. The ring's stroke of 10 on a radius of 14 spans 9 to 19 from
 * its centre, so its upper edge is at y 789 and the cord, which ends at 792, runs into it without
 * a gap. It takes no colours and looks the same on every robe that uses it.
 */
const pendant = () =>
  line('M304,744V792') +
  `<circle cx="304" cy="808" r="14" fill="none" stroke="${JADE}" stroke-width="10"/>` +
  fill('M296,830H312L317,884H291Z', RED) +
  line('M296,830H312', GOLD, 5)
/**
 * Six rows of five plates, joined into a single path for one fill. Plates are 18 wide at steps of
 * 20, and odd rows shift by 10 so that they sit between those above. For i = 7 the column is 2 and
 * the row 1, which gives x 254 + 40 + 10 = 304 and y 424. The last row starts at y 504 and its
 * tips reach 523, which the armour's belt covers from 514 down.
 */
const scales = () =>
  Array.from(
    { length: 30 },
    (_, i) => `M${254 + (i % 5) * 20 + (Math.floor(i / 5) % 2) * 10},${404 + Math.floor(i / 5) * 20}h18v11l-9,8l-9,-8Z`,
  ).join('')

/**
 * satisfies checks each entry against Robe but keeps the exact keys, so PLAIN.court below is known
 * to exist and a misspelt name fails to compile. Where a robe has a belt (dance, wound, armour,
 * tunic), waist is the y of the belt's lower edge; move the two together.
 */
const PLAIN = {
  // open coat over a pleated skirt, cloud collar
  court: {
    waist: 528,
    widest: 1.06,
    sleeve: wideSleeve('main', 'trim'),
    front: pendant,
    collar: cloudCollar,
    // Painted from the back: inside of the coat, skirt, pleats, hem band, then the open coat
    // fronts with shade and trim, and last torso and collar over the upper ends. The front edge of
    // the coat, such as 182,974 to 272,500, is written out three times, in the main fill, the trim
    // and the line. Change all three alike, or the trim parts from the cloth.
    body: (c, id) =>
      stack(
        fill(
          'M242,370C220,530 180,760 92,946C150,988 300,1000 410,994C490,990 540,976 576,946C490,880 410,620 366,370Z',
          dark(c.main, 0.52),
        ),
        fill('M258,500C238,660 206,830 190,968C260,990 350,990 426,968C404,830 370,660 350,500Z', c.under),
        fill(
          wedge(296, 278, 18, 520, 900) +
            wedge(332, 350, 16, 520, 900) +
            wedge(264, 228, 13, 520, 900) +
            wedge(360, 392, 10, 520, 900),
          c.underDark,
        ),
        waves(id, 'M204,884C260,906 360,906 414,884L426,968C350,990 260,990 190,968Z'),
        line('M204,884C260,906 360,906 414,884'),
        fill(
          'M244,370C222,530 176,780 108,940C140,962 160,970 182,974C204,810 242,640 272,500L300,380ZM364,370C386,530 454,790 536,942C490,966 466,972 442,975C418,810 376,640 344,500L312,380Z',
          c.main,
        ),
        fill(
          'M240,640C220,760 186,880 146,962C160,968 172,972 182,974C200,840 226,720 250,590ZM376,640C412,780 456,880 502,958C474,969 458,973 442,975C424,850 396,720 366,590Z',
          c.mainDark,
        ),
        fill(
          'M208,978C228,810 262,640 286,500L272,500C242,640 204,810 182,974ZM416,978C394,810 352,640 328,500L344,500C376,640 418,810 442,975Z',
          c.trim,
        ),
        line('M182,974C204,810 242,640 272,500M442,975C418,810 376,640 344,500'),
        torso(c.main),
        crossedCollar(c),
      ),
  },
  // striped skirt bound above the chest, thin jacket, long scarf
  dance: {
    waist: 486,
    widest: 1.01,
    sleeve: wideSleeve('under', 'accent'),
    // The ribbons start at y 486, the lower edge of the bodice band in body, and the gold disc
    // comes last to hide where they meet.
    front: (c) =>
      fill(
        'M292,486C296,600 276,700 284,820L304,812L306,486ZM308,486C312,600 330,690 322,790L344,782C350,690 330,600 322,486Z',
        c.accent,
      ) + disc(307, 486, 13, GOLD),
    // The two ends of the scarf are separate paths rather than a mirrored one, because they fall
    // differently and the second is darker.
    back: (c) =>
      fill(
        'M236,390C140,440 60,560 84,690C96,760 70,820 30,850L58,862C110,826 128,760 112,690C92,590 160,480 250,430Z',
        c.accent,
      ) +
      fill(
        'M372,390C470,440 560,560 530,690C516,770 556,830 590,842L566,862C508,838 484,770 502,690C520,590 450,480 360,430Z',
        c.accentDark,
      ),
    // The stripes fan out with the skirt: the step between them grows from 28 at the top to 94 at
    // the hem, and their width from 12 to 44. Stripe 0 goes from 262-274 to 158-202, stripe 3 from
    // 346-358 to 440-484. The skin is laid over torso and skirt, and the jacket edges frame it.
    // The band from 446 to 486 must follow these, since it covers their raw ends at about 450.
    body: (c, id) =>
      stack(
        torso(c.under),
        fill('M248,448C232,600 170,800 112,950C180,990 430,992 510,950C450,800 380,600 362,448Z', c.main),
        each([0, 1, 2, 3], (i) =>
          fill(`M${262 + i * 28},448L${158 + i * 94},950L${202 + i * 94},950L${274 + i * 28},448Z`, c.mainDark),
        ),
        waves(id, 'M126,914C220,950 400,950 494,914L512,950C430,992 180,990 112,950Z'),
        line('M128,912C220,948 400,948 492,912'),
        fill('M262,362H350L354,450H256Z', c.skin),
        neck(c),
        fill('M244,370L264,352C272,390 268,430 262,452H248ZM366,370L348,350C336,390 342,430 350,452H362Z', c.under),
        line('M264,354C272,390 268,430 262,450M348,352C336,390 342,430 350,450', GOLD, 3),
        fill('M246,446H364L368,486H242Z', c.accent),
        line('M246,446H364M242,486H368', c.inlay),
      ),
  },
  // slim, wound around the body, its bands running down in a spiral
  wound: {
    waist: 546,
    sleeve: wideSleeve('main', 'trim'),
    front: pendant,
    // The clip group is opened and closed by separate entries of the stack. What stands between
    // them may overrun the figure, as the plain rectangle of cloth and the thick bands do, and is
    // cut to the outline; torso, collar and sash come after the closing tag so that they stay
    // whole. The suffix b keeps this clip's id apart from those the sleeves build from the same
    // id.
    body: (c, id) =>
      stack(
        fill('M216,860C190,920 160,960 120,976C220,1000 420,1000 520,974C460,950 420,910 396,850Z', c.under),
        `<clipPath id="${id}b"><path d="M246,372C232,440 250,500 244,560C236,700 226,800 130,946C190,968 240,960 300,930C380,900 440,930 510,962C420,860 390,740 374,560C368,500 376,440 364,372Z"/></clipPath><g clip-path="url(#${id}b)">`,
        fill('M100,340H530V980H100Z', c.main),
        fill('M330,520C360,700 400,860 520,980H420C360,860 330,700 310,520Z', c.mainDark),
        each(
          [
            ['M232,600C290,690 350,740 420,760', 26],
            ['M220,740C290,830 370,870 470,880', 28],
            ['M120,946C200,974 250,950 300,926C380,890 440,930 520,966', 44],
          ],
          (band, width) => line(band, c.trim, width) + line(band),
        ),
        '</g>',
        torso(c.main),
        crossedCollar(c),
        fill('M254,486H356L360,546H250Z', c.accent),
        line('M254,486H356M250,546H360', c.inlay),
      ),
  },
  // plates, boots, a cloak
  armour: {
    waist: 556,
    sleeve: armouredArm,
    back: (c) =>
      fill(
        'M232,376C190,500 150,700 120,850C220,890 300,850 380,872C450,890 500,850 540,800C470,700 440,520 376,376Z',
        c.accent,
      ) + fill('M390,440C440,580 470,710 540,800C510,838 470,874 424,878C424,740 404,600 390,440Z', c.accentDark),
    // The belt goes on late because it hides three joins: the tops of the thigh plates at y 548,
    // the tips of the lowest scales, and the trousers, which start at 530. The buckle's emblem is
    // at 535, halfway between the belt's edges at 514 and 556.
    body: (c) =>
      stack(
        legs(dark(c.main, 0.5), GOLD),
        torso(c.main),
        fill(scales(), c.mainDark),
        neck(c),
        fill(
          'M250,366C272,352 278,352 284,342C290,376 326,374 342,340C348,350 350,354 362,366C352,478 256,478 250,366Z',
          c.accent,
        ),
        line('M250,368C256,478 352,478 362,368', c.inlay),
        both(
          304,
          fill('M310,548L370,540C392,620 404,700 410,780C380,796 346,798 322,792Z', c.mainDark) +
            fill('M310,548L368,540C384,600 394,650 398,700C370,716 340,716 318,710Z', c.main) +
            line('M318,710C340,716 370,716 398,700M322,792C346,798 380,796 410,780'),
        ),
        fill('M246,514H362L368,556H240Z', GOLD_DEEP),
        line('M246,514H362M240,556H368'),
        at(304, 535, c.emblem(GOLD, RED), 0, 0.4),
      ),
  },
  // round collar, badge on the chest, boots with white soles
  official: {
    waist: 540,
    sleeve: wideSleeve('main', 'trim'),
    // The footwear comes first, so the robe's hem covers its upper part. At the neck the trim is
    // laid before the round collar, which leaves only a narrow rim of it in sight. The badge spans
    // 262 to 348 and 416 to 502, so its emblem belongs at the centre, 305,459; move both together.
    body: (c, id) =>
      stack(
        fill('M236,930H296V984H212C212,966 224,960 236,956ZM314,930H374V956C386,960 398,966 398,984H314Z', BOOT),
        line('M214,984H296M314,984H396', IVORY, 7),
        fill(
          'M228,384C206,540 180,760 160,930C230,964 380,964 448,930C428,760 404,540 380,384C350,348 258,348 228,384Z',
          c.main,
        ),
        fill('M372,440C350,620 362,840 372,956C400,950 426,942 448,930C432,790 414,650 396,540Z', c.mainDark),
        waves(id, 'M166,880C236,914 376,914 442,880L448,930C380,964 230,964 160,930Z'),
        line('M166,880C236,914 376,914 442,880'),
        neck(c),
        fill(
          'M252,366C268,356 280,350 285,336C286,384 342,384 342,334C348,350 350,356 360,366C356,420 256,420 252,366Z',
          c.trim,
        ),
        fill(
          'M238,374C246,366 250,364 254,362C262,412 350,412 358,360C364,366 368,370 372,376C364,470 248,470 238,374Z',
          c.main,
        ),
        line('M254,364C262,412 350,412 358,362'),
        `<rect x="262" y="416" width="86" height="86" fill="${c.accent}" stroke="${c.inlay}" stroke-width="5"/>`,
        at(305, 459, c.emblem(c.inlay, c.accent), 0, 0.68),
      ),
  },
  // straight coat with long bands over a plain gown
  scholar: {
    waist: 528,
    sleeve: wideSleeve('main', 'trim'),
    // The pendant is called here, not passed as a function as in court, because the band is joined
    // in front of it.
    front: (c) => line('M304,520V700', c.accent, 9) + pendant(),
    // The straight edges from 274,470 to 210,960 and from 334,470 to 398,960 occur in the coat, in
    // its trim and in the line. They have to stay equal for the trim to border the opening.
    body: (c) =>
      stack(
        fill('M244,940H298V984H222C222,968 232,962 244,958ZM312,940H366V958C378,962 388,968 388,984H312Z', BOOT),
        fill('M256,480L214,950C270,966 340,966 394,950L352,480Z', c.under),
        fill(wedge(300, 290, 16, 520, 960) + wedge(330, 344, 16, 520, 960), c.underDark),
        fill(
          'M232,380C212,540 172,780 150,944C172,953 190,958 210,960L274,470L300,380ZM376,380C396,540 436,780 458,944C436,953 418,958 398,960L334,470L308,380Z',
          c.main,
        ),
        fill(
          'M392,560C414,700 440,840 458,944C446,949 434,953 420,956ZM216,560L182,955C170,952 160,949 150,944C170,830 200,680 216,560Z',
          c.mainDark,
        ),
        fill('M240,962L290,480L274,470L210,960ZM368,962L318,480L334,470L398,960Z', c.trim),
        line('M274,470L210,960M334,470L398,960'),
        torso(c.main),
        crossedCollar(c),
      ),
  },
  // short jacket and trousers, for those who work with their hands
  tunic: {
    waist: 556,
    sleeve: closeSleeve,
    // The knot at y 540 with its radius of 15 lies within the belt of body, which runs from 514 to
    // 556, and covers the upper ends of the ribbons.
    front: (c) =>
      fill(
        'M322,540C350,600 340,660 364,716L338,722C326,660 326,600 312,548ZM310,540C306,590 290,630 292,676L314,680C316,630 322,590 324,544Z',
        c.accent,
      ) + disc(318, 540, 15, c.accentDark),
    // The jacket hides the top of the trousers, so legs must come first. The belt comes last and
    // crosses both the jacket and the ends of the crossed collar.
    body: (c) =>
      stack(
        legs(c.under, c.accent),
        fill(
          'M240,372C226,450 232,500 240,540L198,706C260,736 350,736 412,706L370,540C378,500 384,450 370,372C340,346 270,346 240,372Z',
          c.main,
        ),
        fill('M348,440C352,540 366,640 372,721L412,706L370,540C376,510 380,470 378,430Z', c.mainDark),
        line('M202,704C260,732 350,732 408,704', c.trim, 14),
        at(256, 650, c.emblem(c.trim, c.main), 0, 0.55),
        crossedCollar(c),
        fill('M236,514H374L376,556H234Z', c.accent),
      ),
  },
} satisfies Record<string, Robe>

/**
 * Later entries win: a gown with the name of a plain robe replaces it, and the silk ones replace
 * either. The spread copies are shallow, so a silk robe shares body, front and back with its plain
 * one and differs in the sleeve alone. Its colour roles repeat those of the wide sleeve it
 * replaces, as 'under' and 'accent' do for dance.
 */
export const ROBES: Record<string, Robe> = {
  ...PLAIN,
  ...GOWNS,
  silkCourt: { ...PLAIN.court, sleeve: silkSleeve('main', 'trim') },
  silkDance: { ...PLAIN.dance, sleeve: silkSleeve('under', 'accent') },
  silkWound: { ...PLAIN.wound, sleeve: silkSleeve('main', 'trim') },
}
