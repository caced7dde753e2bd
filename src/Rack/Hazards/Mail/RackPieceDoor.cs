namespace CoreRack;

/// <summary>Matches beside it knock. When it has been knocked at often enough, post comes in; when there was enough post, it goes.</summary>
public sealed class RackPieceDoor : RackPieceComposite
{
    public const int DEFAULT_LEVELS = 9;

    private static Template? _template;

    /// <summary>A match knocks once, however many of its pieces lie at the door; so does, as null, whatever else hits it in one collapse.</summary>
    private readonly HashSet<PieceMatch?> _matchesCounted = [];

    private PieceMatch? _triggeringMatch;

    public int AmountToAdd { get; set; }

    /// <summary>It is open.</summary>
    public bool CanAddMail { get; private set; }

    /// <summary>Until it opens.</summary>
    public int KnocksLeft { get; private set; } = DEFAULT_LEVELS;

    public static RackPieceDoor CreatePiece(Rack rack, int x, int y, int level, RackTarget? target)
    {
        var door = new RackPieceDoor { _rack = rack };
        door.Init(x, y, target);
        door.KnocksLeft = door.Level = level < 1 ? DEFAULT_LEVELS : level;
        return door;
    }

    public override string GetID() => "door";

    public override void Init(int x, int y, RackTarget? target)
    {
        base.Init(x, y, target);
        ClassName = "door";
        FoodIndex = -1;
        _isCascadable = _isSwappable = false;
        IsPopAdjacentTriggerEnabled = true;
        (Width, Height) = (2, 4);
        LoadLook("Door", ref _template);
    }

    /// <summary>The master draws the whole door.</summary>
    public override SceneObject? InstantiateGraphicObject() => IsMaster || Master == null ? base.InstantiateGraphicObject() : new SceneObject("Wood");

    public override bool IsHazard() => true;

    public override bool CanSelect() => false;

    /// <summary>Nothing but the end of its task takes it away.</summary>
    public override bool CanPop() => _isCleared;

    private bool _isCleared;

    public override void OnNeighboringPieceTriggered(RackAction? parentAction, RackPiece neighborPieceTriggered)
    {
        if (!neighborPieceTriggered.isPieceFruit) return;
        _triggeringMatch = neighborPieceTriggered.PieceMatchHint;
        Trigger(parentAction, false);
        _triggeringMatch = null;
    }

    public override void DoTriggerAction(RackAction? parentAction, RackPiece activatedSlave)
    {
        if (activatedSlave is not RackPieceDoor door || !_rack.Exists() || _rack.RackDef.GetFeature<RackFeatureMail>() == null) return;
        if (!WasTriggered) _matchesCounted.Clear();
        if (!_matchesCounted.Add(door._triggeringMatch)) return;
        WasTriggered = true;
        KnocksLeft = Math.Max(KnocksLeft - 1, 0);
        if (KnocksLeft == 0) CanAddMail = true;
        ShowChange();
    }

    /// <summary>The post is in: it can be knocked at again.</summary>
    public void ResetDoor()
    {
        CanAddMail = false;
        KnocksLeft = Level;
        ShowChange();
    }

    public override void ClearCompositePiece(RackAction? parentAction)
    {
        CanAddMail = false; // post has no way in any more
        foreach (var piece in pieces)
            if (piece is RackPieceDoor door) door._isCleared = true;
        base.ClearCompositePiece(parentAction);
    }
}
