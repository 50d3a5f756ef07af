using Gorvash.Engine;

namespace Gorvash.Client.Kernel;

/// <summary>
/// Stores lists of strings in the preferences. The format is a header in Base64, then "|", then all entries.
/// The header has one byte for the kind, and one for the length of each entry.
/// </summary>
static class PlayerPrefsX
{
    const byte StringArrayKind = 3;
    const int ShortestHeader = 4;

    extension(Preferences preferences)
    {
        public bool SetStringArray(Setting<string[]> setting, IReadOnlyList<string?> entries)
        {
            var refusal = entries.Count == 0
                ? "The string array cannot have 0 entries"
                : entries.Select(Refusal).OfType<string>().FirstOrDefault();
            if (refusal is not null)
            {
                Log.Error($"{refusal} when setting {setting.Key}");
                return false;
            }

            byte[] header = [StringArrayKind, .. entries.Select(entry => (byte)entry!.Length)];
            preferences.Set(TextOf(setting), $"{Convert.ToBase64String(header)}|{string.Concat(entries)}");
            return true;
        }

        /// <summary>Returns the stored list, the default if there is none, or an empty list if the stored one is damaged.</summary>
        public string[] GetStringArray(Setting<string[]> setting)
        {
            if (!preferences.Has(setting)) return setting.Default;

            var text = preferences.Get(TextOf(setting));
            var bar = text.IndexOf('|');
            var header = new byte[Math.Max(0, bar)];
            if (bar < ShortestHeader || !Convert.TryFromBase64Chars(text.AsSpan(0, bar), header, out var size) || size == 0)
                return Nothing("Corrupt preference file for " + setting.Key);
            if (header[0] != StringArrayKind) return Nothing(setting.Key + " is not a string array");

            var entries = new string[size - 1];
            for (int i = 0, start = bar + 1; i < entries.Length; start += header[++i])
            {
                if (start + header[i + 1] > text.Length) return Nothing("Corrupt preference file for " + setting.Key);
                entries[i] = text.Substring(start, header[i + 1]);
            }
            return entries;
        }
    }

    static Setting<string> TextOf(Setting<string[]> list) => new(list.Key, "");

    static string? Refusal(string? entry) => entry switch
    {
        null => "Can't save null entries in the string array",
        { Length: > byte.MaxValue } => "Strings cannot be longer than 255 characters",
        _ => null,
    };

    static string[] Nothing(string why)
    {
        Log.Error(why);
        return [];
    }
}
