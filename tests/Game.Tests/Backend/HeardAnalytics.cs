/*
 * Keeps the analytics events it receives in itself, as a list, for tests to read once Into has
 * registered it with a client.
 */
using Autofac;
using Gorvash.Client;
using Gorvash.Client.Kernel;

namespace Gorvash.Game.Tests.Backend;

sealed class HeardAnalytics : List<AnalyticsEvent>, IAnalyticsProvider
{
    public ClientSetup Into(ClientSetup setup) => setup with { Install = builder => builder.RegisterInstance<IAnalyticsProvider>(this) };

    public bool SendEvent(AnalyticsEvent sent)
    {
        Add(sent);
        return true;
    }

    public void SetUserId(string userId) { }
}
