using Gorvash.Economy;
using Gorvash.Engine;
using Gorvash.GameData;

namespace Gorvash.Client;

/// <summary>
/// Keeps the last downloaded game-data document in the preferences.
/// Both methods load a document into the static model. If that fails, they leave the model unchanged and return false.
/// </summary>
public sealed class GameDataCache(Preferences preferences, IGameStaticModel gameData)
{
    public static readonly Setting<string> Name = new("gdbn", ""), CacheBundleCrc = new("gdc", ""), Content = new("gdf", "");

    public bool UseBundleInCache(GameDataBundle bundle)
    {
        if (preferences.Get(Name) != bundle.BundleName || preferences.Get(CacheBundleCrc) != bundle.Crc) return false;

        var content = preferences.Get(Content);
        var crc = RequestSignature.Md5(content);
        if (crc != bundle.Crc)
        {
            Log.Info($"GameData cache file wrong CRC. Local={crc} Remote={bundle.Crc} Requesting a new file.");
            return false;
        }

        Log.Info("Using GameData from cache! " + bundle.BundleName);
        return Set(content);
    }

    public bool SetAndSave(GameDataBundle bundle, string content)
    {
        var crc = RequestSignature.Md5(content);
        if (crc != bundle.Crc)
        {
            Log.Info($"The downloaded game data has a wrong CRC. Local={crc} Remote={bundle.Crc} Asking the backend for it.");
            return false;
        }
        if (!Set(content)) return false;

        preferences.Set(Name, bundle.BundleName);
        preferences.Set(CacheBundleCrc, crc);
        preferences.Set(Content, content);
        if (preferences.TrySave()) Log.Info("New game data used and saved for next boot ups " + bundle.BundleName);
        return true;
    }

    bool Set(string content)
    {
        try
        {
            gameData.Load(content);
            return true;
        }
        catch (GameDataException error)
        {
            Log.Error("UNABLE TO DESERIALIZE GAME STATIC DATA CONTENT. FORCING RELOAD. " + error.Message);
            return false;
        }
    }
}
