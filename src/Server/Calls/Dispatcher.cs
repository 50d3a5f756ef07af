/*
 * Checks a request, then runs its command inside a database transaction. Run sends open commands
 * straight to Carry, while player commands first need the player of their session and then pass
 * through RunOnce, which answers a repeated call id with the kept reply. Carry runs the command,
 * saves the players' changes and builds the reply as one unit. Refusals become replies with a
 * code, and other exceptions become a general fault reply.
 */
using System.Collections.Frozen;
using System.Diagnostics;

namespace Gorvash.Server;

/// Takes a request through its checks to its command. The command's changes and its kept reply are committed together, or neither is.
sealed class Dispatcher(ServerOptions options, Database database, GameContent content)
{
    const int LongestCallId = 64;

    /// <summary>
    /// The keys have no leading slash, since Command trims it, so a request's path must come
    /// without one.
    /// </summary>
    readonly FrozenDictionary<string, Command> _commands = Command.All().ToFrozenDictionary(command => command.Path);

    public async Task<string> Answer(Request request)
    {
        try
        {
            var (command, parameters) = Check(request);
            // An empty id counts as none. The reply is then not kept, and a retry runs the command
            // again.
            var callId = string.IsNullOrEmpty(request.CallId) ? null : request.CallId;
            return await database.Transact(
                () => Run(command, new Call(parameters, callId, (int)options.Clock.GetUtcNow().ToUnixTimeSeconds(), content, database)),
                command.WaitsForDisk);
        }
        catch (Refusal refusal)
        {
            return Refuse(request.Path, refusal);
        }
        catch (Exception fault)
        {
            options.Log($"#Server# {Json.Write(request.Path)} failed and changed nothing: {fault}");
            return Reply.Fault;
        }
    }

    (Command, Parameters) Check(Request request)
    {
        if (request is not { Data: { } data, Signature: { } signature })
            throw new Refusal(ErrorCodes.BadParameters, "the body should be a form with \"data\" and \"data2\"");
        if (!RequestSignature.Check(data, options.Secret, signature))
            throw new Refusal(ErrorCodes.BadSign, "the signature is wrong; do client and server have the same secret?");
        if (options.Maintenance) throw new Refusal(ErrorCodes.ServerUnderMaintenance, "the server was started for maintenance");
        if (!_commands.TryGetValue(request.Path, out var command)) throw new Refusal(ErrorCodes.BadParameters, "there is no such command");
        // Without an id the length is null, and null > 64 is false, so the request passes.
        if (request.CallId?.Length > LongestCallId)
            throw Refusal.BadParameter(Protocol.CallIdHeader, $"at most {LongestCallId} characters");

        // Parsing comes last, so only data whose signature matches is parsed.
        return (command, Parameters.Parse(data));
    }

    string Run(Command command, Call call) => command switch
    {
        OpenCommand open => Carry(command, call, () => open.Run(call)),
        PlayerCommand own => RunOnce(own, call, call.Players.Get(new Sessions(call).PlayerOf(call.Parameters.OptionalText("session")))),
        _ => throw new UnreachableException(),
    };

    string RunOnce(PlayerCommand command, Call call, Player player)
    {
        // A command that only reads can simply run again, so its reply takes no place among the
        // kept ones.
        if (call.Id is null || command.OnlyReads) return Carry(command, call, () => command.Run(call, player));

        var kept = new KeptReplies(command, call, player);
        if (kept.Find() is { } earlier) return earlier;

        var reply = Carry(command, call, () => command.Run(call, player));
        kept.Add(reply);
        return reply;
    }

    string Carry(Command command, Call call, Func<object?> run)
    {
        try
        {
            return database.AllOrNothing(() =>
            {
                var members = run();
                // Saving must stay inside this unit, so that a failure here also undoes what the
                // command wrote to the database itself.
                call.Players.SaveChanges();
                return Reply.Ok(members);
            });
        }
        catch (Refusal refusal)
        {
            // Caught here and not in Answer, so that RunOnce still receives a reply and keeps it.
            // A retry with the same id then gets the same refusal, even if the command would
            // succeed by now.
            return Refuse(command.Path, refusal);
        }
    }

    string Refuse(string path, Refusal refusal)
    {
        // The message goes only to the log, and the client gets just the code. Writing the path as
        // JSON escapes line breaks, so it can't split the log entry.
        options.Log($"#Server# {Json.Write(path)} refused with {refusal.Code}: {refusal.Message}");
        return Reply.Refused(refusal.Code);
    }
}
