namespace Gorvash.Engine.Tests.Content;

public sealed class ContentTests : IDisposable
{
    static readonly Setting<string> Secret = new("key", "");

    readonly string _folder = Directory.CreateTempSubdirectory().FullName;
    readonly LogCapture _log = Log.Capture();

    public void Dispose()
    {
        _log.Dispose();
        Directory.Delete(_folder, recursive: true);
    }

    [Fact]
    public void Texts_fall_back_to_the_home_language_and_then_to_their_key()
    {
        Write("texts/en/UI.json", """{ "HELLO": "Hello {0}", "BYE": "Bye" }""");
        Write("texts/en/UI.match.json", """{ "BROKEN": "{1} of" }""");
        Write("texts/en/foes/mite.json", """{ "ENEMIES": { "MITE": "Mite" }, "UI": { "BITES": "It bites" } }""");
        Write("texts/fr/UI.json", """{ "HELLO": "Salut {0}" }""");
        var texts = new Texts(new ContentFiles(_folder), "fr");

        Assert.Equal("Salut {Ann}", texts.In("UI").Get("HELLO", "{Ann}"));
        Assert.Equal("Bye", texts.Get("BYE"));
        Assert.Equal(["Mite", "It bites"], [texts.In("ENEMIES").Get("MITE"), texts.In("UI").Get("BITES")]);
        Assert.Equal("{1} of", texts.In("UI").Get("BROKEN", 1));
        Assert.Equal(["BYE", "BYE"], [texts.In("RELICS").Get("BYE"), texts.In("RELICS").Get("BYE")]);
        Assert.Equal(2, _log.Problems.Count);
    }

    [Fact]
    public void A_text_names_the_keys_as_the_players_keyboard_does()
    {
        Write("texts/en/UI.json", """{ "MOVE": "<key=W>, <key=A> and {0}" }""");
        var keyboard = new Keyboard();
        keyboard.Connect(place => place == Key.W ? 'Z' : null);

        Assert.Equal("Z, A and D", new Texts(new ContentFiles(_folder), keyboard: keyboard).Get("MOVE", "D"));
    }

    [Fact]
    public void Preferences_come_back_as_they_were_saved()
    {
        var path = Path.Combine(_folder, "new", "preferences.json");
        var (volume, seen, isOn) = (new Setting<float>("volume", 1), new Setting<string>("seen", ""), new Setting<bool>("isOn", false));
        using (var preferences = new Preferences(path))
        {
            preferences.Set(volume, 0.1f);
            preferences.Set(seen, "2026-01-02T03:04:05Z");
            preferences.Set(isOn, true);
        }

        var again = new Preferences(path);
        Assert.Equal((0.1f, "2026-01-02T03:04:05Z", true), (again.Get(volume), again.Get(seen), again.Get(isOn)));
        Assert.Equal(("1", 7), (again.Get(new Setting<string>(isOn.Key, "")), again.Get(new Setting<int>(seen.Key, 7))));
        Assert.Equal([path], Directory.GetFiles(Path.GetDirectoryName(path)!));
    }

    [Fact]
    public void Damaged_preferences_are_set_aside()
    {
        var path = Write("preferences.json", """{ "key": "sec""");

        Assert.False(new Preferences(path).Has(Secret));
        Assert.Contains("sec", File.ReadAllText(path + ".damaged"));
        Assert.Single(_log.Errors);
    }

    [Fact]
    public void Preferences_that_cannot_be_read_just_now_are_never_written_over()
    {
        var path = Write("preferences.json", """{ "key": "secret" }""");
        Preferences preferences;
        using (File.Open(path, FileMode.Open, FileAccess.Read, FileShare.None)) preferences = new Preferences(path);

        preferences.Set(Secret, "another");
        Assert.False(preferences.TrySave());
        Assert.Equal("secret", new Preferences(path).Get(Secret));
    }

    [Fact]
    public void Entries_without_a_value_and_files_that_are_no_pictures_are_logged_and_stood_in_for()
    {
        Write("texts/en/UI.json", """{ "EMPTY": null, "FINE": "Fine" }""");
        Write("sounds/all.json", """{ "empty": null, "holed": { "voices": [null] }, "fine": { "voices": [{}] } }""");
        Write("pictures/cut.svg", "<svg xmlns=");
        var files = new ContentFiles(_folder);
        var (texts, pictures) = (new Texts(files), new Engine.UI.SpriteBook(files));

        Assert.Equal(["EMPTY", "Fine"], [texts.Get("EMPTY"), texts.Get("FINE")]);
        Assert.Equal(["fine"], new Engine.Sound.SoundBook(files).Names);
        Assert.Equal("missing", pictures.Get("cut").Name);
        Assert.Equal(4, _log.Errors.Count);
    }

    [Fact]
    public void A_missing_asset_is_logged_once_and_stood_in_for()
    {
        var toys = new Catalogue<string>("toy", () => "cube");
        toys.Add("ball", () => "a ball");

        Assert.Equal(["a ball", "cube", "cube"], [toys.Make("ball"), toys.Make("bell"), toys.Make("bell")]);
        Assert.Contains("toy called 'bell'", Assert.Single(_log.Problems));
    }

    string Write(string name, string text)
    {
        var path = Path.Combine(_folder, name);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, text);
        return path;
    }
}
