using static Stage.Ui;

/// <summary>A letter in the box: from whom, what it is about, and a button to take what is in it.</summary>
public class LetterCard : Component
{
    public const float Height = 104;

    private InboxItem? _letter;
    private FacePictureUpdater _face = null!;
    private Label _title = null!;
    private Label _text = null!;
    private Label _take = null!;
    private SceneObject _timer = null!;
    private Label _left = null!;

    public static Element Layout() => Frame("row", 14, 0, Row(
            14,
            FacePictureUpdater.Layout(66),
            Column(
                0, Row(12, Line("").Named("Title"), Timer("", 26).Named("Left")).Shape(static box => box.FixedHeight = 28),
                Line("", TextStyle.Note).Named("About").AsWritten().With<Label>(static text => text.MaxLines = 2)).Growing(),
            Button("green", "", 150, 56).Named("Take"))
        .Shape(static box => box.FixedHeight = Height - 10)).Growing().Padded(10, 0).Add<LetterCard>(static card =>
        {
            card._face = card.Object.GetBelow<FacePictureUpdater>(true)!;
            (card._title, card._text) = (card.Object.Find("Title")!.Get<Label>()!, card.Object.Find("About")!.Get<Label>()!);
            (card._timer, card._left) = (card.Object.Find("Left")!, card.Object.Find("Left")!.GetBelow<Label>(true)!);
            var take = card.Object.Find("Take")!;
            card._take = take.GetBelow<Label>(true)!;
            take.GetBelow<Button>(true)!.Clicked += card.Take;
        });

    public void Show(InboxItem letter)
    {
        _letter = letter;
        _face.Show(letter.Friend);
        (_title.Text, _text.Text, _take.Text) = (letter.GetTitle(), letter.GetDescription(), letter.GetButtonText());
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
        InboxManager.Instance.OrNull()?.ButtonAction(_letter);
    }
}
