// Household things that woke up during the rain.
import { around, at, dark, disc, each, fill, GOLD, GOLD_DEEP, INK, IVORY, JADE, line, lit, RED } from '../paper'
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
  shine,
  studs,
  TIMBER,
  WATER,
} from './form'

/**
 * The strokes begin 84 out from the middle, so eyes, nose and mouth stay free. One side is drawn
 * around zero, because pair mirrors there; at then moves both sides together. Given x = -22, the
 * right ones run from 62 to 118 and the left ones from -106 to -162.
 */
const whiskers = (x: number, y: number) => at(x, y, pair(line('M84,0L140,-12M84,16L138,24', INK, 4)))
/**
 * x and y mark the middle between the roots, and the tips rise 96 above y. Call it before the
 * head's ball, which then hides the roots: in the jar they start at -560, behind a ball that
 * reaches up to -586.
 */
const antlers = (x: number, y: number) =>
  at(x, y, pair(line('M34,0Q44,-60 84,-96M50,-46L96,-46M44,-36L30,-84', GOLD, 16)))
/**
 * The thick line closes the gaps under the three discs. It lies at 18 and is 24 wide, so it ends
 * at 30, level with the outer discs (6 + 24), and the underside comes out flat. All four pieces
 * need the same colour, or the joins would show.
 */
const puff = (x: number, y: number, colour = IVORY) =>
  at(
    x,
    y,
    disc(-30, 6, 24, colour) + disc(0, -8, 32, colour) + disc(32, 6, 24, colour) + line('M-30,18H32', colour, 24),
  )

/**
 * The forms are functions, so one creature can be drawn in many sets of colours. The two numbers
 * before a limb's drawing say where it turns and do not move it: all paths are in the creature's
 * own coordinates. Parts are layered in the order of Body, not in the order written here, but
 * within one string later pieces cover earlier ones. The face has its own position, so whoever
 * moves a head or body that bears it must move the face as well.
 */
