import { defineStore } from 'pinia'
import { ref } from 'vue'
import type { Contact } from '@/types/account'

interface Proof {
  contact: Contact
  code: string
}

/**
 * The phone or address that the user has just proven to be theirs, and the code that proved it. The steps
 * that follow send it along. It lives in memory only: a code has no place in a route or in storage.
 */
export const useProofStore = defineStore('proof', () => {
  const proof = ref<Proof>()
  return {
    proof,
    prove: (contact: Contact, code: string) => void (proof.value = { contact, code }),
    /** the code that proved this phone or address */
    codeFor: ({ shown }: Contact) => (proof.value?.contact.shown === shown ? proof.value.code : undefined),
    forget: () => void (proof.value = undefined),
  }
})
