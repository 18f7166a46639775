// The small fry of the ink tide, and what else stands in the way.
import { at, crescent, dark, disc, each, fill, GOLD, GOLD_DEEP, INK, IVORY, JADE, line, lit, RED } from '../paper'
import {
  arm,
  BLUSH,
  ball,
  drip,
  FLAME,
  type Form,
  fan,
  flame,
  folded,
  legs,
  oval,
  pair,
  STRAW,
  shine,
  studs,
  TIMBER,
  WATER,
} from './form'

/**
 * The same drop twice: first dark, then in the plain colour with the left edge kept and the right
 * and lower edges drawn in. What stays uncovered is the shaded rim, 44 wide at the right (190
 * against 146) and 30 high at the bottom (-10 against -40). Change both outlines together, or the
 * rim breaks.
 */
const blot = (colour: string) =>
  fill(
    'M30,-470C20,-370 190,-300 190,-150C190,-50 110,-10 0,-10C-110,-10 -190,-50 -190,-150C-190,-290 -40,-340 30,-470Z',
    dark(colour),
  ) +
  fill(
    'M30,-470C10,-370 150,-290 146,-160C142,-70 70,-40 -16,-40C-110,-40 -190,-60 -190,-150C-190,-290 -40,-340 30,-470Z',
    colour,
  ) +
  shine(-140, -226, -44, -336, lit(colour, 0.55))

/** A spiral shell that lies on its opening, its tip to the upper right. */
export const shell = (colour: string, band: string): string =>
  each(
    [
      [150, -210, 34],
      [116, -164, 62],
      [68, -100, 100],
      [0, 0, 150],
    ],
    (x, y, r) =>
      at(
        x,
        y,
        each([-70, 70], (turn) => at(0, 0, fill(`M-20,${10 - r}L0,${-r - 36}L20,${10 - r}Z`, band), turn + 34)) +
          ball(0, 0, r, r * 0.92, colour) +
          at(0, 0, crescent(-r * 0.95, 0, r * 0.95, 0, -r * 0.4, r * 0.2, band), 34),
      ),
  )

/**
 * The order of keys within a form has no effect, because Creature.parts takes them by name and
 * paints in its own order. Within one part the order does count: what is added later covers what
 * came before.
 */
