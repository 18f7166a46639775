// Those at the ends of the chapters who are not people.
import {
  around,
  at,
  crescent,
  dark,
  disc,
  each,
  fill,
  GOLD,
  GOLD_DEEP,
  INK,
  IVORY,
  JADE,
  line,
  lit,
  RED,
} from '../paper'
import { shell } from './foes'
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
 * Seven scalloped waves. Each is four half discs on one base line, painted from radius 70 down to
 * 16 so that the smaller ones stay visible, in turns of the given colour and WATER. The three at
 * the back come first and are overlapped by the four in front, whose base lies at -20 + 20 = 0,
 * the ground. Neighbours stand about 130 apart and are 140 wide, which leaves no gap between them.
 */
const waves = (colour: string) =>
  each(
    [
      [-130, -66],
      [0, -76],
      [130, -66],
      [-196, -20],
      [-66, -20],
      [66, -20],
      [196, -20],
    ],
    (x, y) =>
      at(
        x,
        y + 20,
        each([70, 52, 34, 16], (r, i) => fill(`M${-r},0A${r},${r} 0 0 1 ${r},0Z`, i % 2 ? WATER : colour)),
      ),
  )

/**
 * Drawn about its own origin, so that size scales it in place: the wall reaches from 50 above to
 * 20 below. At size 0.7 that is 35 above and 14 below the given y.
 */
const hut = (x: number, y: number, size: number) =>
  at(
    x,
    y,
    fill('M-36,-50H36V20H-36Z', IVORY) +
      fill('M-11,-30H11V0H-11Z', FLAME) +
      folded('M0,-96Q24,-60 62,-54L50,-42H0Z', '#33508A'),
    0,
    size,
  )

/**
 * Each entry turns a set of colours into the parts of one body. Points are counted from the middle
 * of the feet: y 0 is the ground and up is negative. Tail, rear, head and front begin with the
 * point they turn about, in these same coordinates; changing it moves the joint and not the
 * drawing. The third number of a face is its size. Without a hand, a wished prop is not drawn.
 */
