namespace CoreRack;

/// <summary>Making pieces.</summary>
public partial class Rack
{
    public RackPiece? MakeRackPiece(
        Vector2 coord, RackTarget? target, string className, int pieceLevel, bool add, RackPiece.SpecialType specialType, int foodIndex, int sugarChance) =>
        PieceManager.MakeRackPiece(coord, target, className, pieceLevel, add, specialType, foodIndex, sugarChance);

    public RackPiece? MakeRandomRackPiece(Vector2 coord, RackTarget? target, bool add, bool remove) => PieceManager.MakeRandomRackPiece(coord, target, add);

    public RackPiece? AddDraggerAt(Vector2 coord) => MakeShown(coord, "dragger");
    public RackPiece? CreateCustomPiece(Vector2 coord, string rackPieceId, RackTarget? target) => MakeShown(coord, rackPieceId, 0, target);

    public RackPiece? AddBarrelAt(Vector2 coord, RackPiece.SpecialType specialType, bool add, bool copyFoodIndex, bool skipVisuals)
    {
        if (GetPiece(coord) is not { } old) return null;
        if (MakeRackPiece(coord, null, "barrel", 0, add, specialType, -1, 0) is not { } barrel) return null;
        barrel.FoodIndex = copyFoodIndex ? old.FoodIndex : -1;
        Show(barrel, isBare: skipVisuals);
        return barrel;
    }

    /// <summary>By how much the multipliers of all pieces exceed one.</summary>
    public int GetVisiblePlumperCount()
    {
        var sum = 0;
        foreach (var piece in PieceManager.RackPiecesList)
            if (piece?.GetModifier<PlumperModifier>() is { } plumper) sum += plumper.Multiplier - 1;
        return sum;
    }

    /// <summary>The piece has come: from now on it can be seen.</summary>
    public void Show(RackPiece piece, float depth = 0, bool isBare = false) => Signs.RaisePieceShown(piece, depth, isBare);

    /// <summary>Writes the numbers on pieces that have changed. On a board that nobody sees that happens at once, not with the next picture.</summary>
    public void WriteNumbers()
    {
        foreach (var piece in PiecesWithNews)
            if (piece is { IsThere: true, DisplayDirty: true }) piece.WriteNumbers();
        PiecesWithNews.Clear();
    }

    /// <summary>Puts a fresh fruit in the place of a piece, whose splitter and badge it keeps.</summary>
    public RackPiece? CreateFruit(Vector2 position, int newFoodIndex, int frostCount, RackPiece.SpecialType specialType)
    {
        if (GetPiece(position) is not { } old) return null;
        var splitter = TakeAway(old);
        if (MakeRackPiece(old.Position, null, "", 0, true, specialType, newFoodIndex, 0) is not { } fruit) return null;
        fruit.FrostCount = frostCount;
        Show(fruit);
        HandOnBadge(old, fruit);
        if (splitter == null) return fruit;
        AddSplitter(null, fruit.Position, splitter.Direction);
        if (fruit.GetSplitter is { } kept) kept.Width = splitter.Width;
        return fruit;
    }

    /// <summary>The same, with another direction for the splitter; a piece without one gives a fruit without one.</summary>
    public RackPiece? CreateSplitterFruit(Vector2 position, int newFoodIndex, SplitterModifier.DirectionEnum direction, RackPiece.SpecialType specialType)
    {
        if (GetPiece(position) is not { } old) return null;
        var splitter = TakeAway(old);
        if (MakeRackPiece(old.Position, null, "", 0, true, specialType, newFoodIndex, 0) is not { } fruit) return null;
        Show(fruit);
        HandOnBadge(old, fruit);
        if (splitter != null) AddSplitter(null, fruit.Position, direction);
        return fruit;
    }

    /// <summary>The same fruit in another colour: what it carries, it keeps.</summary>
    public RackPiece? Dye(RackPiece old, int color, RackPiece.SpecialType type)
    {
        var splitter = old.GetSplitter;
        old.RemoveSplitterModifier(false);
        if (MakeRackPiece(old.Position, null, "", old.Level, true, type, color, old.HasSugar ? 100 : 0) is not { } made) return null;
        if (old.GetModifier<PlumperModifier>() is { } plumper) made.AddModifier(plumper);
        if (old is RackPieceFrog frog && made is RackPieceFrog dyed)
            dyed.CustomInit(frog.GetParentSpawnerId(), frog.GetNumOfSupersToSteal(), frog.GetNumMovesToSteal());
        Show(made);
        if (splitter != null && made.isPieceFruit && made.AddSplitter(splitter.ActiveDirection, false, false) is { } kept) kept.Width = splitter.Width;
        HandOnBadge(old, made);
        return made;
    }

    /// <summary>What an event has hung on a piece goes over to the one that takes its place.</summary>
    public void HandOnBadge(RackPiece old, RackPiece made)
    {
        if (old.GetAddon<RackAddon>() is { } badge) Notifications.RaiseWillCreateAddon(made, badge.identifier);
    }

    public void AddSplitter(RackAction? parentAction, Vector2 coord, SplitterModifier.DirectionEnum direction) =>
        RackActionGenerateSplitter.QueueAction(this, parentAction, RackEnums.NewSplitterType.StandardSplitter, coord, direction, null, 0, false, 0, false);

    public void AddRandomDragger()
    {
        if (TryFindAnyCell(out var coord, isValidPlaceDraggerPiece)) AddDraggerAt(coord);
    }

    private RackPiece? Make(Vector2 coord, string className, int level = 0, RackTarget? target = null) =>
        MakeRackPiece(coord, target, className, level, true, RackPiece.SpecialType.NA, -1, 0);

    private RackPiece? MakeShown(Vector2 coord, string className, int level = 0, RackTarget? target = null)
    {
        var piece = Make(coord, className, level, target);
        if (piece != null) Show(piece);
        return piece;
    }

    /// <summary>For another that takes its place. Its splitter is returned.</summary>
    private SplitterModifier? TakeAway(RackPiece old)
    {
        old.Destroy(0);
        return old.GetSplitter;
    }
}
