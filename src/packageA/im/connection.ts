import { onScopeDispose, ref, watch } from 'vue'
import { useStore } from '@/store'
import { useInitStore } from '@/store/init'
import { onLaunched } from '@/store/run'
import type { ArrivingLetter } from '@/types/chat'
import { busyNetwork, payload, Refused } from '@/util/envelope'
import { chatServer, type ChatServer } from '@/util/http/chat'
import { getOpenId } from '@/util/http/messages'
import { wait } from '@/util/time'
import { withoutTurns } from '@/util/turns'

/** A letter; nothing for whatever else the chat server sends. */
function letterIn(frame: unknown): ArrivingLetter | undefined {
  try {
    const letter = JSON.parse(String(frame)) as ArrivingLetter
    if (!['say', 'img'].includes(letter.type)) return undefined
    return { ...letter, content: withoutTurns(String(letter.content)) }
  } catch {
    return undefined
  }
}

/** The user's connection to the chat server. It ends with the screen that made it, and isn't renewed by itself. */
export function useChat(hear: (letter: ArrivingLetter) => void) {
  const init = useInitStore()
  const store = useStore()
  /** also while the connection is being made */
  const connected = ref(false)
  let socket: UniApp.SocketTask | undefined
  let server: ChatServer | undefined
  let attempt = 0
  let connecting: Promise<unknown> | undefined

  function close() {
    attempt++
    connected.value = false
    socket?.close({})
    socket = undefined
  }
  onScopeDispose(close)
  // The chat server knows nothing of the sign-in: it would go on taking letters in the user's name.
  watch(
    () => store.token,
    (_, before) => {
      if (!before) return
      close()
      server = undefined
    },
  )

  /** Resolves once letters arrive, or can't: they can be sent and read all the same. */
  const listen = (openId: string, mine: number) =>
    new Promise<void>((resolve) => {
      const lost = () => {
        if (mine === attempt) connected.value = false
        resolve()
      }
      const url = init.config.im_workman_url
      if (!url) return lost()
      // Without a callback the platform hands over a promise in place of the connection.
      const opened = uni.connectSocket({ url, fail: lost })
      socket = opened
      opened.onOpen(() => {
        opened.send({ data: JSON.stringify({ type: 'login', open_id: openId }) })
        resolve()
      })
      opened.onMessage(({ data }) => {
        const letter = mine === attempt && letterIn(data)
        if (letter) hear(letter)
      })
      opened.onClose(lost)
      opened.onError(lost)
    })

  async function open() {
    close()
    const mine = attempt
    connected.value = true
    try {
      await onLaunched()
      if (!init.getHaveEmpowerModal('im')) throw new Refused('系统功能正在维护中')
      const openId = payload(await getOpenId())
      // The back-end has just told the chat server who this is.
      await wait(200)
      if (mine !== attempt) throw new Refused(busyNetwork)
      server = chatServer(init.config.im_url ?? '', openId)
      const conversations = listen(openId, mine).then(server.conversations)
      conversations.catch(() => undefined) // whoever needs them hears of it
      return { conversations }
    } catch (failure) {
      if (mine === attempt) connected.value = false
      throw failure
    }
  }

  /** Connects anew. The `conversations` are those that there are once letters arrive: none is missed in between. */
  function connect() {
    const opening = open()
    connecting = opening.catch(() => undefined)
    return opening
  }

  return {
    connect,
    close,
    connected,
    /** Letters go out and are read here, also after the connection was lost. The first one may wait for it. */
    async server() {
      if (!server) await connecting
      if (!server) throw new Refused(store.hasLogin ? busyNetwork : '请先登录')
      return server
    },
  }
}
