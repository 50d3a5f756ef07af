namespace Gorvash.Debug;

/// <summary>
/// The settings of a debug room.
/// A room's own properties can't change after its creation, so the settings are sent as player properties of its master.
/// </summary>
readonly struct DebugRoomProperties(RelayProperties values)
{
    const string FillKey = "FILL-WITH-BOTS", AmountKey = "BOTS-AMOUNT", EloKey = "ELO_ROOM", SkinKey = "SKIN";

    public bool FillsWithBots => values.Flag(FillKey);

    public int Elo => Math.Max(values.Number(EloKey) ?? 0, 0);

    public static DebugRoomProperties Of(RelayRoom? room) =>
        new(room?.Players.FirstOrDefault(player => player.ActorNumber == room.MasterNumber)?.Properties ?? []);

    /// <summary>Returns the properties that show a player's hero to the others. The match itself gets the hero by a command.</summary>
    public static RelayProperties Wearing(HeroLoadout hero) => new() { [SkinKey] = hero.SkinId ?? hero.HeroId };

    public static string? SkinOf(RelayPlayer player) => player.Properties.Text(SkinKey);

    public static RelayProperties Write(bool fillsWithBots, int elo, int players, IReadOnlyList<CharacterData> bots)
    {
        var values = new RelayProperties
        {
            [FillKey] = fillsWithBots,
            [EloKey] = elo,
            [AmountKey] = fillsWithBots ? bots.Count - players + 1 : 0,
        };

        foreach (var (index, bot) in bots.Index())
        {
            values[$"BOT_{index}_CHARACTER"] = bot.CharacterSelected;
            values[$"BOT_{index}_LEVEL"] = bot.CharacterLevelSelected;
            values[$"BOT_{index}_SKIN"] = bot.CharacterSkinIndexSelected;
            values[$"BOT_{index}_SKILLS"] = bot.CharacterSkillsUnlocked;
        }

        return values;
    }

    /// <summary>
    /// Returns the number of bots beside this many players. A player who joined after the master counted takes a bot's seat.
    /// </summary>
    public int BotsBeside(int players) =>
        FillsWithBots ? Math.Clamp(values.Number(AmountKey) ?? 0, 0, RelayProtocol.MaxPlayers - players) : 0;

    public CharacterData Bot(int index) => new(
        values.Text($"BOT_{index}_CHARACTER") ?? "",
        values.Number($"BOT_{index}_LEVEL") ?? 1,
        values.Number($"BOT_{index}_SKIN") ?? 0,
        values.Text($"BOT_{index}_SKILLS") ?? "");
}
