namespace Gorvash.Client.Meta;

/// The help pages, which are bound by whoever draws them.
public interface IHelpSystem
{
    void ShowFAQS();
}
