/** The text of an article without its pictures, videos and markup, for lists. */
export function articleSummary(html: string | null | undefined): string {
  return (
    (html ?? '')
      .replace(/<img.*<\/img>/gi, '')
      .replace(/<img.*\/>/gi, '')
      .replace(/<video.*<\/video>/gi, '')
      .replace(/<video.*\/>/gi, '')
      // keeps a blank between paragraphs
      .replace(/<(?:\/(?:p|div|li|h\d|tr)|br\s*\/?)>/gi, ' ')
      .replace(/<.*?>/g, '')
      .replace(/ +(?=\n|$)/g, '')
  )
}
