using Gorvash.Client.Kernel;
using Gorvash.Economy;
using Gorvash.Engine;
using R3;

namespace Gorvash.Client;

/// <summary>An error that keeps the player from the server, with the texts to show.</summary>
public sealed record Trouble(int ErrorCode, string Title, string Message)
{
    /// <summary>True if the server doesn't know the player's account. The player can then start a new one.</summary>
    public bool IsUnknownAccount => ErrorCode == ErrorCodes.UnableToLoadUser;

    public bool IsOldVersion => ErrorCode == ErrorCodes.ClientVersionRequireUpdate;

    /// <summary>True if the server doesn't answer. The game restarts by itself once it does (see `ServerReturn`).</summary>
    public bool IsSilence { get; init; }

    /// <summary>True if the player is out of a match, so that there is nothing to try again.</summary>
    public bool IsOver { get; init; }
}

/// <summary>
/// Detects errors that only a restart can fix: a failed login or task, a newer login on another device, and calls that fail for a general
/// reason, such as a lost connection. Refusals by a feature's own rules are left to that feature.
/// </summary>
public sealed class ServerTrouble(IMessageBus bus, Texts texts, CoreServerSettings settings) : IInitializable, IDisposable
{
    static readonly Dictionary<int, string> Explanations = new()
    {
        [ErrorCodes.NotImplemented] = "UI_UNREADABLE_REPLY_ERROR",
        [ErrorCodes.ResultFatalError] = "UI_STORAGE_ERROR",
        [ErrorCodes.UnexpectedException] = "UI_SERVER_FAULT_ERROR",
        [ErrorCodes.ConnectionError] = "UI_CONNECTION_ERROR",
        [ErrorCodes.ErrorDownloadingGameData] = "UI_GAME_DATA_ERROR",
        [ErrorCodes.UserBanned] = "UI_BANNED_ERROR",
        [ErrorCodes.ProxyError] = "UI_PROXY_ERROR",
        [ErrorCodes.BadSign] = "UI_SIGNATURE_ERROR",
        [ErrorCodes.ClientVersionRequireUpdate] = "UI_NEW_VERSION_ERROR",
        [ErrorCodes.ServerUnderMaintenance] = "UI_MAINTENANCE_ERROR",
        [GameErrorCodes.StorageFull] = "UI_SERVER_DISK_FULL_ERROR",
        [GameErrorCodes.StorageReadOnly] = "UI_SERVER_READ_ONLY_ERROR",
        [GameErrorCodes.StorageLocked] = "UI_SERVER_LOCKED_ERROR",
        [GameErrorCodes.StorageDamaged] = "UI_SERVER_DAMAGED_ERROR",
        [GameErrorCodes.UnknownCommand] = "UI_UNKNOWN_COMMAND_ERROR",
        [ErrorCodes.ResultSessionNotFound] = "UI_SESSION_ERROR",
        [ErrorCodes.ResultSessionAnotherDevice] = "UI_ANOTHER_DEVICE_ERROR",
        [ErrorCodes.UnableToLoadUser] = "UI_UNKNOWN_ACCOUNT_ERROR",
    };

    readonly ReactiveProperty<Trouble?> _current = new();

    /// <summary>The current error, or null. An error stays until a restart.</summary>
    public ReadOnlyReactiveProperty<Trouble?> Current => _current;

    public void Initialize()
    {
        bus.Subscribe<LoginErrorEvent>(OnLoginError);
        bus.Subscribe<LoadingFailedEvent>(OnLoadingFailed);
        bus.Subscribe<OnCallAnotherDeviceError>(OnAnotherDevice);
        bus.Subscribe<CallServerErrorEvent>(OnServerError);
    }

    public void Dispose()
    {
        bus.UnSubscribe<LoginErrorEvent>(OnLoginError);
        bus.UnSubscribe<LoadingFailedEvent>(OnLoadingFailed);
        bus.UnSubscribe<OnCallAnotherDeviceError>(OnAnotherDevice);
        bus.UnSubscribe<CallServerErrorEvent>(OnServerError);
    }

    public void Report(int errorCode, string titleKey, string? message = null, bool isOver = false)
    {
        message ??= texts.Get(Explanations.GetValueOrDefault(errorCode, "UI_LOGIN_ERROR_MESSAGE"));
        _current.Value = new Trouble(errorCode, texts.Get(titleKey), message) { IsOver = isOver };
    }

    public void Clear() => _current.Value = null;

    /// <summary>Reports the error of a failed call. Skips the calls of a login, which report a failure by `LoginErrorEvent`.</summary>
    public void OnServerCallFinished(CallBase call, bool hasSucceed)
    {
        if (hasSucceed || call is CallUserRegisterLoginBase or CallGameDataRefresh) return;
        if (Explanations.ContainsKey(call.ErrorCode)) Explain(call.ErrorCode, "UI_CONNECTION_ERROR_TITLE");
    }

    void OnLoginError(LoginErrorEvent error) => Explain(error.ErrorCode, "UI_LOGIN_ERROR_TITLE");

    /// <summary>Reports an error. If a server doesn't answer, also names its address, unless it runs inside this game.</summary>
    void Explain(int errorCode, string titleKey)
    {
        if (errorCode != ErrorCodes.ConnectionError || settings.IsForOneOnly) Report(errorCode, titleKey);
        else
        {
            var silence = texts.Get("UI_SILENCE_ERROR", settings.Address);
            _current.Value = new Trouble(errorCode, texts.Get(titleKey), silence) { IsSilence = true };
        }
    }

    /// <summary>
    /// Reports an unknown session even if it was a quiet call that failed.
    /// A server that has lost its database knows no session, and perhaps only the chat has called it since then.
    /// </summary>
    void OnServerError(CallServerErrorEvent error)
    {
        if (error.Call.IsQuiet && error.ErrorCode == ErrorCodes.ResultSessionNotFound) Report(error.ErrorCode, "UI_CONNECTION_ERROR_TITLE");
    }

    void OnLoadingFailed(LoadingFailedEvent failed) =>
        Report(ErrorCodes.UnexpectedException, "UI_TASK_ERROR_TITLE", texts.Get("UI_TASK_ERROR", failed.Step, failed.Error.Message));

    void OnAnotherDevice(OnCallAnotherDeviceError error) => Report(ErrorCodes.ResultSessionAnotherDevice, "UI_ANOTHER_DEVICE_TITLE");
}

/// <summary>Tells screens when a call starts or finishes. Screens come and go, while this service lives as long as the client.</summary>
public sealed class ServerCallEvents(ServerTrouble trouble) : IServerCallEventsListener
{
    public event Action<CallBase>? Started;

    /// <summary>Raised before the call's own callback, and after `ServerTrouble` has seen the result. True means success.</summary>
    public event Action<CallBase, bool>? Finished;

    public int StartedCount { get; private set; }

    void IServerCallEventsListener.OnServerCallStart(CallBase call)
    {
        StartedCount++;
        Started?.Invoke(call);
    }

    void IServerCallEventsListener.OnServerCallFinished(CallBase call, bool hasSucceed)
    {
        trouble.OnServerCallFinished(call, hasSucceed);
        Finished?.Invoke(call, hasSucceed);
    }
}

/// <summary>Clears the current error at a restart.</summary>
sealed class TaskClearTrouble() : TaskWith<ServerTrouble>(trouble => trouble.Clear());
