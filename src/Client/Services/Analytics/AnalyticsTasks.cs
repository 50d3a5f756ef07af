/*
 * Holds two tasks that start analytics and then report the launch: one initializes the controller,
 * the other sets the user and may send balances. Both complete within DoStart.
 */
using Gorvash.Client.Kernel;
using Gorvash.Engine;
using Gorvash.GameData;

namespace Gorvash.Client;

sealed class TaskInitAnalytics : Task
{
    [Inject] readonly AnalyticsController _analytics = null!;

    protected override void DoStart()
    {
        // AnalyticsController.Initialize subscribes to the bus each time it is called, so it must
        // not run twice.
        DontRunAgain = true;
        _analytics.Initialize();
        Complete();
    }
}

/// <summary>Sets the account for later events and crash reports. In a day's first session, also reports the player's balances.</summary>
sealed class TaskTrackAppLaunch : Task
{
    [Inject] readonly IAnalyticsProvider _analytics = null!;
    [Inject] readonly IGameStaticModel _game = null!;
    [Inject] readonly UserModel _user = null!;
    [Inject] readonly UserController _amounts = null!;

    protected override void DoStart()
    {
        _analytics.SetUserId(_user.Id);
        if (_user.IsFirstSessionOfDay)
        {
            // Amounts become text, keyed by resource id; a duplicate id would throw.
            var balances = _game.Resources.ToDictionary(id => id, id => $"{_amounts.GetResourceAmount(id)}");
            _analytics.SendEvent(new DesignEvent("SESSION", balances, Value: 0));
        }

        Complete();
    }
}
