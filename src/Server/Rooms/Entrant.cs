using Gorvash.Lockstep;
using Gorvash.Sim;

namespace Gorvash.Server;

/// What a player brings to a match, by their account. What the client says of it is never used.
sealed record Entrant(HeroLoadout Hero, bool HasSeasonPass, GorvashGameStaticModel Game)
{
    static readonly CommandCodec Codec = new(CommandSetup.Types);
    static readonly byte Injection = Codec.Encode(new InjectAssetCommand())[0];

    /// With this command a client says that it has loaded the match.
    public static readonly byte Ready = Codec.Encode(new Game_PlayerReady())[0];

    /// Takes the place of whatever the client sends. Any other asset has no place in a match, and is dropped.
    public Func<byte[], bool, byte[]?> Editor(int seat)
    {
        Queue<InjectAssetCommand>? hero = null;
        return (body, isCommand) =>
        {
            if (!isCommand) return WithTrueRating(body);
            if (body is not [var number, ..]) return body;

            // Or a hero could come fresh when the others have fought. Who is not ready in time is shown out.
            if (number == Ready && hero is not { Count: 0 }) return null;
            if (number != Injection) return body;

            hero ??= new(new DynamicAssetService(Game).HeroMessages(seat, Hero));
            return hero.TryDequeue(out var part) ? Codec.Encode(part) : null;
        };
    }

    /// It chooses waves and relics. Behind the record stands the sender's number.
    byte[] WithTrueRating(byte[] body)
    {
        if (body.Length < sizeof(int)) return body;

        var player = RuntimePlayer.FromByteArray(body[..^sizeof(int)]);
        (player.ELO, player.HasSeasonPass) = (Hero.Elo, HasSeasonPass);
        return [.. RuntimePlayer.ToByteArray(player), .. body[^sizeof(int)..]];
    }
}