export const FOES: Record<string, Form> = {
  // The whole drop is the body. With no head given, the head joint and a crown go by the face at
  // -30,-190. The arm takes the same lightened colour as the blot, so that the two run into one.
  drop: (c) => ({
    feet: oval(0, -16, 220, 20, c.mainDark),
    tail: [120, -200, drip(196, -360, 1.2, c.main) + drip(150, -440, 0.7, c.main)],
    body: blot(lit(c.main, 0.1)),
    front: arm([-160, -130], [-220, -130], [-228, -196], lit(c.main, 0.1), 36),
    face: [-30, -190, 1.4],
    eyes: 'cross',
    mouth: 'gasp',
  }),
  // A form has a single face, so the small companion in the tail has its eyes and mouth drawn in
  // by hand, and they do not follow the mood. They are paired about their own middle first and
  // then moved onto the blot. The offset of -220 is scaled along with it and comes to about -145
  // in the figure, before the slight turn.
  blots: (c) => ({
    feet: oval(0, -16, 250, 20, c.mainDark),
    tail: [
      110,
      -20,
      at(
        130,
        0,
        blot(lit(c.main, 0.26)) +
          at(
            20,
            -220,
            pair(oval(46, 0, 26, 30, IVORY) + disc(40, 4, 12, INK) + line('M16,-26L76,-44', INK, 12)) +
              line('M-24,66H24', INK, 10),
          ),
        8,
        0.66,
      ),
    ],
    body: at(-80, 0, blot(lit(c.main, 0.1)), -6, 0.9),
    face: [-116, -160, 1.25],
    eyes: 'cross',
    mouth: 'fangs',
  }),
  // The hand lies at the outer edge of the folded sleeve, which runs from -200,-320 to -170,-270,
  // so a prop sits at its end. In the head the brim is added after the face sheet and covers its
  // top at -550; the gold fold comes last.
  paper: (c) => ({
    tail: [60, -380, line('M60,-300L150,-600', TIMBER, 8) + fill('M150,-600L250,-520L124,-510Z', c.trim)],
    rear: [90, -350, fill('M80,-380L190,-250L130,-220Z', dark(c.main, 0.25))],
    feet: pair(fill('M14,-170H90L70,-30L110,0H30Z', dark(c.main, 0.14))),
    body:
      folded('M0,-400L116,-380L66,-250L130,-130L0,-160Z', c.main) +
      line('M-66,-250H66', c.trim, 18) +
      at(0, -322, c.emblem(c.trim, c.main), 0, 0.8),
    head: [
      0,
      -390,
      folded('M0,-550H96L84,-430L0,-380Z', c.main) +
        folded('M0,-680L160,-530L0,-548Z', c.trim) +
        folded('M0,-610L50,-546H0Z', GOLD),
    ],
    front: [-90, -350, fill('M-80,-384L-200,-320L-170,-270L-70,-310Z', c.main)],
    hand: [-186, -300],
    face: [-8, -486, 1],
    eyes: 'weary',
    mouth: 'frown',
  }),
  // The diamonds along the robe are 26 wide and set 40 apart, which leaves gaps of 14. They reach
  // from -200 to -160 and so stay just above the hem, which lies between -150 and -120. This form
  // gives no hand, and a wished prop has no effect.
  double: (c) => ({
    rear: [60, -380, line('M50,-380L190,-300', dark(c.main, 0.2), 66)],
    feet: pair(line('M40,-200L84,-36', dark(c.main, 0.1), 72)),
    body:
      folded('M0,-430H70L76,-300L140,-150Q70,-120 0,-140Z', c.main) +
      at(0, -300, c.emblem(IVORY, c.main), 0, 0.9) +
      each([-80, -40, 0, 40, 80], (x) => fill(`M${x},-200l13,20l-13,20l-13,-20Z`, IVORY)),
    head: [
      0,
      -420,
      folded('M0,-700L30,-650L76,-676L70,-600H0Z', c.main) +
        folded('M0,-640C150,-640 150,-410 0,-410Z', c.main) +
        line('M-70,-598H70', IVORY, 6),
    ],
    front: [-60, -380, line('M-50,-380L-196,-420', c.main, 66)],
    face: [-6, -530, 1.05],
    eyes: 'weary',
    mouth: 'gasp',
  }),
  // One wing is the rear part and one the front, so the body comes between them and each has a
  // joint of its own. The feet are uneven because the bird looks to the left: a leg at x 40 has
  // toes from -6 to 70, longer towards the beak. The upper half of the beak is added after the
  // lower and overlaps it.
  crow: (c) => ({
    tail: [110, -200, fan(90, -210, [76, 96, 116], 176, c.mainDark, c.main)],
    rear: [40, -320, fan(30, -320, [6, 24, 42, 60], 270, c.mainDark, dark(c.main, 0.12))],
    feet: each([-40, 40], (x) => line(`M${x},-130V-14M${x - 46},-6L${x},-18L${x + 30},-6`, GOLD_DEEP, 13)),
    body:
      ball(10, -240, 140, 136, lit(c.main, 0.1)) +
      each([-70, -40], (x) => crescent(x, -270, x + 30, -160, 12, 6, c.under)),
    head: [
      -50,
      -340,
      fan(-50, -500, [-6, 24, 54], 96, c.main, c.mainDark) +
        ball(-66, -430, 108, 100, lit(c.main, 0.1)) +
        fill('M-110,-366L-230,-340L-120,-394Z', GOLD_DEEP) +
        fill('M-96,-418C-160,-436 -230,-410 -266,-376L-100,-376Z', GOLD),
    ],
    front: [20, -290, fan(0, -300, [96, 114, 132], 210, lit(c.main, 0.24), c.main) + drip(170, -120, 0.7, c.main)],
    face: [-76, -456, 0.95],
    eyes: 'cross',
  }),
  // Three legs are feet and the fourth is the front part, which can turn by itself and is painted
  // over the body. Collar and gold disc belong to the body, so they stay in place when the head
  // turns about -70,-320. Each ear is drawn about its own base and then turned, by -18 and by 20,
  // so changing a turn does not move the base.
  dog: (c) => ({
    tail: [
      170,
      -260,
      fill('M150,-250C270,-260 290,-420 190,-470C210,-400 190,-340 130,-310Z', c.main) +
        fill('M190,-470C240,-446 256,-400 252,-360L204,-380Z', c.under),
    ],
    feet:
      each([-20, 110], (x) => line(`M${x},-180V-24h-22`, c.mainDark, 46)) +
      line('M160,-210L190,-110L176,-24H150', lit(c.main, 0.1), 48),
    body:
      ball(50, -230, 166, 100, lit(c.main, 0.1)) +
      at(90, -240, c.emblem(c.under, c.main), 0, 0.8) +
      line('M-130,-300Q-70,-250 0,-330', c.accent, 28) +
      disc(-76, -262, 20, GOLD),
    head: [
      -70,
      -320,
      each(
        [
          [-160, -18],
          [-24, 20],
        ],
        (x, turn) => at(x, -470, fill('M-44,10L0,-112L44,10Z', c.main) + fill('M-20,0L0,-66L20,0Z', BLUSH), turn),
      ) +
        ball(-90, -410, 116, 100, lit(c.main, 0.1)) +
        oval(-168, -306, 20, 32, BLUSH) +
        oval(-166, -360, 82, 46, c.trim) +
        oval(-226, -380, 26, 19, INK) +
        line('M-226,-346Q-170,-322 -112,-352', INK, 6) +
        fill('M-150,-338l10,26l12,-32Z', IVORY),
    ],
    front: [-70, -220, line('M-70,-210L-90,-24H-116', lit(c.main, 0.1), 50) + oval(-116, -20, 32, 20, c.trim)],
    face: [-104, -440, 1],
    eyes: 'cross',
  }),
  // The bowl of the head reaches down to -306 and the stand begins at -330. These 24 units of
  // overlap keep the neck closed when the head turns a little. The flame is added before the bowl,
  // which hides its foot, and the gold rim goes over both.
  lamp: (c) => ({
    rear: arm([50, -220], [170, -220], [150, -350], c.mainDark),
    feet: legs(60, 80, c.mainDark),
    body:
      folded('M0,-330H34C24,-260 70,-230 60,-190C50,-150 130,-120 140,-70H0Z', c.main) +
      studs([-90, -45, 0, 45, 90], -92) +
      at(0, -196, c.emblem(c.trim, c.main), 0, 0.6),
    head: [
      0,
      -310,
      flame(0, -540, 1.4) + folded('M0,-490H176C170,-370 90,-306 0,-306Z', c.main) + line('M-176,-490H176', GOLD, 22),
    ],
    front: arm([-50, -220], [-150, -170], [-196, -260], c.main),
    face: [-12, -416, 1.15],
    eyes: 'cross',
    mouth: 'fangs',
  }),
  // The broken pieces on the ground are given as the tail: there they are painted behind
  // everything else but the regalia and get a joint of their own. The bun comes before the head
  // and overlaps it, from -558 up against the head's top at -586, so no gap shows.
  clay: (c) => ({
    tail: [140, -60, fill('M180,-4l20,-44l40,14l10,30ZM196,-130l30,-16l8,30l-26,8Z', c.mainDark)],
    rear: arm([100, -320], [170, -290], [160, -200], c.mainDark, 54),
    feet: legs(62, 100, c.mainDark, 58),
    body:
      folded('M0,-390C110,-390 130,-300 140,-90Q70,-64 0,-70Z', c.main) +
      line('M-130,-190Q0,-160 130,-190', c.accent, 22) +
      line('M-70,-360L30,-200M70,-360L0,-256', c.trim, 12) +
      line('M90,-160L60,-130L80,-106L56,-76', dark(c.main, 0.6), 6),
    head: [
      0,
      -370,
      ball(30, -600, 44, 42, c.mainDark) +
        ball(-4, -470, 126, 116, c.main) +
        fill('M40,-580L54,-536L86,-540L100,-532C90,-556 66,-574 40,-580Z', dark(c.main, 0.65)) +
        line('M56,-538L70,-500L56,-486', dark(c.main, 0.6), 6) +
        pair(disc(76, -430, 18, BLUSH)),
    ],
    front: arm([-100, -320], [-190, -290], [-204, -340], c.main, 54),
    face: [-16, -476, 1.1],
    eyes: 'weary',
    mouth: 'gasp',
  }),
  // The flame, at 3.7 times its drawn size, is the whole body, and face and crown lie directly on
  // it. The timber and its gold edge are added after it, so the fire seems to rise from behind
  // them. Sparks and small flames are the tail, apart from the big one.
  ember: (c) => ({
    tail: [100, -200, flame(200, -380, 0.5, 20) + flame(-170, -470, 0.36, -20) + disc(170, -500, 10, GOLD)],
    rear: arm([130, -200], [210, -190], [220, -250], c.mainDark),
    feet: legs(60, 90, INK, 30),
    body:
      flame(0, -230, 3.7, 0, c.main) + folded('M0,-130H140L110,-60H0Z', TIMBER) + line('M-140,-130H140', GOLD_DEEP, 14),
    front: arm([-140, -200], [-210, -190], [-226, -260], c.main, 28, FLAME),
    face: [-14, -236, 1.25],
    eyes: 'cross',
    mouth: 'grin',
  }),
  // The folds are fitted to the narrowing cloth: 240, 170 and 96 wide, each ending 30 higher than
  // it starts. The first runs from -110 to 130, the last from -56 to 40. The ink oval is the
  // hollow of the hood, and the face has to stay within it to be seen against the dark. The broad
  // stroke at the neck hides the seam between head and body at -400.
  shade: (c) => ({
    tail: [
      60,
      -400,
      fill('M50,-430C140,-470 190,-400 266,-450C240,-360 150,-350 50,-380Z', c.under) +
        each(
          [
            [200, -250],
            [230, -190],
            [170, -130],
            [-150, -90],
          ],
          (x, y) => disc(x, y, 9, c.main),
        ),
    ],
    feet: oval(20, -14, 130, 16, c.mainDark),
    body:
      fill(
        'M-120,-400H120C190,-260 60,-190 40,-130C30,-80 80,-50 40,-14C-50,-50 -60,-100 -60,-140C-70,-220 -170,-280 -120,-400Z',
        c.main,
      ) +
      each(
        [
          [-110, -290, 240],
          [-76, -210, 170],
          [-56, -130, 96],
        ],
        (x, y, wide) => crescent(x, y, x + wide, y - 30, 24, 12, c.mainDark),
      ),
    head: [
      0,
      -400,
      fill('M70,-660C60,-600 150,-540 126,-400Q0,-350 -132,-400C-150,-540 -70,-640 70,-660Z', c.main) +
        oval(-16, -484, 96, 72, INK) +
        line('M-116,-410Q0,-370 112,-414', c.under, 46),
    ],
    front: arm([-100, -340], [-150, -270], [-196, -320], c.mainDark, 38, INK),
    hand: [-196, -320],
    face: [-18, -492, 1],
    eyes: 'cross',
  }),
  // The straw coat is one outline used twice. The lower tier is darker and full size, the upper
  // one follows at 1 - 0.14 = 0.86 and overlaps it. The holes are set on the slanting flute by the
  // formula for y: at x -190 it gives -402 + 39.9 = -362.1, where the flute itself is at about
  // -362.5. Tilt the flute and the factor 0.21 must change with it. An arm is a whole part with
  // its joint, hence the [2] to take only the drawing.
  piper: (c) => ({
    tail: [
      90,
      -200,
      each(
        [
          [170, -520],
          [220, -430],
        ],
        (x, y) => line(`M90,-160Q${x},-260 ${x},${y}`, JADE, 8) + line(`M${x},${y}v-56`, TIMBER, 26),
      ),
    ],
    feet: each(
      [-44, 44],
      (x) => line(`M${x},-140V-14`, c.mainDark, 20) + fill(`M${x + 16},-24V0H${x - 64}Z`, c.mainDark),
    ),
    body: each([-110, -200], (y, i) =>
      at(
        0,
        y,
        folded('M0,-220H60L160,0L116,-20L100,16L64,-12L36,20L0,-6Z', i ? STRAW : dark(STRAW, 0.2)),
        0,
        1 - i * 0.14,
      ),
    ),
    head: [
      0,
      -380,
      ball(-6, -450, 110, 92, lit(c.main, 0.3)) +
        folded('M0,-610C90,-606 170,-560 200,-500Q100,-536 0,-520Z', c.main) +
        line('M0,-606Q0,-640 24,-652', c.main, 14) +
        at(-84, -604, c.emblem(BLUSH, RED), -20, 0.8),
    ],
    front: [
      -70,
      -340,
      line('M10,-404L-250,-350', GOLD, 20) +
        each([-110, -190, -220], (x) => disc(x, -402 - x * 0.21, 5, INK)) +
        arm([-70, -320], [-140, -290], [-150, -364], lit(c.main, 0.3), 24)[2],
    ],
    face: [-16, -468, 0.95],
    eyes: 'weary',
  }),
  // The legs are feet and are painted before the shell, so they come out from under its lower
  // edge, about -132, where they start at -130. The hand lies in the notch of the claw, 16 above
  // its deepest point at -220,-204, so a prop is held between the two halves.
  hermit: (c) => ({
    feet: each([-70, 10, 90], (x) => line(`M${x},-130L${x + 44},-80L${x + 24},-12`, dark(c.under), 22)),
    body: at(60, -270, shell(c.trim, c.main)),
    head: [
      -50,
      -140,
      ball(-70, -210, 116, 100, c.under) +
        fill('M-190,-250C-180,-370 40,-370 46,-250Q-70,-290 -190,-250Z', c.main) +
        line('M-190,-250Q-70,-290 46,-250', GOLD, 12) +
        fan(-70, -336, [-20, 10, 40], 70, RED, RED),
    ],
    front: [
      -130,
      -150,
      line('M-130,-140L-200,-170', c.under, 28) +
        fill('M-190,-150C-260,-140 -274,-220 -246,-250L-220,-204L-190,-250C-160,-220 -160,-170 -190,-150Z', c.under),
    ],
    hand: [-218, -220],
    face: [-78, -216, 1],
    eyes: 'cross',
    mouth: 'frown',
  }),
  // There are no feet, and the figure hangs above the ground. The points under the rim are 60 and
  // 90 long in turns, by odd and even index, and end at -156 and -126. They leave the middle open,
  // from -80 to 94, where the pale cloth of the tail comes out.
  bell: (c) => ({
    tail: [
      0,
      -220,
      fill('M-110,-230C-120,-100 0,-20 170,-50C90,-70 80,-140 110,-230Z', '#DCE9EC') +
        crescent(-30, -190, 100, -62, 24, 9, WATER),
    ],
    rear: arm([120, -370], [210, -380], [214, -300], WATER, 26),
    body:
      line('M-34,-570C-60,-670 60,-670 34,-570', c.accent, 18) +
      folded('M0,-590C130,-590 130,-440 140,-340C146,-280 180,-260 186,-220H0Z', lit(c.main, 0.35)) +
      line('M-180,-226H180', GOLD, 22) +
      fill('M-116,-490C-100,-630 100,-630 116,-490L84,-520L64,-470L36,-516L0,-490L-36,-520L-66,-480L-86,-520Z', IVORY) +
      each([-150, -96, 110, 156], (x, i) =>
        fill(`M${x - 16},-216l16,${60 + (i % 2) * 30}l16,${-60 - (i % 2) * 30}Z`, WATER),
      ),
    front: arm([-120, -370], [-210, -420], [-232, -340], '#DCE9EC', 26),
    face: [-14, -390, 1.2],
    eyes: 'weary',
    mouth: 'gasp',
  }),
  // The pane is 32 smaller than the gold round on every side, which makes the frame. The person in
  // it is part of the body and has to fit the pane: at y -250 the pane reaches from about -103 to
  // 95, and the shoulders from -100 to 92. The crack is added last but still lies under eyes and
  // mouth, because the face is painted after the body.
  glass: (c) => ({
    rear: arm([130, -380], [230, -330], [150, -260], c.mainDark),
    feet: legs(56, 170, c.mainDark, 30),
    body:
      at(0, -640, c.emblem(GOLD, c.main), 0, 0.9) +
      ball(0, -380, 164, 236, GOLD) +
      oval(-4, -384, 132, 204, '#A9C6CC') +
      fill('M-100,-250C-90,-310 -50,-320 -36,-340H30C44,-320 84,-310 92,-250C40,-156 -50,-156 -100,-250Z', c.main) +
      disc(-4, -550, 26, c.mainDark) +
      ball(-4, -430, 96, 104, lit(c.main, 0.3)) +
      line('M70,-540L40,-490L76,-460L54,-410M76,-460L122,-450', IVORY, 6),
    front: arm([-140, -350], [-190, -280], [-220, -340], c.main),
    hand: [-220, -340],
    face: [-12, -436, 0.95],
    eyes: 'cross',
    mouth: 'grin',
  }),
  // The paper strip is drawn about its own middle, with emblem and cross on it, and then turned by
  // -6 as one piece. Turned, it reaches from about -378 to -162 and stays within the gold frame
  // from -390 to -146. A longer strip or a stronger turn would cross the frame.
  inkstone: (c) => ({
    rear: arm([130, -400], [230, -340], [190, -230], c.mainDark, 56),
    feet: legs(76, 130, c.mainDark, 62),
    body:
      folded('M0,-600H120L156,-564V-140L126,-110H0Z', lit(c.main, 0.2)) +
      fill('M-120,-430V-540Q0,-590 120,-540V-430Z', INK) +
      line('M-122,-390H122V-146H-122Z', GOLD, 7) +
      at(
        0,
        -270,
        fill('M-40,-104H40V104H-40Z', c.trim) +
          at(0, -50, c.emblem(RED, c.trim), 0, 0.6) +
          line('M-20,10L20,70M20,10L-20,70', RED, 10),
        -6,
      ) +
      pair(fill('M130,-470C200,-480 226,-420 220,-380H140Z', GOLD_DEEP)) +
      fan(0, -596, [-34, 0, 34], 90, c.accent, RED),
    front: arm([-160, -380], [-180, -270], [-206, -300], lit(c.main, 0.2), 52),
    hand: [-206, -300],
    face: [-8, -494, 1.15],
    eyes: 'cross',
  }),
  // Each side has two pegs in a single path, so both turn together about one joint. The rings of
  // the target go from large to small, since each disc covers the middle of the one before. The
  // rope is three strokes 18 wide and 24 apart, which lets 6 units of the post show between them.
  dummy: (c) => ({
    rear: [60, -380, line('M60,-380L200,-420M60,-240L170,-220', c.mainDark, 34)],
    feet: folded('M0,-60H120L160,0H0Z', '#8F9296'),
    body:
      folded('M0,-610H90V-50H0Z', c.main) +
      oval(0, -610, 90, 24, c.trim) +
      oval(0, -610, 46, 10, c.main) +
      each([-150, -126, -102], (y) => line(`M-88,${y}H88`, STRAW, 18)) +
      disc(-4, -290, 62, IVORY) +
      disc(-4, -290, 42, RED) +
      disc(-4, -290, 20, IVORY) +
      line('M-90,-556H90l50,40', RED, 20),
    front: [-70, -380, line('M-80,-380L-220,-420M-80,-260L-190,-250', c.main, 34)],
    face: [-6, -480, 0.98],
    eyes: 'weary',
    mouth: 'frown',
  }),
  // The chest it sits on is given as the feet, so that the belly, which reaches down to about
  // -164, covers the chest's upper edge at -170. The domes of the eyes are mirrored first and then
  // moved by -12, to match the face at x -12. The hole in the coin is 22 wide and starts at
  // -23,-373, which puts its middle on that of the disc, -12,-362.
  toad: (c) => ({
    feet:
      folded('M0,-170H200V0H0Z', RED) +
      pair(line('M194,-166V-6M130,-166V-6', GOLD, 13)) +
      line('M-196,-116H196', GOLD, 9) +
      disc(0, -104, 28, GOLD) +
      line('M0,-112V-92', INK, 9),
    body:
      pair(ball(160, -240, 70, 72, c.mainDark)) +
      ball(0, -310, 190, 146, c.main) +
      oval(-14, -246, 116, 76, c.trim) +
      each(
        [
          [130, -380],
          [160, -320],
          [-160, -330],
        ],
        (x, y) => disc(x, y, 14, c.mainDark),
      ) +
      line('M110,-270L100,-180h40', c.main, 38),
    head: [
      0,
      -330,
      at(-12, 0, pair(disc(62, -466, 56, c.main))) +
        oval(-12, -410, 140, 66, c.main) +
        line('M-140,-380Q-12,-410 116,-380', dark(c.main, 0.6), 9) +
        disc(-12, -362, 36, GOLD) +
        fill('M-23,-373h22v22h-22Z', dark(c.main, 0.6)),
    ],
    front: [-120, -290, line('M-124,-280L-130,-180h-44', c.main, 38)],
    face: [-12, -478, 1.55],
    eyes: 'weary',
  }),
  // The strings are part of the tail and know nothing of the arms. They end at -196,-330 and
  // 176,-230, where the hands are in their drawn pose, so moving a hand means moving its string
  // here too. The discs cover the bends of the limbs at the same points as in the lines. With brow
  // 0 a crown sits at the height of the eyes, where the usual 20 would lift it by 19.
  marionette: (c) => ({
    tail: [0, -400, line('M-190,-690L-196,-330M190,-650L176,-230', GOLD, 4) + line('M-200,-692L200,-650', TIMBER, 16)],
    rear: [90, -350, line('M90,-350L160,-310L176,-230', c.mainDark, 36) + disc(160, -310, 14, c.trim)],
    feet: pair(line('M44,-200L70,-110L56,-20H90', c.mainDark, 38) + disc(70, -110, 15, c.trim)),
    body:
      folded('M0,-390H100L66,-260L0,-250Z', c.main) +
      disc(0, -246, 30, c.trim) +
      folded('M0,-236H66L104,-160H0Z', c.accent) +
      at(0, -326, c.emblem(c.trim, c.main), 0, 0.8),
    head: [0, -390, ball(0, -476, 100, 96, c.main) + line('M-36,-430V-392M24,-430V-390', dark(c.main, 0.6), 5)],
    front: [
      -90,
      -350,
      line('M-90,-350L-140,-290L-196,-320', c.main, 36) + disc(-140, -290, 14, c.trim) + disc(-196, -320, 24, c.trim),
    ],
    hand: [-196, -320],
    face: [-6, -476, 0.95],
    eyes: 'wide',
    mouth: 'frown',
    brow: 0,
  }),
}
