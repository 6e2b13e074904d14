import { describe, expect, it, vi } from 'vitest'
import { cutToBox, pictureAddress, styleLength } from '@/components/common/drel-img/picture-box'

vi.mock('@/appConstants', () => ({
  configBaseUrl: 'https://back-end.example/',
  cloudStorages: ['.cos.example', '.oss.example'],
}))

it.each([
  ['https://elsewhere.example/a.png?v=1', 'https://elsewhere.example/a.png?v=1'],
  ['/public/upload/a.png', 'https://back-end.example/public/upload/a.png'],
  ['empty-1.png', 'https://back-end.example/public/frontend/icons/empty-1.png'],
])('finds %s at %s', (source, address) => expect(pictureAddress(source)).toBe(address))

it.each([
  [40, 'rpx', '80rpx'],
  ['20', 'rpx', '40rpx'],
  [40, 'px', '40px'],
  ['100%', 'rpx', '100%'],
  ['75rpx', 'px', '75rpx'],
])('makes %s in %s a length of %s', (length, unit, style) => expect(styleLength(length, unit)).toBe(style))

describe('a picture in the storage of', () => {
  it.each([
    ['Tencent', 'https://a.cos.example/p.jpg', '?imageMogr2/crop/80x74/gravity/center'],
    ['Aliyun', 'https://a.oss.example/p.jpg', '?x-oss-process=image/resize,w_80,h_74'],
  ])('%s comes in the size of its box, whatever was asked before', (_, address, query) => {
    expect(cutToBox(`${address}?old=query`, 40, '75rpx', 2)).toBe(address + query)
  })

  it('anybody else is left alone', () => {
    const address = 'https://elsewhere.example/p.jpg?v=1'
    expect(cutToBox(address, 40, 40, 2)).toBe(address)
  })
})
