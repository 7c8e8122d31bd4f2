/** An id of 0 or less names nothing. */
const NOTHING = /id\((?:0|-\d+)\)/i;

/** Whether a warning of the client tells of a row, a text or a picture's name that the tables lack. */
export const tellsUnknown = (warning: string): boolean =>
  /不存在|没配置|字段名有错/.test(warning) && !NOTHING.test(warning);
