using Gorvash.Engine;

namespace Gorvash.Client;

public interface IGenericDownloader
{
    /// <summary>
    /// Downloads a text. A reply with any HTTP status counts as the text; only a missing reply is tried again.
    /// `onFail` gets 0 if no reply came in any try, or if `onOk` threw an exception.
    /// </summary>
    void DownloadText(string url, int retries, Action<string> onOk, Action<int> onFail);

    /// <summary>Abandons all downloads, without a callback.</summary>
    void StopEngine();
}

sealed class GenericDownloader(HttpTransport transport) : Component, IGenericDownloader
{
    /// <summary>Time limit for one try, as a multiple of that for a call, because a document takes longer.</summary>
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
