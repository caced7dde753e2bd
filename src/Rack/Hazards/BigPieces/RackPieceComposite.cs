namespace CoreRack;

/// <summary>
/// A thing that takes a rectangle of cells. Each of them has a piece of its own; one is the master, which knows them all and decides: whatever hits
/// one of them is passed on to it.
/// </summary>
public abstract class RackPieceComposite : RackPiece
{
    public const string ID = "composite";

    private const float PopDelayOfObstacle = 0.01f;

    public int Width { get; protected set; } = 2;
    public int Height { get; protected set; } = 2;
    public bool IsMaster { get; set; }
    public RackPieceComposite? Master { get; private set; }

    /// <summary>On the master every piece, itself included, in the order in which they joined.</summary>
    public List<RackPiece> pieces { get; } = [];

    public override HitBy HitBy => HitBy.Specials | HitBy.Helpers;

    public override PieceTraits Traits => PieceTraits.IsPartOfLarger;

    public override SeekerRackCellSorter.SeekerSortType? RocketValue => SeekerRackCellSorter.SeekerSortType.NA;

    public override string GetID() => ID;

    public override bool IsPieceMaster() => IsMaster;

    public override RackPiece Whole => Master ?? this;

    /// <summary>It is taken down where it stands, with all its parts.</summary>
    public override bool ShouldTriggerNotFly() => true;

    /// <summary>The whole thing counts once, however many of its parts are hit.</summary>
    public override int GetFinalCollectableValue() =>
        Master is { } master && master != this ? master.GetFinalCollectableValue() : base.GetFinalCollectableValue();

    /// <summary>The master joins first.</summary>
    public void AddSlave(RackPiece slave)
    {
        if (slave is not RackPieceComposite composite) return;
        composite.Master = this;
        (composite.Width, composite.Height) = (Width, Height);
        pieces.Add(composite);
    }

    public override void Trigger(RackAction? parentAction, bool isDragChain) => Master?.DoTriggerAction(parentAction, this);

    /// <summary>Asked of the master when one of its pieces has been hit.</summary>
    public virtual void DoTriggerAction(RackAction? parentAction, RackPiece activatedSlave) => WasTriggered = true;

    public virtual void ClearCompositePiece(RackAction? parentAction)
    {
        List<Vector2> cells = [.. pieces.Select(static piece => piece.Position)];
        var points = pieces.ToArray().Sum(piece => (piece as RackPieceComposite)?.ClaimSlave(parentAction) ?? 0);
        if (points > 0) _rack.ScorePieces(RackScore.FindCenterOfPop(cells), points, RackSelection.SelectionType.None, 0, -1);
    }

    /// <returns>What it brings.</returns>
    private int ClaimSlave(RackAction? parentAction)
    {
        WasTriggered = true;
        if (!IsThere) return 0;
        RemoveSplitterModifier(true);
        ClaimPiece(parentAction);
        return _rack._score.AddRockRemovalScore();
    }

    /// <summary>The whole thing goes, also when another part of it is frozen: the master by its claim, the others with it.</summary>
    protected void ClearWhole(RackAction? parentAction, string sound)
    {
        if (!WasTriggered) _rack.Notifications.RaiseAudio(sound);
        foreach (var piece in pieces)
            if (piece.FrostCount > 0) piece.FrostCount = 0;
        PopDelay = PopDelayOfObstacle;
        WasTriggered = true;
        ClearCompositePiece(parentAction);
        foreach (var piece in pieces)
            if (piece != this) _rack.PieceManager.RemoveAndDestroyPiece(piece, "");
    }

    /// <summary>The others of a master that falls.</summary>
    protected List<RackPiece>? OthersOfMaster() => IsMaster ? pieces.FindAll(piece => piece != this) : null;
}
