import { ref, watch } from 'vue'
import type { Home } from '@/records/driver'
import { areaOf } from '@/utils/regions'

/** The province, city and district of a record as one text. */
export function useAreaName(place: () => Omit<Home, 'streetName'> | undefined) {
  const name = ref('')
  watch(
    () => place()?.district || place()?.city || place()?.province,
    async code => {
      // without a connection there is no table of regions: the street stands alone
      const area = code ? await areaOf(code).catch(() => undefined) : undefined
      name.value = area ? area.provinceName + area.cityName + area.districtName : ''
    },
    { immediate: true },
  )
  return name
}
