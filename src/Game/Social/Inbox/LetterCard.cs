using System.Collections;
using static Stage.Ui;

/// <summary>A letter in the box: from whom, what it is about, what is in it, and a button to take that. It flies to where it is counted.</summary>
public class LetterCard : Component
{
    public const float Height = 104;

    private InboxItem? _letter;
    private FacePictureUpdater _face = null!;
    private Label _title = null!;
    private Label _text = null!;
    private PictureWidget _gift = null!;
    private SceneObject _take = null!, _takeLater = null!;
    private SceneObject _timer = null!;
    private Label _left = null!;

    public static Element Layout() => Frame("row", 14, 0, Row(
            14,
            FacePictureUpdater.Layout(66),
            Column(
                0, Row(12, Line("").Named("Title"), Timer("", 26).Named("Left")).Shape(static box => box.FixedHeight = 28),
                Line("", TextStyle.Note).Named("About").AsWritten().With<Label>(static text => text.MaxLines = 2)).Growing(),
            Icon("", 50).Named("Gift"),
            Button("green", "", 150, 56).Named("Take"),
            Button("white", "", 150, 56).Named("TakeLater"))
        .Shape(static box => box.FixedHeight = Height - 10)).Growing().Padded(10, 0).Add<LetterCard>(static card =>
        {
            card._face = card.Object.GetBelow<FacePictureUpdater>(true)!;
            (card._title, card._text) = (card.Object.Find("Title")!.Get<Label>()!, card.Object.Find("About")!.Get<Label>()!);
            (card._timer, card._left) = (card.Object.Find("Left")!, card.Object.Find("Left")!.GetBelow<Label>(true)!);
            card._gift = card.Object.Find("Gift")!.Get<PictureWidget>()!;
            (card._take, card._takeLater) = (card.Object.Find("Take")!, card.Object.Find("TakeLater")!);
            card._take.GetBelow<Button>(true)!.Clicked += card.Take;
            card._takeLater.GetBelow<Button>(true)!.Clicked += card.Take;
        });

    /// <param name="isFirst">Of all buttons, his is the bright one.</param>
    public void Show(InboxItem letter, bool isFirst)
    {
        _letter = letter;
        _face.Show(letter.Friend);
        (_title.Text, _text.Text) = (letter.GetTitle(), letter.GetDescription());
        (_take.IsActive, _takeLater.IsActive) = (isFirst, !isFirst);
        (isFirst ? _take : _takeLater).GetBelow<Label>(true)!.Text = letter.GetButtonText();
        _gift.PictureName = letter.Gift.Picture;
        _gift.Object.IsActive = letter.Gift.Picture != "";
        ShowTimeLeft();
    }

    protected override void OnEnabled() => CallEvery(1, 1, ShowTimeLeft);

    protected override void OnDisabled() => CancelCalls();

    /// <summary>Some things don't keep for ever.</summary>
    private void ShowTimeLeft()
    {
        _timer.IsActive = _letter?.SecondsLeft != null;
        if (_letter?.SecondsLeft is not { } left) return;
        if (_letter.IsExpired) InboxManager.Instance.OrNull()?.GetUnprocessedCount(true);
        else _left.Text = JXTime.SecondsAsFormattedString(left, 2);
    }

    private void Take()
    {
        if (_letter == null) return;
        StatManager.TrackCount("ui_nav", "map", "Social_Tab", "click", "inbox mail", GameProgressManager.GetLastUnlockedLevelName(), 1);
        var (gift, place) = (_letter.Gift, _gift.Object.Position); // the next letter comes to stand here at once
        if (InboxManager.Instance.OrNull()?.ButtonAction(_letter) != true || gift.Picture == "") return;
        var box = Object.GetAbove<InboxDialog>()!;
        var purse = gift.Purse switch
        {
            HUDElementType.LIVES => box.Lives,
            HUDElementType.MARZEL_BAR => box.Bars.Find("Icon"),
            _ => RoomHudController.PlaceOf(gift.Purse),
        };
        if (!purse.Exists()) return;
        var flight = box.Object.AddChild("Gift").Add<Panel>(static panel => panel.Depth = 20);
        flight.Object.Position = place;
        flight.StartRoutine(Fly(flight.Object, gift.Picture, purse));
    }

    private static IEnumerator Fly(SceneObject from, string picture, SceneObject purse)
    {
        yield return JXDoober.SpawnDoobers(
            RewardFlight.Create(from, from, purse, PostLevelWinRewardCellViewModel.Reward.HardCurrency, 1), RewardFlight.Pickup(picture));
        from.Destroy();
    }
}
