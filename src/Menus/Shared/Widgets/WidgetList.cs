namespace Gorvash.Menus;

/// <summary>One kind of cell of a `WidgetList`: its layout, whose root holds a `PooledWidget`, and its length along the list.</summary>
public sealed record CellKind(Func<Node> Layout, float Length);

/// <summary>
/// A scrolling list of any length that has widgets only for the models in sight.
/// A widget is started when it comes into sight, and ended when it leaves.
/// </summary>
public sealed class WidgetList<TModel>(Func<TModel, CellKind> kindOf) : BaseWidget, IListSource
{
    const float Padding = 16;

    IReadOnlyList<TModel> _models = [];

    /// <summary>The list behind the widgets. It scrolls to an entry, and knows the cells in sight.</summary>
    public ReusingList List => field ??= Node.Require<ReusingList>();

    int IListSource.Count => _models.Count;

    /// <summary>Builds the list's layout.</summary>
    public Node In(string name, Axis axis, Place place, float gap)
    {
        var cells = new Node("Cells", axis == Axis.Horizontal ? Place.Between(0, 0, 0, 1) : Place.Top(0));
        return new Node(name, place) {
            this,
            new ScrollView(axis, cells),
            new ReusingList(gap) { Padding = Padding },
            new Clipping(),
            cells,
        };
    }

    /// <summary>Replaces the entries. The scroll position is kept, as far as the new length allows.</summary>
    public void Show(IEnumerable<TModel> models)
    {
        List.Clear();
        _models = [.. models];
        List.Reload(this);
    }

    float IListSource.LengthOf(int index) => kindOf(_models[index]).Length;

    Func<Node> IListSource.TemplateOf(int index) => kindOf(_models[index]).Layout;

    void IListSource.Show(int index, Node cell)
    {
        Adopt(cell);
        cell.Require<PooledWidget<TModel>>().SetData(_models[index]);
    }

    void IListSource.Hide(int index, Node cell) => Dismiss(cell);

    protected override void DisposeInternal() => List.Clear();
}
