/*
 * Paints small emblems, two animal faces and several simple scenes, straight onto a picture. The
 * coordinates assume a square of 1000 units, so a caller has to set up that scale first, as
 * onSquare does. Each function takes a main colour and derives most of its shading from it, while
 * details such as eyes or doors keep fixed colours. Shapes are painted from back to front, so the
 * order of the calls decides what covers what.
 */
import { darker, lighter } from '../draw/colour'
import { oval, type Picture } from '../draw/picture'
import { foliage } from '../draw/plants'

const INK = '#3a3431'

export function catFace(picture: Picture, fur: string, marks: string) {
  // The ears come before the head, whose outline then hides their lower edges and the band that
  // joins them.
  picture.path('M210 420L236 150Q250 130 272 146L450 280L550 280L728 146Q750 130 764 150L790 420z', fur)
  picture.path('M262 340L278 216L370 288zM738 340L722 216L630 288z', '#eeb3a2')
  picture.path(
    'M500 250C300 250 180 380 180 540C180 720 320 820 500 820C680 820 820 720 820 540C820 380 700 250 500 250z',
    picture.gradient([lighter(fur, 0.15), fur]),
  )
  picture.path(
    'M440 256L460 400Q500 430 540 400L560 256Q500 240 440 256zM184 500Q260 520 300 560Q240 580 188 600zM816 500Q740 520 700 560Q760 580 812 600z',
    marks,
  )
  picture.path(oval(500, 690, 130, 100), lighter(fur, 0.62))
  picture.path(oval(360, 540, 50, 60) + oval(640, 540, 50, 60), INK)
  // Both highlights sit 18 right of and 24 above the centre of their eye. Shifting them the same
  // way, not mirrored, makes the light come from one side.
  picture.path(oval(378, 516, 17) + oval(658, 516, 17), '#ffffff')
  picture.path('M462 640Q500 626 538 640Q526 680 500 684Q474 680 462 640z', '#d8796b')
  picture.stroke('M500 684Q490 734 436 728M500 684Q510 734 564 728', INK, 13)
  picture.stroke('M300 660L160 630M300 700L170 720M700 660L840 630M700 700L830 720', lighter(INK, 0.45), 9)
}

export function dogFace(picture: Picture, fur: string) {
  picture.path(
    'M500 220C330 220 230 340 230 520C230 720 350 830 500 830C650 830 770 720 770 520C770 340 670 220 500 220z',
    picture.gradient([lighter(fur, 0.16), fur]),
  )
  // Unlike the cat's, these ears hang over the head and must follow it.
  picture.path(
    'M320 250C200 220 130 330 150 520C160 620 230 650 270 580C300 500 300 380 360 290zM680 250C800 220 870 330 850 520C840 620 770 650 730 580C700 500 700 380 640 290z',
    darker(fur, 0.32),
  )
  picture.path(
    'M470 230L530 230Q560 480 660 620C680 760 590 826 500 826C410 826 320 760 340 620Q440 480 470 230z',
    '#fbf4e8',
  )
  // Eyes and nose share one path because they have the same colour; the next call gives each of
  // the three its highlight.
  picture.path(oval(382, 500, 40, 48) + oval(618, 500, 40, 48) + oval(500, 610, 66, 48), INK)
  picture.path(oval(396, 482, 13) + oval(632, 482, 13) + oval(484, 594, 18, 10), '#ffffff')
  // The tongue goes down first so that the mouth line is drawn across its upper edge.
  picture.path('M440 700Q500 730 560 700Q560 790 500 790Q440 790 440 700z', '#dc7468')
  picture.stroke('M500 656L500 700M500 700Q460 740 410 706M500 700Q540 740 590 706', INK, 14)
}

