/** The type of an attachment depends on the end of its name. If no pattern matches, it is another file. */
export const patternImg = /\.(jpg|jpeg|png|JPG|PNG|bmp|webp)$/;
export const patternVideo = /\.(avi|wmv|mpg|mpeg|mov|mp4)$/;
export const patternFile = /\.(doc|xls|ppt|pdf|docx|xlsx|pptx)$/;
