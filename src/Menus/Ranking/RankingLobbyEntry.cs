namespace Gorvash.Menus;

sealed class RankingLobbyEntry() : LobbyEntry<RankingMenuController>(LobbyPlace.Ranking);
