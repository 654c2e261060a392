// The least that an app with our libraries can be: a text, a list of a thousand, or a hundred that a press changes.
import { NavigationContainer } from '@react-navigation/native'
import { createNativeStackNavigator } from '@react-navigation/native-stack'
import { QueryClient, QueryClientProvider, useQuery } from '@tanstack/react-query'
import { registerRootComponent } from 'expo'
import { useState } from 'react'
import { FlatList, Text, View } from 'react-native'

const Stack = createNativeStackNavigator()
const queryClient = new QueryClient()
const ROWS = Array.from({ length: 1000 }, (_, index) => `Row ${index + 1}`)

const List = () => <FlatList data={ROWS} renderItem={({ item }) => <Text style={{ height: 112 }}>{item}</Text>} />

function Changing() {
  const [turn, setTurn] = useState(0)
  return (
    <View>
      <Text role="button" onPress={() => setTurn(turn + 1)}>
        Change
      </Text>
      {ROWS.slice(0, 100).map((row) => (
        <Text key={row}>{`${row}, turn ${turn}`}</Text>
      ))}
    </View>
  )
}

function Greeting() {
  const { data } = useQuery({ queryKey: ['greeting'], queryFn: async () => 'Ready' })
  return <Text>{data}</Text>
}

const HOMES = { '#list': List, '#texts': Changing }

registerRootComponent(() => (
  <QueryClientProvider client={queryClient}>
    <NavigationContainer>
      <Stack.Navigator>
        <Stack.Screen name="Home" component={HOMES[location.hash] ?? Greeting} />
      </Stack.Navigator>
    </NavigationContainer>
  </QueryClientProvider>
))
