/** What a form that the back-end describes can ask for. */
export type FieldKind =
  | 'text'
  | 'email'
  | 'mobile'
  | 'number'
  | 'floatnumber'
  | 'textarea'
  | 'select'
  | 'checkbox'
  | 'address'
  | 'datetime'
  | 'date'
  | 'file'

export interface FormField {
  /** the key of its value; a field without one isn't asked for */
  field: string
  name: string
  form_type: FieldKind
  /** what can be chosen, one a line */
  setting?: string
  /** stands in the field while it is empty */
  input_tips?: string
  /** "1": must be filled in, where the form leaves that open */
  is_need?: string
  /** what it holds at first */
  content?: string
}

/** What was filled in, by the keys of the fields; ticked options are joined by "|". */
export type FormValues = Record<string, string>
