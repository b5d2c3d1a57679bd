interface CustomSetting {
  id: number;
  /** Its name in the record, which is also its key in the map. */
  field?: string;
  enabled?: boolean;
}

/** What a listing or a customer brings of the fields that the company has added. */
export interface WithCustomFields<Setting extends CustomSetting> {
  customFieldMap?: Record<string, Setting>;
  customFields?: { field?: string; value?: string }[];
}

/** The added fields that the company uses, in its order, each with the record's value. */
export const customFieldsOf = <Setting extends CustomSetting>({ customFieldMap = {}, customFields = [] }: WithCustomFields<Setting>) =>
  Object.entries(customFieldMap)
    .filter(([, { enabled }]) => enabled)
    .sort(([, one], [, other]) => one.id - other.id)
    .map(([name, setting]) => {
      const { field = name } = setting;
      return { ...setting, field, value: customFields.find((custom) => custom.field === field)?.value };
    });
