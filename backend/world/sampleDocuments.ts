/**
 * The texts on the sample documents in tests/samples, by the SHA-1 of the picture and by the kind of document to read.
 */
export const sampleDocuments: Record<string, Record<string, object>> = {
  f13157ed39b468bcb8eeb9c58280f4da55e47154: {
    idcard: { name: '何永强', num: '500112198003120015', sex: '男' },
    idcard_number: { words_result: { 公民身份号码: { words: '500112198003120015' } } },
  },
  d068465ee9c4e9e76b335efadbbc877d55ace2fb: {
    idcard_back: { start_date: '20160520', end_date: '20360520' },
  },
  '7d74476fb6ec9b3cd71f0ec0c483c7b033371a00': {
    business_license: {
      ENTERPRISE_ID: '91500112MA5U2001XJ',
      ENTERPRISE_NAME_CH: '蓉通危化品物流有限公司',
      ENTERPRISE_BANK_NAME: '',
      ENTERPRISE_OWNER: '何永强',
      ENTERPRISE_TIME: '2015年08月06日',
      ENTERPRISE_SCOPE: '道路危险货物运输',
      ENTERPRISE_REGISTER_ADDRESS: '两江新区星光大道62号',
      ENTERPRISE_PROVINCE: '500000',
    },
  },
  f3161caa6b3004dc093b0706813313fa662f98f7: {
    driving_license: {
      data: {
        number: '500112198506070018',
        type: 'A2',
        initialdate: '20060418',
        startdate: '20180418',
        enddate: '20280418',
      },
    },
  },
  '6355c3a41cc5675c80c10315245715c49dea9a9e': {
    vehicle_license: {
      plate_num: '渝A5J861',
      owner: '蓉通危化品物流有限公司',
      use_character: '危化品运输',
      model: '渝驰牌YCH4250',
      vin: 'LZGJLDR46JX012345',
      engine_num: '7180F0412',
      register_date: '20180620',
      issue_date: '20180622',
    },
  },
  '2126bcd5d32a54b5e3369a2791e6ed97437f33b0': {
    vehicle_license_back: {
      plate_num: '渝A5J861',
      file_no: '500012345678',
      appproved_passenger_capacity: '3人',
      gross_mass: '45900kg',
      unladen_mass: '15360kg',
      approved_load: '30540kg',
      overall_dimension: '11990×2500×3850mm',
      traction_mass: '40000kg',
    },
  },
  '2bc5068e9faac9348d7a32cfcf907ad81b6d1d3c': {
    transport_certificate: {
      道路运输经营许可证实体信息: { 道路运输经营许可证编号: '500112000123', 有效期限自: '2022-01-01' },
    },
  },
}
