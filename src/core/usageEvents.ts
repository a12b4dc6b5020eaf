/**
 * The usage events that may be sent, with the properties that go with each. Callers name an event by its
 * `key`, which a few events share or write with a blank.
 */
export const SEGMENT_EVENTS = {
  TestEvent: {
    key: 'TestEvent',
    properties: [
      'testRequiredProperty1',
      'testRequiredProperty2',
      'testRequiredProperty3',
      'testRequiredProperty4',
    ],
  },
  CalendarDayViewed: { key: 'CalendarDayViewed', properties: ['totalSessions', 'dateSessionsPrescribed'] },
  SessionStarted: {
    key: 'SessionStarted',
    properties: ['teamPrescribedId', 'dateSessionPrescribed', 'programWorkoutId'],
  },
  SessionFinished: {
    key: 'SessionFinished',
    properties: [
      'teamPrescribedId',
      'dateSessionPrescribed',
      'programWorkoutId',
      'percentCompleted',
      'trainingTime',
      'notes',
      'blockCount',
      'exerciseCount',
      'notesPublic',
      'intensity',
    ],
  },
  FeedMessagePosted: { key: 'FeedMessagePosted', properties: [] },
  SessionOpened: {
    key: 'SessionOpened',
    properties: [
      'teamPrescribedId',
      'dateSessionPrescribed',
      'programWorkoutId',
      'percentCompleted',
      'trainingTime',
      'notes',
      'blockCount',
      'exerciseCount',
      'notesPublic',
      'intensity',
    ],
  },
  ScreenViewed: { key: 'ScreenViewed', properties: ['sceneName', 'userId'] },
  SessionClosed: {
    key: 'SessionClosed',
    properties: [
      'teamPrescribedId',
      'dateSessionPrescribed',
      'programWorkoutId',
      'percentCompleted',
      'trainingTime',
      'notes',
      'blockCount',
      'exerciseCount',
      'notesPublic',
      'intensity',
    ],
  },
  NumbersViewed: { key: 'NumbersViewed', properties: [] },
  HomeViewed: { key: 'HomeViewed', properties: [] },
  AlertsViewed: { key: 'AlertsViewed', properties: [] },
  FeedViewed: { key: 'FeedViewed', properties: [] },
  AccountCreated: {
    key: 'AccountCreated',
    properties: ['newUserId', 'screen', 'teamId', 'email', 'lastName', 'firstName'],
  },
  TeamJoined: { key: 'TeamJoined', properties: ['userId', 'screen', 'teamId'] },
  AccessCodeUsed: {
    key: 'AccessCodeUsed',
    properties: [
      'accessCode',
      'teamId',
      'programId',
      'screen',
      'userId',
      'lastName',
      'firstName',
      'email',
      'programType',
    ],
  },
  AccessCodeDenied: {
    key: 'AccessCodeDenied',
    properties: ['accessCode', 'userId', 'lastName', 'firstName', 'email', 'screen'],
  },
  CalculatorOpened: { key: 'CalculatorOpened', properties: ['userId', 'savedWorkoutSetId'] },
  NotificationIconTap: { key: 'NotificationIconTap', properties: ['userId'] },
  NotificationMarkAllAsRead: { key: 'NotificationMarkAllAsRead', properties: ['userId'] },
  NotificationRead: { key: 'NotificationRead', properties: ['userId', 'notificationId'] },
  ExerciseHistoryViewed: { key: 'ExerciseHistoryViewed', properties: ['userId', 'exerciseId'] },
  CircuitHistoryViewed: { key: 'CircuitHistoryViewed', properties: ['userId', 'circuitId'] },
  ProfileAnalyticsViewed: {
    key: 'ProfileAnalyticsViewed',
    properties: ['userId', 'screen', 'dateRangeSelected'],
  },
  OnboardingWelcomeScreenCarouselSwiped: {
    key: 'OnboardingWelcomeScreenCarouselSwiped',
    properties: ['screen'],
  },
  OnboardingWelcomeScreenExited: {
    key: 'OnboardingWelcomeScreenExited',
    properties: ['button', 'buttonText'],
  },
  OnboardingConnectScreenExited: {
    key: 'OnboardingConnectScreenExited',
    properties: ['button', 'buttonText', 'teamId', 'programId', 'connectedAutomatically'],
  },
  OnboardingProfilePhotoSuccessScreenExited: {
    key: 'OnboardingProfilePhotoSuccessScreenExited',
    properties: ['userId', 'button', 'buttonText'],
  },
  OnboardingTourStartScreenExited: {
    key: 'OnboardingTourStartScreenExited',
    properties: ['userId', 'button', 'buttonText'],
  },
  OnboardingFinalScreenExited: {
    key: 'OnboardingFinalScreenExited',
    properties: ['userId', 'button', 'buttonText'],
  },
  OnboardingFinalGoToTrainingScreenExited: {
    key: 'OnboardingFinalGoToTrainingScreenExited',
    properties: ['userId', 'button', 'buttonText'],
  },
  OnboardingFlowStatus: { key: 'OnboardingFlowStatus', properties: ['userId', 'status'] },
  OnboardingCommitScreenExited: {
    key: 'OnboardingCommitScreenExited',
    properties: ['userId', 'text', 'button', 'buttonText'],
  },
  OnboardingNotificationScreenExited: {
    key: 'OnboardingCommitScreenExited',
    properties: ['userId', 'pushEnabled', 'emailEnabled'],
  },
  WorkingMaxValueUpdated: {
    key: 'WorkingMaxValueUpdated',
    properties: ['userId', 'exerciseId', 'workingMaxValue', 'screen', 'units'],
  },
  OnboardingWorkingMaxScreenExited: {
    key: 'OnboardingWorkingMaxScreenExited',
    properties: ['userId', 'numberOfWorkingMaxes', 'button'],
  },
  OnboardingUnitsScreenExited: {
    key: 'OnboardingUnitsScreenExited',
    properties: ['userId', 'units', 'button', 'buttonText'],
  },
  ExerciseTableAddSet: {
    key: 'ExerciseTableAddSet',
    properties: ['userId', 'savedWorkoutSetExerciseId', 'setCount', 'instanceSetCount'],
  },
  ExerciseTableRemoveSet: {
    key: 'ExerciseTableRemoveSet',
    properties: ['userId', 'savedWorkoutSetExerciseId', 'setCount', 'instanceSetCount'],
  },
  HomeCalendarFilterChanged: { key: 'HomeCalendarFilterChanged', properties: ['teamIds', 'athleteIds'] },
  HomeDateFilterChanged: { key: 'HomeDateFilterChanged', properties: ['date'] },
  HomeDirectMessageNavigation: { key: 'HomeDirectMessageNavigation', properties: ['athleteId', 'sessionId'] },
  HomeSessionCommentNavigation: { key: 'HomeSessionCommentNavigation', properties: ['programWorkoutId'] },
  HomeNavigateToAthleteCalendar: {
    key: 'HomeNavigateToAthleteCalendar',
    properties: ['athleteId', 'sessionId'],
  },
  HomeExpandAllToggled: { key: 'HomeExpandAllToggled', properties: ['expanded'] },
  HomeSeeMorePressed: { key: 'HomeSeeMorePressed', properties: ['expanded'] },
  AthleteOnboardingPath: {
    key: 'AthleteOnboardingPath',
    properties: ['isAccessCodeEntry', 'isMarketplace', 'isUnattached'],
  },
  CategoryOneChoice: { key: 'CategoryOneChoice', properties: ['choiceText', 'isInOnboarding', 'source'] },
  CategoryTwoChoice: { key: 'CategoryTwoChoice', properties: ['choiceText', 'isInOnboarding', 'source'] },
  FindCoachOpened: { key: 'FindCoachOpened', properties: ['isInOnboarding', 'source'] },
  SharedSessionOnInstagramStories: {
    key: 'SharedSessionOnInstagramStories',
    properties: ['programWorkoutId', 'sessionId'],
  },
  VideoLoadError: { key: 'VideoLoadError', properties: ['url', 'error'] },
  MediaUploadError: { key: 'MediaUploadError', properties: ['message'] },
  StatsTabShown: { key: 'StatsTabShown', properties: [] },
  WorkingMaxUpdated: {
    key: 'WorkingMaxUpdated',
    properties: ['updatedFrom', 'updatedTo', 'units', 'forUserId'],
  },
  ExerciseCommentMade: { key: 'ExerciseCommentMade', properties: [] },
  StatsBarTapped: { key: 'StatsBarTapped', properties: [] },
  AthleteCreatedSession: { key: 'AthleteCreatedSession', properties: ['sessionId', 'date'] },
  ExerciseSetCompletionUnchecked: {
    key: 'ExerciseSetCompletionUnchecked',
    properties: ['savedWorkoutSetExerciseId', 'sessionId'],
  },
  AthleteSessionPropertyChanged: {
    key: 'AthleteSessionPropertyChanged',
    properties: ['property', 'oldValue', 'newValue', 'savedWorkoutSetExerciseId'],
  },
  FeatureViewed: { key: 'Feature Viewed', properties: ['feature', 'location', 'details'] },
  FeatureEngaged: { key: 'Feature Engaged', properties: ['feature', 'location', 'details'] },
  'ExerciseList-SearchList-AverageTimeSpent': {
    key: 'ExerciseList-SearchList-AverageTimeSpent',
    properties: ['value'],
  },
  'ExerciseList-SearchList-Missed': { key: 'ExerciseList-SearchList-Missed', properties: ['value'] },
  'ExerciseList-SearchList-Selected': { key: 'ExerciseList-SearchList-Selected', properties: ['value'] },
  'ExerciseList-SearchList-ExerciseCreated': {
    key: 'ExerciseList-SearchList-ExerciseCreated',
    properties: ['value'],
  },
  'ExerciseList-SearchList-ExerciseUpdated': {
    key: 'ExerciseList-SearchList-ExerciseUpdated',
    properties: ['value'],
  },
  'ExerciseList-SearchList-ExerciseDeleted': {
    key: 'ExerciseList-SearchList-ExerciseDeleted',
    properties: ['value'],
  },
  'ExerciseList-SearchList-CoachExerciseCreated': {
    key: 'ExerciseList-SearchList-CoachExerciseCreated',
    properties: ['value'],
  },
  'ExerciseList-SearchList-CoachExerciseUpdated': {
    key: 'ExerciseList-SearchList-CoachExerciseUpdated',
    properties: ['value'],
  },
  'ExerciseList-SearchList-CoachExerciseDeleted': {
    key: 'ExerciseList-SearchList-CoachExerciseDeleted',
    properties: ['value'],
  },
  'ExerciseList-SearchList-CircuitCreated': {
    key: 'ExerciseList-SearchList-CircuitCreated',
    properties: ['value'],
  },
  'ExerciseList-SearchList-CircuitUpdated': {
    key: 'ExerciseList-SearchList-CircuitUpdated',
    properties: ['value'],
  },
  'ExerciseList-SearchList-CircuitDeleted': {
    key: 'ExerciseList-SearchList-CircuitDeleted',
    properties: ['value'],
  },
  'ExerciseList-SearchList-CoachCircuitCreated': {
    key: 'ExerciseList-SearchList-CoachCircuitCreated',
    properties: ['value'],
  },
  'ExerciseList-SearchList-CoachCircuitUpdated': {
    key: 'ExerciseList-SearchList-CoachCircuitUpdated',
    properties: ['value'],
  },
  'ExerciseList-SearchList-CoachCircuitDeleted': {
    key: 'ExerciseList-SearchList-CoachCircuitDeleted',
    properties: ['value'],
  },
  'LoggingView-Keyboard-ButtonPressed': { key: 'LoggingView-Keyboard-ButtonPressed', properties: ['value'] },
  'AppSettings-Theme-Selected': { key: 'AppSettings-Theme-Selected', properties: ['value'] },
  'AthleteCalendar-FAB-Selected': { key: 'AthleteCalendar-FAB-Selected', properties: ['value'] },
  'LoggingView-CustomTimer-Started': { key: 'LoggingView-CustomTimer-Started', properties: ['value'] },
  'LoggingView-CustomTimer-Incremented': {
    key: 'LoggingView-CustomTimer-Incremented',
    properties: ['value'],
  },
  'LoggingView-CustomTimer-Decremented': {
    key: 'LoggingView-CustomTimer-Decremented',
    properties: ['value'],
  },
  'LoggingView-CustomStopwatchTimer-Started': {
    key: 'LoggingView-CustomStopwatchTimer-Started',
    properties: ['value'],
  },
  'LoggingView-CustomStopwatchTimer-Stopped': {
    key: 'LoggingView-CustomStopwatchTimer-Stopped',
    properties: ['value'],
  },
  'LoggingView-ForTimeTimer-Started': { key: 'LoggingView-ForTimeTimer-Started', properties: ['value'] },
  'LoggingView-ForTimeTimer-Stopped': { key: 'LoggingView-ForTimeTimer-Stopped', properties: ['value'] },
  'LoggingView-TabataTimer-Started': { key: 'LoggingView-TabataTimer-Started', properties: ['value'] },
  'LoggingView-EmomTimer-Started': { key: 'LoggingView-EmomTimer-Started', properties: ['value'] },
  'LoggingView-AmrapTimer-Started': { key: 'LoggingView-AmrapTimer-Started', properties: ['value'] },
  'LoggingView-IntervalTimer-Started': { key: 'LoggingView-IntervalTimer-Started', properties: ['value'] },
  'LoggingView-Circuit-CommentMade': { key: 'LoggingView-Circuit-CommentMade', properties: ['value'] },
  'Permission-Tracking-Prompted': { key: 'App-Permission-Tracking-Prompted', properties: ['value'] },
  'Timers-AudioCue-Played': { key: 'Timers-AudioCue-Played', properties: ['value'] },
  'Timers-Display-Changed': { key: 'Timers-Display-Changed', properties: ['value'] },
  'App-Error-Boundary-Hit': { key: 'App-Error-Boundary-Hit', properties: ['value'] },
  'Logging-Error-Boundary-Hit': { key: 'Logging-Error-Boundary-Hit', properties: ['value'] },
  'Mobile-App-Rating-Presented': { key: 'Mobile-App-Rating-Presented', properties: ['value'] },
  'Altivo-Lift-Leaderboard-Opened': { key: 'Altivo-Lift-Leaderboard-Opened', properties: ['value'] },
  'Altivo-Lift-Leaderboard-Sort-Changed': {
    key: 'Altivo-Lift-Leaderboard-Sort-Changed',
    properties: ['value'],
  },
  'Altivo-Lift-Leaderboard-Filter-Changed': {
    key: 'Altivo-Lift-Leaderboard-Filter-Changed',
    properties: ['value'],
  },
  'Altivo-Circuit-Leaderboard-Opened': { key: 'Altivo-Circuit-Leaderboard-Opened', properties: ['value'] },
  'Altivo-Circuit-Leaderboard-Filter-Changed': {
    key: 'Altivo-Circuit-Leaderboard-Filter-Changed',
    properties: ['value'],
  },
  'Altivo-Readiness-Monitoring-Insights-Button-Pressed': {
    key: 'Altivo-Readiness-Monitoring-Insights-Button-Pressed',
    properties: ['value'],
  },
  'Altivo-Readiness-Monitoring-ScrollGraph-Date-Selected': {
    key: 'Altivo-Readiness-Monitoring-ScrollGraph-Date-Selected',
    properties: ['value'],
  },
  'Altivo-Readiness-Monitoring-PostSessionSummary-Exited': {
    key: 'Altivo-Readiness-Monitoring-PostSessionSummary-Exited',
    properties: ['value'],
  },
  'Altivo-Readiness-Monitoring-Subscore-Carousel-Swiped': {
    key: 'Altivo-Readiness-Monitoring-Subscore-Carousel-Swiped',
    properties: ['value'],
  },
  'Altivo-Readiness-Monitoring-Subscore-Range-Changed': {
    key: 'Altivo-Readiness-Monitoring-Subscore-Range-Changed',
    properties: ['value'],
  },
  'Altivo-Readiness-Monitoring-Balance-Subscore-Carousel-Swiped': {
    key: 'Altivo-Readiness-Monitoring-Balance-Subscore-Carousel-Swiped',
    properties: ['value'],
  },
  'Altivo-Readiness-Monitoring-Balance-Subscore-Range-Changed': {
    key: 'Altivo-Readiness-Monitoring-Subscore-Range-Changed',
    properties: ['value'],
  },
  'Mobile-Info-Button-Opened': { key: 'Mobile-Info-Button-Opened', properties: ['value'] },
  'Library-Action-Selected': { key: 'Library-Action-Selected', properties: ['value'] },
  'Library-Viewed': { key: 'Library-Viewed', properties: ['source'] },
  'AthleteSession-RenameSession-Saved': { key: 'AthleteSession-RenameSession-Saved', properties: ['value'] },
  'CalendarViewHeader-ButtonPressed': {
    key: 'CalendarViewHeader-ButtonPressed',
    properties: ['userId', 'buttonName'],
  },
  'YearInReview-Viewed': { key: 'YearInReview-Viewed', properties: [] },
  'YearInReview-CardViewed': { key: 'YearInReview-CardViewed', properties: ['cardKey'] },
  'YearInReview-InstagramShared': { key: 'YearInReview-InstagramShared', properties: ['cardKey'] },
  'AccountLoad-Forced-Forward': { key: 'AccountLoad-Forced-Forward', properties: [] },
} as const;
