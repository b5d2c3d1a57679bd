/** Attachments are sorted by the ends of their names; what matches none is another file. */
export const patternImg = /\.(jpg|jpeg|png|JPG|PNG|bmp|webp)$/;
export const patternVideo = /\.(avi|wmv|mpg|mpeg|mov|mp4)$/;
export const patternFile = /\.(doc|xls|ppt|pdf|docx|xlsx|pptx)$/;
