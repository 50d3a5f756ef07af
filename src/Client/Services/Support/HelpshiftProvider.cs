/*
 * Connects the game's help actions and its push messages to the support desk. ConfigureUser runs
 * on construction and again before each page: it installs the desk, logs in the current user and
 * hands over the stored push token. Between those calls, the handlers attached in the constructor
 * pass on newly announced tokens and the messages meant for the desk.
 */
using Autofac;
using Gorvash.Client.Kernel;
using Gorvash.Engine;

namespace Gorvash.Client;

public interface IHelpSystem
{
    void ShowConversation();

    void ShowFAQS(string section = "");
}

/// <summary>Opens the support desk's pages. Signs in the current player first, so that no page belongs to an earlier one.</summary>
sealed class HelpshiftProvider : IHelpSystem
{
    readonly UserModel _user;
    readonly HelpshiftSettings _settings;
    readonly SupportDesk _desk;
    readonly Preferences _preferences;

    public HelpshiftProvider(UserModel user, HelpshiftSettings settings, SupportDesk desk, Preferences preferences, PushMessaging messaging)
    {
        _user = user;
        _settings = settings;
        _desk = desk;
        _preferences = preferences;
        // Picks up a token stored in an earlier run; the handler below takes those announced from
        // now on.
        ConfigureUser();
        messaging.TokenReceived += token => desk.PushToken = token;
        messaging.MessageReceived += OnMessageReceived;
    }

    public void ShowConversation()
    {
        ConfigureUser();
        _desk.ShowConversation(_settings.MapApiConfig());
    }

    public void ShowFAQS(string section = "")
    {
        ConfigureUser();
        _desk.ShowFAQs(section, _settings.MapApiConfig());
    }

    void ConfigureUser()
    {
        _desk.Install(_settings.AppIdAndroid, _settings.DomainName, _settings.MapInstallConfig());
        _desk.Login(new Dictionary<string, string> { ["userId"] = _user.Id, ["userName"] = _user.Id });
        // Empty is the setting's default, so without a stored token the desk keeps the one it has.
        if (_preferences.Get(FirebaseMessagingController.LastToken) is not "" and var token) _desk.PushToken = token;
    }

    void OnMessageReceived(PushMessage message)
    {
        // A message without an origin gives null here and is ignored, where an indexer would
        // throw.
        if (message.Data.GetValueOrDefault("origin") == "helpshift") _desk.HandlePushNotification(message.Data.ToDictionary());
    }
}

sealed class HelpshiftCoreInstaller : FeatureInstaller
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.RegisterInstance(new HelpshiftSettings());
        builder.RegisterType<SupportDesk>().SingleInstance();
        // A single instance, so that the push handlers are attached only once.
        builder.RegisterType<HelpshiftProvider>().As<IHelpSystem>().SingleInstance();
    }
}
