import { defineStore } from 'pinia'
import type { Config, Feature, LoginMethod, PayKind } from '@/types/config'
import type { Flag } from '@/types/common'
import { answerText, isRefused } from '@/util/envelope'
import { getAppBasicConfig, getChannelInitConfig } from '@/util/http/core'
import { getShowModal } from '@/util/navigation'
import { writeStored } from '@/util/storage'

/** What holds until the back-end's settings arrive, and for those that it doesn't send. */
const defaults = (): Config => ({
  community: {
    id: 0,
    forum_name: '版块',
    hot_on: 1,
    new_on: 1,
    read_census: 0,
    threshold: 10,
    user_name: '酋长',
  },
  forum_admin_one: '',
  forum_admin_two: '',
  invite_code: '11',
  invite_show: '1',
  login_page_logo: '',
  is_invite: 0,
  need_invite: 0,
  is_logo: true,
  logo: '',
  website_url: '',
  pay_set: [],
  pc_set: {},
  share_title: '',
  share_content: '',
  share_picture: '',
  share_suffix: '',
  forum_num_limit: 1,
  forum_content_limit: 500,
  forum_product_limit: 5,
  weibo_store_limit: '1',
  shop_phone: '',
  weixin: '',
  service_code: '',
  code_site: '0',
  tencent_video_app_id: '',
  tencent_video_is_open: true,
  xcx_video: 1,
  time: [],
  reason: [],
  url_link_white: [],
  user_popup: 1,
  video_title: '10',
  video_content: '500',
  video_product: '',
  video_size: '50',
  video_title_down: '',
  website_name: '',
  website_logo: '',
  website_introduce: '',
  feedback: '',
  business_cooperation: '',
  shop: 0,
  channel_edit_page_open: 0,
  channel_first_page_can_jump: 0,
  channel_first_page_open: 0,
  recommend_at: 0,
  login_set: {
    mobile: {},
    email: {},
    weixin: {},
    qy_weixin: {},
    mobile_password: {},
    mobile_onclick: {},
    dingding: {},
    apple_id: {},
    weixin_scaning: {},
  },
  open_list: [],
  first_setting: true,
  // Who may not be shown by real name isn't, not even before the settings are there.
  organization_set_data: { organization_show_nickname: 2, organization_show_post: 0 },
})

/** Whether a setting is the list or record that it should be: "" and [] stand for none. */
const fits = (known: unknown, sent: unknown) =>
  typeof known !== 'object' || (typeof sent === 'object' && Array.isArray(sent) === Array.isArray(known))

const bySign = (methods: LoginMethod[]) =>
  Object.fromEntries(methods.map((method) => [method.sign, method])) as Config['login_set']

/** The site's settings and the features that it has switched on. */
export const useInitStore = defineStore('init', {
  state: () => ({
    config: defaults(),
    /** the back-end's settings have come */
    isKnown: false,
  }),

  getters: {
    /** Which payment methods are on. */
    getPaySetting: ({ config }) =>
      Object.fromEntries(config.pay_set.map(({ type, status }) => [type, status])) as Partial<
        Record<PayKind, Flag>
      >,
    getXcxVideoSetting: ({ config }) => config.xcx_video,
    getHaveEmpower:
      ({ config }) =>
      (feature: Feature) =>
        config.open_list.includes(feature),
  },

  actions: {
    /** Lays settings over the present ones; records inside them are replaced whole. */
    setInitConfig(settings: Partial<Config>) {
      // The record stays the same one: screens that are open hold it.
      Object.assign(this.config, settings)
    },
    setUserPopup(on: Flag) {
      this.config.user_popup = on
    },
    setUserRecommendOpen(on: Flag) {
      this.config.user_recommend_open = on
    },

    /** Whether all these features are on; says that they are under maintenance when not. */
    getHaveEmpowerModal(features: Feature | Feature[]): boolean {
      // Nothing is under maintenance because its switch got lost: then the back-end says itself what it won't do.
      const on = !this.isKnown || [features].flat().every((feature) => this.getHaveEmpower(feature))
      if (!on) void getShowModal()
      return on
    },

    /** Fetches the settings; fails, and leaves the present ones, when the back-end refuses them. */
    async updateInitConfig() {
      const { data: answer } = await getAppBasicConfig()
      if (isRefused(answer) || !answer.data) throw new Error(answerText(answer))
      const { data: sent } = answer
      writeStored('common_config', JSON.stringify(sent))
      writeStored('thirdPartyAccessSwitch', Number(sent.website_connect_open) || 0)
      writeStored('thirdPartyLoginUrl', sent.website_connect_login_page ?? '')
      const { login_set } = sent
      const settings = Array.isArray(login_set) ? { ...sent, login_set: bySign(login_set) } : sent
      const known = defaults()
      const usable: Partial<Config> = Object.fromEntries(
        Object.entries(settings).filter(([name, setting]) => fits(known[name as keyof Config], setting)),
      )
      // Many texts are built around this word.
      if (usable.community) usable.community.forum_name ||= known.community.forum_name
      this.setInitConfig({ organization_set_data: undefined, ...usable })
      this.isKnown = true
    },

    async updateChannelConfig() {
      const { data: answer } = await getChannelInitConfig()
      if (isRefused(answer)) return
      const { data } = answer
      this.setInitConfig({
        channel_edit_page_open: Number(data.channel_edit_page_open),
        channel_first_page_can_jump: Number(data.channel_first_page_can_jump),
        channel_first_page_open: Number(data.channel_first_page_open),
        recommend_at: Number(data.recommend_at),
      })
    },
  },
})
