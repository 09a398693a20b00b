import { useAttrs } from 'vue'

/** What becomes of a value that people type or paste. What is wrong with it, the rules in `utils/rules.ts` say. */
export interface Kind {
  /** At each change: takes characters away, or puts one in the place of another. */
  typed?: (text: string) => string
  /** `typed` is taken only where it gives a text of this form. */
  into?: RegExp
  /** When the user leaves the field. */
  left?: (text: string) => string
}

/** Chinese keyboards also have wide letters and digits. */
const narrow = (text: string) => text.normalize('NFKC')
/** What is copied can have marks in it that nobody sees, such as that of a zero-width blank. */
const withoutBlanks = (text: string) => narrow(text).replace(/[\s\p{Cf}]/gu, '')
/** The same for a text, whose emoji and words in other scripts need some of them. */
const trimmed = (text: string) => text.replace(/[^\P{Cf}\u200C\u200D\u{E0020}-\u{E007F}]/gu, '').trim()

export const kinds = {
  /** "￥82,375.00", "60%", "30天", "２。5". */
  amount: {
    typed: (text) =>
      withoutBlanks(text)
        .replace(/。/g, '.')
        .replace(/[¥元%天]/g, '')
        // "12,5" is no 125
        .replace(/,(?=\d{3}(?!\d))/g, ''),
    // by its characters: as a number, "82375.00" would become another text, and an untouched form a changed one
    left: (text) =>
      text
        .replace(/^(-?)0+(?=\d)/, '$1')
        .replace(/^-?(?=\.\d)/, '$&0')
        .replace(/(\d)\.$/, '$1'),
  },
  /** The number of a company, an invoice or an account, copied in groups. */
  code: { typed: (text) => withoutBlanks(text).toUpperCase() },
  /** A code in which small letters may be others than capitals. */
  exactCode: { typed: withoutBlanks },
  /** "+86 138 0000 0001". A landline stays as it is typed, and so does a number with a digit too many. */
  mobile: {
    typed: (text) =>
      narrow(text)
        .replace(/\D/g, '')
        .replace(/^(00)?86(?=1\d{10}$)/, ''),
    into: /^1\d{10}$/,
  },
  /** Keyboards add a blank behind a word. It goes at the end: before that, nobody could type a second word. */
  text: { left: trimmed },
  /** A text that wraps, but has no line breaks. */
  longText: { typed: (text) => text.replace(/\n+/g, ' '), left: trimmed },
} satisfies Record<string, Kind>

/** Vant's field says by `composing` that an input method is still at work. */
type Typing = HTMLInputElement & { composing?: boolean }

/**
 * Takes away what doesn't fit of the text that has just come in. Vant does so too, but where a full field is replaced by
 * something longer, it would bring back the old text.
 */
function cut(field: Typing, maxlength: unknown) {
  const letters = [...field.value]
  const excess = letters.length - Number(maxlength)
  if (field.composing || !(excess > 0)) return
  const cursor = [...field.value.slice(0, field.selectionEnd ?? undefined)].length
  const start = Math.max(0, cursor - excess)
  const position = letters.slice(0, start).join('').length
  letters.splice(start, excess)
  field.value = letters.join('')
  field.setSelectionRange(position, position)
}

/** The longest text of a field that is none of these kinds. For `v-bind`. */
export const atMost = (maxlength?: number) => ({
  maxlength,
  onInputCapture: ({ target }: Event) => cut(target as Typing, maxlength),
})

/**
 * Makes Vant's field tidy what the user types, and nothing else: a blank that the gateway has sent would otherwise make an
 * untouched form a changed one. For `v-bind`.
 */
export function tidying({ typed = (text) => text, into = /^/, left = (text) => text }: Kind) {
  /** Set while it holds something typed that has not been tidied for good. */
  let field: Typing | undefined
  const attrs = useAttrs()

  function tidy(field: Typing) {
    // an input method would add its letters to the changed ones
    if (field.composing) return
    const text = typed(field.value)
    // setting it moves the cursor
    if (text === field.value || !into.test(text)) return
    const position = text.length - typed(field.value.slice(field.selectionEnd ?? undefined)).length
    field.value = text
    field.setSelectionRange(position, position)
  }

  return {
    // before Vant looks at the length
    onInputCapture({ target }: Event) {
      field = target as Typing
      tidy(field)
      cut(field, attrs.maxlength)
    },
    // Vant also runs it when the field appears
    formatTrigger: 'onBlur' as const,
    formatter(given: string) {
      // what stands there may be newer: a tap on another field can end the typing and the focus at once
      const text = field ? left(field.value) : given
      field = undefined
      return text
    },
  }
}
