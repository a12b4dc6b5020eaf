/*
 * Keeps whether a modal is open, closed at first; both functions stay the same between renders, so
 * effects can depend on them.
 */
import { useCallback, useState } from 'react';

export function useIsModalVisible() {
  const [isModalVisible, setIsModalVisible] = useState(false);
  const openModal = useCallback(() => setIsModalVisible(true), []);
  const closeModal = useCallback(() => setIsModalVisible(false), []);
  return { isModalVisible, openModal, closeModal };
}
