import type { ShareCard } from '../types'

/** The bridge that the DingTalk client puts into its pages. */
interface Bridge {
  env: { platform: string }
  runtime: {
    permission: {
      requestAuthCode(options: {
        corpId: string
        onSuccess: (answer: { code: string }) => void
        onFail: (error: unknown) => void
      }): void
    }
  }
  biz: {
    navigation: {
      setRight(options: { show: boolean; control: boolean; text: string; onSuccess: () => void }): void
    }
    util: {
      share(options: { type: number; url: string; title: string; content: string; image: string }): void
    }
  }
}

function bridge(): Bridge | undefined {
  const { dd } = window as { dd?: Bridge }
  return dd && dd.env.platform !== 'notInDingTalk' ? dd : undefined
}

export const dingTalkCode = (organisation: string) =>
  new Promise<string>((resolve, reject) => {
    const client = bridge()
    if (!client) return reject(new Error('请在钉钉浏览器中打开'))
    client.runtime.permission.requestAuthCode({
      corpId: organisation,
      onSuccess: ({ code }) => resolve(code),
      onFail: reject,
    })
  })

/** Puts a share button into DingTalk's navigation bar. */
export function ddShare({ title, desc, link, imgUrl }: ShareCard) {
  const client = bridge()
  client?.biz.navigation.setRight({
    show: true,
    control: true,
    text: '分享',
    onSuccess: () => client.biz.util.share({ type: 0, url: link, title, content: desc, image: imgUrl }),
  })
}
