import { createAction } from '@reduxjs/toolkit'

export const ProjectActions = {
  /** Flips whether new order lines begin as free text. */
  toggleIsUsingFreeText: createAction('PROJECT:TOGGLE_IS_USING_FREE_TEXT'),
}
