/*
 * Runs the platform's sign-in during the boot and completes as soon as it answers or five seconds
 * have passed. The linking comes later: a successful sign-in subscribes to LoginOkEvent, and that
 * handler checks the link and creates it if it is missing.
 */
using Gorvash.Client.Kernel;
using Gorvash.Economy;
using Gorvash.Engine;

namespace Gorvash.Client.Backend;

/// Offers the platform's sign-in, and links that account to the game's after the login. It never holds up the boot for long.
public sealed class TaskAuthenticate : Task
{
    const string HasTriedAuthentication = "HasTriedAuthentication";
    const float TimeoutSeconds = 5;

    [Inject] readonly IAuthenticationSystem authentication = null!;
    [Inject] readonly Preferences preferences = null!;
    [Inject] readonly UserModel user = null!;
    [Inject] readonly CallFactory callFactory = null!;
    [Inject] readonly IMessageBusGlobalSubscriber bus = null!;

    /// Somebody who has never signed in is asked once; somebody who has, whenever they are not signed in.
    protected override void DoStart()
    {
        var signedOut = preferences.GetBool(IAuthenticationSystem.HasBeenAuthenticated) && !authentication.IsAuthenticated();
        if (signedOut || !preferences.GetBool(HasTriedAuthentication)) StartRoutine(Authenticate());
        else Complete();
    }

    /// <summary>
    /// The subscription outlives Complete, so it is dropped here if no login has come.
    /// </summary>
    protected override void DoStop() => bus.UnSubscribe<LoginOkEvent>(OnLogin);

    IEnumerator<Wait> Authenticate()
    {
        // Stored before asking, so a refusal or a timeout counts as the one attempt too.
        preferences.SetBool(HasTriedAuthentication, true);
        // Null means no answer yet, which keeps a timeout apart from a refusal.
        bool? succeeded = null;
        var deadline = Clock.Time + TimeoutSeconds;
        authentication.Authenticate(_ => succeeded = true, _ => succeeded = false);
        yield return Wait.Until(() => succeeded is not null || Clock.Time >= deadline);

        // After a timeout this is still null, so an answer that comes later leads to no link in
        // this run.
        if (succeeded == true) bus.Subscribe<LoginOkEvent>(OnLogin);
        Complete();
    }

    void OnLogin(LoginOkEvent login)
    {
        // One login is enough; a later one must not start the check again.
        bus.UnSubscribe<LoginOkEvent>(OnLogin);
        if (user.IsUserModelLinked || authentication.GetUserId() is not { } platformId) return;

        var check = callFactory.Create<CallCheckLink>();
        check.Id = platformId;
        check.Call(actionOnFail: _ =>
        {
            // Any other error says nothing about the link, so nothing is changed.
            if (check.ErrorCode != ErrorCodes.SocialNetworkLinkDoesNotExist) return;

            var link = callFactory.Create<CallUpdateLink>();
            (link.IdUser, link.Id, link.SocialNetwork) = (user.Id, platformId, authentication.SocialNetworkName);
            link.Call();
        });
    }
}
