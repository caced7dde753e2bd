using static Stage.Ui;

/// <summary>The way to the letter box; its number says how many letters lie in it.</summary>
public class LettersButton : Component
{
    private SceneObject _badge = null!;
    private Label _number = null!;

    public static Element Layout(float width) => Button("white", QLoc.T("Dialogs", "MapHUD_Social_Inbox"), width, 56, "mail")
        .Named("Letters")
        .OnClick(static () => Dialogs.OpenOnce(new InboxDialog()))
        .Over(.97f, .1f, Badge("1"))
        .Add<LettersButton>(static button =>
            (button._badge, button._number) = (button.Object.Child("Badge")!, button.Object.Child("Badge")!.GetBelow<Label>(true)!));

    protected override void OnEnabled()
    {
        GameNotifications.InboxItemsChanged += Count;
        GameNotifications.InboxItemsRemoved += Count;
        Count();
    }

    protected override void OnDisabled()
    {
        GameNotifications.InboxItemsChanged -= Count;
        GameNotifications.InboxItemsRemoved -= Count;
    }

    private void Count()
    {
        var count = InboxManager.Instance.OrNull()?.GetUnprocessedCount(false) ?? 0;
        _badge.IsActive = count > 0;
        _number.Text = LocaleFormatter.formatNumber(count);
    }
}
