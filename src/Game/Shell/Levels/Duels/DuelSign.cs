using static Stage.Ui;

/// <summary>
/// In the place of the goals, where the player takes the ground in turns with a neighbour: both faces, what each has of what it takes to win, and whose
/// turn it is. Who waits steps back.
/// </summary>
public sealed class DuelSign : Component
{
    private const float StepsBack = .8f, Pale = .55f, Step = .25f, LowSize = .68f;

    private static readonly Vector2 _high = new(124, 132), _low = new(158, 64);

    private Side _own = null!, _other = null!;
    private Label _turn = null!;
    private GameHudLook _look = null!;
    private (RackTile.Owner Turn, int Own, int Other)? _shown;
    private bool? _isLow;

    public static Element Layout() => Column(0,
            Row(8, Half("Own", "Yours"), Half("Other", "Theirs")),
            Text("", TextStyle.Lead.Sized(21)).Sized(250, 28).Named("Turn"))
        .Named("Duel").Add<DuelSign>();

    protected override void OnCreated()
    {
        (_own, _other, _turn) = (new(Object.Find("Own")!), new(Object.Find("Other")!), Object.Find("Turn")!.GetBelow<Label>(true)!);
        _look = Object.GetAbove<GameHudLook>()!;
    }

    protected override void OnFrame()
    {
        if (GameSession.Rack.OrNull() is not { IsInVersusLevel: true } rack || rack.RackDef.GetFeature<RackFeatureTiles>() is not { } duel) return;
        var isLow = _look.IsLow || GameHudPlaces.IsUpright;
        if (_isLow != isLow) Turn(isLow);
        var now = (rack.Tiles.CurrTurn, duel.TilesFor.Cleared, duel.TilesAgainst.Cleared);
        if (_shown == now) return;
        var isFirst = _shown == null;
        if (_shown?.Turn != now.CurrTurn)
        {
            var isOwn = now.CurrTurn == RackTile.Owner.Yours;
            _turn.Text = isOwn ? QLoc.T("Dialogs", "VS_YourTurn") : QLoc.T2("Dialogs", "VS_TheirTurn", "name", duel.OpponentName);
            _own.Step(isOwn);
            _other.Step(!isOwn);
        }

        _shown = now;
        _own.Show("rival-marzel", duel.TilesFor, isFirst);
        _other.Show("rival-" + duel.Opponent, duel.TilesAgainst, isFirst);
    }

    /// <summary>On a sheet above the board the numbers stand beside the faces.</summary>
    private void Turn(bool isLow)
    {
        _isLow = isLow;
        foreach (var side in (ReadOnlySpan<Side>)[_own, _other]) side.Turn(isLow ? _low : _high, isLow);
    }

    /// <summary>On a patch of his ground.</summary>
    private static Element Half(string name, string ground) => new Element(name, static box => (box.FixedWidth, box.FixedHeight) = (_high.X, _high.Y))
        .Over(.5f, .5f, new Element("Place").Over(.5f, .5f, Stack(Icon("RackItem_TileIndicator_" + ground, 98), Icon("", 84).Named("Face")).Named("Who")))
        .Over(.5f, 1, Text("", TextStyle.Figure.Sized(27)).Sized(120, 32).Named("Count"));

    private sealed class Side(SceneObject place)
    {
        private readonly SceneObject _who = place.Find("Who")!;
        private readonly Label _count = place.Find("Count")!.GetBelow<Label>(true)!;
        private string _number = "";
        private Tween? _jump;

        public void Show(string face, RackWinLose.Condition ground, bool isFirst)
        {
            _who.Find("Face")!.GetBelow<PictureWidget>(true)!.PictureName = face;
            var number = $"{LocaleFormatter.formatNumber(Math.Min(ground.Cleared, ground._value))}/{LocaleFormatter.formatNumber(ground._value)}";
            if (number == _number) return;
            _count.Text = _number = number;
            _jump?.Stop(true);
            _jump = isFirst ? null : _count.Object.Punch(.2f, .4f);
        }

        public void Step(bool isForward)
        {
            _who.ScaleTo(isForward ? 1 : StepsBack, DuelSign.Step).With(Ease.OutBack);
            foreach (var picture in _who.AllBelow<PictureWidget>(true)) picture.FadeTo(isForward ? 1 : Pale, DuelSign.Step);
        }

        public void Turn(Vector2 size, bool isLow)
        {
            var box = place.Get<Box>()!;
            (box.FixedWidth, box.FixedHeight) = (size.X, size.Y);
            var stand = _who.Parent!;
            stand.LocalScale = new(isLow ? LowSize : 1);
            stand.Get<Box>()!.Over = isLow ? new(0, .5f, 34, 0) : new(.5f, .5f, 0, -16);
            place.Find("Count")!.Get<Box>()!.Over = isLow ? new(1, .5f, -42, 0) : new(.5f, 1, 0, -17);
            box.Change();
        }
    }
}
