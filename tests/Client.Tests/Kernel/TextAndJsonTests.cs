/*
 * Pins down the fixed forms that kernel helpers read and write: enum names, string arrays in
 * Preferences, language codes, JSON and the messages of AssertionSystem. The tests don't build on
 * each other; each sets up its input, calls the helper and compares the exact result.
 */
using System.Globalization;
using System.Numerics;
using Gorvash.Client.Kernel;
using Gorvash.Engine;
using Newtonsoft.Json;

namespace Gorvash.Client.Tests.Kernel;

public class TextAndJsonTests
{
    /// <summary>
    /// Both settings share the key "k": Names goes through the array form, while Stored reads or
    /// plants the raw text behind it.
    /// </summary>
    static readonly Setting<string[]> Names = new("k", []);
    static readonly Setting<string> Stored = new("k", "");

    readonly JsonSystem _json = new();

    enum Tint { None, RED, blue }

    [Fact]
    public void Names_are_found_in_any_case_and_strangers_get_the_default()
    {
        string?[] texts = ["Red", "BLUE", "1", null];
        // "1" is the number of RED but not a name, so it gets the default, where Enum.TryParse
        // would accept it.
        Assert.Equal([Tint.RED, Tint.blue, Tint.None, Tint.None], texts.Select(text => text.ToEnum(Tint.None)));
    }

    /// <summary>
    /// An entry may contain a bar or be empty: "a|b" and "" are stored as "AwMA|a|b" and come back
    /// as two. Only the first bar separates, so the part before it has to tell where entries end.
    /// </summary>
    [Theory]
    [InlineData("AwIB|abc", "ab", "c")]
    [InlineData("AwA=|", "")]
    [InlineData("AwMA|a|b", "a|b", "")]
    public void String_arrays_have_a_fixed_form(string stored, params string[] entries)
    {
        var preferences = new Preferences();
        Assert.True(preferences.SetStringArray(Names, entries));
        Assert.Equal(stored, preferences.Get(Stored));
        Assert.Equal(entries, preferences.GetStringArray(Names));
    }

    [Theory]
    [InlineData("abc|x")]
    [InlineData("no bar")]
    [InlineData("AwIB|ab")]
    [InlineData("!!!!|ab")]
    [InlineData("AQIB|abc")]
    public void A_damaged_string_array_is_empty_and_logged(string stored)
    {
        using var log = Log.Capture();
        var preferences = new Preferences();
        preferences.Set(Stored, stored);
        // The entry of 256 characters is refused and the stored text stays, so the next line still
        // reads the damaged one. Each of the two calls logs one error.
        Assert.False(preferences.SetStringArray(Names, ["fine", new string('x', 256)]));
        Assert.Empty(preferences.GetStringArray(Names));
        Assert.Equal(2, log.Errors.Count);
    }

    /// <summary>
    /// The region doesn't hinder German, Catalan leads to Spanish, and Japanese and the invariant
    /// culture, which the empty name stands for, get English.
    /// </summary>
    [Theory]
    [InlineData("de-AT", LANGUAGE_CODE.DE)]
    [InlineData("ca-ES", LANGUAGE_CODE.ES)]
    [InlineData("ja-JP", LANGUAGE_CODE.EN)]
    [InlineData("", LANGUAGE_CODE.EN)]
    public void The_machines_language_chooses_the_games(string culture, LANGUAGE_CODE expected) =>
        Assert.Equal(expected, TaskInitLocale.LanguageOf(new CultureInfo(culture)));

    sealed class Parcel
    {
        public DateTime When { get; set; }
        public Vector2 Where { get; set; }
        public object? What { get; set; }
    }

    [Fact]
    public void Dates_are_seconds_and_vectors_are_small_letters()
    {
        var text = _json.SerializeObject(new Parcel { When = DateTime.UnixEpoch.AddSeconds(1.9), Where = new(1.5f, 2), What = .1f });
        // The fraction of a second is cut off and not rounded: 1.9 becomes 1.
        Assert.Equal("""{"When":1,"Where":{"x":1.5,"y":2.0},"What":0.1}""", text);
        Assert.Equal(new Vector2(1.5f, 2), _json.DeserializeObject<Parcel>(text)!.Where);
        // A date written as text is an error, since only the number of seconds is accepted.
        Assert.ThrowsAny<JsonException>(() => _json.DeserializeObject<Parcel>("""{"When":"1970-01-02"}"""));
    }

    [Fact]
    public void A_type_name_is_written_but_never_obeyed()
    {
        // What is declared as object, so the serializer adds the type's name. Reading must ignore
        // that name and give back something other than a Parcel.
        var text = _json.SerializeObject(new Parcel { When = DateTime.UnixEpoch, What = new Parcel { When = DateTime.UnixEpoch } });
        Assert.Contains("$type", text);
        Assert.IsNotType<Parcel>(_json.DeserializeObject<Parcel>(text)!.What);
    }

    [Fact]
    public void Populating_a_dictionary_keeps_its_objects()
    {
        Parcel kept = new() { What = "old" }, added = new();
        var existing = new Dictionary<string, Parcel> { ["a"] = kept };
        _json.PopulateDictionary(existing, [new("a", new Parcel { When = DateTime.UnixEpoch.AddDays(1) }), new("b", added)]);
        // Parcel has no Equals of its own, so this compares references: kept must still be the
        // same object, only with new values.
        Assert.Equal([kept, added], existing.Values);
        // The incoming What is null and leaves "old" alone, while When moves to 2 January.
        Assert.Equal(("old", 2), (kept.What, kept.When.Day));
    }

    [Fact]
    public void Assertions_report_only_the_unwanted_outcome()
    {
        var analytics = new LocalAnalytics();
        var assertion = new AssertionSystem(new AssertionSystemSettings(), analytics);
        Assert.True(assertion.IsEqual(1f, 1.0000005f, "close", EErrorMode.OnFalse));
        Assert.False(assertion.IsEqual(0, 4, "four", EErrorMode.OnFalse));
        // The return value is the plain outcome; the mode only decides whether it is reported.
        Assert.True(assertion.IsEqual(0, 0, "zero", EErrorMode.OnTrue));
        Assert.True(assertion.IsTrue(true, "true", EErrorMode.OnTrue));
        // Four checks give three reports, as the close pair passes under OnFalse. The stack trace
        // varies and is cut off.
        Assert.Equal(
            ["four\nExpected: 0 Received: 4", "zero\nExpected: Not 0 Received: 0", "true\nExpected: false Received: True"],
            analytics.Events.Cast<ErrorEvent>().Select(report => report.Message.Split("\nStack: ")[0]));
    }
}
