import { useAppSelector } from '@/core/hooks';

/** The signed-in user's picture: the one just chosen on this device, else the account's. */
export const useProfileImageUrl = () => useAppSelector((state) => state.user.profileThumb);
