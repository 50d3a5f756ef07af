namespace Gorvash.Engine.Sound;

/// The recipes of content/sounds by name. A missing one is silent.
public sealed class SoundBook : Catalogue<Voice[]>
{
    public SoundBook(ContentFiles files) : base("sound", () => [])
    {
        foreach (var (name, recipe) in files.In("sounds", "*.json").SelectMany(ContentFiles.ReadEntries<Voice[]>))
        {
            if (recipe.All(voice => voice is { At: >= 0, Seconds: > 0, Hertz: > 0, To: null or > 0 })) Add(name, () => recipe);
            else Log.Error($"The sound '{name}' is left out: its pitches and lengths must be above zero, its starts not below.");
        }
    }
}
