import type { RootState } from '@/store/rootReducer'

export const getIsUsingFreeText = ({ projects }: RootState) => projects.isUsingFreeText
export const getWholesalerList = ({ wholesaler }: RootState) => wholesaler.wholesalers
