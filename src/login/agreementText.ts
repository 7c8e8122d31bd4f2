const FOR_BROWSERS = /<!--[\s\S]*?-->|<(head|style|script|title)\b[\s\S]*?<\/\1\s*>|<!doctype[^>]*>/gi;
const BLOCK =
  /<\/?(?:address|article|body|div|dl|dd|dt|footer|h[1-6]|header|hr|html|li|main|ol|p|section|table|tr|ul)\b[^>]*>/gi;

/** The text of an agreement as labels show it. It may be an ordinary web page: then its blocks are the lines. */
export function agreementText(text: string): string {
  const isPage = /<(?:!doctype|html|body|p|div)\b/i.test(text);
  const lines = isPage ? text.replace(FOR_BROWSERS, '').replace(/\s+/g, ' ').replace(BLOCK, '\n') : text;
  return lines.trim().replace(isPage ? /\s*\n\s*/g : /\r?\n/g, '<br/>');
}
