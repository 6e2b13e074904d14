import type { Context } from 'hono'
import { refuse, type Answers } from '../answer'
import type { World } from '../world'

/** Pictures that users add. */
export const uploads: Answers = {
  'drapi/common/uploadpicture'({ world, sent }) {
    if (!(sent.file instanceof File) || !sent.file.type.startsWith('image/')) return refuse('请选择图片')
    const id = world.uploads.push(sent.file)
    return { id, path: `/api/public/uploads/${id}` }
  },
}

export const uploaded = (world: World) => async (c: Context) => {
  const file = world.uploads[Number(c.req.param('id')) - 1]
  return file ? c.body(await file.arrayBuffer(), 200, { 'Content-Type': file.type }) : c.notFound()
}
