using Gorvash.Engine.Motion;

namespace Gorvash.Engine.UI;

/// <summary>Shows a list of any length in the scroll view on its node. Only the visible entries have cells, which are reused.</summary>
public sealed class ReusingList(float gap = 0) : Component
{
    readonly List<float> _starts = [], _ends = [];
    readonly List<Cell> _cells = [];
    IListSource? _source;

    public Edges Padding { get; init; }

    public ScrollView View => field ??= Node.Require<ScrollView>();

    /// <summary>Index of the first entry that is at least partly visible.</summary>
    public int FirstInSight => CountUpTo(_ends, View.Offset);

    /// <summary>Index of the last entry that is at least partly visible. Less than `FirstInSight` if there is none.</summary>
    public int LastInSight => CountUpTo(_starts, View.Offset + View.ViewLength) - 1;

    /// <summary>Reads all entries again. Keeps the scroll position as far as the new length allows.</summary>
    public void Reload(IListSource source)
    {
        Clear();
        var (at, after) = View.Axis == Axis.Horizontal ? (Padding.Left, Padding.Right) : (Padding.Top, Padding.Bottom);
        for (var i = 0; i < source.Count; i++)
        {
            _starts.Add(i == 0 ? at : at += gap);
            _ends.Add(at += source.LengthOf(i));
        }

        _source = source;
        View.Content.Rect.Resize(View.Axis, at + after);
        View.KeepWithinContent();
        ShowWhatIsInSight();
    }

    /// <summary>Frees every cell and forgets the source.</summary>
    public void Clear()
    {
        foreach (var cell in _cells) Free(cell);
        _source = null;
        _starts.Clear();
        _ends.Clear();
    }

    /// <summary>Scrolls to an entry at once. `place` is the entry's place in the view: 0 for the start, 1 for the end.</summary>
    public void JumpTo(int index, float place = 0) => View.Offset = OffsetOf(index, place);

    /// <summary>Scrolls to an entry within a set time. For `place` see `JumpTo`, for the tween `ScrollView.GlideTo`.</summary>
    public Tween GlideTo(int index, float seconds, float place = 0) => View.GlideTo(OffsetOf(index, place), seconds);

    /// <summary>Returns the cell that shows an entry, or null if the entry isn't visible.</summary>
    public Node? CellOf(int index)
    {
        foreach (var cell in _cells)
            if (cell.Index == index) return cell.Node;
        return null;
    }

    protected override void OnCreated() => View.Scrolled += ShowWhatIsInSight;

    protected override void OnLateUpdate() => ShowWhatIsInSight();

    float OffsetOf(int index, float place)
    {
        if (_starts.Count == 0) return 0;
        Layouts.RebuildAround(Node);
        index = Math.Clamp(index, 0, _starts.Count - 1);
        return View.OffsetOf(_starts[index], _ends[index], place);
    }

    void ShowWhatIsInSight()
    {
        if (_source is not { } source) return;
        var first = FirstInSight;
        var last = LastInSight;
        foreach (var cell in _cells)
            if (cell.Index < first || cell.Index > last) Free(cell);
        for (var index = first; index <= Math.Min(last, source.Count - 1); index++)
            if (CellOf(index) is null) Show(source, index);
    }

    void Free(Cell cell)
    {
        if (cell.Index is not { } index) return;
        cell.Index = null;
        _source!.Hide(index, cell.Node);
        cell.Node.Active = false;
    }

    void Show(IListSource source, int index)
    {
        var cell = FreeCell(source.TemplateOf(index));
        cell.Index = index;
        cell.Node.Rect.MoveTo(Place.Within(Padding));
        cell.Node.Rect.Put(View.Axis, _starts[index], _ends[index] - _starts[index]);
        cell.Node.Active = true;
        source.Show(index, cell.Node);
    }

    Cell FreeCell(Func<Node> template)
    {
        foreach (var cell in _cells)
            if (cell.Index is null && cell.Template == template) return cell;
        _cells.Add(new Cell(template, View.Content.Add(template())));
        return _cells[^1];
    }

    static int CountUpTo(List<float> sorted, float limit)
    {
        var found = sorted.BinarySearch(limit);
        return found < 0 ? ~found : found + 1;
    }

    sealed record Cell(Func<Node> Template, Node Node)
    {
        public int? Index { get; set; }
    }
}

/// <summary>The entries of a `ReusingList`.</summary>
public interface IListSource
{
    int Count { get; }

    /// <summary>Returns the length of an entry along the list, in units.</summary>
    float LengthOf(int index);

    /// <summary>
    /// Returns a function that builds a cell for the entry.
    /// Cells are reused among entries with the same delegate, so don't create a new one for each call.
    /// </summary>
    Func<Node> TemplateOf(int index);

    /// <summary>Fills a cell, which may have shown another entry before.</summary>
    void Show(int index, Node cell);

    /// <summary>
    /// Called before a cell is freed, because its entry leaves the view or the list is reloaded or cleared.
    /// The cell is still active.
    /// </summary>
    void Hide(int index, Node cell) { }
}
