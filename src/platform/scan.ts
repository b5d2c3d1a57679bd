import { bench } from './bench';
import { native } from './native';

/** Reads a QR or bar code with the camera; nothing when the user closes the scanner or it cannot open. */
export async function scanCode(): Promise<string | undefined> {
  bench?.record('scan');
  if (!native) return bench?.setting('scan');
  const { CapacitorBarcodeScanner, CapacitorBarcodeScannerTypeHint } = await import('@capacitor/barcode-scanner');
  return CapacitorBarcodeScanner.scanBarcode({ hint: CapacitorBarcodeScannerTypeHint.ALL }).then(
    ({ ScanResult }) => ScanResult || undefined,
    () => undefined,
  );
}
