import { NavigationContext } from '@react-navigation/native'
import { useContext } from 'react'
import { type HeaderProps, HeaderUsedInStory } from './HeaderUsedInStory'

/** The top bar of a screen or modal; its arrow goes back one step unless told otherwise. */
export function Header(props: HeaderProps) {
  const navigation = useContext(NavigationContext)

  return (
    <HeaderUsedInStory {...props} onLeftPress={props.onLeftPress ?? (() => navigation?.goBack())} />
  )
}
