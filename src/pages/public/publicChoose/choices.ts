import { same } from '@/utils/codes'
import type { CodeRow } from '@/utils/tables'
import * as tables from '@/utils/tables'

/** The answer for the form: values under the names of its fields. */
export interface Fields extends Record<string, unknown> {
  relationType?: string
  relationTypeName?: string
  /** Empty after another relation was chosen, as the teams belonged to the last one. */
  teamIDs?: string[]
  teamName?: string
}

interface Choice {
  title: string
  rows: CodeRow[]
  fields(row: { id: string; name: string }, former: { relationType?: string }): Fields
}

/** A choice that fills two fields of the form: one with the code, one with the name. */
const choice = (title: string, rows: CodeRow[], code: string, word: string): Choice => ({
  title,
  rows,
  fields: ({ id, name }) => ({ [code]: id, [word]: name }),
})

/** A choice that fills two fields in a part of the form. */
const inPart = (part: string, { title, rows, fields }: Choice): Choice => ({
  title,
  rows,
  fields: (row, former) => ({ [part]: fields(row, former) }),
})

const ofSupplies = (title: string, rows: CodeRow[], code: string, word: string): Choice => ({
  title,
  rows,
  fields: ({ id, name }) => ({ options: { body: { [code]: id } }, [word]: name }),
})

/** The choices, by the `type` that the form asks for. */
export const choices: Record<string, Choice | undefined> = {
  membership: {
    title: '归属关系',
    rows: tables.membership,
    fields: ({ id, name }, { relationType }) => ({
      ...(!same(id, relationType) && { teamIDs: [], teamName: '' }),
      relationType: id,
      relationTypeName: name,
    }),
  },
  relationType: choice('归属关系', tables.relationList, 'relationType', 'relationTypeName'),
  sextype: choice('性别', tables.sexType, 'gender', 'genderName'),
  isEndless: choice('是否永久有效', tables.isEndless, 'isEndless', 'isEndlessName'),
  isAttach: choice('是否挂靠', tables.isAttachDesc, 'isAttach', 'isAttachName'),
  driverLicenseTypes: choice('驾驶证类型', tables.driverLicenseTypes, 'driverLicenseType', 'driverLicenseTypeName'),
  attributionType: choice('归属公司', tables.attributionType, 'vehicleOwnerType', 'vehicleOwnerTypeName'),

  carrierType: {
    title: '载具类型',
    rows: tables.carrierList,
    // trailers have the same code
    fields: ({ name }) => ({ carInfo: { modelType: name }, vehicleMode: '1071000', vehicleModeName: name }),
  },
  cartype: { title: '车型', rows: [], fields: () => ({}) },
  color: inPart('carInfo', choice('车牌颜色', tables.color, 'vehicleCodeColor', 'vehicleCodeColorDesc')),
  length: inPart('carInfo', choice('车长', tables.carlength, 'lengthID', 'length')),
  width: inPart('carInfo', choice('车宽', tables.carWidth, 'widthID', 'width')),
  vehicleEnergyType: inPart(
    'carInfo',
    choice('车辆能源类型', tables.vehicleEnergyList, 'vehicleEnergyType', 'vehicleEnergyTypeDesc'),
  ),
  tyreNumber: inPart('carInfo', choice('轮胎数量', tables.carTyre, 'tyreNumber', 'tyreNumberName')),
  axisNumber: inPart('carInfo', choice('轴数', tables.carAxis, 'axisNumber', 'axisNumberName')),
  useCharacter: inPart(
    'drivingLicenseInfo',
    choice('使用性质', tables.useCharacterList, 'useCharacterId', 'useCharacter'),
  ),

  goodslistLeft: ofSupplies('货源状态', tables.goodStatus, 'goodsStatus', 'goodStatus'),
  goodslistRight: ofSupplies('货源类型', tables.goodsCondition, 'goodsCondition', 'goodType'),

  collectionList: {
    title: '运费代收类型',
    rows: [],
    fields: ({ id, name }) => ({ collectionId: id, collectionName: name, collectionfront: collectors[id] ?? '' }),
  },
}

/** The person or company that collects the freight charge. */
const collectors: Record<string, string | undefined> = {
  4380030: '订单代收',
  4380020: '根据车辆设定运费代收',
  4380010: '根据货主设定运费代收',
}
