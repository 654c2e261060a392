import { endpoints } from '../frame/endpoints'
import { wholeDepartment } from '../present/people'

export const organisation = endpoints({
  'GET departments/:id': ({ db, params }) => ({ department: wholeDepartment(db, db.departments.get(params.id)) }),
})
