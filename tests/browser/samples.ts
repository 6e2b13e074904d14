import { expect, test as appTest } from './app'

/** Opens screens of samples, which stand in a build of their own. */
export const test = appTest.extend<{ open: (sample: string) => Promise<void> }>({
  build: 'samples',
  open: ({ app }, use) => use((sample) => app.open(`/samples/${sample}`)),
})
export { expect }
