/** Constants of stories and dialogues. */
export const StoryConst = {
  /** Where names and speech bubbles stand over a model's feet, when the model's own height isn't known. */
  npcNameH: -230,
} as const;
