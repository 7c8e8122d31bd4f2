/** Openers that end the session or lead out of the game. */
export const LEADS_OUT = /^(LoginOut|LoginShow|ForceRef|ReConnect|QuitGame|appCallBack)/;
