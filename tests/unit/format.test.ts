import { afterEach, describe, expect, it, vi } from 'vitest'
import { aesCipher } from '@/util/aes'
import { date, dateFormat, formatNewTime, siteMoment, siteText } from '@/util/clock'
import { cutString, fileTitle, numFormat, numFormatLow, price, sizeFormat, unique } from '@/util/format'
import { compareVersion } from '@/util/version'

afterEach(() => {
  vi.useRealTimers()
  vi.unstubAllEnvs()
})

it.each([
  [0, ''],
  ['', ''],
  [undefined, ''],
  ['0', 0],
  ['12.50', 12.5],
  [3.999, 4],
])('an amount of %o reads %o', (amount, text) => expect(price(amount)).toBe(text))

it.each([
  [0, '0', '0'],
  [999, '999', '999'],
  [1999, '2k', '1.9k'],
  [9999, '10k', '9.9k'],
  [10000, '1w', '1w'],
  [12345, '1.2w', '1.2w'],
  [150000000, '1.5b', '1.5b'],
])('a count of %i reads %s, rounded down %s', (count, text, low) => {
  expect(numFormat(count)).toBe(text)
  expect(numFormat(String(count))).toBe(text)
  expect(numFormatLow(count)).toBe(low)
})
it('a count that the back-end has shortened stays', () => expect(numFormat('1.2W')).toBe('1.2w'))
it('no step of a tenth is lost to rounding', () => {
  for (let count = 1000; count < 10000; count += 100) expect(numFormatLow(count)).toBe(`${count / 1000}k`)
})

it.each([
  [1024, '1024B'],
  [1536, '1.5KB'],
  [1048576, '1024.0KB'],
  [2097152, '2.0MB'],
])('%i bytes read %s', (bytes, text) => expect(sizeFormat(bytes)).toBe(text))

describe('times', () => {
  it.each([
    ['2024-03-05T00:30', '上午12:30'],
    ['2024-03-05T12:30', '下午12:30'],
    ['2024-03-04T21:07', '昨天 21:07'],
    ['2024-03-03T00:00', '前天 0:00'],
    ['2024-02-27T12:00', '2024年2月27日'],
  ])('%s reads %s on the fifth of March', (time, text) => {
    vi.useFakeTimers({ now: new Date('2024-03-05T23:59') })
    expect(formatNewTime(new Date(time).getTime() / 1000)).toBe(text)
  })

  it('that the back-end tells go by the site’s clock, wherever the phone is', () => {
    vi.stubEnv('TZ', 'Africa/Lagos')
    const moment = Date.parse('2027-03-01T18:00+08:00')
    for (const told of ['2027-03-01 18:00', '2027/3/1 18:00:00', moment, moment / 1000, `${moment / 1000}`])
      expect(siteMoment(told)).toBe(moment)
    expect(siteMoment('无限制')).toBeNaN()
    expect(siteText(moment)).toBe('2027-03-01 18:00')
    expect(date('n月j日 H:i', siteText(moment))).toBe('3月1日 18:00')
    expect(date('n月j日 H:i', moment)).toBe('3月1日 11:00')
  })

  it('are read from numbers and from texts, which old phones want with slashes', () => {
    const text = '2024-03-05 08:07:09'
    expect(dateFormat(text)).toBe(text)
    const moment = new Date(2024, 2, 5, 8, 7, 9).getTime()
    expect(dateFormat(moment)).toBe(text)
    expect(dateFormat(moment / 1000)).toBe(text)
    expect(date('Y-m-d', text)).toBe('2024-03-05')
  })

  it.each([0, '0', '', '无限制'])('are none where the back-end says "%s"', (told) =>
    expect(date('Y-m-d', told)).toBe(''),
  )
})

it.each([
  ['a'.repeat(35), 'a'.repeat(35)],
  ['a'.repeat(40), `${'a'.repeat(36)}...`],
  [`${'木'.repeat(17)}ab`, `${'木'.repeat(17)}ab...`],
  [`a${'木'.repeat(18)}`, `a${'木'.repeat(17)}`],
])('%s is cut to %s', (text, cut) => expect(cutString(text)).toBe(cut))

it.each([
  ['院墙.pdf', '院墙.pdf'],
  ['floor-plan-second-floor.dwg', 'floor-plan-second-floor.dwg'],
  ['FLOOR PLAN 2F A3.DWG', 'FLOOR PLAN 2F A3.DWG'],
  ['GROUND FLOOR HOUSE PLAN.PDF .APK', 'GROUND FLOOR HOUSE…F .APK'],
  ['d41d8cd98f00b204e9800998ecf8427e.pdf', 'd41d8cd98f00b204e980…7e.pdf'],
  [`三层别墅施工图.pdf${'\u3000'.repeat(30)}.apk`, '三层别墅施工图.pdf .apk'],
  [`三层别墅施工图.pdf${'\u3164'.repeat(30)}点开看更多的图纸.apk`, '三层别墅施工图.pdf 点开…图纸.apk'],
])('a file shows what it is: %s', (name, shown) => expect(fileTitle(name)).toBe(shown))

it('pages join without repeats and without what deleted users left', () => {
  const items = [{ id: 1 }, { id: '1' }, { id: 2, user: {} }, { id: 'ad' }, { id: 'ad' }]
  expect(unique(items)).toEqual([{ id: 1 }, { id: 'ad' }, { id: 'ad' }])
})

it.each([
  ['5.2.0', '5.1.10', 1],
  ['5.1.10', '5.2.0', -1],
  ['5.1.1', '5.1.1', -1],
  ['5.1.10', '5.1.9', 1],
  ['6', '5.9.9', 1],
  ['5.1', '5.1.0', -1],
])('version %s against %s: %i', (one, other, result) => expect(compareVersion(one, other)).toBe(result))

describe('the cipher', () => {
  const { encrypt, decrypt } = aesCipher('583146marigold47', '5927318406615873')

  // From `openssl enc -aes-128-cbc`.
  it.each([
    ['13800000001', 'fXetVNMv9nL7hvhewuq13g=='],
    ['{"id":5,"备注":"农家小院"}', 'Yy6Vfw/xyy36XfUZvy/uIHddwKkVRznnXF290pA7YDTzm/lr5NRABbOV3yXBST3M'],
    ['sixteen letters.', 'RgpIAb67EUMxGlHk7BvJuEcxuOks0XlYsHXF+ByTQbg='],
  ])('makes of "%s" what the back-end reads', (text, cipher) => {
    expect(encrypt(text)).toBe(cipher)
    expect(decrypt(cipher)).toBe(text)
  })
  it.each(['', 'not a cipher', 'AAAA'])('makes nothing of "%s"', (text) => expect(decrypt(text)).toBe(''))
})
