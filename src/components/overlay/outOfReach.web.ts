export const outOfReach = (isOutOfReach: boolean) => ({ inert: isOutOfReach })
