import type { IncomingMessage } from 'node:http'
import type { Duplex } from 'node:stream'
import { WebSocketServer, type RawData } from 'ws'
import type { World } from './world'

/** Any web site can reach this server while it runs, and say what it likes. */
function read(frame: RawData): Record<string, unknown> {
  try {
    return Object(JSON.parse(String(frame)))
  } catch {
    return {}
  }
}

/** The connection on which the chat server's letters arrive: whoever logs in there hears their own. */
export function chatSocket(world: World) {
  const server = new WebSocketServer({ noServer: true })

  server.on('connection', (socket) => {
    const hear = (frame: string) => socket.send(frame)
    let uid = 0
    socket.on('error', () => socket.terminate())
    socket.on('message', (frame) => {
      const { type, open_id } = read(frame)
      const member = type === 'login' && world.members.find((known) => known.open_id === open_id)
      if (!member) return socket.close()
      uid = Number(member.user.uid)
      const hearers = world.hearers.get(uid) ?? new Set()
      world.hearers.set(uid, hearers.add(hear))
    })
    socket.on('close', () => {
      world.hearers.get(uid)?.delete(hear)
      world.openChats.delete(uid)
    })
  })

  return {
    /** Takes over a server's request for this connection, and leaves others alone. */
    upgrade(request: IncomingMessage, socket: Duplex, head: Buffer) {
      if (request.url !== '/api/chat/socket') return
      server.handleUpgrade(request, socket, head, (opened) => server.emit('connection', opened, request))
    },
    close() {
      for (const client of server.clients) client.terminate()
    },
  }
}
