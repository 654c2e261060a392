export { auth, booking, leaves, notes, password, rating, scheduling, talents, templates } from './constraints'
export { isEmail, validate, type ConstraintSet, type Rules, type Values } from './validate'
