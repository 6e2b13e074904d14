import type { Answers } from '../answer'

/** drapi/adv and what else serves advertisements. */
export const ads: Answers = {
  'drapi/adv/get_open_adv': ({ world }) => world.splash,
  'drapi/adv/get_open_list': ({ world }) => world.interstitials,
  'drapi/adv/adv': ({ world, text }) => world.ads.filter(({ type }) => String(type) === text('type')),
  'drapi/user/getuniadlist': ({ world }) => ({ data: world.adUnits }),
  'drapi/adv/click_census': () => ({}),
  'drapi/adv/click_pop_census': () => ({}),
  'drapi/weixin/get_infomation_ad_config': () => ({}),
}
