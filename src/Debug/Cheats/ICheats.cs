namespace Gorvash.Workshop;

/// A section of the cheats' menu. It is found: its public properties become fields, its public methods buttons, and its constructor gets
/// the lobby's services. A cheat goes the way that a player's wish goes, so the server refuses what it would refuse anybody.
interface ICheats;

/// The same, with the services of the match that is being shown.
interface IMatchCheats : ICheats;
