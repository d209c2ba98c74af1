import { useEffect, useEffectEvent, useState } from 'react'
import { Platform, type StyleProp, View, type ViewStyle } from 'react-native'
import Pdf from 'react-native-pdf'
import { fetchCopy, forgetCopy, keptName } from './copies'
import { RefusedDocument } from './RefusedDocument'

/** The library's numbers. */
const FIT_POLICIES = { width: 0, height: 1, both: 2 } as const

export type PdfPagesProps = {
  uri: string
  headers?: Record<string, string>
  /** For a thumbnail. */
  firstPageOnly?: boolean
  /** The next time it isn't read again. */
  isKept?: boolean
  /** What of a page is fitted to the view, its width unless told. A wider one takes the swipes to the side. */
  fit?: keyof typeof FIT_POLICIES
  style?: StyleProp<ViewStyle>
  onLoad?: (pages: number) => void
  onError?: (failure: unknown) => void
}

/** Where a copy of the document lies, once it is there. It goes with the view. */
function useCopy(uri: string, { headers, isKept, onError }: Omit<PdfPagesProps, 'uri'>) {
  const [copy, setCopy] = useState<string>()
  const isOwn = !isKept && uri.startsWith('http')
  const read = useEffectEvent(async () => {
    const { path, status } = await fetchCopy('viewed', { url: uri, headers, name: 'viewed.pdf' })
    if (!path) throw new RefusedDocument(status)
    return path
  })
  const fail = useEffectEvent((failure: unknown) => onError?.(failure))

  useEffect(() => {
    if (!isOwn) return
    let isLeft = false
    const reading = read()
    reading.then(setCopy, failure => isLeft || fail(failure))
    return () => {
      isLeft = true
      reading.then(forgetCopy, () => {})
    }
  }, [uri, isOwn])
  return { isOwn, copy }
}

/** On an iPhone the library takes a file's escapes out twice, and the app ends at a "%" that begins none. */
const addressOf = (uri: string) =>
  Platform.OS === 'ios' && uri.startsWith('file:') ? uri.replaceAll('%25', '%2525') : uri

/** A PDF document of the service, or one that lies on the phone. */
export function PdfPages(props: PdfPagesProps) {
  const { uri, headers, firstPageOnly = false, isKept = false, fit = 'width' } = props
  // The library would leave what it has read on the phone.
  const { isOwn, copy } = useCopy(uri, props)
  if (isOwn && !copy) return <View style={props.style} />
  return (
    <Pdf
      source={
        copy
          ? { uri: `file://${copy}` }
          : { uri: addressOf(uri), headers, cache: isKept, cacheFileName: keptName(uri) }
      }
      trustAllCerts={false}
      singlePage={firstPageOnly}
      fitPolicy={FIT_POLICIES[fit]}
      // Who shows the document also shows that it is on its way.
      renderActivityIndicator={() => <View />}
      style={props.style as ViewStyle}
      onLoadComplete={props.onLoad}
      onError={props.onError}
    />
  )
}
