// Stored bytes that the other seeds refer to.
import { docx, pdf, png } from '../documents'
import type { Shared } from '../frame/shared'

/**
 * Keys under which the bytes are stored; other seeds pass them on instead of the content.
 */
export const FILES = {
  plan: 'seed-plan',
  photo: 'seed-photo',
  proposal: 'seed-proposal',
  cv: 'seed-cv',
  cv2: 'seed-cv-2',
}

/**
 * Runs once, before the sides are filled, as both sides refer to the same keys.
 */
export function seedStorage(shared: Shared) {
  const word = 'application/vnd.openxmlformats-officedocument.wordprocessingml.document'
  shared.store('application/pdf', pdf(['Elm Ward', 'Second floor, to the left.']), FILES.plan)
  shared.store('image/png', png([88, 134, 180], 160), FILES.photo)
  shared.store('application/pdf', pdf(['Anna Berg', 'Nurse since 2012, at home on every ward.']), FILES.proposal)
  shared.store(word, docx(['Ben Dahl', 'Nurse, elderly care and children.']), FILES.cv)
  shared.store(word, docx(['Pool 01', 'Nurse, emergency.']), FILES.cv2)
}
