import type { SocialTask, SocialTaskFlows } from './social-task-flows';

export interface TaskStep {
  /** Keys of texts. */
  texts: string[];
  /** Shows the network's sign for it after the first text. */
  isLike?: true;
  /** Of the button, if there is one. */
  label?: string;
  run?: (flows: SocialTaskFlows, task: SocialTask) => Promise<unknown>;
  /** The button asks the platform for the bonus. */
  isReward?: true;
  /** The button waits for the login in a network, or is that login. */
  after?: { network: 'vk' | 'od'; login: boolean };
}

interface TaskBlock {
  network: string;
  /** What the bonuses are for; a task without it is none. */
  label?: string;
  steps: TaskStep[];
}

const login = (network: 'vk' | 'od'): TaskStep => ({
  texts: ['loginToProfileTitle'],
  label: 'loginLabel',
  run: (flows, task) => (network === 'vk' ? flows.authVk(task) : flows.authOd(task)),
  after: { network, login: false },
});

const join = (network: 'vk' | 'od'): TaskStep[] => {
  const after = { network, login: true };
  return [
    login(network),
    {
      texts: ['openOurPageTitle'],
      label: 'openOurPageLabel',
      run: (flows, task) => flows.openGroup(task),
      after,
    },
    { texts: ['joinGroupTitle'] },
    {
      texts: [network === 'vk' ? 'vk.groupOffer' : 'ok.groupOffer'],
      label: 'getBonusLabel',
      run: (flows, task) => (network === 'vk' ? flows.rewardVk(task) : flows.rewardOd(task)),
      isReward: true,
      after,
    },
  ];
};

const posts: Record<string, TaskBlock> = {
  vk: {
    network: 'vkontakte',
    label: 'bonusesPerPostLabel',
    steps: [
      login('vk'),
      {
        texts: ['vk.postOffer'],
        label: 'makePostLabel',
        run: (flows, task) => flows.rewardVk(task),
        isReward: true,
        after: { network: 'vk', login: true },
      },
    ],
  },
  od: {
    network: 'odnoklassniki',
    label: 'bonusesPerPostLabel',
    steps: [
      login('od'),
      {
        texts: ['ok.postOfferTitle'],
        label: 'makePostLabel',
        run: (flows, task) => flows.postOd(task),
        after: { network: 'od', login: true },
      },
      {
        texts: ['ok.postOfferDescription'],
        label: 'getBonusLabel',
        run: (flows, task) => flows.rewardOd(task),
        isReward: true,
        after: { network: 'od', login: true },
      },
    ],
  },
  fb: {
    network: 'facebook',
    label: 'bonusesPerPostLabel',
    steps: [{ texts: ['fb.postOffer'], label: 'makePostLabel', run: (flows, task) => flows.postFb(task) }],
  },
  inst: { network: 'instagram', label: 'bonusesPerPhotoLabel', steps: [] },
};

const groups: Record<string, TaskBlock> = {
  vk: { network: 'vkontakte', label: 'bonusesPerJoinGroupLabel', steps: join('vk') },
  od: { network: 'odnoklassniki', label: 'bonusesPerJoinGroupLabel', steps: join('od') },
  fb: {
    network: 'facebook',
    label: 'bonusesPerLikeOurPageLabel',
    steps: [
      { texts: ['openOurPageTitle'], label: 'openOurPageLabel', run: (flows, task) => flows.joinFb(task) },
      { texts: ['likeOurPageTitle', 'fb.groupOffer'], isLike: true },
    ],
  },
  inst: { network: 'instagram', steps: [] },
};

/** What to do in each network of a task. */
export function stepsOf(task: SocialTask): TaskBlock[] {
  const blocks = task.kind === 'post' ? posts : groups;
  const flags = { vk: task.is_type_vk, od: task.is_type_od, fb: task.is_type_fb, inst: task.is_type_inst };
  return Object.entries(flags).flatMap(([network, isMeant]) => (isMeant ? blocks[network]! : []));
}
