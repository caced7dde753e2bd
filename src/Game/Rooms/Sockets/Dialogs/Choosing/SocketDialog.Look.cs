using static Stage.Ui;

/// <summary>How the sheet looks: cards at the left, what is chosen at the right.</summary>
public partial class SocketDialog
{
    /// <summary>Wider than any window: the paper's sides are never seen.</summary>
    private const float PaperWidth = 3000, PaperHeight = 480, SheetHeight = 230;

    private const float SideWidth = 356;

    public List<Label> categoryTitles = [];
    public SceneObject? buyGroup, confirmGroup, closeGroup, embeddedSpeechBubble;
    public Label? itemCost;

    private SceneObject? grid;
    private Box? _sheet;
    private Label? _about;
    private Label? _take;

    public Element Layout()
    {
        var frame = Object.Get<JXDialog>()!;
        (frame.inputBlockerMode, frame.DismissOnFocusOutside) = (EInputBlockerMode.None, true);
        (frame.overrideDefaultOpenTransitionSettings, frame.openDuration, frame.openEaseType) = (true, .45f, Ease.OutCubic);
        (frame.OpenTransitionStyle, frame.OpenStartScreenAnchor, frame.OpenEndScreenAnchor) =
            (UITransitionStyle.Slide, UIScreenAnchor.Bottom, UIScreenAnchor.Center);
        (frame.overrideDefaultCloseTransitionSettings, frame.closeDuration, frame.closeEaseType) = (true, .35f, Ease.InCubic);
        (frame.CloseTransitionStyle, frame.CloseEndScreenAnchor) = (UITransitionStyle.Slide, UIScreenAnchor.Bottom);
        var take = Stack(
            Button("green", Say("SocketDialog_Take"), 280, 76)
                .Named("Take")
                .OnEnter()
                .OnClick(OnActionButtonClick)
                .Do(button => confirmGroup = button)
                .With<Label>(label => _take = label),
            Button("green", Say("SocketDialog_Buy"), 280, 76, "coin", "0")
                .Named("Buy")
                .OnClick(OnActionButtonClick)
                .Do(button => (buyGroup, itemCost) = (button, button.Find("Price")!.Get<Label>())));
        var side = Column(8, Space(0, 26), Text(Say("SocketDialog_Hint"), TextStyle.Note.Sized(18)).With<Label>(label => _about = label), take)
            .Over(.5f, 0, Speech(Say("SocketDialog_NotEnough"), 290).Do(bubble => embeddedSpeechBubble = bubble), 0, -30);
        // Clear of the prices on the cards.
        // Above, it would hide what hangs there.
        return Row(30, Row(18).Named("Cards").Do(cards => grid = cards), side.Sized(SideWidth)).Named("Sheet")
            .Shape(box => (box.FixedHeight, box.MostWidth, box.Placed) = (SheetHeight, 2000, _ => FitWindow()))
            .Do(sheet => _sheet = sheet.Get<Box>())
            .Add<ScreenCorner>(static place => (place.Corner, place.Offset) = (new(.5f, 0), new(0, SheetHeight / 2 - 8)))
            .Do(AddPaper)
            .Over(.5f, 0, Ribbon("rose", Say("SocketDialog_Title"), 54).Named("Title").With<Label>(categoryTitles.Add), 0, -12)
            .Over(1, 0, CurrencyWidget.Purse<CurrencyWidget>(GameProtoDatabase.GetHardCostCurrencyName(), "coin", 112), -136, 2)
            .Over(1, 0, Close().Closes().Do(button => closeGroup = button), 6, 4);
    }

    /// <summary>The sheet's share of the screen's height, without the torn edge.</summary>
    private float Covered => (SheetHeight / 2 - 20 + SheetHeight / 2 * (_sheet.OrNull()?.Object.LocalScale.Y ?? 1)) / UiRoot.ActiveHeight;

    private static void AddPaper(SceneObject sheet) => sheet.AddChild("Paper", static paper =>
    {
        paper.LocalPosition = new(0, SheetHeight / 2 - PaperHeight / 2, 0);
        paper.Add<PictureWidget>(static picture =>
            (picture.PictureName, picture.Width, picture.Height, picture.Depth) = ("panel-large", PaperWidth, PaperHeight, -10));
        paper.Add<HitArea>();
    });

    private void FitWindow() => _sheet!.Object.LocalScale = new(MathF.Min(1, (UiRoot.ScreenSize.X - 60) / _sheet.Size.X));

    /// <summary>A single design may have a card of its own.</summary>
    private void AddCard(ProtoSocket socket, ProtoSocketItem item)
    {
        var card = Templates.Find(item.marketTemplateName ?? "")?.Copy(grid) ?? SocketCell.Card(item).Build(grid!);
        card.GetBelow<SocketCell>(true)?.Initialize(null, [this, socket, item, LastLevel < item.levelUnlock || item.id == _goldenTicketRushRewardGoal]);
    }

    private void AddTeaser() => Frame("row", 12, 10,
        Column(6, Icon("cup", 92).With<Widget>(static cup => cup.Alpha = .4f), Text(Say("SocketDialog_Teaser"), TextStyle.Note)).Sized(166, 140)).Build(grid!);

    private void ShowWords(ProtoSocketItem item, bool isCurrent)
    {
        _about!.Text = item.GetItemTooltip("furnish");
        _take!.Text = Say(isCurrent ? "SocketDialog_Keep" : "SocketDialog_Take");
    }
}
