using Gorvash.Economy;
using Newtonsoft.Json;

namespace Gorvash.Client;

/// <summary>The services that a login updates, besides the player's models. `Rankings` is null if that feature isn't installed.</summary>
sealed record LoginTargets(GameDataLoader GameData, Installation Installation, IRankingController? Rankings = null);

/// <summary>Gets the session, the server's time and the player's records. Succeeds only once the game data is loaded as well.</summary>
abstract class CallUserRegisterLoginBase(CallContext context, LoginTargets targets, string command) : CallBase(context, command)
{
    [JsonProperty(Wire.Session)] public string? Session { get; set; }
    [JsonProperty(Wire.SignIn.TimeReference)] public int TimeReference { get; set; }
    [JsonProperty(Wire.SignIn.GameDataBundle)] public GameDataBundle? GameDataBundle { get; set; }
    [JsonProperty(Wire.Player)] public UserModel Player => Context.Player;
    [JsonProperty(Wire.DynamicData)] public IGameDynamicModel DynamicData => Context.DynamicData;
    [JsonProperty("rankingData")] public IRankingController? RankingData => targets.Rankings;

    /// <summary>The latest messages of each channel in `Chats`, by channel.</summary>
    [JsonProperty("chat_history")] public Dictionary<string, string[]>? ChatHistory { get; set; }

    public string[] Chats { set => AddJsonParameter("chats", value); }

    protected Installation Installation => targets.Installation;

    protected override void OnTerminatedOk()
    {
        if (string.IsNullOrEmpty(Session) || GameDataBundle is null || Player.Id == "")
        {
            Log.Error($"#Calls# The reply to {Command} lacks the session, the player or the name of the game data.");
            FailWith(ErrorCodes.NotImplemented);
            return;
        }

        Context.ServerSettings.Session = Session;
        Context.ServerTime.ServerReferenceTime = TimeReference;
        Player.OnClockSet();
        targets.GameData.Load(GameDataBundle, Finish, () => FailWith(ErrorCodes.ErrorDownloadingGameData));
    }

    protected abstract void FinishedOk();

    void Finish()
    {
        FinishedOk();
        base.OnTerminatedOk();
    }

    void FailWith(int errorCode)
    {
        Result = (int)eResult.RESULT_FATAL_ERROR;
        ErrorCode = errorCode;
        OnTerminatedFail();
    }
}

sealed class CallUserLogin : CallUserRegisterLoginBase
{
    public CallUserLogin(CallContext context, LoginTargets targets) : base(context, targets, Wire.Login.Path) =>
        AddParameter(Wire.Login.UserId, Installation.LocalUserId);

    [JsonProperty(Wire.SignIn.FirstSessionOfDay)] public bool FirstSessionOfDay { get; set; }
    [JsonProperty(Wire.SignIn.MissedMatch)] public MissedMatchModel? MissedMatch { get; set; }

    protected override void FinishedOk() => (Player.IsFirstSessionOfDay, Player.MissedMatch) = (FirstSessionOfDay, MissedMatch);
}

sealed class CallUserRegister : CallUserRegisterLoginBase
{
    public CallUserRegister(CallContext context, LoginTargets targets) : base(context, targets, Wire.Register.Path) =>
        AddParameter(Wire.Register.Device, Installation.Device);

    protected override void FinishedOk()
    {
        Installation.LocalUserId = Player.Id;
        Player.IsFirstSessionOfDay = true;
    }
}
