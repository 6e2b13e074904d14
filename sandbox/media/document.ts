/** A PDF of one page with a line in Latin letters. */
function pdf(line: string) {
  const text = `BT /F1 20 Tf 60 740 Td (${line.replace(/[^\w .-]/g, '')}) Tj ET`
  const objects = [
    '<</Type/Catalog/Pages 2 0 R>>',
    '<</Type/Pages/Kids[3 0 R]/Count 1>>',
    '<</Type/Page/Parent 2 0 R/MediaBox[0 0 595 842]/Contents 4 0 R/Resources<</Font<</F1 5 0 R>>>>>>',
    `<</Length ${text.length}>>stream\n${text}\nendstream`,
    '<</Type/Font/Subtype/Type1/BaseFont/Helvetica>>',
  ]
  let file = '%PDF-1.4\n'
  const starts = objects.map((object, index) => {
    const start = file.length
    file += `${index + 1} 0 obj${object}endobj\n`
    return String(start).padStart(10, '0')
  })
  const table = `xref\n0 6\n0000000000 65535 f \n${starts.map((start) => `${start} 00000 n \n`).join('')}`
  return `${file}${table}trailer<</Size 6/Root 1 0 R>>\nstartxref\n${file.length}\n%%EOF`
}

/** The page on which a preview service shows a document. */
const page = (line: string) => `<!doctype html>
<meta charset="utf-8" />
<meta name="viewport" content="width=device-width, initial-scale=1" />
<body style="margin: 0; padding: 16px; background: #e8eaed; font: 16px/1.6 sans-serif">
  <article style="min-height: 130vw; padding: 32px 24px; background: #fff">${line.replace(/[^\w .-]/g, '')}</article>
</body>`

/** What an attachment holds here: a readable PDF, or a line of text whatever its name promises. */
export function document(name: string): [content: string, type: string] {
  const line = `Velmora sandbox document ${name.replace(/\.html$/, '')}`
  if (name.endsWith('.html')) return [page(line), 'text/html']
  return name.endsWith('.pdf') ? [pdf(line), 'application/pdf'] : [`${line}\n`, 'application/octet-stream']
}
