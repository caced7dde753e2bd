using System.Collections;

namespace CoreRack;

/// <summary>
/// Friends who are called by what the player collects for them, and who throw something onto the board when the turn is over. Calls for the same
/// friend become one visit.
/// </summary>
public sealed class RackFeatureBalloonDrops(RackDef rackDef) : RackFeature(rackDef)
{
    private const float VisibleRows = 9;

    private readonly OrderedDictionary<RackTarget, DropInfo> _balloonDropInfo = [];

    /// <summary>How often each friend has come, over all tries of the level.</summary>
    private readonly Dictionary<string, int> _dropCounter = [];

    /// <summary>A visit that is due: what was collected for it, and how much it brings.</summary>
    public sealed class DropInfo(RackTarget target, int amount, float startX, float startY, int dropColumn)
    {
        public RackTarget target = target;
        public int amount = amount;

        /// <summary>Where it comes from, in cells.</summary>
        public float startLocationX = startX;
        public float startLocationY = startY;

        /// <summary>How many calls it answers, and the column of each; -1 for none.</summary>
        public int count = 1;
        public List<int> dropColumns = [dropColumn];

        /// <summary>The first visit of its kind is 1.</summary>
        public int dropCounter;
    }

    public bool IsBalloonDropReady => _balloonDropInfo.Count > 0;

    public override void Initialize()
    {
        _balloonDropInfo.Clear();
        rack.Notifications.RackPostInitialize += PreloadAnimations;
    }

    public override void Unload() => rack.Notifications.RackPostInitialize -= PreloadAnimations;

    /// <summary>The next try counts as the first one.</summary>
    public void ForgetVisits() => _dropCounter.Clear();

    /// <summary>So many pieces were collected for a friend.</summary>
    public void AddBalloonDropAction(RackTarget target, RackPiece piece, int dropColumn, int collected)
    {
        if (!target.IsLegendTarget() || !rack.Exists()) return;
        var start = rack.Host.PlaceOfGoal(rack, target);
        for (var i = 0; i < collected; i++)
        {
            var number = target.IsLegendTarget("wizard")
                ? target.BalloonDropGood
                : target.BalloonDropMin + rack.RandomInt(target.BalloonDropMax - target.BalloonDropMin);
            AddBalloonDropAction(target, piece.NumberToDrop > 0 ? piece.NumberToDrop : number, start.X, start.Y, dropColumn);
        }
    }

    public void AddBalloonDropAction(RackTarget target, int number, float startX, float startY, int dropColumn)
    {
        if (_balloonDropInfo.TryGetValue(target, out var pending))
        {
            pending.count++;
            pending.amount += number;
            pending.dropColumns.Add(dropColumn);
            pending.dropColumns.Sort(); // which medal arrives first depends on the window
            return;
        }

        if (!rack.Exists()) return;
        var authored = Screen.Width < Screen.Height ? target.BalloonStartPortrait : target.BalloonStartLandscape;
        if (authored != Vector2.Zero) (startX, startY) = (authored.X, authored.Y);
        startX -= (rack.Dimension.kVisibleTilesWide - rack.Width) * 0.5f;
        startY -= (VisibleRows - Math.Min(rack.Height, VisibleRows)) * 0.5f;
        _balloonDropInfo.Add(target, new DropInfo(target, number, startX, startY, dropColumn));
    }

    /// <summary>All that are due come, one after the other.</summary>
    public void ActivateBalloonDrops()
    {
        if (!rack.Exists()) return;
        RackAction? last = null;
        foreach (var kind in RackActionDrop.DropActions)
            foreach (var target in rack.Targets ?? [])
            {
                if (!string.Equals(target.SpriteName, kind.Name, StringComparison.OrdinalIgnoreCase) || !_balloonDropInfo.Remove(target, out var info))
                    continue;
                info.dropCounter = _dropCounter[kind.Name] = _dropCounter.GetValueOrDefault(kind.Name) + 1;
                last = kind.Queue(rack, last, info);
            }

        if (last == null) _balloonDropInfo.Clear(); // nobody goes by that name: the turn mustn't wait for them
    }

    /// <summary>One thing that must come down is enough for a column.</summary>
    public static bool ColumnContainsDropPiece(Rack rack, int column)
    {
        if (!rack.Exists()) return false;
        for (var row = 0; row < rack.Height; row++)
            if (rack.GetPiece(new Vector2(column, row)) is { isPieceDrop: true, isPieceDropLegend: false }) return true;
        return false;
    }

    /// <summary>Where something may be thrown, in random order.</summary>
    public static List<Vector2> GetValidPoints(Rack rack)
    {
        var points = new List<Vector2>();
        for (var y = 0; y < rack.Height; y++)
            for (var x = 0; x < rack.Width; x++)
                if (IsValidBalloonDropPiece(rack.GetPiece(new Vector2(x, y)), rack.IsScrollingEnabled)) points.Add(new Vector2(x, y));
        for (var i = 0; i < points.Count; i++)
        {
            var other = i + rack.RandomInt(points.Count - i);
            (points[i], points[other]) = (points[other], points[i]);
        }

        return points;
    }

    public static bool CanDoDropAddFruitAction(Rack rack) => GetValidPoints(rack).Count > 0;

    public static bool IsValidBalloonDropPiece(RackPiece? piece, bool isScrolling) =>
        piece is { isPieceFruitOnly: true, FrostCount: 0, HasSplitter: false, ClaimedBySuperLevel: < 1 } && (!isScrolling || piece.IsVisibleFruit);

    public override FeatureTurn Turn => FeatureTurn.Always;

    public override bool IsDue => IsBalloonDropReady;

    public override IEnumerator Act(Action<bool> onComplete)
    {
        ActivateBalloonDrops();
        yield return rack.WaitWhileBusy();
        onComplete(true);
    }

    private void PreloadAnimations()
    {
        if (rack.DisableGraphics || !rack.Exists()) return;
        foreach (var kind in RackActionDrop.DropActions)
            foreach (var target in rack.Targets ?? [])
                if (string.Equals(target.SpriteName, kind.Name, StringComparison.OrdinalIgnoreCase)) kind.Preload(rack);
    }
}
