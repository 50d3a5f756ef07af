/*
 * Gives the settings menu its entry in the lobby.
 */
namespace Gorvash.Menus;

sealed class SettingsLobbyEntry() : LobbyEntry<SettingsMenuController>(LobbyPlace.Settings);
