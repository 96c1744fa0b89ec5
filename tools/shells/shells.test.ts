/*
 * Unpacks the Android and iOS project templates of the installed Capacitor into throwaway folders,
 * completes them with a brand and version 4.2.1, and checks the texts that result. Both platforms
 * go through `completed`, which hands back the files in the order they were asked for, so the
 * tests take them apart by position. The other tests ask which settings a brand still lacks and
 * which plugins the Capacitor configuration includes. Paths are relative to the project's root, so
 * the working folder matters.
 */
import assert from 'node:assert/strict';
import { execFileSync } from 'node:child_process';
import { mkdtempSync, readFileSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { test } from 'node:test';
import plist, { type PlistObject } from 'plist';
import { completeAndroid } from './android.ts';
import { missingFrom, type ShellBrand } from './brand.ts';
import { completeIos } from './ios.ts';

/**
 * The two assets are paths from the project's root. Their content doesn't matter: the Android test
 * only compares the copies with their sources as text, so readable text files will do.
 */
const brand: ShellBrand = {
  LINK_HOST: 'cafe.example',
  APPLE_TEAM: 'ABCDE12345',
  'assets/google-services.json': 'package.json',
  'assets/notice-icon.png': 'public/favicon.svg',
};

/** The texts of a project as the installed Capacitor generates it, completed. A second time nothing may change. */
function completed(template: string, complete: (folder: string) => void, files: string[]): string[] {
  const folder = mkdtempSync(join(tmpdir(), 'shell-'));
  // Reads from the disk at each call, so the texts before and after the second completion can be
  // compared.
  const read = () => files.map((file) => readFileSync(join(folder, file), 'utf8'));
  try {
    execFileSync('tar', ['-xzf', `node_modules/@capacitor/cli/assets/${template}.tar.gz`, '-C', folder]);
    complete(folder);
    const texts = read();
    complete(folder);
    assert.deepEqual(read(), texts);
    return texts;
  } finally {
    // Runs after a failed assertion too, so no unpacked project stays behind.
    rmSync(folder, { recursive: true });
  }
}

/**
 * The manifest comes first in the result, then the further files in the order given.
 */
const androidOf = (brand: ShellBrand, ...files: string[]) =>
  completed('android-template', (folder) => completeAndroid(folder, brand, '4.2.1'), [
    'app/src/main/AndroidManifest.xml',
    ...files,
  ]);

const iosOf = (brand: ShellBrand) =>
  completed('ios-spm-template', (folder) => completeIos(folder, brand, '4.2.1'), [
    'App/App/Info.plist',
    'App/App/App.entitlements',
    'App/App/AppDelegate.swift',
    'App/App.xcodeproj/project.pbxproj',
    'App/App/PrivacyInfo.xcprivacy',
  ]);

// What a project needs is written out here: a name that vanished from the tool would vanish from these tests as well.

test('Android: permissions, links into the app, what notices need, the version, what Gradle has to allow', () => {
  // The order here has to follow the files asked for; the last two land in `copied`.
  const [manifest = '', gradle = '', properties = '', ...copied] = androidOf(
    brand,
    'app/build.gradle',
    'gradle.properties',
    'app/google-services.json',
    'app/src/main/res/drawable-xxxhdpi/notice_icon.png',
  );
  // `[^]*` also runs across line breaks. The link's host has to stand inside an activity, the
  // notice icon after one but still inside the application.
  assert.match(manifest, /<activity[^]*android:host="cafe\.example"[^]*<\/activity>/);
  assert.match(manifest, /<\/activity>[^]*@drawable\/notice_icon[^]*<\/application>/);
  // Permissions count only beside the application element, so the text after its end is searched
  // alone.
  const [, besideTheApp = ''] = manifest.split('</application>');
  for (const name of [
    'CAMERA',
    'ACCESS_COARSE_LOCATION',
    'ACCESS_FINE_LOCATION',
    'READ_CONTACTS',
    'WRITE_CONTACTS',
  ]) {
    assert.match(
      besideTheApp,
      new RegExp(`<uses-permission android:name="android\\.permission\\.${name}" />`),
    );
  }
  // Asking for the camera permission implies that the device must have a camera, unless the
  // feature is declared as not required.
  assert.match(besideTheApp, /android\.hardware\.camera" android:required="false"/);
  // 4.2.1 becomes (4 × 1000 + 2) × 1000 + 1 = 4002001.
  assert.match(gradle, /versionCode 4002001\s+versionName "4\.2\.1"/);
  assert.match(
    properties,
    /^android\.useAndroidX=true\nandroid\.r8\.proguardAndroidTxt\.disallowed=false\n$/m,
  );
  const brought = [brand['assets/google-services.json'], brand['assets/notice-icon.png']];
  assert.deepEqual(
    copied,
    brought.map((file) => readFileSync(file ?? '', 'utf8')),
  );

  // A brand without any settings still gets its permissions, which also shows that the manifest
  // was completed at all.
  const [ofNewBrand = ''] = androidOf({});
  assert.doesNotMatch(ofNewBrand, /android:host|notice_icon/);
  assert.match(ofNewBrand, /WRITE_CONTACTS/);
});

test('iOS: reasons, push notifications, links into the app, version and oldest system', () => {
  const [info = '', entitlements = '', delegate = '', project = '', privacy = ''] = iosOf(brand);
  // Without its reason the phone ends the app as soon as it asks.
  for (const thing of [
    'Camera',
    'Contacts',
    'LocationAlwaysAndWhenInUse',
    'LocationWhenInUse',
    'PhotoLibraryAdd',
    'PhotoLibrary',
  ]) {
    assert.ok((plist.parse(info) as PlistObject)[`NS${thing}UsageDescription`], thing);
  }
  assert.match(privacy, /NSPrivacyAccessedAPICategoryUserDefaults[^]*CA92\.1/);
  // Compares the whole dictionary, so an additional entitlement fails as well.
  assert.deepEqual(plist.parse(entitlements), {
    'aps-environment': 'development',
    'com.apple.developer.associated-domains': ['applinks:cafe.example'],
  });
  // Without the `m` flag `$` is the end of the text: the added methods must be closed before the
  // brace that ends the class.
  assert.match(delegate, /class AppDelegate[^]*didRegisterForRemoteNotifications[^]*\n    \}\n\}\n$/);
  // How often each text must occur. A lower count means that some place in the project kept
  // another value.
  const settings = {
    'IPHONEOS_DEPLOYMENT_TARGET = 16.4;': 4,
    'MARKETING_VERSION = 4.2.1;': 2,
    'CURRENT_PROJECT_VERSION = 4002001;': 2,
    'CODE_SIGN_ENTITLEMENTS = App/App.entitlements;': 2,
    'DEVELOPMENT_TEAM = ABCDE12345;': 2,
    'PrivacyInfo.xcprivacy in Resources */,': 1,
  };
  for (const [text, count] of Object.entries(settings)) {
    // Splitting at a text that occurs n times gives n + 1 parts.
    assert.equal(project.split(text).length - 1, count, text);
  }
  assert.deepEqual(plist.parse(iosOf({})[1] ?? ''), {});
});

