namespace Gorvash.Shell;

/// <summary>Shows the details of one item, until the next press anywhere.</summary>
sealed class ItemInfoWidget : Component
{
    [Inject] readonly Texts _texts = null!;

    [Assigned] internal IconWidget Icon = null!;
    [Assigned] internal Label NameLabel = null!, TypeLabel = null!, CategoriesLabel = null!, DescriptionLabel = null!;

    /// <summary>Shown in place of the details while they are hidden.</summary>
    [Assigned] internal Node Hint = null!;

    public void Show(Item item)
    {
        Node.Active = true;
        Hint.Active = false;
        Icon.Load(ShellPictures.Of(item.TemplateId));
        NameLabel.Text = item.Id;
        TypeLabel.Text = $"{item.Type}";
        CategoriesLabel.Text = item.Categories.ToReadableString(", ");
        DescriptionLabel.Text = item.DescriptionKey is { } key ? _texts.Get(key) : "";
    }

    public void Disable()
    {
        Node.Active = false;
        Hint.Active = true;
    }

    protected override void OnUpdate()
    {
        // A quick click is pressed and released within one picture. It may just have opened these details, so it doesn't close them.
        if (Tree.Input.WasPressed(Key.MouseLeft) && !Tree.Input.WasReleased(Key.MouseLeft)) Disable();
    }
}
