import { ProfilePicture, type ProfilePictureProps } from '@/components/media/ProfilePicture'
import { getSessionToken } from '@/modules/session/store/encryptedReducer'
import {
  getEmployeeVersion,
  getFirstName,
  getLastName,
  getProfilePictureId,
} from '@/modules/session/store/sessionSelectors'
import { useAppSelector } from '@/store/hooks'

type CurrentUserProfilePictureProps = Pick<
  ProfilePictureProps,
  'accessibilityLabel' | 'accessibilityHint' | 'size' | 'onPress'
>

export function CurrentUserProfilePicture(props: CurrentUserProfilePictureProps) {
  return (
    <ProfilePicture
      {...props}
      firstName={useAppSelector(getFirstName)}
      lastName={useAppSelector(getLastName)}
      pictureId={useAppSelector(getProfilePictureId)}
      version={useAppSelector(getEmployeeVersion)}
      sessionToken={useAppSelector(getSessionToken)}
    />
  )
}
