using Gorvash.GameData;

namespace Gorvash.Sim.Tests;

/// <summary>Whatever a client sends, no tick throws, and every client's match stays the same.</summary>
public class HostilePlayerTests
{
    static readonly CommandCodec Codec = new(CommandSetup.Types);

    static readonly FP[] Extremes = [FP.MinValue, -1, 0, FP.Epsilon, 1, FP.UsableMax, FP.MaxValue];

    int _wounds;

    [Theory]
    [InlineData(eGameModeType.COMPETITIVE)]
    [InlineData(eGameModeType.ONBOARDING)]
    public void Absurd_heroes_noise_and_leavers_give_the_same_match_plain_and_rolled_back_and_reloaded(eGameModeType mode)
    {
        using var silence = Log.Capture((_, _) => { });
        for (var seed = 0; seed < 6; seed++) Assert.Equal(Play(mode, seed, lag: 0), Play(mode, seed, lag: 3));

        Assert.True(_wounds > 50, $"Only {_wounds} wounds: the matches hardly came to a fight.");
    }

    ulong Play(eGameModeType mode, int seed, int lag)
    {
        var dice = new Random(seed);
        var config = MatchContent.Competitive(seed);
        config.GameModeSelected = mode;
        var context = ArenaMatch.Content.NewContext(new MatchRules(config), Input.MAX_COUNT);
        using var session = new LocalSession(context, [0, 1], [null, null, new FighterPilot(), new FighterPilot()], lag);
        session.Events.Subscribe<EventEntityDamaged>(_ => _wounds++);
        var inputs = new uint[2];
        session.PollInput = player => inputs[player];
        for (var slot = 0; slot < Input.MAX_COUNT; slot++)
        {
            AssetInjectionUtility.InjectAsset(session, slot, CharacterConstants.GetPlayerId(slot), Hero(dice));
            session.SendCommand(slot, new Game_PlayerReady { PlayerIndex = slot });
        }

        var (leaver, leavesAt) = (dice.Next(Input.MAX_COUNT), 1 << dice.Next(1, 12));
        session.TickVerified += frame =>
        {
            if (frame.Number == leavesAt) session.Leave(leaver);
            if (Shop.TryGetOpen(frame, out var shop) && shop.Value.Timer.TimePassed > 1) shop.Value.Timer.TimeLeft = FP.Epsilon;
            foreach (var hero in frame.With<Character>())
            {
                ref var position = ref frame.Get<Transform2D>(hero).Position;
                AssertInsideTheWalls(frame, position);

                // Now and then, all heroes are put on the same spot, so that they fight, and at a distance of zero.
                if (frame.Number % 200 == 0) position = new FPVector2(frame.Number / 60, 4);
            }
        };

        while (session.Verified.Number < 900)
        {
            var slot = dice.Next(inputs.Length);
            if (dice.Next(20) == 0) inputs[slot] = (uint)dice.NextInt64();
            if (dice.Next(50) == 0) session.SendPlayerData(slot, Noise(dice, dice.Next(12)));
            session.SendCommand(slot, Mangled(dice));
            session.Step();
            if (lag > 0 && session.Verified.Number % 50 == 1) session.Restore(session.Verified.Save());
        }
        return session.Verified.Checksum();
    }

    static void AssertInsideTheWalls(Frame frame, FPVector2 position)
    {
        Assert.Contains(frame.Map.StaticColliders, wall => wall.Position.X > FPMath.Abs(position.X));
        Assert.Contains(frame.Map.StaticColliders, wall => wall.Position.Y > FPMath.Abs(position.Y));
    }

    static byte[] Hero(Random dice) => AssetInjectionUtility.SerializeAsset(new CharacterData
    {
        Id = Pick(dice, [.. ArenaMatch.Content.HeroIds]),
        Level = dice.Next(),
        PassiveSkillId = Pick(dice, ["", "CHARACTER_LIMITS", "Player_1"]),
        SkillTreeIds = [.. dice.GetItems([.. ArenaMatch.Content.Data.skills.Keys], 12)],
        InitialStatValues =
        [
            .. Enum.GetValues<EStatType>().Select(stat => new InitialStatValue
            {
                Type = stat,
                InitialValue = stat == EStatType.MaxHealth && dice.Next(8) > 0 ? FP.MaxValue : Pick(dice, Extremes),
            }),
        ],
    });

    /// <summary>Returns an encoded command of a random kind with at most two bits flipped, so that most commands still decode.</summary>
    static byte[] Mangled(Random dice)
    {
        var command = (Command)Activator.CreateInstance(Pick(dice, [.. CommandSetup.Types]))!;
        if (command is InjectAssetCommand)
            command = AssetInjectionUtility.Parts($"Noise{dice.Next()}", Hero(dice))[0];
        foreach (var field in command.GetType().GetFields().Where(field => !field.IsStatic && field.GetValue(command) is null))
            field.SetValue(command, new string('é', dice.Next(30)));

        var bytes = Codec.Encode(command);
        for (var flips = dice.Next(3); flips > 0; flips--) bytes[dice.Next(bytes.Length)] ^= (byte)(1 << dice.Next(8));
        return bytes;
    }

    static byte[] Noise(Random dice, int length) => dice.GetItems<byte>([0, 0, 1, 2, 255], length);

    static T Pick<T>(Random dice, T[] choices) => choices[dice.Next(choices.Length)];
}
