/*
 * Builds a portrait out of layers on a square of 1000 units. The exported function paints back
 * hair, shoulders, neck, ears and skull, then the features, then front hair and worn things. Cuts
 * of hair are path data in one table, while worn things are small painting functions in another,
 * and the face description picks from both by key. All paths share the same fixed head position,
 * so moving the skull means moving hair, features and extras with it. The layers rely on their
 * order to hide edges.
 */
import { darker, lighter } from '../draw/colour'
import { oval, type Picture } from '../draw/picture'

/**
 * The keys of the two tables below serve as the allowed values, so an added cut or extra can be
 * used here at once. A missing skin falls back to the same tone in both functions that read it;
 * the two defaults must stay equal, or nose and wrinkles would no longer match the head.
 */
export interface Face {
  hair: keyof typeof hairs
  shade: string
  skin?: string
  shirt: string
  /** Things worn on or around the face. */
  wears?: readonly (keyof typeof extras)[]
  old?: boolean
  child?: boolean
}

/**
 * Spans 300 to 700 across, with the chin at 725. The ears are centred on those two side edges.
 */
const SKULL = 'M300 440C300 250 700 250 700 440C700 620 620 725 500 725C380 725 300 620 300 440z'

interface Hair {
  /** What hangs behind the head, and what lies on it. */
  behind?: string
  front: string
}

/**
 * An open outline over the top of the head, from 288, 470 to 712, 470. A cut that uses it must add
 * the hairline back to the start and close the path.
 */
const CAP = 'M288 470C250 250 380 170 510 172C650 170 750 260 712 470'

/** Hair by its cut, as lines of a picture 1000 units wide. */
const hairs = {
  short: { front: `${CAP}C700 410 680 370 650 345C560 372 430 356 372 318C338 352 306 400 288 470z` },
  parted: { front: `${CAP}C704 400 672 350 600 300C520 360 400 392 330 392C306 410 296 440 288 470z` },
  quiff: {
    front:
      'M290 450C268 330 300 240 372 214C400 140 600 120 668 190C730 230 736 340 710 450C700 400 690 370 668 350C560 330 440 372 350 330C320 360 304 400 290 450z',
  },
  bob: {
    behind:
      'M500 165C290 165 246 320 250 500C250 620 262 690 300 730L700 730C738 690 750 620 750 500C754 320 710 165 500 165z',
    front:
      'M300 470C286 300 380 210 500 210C620 210 714 300 700 470C680 420 670 390 640 370C560 400 440 400 360 370C330 390 320 420 300 470z',
  },
  long: {
    behind:
      'M500 160C290 160 240 320 246 520C250 700 220 800 190 880L810 880C780 800 750 700 754 520C760 320 710 160 500 160z',
    front:
      'M296 500C280 300 380 205 500 205C620 205 720 300 704 500C690 400 640 330 540 290C480 350 360 380 330 400C310 430 304 460 296 500z',
  },
  bun: {
    behind:
      'M500 40C420 40 380 96 384 150C390 200 440 230 500 230C560 230 610 200 616 150C620 96 580 40 500 40z',
    front: `${CAP}C690 380 620 310 500 306C380 310 310 380 288 470z`,
  },
  tail: {
    behind:
      'M640 200C800 180 880 300 850 470C840 560 800 640 830 720C740 700 700 620 716 520C730 420 700 300 640 260z',
    front: `${CAP}C700 390 660 330 560 300C470 350 380 372 336 380C312 404 298 430 288 470z`,
  },
  buns: {
    behind:
      'M290 120C210 120 170 180 180 240C190 300 250 330 320 310L400 200C390 150 350 120 290 120zM710 120C790 120 830 180 820 240C810 300 750 330 680 310L600 200C610 150 650 120 710 120z',
    front:
      'M296 470C270 270 390 190 500 190C610 190 730 270 704 470C690 420 680 396 660 380C560 402 440 402 340 380C320 396 310 420 296 470z',
  },
  thin: {
    front:
      'M296 480C262 400 270 320 330 270C316 330 322 380 320 420C310 440 302 460 296 480zM704 480C738 400 730 320 670 270C684 330 678 380 680 420C690 440 698 460 704 480z',
  },
} satisfies Record<string, Hair>

/**
 * Every entry is called with the picture and the hair's shade; only the beard and the moustache
 * use the second argument, and the others simply ignore it.
 */
