import { use } from 'react';
import { Logo } from '@/common/kit/art/Logo';
import { Box, PaperScale } from '@/sharing/story/paper';
import { yearStyles } from './look';

/** The paper of the year's cards. */
export const Card = ({ children }: { children: React.ReactNode }) => (
  <Box style={yearStyles.card}>
    <Box style={yearStyles.logo}>
      <Logo height={30 * use(PaperScale)} />
    </Box>
    {children}
  </Box>
);
