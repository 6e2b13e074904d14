import type { RootState } from './state'

/** Setters that store what they are given in one field. */
const fields = {
  changeNowMessage: 'messageInfo',
  changeNowMessageIndex: 'nowMessageIndex',
  setMessageShow: 'messageShow',
  setInviteCode: 'shareCode',
  setUserPower: 'userPower',
  setUserImage: 'userImage',
  setFilterGrayscale: 'filterGrayscale',
  setIndexTopVideoInfo: 'indexTopVideoInfo',
  setRecommendDataList: 'recommendDataList',
  setAllSections: 'sectionList',
  setEmpowerList: 'empowerList',
  setViewNum: 'viewNum',
  setPlatform: 'platform',
  setVideoUniqueStr: 'videoUniqueStr',
  setReEditMyPost: 'reEditMyPost',
  setCartNumber: 'cartNumber',
  setGoodsNum: 'goodsCount',
  AppBasicConfig: 'basicConfig',
  AppMembershipSetting: 'MembershipSetting',
  AddOpenAdv: 'openAdv',
  AddTableOpenList: 'tableOpenList',
  AddUniAdList: 'uniAdList',
  AddRoutineAdList: 'RoutineAdList',
  AddInfomationAdConfig: 'InfomationAdConfig',
  publishImgChoose: 'publishImages',
  updatePublishImgWeixin: 'publishJweixin',
  updatePublishVideo: 'publishVideo',
  updatePublishVideoRes: 'publishVideoRes',
} as const satisfies Record<string, keyof RootState>

type Fields = typeof fields

type PlainSetters = { [Name in keyof Fields]: (value: RootState[Fields[Name]]) => void }

export const setters = (state: RootState) => ({
  ...(Object.fromEntries(
    Object.entries(fields).map(([name, field]) => [
      name,
      (value: unknown) => void Object.assign(state, { [field]: value }),
    ]),
  ) as PlainSetters),

  setIsJumpPost() {
    state.isJumpPost = true
  },
  setRankTabIndex(tab: RootState['rank']['currentTabIndex']) {
    state.rank.currentTabIndex = tab
  },
})
