using Autofac;
using Gorvash.Client.Kernel;
using Gorvash.Engine;

namespace Gorvash.Client;

/// <summary>Something on the settings screen may have changed: a sign-in has succeeded or failed, or there is a new language.</summary>
public sealed record SettingsChangedEvent : IMessageBusEvent;

public sealed record AccountLinkEvent(LinkOutcome Outcome) : IMessageBusEvent;

public sealed record OnUserIdCopied : IMessageBusEvent;

/// <summary>Carries out the actions of the settings screen, and reports their results on the bus.</summary>
public sealed class SettingsService(
    IAuthenticationSystem authentication,
    PlatformLinker linker,
    UserModel user,
    Clipboard clipboard,
    Texts texts,
    IMessageBus bus,
    Lazy<IHelpSystem> help)
{
    public void ShowHelp() => help.Value.ShowFAQS();

    /// <summary>Signs in to the platform, and links that account to the game's.</summary>
    public void Authenticate()
    {
        Log.Info("#SAVEPROGRESS# Authenticating...");
        authentication.Authenticate(
            platformId =>
            {
                bus.Notify(new SettingsChangedEvent());
                linker.Link(platformId, outcome => bus.Notify(new AccountLinkEvent(outcome)));
            },
            message =>
            {
                Log.Info("#SAVEPROGRESS# OnSocialConnectButtonClick Authenticate error: " + message);
                bus.Notify(new SettingsChangedEvent());
            });
    }

    public void LogOff()
    {
        Log.Info("#SAVEPROGRESS# Loging off...");
        authentication.SignOff();
    }

    public void CopyUserId()
    {
        clipboard.Text = user.Id;
        bus.Notify(new OnUserIdCopied());
    }

    /// <summary>Switches to the language at this index of `Texts.Languages`.</summary>
    public void ChangeLanguage(int index)
    {
        texts.SwitchTo(texts.Languages[index]);
        bus.Notify(new SettingsChangedEvent());
    }
}

sealed class SettingsInstaller : FeatureInstaller
{
    protected override void Load(ContainerBuilder builder) =>
        builder.RegisterType<SettingsService>().SingleInstance();
}
