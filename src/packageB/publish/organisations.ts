import type { Organisation } from '@/composables/own-organisations'
import { useStore } from '@/store'
import { payload } from '@/util/envelope'
import { companySearch, schoolSearch } from '@/util/http/organisations'

/** Where members can say that they belong. */
export const organisations = {
  unit: {
    title: '工作单位',
    word: '单位',
    lost: '未找到工作单位',
    record: 'company',
    /** Goes on behind the results that are known. */
    async search(keyword: string, alreadyNum: number) {
      const { list = [], more, error } = payload(await companySearch({ keyword, alreadyNum }))
      return error ? { list: [], more: false } : { list, more }
    },
    /** one that the user has typed */
    own: (name: string): Organisation => ({ credit_no: '', name }),
    choose: (list: Organisation) => useStore().updateUnit({ list }),
  },
  school: {
    title: '学校',
    word: '学校',
    lost: '未找到所读学校',
    record: 'school',
    search: async (keyword: string) => ({
      list: payload(await schoolSearch({ keyword })).list ?? [],
      more: false,
    }),
    own: (name: string): Organisation => ({ schoolUser: true, name }),
    choose: (list: Organisation) => useStore().updateSchool({ list }),
  },
} as const
