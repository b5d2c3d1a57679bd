const settings = import.meta.env;

/** The company that runs the service, and the number under which the app is registered with the authorities. */
export const operator = {
  complaintTel: settings.VITE_COMPLAINT_TEL || '4000000000',
  serviceTel: settings.VITE_SERVICE_TEL || '4000000000',
  recordNumber: settings.VITE_RECORD_NUMBER || '浙ICP备00000000号-1A',
  recordSite: settings.VITE_RECORD_SITE || 'https://beian.miit.gov.cn/',
};
