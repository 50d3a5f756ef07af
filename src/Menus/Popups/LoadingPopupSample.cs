/*
 * Shows the loading popup as built, because it has no data to fill in.
 */
namespace Gorvash.Menus;

sealed class LoadingPopupSample() : MenuSample<LoadingPopupMenuView>("loading-popup", LoadingPopupLayout.Build);
