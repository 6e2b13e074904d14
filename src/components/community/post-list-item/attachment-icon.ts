import { getStaticFilePath } from '@/composables/pictures'

/** The picture of a file by its suffix, which is compared as it is written. */
const suffixes: Record<string, string> = {
  ai: '.ai .cdr .svg',
  excel: '.xls .xlsx',
  gif: '.gif',
  code: '.html .xml .json .css .js .ts .jsx .tsx .vue .php .java .c .py .dart',
  jpg: '.jpg .webp .jpeg .bmp',
  music: '.mp3 .wma .aac .wav .flac',
  pdf: '.pdf',
  png: '.png .apng',
  ppt: '.ppt .pptx',
  psd: '.psd',
  txt: '.txt .md',
  video: '.mp4 .avi .wmv .rmvb .mkv .mepg .mov .flv',
  word: '.doc .docx',
  zip: '.zip .7z .rar',
}
const icons = new Map(
  Object.entries(suffixes).flatMap(([icon, list]) => list.split(' ').map((suffix) => [suffix, icon])),
)

export const suffixOf = (name: string) => /\.[^.]*$/.exec(name)?.[0] ?? ''

/** The icon's name; nothing for a suffix that the table lacks. */
export const getAttachmentIcon = (suffix: string) => icons.get(suffix)

export function attachmentPicture(name: string) {
  const icon = getAttachmentIcon(suffixOf(name))
  return getStaticFilePath(icon ? `attachment_new/${icon}.png` : 'icons/document-24-regular.png')
}
