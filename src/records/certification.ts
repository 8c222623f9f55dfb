/** The state of a certificate of users, companies, drivers and vehicles, in words. */
export const certificationWords: Record<string, string> = {
  0: '未认证',
  1: '已认证',
  2: '认证中',
  3: '认证未通过',
}
