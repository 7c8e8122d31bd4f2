/** Constants of stories and dialogues: what story tables, the story player and the views that host it agree on. */
export const StoryConst = {
  /** The key of the player's own role wherever a story names a character. */
  player: 'player',
  /** Where names and speech bubbles stand over a model's feet, when the model's own height isn't known. */
  npcNameH: -230,
  /** What waits for a touch: a character to talk to, or a place to sit down and train. */
  duihua: 'duihua',
  dazuo: 'dazuo',

  // What `StoryEventCall` asks of the host.
  storyend: 'storyend',
  movecamera: 'movecamera',
  lockrole: 'lockrole',
  fubenbattle: 'fubenbattle',
  biaotistatus: 'biaotistatus',
  playOtherMusi: 'playOtherMusi',
  fubenmapcg: 'fubenmapcg',
  zhanyifbeff: 'zhanyifbeff',

  /** The system whose challenge panel was opened last; 0 for none. */
  battleFromSys: 0,

  /** The way of a model that faces left or right. */
  getModHorDir: (facesLeft: boolean): number => (facesLeft ? 6 : 2),
};