export const SPIRITS: Record<string, Form> = {
  // The lamp is given as feet, so it stays on the ground while the cat breathes. Ears, ball and
  // emblem are drawn around zero for the sake of pair, then moved 16 to the left together. The
  // face lies 8 further left, since the cat looks that way; at size 1.2 its eyes stand 38 * 1.2 =
  // 45.6 to either side of -24.
  lampcat: (c) => ({
    tail: [100, -190, line('M90,-190C230,-180 170,-330 206,-410', c.main, 34) + flame(208, -462, 0.95)],
    feet: folded('M0,-170H190C170,-100 90,-80 40,-76L46,-40L110,-20V0H0Z', c.accent) + line('M-190,-170H190', GOLD, 18),
    body: ball(0, -260, 116, 100, c.main) + oval(-16, -246, 58, 66, c.trim) + oval(44, -184, 34, 22, c.trim),
    head: [
      -10,
      -330,
      at(
        -16,
        0,
        pair(fill('M30,-520L120,-600L132,-460Z', c.main) + fill('M66,-514L110,-560L114,-490Z', BLUSH)) +
          ball(0, -430, 144, 112, c.main) +
          at(0, -502, c.emblem(RED, GOLD), 0, 0.44),
      ) + whiskers(-22, -400),
    ],
    front: arm([-80, -270], [-150, -250], [-164, -310], c.main, 40, c.trim),
    face: [-24, -430, 1.2],
    eyes: 'sweet',
    mouth: 'small',
  }),
  // The colours given reach the dish alone; the block keeps its own. Its darkest shape is the
  // whole outline, and the top and the front are laid over it, which leaves the right side showing
  // between 110 and 180. The face sits on the front, whose middle is at -30, so the head limb
  // holds just the leaves and red discs.
  tofu: (c) => ({
    rear: arm([150, -240], [220, -230], [220, -170], '#E3D2B4'),
    feet: folded('M0,-76H230C210,-30 150,-20 100,-16V0H0Z', c.main) + line('M-228,-76H228', c.under, 14),
    body:
      fill('M-170,-380L-100,-450H180V-140L110,-80H-170Z', '#E3D2B4') +
      fill('M-170,-380L-100,-450H180L110,-380Z', '#FFF9F0') +
      fill('M-170,-380H110V-80H-170Z', IVORY) +
      drip(-116, -186, 0.8, WATER) +
      drip(60, -170, 0.6, WATER),
    head: [
      0,
      -410,
      fan(10, -414, [-40, 0, 36], 120, JADE, '#2F7F74') + disc(-40, -412, 13, RED) + disc(64, -420, 11, RED),
    ],
    front: arm([-160, -230], [-220, -220], [-216, -290], IVORY),
    face: [-32, -260, 1.35],
    eyes: 'sweet',
    mouth: 'frown',
  }),
  // Without feet, nothing here is held still on the ground. The canopy comes after the head's
  // ball, to cover its crown. Its right half is painted again in the darker accent and must keep
  // the same scallops as the whole, and the ribs end at 115, where two scallops meet. Turned by 8
  // degrees, the tip 184 above the canopy's origin reaches about -682, close to the limit of 700.
  umbrella: (c) => ({
    tail: [60, -40, line('M0,-30H150C240,-30 240,-150 170,-150', TIMBER, 32)],
    body:
      line('M110,-34H-40C-150,-34 -140,-150 -30,-160C90,-170 70,-290 -10,-380', c.main, 64) +
      line('M100,-20H-40C-120,-24 -150,-70 -120,-110', c.trim, 14) +
      each(
        [
          [-30, -160],
          [46, -226],
          [24, -326],
        ],
        (x, y) => disc(x, y, 13, GOLD),
      ),
    head: [
      -10,
      -360,
      line('M-120,-376l-56,14l-22,-16m22,16l-14,24', RED, 8) +
        ball(-30, -420, 110, 84, c.main) +
        at(
          0,
          -500,
          line('M0,-140V-184', GOLD, 18) +
            fill(
              'M-230,10C-170,-200 170,-200 230,10Q172,-24 115,10Q58,-24 0,10Q-58,-24 -115,10Q-172,-24 -230,10Z',
              c.accent,
            ) +
            fill('M0,-148C90,-148 200,-100 230,10Q172,-24 115,10C100,-60 60,-120 0,-148Z', c.accentDark) +
            line('M0,-146V6M0,-146Q-90,-100 -115,6M0,-146Q90,-100 115,6', GOLD, 6) +
            at(-52, -56, c.emblem(IVORY, c.accent), 0, 0.55),
          8,
        ),
    ],
    face: [-42, -432, 1],
    eyes: 'sweet',
    mouth: 'small',
  }),
  // The handle is the tail: its ends at x = 130 are hidden by the body, which is about 149 wide to
  // that side at those heights. The lid is the head, while the face is on the belly. The cup
  // belongs to the spout's limb and so turns with it; its left edge is at -230 - 40 = -270,
  // exactly the limit, so it can't go further out.
  teapot: (c) => ({
    tail: [140, -260, line('M130,-360C280,-400 270,-170 130,-180', c.mainDark, 32)],
    feet: legs(60, 110, c.accent, 36),
    body:
      ball(0, -270, 176, 170, c.main) +
      fill('M-70,-190H56L40,-110H-56Z', c.accent) +
      at(-8, -152, c.emblem(GOLD, c.accent), 0, 0.5) +
      shine(-140, -330, -90, -394),
    head: [
      0,
      -420,
      folded('M0,-500C60,-500 104,-466 114,-416H0Z', c.accent) +
        line('M-116,-416H116', GOLD, 16) +
        disc(0, -520, 28, GOLD) +
        line('M70,-520q30,-30 6,-56t10,-56', IVORY, 11),
    ],
    front: [
      -150,
      -240,
      fill('M-150,-180C-240,-190 -220,-300 -266,-350L-222,-366C-190,-330 -200,-280 -156,-280Z', c.main) +
        drip(-254, -270, 0.5, GOLD) +
        at(-230, -150, folded('M0,-30H40Q36,16 0,20Z', IVORY)),
    ],
    face: [-14, -296, 1.3],
    eyes: 'sweet',
    mouth: 'grin',
  }),
  // The perch hangs on the tail's cord, and there are no feet. The far wing is darker than the
  // near one, and their emblems lean opposite ways. The beak is drawn with the head and no mouth
  // is named, so features leaves the mouth out in every mood and the eyes alone show the feeling.
  kite: (c) => ({
    tail: [
      0,
      -230,
      pair(fill('M0,-260L50,-250L120,-90L30,-170Z', c.accent)) +
        line('M0,-200C-40,-120 90,-100 40,-30', IVORY, 5) +
        each(
          [
            [6, -130],
            [46, -76],
          ],
          (x, y) => at(x, y, pair(fill('M0,0L26,-14V14Z', GOLD))),
        ) +
        line('M6,-20H74', TIMBER, 34),
    ],
    rear: [
      50,
      -400,
      fill('M40,-440L262,-540C270,-400 170,-320 40,-310Z', c.mainDark) +
        line('M40,-436L260,-538M40,-400L236,-410', GOLD, 7) +
        at(160, -420, c.emblem(c.trim, c.mainDark), 20, 0.7),
    ],
    body:
      folded('M0,-470C120,-440 100,-280 0,-200Z', c.trim) +
      each([-350, -310], (y) => line(`M-40,${y}L0,${y + 26}L40,${y}`, c.main, 11)),
    head: [
      0,
      -430,
      fan(0, -570, [-26, 0, 26], 80, c.accent, GOLD) +
        ball(0, -500, 100, 90, c.main) +
        oval(-6, -484, 76, 56, c.trim) +
        fill('M-28,-470L-6,-484L16,-470L-6,-438Z', FLAME),
    ],
    front: [
      -50,
      -400,
      fill('M-60,-430L-262,-540C-270,-400 -170,-320 -60,-310Z', c.main) +
        line('M-64,-430L-260,-538M-64,-396L-236,-410', GOLD, 7) +
        at(-160, -420, c.emblem(c.trim, c.main), -20, 0.7),
    ],
    face: [-6, -504, 0.95],
    eyes: 'sweet',
  }),
  // The beater must lie under the hand, so the limb is put together by hand: stick and knob first,
  // then the drawing taken out of arm with [2]. The shoulder is therefore written twice and both
  // must agree. The knobs on the head carry the eyes: they stand 62 from the middle, and the
  // face's size puts the eyes at 38 * 1.55 = 59. Change one and the other must follow.
  gong: (c) => ({
    rear: [
      120,
      -270,
      line('M120,-270Q210,-260 206,-340', c.mainDark, 30) +
        line('M206,-330V-420', TIMBER, 8) +
        ball(206, -450, 40, 44, RED) +
        line('M190,-494h32M190,-406h32', GOLD, 10),
    ],
    feet: pair(line('M90,-120L160,-80L110,-20H180', c.mainDark, 38)),
    body:
      ball(0, -210, 160, 156, lit(c.main, 0.2)) +
      ball(-6, -196, 120, 120, GOLD) +
      disc(-10, -200, 78, GOLD_DEEP) +
      disc(-10, -200, 66, GOLD) +
      at(-10, -200, c.emblem(GOLD_DEEP, GOLD), 0, 0.8),
    head: [
      0,
      -330,
      at(-10, 0, pair(disc(62, -470, 56, lit(c.main, 0.2)))) +
        oval(-10, -404, 150, 78, lit(c.main, 0.2)) +
        line('M-110,-394Q-10,-336 90,-394', dark(c.main, 0.6), 8) +
        folded('M0,-590L60,-520H0Z', RED),
    ],
    front: [
      -130,
      -260,
      line('M-200,-230L-226,-390', TIMBER, 13) +
        disc(-228, -404, 30, RED) +
        arm([-130, -260], [-170, -220], [-204, -260], lit(c.main, 0.2), 30)[2],
    ],
    face: [-10, -472, 1.55],
    eyes: 'weary',
  }),
  // Beads above the bar at -250 are gold and those below red, so the test on y must move with the
  // bar. On the second and fourth rods one lower bead is pushed up to -216; on the others it rests
  // at -162, 28 above the next. A bead is 26 high, which leaves a gap of 2.
  abacus: (c) => ({
    tail: [
      140,
      -120,
      line('M140,-110C280,-110 180,-280 246,-340', BLUSH, 13) +
        disc(246, -350, 26, GOLD) +
        fill('M238,-358h16v16h-16Z', TIMBER),
    ],
    feet: legs(76, 80, BLUSH, 26),
    body:
      fill('M-160,-330H160V-64H-160Z', TIMBER) +
      fill('M-138,-308H138V-86H-138Z', IVORY) +
      each(
        [-104, -52, 0, 52, 104],
        (x, i) =>
          line(`M${x},-306V-88`, GOLD_DEEP, 5) +
          each([-286, i % 2 ? -216 : -162, -134, -106], (y) => oval(x, y, 23, 13, y < -250 ? GOLD : RED)),
      ) +
      line('M-140,-250H140', TIMBER, 13),
    head: [
      0,
      -330,
      at(
        -10,
        0,
        pair(disc(110, -520, 68, c.main) + disc(110, -520, 44, BLUSH)) + ball(0, -420, 124, 104, lit(c.main, 0.3)),
      ) +
        whiskers(-18, -388) +
        fill('M-32,-368h28v28h-28Z', IVORY) +
        oval(-18, -380, 18, 13, RED),
    ],
    front: arm([-150, -270], [-220, -260], [-216, -330], c.main, 24, BLUSH),
    face: [-18, -430, 1.1],
    eyes: 'sweet',
  }),
  // The petals start from their own zero point, which at puts at (6, -180), and reach 126 from
  // there, staying on the ball. The curls of the mane span 82 to 166 from the middle of the head;
  // they come before the golden ball so that it covers their inner parts.
  ball: (c) => ({
    tail: [120, -220, line('M130,-200Q230,-220 216,-330', GOLD, 12) + fan(216, -320, [-24, 0, 24], 96, c.accent, JADE)],
    feet: legs(84, 80, GOLD, 46),
    body:
      ball(10, -190, 156, 146, c.main) +
      at(
        6,
        -180,
        around(
          6,
          fill('M0,0C44,-40 36,-100 0,-126C-36,-100 -44,-40 0,0Z', c.accent, `stroke="${GOLD}" stroke-width="6"`),
        ) + at(0, 0, c.emblem(GOLD, c.main), 0, 0.7),
      ),
    head: [
      -20,
      -320,
      at(
        -30,
        -440,
        around(11, disc(0, -124, 42, c.main) + line('M-14,-128a15,15 0 1 1 16,14', GOLD, 6)) +
          ball(0, 0, 118, 106, GOLD) +
          oval(-6, 46, 54, 36, c.trim) +
          oval(-6, 22, 19, 12, c.mainDark) +
          pair(oval(46, -58, 22, 11, c.accent, -14)),
      ),
    ],
    front: arm([-120, -220], [-190, -190], [-206, -240], GOLD, 42),
    face: [-36, -452, 1.15],
    eyes: 'sweet',
    mouth: 'grin',
  }),
  // The ears are the head and stand here before the body, yet Body's order still lays them over
  // it. They overlap the cake's edge so that no gap opens: their feet reach -390, its disc up to
  // -396. A darker ring of scallops, moved by 16 and 6, goes first as the shade. The pestle lies
  // beneath the paw, hence the [2] on arm.
  mooncake: (c) => ({
    tail: [160, -150, disc(200, -140, 44, IVORY)],
    feet: legs(70, 70, IVORY, 44),
    head: [
      0,
      -390,
      each(
        [
          [-66, -12],
          [56, 20],
        ],
        (x, turn) => at(x, -400, oval(0, -120, 44, 130, IVORY) + oval(0, -116, 20, 96, BLUSH), turn),
      ),
    ],
    body: at(
      0,
      -240,
      at(16, 6, around(14, disc(0, -150, 42, c.mainDark))) +
        around(14, disc(0, -150, 40, c.main)) +
        disc(0, 0, 156, c.main) +
        disc(0, 0, 136, c.mainDark) +
        disc(-2, -2, 129, lit(c.main, 0.4)) +
        at(-6, -88, c.emblem(RED, c.trim), 0, 0.5),
    ),
    front: [
      -160,
      -210,
      line('M-216,-150L-232,-330', TIMBER, 26) + arm([-160, -200], [-200, -190], [-222, -226], IVORY, 34)[2],
    ],
    face: [-10, -246, 1.3],
    eyes: 'sweet',
    mouth: 'small',
  }),
  // Cloud, emblem and the small disc are part of the tail and turn with it. Its tassel points
  // right and downwards, as 0 degrees is up. The legs start at -110, above the body's lower edge,
  // which bends between -80 and -95, so the body covers their tops. The trunk stands in for a
  // mouth, and with its width of 50 comes near the left limit.
  pillow: (c) => ({
    tail: [
      190,
      -220,
      fan(206, -220, [100, 125, 150], 76, GOLD, GOLD_DEEP) +
        puff(130, -470) +
        at(130, -474, c.emblem(c.accent, IVORY), 0, 0.44) +
        disc(60, -410, 13, IVORY),
    ],
    feet: each([-70, 10, 90, 160], (x, i) => line(`M${x},-110V-26`, i % 2 ? c.main : c.mainDark, 52)),
    body:
      fill('M-130,-350Q40,-310 220,-350Q190,-220 220,-80Q40,-110 -130,-80Z', c.under) +
      fill('M-20,-332Q40,-326 110,-334V-94Q40,-98 -20,-94Z', c.main) +
      line('M-20,-330V-96M110,-332V-96', GOLD, 9) +
      at(46, -214, c.emblem(GOLD, c.main), 0, 0.9),
    head: [
      -80,
      -230,
      each([-170, -40], (x) => disc(x, -390, 36, c.main) + disc(x, -390, 19, c.under)) +
        ball(-106, -286, 120, 112, c.main) +
        line('M-140,-240C-190,-180 -240,-180 -238,-250', lit(c.main, 0.25), 50),
    ],
    face: [-112, -304, 1.1],
    eyes: 'weary',
  }),
  // The toes are not mirrored, since both feet point left: from each leg they go 76 to the left
  // and 20 to the right, so the left foot ends at -36 and the right one begins at -20. The cloud
  // follows the lightning to cover its upper end. The beak is in the head, so no mouth is named.
  drum: (c) => ({
    tail: [
      140,
      -220,
      fan(130, -220, [40, 64, 88], 130, c.main, c.mainDark) +
        fill('M190,-620L130,-510H176L146,-410L246,-540H198L240,-620Z', GOLD) +
        puff(196, -630, '#B9A6CF'),
    ],
    feet: each([-56, 56], (x) => line(`M${x},-90V-20`, FLAME, 18) + fill(`M${x + 20},-30V0H${x - 76}Z`, FLAME)),
    body:
      folded('M0,-320H130C180,-250 180,-150 130,-80H0Z', RED) +
      oval(0, -320, 132, 30, IVORY) +
      studs([-120, -72, -24, 24, 72, 120], -276, 9) +
      studs([-110, -66, -22, 22, 66, 110], -104, 9) +
      at(0, -190, c.emblem(GOLD, RED), 0, 0.95),
    head: [
      -10,
      -330,
      fan(-20, -520, [-10, 20, 50], 76, c.main, c.mainDark) +
        ball(-24, -430, 112, 106, lit(c.main, 0.3)) +
        oval(-86, -372, 62, 18, dark(FLAME, 0.2), -8) +
        oval(-96, -394, 82, 24, FLAME, -4),
    ],
    front: [
      -140,
      -250,
      line('M-200,-230L-236,-350', TIMBER, 13) +
        disc(-238, -360, 22, IVORY) +
        fan(-130, -250, [-110, -88, -66], 116, c.main, lit(c.main, 0.3)),
    ],
    face: [-34, -454, 1.05],
    eyes: 'sweet',
  }),
  // The jar counts as feet and stays still while the dragon breathes. Its rim is in the body
  // instead, and last there: the body is laid over the feet, so a rim drawn with the jar would
  // vanish behind the neck. The middle drop hangs 24 lower than its neighbours, through i % 2.
  jar: (c) => ({
    tail: [
      120,
      -220,
      line('M100,-220Q230,-230 206,-350', lit(c.main, 0.25), 30) +
        fan(206, -340, [-34, 0, 34], 90, c.under, GOLD) +
        puff(180, -590) +
        each([150, 186, 220], (x, i) => drip(x, -524 + (i % 2) * 24, 0.45, WATER)),
    ],
    feet:
      folded('M0,-230H140C200,-170 170,-60 110,0H0Z', IVORY) +
      at(0, -104, c.emblem('#33508A', IVORY), 0, 1.3) +
      line('M-104,-14H104', '#33508A', 14),
    body:
      line('M10,-250C90,-320 30,-380 -30,-420', lit(c.main, 0.25), 92) +
      line('M-14,-250C50,-310 10,-350 -40,-384', c.trim, 30) +
      line('M-146,-226H146', '#33508A', 30),
    head: [
      -30,
      -400,
      antlers(-44, -560) +
        fan(10, -480, [40, 70, 100, 130], 136, c.under, GOLD) +
        ball(-50, -490, 118, 96, lit(c.main, 0.25)) +
        oval(-96, -436, 84, 44, c.trim) +
        disc(-140, -450, 6, INK) +
        disc(-100, -452, 6, INK) +
        line('M-146,-424Q-100,-402 -56,-426', INK, 5) +
        line('M-172,-440C-240,-460 -210,-380 -256,-384', GOLD, 7),
    ],
    front: arm([-20, -300], [-90, -270], [-126, -306], lit(c.main, 0.25), 28, GOLD),
    face: [-62, -510, 1.05],
    eyes: 'sweet',
  }),
  // Three legs stand with the plinth in feet, and the raised fourth is the front limb. The
  // standing ones begin at -220, behind the body, and their paws end at -102 + 12 = -90, just on
  // top of the plinth. The raised paw ends at -118, which leaves 28 of air beneath it.
  paperweight: (c) => ({
    tail: [160, -270, flame(200, -340, 1, 24)],
    feet:
      fill('M-250,0L-226,-26H256L236,0Z', IVORY) +
      folded('M0,-90H200L214,-26H0Z', TIMBER) +
      line('M-186,-58H186', GOLD, 6) +
      each([-30, 90, 150], (x) => line(`M${x},-220V-116`, c.mainDark, 42) + line(`M${x - 14},-102h24`, GOLD, 24)),
    body:
      ball(44, -260, 150, 92, lit(c.main, 0.25)) +
      each(
        [
          [20, -290],
          [70, -296],
          [120, -286],
          [44, -250],
          [96, -250],
        ],
        (x, y) => line(`M${x - 18},${y}q18,28 36,0`, GOLD, 6),
      ),
    head: [
      -60,
      -320,
      antlers(-76, -510) +
        fan(-30, -420, [30, 60, 90, 120, 150], 140, RED, FLAME) +
        ball(-80, -430, 112, 100, lit(c.main, 0.25)) +
        fan(-100, -350, [160, 190], 66, RED, FLAME) +
        oval(-100, -378, 62, 38, c.trim) +
        oval(-104, -398, 16, 10, c.mainDark) +
        at(-86, -500, c.emblem(GOLD, c.main), 0, 0.4),
    ],
    front: [-70, -240, line('M-70,-240L-140,-200L-136,-150', lit(c.main, 0.25), 42) + line('M-150,-130h26', GOLD, 24)],
    face: [-94, -440, 1.1],
    eyes: 'sweet',
    mouth: 'small',
  }),
  // Each blade is drawn hanging from its own zero point, so that its turn swings it about the
  // rivet at (40, -290), also the point where the tail turns. At -52 degrees a blade 270 long ends
  // near (253, -124), still within the width allowed. The rivet is in the body to cover that
  // joint. The wings are the handles; they are written as raw ellipses because oval fills its
  // shape and these must be open rings.
  scissors: (c) => ({
    tail: [
      40,
      -290,
      at(
        40,
        -290,
        each([-16, -52], (turn, i) =>
          at(
            0,
            0,
            fill('M-28,0C-36,120 -16,210 0,270C20,200 34,100 28,0Z', i ? '#B9B4BE' : '#E9E4DC') +
              line('M0,30V220', '#8F9296', 4),
            turn,
          ),
        ),
      ),
    ],
    rear: [
      30,
      -420,
      line('M30,-400L110,-510', GOLD_DEEP, 24) +
        at(156, -570, `<ellipse rx="52" ry="84" fill="none" stroke="${dark(RED, 0.2)}" stroke-width="28"/>`, 38),
    ],
    body:
      at(-10, -370, ball(0, 0, 100, 130, c.main) + oval(-30, 20, 56, 92, IVORY), -30) +
      disc(44, -292, 22, GOLD) +
      line('M34,-292h20', GOLD_DEEP, 6),
    head: [
      -60,
      -440,
      ball(-84, -510, 104, 94, lit(c.main, 0.15)) +
        oval(-104, -450, 56, 30, RED) +
        fill('M-110,-496L-216,-474L-110,-458Z', GOLD),
    ],
    front: [
      20,
      -380,
      line('M20,-370L110,-390', GOLD, 24) +
        at(180, -404, `<ellipse rx="46" ry="72" fill="none" stroke="${RED}" stroke-width="28"/>`, 78),
    ],
    face: [-94, -526, 1],
    eyes: 'sweet',
  }),
}
