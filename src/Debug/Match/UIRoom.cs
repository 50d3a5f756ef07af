namespace Gorvash.Debug;

/// <summary>
/// The panel's second screen, with the four seats of the room.
/// The master sets up the bots, and the other players see the master's settings.
/// </summary>
sealed class UIRoom(DebugRoom room, UIConnect connect, GorvashGameStaticModel game)
{
    const float SeatWidth = 438, SeatGap = 24, SeatTop = 476, SeatHeight = 360;

    readonly UICharacterConfig[] _bots = [.. Enumerable.Range(1, 3).Select(hero => new UICharacterConfig(game, hero, level: 1))];

    bool _fillsWithBots = true;

    public void Draw(Gui gui)
    {
        var players = room.Players;
        var properties = room.Properties;
        for (var seat = 0; seat < RelayProtocol.MaxPlayers; seat++)
        {
            var bot = seat - players.Count;
            var isBot = bot >= 0 && bot < properties.BotsBeside(players.Count);
            var left = Theme.SideMargin + seat * (SeatWidth + SeatGap);

            var told = isBot ? properties.Bot(bot).ToLoadout(game) : null;
            var skin = bot < 0 ? DebugRoomProperties.SkinOf(players[seat]) : told?.SkinId;
            gui.Toy(Place.At(left + 99, SeatTop - 110, 240, 92), size: 270, skin, $"Toy{seat}");

            using var panel = gui.Panel($"Seat{seat}", Place.At(left, SeatTop, SeatWidth, SeatHeight));
            using var form = gui.Column(isBot ? $"Bot{bot}" : "Player");
            gui.Heading(bot < 0 ? players[seat].NickName : isBot ? $"Bot {bot}" : "Free");
            if (isBot && room.IsMaster) _bots[bot].Draw(gui);
            else if (told is not null) Describe(gui, told);
            else if (bot < 0) Describe(gui, isMaster: seat == 0, room.IsMe(players[seat]));
        }

        DrawSettings(gui, properties);
        if (room.IsMaster) Publish(players.Count);

        var canStart = room is { IsMaster: true, State: DebugRoomState.InRoom };
        if (gui.MainButton("Start", room.IsMaster ? "Start" : "The master starts", canStart)) room.Start();
    }

    static void Describe(Gui gui, bool isMaster, bool isMe)
    {
        gui.Label(isMaster ? "The master of the room." : "A guest.", Theme.Secondary);
        if (isMe) gui.Label("This is you.", Theme.Gain);
    }

    static void Describe(Gui gui, HeroLoadout hero)
    {
        gui.Label($"{hero.HeroId}, level {hero.Level}");
        gui.Label(string.Join(", ", hero.SkillIds), Theme.Secondary);
    }

    void DrawSettings(Gui gui, DebugRoomProperties properties)
    {
        using var panel = gui.Panel("Room", Place.At(Theme.SideMargin, 860, 900, 180));
        var league = new EloRangesService(game).GetEloRangeStaticModel(properties.Elo);
        using (gui.Row())
        {
            gui.Label($"Rating {properties.Elo}: {league?.StageFor(properties.Elo)}");
            if (gui.Button("Leave", width: 200)) room.Leave();
        }

        if (room.IsMaster) _fillsWithBots = gui.Toggle("Fill with bots", _fillsWithBots);
    }

    void Publish(int players) =>
        room.Publish(DebugRoomProperties.Write(_fillsWithBots, connect.Elo, players, [.. _bots.Select(bot => bot.CharacterDataValue)]));
}
