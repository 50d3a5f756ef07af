using System.Text.RegularExpressions;
using Gorvash.Engine;
using Gorvash.Engine.UI;
using Gorvash.GameData;

namespace Gorvash.CheckData;

partial class LookChecker
{
    /// <summary>Checks the pictures and colours that tags in texts stand for. Each price has the tags of its currency.</summary>
    void CheckTags()
    {
        var tags = new TextTags(_files, _pictures).Entries;
        foreach (var currency in Enum.GetValues<eResource>().Select(currency => currency.ToStaticId()))
            Need(tags.Keys, currency, TextTags.File, currency, "The tag is missing, and prices need it.");

        foreach (var (name, tag) in tags)
        {
            if (tag.Picture is { } picture && !_pictures.Has(picture))
                Report(TextTags.File, name, $"There is no picture \"{picture}\".{Spelling.Hint(picture, _pictures.Names)}");
            if (tag.Colour is { } colour && !Colour.TryParse(colour, out _))
                Report(TextTags.File, name, $"\"{colour}\" is no colour. Write #rrggbb or #rrggbbaa.");
        }
    }

    /// <summary>Checks that each text has one home, and that its placeholders and tags are replaced before a player reads it.</summary>
    void CheckTexts()
    {
        foreach (var language in _texts.Languages)
        {
            var homes = new Dictionary<string, string>();
            foreach (var (path, _, texts) in Texts.Read(_files, language))
            {
                var file = Relative(path);
                foreach (var (key, text) in texts)
                {
                    if (!homes.TryAdd(key, file)) Report(file, key, $"{homes[key]} has this text already.");
                    CheckPlaceholders(file, key, text);
                    CheckTagsIn(file, key, text);
                }
            }
        }
    }

    /// <summary>Checks that the numbers of a text's placeholders begin at 0 and leave none out.</summary>
    void CheckPlaceholders(string file, string key, string text)
    {
        var numbers = Placeholder().Matches(text).Select(match => int.Parse(match.Groups[1].ValueSpan)).ToHashSet();
        foreach (var missing in Enumerable.Range(0, numbers.Count).Except(numbers).Take(1))
            Report(file, key, $"It has {{{numbers.Max()}}}, but no {{{missing}}}.");
    }

    void CheckTagsIn(string file, string key, string text)
    {
        var reader = new RichText();
        reader.Begin(new TextLook(Size: 32, Weight: 400), names: null);
        foreach (var tag in AnyTag().Matches(TextTable.KeyTag().Replace(text, "")).Where(tag => reader.ReadTag(tag.Value, out _) == 0))
        {
            var name = tag.Groups[1].Value;
            var known = RichText.TagNames.Append("key").ToList();
            var hint = known.Contains(name) ? " Its value is wrong." : Spelling.Hint(name, known);
            Report(file, key, $"Nothing reads the tag {tag.Value}.{hint}");
        }
    }

    [GeneratedRegex(@"\{(\d{1,4})")]
    private static partial Regex Placeholder();

    [GeneratedRegex(@"</?(\w+)[^<>]*>")]
    private static partial Regex AnyTag();
}
