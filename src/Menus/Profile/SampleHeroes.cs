/*
 * Lists sample heroes and derives each id from the name, so "Zodo" gives "HERO_ZODO".
 */
namespace Gorvash.Menus;

static class SampleHeroes
{
    public static IEnumerable<(string Id, string Name)> All =>
        from name in "Diz Zodo Zuvod Vozi Dovedu Ridadez Duzi Vezevir Zovodo".Split(' ')
        select ($"HERO_{name.ToUpperInvariant()}", name);
}
