import type { RootState } from './state'

type Setters<Fields extends Record<string, keyof RootState>> = {
  [Name in keyof Fields]: (value: RootState[Fields[Name]]) => void
}

/** Actions that store what they are given in one field each. */
export const plainSetters = <Fields extends Record<string, keyof RootState>>(
  state: RootState,
  fields: Fields,
) =>
  Object.fromEntries(
    Object.entries(fields).map(([name, field]) => [
      name,
      (value: unknown) => void Object.assign(state, { [field]: value }),
    ]),
  ) as Setters<Fields>

const fields = {
  changeNowMessage: 'messageInfo',
  changeNowMessageIndex: 'nowMessageIndex',
  setMessageShow: 'messageShow',
  setFilterGrayscale: 'filterGrayscale',
  setIndexTopVideoInfo: 'indexTopVideoInfo',
  setRecommendDataList: 'recommendDataList',
  setViewNum: 'viewNum',
  setPlatform: 'platform',
  setVideoUniqueStr: 'videoUniqueStr',
  setIsJumpPost: 'isJumpPost',
  setReEditMyPost: 'reEditMyPost',
  publishImgChoose: 'publishImages',
  updatePublishVideo: 'publishVideo',
} as const satisfies Record<string, keyof RootState>

export const setters = (state: RootState) => ({
  ...plainSetters(state, fields),

  setRankTabIndex(tab: RootState['rank']['currentTabIndex']) {
    state.rank.currentTabIndex = tab
  },
})
