import type { SocialTask, SocialTaskFlows } from './social-task-flows';

type StepAction = (flows: SocialTaskFlows, task: SocialTask) => Promise<unknown>;

export interface TaskStep {
  /** Keys of texts. */
  texts: string[];
  /** Shows the network's sign for it after the first text. */
  isLike?: true;
  /** Of the button, if there is one. */
  label?: string;
  /** The button opens a page of the network. Settles with true when the guest has finished there. */
  visit?: StepAction;
  /** The button asks the platform for the bonus, after the visit if there is one. */
  reward?: StepAction;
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
  visit: (flows, task) => (network === 'vk' ? flows.authVk(task) : flows.authOd(task)),
  after: { network, login: false },
});

const join = (network: 'vk' | 'od'): TaskStep[] => {
  const after = { network, login: true };
  return [
    login(network),
    {
      texts: ['openOurPageTitle'],
      label: 'openOurPageLabel',
      visit: (flows, task) => flows.openGroup(task),
      after,
    },
    { texts: ['joinGroupTitle'] },
    {
      texts: [network === 'vk' ? 'vk.groupOffer' : 'ok.groupOffer'],
      label: 'getBonusLabel',
      reward: (flows, task) => (network === 'vk' ? flows.rewardVk(task) : flows.rewardOd(task)),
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
        reward: (flows, task) => flows.rewardVk(task),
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
        visit: (flows, task) => flows.postOd(task),
        reward: (flows, task) => flows.rewardOd(task),
        after: { network: 'od', login: true },
      },
      {
        texts: ['ok.postOfferDescription'],
        label: 'getBonusLabel',
        reward: (flows, task) => flows.rewardOd(task),
        after: { network: 'od', login: true },
      },
    ],
  },
  fb: {
    network: 'facebook',
    label: 'bonusesPerPostLabel',
    steps: [
      {
        texts: ['fb.postOffer'],
        label: 'makePostLabel',
        visit: (flows, task) => flows.postFb(task),
        reward: (flows, task) => flows.rewardFb(task),
      },
    ],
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
      {
        texts: ['openOurPageTitle'],
        label: 'openOurPageLabel',
        visit: (flows, task) => flows.joinFb(task),
        reward: (flows, task) => flows.rewardFb(task),
      },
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
