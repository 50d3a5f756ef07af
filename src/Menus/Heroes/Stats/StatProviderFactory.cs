using Gorvash.Client;
using Gorvash.Sim;
using static Gorvash.Look.GorvashNumberUtils;

namespace Gorvash.Menus;

/// <summary>One stat of a hero or a foe. Its texts are computed on each access, so they are right after a level-up too.</summary>
sealed class StatProvider(string name, StatUISettings look, Func<string> amount)
{
    public string Name => name;
    public string Icon => look.Icon;
    public Colour Color => look.Colour;

    public string Amount => amount();

    /// <summary>The stat at the next level.</summary>
    public string NextAmount => (Next ?? amount)();

    /// <summary>What the next level adds to the stat. Empty for a foe, which has no levels.</summary>
    public string DeltaAmount => Delta?.Invoke() ?? "";

    internal Func<string>? Next { private get; init; }
    internal Func<string>? Delta { private get; init; }
}

/// <summary>Makes the rows that the hero screens and the codex show.</summary>
sealed class StatProviderFactory(Texts texts)
{
    static readonly EStatType[] MainStats = [EStatType.AutoAttackDamage, EStatType.Defense, EStatType.MaxHealth, EStatType.MaxSpeed];

    public OrderedDictionary<EStatType, StatProvider> CreateStatProvidersForCharacter(GorvashCharacterController hero) => Rows(stat =>
    {
        float Value(int levelsOn) => hero.GetStatValueWithModifiersByLevel(stat, hero.Level + levelsOn);

        return new StatProvider(GetStatName(stat), GorvashStatUISettings.GetSettings(stat), () => Written(stat, Value(0)))
        {
            Next = () => ToReadableStatFlatRounded(Value(1)),

            // The difference between the rounded values, as they are shown. Otherwise, the shown numbers might not add up.
            Delta = () => ToReadableStatFlatRounded(MathF.Round(Value(1)) - MathF.Round(Value(0))),
        };
    });

    public OrderedDictionary<EStatType, StatProvider> CreateStatProvidersForEnemy(EnemyStaticModel enemy) =>
        Rows(stat => new(GetStatName(stat), GorvashStatUISettings.GetSettings(stat), () => Written(stat, enemy.GetStatValue(stat))));

    /// <summary>Creates the rows for a hero's ultimate. If the hero's toy lists none, logs an error and returns an empty list.</summary>
    public IReadOnlyList<StatProvider> CreateDefinitiveStatProvidersForCharacter(GorvashCharacterController hero) =>
        new DefinitiveStatProviders(hero, texts).CreateDefinitiveStatProviders();

    public string GetStatName(EStatType stat) => texts.In("STATS").Get($"{stat.ToString().ToUpperInvariant()}_NAME");

    static OrderedDictionary<EStatType, StatProvider> Rows(Func<EStatType, StatProvider> row) =>
        new(MainStats.Select(stat => KeyValuePair.Create(stat, row(stat))));

    /// <summary>Returns a stat's value as text. The speed is a word, all others are numbers.</summary>
    string Written(EStatType stat, float value) =>
        stat == EStatType.MaxSpeed ? texts.Get(GorvashStatUISettings.GetLiteralValueKey(stat, value)) : ToReadableStatFlatRounded(value);
}
