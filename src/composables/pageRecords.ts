/** Goes with its last caller. */
export const changeCount = () => 0
