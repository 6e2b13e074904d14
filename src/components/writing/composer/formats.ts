/** The editor's name of a format, and its value. */
export type Format = [name: string, value: string]

const letters = (size: string, weight: string): Format[] => [
  ['fontSize', size],
  ['fontWeight', weight],
]

interface Choice {
  name: string
  formats: Format[]
}

export const sizes: Choice[] = [
  { name: '大标题', formats: letters('22px', '600') },
  { name: '小标题', formats: letters('18px', '500') },
  { name: '正文', formats: letters('14px', '500') },
  { name: '有序列表', formats: [['list', 'ordered']] },
  { name: '无序列表', formats: [['list', 'bullet']] },
]

export const alignments: Choice[] = [
  { name: '两端对齐', formats: [['align', 'justify']] },
  { name: '居左对齐', formats: [['align', 'left']] },
  { name: '居中对齐', formats: [['align', 'center']] },
  { name: '居右对齐', formats: [['align', 'right']] },
]

export const styles = [
  { name: 'bold', word: '粗体' },
  { name: 'italic', word: '斜体' },
  { name: 'strike', word: '删除线' },
] as const

export const colors =
  '#000000 #808080 #D24935 #D39124 #42AB6F #219CC4 #9052B9 #717071 #C9C9C9 #FF8A77 #FDC467 #7CD6A3 #5BC9EA #C894EA #B5B5B5 #E2E2E2 #FEC3B9 #FEE0B0 #BBEACD #AAE2F3 #E2C7F3'.split(
    ' ',
  )
