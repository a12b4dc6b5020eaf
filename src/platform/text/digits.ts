/** As number pads in Arabic, Persian, Hindi, Bengali and Burmese write them, each from zero to nine. */
const DIGITS = ['٠١٢٣٤٥٦٧٨٩', '۰۱۲۳۴۵۶۷۸۹', '०१२३४५६७८९', '০১২৩৪৫৬৭৮৯', '၀၁၂၃၄၅၆၇၈၉'].join('');

/** The text with digits from 0 to 9, and with the point in place of the Arabic decimal sign. */
export const toPlainDigits = (text: string) =>
  Array.from(text, (sign) => {
    if (sign === '٫') return '.';
    const place = DIGITS.indexOf(sign);
    return place < 0 ? sign : place % 10;
  }).join('');
