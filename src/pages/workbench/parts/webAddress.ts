/** Addresses are often written without "http://"; nothing else is opened as a web page. */
export const webAddress = (text: string) => (/^https?:\/\//i.test(text) ? text : `http://${text}`);
