/** Android's own objects, by the names that its documentation gives them. */
interface Android {
  newObject(name: string, ...details: unknown[]): object
  invoke(object: object, method: string, ...details: unknown[]): object
  runtimeMainActivity(): object
}

/** Kept by the phone's graphics processor, with the filter over it. */
const hardwareLayer = 2

/** Draws the app's window through a filter that takes the colours out. iPhones have none that an app may use. */
export function greyWindow() {
  if (plus.os.name !== 'Android') return
  const { newObject, invoke, runtimeMainActivity } = plus.android as unknown as Android
  const colours = newObject('android.graphics.ColorMatrix')
  invoke(colours, 'setSaturation', 0)
  const paint = newObject('android.graphics.Paint')
  invoke(paint, 'setColorFilter', newObject('android.graphics.ColorMatrixColorFilter', colours))
  const window = invoke(runtimeMainActivity(), 'getWindow')
  invoke(invoke(window, 'getDecorView'), 'setLayerType', hardwareLayer, paint)
}
