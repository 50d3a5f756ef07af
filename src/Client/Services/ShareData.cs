using Gorvash.Engine;

namespace Gorvash.Client;

/// A link with the words that go with it.
public sealed record ShareData(string? Url, ShareDataField? Subject = null, ShareDataField? Text = null, ShareDataField? Title = null);

/// A plain text, or the key of one in a table of texts.
public sealed record ShareDataField(string Value, bool IsLocalizationKey = false, string LocalizationSheet = "UI")
{
    internal string In(Texts texts) => IsLocalizationKey && Value != "" ? texts.In(LocalizationSheet).Get(Value) : Value;
}
