import type { Handlers } from '../call'

/** The departments and posts of the user's company, and who has an account. */
export const staff: Handlers = {
  deptList: (_, { world, user }) =>
    world.departments.filter(({ companyId }) => companyId === user.companyId).map(({ id, name }) => ({ id, name })),

  posList: ({ id }, { world, user }) =>
    world.departments.find(department => department.id === id && department.companyId === user.companyId)?.posts ?? [],

  checkUserIdentity({ mobile }, { world }) {
    const person = world.people.find(person => person.mobile === mobile)
    return { exist: !!person, type: person?.type }
  },
}
