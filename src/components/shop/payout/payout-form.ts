/** A line to fill in: what stands in it before, and how many characters it takes. */
interface Line {
  hint: string
  most?: number
}

/** What a service must know to pay somebody, in the words of the form. */
export interface PayoutForm {
  account: Line & { label: string }
  owner: Line
  /** for a service that finds people by a picture of their code */
  code?: { label: string; note?: string }
}
