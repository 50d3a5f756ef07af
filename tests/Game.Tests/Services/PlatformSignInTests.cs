/*
 * Follows a player's platform sign-in through the shell: the first start, signing off, signing in
 * again and failing. IsRemembered reads the stored preference, which tells whether the player has
 * been authenticated before. The same steps run on two authentication systems, which differ in
 * what they forget.
 */
using Gorvash.Client;
using Gorvash.Client.Kernel;
using Gorvash.Engine;
using Gorvash.Game.Tests.Backend;
using Gorvash.Shell;

namespace Gorvash.Game.Tests.Services;

public sealed class PlatformSignInTests : IDisposable
{
    readonly TestServer _server = new(adapt: ShellDemo.Adapt);
    readonly TestClient _client;

    public PlatformSignInTests() => _client = TestClient.SignedIn(_server, adjust: ShellDemo.WithoutScreens);

    bool IsRemembered => _client.Resolve<Preferences>().Get(IAuthenticationSystem.HasBeenAuthenticated);

    public void Dispose()
    {
        _client.Dispose();
        _server.Dispose();
    }

    [Fact]
    public void The_shell_signs_in_at_its_first_start_and_the_server_keeps_the_link()
    {
        var platformId = _client.Resolve<IAuthenticationSystem>().GetUserId();

        Assert.Equal(platformId, _client.Resolve<UserModel>().SocialNetworkData["GooglePlay"].Id);
        Assert.True(IsRemembered);
        Assert.Contains("Authentication:Success", File.ReadAllText(_client.Profile.AnalyticsPath));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Only_one_platform_forgets_a_player_who_signs_off_or_fails(bool isIOs)
    {
        var account = _client.Resolve<ProfileGamesAccount>();
        var firstId = account.PlayerId;
        // The container supplies the other system, so the iOS one is built by hand over the same
        // account and preferences.
        var system = isIOs
            ? new IOsAuthenticationSystem(account, _client.Resolve<Preferences>(), _client.Resolve<IAnalyticsProvider>())
            : _client.Resolve<IAuthenticationSystem>();

        system.SignOff();
        // Signing off changes nothing on iOS, while the other system drops both the session and
        // the memory of it.
        Assert.Equal((isIOs, isIOs), (system.IsAuthenticated(), IsRemembered));
        Assert.Equal(firstId, SignIn(system));
        Assert.True(IsRemembered);

        account.IsAvailable = false;
        Assert.Equal("failed", SignIn(system));
        // A failure takes the user id from both, but iOS still remembers that the player once
        // signed in.
        Assert.Equal((null, isIOs), (system.GetUserId(), IsRemembered));
        Assert.Contains("Authentication:Fail", File.ReadAllText(_client.Profile.AnalyticsPath));
    }

    string? SignIn(IAuthenticationSystem system)
    {
        // Stays null if neither callback comes within the tenth of a second, which equals no
        // expected answer.
        string? answer = null;
        system.Authenticate(id => answer = id, _ => answer = "failed");
        _client.Game.Tree.Run(.1f);
        return answer;
    }
}
