using Gorvash.Client.Kernel;
using Gorvash.Economy;
using Newtonsoft.Json;

namespace Gorvash.Client;

/// <summary>Asks the server for the result of a match that goes on without the player, and stores it in `UserModel.MissedMatch`.</summary>
public sealed class MissedMatchService(CallFactory calls, UserModel user, RemoteMatchService matches) : IGameService
{
    const float TimeBetweenCalls = 10;

    /// <summary>The last match that this client had prepared when it signed in, or when it began to ask for the result.</summary>
    MultiplayerMatchRemoteModel? _missed;
    bool _isAwaited;
    float _untilCall;

    public GameFeature Feature => GameFeature.Multiplayer;

    public void Initialize()
    {
        _isAwaited = false;
        _missed = matches.CurrentMatch;
    }

    public void Tick(float deltaTime)
    {
        // Once the player has prepared another match, its report also pays for the missed one. After it, the news of the missed match would
        // be taken for that of the new one.
        if (matches.CurrentMatch != _missed) (_isAwaited, user.MissedMatch) = (false, null);

        // At sign-in, the match was still going on.
        if (user.MissedMatch is { goesOn: true } && !_isAwaited) AwaitResult();
        if (!_isAwaited || (_untilCall -= deltaTime) > 0) return;

        _untilCall = TimeBetweenCalls;
        calls.Send<CallMissedMatch>(call => call.IsQuiet = true, call => Hear(call.MissedMatch));
    }

    public void Dispose() { }

    internal void AwaitResult()
    {
        _isAwaited = true;
        _untilCall = TimeBetweenCalls;
        _missed = matches.CurrentMatch;
    }

    void Hear(MissedMatchModel? match)
    {
        if (match is { goesOn: true }) return;

        _isAwaited = false;
        user.MissedMatch = match;
    }
}

sealed class CallMissedMatch(CallContext context) : CallSessionBinded(context, Wire.MissedMatch.Path)
{
    [JsonProperty(Wire.SignIn.MissedMatch)] public MissedMatchModel? MissedMatch { get; set; }
}