test('a brand reads what is missing on the phone at hand', () => {
  // Each reported line begins with the name of the setting, so its first word is enough.
  const names = (platform: 'android' | 'ios') =>
    missingFrom({ APP_ID: 'com.example.cafe' }, platform).map((line) => line.trim().split(' ')[0]);
  assert.ok(names('ios').includes('APPLE_TEAM') && names('android').includes('assets/google-services.json'));
  // The Google file is missing here too, but iOS doesn't ask for it; APP_ID was given.
  assert.ok(!names('ios').includes('assets/google-services.json') && !names('ios').includes('APP_ID'));
});

test('the plugin for push notifications stays out without an account for them, or the app would end', async (t) => {
  const home = process.cwd();
  // The other tests find the templates by relative paths, so the working folder is put back even
  // when this test fails.
  t.after(() => process.chdir(home));
  process.chdir(tmpdir());
  delete process.env['APPLE_TEAM'];
  // Imported only now, because a module runs when it is loaded: an import at the top would come
  // before the changes to folder and environment.
  const { default: config } = await import('../../capacitor.config.ts');
  for (const { includePlugins = [] } of [config.android ?? {}, config.ios ?? {}]) {
    assert.ok(includePlugins.includes('@capacitor/app'));
    assert.ok(!includePlugins.includes('@capacitor/push-notifications'));
  }
});
