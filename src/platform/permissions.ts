/** The system's answer: refused this time, or refused for good ("blocked"), so that it asks no more. */
export type SystemPermission = 'granted' | 'refused' | 'blocked';
