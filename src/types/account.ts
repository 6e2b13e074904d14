import type { Flag, Id } from './common'
import type { LoginSign } from './config'
import type { SignIn } from './user'

/** Whether a value is a phone number or an e-mail address. */
export type ContactKind = 'mobile' | 'email'

/** A phone number or an e-mail address. */
export interface Contact {
  kind: ContactKind
  /** as people read it; a bound one may be masked */
  shown: string
  /** as the back-end takes it */
  sealed: string
}

/** A code that somebody received, with the encrypted phone number or e-mail address that it went to. */
export interface ReceivedCode {
  phone: string
  quick_verify: string
  type?: ContactKind | ''
}

/** What a new account is made of; phone and password encrypted. */
export interface Registration {
  phone: string
  platform?: string
  invite_code?: string
  type?: ContactKind
  password?: string
  verify?: string
}

/** A new password and the account that gets it, both encrypted. */
export interface NewPassword {
  phone: string
  password: string
  quick_verify?: string
  type?: ContactKind
}

/** A sign-in through another service. */
export interface ServiceSignIn extends SignIn {
  /** the account was created just now */
  is_new?: Flag
  info?: string
}

/** Another service that the user can sign in with. */
export interface LoginService {
  sign: LoginSign
  /** the account there; empty when none is bound */
  name: string
  is_bind: Flag
}

/** An agreement whose text is asked for by its id. */
export interface AgreementEntry {
  id: Id
  name: string
}

/** Whose invitation code it is. */
export interface Inviter {
  nickname: string
  avatar?: string
  /** the community that the new member is invited to */
  website_name?: string
}

/** The answer to a received code: who signs in with it, or that nobody has this phone or address yet. */
export interface CodeAnswer extends Partial<SignIn> {
  /** the number 0: nobody has it */
  is_exit?: number | string
  /** other than 0: an invitation code is asked for next */
  is_invite?: number | string
  info?: string
}
