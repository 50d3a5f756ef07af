namespace Gorvash.Workshop.Shell;

sealed class CopyToClipboard(Label label) : Component
{
    public void Copy() => Tree.Clipboard.Text = label.Text;
}
