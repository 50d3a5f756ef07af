namespace Gorvash.Client.Kernel;

public enum LANGUAGE_CODE { DISABLED, ES, EN, DE, PT, RU, IT, FR, RO, TR, BG, PL, ZH, ZH_TW, JA }

public sealed record KernelSettings
{
    public IReadOnlyList<SceneModel> Scenes { get; init; } = [];

    /// <summary>The boot scene.</summary>
    public int InitialSceneId { get; init; }

    /// <summary>Seconds in the background after which the client restarts.</summary>
    public float MaxMinimizedDuration { get; init; } = 60;

    /// <summary>Seconds without a touch after which the inactivity tasks run.</summary>
    public float MaxInactivityDuration { get; init; } = 60;

    /// <summary>If true, a call that fails because its player has logged in elsewhere ends without running its callbacks.</summary>
    public bool BlockCallOnInvalidSession { get; init; } = true;

    /// <summary>Replaces the language of the system. Only development builds use it.</summary>
    public LANGUAGE_CODE ForcedLanguage { get; init; }

    public SceneModel? GetSceneById(int id) => Scenes.FirstOrDefault(scene => scene.Id == id);

    public SceneModel? GetSceneByName(string name) => Scenes.FirstOrDefault(scene => scene.SceneName == name);

    /// <summary>Returns the scene's index in `Scenes`, or 0 for an unknown id.</summary>
    public int GetSceneIndexById(int id) => Scenes.Index().FirstOrDefault(entry => entry.Item.Id == id).Index;
}
