namespace Gorvash.Client.Kernel;

public enum LANGUAGE_CODE { DISABLED, ES, EN, DE, PT, RU, IT, FR, RO, TR, BG, PL, ZH, ZH_TW, JA }

public sealed record KernelSettings
{
    public IReadOnlyList<SceneModel> Scenes { get; init; } = [];

    /// The boot scene.
    public int InitialSceneId { get; init; }

    /// Seconds in the background after which the client restarts.
    public float MaxMinimizedDuration { get; init; } = 60;

    /// Seconds without a touch after which the inactivity tasks run.
    public float MaxInactivityDuration { get; init; } = 60;

    /// A call that learns of a newer login of its player ends without running its callbacks.
    public bool BlockCallOnInvalidSession { get; init; } = true;

    /// Heeded by development builds only.
    public LANGUAGE_CODE ForcedLanguage { get; init; }

    public SceneModel? GetSceneById(int id) => Scenes.FirstOrDefault(scene => scene.Id == id);

    public SceneModel? GetSceneByName(string name) => Scenes.FirstOrDefault(scene => scene.SceneName == name);

    /// 0 for an unknown id.
    public int GetSceneIndexById(int id) => Scenes.Index().FirstOrDefault(entry => entry.Item.Id == id).Index;
}
