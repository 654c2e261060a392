// The least that an app with our libraries can be: a text, or a thousand of them.
import { NavigationContainer } from '@react-navigation/native'
import { createNativeStackNavigator } from '@react-navigation/native-stack'
import { QueryClient, QueryClientProvider, useQuery } from '@tanstack/react-query'
import { registerRootComponent } from 'expo'
import { FlatList, Text } from 'react-native'

const Stack = createNativeStackNavigator()
const queryClient = new QueryClient()
const ROWS = Array.from({ length: 1000 }, (_, index) => `Row ${index + 1}`)

function Home() {
  const { data } = useQuery({ queryKey: ['greeting'], queryFn: async () => 'Ready' })
  if (location.hash !== '#list') return <Text>{data}</Text>
  return <FlatList data={ROWS} renderItem={({ item }) => <Text style={{ height: 112 }}>{item}</Text>} />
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
