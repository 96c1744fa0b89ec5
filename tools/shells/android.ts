import { cpSync } from 'node:fs';
import { join } from 'node:path';
import type { ShellBrand } from './brand.ts';
import { editFile } from './edit-file.ts';
import { buildNumber } from './version.ts';

const permissions = [
  'CAMERA',
  'ACCESS_COARSE_LOCATION',
  'ACCESS_FINE_LOCATION',
  'READ_CONTACTS',
  // Nothing is written: the phone gives the plugin both or neither.
  'WRITE_CONTACTS',
];

/** Writes into a generated Android project what Capacitor leaves to the app. */
export function completeAndroid(folder: string, brand: ShellBrand, version: string) {
  const app = join(folder, 'app');
  const icon = brand['assets/notice-icon.png'];
  const googleServices = brand['assets/google-services.json'];
  if (icon) cpSync(icon, join(app, 'src/main/res/drawable-xxxhdpi/notice_icon.png'));
  if (googleServices) cpSync(googleServices, join(app, 'google-services.json'));

  editFile(join(app, 'build.gradle'), (text) =>
    text
      .replace(/versionCode .*/, `versionCode ${buildNumber(version)}`)
      .replace(/versionName .*/, `versionName "${version}"`),
  );
  editFile(join(folder, 'gradle.properties'), (text) =>
    text.includes(oldRules) ? text : `${text.trimEnd()}\n${oldRules}\n`,
  );
  editFile(join(app, 'src/main/AndroidManifest.xml'), (text) => {
    let manifest = text.replace(formerEntries, '');
    manifest = withEntries(manifest, 'activity', brand.LINK_HOST ? linksTo(brand.LINK_HOST) : []);
    manifest = withEntries(manifest, 'application', icon ? [noticeIcon] : []);
    return withEntries(manifest, 'manifest', [
      ...permissions.map((name) => `<uses-permission android:name="android.permission.${name}" />`),
      // Who has no camera may have the app all the same.
      '<uses-feature android:name="android.hardware.camera" android:required="false" />',
    ]);
  });
}

/**
 * The plugin for contacts names a file of rules that Gradle's Android plugin refuses since version 9, and with it the whole
 * app. Goes as soon as `proguard-android.txt` no longer stands in its `build.gradle`.
 */
const oldRules = 'android.r8.proguardAndroidTxt.disallowed=false';

const noticeIcon =
  '<meta-data android:name="com.google.firebase.messaging.default_notification_icon" android:resource="@drawable/notice_icon" />';

const linksTo = (host: string) => [
  '<intent-filter android:autoVerify="true">',
  '    <action android:name="android.intent.action.VIEW" />',
  '    <category android:name="android.intent.category.DEFAULT" />',
  '    <category android:name="android.intent.category.BROWSABLE" />',
  `    <data android:scheme="https" android:host="${host}" />`,
  '</intent-filter>',
];

const [begin, end] = ['<!-- Each `cap sync` writes this anew … -->', '<!-- … up to here. -->'];
const formerEntries = new RegExp(`\\n *${begin}[^]*?${end}`, 'g');

/** Puts lines at the end of the first element of a name. */
function withEntries(manifest: string, element: string, lines: string[]): string {
  if (!lines.length) return manifest;
  return manifest.replace(new RegExp(`\\n( *)</${element}>`), (closing, indentation: string) => {
    const block = [begin, ...lines, end].map((line) => `\n${indentation}    ${line}`);
    return block.join('') + closing;
  });
}
