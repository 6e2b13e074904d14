import { route, routerTo } from '@/util/navigation'

export const searchFor = (key: string) => routerTo({ url: route('/packageA/search/search-result', { key }) })