export function cottageBadge(picture: Picture, roof: string) {
  picture.path(oval(700, 260, 80), '#fff3cf')
  foliage(
    picture,
    [
      [210, 640, 110, 130],
      [800, 660, 120, 120],
    ],
    '#5d8f63',
    40,
  )
  picture.path('M270 480L730 480L730 800L270 800z', picture.gradient(['#fffaf0', '#eadfcb']))
  // Painted after the walls, so its lower edge hides their top at 480.
  picture.path('M180 500L380 270Q500 250 620 270L820 500Q500 470 180 500z', roof)
  picture.stroke(
    'M300 470L420 280M400 466L460 276M500 464L500 272M600 466L540 276M700 470L580 280',
    darker(roof, 0.25),
    12,
  )
  picture.path('M440 800L440 620Q440 560 500 560Q560 560 560 620L560 800z', '#a3553a')
  picture.path('M315 560L400 560L400 650L315 650zM600 560L685 560L685 650L600 650z', '#7fa9bb')
  // The ground comes last and rises to 765 in the middle, which covers the feet of the walls and
  // the door at 800.
  picture.path('M0 790Q500 740 1000 790L1000 1000L0 1000z', '#7fa267')
}

export function leafBadge(picture: Picture, leaf: string) {
  picture.path('M500 860C250 740 230 420 500 140C770 420 750 740 500 860z', leaf)
  // The left half of the same outline, closed by a straight line from tip to base. If the leaf's
  // curve changes, this one must change with it.
  picture.path('M500 860C250 740 230 420 500 140z', lighter(leaf, 0.22))
  picture.stroke(
    'M500 250L500 920M500 420L390 340M500 420L610 340M500 560L370 470M500 560L630 470M500 700L390 620M500 700L610 620',
    '#ffffff',
    17,
    'opacity=".75"',
  )
}

/**
 * Three ranges follow the sun from far to near, going from the lightest shade to the darkest. They
 * run from -20 to 1020 so that no side edge shows within the square.
 */
export function hillsBadge(picture: Picture, hill: string) {
  picture.path(oval(650, 330, 110), '#fbe3a6')
  picture.path(
    'M-20 700Q180 380 360 560Q520 250 760 600Q900 520 1020 680L1020 1000L-20 1000z',
    lighter(hill, 0.4),
  )
  picture.path('M-20 800Q220 560 460 740Q700 560 1020 800L1020 1000L-20 1000z', lighter(hill, 0.12))
  picture.path('M-20 900Q300 760 600 880Q800 800 1020 900L1020 1000L-20 1000z', darker(hill, 0.15))
}

export function teaBadge(picture: Picture, glaze: string) {
  picture.stroke('M430 300Q480 240 430 180M560 300Q610 240 560 180', '#ffffff', 26, 'opacity=".75"')
  // The handle's ends at 700 and 660 lie inside the cup's outline, so the cup has to be painted
  // afterwards to hide them.
  picture.stroke('M700 480Q860 470 840 590Q820 690 660 690', darker(glaze, 0.12), 46)
  picture.path(
    'M250 420L750 420Q750 740 560 780L440 780Q250 740 250 420z',
    picture.gradient([lighter(glaze, 0.3), glaze, darker(glaze, 0.2)], 'right'),
  )
  // The rim spans 250 to 750, exactly the width of the cup's top. The tea is a smaller oval set 8
  // lower, which leaves the rim visible and gives depth.
  picture.path(oval(500, 420, 250, 62), lighter(glaze, 0.5))
  picture.path(oval(500, 428, 205, 44), '#b9773f')
  picture.path(oval(500, 830, 330, 44), darker(glaze, 0.35))
}

export function fruitBadge(picture: Picture, fruit: string) {
  picture.path(oval(500, 560, 310, 270), picture.gradient([lighter(fruit, 0.25), fruit, darker(fruit, 0.12)]))
  picture.path(oval(380, 470, 80, 46), '#ffffff', 'opacity=".4"')
  // The leaves overlap the fruit's top, and the stem is drawn last so that it rises from where
  // they meet.
  picture.path(
    'M500 330Q360 200 270 300Q330 390 470 360Q430 440 500 470Q570 440 530 360Q670 390 730 300Q640 200 500 330z',
    '#6d8f4e',
  )
  picture.stroke('M500 330Q510 240 560 190', '#7a5a42', 34)
}
