import { Text } from '@/ui'

/** The questions as they are stored. */
export const ServiceQuestions = ({ questions }: { questions?: readonly unknown[] }) => (
  <Text>{JSON.stringify(questions)}</Text>
)
