import type { Answers } from '../answer'

/** commonapi: settings, versions, counters. */
export const common: Answers = {
  'commonapi/system/get_common_config': ({ world, viewer, header }) => ({
    im_url: '/api/chat/',
    im_workman_url: `ws://${header('host')}/api/chat/socket`,
    ...world.config,
    ...(viewer?.isQuiet && { user_popup: 0 }),
  }),
  'commonapi/index/get_cache_flush_list': ({ world }) => world.flushList,
  'commonapi/index/get_app_version': ({ world }) => world.version,
  'commonapi/index/getextendsopenlist': ({ world }) => world.config.open_list,
  'commonapi/system/*': () => ({}),
  'commonapi/app_message/bind_user_cid': () => ({}),
}
