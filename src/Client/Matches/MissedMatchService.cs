using Gorvash.Client.Kernel;
using Gorvash.Economy;
using Newtonsoft.Json;

namespace Gorvash.Client;

/// <summary>Learns what came of a match that goes on without the player, as soon as the server knows. `UserModel.MissedMatch` has it then.</summary>
public sealed class MissedMatchService(CallFactory calls, UserModel user, RemoteMatchService matches) : IGameService
{
    const float TimeBetweenCalls = 10;

    /// <summary>The last one that this game has prepared.</summary>
    MultiplayerMatchRemoteModel? _missed;
    bool _isAwaited;
    float _untilCall;

    public GameFeature Feature => GameFeature.Multiplayer;

    public void Initialize() => _isAwaited = false;

    public void Tick(float deltaTime)
    {
        // The sign-in was too early for the end.
        if (user.MissedMatch is { goesOn: true } && !_isAwaited) AwaitResult();
        if (!_isAwaited || (_untilCall -= deltaTime) > 0) return;

        // The next one pays for it too, and its own end is not to be told here.
        _untilCall = TimeBetweenCalls;
        _isAwaited = matches.CurrentMatch == _missed;
        if (_isAwaited) calls.Send<CallMissedMatch>(call => call.IsQuiet = true, call => Hear(call.MissedMatch));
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
