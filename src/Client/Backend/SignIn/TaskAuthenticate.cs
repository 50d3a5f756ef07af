using Gorvash.Client.Kernel;
using Gorvash.Engine;

namespace Gorvash.Client;

/// <summary>Signs in to the platform, and links that account after the login. Delays the boot by 5 seconds at most.</summary>
sealed class TaskAuthenticate : Task
{
    const float TimeoutSeconds = 5;
    static readonly Setting<bool> HasTriedAuthentication = new("HasTriedAuthentication", false);

    [Inject] readonly IAuthenticationSystem _authentication = null!;
    [Inject] readonly Preferences _preferences = null!;
    [Inject] readonly CoreServerSettings _settings = null!;
    [Inject] readonly UserModel _user = null!;
    [Inject] readonly PlatformLinker _linker = null!;
    [Inject] readonly IMessageBusGlobalSubscriber _bus = null!;

    /// <summary>A player who has never signed in is asked only once. One who has is asked whenever that sign-in has ended.</summary>
    protected override void DoStart()
    {
        var signedOut = _preferences.Get(IAuthenticationSystem.HasBeenAuthenticated) && !_authentication.IsAuthenticated();
        var isDue = signedOut || !_preferences.Get(HasTriedAuthentication);
        if (isDue && !_settings.AvoidSocialLinking) StartRoutine(Authenticate());
        else Complete();
    }

    protected override void DoStop() => _bus.UnSubscribe<LoginOkEvent>(OnLogin);

    IEnumerator<Wait> Authenticate()
    {
        _preferences.Set(HasTriedAuthentication, true);
        bool? succeeded = null;
        var deadline = Clock.Time + TimeoutSeconds;
        _authentication.Authenticate(_ => succeeded = true, _ => succeeded = false);
        yield return Wait.Until(() => succeeded is not null || Clock.Time >= deadline);

        if (succeeded == true) _bus.Subscribe<LoginOkEvent>(OnLogin);
        Complete();
    }

    void OnLogin(LoginOkEvent login)
    {
        _bus.UnSubscribe<LoginOkEvent>(OnLogin);
        if (!_user.IsUserModelLinked && _authentication.GetUserId() is { } platformId) _linker.Link(platformId);
    }
}
