/** The word for each state of a certification: of users, companies, drivers and vehicles. */
export const certificationWords: Record<string, string> = {
  0: '未认证',
  1: '已认证',
  2: '认证中',
  3: '认证未通过',
}

/** The words and colours of the badges in the fleet. */
export const certificationStates: Record<string, { word: string; color: string }> = {
  0: { word: '未认证', color: '#666' },
  1: { word: '已认证', color: '#00b386' },
  2: { word: '认证中', color: '#f5a46e' },
  3: { word: '未通过', color: '#ee3f3f' },
}
