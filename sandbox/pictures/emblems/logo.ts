/*
 * Draws one symbol from a fixed set on a coloured gradient square. The exported function takes a
 * symbol and a ground from the picture's random source, then paints inside the callback of
 * onSquare, which supplies the scale of 1000 units. A symbol is up to three path strings, painted
 * as a shadow first and then tone by tone. Since they are used both separately and joined, each
 * string must make sense alone and after another one.
 */
import { darker } from '../draw/colour'
import { oval, type Picture } from '../draw/picture'
import { onSquare } from './badge'

/** Lines of a symbol in white, and of its parts in a second and a third tone. */
interface Symbol {
  /**
   * The only required part; a symbol without the other two is still complete.
   */
  white: string
  tint?: string
  accent?: string
}

/**
 * Each subpath starts with an absolute M, so the strings can be joined without shifting. Holes
 * depend on direction: the floor plan's outer square runs clockwise and its inner one the other
 * way, which leaves the middle open under SVG's default fill rule.
 */
const symbols: readonly Symbol[] = [
  // a floor plan
  {
    white: 'M240 240H760V760H240zM300 300V700H700V300z',
    tint: 'M300 470H520V530H300zM460 530H520V600H460zM580 300H640V520H580z',
    accent: 'M580 640H700V700H580z',
  },
  // a hammer
  {
    white: 'M300 250Q300 220 330 220H600Q700 230 740 340Q660 300 600 310V400H330Q300 400 300 370z',
    tint: 'M410 400H500L520 780Q520 810 455 810Q390 810 390 780z',
  },
  // a sofa
  {
    white: 'M290 320Q290 270 340 270H660Q710 270 710 320V470Q660 480 650 540H350Q340 480 290 470z',
    tint: 'M200 530Q200 480 250 480Q300 480 300 530V600H700V530Q700 480 750 480Q800 480 800 530V690Q800 720 770 720H230Q200 720 200 690z',
    accent: 'M270 720H330V780H270zM670 720H730V780H670z',
  },
  // a plant
  {
    white:
      'M500 560Q480 400 330 350Q220 330 210 340Q230 520 380 560zM500 540Q500 330 660 250Q770 210 790 220Q790 420 640 510z',
    tint: 'M475 480H525V660H475z',
    accent: 'M330 640H670L630 810H370z',
  },
  // a roof
  {
    white: 'M500 210L840 500Q850 530 820 540H180Q150 530 160 500z',
    tint: 'M260 560H740V780H260z',
    accent: 'M440 620Q440 600 460 600H540Q560 600 560 620V780H440z',
  },
  // a coin
  {
    white: oval(500, 500, 300),
    tint: oval(500, 500, 235),
    accent:
      'M380 350L500 480L620 350L660 390L560 500H640V550H530V590H640V640H530V720H470V640H360V590H470V550H360V500H440L340 390z',
  },
  // a paint roller
  {
    white: 'M230 250H680V430H230z',
    tint: 'M700 310H780V560H530V620H480V510H730V360H700z',
    accent: 'M455 620H555V810H455z',
  },
  // a lamp
  { white: 'M390 240H610L740 520H260z', tint: 'M475 520H525V720H475z', accent: 'M360 720H640V780H360z' },
  // a speech bubble with a question
  {
    white:
      'M260 230H740Q810 230 810 300V590Q810 660 740 660H520L380 790V660H260Q190 660 190 590V300Q190 230 260 230z',
    accent: `${oval(350, 445, 42)}${oval(500, 445, 42)}${oval(650, 445, 42)}`,
  },
  // bricks
  {
    white: 'M210 300H480V420H210zM520 300H790V420H520zM210 580H480V700H210zM520 580H790V700H520z',
    tint: 'M210 440H330V560H210zM370 440H640V560H370zM680 440H790V560H680z',
  },
  // a flame
  {
    white:
      'M520 180Q560 330 680 430Q770 540 720 670Q660 810 500 820Q340 810 280 670Q240 540 340 430Q360 500 420 520Q400 330 520 180z',
    accent:
      'M510 480Q530 560 590 620Q620 690 580 740Q550 780 500 780Q440 780 415 730Q390 660 440 610Q470 640 490 630Q480 550 510 480z',
  },
  // a pencil and a ruler
  {
    white: 'M250 640L620 270L730 380L360 750L220 780z',
    tint: 'M650 240L690 200Q710 180 730 200L800 270Q820 290 800 310L760 350z',
    accent: 'M250 640L360 750L220 780z',
  },
  // a key
  {
    white: `${oval(360, 400, 160)}M455 500L520 440L790 710V790H700V730H640V670H590z`,
    accent: oval(340, 380, 55),
  },
  // a bathtub
  {
    white: 'M180 500H820V560Q820 720 680 740H320Q180 720 180 560z',
    tint: 'M260 500V320Q260 230 350 230Q430 230 440 310L385 320Q380 285 350 285Q315 285 315 320V500z',
    accent: 'M320 740H380V800H320zM620 740H680V800H620z',
  },
  // a tree beside a pond
  {
    white: `${oval(500, 370, 200, 190)}${oval(380, 440, 130, 120)}${oval(620, 440, 130, 120)}`,
    tint: 'M470 500H530V730H470z',
    accent: oval(500, 750, 280, 50),
  },
]

const grounds = [
  '#3f86f0',
  '#f2843c',
  '#35a57c',
  '#7a6ae0',
  '#e5605a',
  '#2f9fb5',
  '#c98a2e',
  '#4f6fae',
  '#d3608f',
  '#5f9a4c',
] as const

/** The emblem of a part of the forum: one clear symbol on a coloured ground. */
export function logo(picture: Picture) {
  const { random } = picture
  // Parts that a symbol lacks come out undefined and are skipped below.
  const { white, tint, accent } = random.cycle(symbols)
  const ground = random.cycle(grounds)
  // The gradient's second colour is derived from the first, so a ground needs a single entry in
  // the list.
  onSquare(picture, [ground, darker(ground, 0.2)], () => {
    // A faint disc centred towards the upper left. It reaches beyond the square, so only part of
    // its edge crosses the ground, like a soft sheen.
    picture.path(oval(250, 160, 420), '#ffffff', 'opacity=".08"')
    // The shadow is the whole symbol moved down by 18. The group has to be closed before the real
    // parts are painted, or they would take on its shift and its opacity of 0.18.
    picture.add('<g transform="translate(0 18)" opacity=".18">')
    // Joining the parts into one path gives the shadow an even tone where they overlap; missing
    // parts must become empty strings, or the word undefined would end up in the path.
    picture.path(white + (tint ?? '') + (accent ?? ''), '#16233d')
    picture.add('</g>')
    // The tint goes beneath the white, which hides it wherever they overlap.
    if (tint) picture.path(tint, '#ffffff', 'opacity=".72"')
    picture.path(white, '#ffffff')
    // The accent comes last because it may lie on the white, as the pencil's tip does: it repeats
    // the corner from 250, 640 to 360, 750 in another colour.
    if (accent) picture.path(accent, '#ffd98a')
  })
}
