import type { Config } from '@/types/config'
import { isOn } from '@/util/flag'
import { suffixOf } from './attachment-icon'

const kinds: Record<string, 'audio' | 'video'> = {
  '.mp3': 'audio',
  '.mp4': 'video',
  '.ogg': 'video',
  '.webm': 'video',
}

/** How an attachment can be looked at without a download; nothing when it can't. */
export function previewOf(
  name: string,
  {
    doc_type = '',
    file_show_open,
    ali_video_is_open,
    tencent_video_is_open,
  }: Pick<Config, 'doc_type' | 'file_show_open' | 'ali_video_is_open' | 'tencent_video_is_open'>,
): 'audio' | 'video' | 'document' | undefined {
  if (!isOn(file_show_open) || !(isOn(ali_video_is_open) || isOn(tencent_video_is_open))) return undefined
  const suffix = suffixOf(name)
  const isDocument = !!suffix && doc_type.split(',').includes(suffix.slice(1))
  return kinds[suffix] ?? (isDocument ? 'document' : undefined)
}
