using Newtonsoft.Json;

namespace Gorvash.Sim.Tests;

public class WireTests
{
    static readonly CommandCodec Codec = new(CommandSetup.Types);
    static readonly EntityRef Hero = new(7, 3);

    public static TheoryData<int, int, Command> Commands => new()
    {
        { 1, 17 + 16 + 17 + 24 + 16, new InjectAssetCommand { Path = "ab", Data = [1, 2, 3], PartNumber = 1, Parts = 2 } },
        { 1, 1 + 1 + 16, new InjectAssetCommand() },
        { 2, 32, new Game_PlayerReady { PlayerIndex = 3 } },
        { 3, 1, new Game_ForceSelectWave() },
        { 3, 17, new Game_ForceSelectWave { Wave = "" } },
        { 4, 96, new Shop_Buy { Character = Hero, Index = 2 } },
        { 5, 64, new Shop_Refresh { Character = Hero } },
        { 6, 64, new Shop_ReadyToFinish { Character = Hero } },
        { 7, 96, new Sticker_Send { Character = Hero, StickerIndex = 5 } },
        { 8, 0, new Tutorial_PauseGame() },
        { 9, 0, new Tutorial_ResumeGame() },
        { 10, 128, new Tutorial_SpawnEnemyAt { Position = new FPVector2(-3, 4) } },
        { 11, 0, new Tutorial_ShopOpen() },
        { 12, 0, new Tutorial_ShopStartTimer() },
        { 13, 0, new Tutorial_DefinitiveForceReady() },
        { 14, 128, new Tutorial_DefinitiveTrigger { Direction = new FPVector2(1, 0) } },
        { 15, 0, new Tutorial_FirstBattleFinished() },
        { 16, 128 + 17 + 16, new Inventory_AddOrUpgradeRelic { Character = Hero, PrototypeRelic = new(-5), Relic = "é" } },
        { 17, 64, new Inventory_IncreaseLevel { Character = Hero } },
        { 18, 192, new ClickCommand { ClickPosition = new FPVector3(1, 2, 3) } },
    };

    [Theory]
    [MemberData(nameof(Commands))]
    public void A_command_keeps_its_number_its_width_and_its_fields(int number, int bits, Command command)
    {
        var stream = BitStream.Writer();
        command.Serialize(stream);
        var bytes = Codec.Encode(command);

        Assert.Equal((number, bits), (bytes[0], stream.BitPosition));
        Assert.Equal(JsonConvert.SerializeObject(command), JsonConvert.SerializeObject(Codec.Decode(bytes)));
    }

    [Fact]
    public void A_command_with_a_text_that_no_frame_can_hold_never_reaches_the_rules()
    {
        var tooLong = new string('é', 13);
        using var match = new TestMatch(new PresenceSystem()) { Config = new() { GameModeSelected = eGameModeType.TUTORIAL } };
        var hero = match.Frame.Create();
        match.Frame.Set(hero, new PlayerLink { PlayerRef = 1 });
        match.Send(0, new Game_ForceSelectWave { Wave = tooLong });
        match.Send(1, new Inventory_AddOrUpgradeRelic { Character = hero, Relic = tooLong });
        match.Send(2, new InjectAssetCommand { Path = tooLong });

        match.Tick();

        Assert.All([0, 1, 2], slot => Assert.Null(match.Frame.CommandOf(slot)));
        Assert.Equal(3, match.Logs.Count(line => line.Contains("more than 25 bytes")));
    }

    [Fact]
    public void The_configuration_survives_the_wire_but_not_a_cut()
    {
        var config = new RuntimeConfig
        {
            Seed = -7, Map = new(11), SimulationConfig = new(12), RoomFillInterval = FP.Half, FillWithBots = true, BotsAmount = 3,
            FirstBotIndex = 1, GameModeSelected = eGameModeType.ONBOARDING, IsInEngineEditor = true,
        };

        var bytes = RuntimeConfig.ToByteArray(config);

        Assert.Equal((4 * 32 + 3 * 64 + 2 + 7) / 8, bytes.Length);
        Assert.Equal(JsonConvert.SerializeObject(config), JsonConvert.SerializeObject(RuntimeConfig.FromByteArray(bytes)));
        Assert.Throws<WireException>(() => RuntimeConfig.FromByteArray(bytes[..^1]));
    }

    [Fact]
    public void Players_are_found_by_slot_and_by_actor()
    {
        using var match = new TestMatch(new PresenceSystem());
        var frame = match.Frame;
        var record = RuntimePlayer.ToByteArray(new RuntimePlayer { ELO = 1200, PlayerName = "Zoë", HasSeasonPass = true });
        foreach (var slot in (int[])[1, 3])
            match.Players[slot] = new PlayerTick(true, Data: PlayerData.Decode(frame.Context.Rules, PlayerData.Encode(record, actorId: 9)));

        match.Tick();

        Assert.True(frame.GetPlayerData(1) is { ELO: 1200, PlayerName: "Zoë", HasSeasonPass: true });
        Assert.Null(frame.GetPlayerData(0));
        Assert.Equal([1, 3], frame.ActorIdToAllPlayers(9).Select(player => (int)player));
        Assert.Equal((PlayerRef.None, (PlayerRef)1), (frame.ActorIdToFirstPlayer(8), frame.ActorIdToFirstPlayer(9)));
    }
}
