// The least that an app with our libraries can be: one screen of text.
import { NavigationContainer } from '@react-navigation/native'
import { createNativeStackNavigator } from '@react-navigation/native-stack'
import { QueryClient, QueryClientProvider, useQuery } from '@tanstack/react-query'
import { registerRootComponent } from 'expo'
import { Text } from 'react-native'

const Stack = createNativeStackNavigator()
const queryClient = new QueryClient()

function Home() {
  const { data } = useQuery({ queryKey: ['greeting'], queryFn: async () => 'Ready' })
  return <Text>{data}</Text>
}

registerRootComponent(() => (
  <QueryClientProvider client={queryClient}>
    <NavigationContainer>
      <Stack.Navigator>
        <Stack.Screen name="Home" component={Home} />
      </Stack.Navigator>
    </NavigationContainer>
  </QueryClientProvider>
))
