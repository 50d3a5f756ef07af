using Gorvash.Client.Kernel;

namespace Gorvash.Menus;

/// <summary>Says whether an alert is shown, and which number is on it. A condition gets its services through its constructor.</summary>
public interface IAlertIndicatorCondition
{
    bool ShouldIndicatorBeVisible { get; }

    int GetAlertAmount() => 0;
}

/// <summary>A condition with fixed values, which a card or a row has worked out itself.</summary>
sealed record Alert(bool ShouldIndicatorBeVisible, int Amount = 0) : IAlertIndicatorCondition
{
    public int GetAlertAmount() => Amount;
}

/// <summary>Replaces every condition in a sample, since there is no game that could answer them.</summary>
sealed record AlertPreview(IAlertIndicatorCondition Condition);

/// <summary>A mark that is shown if its condition holds. The condition is only checked when `Refresh` is called.</summary>
sealed class AlertIndicatorWidget(Type? conditionType = null) : BaseWidget
{
    [Inject(Optional = true)] readonly AlertPreview? _preview = null;

    [Assigned(Optional = true)] public Label? AmountLabel;

    IAlertIndicatorCondition? _condition;

    public void Show(IAlertIndicatorCondition condition)
    {
        _condition = condition;
        Refresh();
    }

    public void Refresh()
    {
        if (!IsInitialized) return;
        if (conditionType is not null) _condition ??= _preview?.Condition ?? Make(conditionType);

        Node.Active = _condition?.ShouldIndicatorBeVisible ?? false;
        if (Node.Active) AmountLabel?.Text = _condition!.GetAlertAmount() is > 0 and var amount ? amount.ToDotSeparated() : "!";
    }

    protected override void InitializeInternal() => Node.Active = false;

    IAlertIndicatorCondition Make(Type type) => (IAlertIndicatorCondition)Node.Scene!.Scope.Construct(type);
}

/// <summary>Makes any of the `Badges` an alert: `Badges.Count().When&lt;UnreadNews>()`.</summary>
public static class Alerts
{
    extension(Node node)
    {
        public Node When<TCondition>() where TCondition : IAlertIndicatorCondition => node.AsAlert(typeof(TCondition));

        /// <summary>Makes the node an alert. If `conditionType` is null, its owner has to call `Show` with a condition.</summary>
        public Node AsAlert(Type? conditionType = null) => node.With(
            new AlertIndicatorWidget(conditionType) { AmountLabel = node.FindDescendant("Amount")?.Get<Label>() },
            new Arrival(scale: .2f));

        /// <summary>Checks the conditions of all alerts on or below the node again.</summary>
        public void RefreshAlerts()
        {
            foreach (var alert in node.GetAllInChildren<AlertIndicatorWidget>()) alert.Refresh();
        }
    }
}
