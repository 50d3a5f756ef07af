using System.Diagnostics;

namespace Gorvash.Server;

/// <summary>Checks requests and runs their commands. A command's changes and its kept reply are committed together.</summary>
sealed class Dispatcher(ServerOptions options, Database database, GameContent content, RelayDesk relay)
{
    const int LongestCallId = 64;

    /// <summary>
    /// How many seconds a client's clock may differ from the server's. It is far more than a call can spend waiting and being retried. The
    /// client's time is only compared, and never used.
    /// </summary>
    const int ClockTolerance = 15 * 60;

    /// <summary>
    /// The latest time that the server uses, in Unix seconds: the end of 2036. Times are sent as 32-bit numbers, which end in January 2038,
    /// and some lie in the future. From then on, the server's time stands still.
    /// </summary>
    const int LastMoment = int.MaxValue - 384 * Call.SecondsADay;

    readonly Repertoire _repertoire = options.Features is [] ? Repertoire.Own : new(options.Features);
    readonly AddressLimits _limits = new(options.Clock);

    int Now => (int)Math.Min(options.Clock.GetUtcNow().ToUnixTimeSeconds(), LastMoment);

    public async Task<string> Answer(Request request)
    {
        try
        {
            var (command, parameters) = Check(request);
            var callId = string.IsNullOrEmpty(request.CallId) ? null : request.CallId;
            if (command.AsksReferee) await AskReferee(command, parameters);
            return await database.Transact(
                () => Run(command, NewCall(parameters, callId)),
                command.WaitsForDisk);
        }
        catch (Refusal refusal)
        {
            return Refuse(request.Path, refusal);
        }
        catch (Exception fault)
        {
            options.Log.LogError(fault, "#Server# {Path} failed and changed nothing", Json.Write(request.Path));
            return Reply.Failed(StorageTrouble.CodeOf(fault));
        }
    }

    /// <summary>Works on a player as a command would, but without a request. For the server itself, and for tools in its process.</summary>
    public Task<T> Visit<T>(string playerId, Func<Call, Player, T> work) => database.Transact(() =>
    {
        var call = NewCall(Parameters.Parse("{}"));
        var result = work(call, call.Players.Get(playerId));
        call.Players.SaveChanges();
        return result;
    }, waitForDisk: false);

    /// <summary>Lets the referee catch up. Within the command's transaction, every other call would have to wait for that.</summary>
    async Task AskReferee(Command command, Parameters parameters)
    {
        var playerId = await database.Transact(() => command is PlayerCommand
            ? new Sessions(NewCall(parameters)).PlayerOf(parameters.OptionalText(Wire.Session))
            : NewCall(parameters).Players.FindByInstallation(parameters.OptionalText(Wire.SignIn.Installation))?.Id, waitForDisk: false);
        if (playerId is not null && relay.Rooms.LastRoomOf(playerId) is { } room) relay.Referee.CatchUp(room);
    }

    Call NewCall(Parameters parameters, string? id = null) =>
        new(parameters, id, Now, content, database, relay, options.Chance) { Repertoire = _repertoire };

    (Command, Parameters) Check(Request request)
    {
        if (request is not { Data: { } data, Signature: { } signature })
            throw new Refusal(ErrorCodes.BadParameters, "the body should be a form with \"data\" and \"data2\"");
        if (!RequestSignature.Check(data, options.Secret, signature))
            throw new Refusal(ErrorCodes.BadSign, "the signature is wrong; do client and server have the same secret?");
        if (options.Maintenance) throw new Refusal(ErrorCodes.ServerUnderMaintenance, "the server was started for maintenance");
        if (!_repertoire.Commands.TryGetValue(request.Path, out var command))
            throw new Refusal(GameErrorCodes.UnknownCommand, "there is no such command");
        if (!_limits.Admits(command, request.Sender)) throw new Refusal(GameErrorCodes.TooManyCalls, "one address calls too often");
        if (request.CallId?.Length > LongestCallId)
            throw Refusal.BadParameter(Protocol.CallIdHeader, $"at most {LongestCallId} characters");

        return (command, Parameters.Parse(data));
    }

    string Run(Command command, Call call)
    {
        var outline = command switch
        {
            OpenCommand open => RunOpen(open, call),
            PlayerCommand own => RunOnce(own, call),
            _ => throw new UnreachableException(),
        };
        return call.Caller is { } caller ? Reply.Fill(outline, call, caller) : outline;
    }

    static string RunOpen(OpenCommand command, Call call)
    {
        command.Run(call);
        call.Players.SaveChanges();
        return call.Reply.Outline;
    }

    string RunOnce(PlayerCommand command, Call call)
    {
        var player = call.Caller = call.Players.Get(new Sessions(call).PlayerOf(call.Parameters.OptionalText(Wire.Session)));
        var kept = new KeptReplies(command, call, player);
        if (call.Id is not null && kept.Find() is { } earlier) return earlier;
        if (HasStrayed(call)) return TellTime(command, call);

        var (outline, isWorthKeeping) = Carry(command, call, player);
        if (call.Id is not null && isWorthKeeping) kept.Add(outline);
        return outline;
    }

    (string Outline, bool IsWorthKeeping) Carry(PlayerCommand command, Call call, Player player)
    {
        try
        {
            return database.AllOrNothing(() =>
            {
                Upkeep.BringUpToDate(call, player);
                command.Run(call, player);

                var changes = call.Players.SaveChanges()[player];
                if (changes.Account) call.Reply.IncludeAccount();
                call.Reply.Include(changes.Tables);

                // The upkeep's changes are sent only once. So the reply must be kept for a retry, even if the command itself only reads.
                return (call.Reply.Outline, !command.OnlyReads || changes.Account || changes.Tables.Count > 0);
            });
        }
        catch (Refusal refusal)
        {
            return (Refuse(command.Path, refusal), !command.OnlyReads);
        }
    }

    static bool HasStrayed(Call call) =>
        call.Parameters.Has(Wire.Time) && Math.Abs(call.Parameters.Digits(Wire.Time) - call.Now) > ClockTolerance;

    /// <summary>
    /// Refuses a call because the client's clock and the server's differ too much, and sends the server's time. The client may then send
    /// the same call again with the right time, so this reply is never kept.
    /// </summary>
    string TellTime(PlayerCommand command, Call call)
    {
        options.Log.LogInformation("#Server# {Path} came from a client whose clock has strayed, and which is told the time", command.Path);
        return Reply.Refused(GameErrorCodes.InvalidTime, call.Now);
    }

    string Refuse(string path, Refusal refusal)
    {
        options.Log.LogWarning("#Server# {Path} refused with {Code}: {Reason}", Json.Write(path), refusal.Code, refusal.Message);
        return Reply.Refused(refusal.Code);
    }
}
