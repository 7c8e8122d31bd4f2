/** Rows of table `theone_schedule`. The rounds of the tree lie between `across` and `over`. */
export const Stage = { announced: 1, home: 2, across: 3, tree: 4, final: 8, over: 9 } as const;
