namespace Gorvash.Menus;

/// <summary>Questions and answers. Each is a pair of texts, UI_HELP_section_n and its _ANSWER; adding a pair adds a card.</summary>
sealed class HelpMenuView : GorvashMenuView
{
    static readonly (string Name, string Icon, Colour Tone)[] Sections =
    [
        ("MATCH", "icon_sword", Theme.PrizeAmber),
        ("HEROES", "icon_heroes", Theme.PrizeBlue),
        ("FRIENDS", "icon_friends", Theme.PrizeMint),
        ("ACCOUNT", "icon_profile", Theme.PrizeSky),
    ];

    [Inject] readonly Texts _texts = null!;

    [Assigned] internal GorvashButton ContactButton = null!;
    [Assigned] internal Node Cards = null!;

    /// <summary>Shows the questions of a section, or all questions if `section` is empty.</summary>
    public void SetData(string section, bool offersContact)
    {
        if (Cards.Children.Count == 0) AddCards();
        foreach (var card in Cards.Children) card.Active = section == "" || card.Name == section;
        ContactButton.Node.Active = offersContact;
    }

    void AddCards()
    {
        foreach (var (name, icon, tone) in Sections)
        {
            for (var number = 1; $"UI_HELP_{name}_{number}" is var key && _texts.Has(key); number++)
                Cards.Add(HelpMenuLayout.Card(name, key, icon, tone));
        }
    }
}
