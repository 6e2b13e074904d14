import type { Review } from '../../../src/types/mall'

const said: [nickname: string, score: number, text: string, pictures: number, answer?: string][] = [
  ['半亩方塘边的老宋', 5, '图纸很细，瓦工一看就懂。', 2, '谢谢！开工有问题随时在群里喊我们。'],
  ['柿子红了', 5, '和图片一样，包得很严实。', 1],
  ['海边的红砖厝', 4, '不错，就是等了四天。', 0],
  ['泥巴匠小马', 3, '颜色比想的深一点。', 1, '每一窑颜色都不同，可以补几块浅的调一调。'],
  ['梯田上的云', 2, '少了两块，客服补了。', 0],
]

/** The first reviews of some goods, by their id. */
export const reviews = (): Record<number, Review[]> =>
  Object.fromEntries(
    [301, 302, 303, 307, 318].map((goods) => [
      goods,
      said.map(([nickname, product_score, comment, pictures, answer], place) => ({
        id: goods * 10 + place,
        nickname,
        avatar: `/api/pictures/avatar-${4 + place}-64x64.svg`,
        user_home: { region: '浙江' },
        product_score,
        star: product_score,
        add_time: Math.floor(Date.now() / 1000) - (place + 2) * 86400,
        comment,
        pics: Array.from(
          { length: pictures },
          (_, index) => `/api/pictures/village-${goods + index}-600x600.svg`,
        ),
        merchant_reply_content: answer,
      })),
    ]),
  )
