import { showAlert } from '@/api/showAlert'
import { TEXT } from '@/i18n/texts'

/** The most photos of one series. */
export const MAX_NUMBER_OF_IMAGES = 50

export const showMaxNumberOfImagesReachedAlert = () =>
  showAlert(TEXT.MAX_NUMBER_OF_IMAGES_REACHED_TITLE, TEXT.MAX_NUMBER_OF_IMAGES_REACHED_CONTENT)
