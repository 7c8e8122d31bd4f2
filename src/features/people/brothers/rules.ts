/** The rules of the sworn brotherhood in table `shuoming`. */
export const RULES = 71;
