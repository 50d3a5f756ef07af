using Gorvash.Economy;
using Gorvash.GameData;

namespace Gorvash.Client;

public enum GameDataSource { None, Cache, Download, Backend }

/// <summary>Fills the static model with the document that a login names: from the cache, else the file host, else the backend.</summary>
public sealed class GameDataLoader(GameDataCache cache, IGenericDownloader downloader, CallFactory callFactory, CoreServerSettings settings)
{
    const int DownloadTries = 3;
    const int Delivered = 200;

    /// <summary>Where the game data in the model came from.</summary>
    public GameDataSource Source { get; private set; }

    public void Load(GameDataBundle bundle, Action onOk, Action onFail)
    {
        var url = settings.S3URL + bundle.BundleName;
        if (cache.UseBundleInCache(bundle)) Loaded(GameDataSource.Cache);
        else downloader.DownloadText(url, DownloadTries, Downloaded, AskBackend);

        void Downloaded(string text)
        {
            if (cache.SetAndSave(bundle, text)) Loaded(GameDataSource.Download);
            else AskBackend(Delivered);
        }

        void AskBackend(int status) => callFactory.Create<CallGameDataRefresh>().Call(_ => Loaded(GameDataSource.Backend), _ =>
        {
            Log.Error($"FATAL ERROR: Unable to download gameData bundle {url} error code {status} and unable to get from server");
            onFail();
        });

        void Loaded(GameDataSource source)
        {
            Source = source;
            onOk();
        }
    }
}

/// <summary>Asks the backend itself for the game data, when the file host has failed.</summary>
sealed class CallGameDataRefresh(CallContext context, IGameStaticModel gameData)
    : CallSessionBinded(context, Wire.RefreshGameData.Path)
{
    /// <summary>Loads the reply, which is a game-data document. Throws if it can't be read, and then the call counts as failed.</summary>
    protected override void OnTerminatedOk()
    {
        gameData.Load(Reply);
        base.OnTerminatedOk();
    }
}
