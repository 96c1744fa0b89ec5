import { writeFileSync } from 'node:fs';
import { join } from 'node:path';
import plist, { type PlistObject } from 'plist';
import type { ShellBrand } from './brand.ts';
import { editFile } from './edit-file.ts';
import { buildNumber } from './version.ts';

const forPictures = 'Чтобы вы могли приложить фотографии к отзыву.';
const forPlaces = 'Чтобы показать кафе рядом и найти адрес доставки.';

/** The phone shows these when it asks the guest. Apple wants one for each thing that a plugin could ask for. */
const reasons = {
  NSCameraUsageDescription: 'Чтобы сканировать коды на столиках и фотографировать для отзывов.',
  NSContactsUsageDescription: 'Чтобы дарить бонусы друзьям из ваших контактов.',
  NSLocationAlwaysAndWhenInUseUsageDescription: forPlaces,
  NSLocationWhenInUseUsageDescription: forPlaces,
  NSPhotoLibraryAddUsageDescription: forPictures,
  NSPhotoLibraryUsageDescription: forPictures,
};

/** The app keeps its own settings in the phone's store for them. Apple wants to read why. */
const privacy = {
  NSPrivacyAccessedAPITypes: [
    {
      NSPrivacyAccessedAPIType: 'NSPrivacyAccessedAPICategoryUserDefaults',
      NSPrivacyAccessedAPITypeReasons: ['CA92.1'],
    },
  ],
};

/** Writes into a generated Xcode project what Capacitor leaves to the app. */
export function completeIos(folder: string, brand: ShellBrand, version: string) {
  const app = join(folder, 'App/App');
  editFile(join(app, 'Info.plist'), (text) =>
    // The phone's own buttons inside the app speak the language that the app says it has.
    plist.build({ ...(plist.parse(text) as PlistObject), CFBundleDevelopmentRegion: 'ru', ...reasons }),
  );
  editFile(join(app, 'AppDelegate.swift'), withPushNotifications);
  writeFileSync(join(app, 'PrivacyInfo.xcprivacy'), plist.build(privacy));
  writeFileSync(join(app, 'App.entitlements'), plist.build(entitlementsOf(brand)));

  const settings = {
    IPHONEOS_DEPLOYMENT_TARGET: '16.4',
    MARKETING_VERSION: version,
    CURRENT_PROJECT_VERSION: String(buildNumber(version)),
    CODE_SIGN_ENTITLEMENTS: 'App/App.entitlements',
    ...(brand.APPLE_TEAM && { DEVELOPMENT_TEAM: brand.APPLE_TEAM }),
  };
  editFile(join(folder, 'App/App.xcodeproj/project.pbxproj'), (text) =>
    Object.entries(settings).reduce(withSetting, withPrivacyInfo(text)),
  );
}

/** Apple grants these to paying members only. Xcode would refuse to sign the app for anybody else. */
function entitlementsOf({ APPLE_TEAM, LINK_HOST }: ShellBrand) {
  if (!APPLE_TEAM) return {};
  return {
    'aps-environment': 'development',
    ...(LINK_HOST && { 'com.apple.developer.associated-domains': [`applinks:${LINK_HOST}`] }),
  };
}

const pushFunctions = `
    func application(_ application: UIApplication, didRegisterForRemoteNotificationsWithDeviceToken deviceToken: Data) {
        NotificationCenter.default.post(name: .capacitorDidRegisterForRemoteNotifications, object: deviceToken)
    }

    func application(_ application: UIApplication, didFailToRegisterForRemoteNotificationsWithError error: Error) {
        NotificationCenter.default.post(name: .capacitorDidFailToRegisterForRemoteNotifications, object: error)
    }
}
`;

const withPushNotifications = (appDelegate: string) =>
  appDelegate.includes('.capacitorDidRegisterForRemoteNotifications')
    ? appDelegate
    : appDelegate.replace(/\}\s*$/, () => pushFunctions);

function withSetting(project: string, [name, value]: [string, string]): string {
  const setting = `${name} = ${value};`;
  const present = new RegExp(`\\b${name} = .*;`, 'g');
  if (project.match(present)) return project.replace(present, setting);
  return project.replace(
    /^(\s*)INFOPLIST_FILE = .*/gm,
    (line, indentation) => `${indentation}${setting}\n${line}`,
  );
}

/** Beside each mention of another file that is copied into the app, under keys of its own. */
function withPrivacyInfo(project: string): string {
  if (project.includes('PrivacyInfo')) return project;
  return project.replace(/^.*\bconfig\.xml\b.*\n/gm, (line) => {
    const own = line.replaceAll('config.xml', 'PrivacyInfo.xcprivacy').replace(/\b2FAD/g, '2FAE');
    return line + own;
  });
}
