namespace Gorvash.Menus;

/// Shows one kind of row.
abstract class FriendsRowWidget<TRow> : PooledWidget<FriendsRow> where TRow : FriendsRow
{
    [Inject] protected Texts Texts { get; private set; } = null!;

    public TRow Row => (TRow)Model;
}
