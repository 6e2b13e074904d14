/** Cleans what post editors leave: fixed picture sizes, and font names quoted inside quoted styles. */
export const postContentHandle = (html: string) =>
  html
    .replace(/<img[^<>]*>/gi, (tag) => tag.replace(/\s(?:style|width|height)=(?:"[^"]*"|'[^']*')/gi, ''))
    .replace(/&quot;/g, '"')
    .replace(
      /(\sstyle=")([^=>]*)"(?=[\s\w+=|>])/g,
      (_, open: string, value: string) => `${open}${value.replace(/"/g, "'")}"`,
    )
