const settings = import.meta.env;

/** Who runs the service, and under which number the app is on record with the authorities. */
export const operator = {
  complaintTel: settings.VITE_COMPLAINT_TEL || '4000000000',
  serviceTel: settings.VITE_SERVICE_TEL || '4000000000',
  recordNumber: settings.VITE_RECORD_NUMBER || '浙ICP备00000000号-1A',
  recordSite: settings.VITE_RECORD_SITE || 'https://beian.miit.gov.cn/',
};
