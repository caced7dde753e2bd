using static Stage.Ui;

/// <summary>
/// The letter box beside the way to the friends, with the faces of those who have written; a click opens it. It is there as long as something lies in it that
/// the player can have now: with all hearts full, lives wait out of sight.
/// </summary>
public sealed class Mailbox : Component
{
    private const float SecondsBetweenLooks = 3;
    private const float SecondsOfComing = .35f;
    private const float SecondsOfWaving = .7f;

    private SceneObject _box = null!;
    private SceneObject _flag = null!;
    private FriendGiftingHUDCard _card = null!;

    public static Element Layout(float size) => Stack(
        Press("round-white", FriendGiftingHUDCard.Layout(size * .78f), size)
            .Named("Mailbox")
            .Add<TooltipShower>(static words => words.Key = "MapHUD_Social_Inbox")
            .OnClick(PopUI)
            .Over(.9f, .1f, Icon("mail", size * .54f).Named("Flag")))
        .Add<Mailbox>(static mailbox =>
        {
            (mailbox._box, mailbox._card) = (mailbox.Object.Find("Mailbox")!, mailbox.Object.GetBelow<FriendGiftingHUDCard>(true)!);
            mailbox._flag = mailbox.Object.Find("Flag")!;
            mailbox._box.IsActive = false;
        });

    protected override void OnEnabled()
    {
        GameNotifications.InboxItemsChanged += UpdateGifts;
        GameNotifications.InboxItemsRemoved += UpdateGifts;
        CallEvery(0, SecondsBetweenLooks, Look); // some letters grow old
    }

    protected override void OnDisabled()
    {
        GameNotifications.InboxItemsChanged -= UpdateGifts;
        GameNotifications.InboxItemsRemoved -= UpdateGifts;
    }

    private static void PopUI()
    {
        StatManager.TrackCount("game_actions", "gifting", "mailbox", "click_open", "friendpic_displayed", 1);
        Dialogs.OpenOnce(new InboxDialog());
    }

    private void UpdateGifts()
    {
        var letters = FTUEManager.AnyFTUEActive ? [] : InboxManager.Instance.OrNull()?.InboxItems.FindAll(static letter => letter.HasRoom) ?? [];
        _card.Setup(letters.Select(static letter => letter.Friend));
        SetState(letters.Count > 0);
    }

    private void Look()
    {
        UpdateGifts();
        if (_box.IsActive && Random.Shared.Next(2) == 0) _flag.Punch(.3f, SecondsOfWaving);
    }

    private void SetState(bool giftsAvailable)
    {
        if (giftsAvailable == _box.IsActive) return;
        _box.IsActive = giftsAvailable;
        if (!giftsAvailable) return;
        _box.LocalScale = Vector3.Zero;
        _box.ScaleTo(1, SecondsOfComing).With(Ease.OutBack);
    }
}