export const BOSSES: Record<string, Form> = {
  // There are no feet: the waves end the figure, and they are added after the robe so that they
  // cover its hem at -50. In the head the dark hair has to follow the ball. Its top edge reaches
  // about -629, just over the ball's top at -616, and its jagged lower edge falls over the
  // forehead.
  drowned: (c) => ({
    tail: [0, -560, fill('M-130,-560C-170,-400 -200,-300 -170,-160H190C220,-300 170,-420 130,-560Z', '#26203A')],
    rear: arm([100, -340], [220, -300], [206, -170], dark(WATER, 0.2), 40),
    body:
      folded('M0,-420H100C130,-300 140,-180 150,-50H0Z', c.main) +
      line('M-60,-400L30,-250M60,-400L0,-304', c.trim, 16) +
      waves(c.mainDark),
    head: [
      0,
      -400,
      ball(-6, -500, 118, 116, '#BFDCD8') +
        fill(
          'M-136,-420C-170,-700 170,-700 134,-410L104,-480L90,-440L74,-540L30,-570L6,-520L-20,-574L-84,-544L-100,-460L-112,-490Z',
          '#26203A',
        ) +
        line('M70,-610C130,-560 100,-480 140,-400', JADE, 14) +
        oval(-30, -634, 90, 20, JADE, -10) +
        at(-40, -672, c.emblem(WATER, c.main), 0, 0.6) +
        drip(-140, -370, 0.7, WATER),
    ],
    front: [
      -100,
      -350,
      line('M-100,-350Q-210,-300 -214,-410', '#BFDCD8', 40) +
        fan(-214, -410, [-34, -16, 2, 22, 56], 92, '#BFDCD8', '#BFDCD8') +
        disc(-214, -430, 30, '#BFDCD8') +
        disc(-214, -436, 17, GOLD),
    ],
    face: [-12, -492, 1.1],
    eyes: 'weary',
    mouth: 'fangs',
  }),
  // The tub is given as the feet, because feet are painted before the body and the lobes of the
  // body must run down over its rim at -220. The two hoops are fitted to the slanting side by
  // hand: it is about 160 from the middle at y -150 and 146 at y -44, and the hoops end at 158 and
  // 144. Reshaping the tub means refitting them.
  paste: (c) => ({
    rear: [
      130,
      -380,
      line('M130,-380Q220,-370 210,-290', c.main, 50) +
        at(206, -230, fill('M-50,-50H56L40,70H-40Z', IVORY) + line('M-24,-16H28M-24,14H24M-24,42H10', c.under, 8), 8),
    ],
    feet: folded('M0,-220H170L140,0H0Z', TIMBER) + line('M-158,-150H158M-144,-44H144', GOLD_DEEP, 16),
    body:
      fill(
        'M-110,-560C-190,-440 -200,-320 -186,-210C-190,-130 -140,-130 -136,-190C-110,-200 -100,-180 -96,-110C-90,-70 -50,-70 -46,-120C-40,-210 20,-200 30,-160C44,-130 74,-140 80,-190C110,-200 120,-170 130,-130C150,-100 184,-130 186,-220C200,-340 180,-450 110,-560Z',
        lit(c.main, 0.14),
      ) +
      crescent(130, -480, 150, -220, -22, 18, c.mainDark) +
      at(70, -280, fill('M-36,-28H36V28H-36Z', c.trim), 18) +
      at(-90, -270, fill('M-26,-22H26V22H-26Z', c.trim), -14),
    head: [
      0,
      -500,
      pair(oval(170, -590, 70, 20, INK, -10)) +
        folded('M0,-690H60L76,-610H116L130,-536H0Z', INK) +
        line('M-126,-546H126', GOLD, 12) +
        disc(0, -600, 18, RED),
    ],
    front: arm([-150, -380], [-190, -310], [-216, -360], lit(c.main, 0.14), 48),
    hand: [-216, -360],
    face: [-16, -446, 1.45],
    eyes: 'cross',
    mouth: 'fangs',
  }),
  // The three rounds of the body share their height and get narrower and lighter, 200, 150 and 84
  // from the middle, which gives the look of ribs. The strands below spread as they fall: for x 40
  // one starts at 20 and ends at 60. The jagged ink shape with its red stroke is part of the body
  // and not of the face, so no mood changes it.
  lantern: (c) => ({
    tail: [
      0,
      -300,
      each(
        [
          [-220, -130],
          [-150, -70],
          [220, -130],
          [150, -70],
          [226, -250],
        ],
        (x, y) => flame(x, y, 0.5, 0, JADE),
      ),
    ],
    rear: arm([170, -420], [250, -420], [236, -500], INK, 22),
    feet: each([-40, -20, 0, 20, 40], (x) => line(`M${x / 2},-190Q${x},-100 ${x * 1.5},-14`, RED, 15)),
    body:
      flame(0, -620, 0.9, 0, JADE) +
      ball(0, -400, 200, 186, c.main) +
      oval(-8, -400, 150, 180, lit(c.main, 0.3)) +
      oval(-8, -400, 84, 178, lit(c.main, 0.55)) +
      folded('M0,-616H90L104,-566H0ZM0,-232H104L90,-180H0Z', INK) +
      studs([-60, -20, 20, 60], -590) +
      studs([-60, -20, 20, 60], -206) +
      fill('M-130,-350L-90,-326L-60,-346L-24,-320L10,-346L44,-322L76,-346L116,-354C80,-240 -90,-240 -130,-350Z', INK) +
      line('M-10,-280Q-20,-220 -70,-200', RED, 40),
    front: arm([-180, -400], [-250, -380], [-240, -470], INK, 22),
    face: [-12, -440, 1.7],
    eyes: 'cross',
  }),
  // The hand point is not the middle of the fist but 60 above it, at -400 instead of -340. It also
  // sets the length of a pole: 400 / 450 makes it about 0.89 of its drawn size.
  statue: (c) => ({
    rear: [150, -400, ball(200, -290, 52, 100, c.mainDark) + ball(206, -196, 48, 44, c.main)],
    feet: legs(86, 160, c.mainDark, 80),
    body:
      folded('M0,-460H150L120,-260L170,-120H0Z', c.main) +
      each([-210, -164], (y) => line(`M-134,${y}H134`, dark(c.main, 0.45), 6)) +
      line('M-120,-262H120', c.under, 36) +
      at(0, -262, c.emblem(GOLD, c.under), 0, 0.8) +
      disc(0, -346, 56, c.under) +
      at(0, -346, c.emblem(c.trim, c.under), 0, 0.8) +
      pair(fill('M110,-470L210,-460L250,-370L140,-380Z', c.mainDark)) +
      oval(180, -464, 56, 18, c.accent, 14) +
      line('M120,-250L90,-200L110,-160', INK, 5),
    head: [
      0,
      -450,
      folded('M0,-590H96V-460L50,-400L0,-380Z', lit(c.main, 0.3)) +
        folded('M0,-670C70,-670 110,-630 116,-580L150,-470H100L90,-560L0,-546Z', c.mainDark) +
        fan(0, -664, [-50, -16, 16, 50], 66, c.accent, JADE) +
        pair(fill('M0,-482Q50,-492 80,-440Q30,-440 0,-462Z', c.under)),
    ],
    front: [
      -160,
      -400,
      line('M-160,-380L-170,-300L-214,-330', c.main, 70) + ball(-220, -340, 44, 42, lit(c.main, 0.3)),
    ],
    hand: [-220, -400],
    face: [-4, -522, 1.05],
    eyes: 'cross',
  }),
  // The oven is the feet and ends at -290, the body reaches down to -270, and the gold belt, 26
  // wide about -270, covers that lower edge. The upright joints of the bricks are shifted from
  // course to course, at 110, 150 and 120 from the middle.
  kiln: (c) => ({
    tail: [0, -420, flame(110, -500, 1.7, 34) + flame(-110, -500, 1.7, -34)],
    rear: [100, -340, line('M90,-350Q200,-300 216,-390', FLAME, 40) + flame(216, -420, 0.7)],
    feet:
      folded('M0,-290C150,-290 220,-160 230,0H0Z', '#A8553C') +
      line(
        'M-180,-170H180M-214,-86H214M-110,-170V-240M110,-170V-240M-150,-86V-170M150,-86V-170M-120,-6V-86M120,-6V-86',
        '#6B2F2A',
        7,
      ) +
      fill('M-76,0V-90C-76,-190 76,-190 76,-90V0Z', INK) +
      flame(0, -48, 1.05),
    body:
      folded('M0,-420H70C120,-380 100,-320 120,-270H0Z', FLAME) +
      line('M-124,-270H124', GOLD, 26) +
      at(0, -340, c.emblem(c.main, GOLD), 0, 0.7),
    head: [
      0,
      -410,
      flame(0, -510, 2.1, 0, c.main) +
        ball(-4, -484, 92, 88, '#F6D488') +
        at(-6, -546, c.emblem(RED, GOLD), 0, 0.3) +
        pair(drip(104, -430, 0.6, GOLD)),
    ],
    front: [-90, -350, line('M-90,-350Q-200,-300 -216,-390', FLAME, 40) + flame(-216, -420, 0.7)],
    face: [-8, -494, 0.95],
    eyes: 'weary',
    mouth: 'gasp',
  }),
  // The head is drawn about x 0 and then moved by -40 as a whole. That way the paired feelers and
  // jaws mirror about the middle of the head and not of the figure; face x -46 follows the same
  // shift. The abdomen is likewise drawn about its own middle before it is turned by 24. Its
  // stripes reach 92 up and down, inside the round, which is still about 96 high at x 50.
  ant: (c) => ({
    tail: [
      40,
      -220,
      at(
        140,
        -170,
        ball(0, 0, 130, 104, c.main) + each([-50, 0, 50], (x) => crescent(x, -92, x, 92, -22, 12, c.under)),
        24,
      ),
    ],
    rear: [10, -380, fan(10, -370, [44, 70], 270, '#DCE9EC', WATER)],
    feet: line('M-30,-230L-140,-150L-150,-10h-30M0,-220L-50,-120L-40,-10h-30M20,-220L70,-90L110,-10h30', c.under, 18),
    body:
      ball(0, -240, 62, 56, c.under) +
      ball(-24, -340, 78, 80, c.main) +
      fan(-30, -410, [110, 145, 180, 215, 250], 104, IVORY, c.trim),
    head: [
      -30,
      -410,
      at(
        -40,
        0,
        pair(
          line('M60,-570Q90,-690 160,-640', c.under, 11) +
            disc(160, -640, 17, GOLD) +
            fill('M56,-440C70,-390 40,-364 10,-362C30,-384 26,-410 16,-420Z', c.under),
        ) +
          ball(0, -504, 122, 96, c.main) +
          folded('M0,-690L24,-630L62,-664L54,-580H0Z', GOLD) +
          disc(0, -610, 13, RED),
      ),
    ],
    front: arm([-80, -330], [-160, -270], [-212, -330], c.under, 18),
    hand: [-212, -330],
    face: [-46, -510, 1.3],
    eyes: 'cross',
  }),
  // Only two legs are feet; the near one is the front part, with a joint of its own. The head is
  // drawn about 0,0 and placed at -70,-430, while its joint and the face are in figure
  // coordinates. The tufts of the mane start 120 from the centre, within the ball of 146 by 132
  // painted over them, so their roots never show.
  horned: (c) => ({
    tail: [170, -300, flame(206, -380, 1.1, 20)],
    feet: each(
      [20, 170],
      (x) => line(`M${x},-200V-36`, c.mainDark, 70) + fan(x - 10, -16, [-96, -76], 64, IVORY, IVORY),
    ),
    body:
      ball(60, -270, 190, 140, c.main) +
      each([60, 120, 180], (x) => crescent(x, -380 + x / 5, x + 10, -220, -14, 12, GOLD)),
    head: [
      -60,
      -300,
      at(
        -70,
        -430,
        around(12, fill('M-44,-120L0,-190L44,-120Z', c.accent)) +
          pair(fill('M40,-100C120,-110 130,-180 96,-256C200,-190 190,-70 90,-50Z', RED)) +
          ball(0, 0, 146, 132, c.main) +
          oval(-8, 74, 104, 52, INK) +
          each([-70, -24, 22], (x) => disc(x - 20, 104, 32, IVORY)) +
          pair(fill('M40,30L80,40L60,86Z', IVORY)) +
          oval(-8, 16, 34, 20, GOLD),
      ),
    ],
    front: [-80, -230, line('M-80,-220L-110,-36', c.main, 76) + fan(-120, -16, [-96, -76], 70, IVORY, IVORY)],
    face: [-78, -468, 1.4],
    eyes: 'cross',
  }),
  // The mane works by the same overlap: tufts start at 100 and the ball reaches at least 124. Both
  // ears are added between mane and ball, so the ball hides where they begin.
  shaggy: (c) => ({
    tail: [
      120,
      -120,
      fan(120, -110, [44, 30, 16, 4], 190, '#B9B4BE', c.main) + fan(170, -250, [18, 6, -6], 250, c.main, '#B9B4BE'),
    ],
    feet: legs(90, 110, '#B9B4BE', 74),
    body:
      ball(0, -250, 170, 180, c.main) +
      each([-300, -220], (y) => fan(-10, y, [130, 155, 180, 205, 230], 150, c.under, c.main)),
    head: [
      -20,
      -360,
      at(
        -30,
        -470,
        around(14, fill('M-36,-100L10,-176L36,-100Z', '#B9B4BE')) +
          pair(fill('M50,-100L124,-200L130,-60Z', c.main) + fill('M84,-100L116,-156L118,-84Z', c.trim)) +
          ball(0, 0, 134, 124, c.main) +
          oval(-6, 10, 104, 84, lit(c.accent, 0.3)) +
          folded('M0,-130L50,-64H0Z', JADE) +
          oval(-6, 18, 20, 12, INK),
      ),
    ],
    front: [
      -130,
      -330,
      line('M-130,-320Q-220,-250 -196,-110', c.main, 80) + fan(-196, -90, [150, 180, 210], 76, GOLD, GOLD),
    ],
    face: [-36, -482, 1.3],
    eyes: 'cross',
    mouth: 'fangs',
  }),
  // Paint order puts the huts around the shell: the first two are added before it and stand
  // behind, the last two after it and stand in front. Tail, rear and front are not given, so their
  // joints all fall back to the face.
  conch: (c) => ({
    feet: waves(c.main),
    body:
      hut(-20, -470, 1) +
      hut(70, -566, 0.85) +
      at(40, -290, shell(c.trim, BLUSH), -12, 1.18) +
      hut(190, -370, 0.9) +
      hut(100, -430, 0.7) +
      fill('M-230,-70C-200,-200 100,-190 250,-70Q0,-30 -230,-70Z', c.under),
    head: [
      -120,
      -120,
      line('M-170,-300L-206,-420M-100,-300L-84,-420', c.under, 20) +
        disc(-206, -426, 22, GOLD) +
        disc(-84, -426, 22, GOLD) +
        ball(-134, -220, 122, 130, c.under) +
        shine(-226, -270, -170, -326) +
        drip(-200, -90, 0.8, JADE),
    ],
    face: [-144, -240, 1.3],
    eyes: 'cross',
    mouth: 'frown',
  }),
}
