// The settings of this installation. The client calls loadJsEnd when it is loaded, and starts with gameBegin.
window.loadJsEnd = () => {
  Object.assign(window.VexGlobal, {
    // Base address of the login server.
    LOGIN_IP: '',
    // Base address of pictures, tables and texts, and their version: it picks "version<RES_VERSION>.json".
    RES_URL: '',
    RES_VERSION: '',
    // The player's id on this platform, and the proof of it that the game server checks.
    OPENID: '',
    LOGIN_KEY: '',
    // A web page: a player who is told to start again gets the new page.
    DEV: 'h5',
  });
  window.VexGlobal.ReleaseParaInit();
  window.gameBegin();
};
