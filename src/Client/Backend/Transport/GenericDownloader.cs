using Gorvash.Engine;

namespace Gorvash.Client;

public interface IGenericDownloader
{
    /// <summary>An answer with any status counts as the text. `onFail` gets the last status, 0 if there was none or if `onOk` threw.</summary>
    void DownloadText(string url, int retries, Action<string> onOk, Action<int> onFail);

    /// <summary>Abandons all downloads, without a callback.</summary>
    void StopEngine();
}

sealed class GenericDownloader(HttpTransport transport) : Component, IGenericDownloader
{
    /// <summary>A document takes longer than a call.</summary>
    const float Patience = 2;

    public void DownloadText(string url, int retries, Action<string> onOk, Action<int> onFail) =>
        StartRoutine(Download(url, retries, onOk, onFail), _ => onFail(0));

    public void StopEngine() => StopRoutines();

    IEnumerator<Wait> Download(string url, int retries, Action<string> onOk, Action<int> onFail)
    {
        HttpAnswer? answer = null;
        for (; retries > 0; retries--)
        {
            yield return Wait.For(transport.Get(url, given => answer = given, Patience));
            if (answer!.Failure is null)
            {
                onOk(answer.Text);
                yield break;
            }
            Log.Error($"ERROR DOWNLOADING {url} Pending retries: {retries}");
        }
        onFail(answer?.Status ?? 0);
    }
}
