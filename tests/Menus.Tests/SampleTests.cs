namespace Gorvash.Menus.Tests;

public class SampleTests
{
    [Fact]
    public void Every_screen_has_a_sample()
    {
        var types = typeof(MenuSample<>).Assembly.GetTypes();
        var shown = types.Where(type => !type.IsAbstract).Select(ShownBy).OfType<Type>().ToHashSet();

        // The splash isn't on the menu stack, and has samples of another kind.
        var screens = types.Where(type => type.IsAssignableTo(typeof(GorvashMenuView)) && !type.IsAbstract);
        Assert.Empty(screens.Where(screen => !shown.Contains(screen)).Select(screen => screen.Name));
    }

    static Type? ShownBy(Type sample)
    {
        for (var type = sample; type is not null; type = type.BaseType)
            if (type.IsGenericType && type.GetGenericTypeDefinition() == typeof(MenuSample<>)) return type.GenericTypeArguments[0];

        return null;
    }
}
