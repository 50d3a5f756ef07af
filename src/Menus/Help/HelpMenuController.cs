using Gorvash.Client;
using Gorvash.Client.Kernel;

namespace Gorvash.Menus;

sealed class HelpMenuController(IHelpSystem help) : GorvashMenuController<HelpMenuView>(HelpMenuLayout.Build)
{
    public void ShowMenu(FaqRequestedEvent page)
    {
        Menu.SetData(page.Section, page.OffersContact);
        if (!IsOpen) ShowMenu();
    }

    protected override void SubscribeToEventsInternal() => On(Menu.ContactButton, help.ShowConversation);
}

/// <summary>Opens the help pages when the help system asks for them.</summary>
sealed class HelpEventsListener(IMessageBus bus, Lazy<HelpMenuController> faq, Lazy<GenericPopupMenuController> popup, Texts texts)
    : IInitializable, IDisposable
{
    public void Initialize()
    {
        bus.Subscribe<FaqRequestedEvent>(ShowFaq);
        bus.Subscribe<ConversationRequestedEvent>(ShowContact);
    }

    public void Dispose()
    {
        bus.UnSubscribe<FaqRequestedEvent>(ShowFaq);
        bus.UnSubscribe<ConversationRequestedEvent>(ShowContact);
    }

    void ShowFaq(FaqRequestedEvent page) => faq.Value.ShowMenu(page);

    void ShowContact(ConversationRequestedEvent asker) => popup.Value.ShowMenu(
        new GenericPopupData(texts.Get("UI_HELP_CONTACT"), texts.Get("UI_HELP_CONTACT_MESSAGE", asker.UserId), texts.Get("UI_ACCEPT")));
}
