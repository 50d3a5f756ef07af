using R3;

namespace Gorvash.Menus;

/// <summary>In the order of the list and of the tabs.</summary>
enum eShopSection { GORVASH_PASS, OFFERS, RESOURCES }

/// <summary>`ShopGorvashPassUIModel` is null if the player owns the premium pass, and between seasons.</summary>
sealed record ShopUIModel(
    ShopGorvashPassUIModel? ShopGorvashPassUIModel,
    IReadOnlyList<OfferBaseUIModel> Offers,
    IReadOnlyList<ShopResourceSlotUIModel> ShopPackGemsUIModel,
    IReadOnlyList<ShopResourceSlotUIModel> ShopPackMoneyUIModel);

sealed class ShopMenuView : GorvashMenuView
{
    const float JumpTime = .35f;

    /// <summary>A section's tab lights up once the section begins within this share of the window.</summary>
    const float SectionChangeFactor = .25f;

    [Assigned] internal ScrollView List = null!;
    [Assigned] internal GorvashTabButtonsGroup SelectorBar = null!;
    [Assigned] internal ShopGorvashPassWidget Pass = null!;
    [Assigned] internal BatchedWidgetsPool<ShopDiscountOfferWidget, OfferBaseUIModel> Offers = null!;
    [Assigned] internal ShopPackResourcesWidget GemPacks = null!, MoneyPacks = null!;
    [Assigned] internal Node Packs = null!, FreeAlert = null!;
    [Assigned] internal WarningMessageWidget Warning = null!;

    Tween? _jump;

    public Subject<OfferBaseUIModel> OfferClicked { get; } = new();
    public Subject<ShopResourceSlotUIModel> PackClicked { get; } = new();

    /// <summary>The node of each section, indexed by `eShopSection`.</summary>
    Node[] Sections => field ??= [Pass.Node, Offers.Node, Packs];

    ShopDiscountOfferWidget? DailyGift => Offers.Widgets.FirstOrDefault(cell => cell.Model.IsDailyGift);

    /// <summary>Shows the model, and keeps the list's scroll position as far as its new length allows.</summary>
    public void SetData(ShopUIModel model)
    {
        Pass.Node.Active = model.ShopGorvashPassUIModel is not null;
        if (model.ShopGorvashPassUIModel is { } pass) Pass.SetData(pass);
        Offers.Node.Active = model.Offers.Count > 0;
        Offers.Show(model.Offers);
        GemPacks.SetData(model.ShopPackGemsUIModel);
        MoneyPacks.SetData(model.ShopPackMoneyUIModel);

        foreach (var tab in SelectorBar.TabButtons) tab.Node.Active = Sections[tab.Index].Active;
        SelectorBar.Node.Active = Pass.Node.Active || Offers.Node.Active;
        FreeAlert.Active = DailyGift is not null;

        List.Offset = List.Offset;
        RefreshSelectorBarSection();
    }

    public void RefreshAlerts()
    {
        foreach (var cell in Offers.Widgets) cell.RefreshAlert();
    }

    public void ShowWarningMessage(string key) => Warning.Show(Texts.Get(key));

    /// <summary>Scrolls to a section. For the offers, it scrolls to the daily gift if there is one to take.</summary>
    public void JumpToSection(eShopSection section)
    {
        SelectorBar.SelectInstantly((int)section);
        JumpTo(section == eShopSection.OFFERS && DailyGift is { } gift ? gift.Node : Sections[(int)section], JumpTime);
    }

    public Tween ScrollToDailyGift(float seconds)
    {
        if (DailyGift is not null) SelectorBar.SelectInstantly((int)eShopSection.OFFERS);
        return JumpTo(DailyGift?.Node ?? Sections.First(section => section.Active), seconds);
    }

    protected override void SubscribeToEventsInternal()
    {
        On(SelectorBar.onTabSelected, index => JumpToSection((eShopSection)index));
        List.Scrolled += OnShopScrollerScrolled;
    }

    protected override void UnSubscribeToEventsInternal() => List.Scrolled -= OnShopScrollerScrolled;

    Tween JumpTo(Node cell, float seconds) =>
        _jump = List.GlideTo(List.OffsetOf(cell, place: 0, Theme.SideMargin), seconds).Eased(Ease.OutQuad);

    /// <summary>
    /// Selects the tab of the section in front. During a jump, the tab that started it stays selected,
    /// even if the list ends before that section is in front.
    /// </summary>
    void OnShopScrollerScrolled()
    {
        if (_jump is not { IsActive: true }) RefreshSelectorBarSection();
    }

    void RefreshSelectorBarSection()
    {
        var reach = List.Offset + Math.Min(List.Offset, List.ViewLength * SectionChangeFactor);
        var lit = Array.FindIndex(Sections, section => section.Active);

        for (var index = lit + 1; index < Sections.Length; index++)
        {
            var start = Sections[index].Active ? List.OffsetOf(Sections[index], place: 0) : float.MaxValue;
            if (List.Offset > 0 && start <= reach) lit = index;
        }

        if (SelectorBar.CurrentTabButton?.Index != lit) SelectorBar.SelectInstantly(lit);
    }
}
