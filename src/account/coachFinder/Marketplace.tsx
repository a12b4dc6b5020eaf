/*
 * Joins the steps of the coach finder into a stack of their own: welcome, two questions, results
 * and detail. The `steps` table is the one source for both the screens and the types of their
 * parameters.
 */
import type { NavigationProp } from '@react-navigation/native';
import { type ParamsOf, ScreenStack } from '@/common/kit/screens/screen';
import { CoachFinder } from './CoachFinder';
import { ProductDetail } from './ProductDetail';
import { ProductQuestions, ProductQuestionsTwo } from './ProductQuestions';
import { Results } from './Results';

const options = { headerShown: false };

const steps = {
  CoachFinder: { component: CoachFinder, options },
  ProductQuestions: { component: ProductQuestions, options },
  ProductQuestionsTwo: { component: ProductQuestionsTwo, options },
  Results: { component: Results, options: { title: 'TRAINING PROGRAMS' } },
  ProductDetail: { component: ProductDetail, options: { presentation: 'modal' as const } },
};

/**
 * The steps import this back with `import type`, which vanishes on compiling and so causes no
 * import cycle at run time.
 */
export type CoachFinderNavigation = NavigationProp<ParamsOf<typeof steps>>;

/** Leads an athlete by two questions to the programs that suit them. */
export const Marketplace = () => <ScreenStack screens={steps} />;
