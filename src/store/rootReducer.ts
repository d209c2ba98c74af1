import { combineReducers, type ThunkDispatch, type UnknownAction } from '@reduxjs/toolkit'

export const getRootReducer = () => combineReducers({ placeholder: () => null })

export type RootState = ReturnType<ReturnType<typeof getRootReducer>>
export type AppDispatch = ThunkDispatch<RootState, undefined, UnknownAction>
