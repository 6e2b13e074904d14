import { configDeployAddress } from '@/appConstants'

/**
 * Where a poster's code leads, as the back-end takes it: a screen of the site that signs people in. The back-end
 * adds the code of whoever invites.
 */
export const invitationTo = (screen: string, site = configDeployAddress) =>
  encodeURIComponent(`${site.replace(/\/$/, '')}${screen}?code=`)
