namespace Gorvash.Engine.UI;

/// The entries of a `ReusingList`.
public interface IListSource
{
    int Count { get; }

    /// Along the list, in units.
    float LengthOf(int index);

    /// Builds a cell for the entry. Cells are reused among entries with the same template, so keep each in one delegate.
    Func<Node> TemplateOf(int index);

    /// Fills a cell, which may have shown another entry before.
    void Show(int index, Node cell);

    /// The cell is about to be freed, since its entry leaves the view or the list is reloaded or cleared. It is still active.
    void Hide(int index, Node cell) { }
}
