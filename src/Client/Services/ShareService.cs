using Autofac;
using Gorvash.Client.Kernel;
using Gorvash.Engine;

namespace Gorvash.Client;

/// <summary>A link with the words that go with it.</summary>
public sealed record ShareData(string? Url, ShareDataField? Subject = null, ShareDataField? Text = null, ShareDataField? Title = null);

/// <summary>A plain text, or the key of one in a table of texts.</summary>
public sealed record ShareDataField(string Value, bool IsLocalizationKey = false, string LocalizationSheet = "UI")
{
    internal string In(Texts texts) => IsLocalizationKey && Value != "" ? texts.In(LocalizationSheet).Get(Value) : Value;
}

/// <summary>Copies links to the clipboard, since a desktop has no dialog for sharing. Returns false if nothing was copied.</summary>
public sealed class ShareService(Clipboard clipboard, Texts texts)
{
    public bool Share(ShareData data) => Share(data.Url, data.Subject?.In(texts), data.Text?.In(texts), data.Title?.In(texts));

    public bool Share(string? url, string? subject = null, string? text = null, string? title = null)
    {
        if (string.IsNullOrWhiteSpace(url))
        {
            Log.Error($"#SHARE# URL [{url}] is invalid!");
            return false;
        }

        string?[] lines = [title, subject, text, url];
        clipboard.Text = string.Join('\n', lines.Where(line => !string.IsNullOrWhiteSpace(line)).Distinct());
        Log.Info("#SHARE# Share result: Shared. Selected app: Clipboard.");
        return true;
    }
}

sealed class ShareInstaller : FeatureInstaller
{
    protected override void Load(ContainerBuilder builder) =>
        builder.RegisterType<ShareService>().SingleInstance();
}
