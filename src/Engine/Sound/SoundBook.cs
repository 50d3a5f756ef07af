namespace Gorvash.Engine.Sound;

/// <summary>The recipes of content/sounds and the songs of content/music, by name. A missing one is silent.</summary>
public sealed class SoundBook : Catalogue<SoundClip>
{
    public SoundBook(ContentFiles files) : base("sound", () => new SoundClip(0, () => [0]))
    {
        var recipes = files.In("sounds", "*.json").Concat(files.Below("sounds", "*.json"));
        foreach (var file in recipes)
            foreach (var (name, recipe) in ContentFiles.ReadEntries<Recipe>(file))
            {
                if (recipe.Voices?.All(voice => voice is { IsPlayable: true }) == true) Keep(name, ClipOf(recipe));
                else Log.Error($"'{name}' in '{file}' is left out: its pitches and lengths must be above zero, its starts not below.");
            }

        var instruments = files.In("music", "instruments.json").SelectMany(ContentFiles.ReadEntries<Voice[]>).ToDictionary();
        foreach (var file in files.In("music", "*.song.json"))
            foreach (var (name, song) in ContentFiles.ReadEntries<Song>(file))
            {
                try
                {
                    song.Check(instruments);
                    Keep(name, new SoundClip(song.Seconds, () => song.Render(instruments)) { Group = SoundGroup.Music });
                }
                catch (FormatException error)
                {
                    Log.Error($"'{name}' in '{file}' is left out. {error.Message}");
                }
            }
    }

    /// <summary>All clips, for the thread that makes their samples. The catalogue itself isn't safe to use from another thread.</summary>
    internal List<SoundClip> Clips { get; } = [];

    static SoundClip ClipOf(Recipe recipe) => new(recipe.Seconds, () => Synthesiser.Render(recipe))
    {
        Group = recipe.Group,
        MinDelay = recipe.MinDelay,
        OtherTakes = [.. recipe.OtherTakes.Select((_, number) => ClipOf(recipe.OtherTake(number) with { OtherTakes = [] }))],
    };

    void Keep(string name, SoundClip clip)
    {
        Add(name, () => clip);
        Clips.Add(clip);
        Clips.AddRange(clip.OtherTakes);
    }
}

/// <summary>A sound whose length is known before its samples are made. A program without a speaker never makes them.</summary>
public sealed class SoundClip(float seconds, Func<float[]> render)
{
    volatile float[]? _samples;

    public float Seconds => seconds;

    public float MinDelay { get; init; }

    public SoundGroup Group { get; init; }

    /// <summary>Variations of this sound. The mixer plays one of them or this one, but never the same twice in a row.</summary>
    public SoundClip[] OtherTakes { get; init; } = [];

    internal float[]? SamplesIfMade => _samples;

    public float[] MakeSamples() => _samples ??= render();
}
