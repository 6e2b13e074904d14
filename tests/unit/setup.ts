import { vi } from 'vitest'

// Screens and the framework's hooks exist in the running app only.
vi.mock('@dcloudio/uni-app', () => ({
  onShow: vi.fn(),
  onHide: vi.fn(),
  onLoad: vi.fn(),
  onUnload: vi.fn(),
  onBackPress: vi.fn(),
}))
