/*
 * Leads through the terms in one modal window: the agreement page first, then for a minor the
 * consent page and the confirmation. The dialog owns the state that has to outlast a page, since
 * each page is unmounted when another takes its place. The pages report back through callbacks,
 * which store what they learned and choose the next page. An adult's agreement closes the dialog
 * directly.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { PADDING_INCREMENT } from '@/common/kit/look/layout';
import { COLORS } from '@/common/kit/look/theme';
import { SlidingModal } from '@/platform/windows/SlidingModal';
import { AgreementPage } from './AgreementPage';
import { ConsentPage, ConsentSentPage } from './ConsentPage';

type TermsDialogProps = { isOpen: boolean; isNewUser: boolean; close: () => void; putOff: () => void };

/** Adults agree to the terms, whoever is under 16 names a parent. It closes when that is done, or after a failure. */
export function TermsDialog({ isOpen, isNewUser, close, putOff }: TermsDialogProps) {
  const [page, setPage] = useState<'agreement' | 'consent' | 'sent'>('agreement');
  // Nothing sets this back, so after one failure the way out stays open on both pages for as long
  // as the dialog is mounted.
  const [hasFailed, setHasFailed] = useState(false);
  // Stays true after going back from the consent page, so the agreement page knows the earlier
  // answer when it is mounted anew.
  const [isMinor, setIsMinor] = useState(false);
  // What was typed is still there after a look at the page before.
  const [consent, setConsent] = useState({ parentGuardianEmail: '', dateOfBirth: '' });
  // Spread into both pages. Until something has failed `putOff` is undefined, which keeps the
  // consent page from offering "Not now".
  const failure = { onFailure: () => setHasFailed(true), putOff: hasFailed ? putOff : undefined };

  return (
    <SlidingModal
      visible={isOpen}
      aria-label="New Terms of Use"
      onRequestClose={() => {
        // A request to close, such as Android's back button, counts as "Got it" on the last page
        // and as putting off after a failure. Otherwise it does nothing, so the dialog cannot be
        // dismissed without an answer.
        if (page === 'sent') close();
        else if (hasFailed) putOff();
      }}
    >
      <View style={styles.backdrop}>
        <ScrollView
          automaticallyAdjustKeyboardInsets
          keyboardShouldPersistTaps="handled"
          style={styles.card}
          contentContainerStyle={styles.content}
        >
          {page === 'agreement' && (
            <AgreementPage
              isKnownMinor={isMinor}
              onAgreed={close}
              onMinor={() => {
                setIsMinor(true);
                setPage('consent');
              }}
              {...failure}
            />
          )}
          {page === 'consent' && (
            <ConsentPage
              initial={consent}
              onSent={(sent) => {
                // The confirmation reads the parent's address from this state, not from the form,
                // which is gone by then.
                setConsent(sent);
                setPage('sent');
              }}
              goBack={(typed) => {
                setConsent(typed);
                setPage('agreement');
              }}
              {...failure}
            />
          )}
          {page === 'sent' && (
            <ConsentSentPage parentEmail={consent.parentGuardianEmail} isNewUser={isNewUser} close={close} />
          )}
        </ScrollView>
      </View>
    </SlidingModal>
  );
}

const styles = StyleSheet.create({
  backdrop: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(0, 0, 0, 0.5)',
  },
  card: { flexGrow: 0, width: '90%', maxHeight: '90%', borderRadius: 4, backgroundColor: COLORS.WHITE },
  content: { padding: 3 * PADDING_INCREMENT, gap: PADDING_INCREMENT },
});
