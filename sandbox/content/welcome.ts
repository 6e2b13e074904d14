import type { WelcomeLetter } from '../../src/types/message'

/** The letter that welcomes newcomers, from the community's own account. */
export const welcome = (): WelcomeLetter => ({
  title: '欢迎来到乡居营造',
  image: ['/api/pictures/village-1-900x900.svg'],
  summary:
    '想盖房、正在盖、已经住上新房的人都在这里。先去“建房日记”看看别人怎么走过来的，再把自己的地块和想法发出来，过来人会告诉你哪里能省、哪里不能省。',
  send_time: '刚刚',
  bind_thread: 1,
})
