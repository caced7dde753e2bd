/// <summary>
/// The room around a level's sheet, and who gets it. At the left stand the cards of events, in several columns where one would be too small to read, or
/// below the sheet where an upright window leaves no room beside it. At the right stands who else has played, unless the cards can only be read without
/// him. The sheet steps aside for both, and neither knows of the other.
/// </summary>
public sealed class SheetSides : Component
{
    private const float Gap = 6;
    private const float Margin = 12;
    private const float Smallest = .3f;
    private const float Readable = .8f;

    private Box _sheet = null!;
    private Box _cards = null!;
    private LeaderboardController? _ranking;
    private (bool IsBelow, int Columns) _place;

    protected override void OnFirstRun()
    {
        (_sheet, _cards, _ranking) = (Get<Box>()!, Object.Child("Events")!.Get<Box>()!, Object.Child("Ranking").OrNull()?.Get<LeaderboardController>());
        _sheet.Placed = null; // how large it can be is decided here
    }

    /// <summary>All sizes are the sheet's own.</summary>
    protected override void OnLateFrame()
    {
        if (_sheet.Size == default) return;
        List<Vector2> cards = [];
        if (_cards.Object.IsActive)
            foreach (var card in _cards.Object.Children)
                if (card.IsActive && card.Get<Box>() is { } box) cards.Add(box.Size);
        var scene = Object.GetAbove<KeepsShape>().OrNull()?.Shape; // there it has its size, and something else stands below it
        if (scene == null) Fit(cards.Count > 0 || _ranking.Exists());
        var scale = scene == null ? Object.LocalScale.X : 1;
        var window = UiRoot.ScreenSize / (scene?.Scale ?? scale) - new Vector2(2 * Margin);
        var (free, lift) = (window - _sheet.Size, Object.LocalPosition.Y / scale);

        var column = cards.Count == 0 ? 0 : cards.Max(static card => card.X) + Gap;
        var isBelow = scene == null && Screen.Aspect < 1 && free.X < 2 * column;
        var beside = isBelow ? 0 : column;
        var ranking = _ranking.OrNull() is { Object.IsActive: true } && beside + LeaderboardController.Room <= free.X ? LeaderboardController.Room : 0;
        var room = isBelow ? new Vector2(window.X, free.Y / 2 + lift - Gap)
            : new(_ranking.Exists() ? free.X - ranking : free.X / 2, scene == null ? window.Y - 2 * MathF.Abs(lift) : _sheet.Size.Y);
        var (columns, size) = Arrange(cards, column, room, isBelow ? 1 : Readable);
        if (!isBelow && ranking > 0 && size < Readable && Arrange(cards, column, room with { X = free.X }, Readable) is var alone && alone.Size > size)
            ((columns, size), ranking) = (alone, 0);

        _cards.Object.LocalScale = new(Math.Clamp(size, Smallest, 1));
        _cards.Get<PictureWidget>()!.IsEnabled = cards.Count > 0; // what the last card has offered may be taken
        PlaceCards(isBelow, columns);
        if (!_ranking.Exists()) return;
        _ranking.Stand(ranking > 0);
        Object.Parent!.LocalPosition = Object.Parent.LocalPosition with { X = (columns * beside * MathF.Min(size, 1) - ranking) / 2 * scale };
    }

    private void PlaceCards(bool isBelow, int columns)
    {
        if (_place == (isBelow, columns)) return;
        _place = (isBelow, columns);
        (_cards.Flow, _cards.Columns) = (columns == 1 ? BoxFlow.Column : BoxFlow.Columns, columns);
        (_cards.Over, _cards.Pivot) = isBelow ? (new(.5f, 1, 0, Gap), Pivot.Top) : (new BoxCorner(0, .5f, -Gap, -Gap), Pivot.Right);
        _cards.Change();
    }

    /// <summary>With something beside it, it is no larger than usual, however much room there is above.</summary>
    private void Fit(bool hasCompany)
    {
        Ui.FitScreen(_sheet);
        if (hasCompany && Screen.Aspect >= 1) Object.LocalScale = Vector3.Min(Object.LocalScale, Vector3.One);
    }

    /// <summary>In as few columns as make the cards large enough, or else as large as they can be.</summary>
    private static (int Columns, float Size) Arrange(List<Vector2> cards, float column, Vector2 room, float enough)
    {
        var (best, largest) = (1, 0f);
        for (var columns = 1; columns <= cards.Count && largest < enough; columns++)
        {
            var height = Gap + (columns == 1 ? cards.Sum(static card => card.Y + Gap)
                : (cards.Count + columns - 1) / columns * (cards.Max(static card => card.Y) + Gap));
            var size = MathF.Min(room.X / (columns * column), room.Y / height);
            if (size > largest) (best, largest) = (columns, size);
        }

        return (best, largest);
    }
}
