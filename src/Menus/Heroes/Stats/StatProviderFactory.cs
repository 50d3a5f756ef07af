using Gorvash.Client;
using Gorvash.Sim;
using static Gorvash.Look.GorvashNumberUtils;

namespace Gorvash.Menus;

/// <summary>One row of a hero's or an enemy's numbers. Its texts are worked out when they are read, so a row follows a level-up.</summary>
sealed class StatProvider(string name, StatUISettings look, Func<string> amount)
{
    public string Name => name;
    public string Icon => look.Icon;
    public Colour Color => look.Colour;

    public string Amount => amount();

    /// <summary>At the next level.</summary>
    public string NextAmount => (Next ?? amount)();

    /// <summary>What the next level adds; empty for a row that tells no such thing.</summary>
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

            // Between the numbers as they are shown, or 12 + 1 could come to 12.
            Delta = () => ToReadableStatFlatRounded(MathF.Round(Value(1)) - MathF.Round(Value(0))),
        };
    });

    public OrderedDictionary<EStatType, StatProvider> CreateStatProvidersForEnemy(EnemyStaticModel enemy) =>
        Rows(stat => new(GetStatName(stat), GorvashStatUISettings.GetSettings(stat), () => Written(stat, enemy.GetStatValue(stat))));

    /// <summary>Empty, with an error in the log, for a hero whose ultimate has no rows.</summary>
    public IReadOnlyList<StatProvider> CreateDefinitiveStatProvidersForCharacter(GorvashCharacterController hero) =>
        new DefinitiveStatProviders(hero, texts).CreateDefinitiveStatProviders();

    public string GetStatName(EStatType stat) => texts.In("STATS").Get($"{stat.ToString().ToUpperInvariant()}_NAME");

    static OrderedDictionary<EStatType, StatProvider> Rows(Func<EStatType, StatProvider> row) =>
        new(MainStats.Select(stat => KeyValuePair.Create(stat, row(stat))));

    /// <summary>A speed says more as a word.</summary>
    string Written(EStatType stat, float value) =>
        stat == EStatType.MaxSpeed ? texts.Get(GorvashStatUISettings.GetLiteralValueKey(stat, value)) : ToReadableStatFlatRounded(value);
}
