/** The two screens on which new members choose channels. */
export type Guide = 'afterRegistration' | 'byLink'

export const guides = {
  afterRegistration: {
    chosenAtFirst: Infinity,
    /** "全选" becomes "取消" once everything is chosen */
    takesBack: true,
    least: 1,
    /** the sign-in goes on behind it: to people worth following, or to where the user was */
    goesOn: true,
  },
  byLink: { chosenAtFirst: 2, takesBack: false, least: 2, goesOn: false },
}
