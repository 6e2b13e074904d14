import { onLoad } from '@dcloudio/uni-app'

const channelOf = () => {
  const [{ $vm }] = getCurrentPages().slice(-1) as unknown as {
    $vm: { getOpenerEventChannel(): UniApp.EventChannel | undefined }
  }[]
  return $vm.getOpenerEventChannel()
}

/** Answers the screen that opened this one, which listens by the `events` of its `navigateTo`. */
export function useOpener() {
  let opener: UniApp.EventChannel | undefined
  // #ifdef H5
  // Browsers forget who opened a screen once somebody comes back to it from the next one.
  onLoad(() => (opener = channelOf()))
  // #endif
  return (name: string, answer: unknown) => (opener ?? channelOf())?.emit(name, answer)
}
