import { useQuery } from '@tanstack/react-query'
import { Image, View } from 'react-native'
import { loadVectorPicture } from '@/platform/vectorPictures'
import type { PictureProps } from './Picture.shared'

export function Picture(props: PictureProps) {
  const { uri } = props.source as { uri?: string }
  // So end the addresses of pictures that the chat draws for people without a photo.
  return uri?.endsWith('?.svg') ? <VectorPicture {...props} url={uri} /> : <Image {...props} />
}

function VectorPicture({ url, ...props }: PictureProps & { url: string }) {
  const { data: picture, isError } = useQuery({
    queryKey: ['vector picture', url],
    queryFn: () => loadVectorPicture(url),
    staleTime: Infinity,
    retry: false,
    structuralSharing: false,
  })
  // It may be a photo after all.
  return isError ? <Image {...props} /> : <View style={props.style}>{picture}</View>
}
