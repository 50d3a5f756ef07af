namespace Gorvash.Engine.UI;

/// Fills the scroll view on its node with a list of any length, from only as many cells as are in sight.
public sealed class ReusingList(float gap = 0) : Component
{
    readonly List<float> _starts = [], _ends = [];
    readonly List<Cell> _cells = [];
    IListSource? _source;

    public Edges Padding { get; init; }

    ScrollView View => field ??= Node.Require<ScrollView>();

    /// Reads the entries anew, and stays where it is as far as the new length allows.
    public void Reload(IListSource source)
    {
        _source = source;
        _starts.Clear();
        _ends.Clear();
        var (at, after) = View.Axis == Axis.Horizontal ? (Padding.Left, Padding.Right) : (Padding.Top, Padding.Bottom);
        for (var i = 0; i < source.Count; i++)
        {
            _starts.Add(i == 0 ? at : at += gap);
            _ends.Add(at += source.LengthOf(i));
        }

        foreach (var cell in _cells) cell.Free();
        View.Content.Rect.Resize(View.Axis, at + after);
        View.Offset = View.Offset;
        ShowWhatIsInSight();
    }

    /// Scrolls an entry to a place in the view: 0 at its start, 1 at its end.
    public void JumpTo(int index, float place = 0)
    {
        if (_starts.Count == 0) return;
        index = Math.Clamp(index, 0, _starts.Count - 1);
        View.Offset = float.Lerp(_starts[index], _ends[index], place) - View.ViewLength * place;
    }

    /// The cell that shows an entry, if that is in sight.
    public Node? CellOf(int index)
    {
        foreach (var cell in _cells)
            if (cell.Index == index) return cell.Node;
        return null;
    }

    protected override void OnCreated() => View.Scrolled += ShowWhatIsInSight;

    protected override void OnLateUpdate() => ShowWhatIsInSight();

    void ShowWhatIsInSight()
    {
        if (_source is null) return;
        var (first, end) = (CountUpTo(_ends, View.Offset), CountUpTo(_starts, View.Offset + View.ViewLength));
        foreach (var cell in _cells)
            if (cell.Index < first || cell.Index >= end) cell.Free();
        for (var index = first; index < Math.Min(end, _source.Count); index++)
            if (CellOf(index) is null) Show(_source, index);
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

        public void Free() => (Index, Node.Active) = (null, false);
    }
}