const extras = {
  glasses(picture: Picture) {
    picture.stroke(
      oval(418, 486, 66) + oval(582, 486, 66) + 'M484 476Q500 464 516 476M352 476L306 462M648 476L694 462',
      '#3b3f46',
      13,
    )
  },
  beard(picture: Picture, shade: string) {
    picture.path(
      'M322 560C330 700 400 790 500 790C600 790 670 700 678 560C640 620 600 590 500 590C400 590 360 620 322 560z',
      shade,
    )
    // The beard is painted over the mouth drawn with the features, so it brings its own.
    picture.path('M430 628Q500 676 570 628Q500 650 430 628z', '#b9584c')
  },
  moustache(picture: Picture, shade: string) {
    picture.path(
      'M500 588C460 570 420 590 400 626C440 622 480 624 500 608C520 624 560 622 600 626C580 590 540 570 500 588z',
      shade,
    )
  },
  straw(picture: Picture) {
    picture.path('M90 330C200 250 800 250 910 330C800 400 200 400 90 330z', '#d6b06a')
    picture.path('M290 310C290 130 400 90 500 90C600 90 710 130 710 310C600 350 400 350 290 310z', '#ecca88')
    picture.path('M288 268C400 306 600 306 712 268L712 312C600 352 400 352 288 312z', '#c4553f')
  },
  helmet(picture: Picture) {
    picture.path('M262 350C250 170 380 100 500 100C620 100 750 170 738 350z', '#f2bd36')
    picture.path('M450 102C470 92 530 92 550 102L562 350L438 350z', '#ffd566')
    // The brim comes last to cover the straight lower edge of the shell and its ridge at 350.
    picture.path('M232 340Q500 290 768 340Q772 392 740 390Q500 346 260 390Q228 392 232 340z', '#dea022')
  },
  cap(picture: Picture) {
    picture.path('M276 360C262 190 380 140 500 140C620 140 738 190 724 360z', '#3f6f8f')
    picture.path(
      'M276 352C420 310 640 310 724 352C800 360 860 384 880 410C760 420 500 380 276 392z',
      '#2f5873',
    )
  },
  scarf(picture: Picture) {
    picture.path(
      'M330 740C420 800 580 800 670 740C720 770 720 840 670 860C560 900 440 900 330 860C280 840 280 770 330 740z',
      '#c4553f',
    )
  },
  band(picture: Picture) {
    picture.path('M292 356C380 270 620 270 708 356L704 300C620 210 380 210 296 300z', '#e2a93f')
  },
}

const INK = '#35302f'

function features(picture: Picture, { skin = '#f3c9a4', old, child, shade }: Face) {
  const blush = child ? 0.5 : 0.32
  picture.path(oval(372, 574, 52, 34) + oval(628, 574, 52, 34), '#ea7f6a', `opacity="${blush}"`)
  // A child gets larger eyes, 27 by 31 instead of 21 by 26, around the same centres, so the
  // highlights fit both.
  picture.path(
    oval(418, 488, child ? 27 : 21, child ? 31 : 26) + oval(582, 488, child ? 27 : 21, child ? 31 : 26),
    INK,
  )
  picture.path(oval(426, 478, 7) + oval(590, 478, 7), '#ffffff')
  // Brows follow the hair's shade, but turn lighter instead of darker with age.
  const brow = old ? lighter(shade, 0.1) : darker(shade, 0.1)
  picture.stroke('M376 426Q416 404 456 422M544 422Q584 404 624 426', brow, 15)
  picture.stroke('M496 520Q478 566 512 566', darker(skin, 0.24), 11)
  // The dark mouth goes first and the teeth are laid inside its upper edge.
  picture.path('M424 618Q500 640 576 618Q560 686 500 686Q440 686 424 618z', '#a8443d')
  picture.path('M440 624Q500 640 560 624Q556 644 500 646Q444 644 440 624z', '#ffffff')
  if (old)
    picture.stroke(
      'M338 520Q352 530 356 546M662 520Q648 530 644 546M420 350Q500 336 580 350',
      darker(skin, 0.18),
      9,
    )
}

/** Head and shoulders of somebody who smiles. */
export function portrait(picture: Picture, face: Face) {
  const { skin = '#f3c9a4', shade, shirt, hair, wears = [], child } = face
  // Some cuts have nothing behind the head. The wider type lets the field be read from all of them
  // and gives undefined for those.
  const { behind, front }: Hair = hairs[hair]
  // Only these three cover the top of the head; a band or a scarf does not count as a hat.
  const hat = wears.some((item) => item === 'straw' || item === 'helmet' || item === 'cap')
  if (behind) picture.path(behind, darker(shade, 0.15))
  // A child's shoulders span 200 to 800 and an adult's 90 to 910, while the head keeps its size,
  // so the head looks larger on a child.
  picture.path(
    child
      ? 'M200 1000C210 880 320 820 420 810L580 810C680 820 790 880 800 1000z'
      : 'M90 1000C100 870 260 806 400 792L600 792C740 806 900 870 910 1000z',
    picture.gradient([lighter(shirt, 0.1), darker(shirt, 0.12)]),
  )
  // The neck starts at 650, above the chin, and relies on the skull painted later to hide its top.
  // The collar line then follows its lower edge.
  picture.path('M420 650L580 650L584 800Q500 880 416 800z', darker(skin, 0.14))
  picture.stroke('M404 794Q500 900 596 794', darker(shirt, 0.22), 20)
  picture.path(oval(300, 490, 38, 54) + oval(700, 490, 38, 54), darker(skin, 0.07))
  picture.path(SKULL, picture.gradient([lighter(skin, 0.12), skin], 'right'))
  picture.path(
    'M610 290C720 360 720 560 610 690C690 650 700 560 700 440C700 370 670 310 610 290z',
    darker(skin, 0.25),
    'opacity=".18"',
  )
  features(picture, face)
  // Taken out of the loop below so that a scarf lies over the beard whatever the order of the
  // list.
  if (wears.includes('beard')) extras.beard(picture, shade)
  // Front hair is dropped only for buns under a hat; the buns behind the head still show. In other
  // cases it is painted before the hat, which then covers it.
  if (!hat || hair !== 'buns') picture.path(front, picture.gradient([lighter(shade, 0.14), shade]))
  // Later items in the list lie over earlier ones.
  for (const item of wears) if (item !== 'beard') extras[item](picture, shade)
}
