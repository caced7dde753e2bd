namespace CoreRack;

/// <summary>Flies to where it helps most. Its level says how strong it is.</summary>
public sealed class RackPieceSeeker : RackPieceFruit
{
    public const string MULTI_ID = "multi_seeker";
    public const string ROCKET_MEDALLION_TRIGGERED_SOUND = "RocketMedallionTriggered";

    /// <summary>The cell from which it was launched carried spread.</summary>
    public bool LaunchedFromSpread { get; set; }

    public static RackPieceSeeker CreatePiece(Rack rack, int x, int y, int level, RackTarget? target)
    {
        var seeker = new RackPieceSeeker { _rack = rack, Level = level };
        seeker.Init(x, y, target);
        return seeker;
    }

    public override SeekerRackCellSorter.SeekerSortType? RocketValue => SeekerRackCellSorter.SeekerSortType.SpecialSuper;

    public override string GetID() => "seeker";

    public override void Init(int x, int y, RackTarget? target)
    {
        base.Init(x, y, target);
        ClassName = "seeker";
        _rack.Notifications.RaiseSeekerPieceCreated();
    }

    public override void Serialize(Dictionary<string, object?> dict)
    {
        base.Serialize(dict);
        dict["seeker"] = true;
    }

    public override void AddCustomFruitParts()
    {
        if (Level <= 1) return;
        AddCounter("RocketCounters");
        ShowCount(Level);
    }

    public override bool ShouldTriggerNotFly() => true;

    public override bool IsValidPlumpPiece() => false;

    /// <summary>The flight does the rest, also what other pieces do when they are triggered.</summary>
    public override void Trigger(RackAction? parentAction, bool isDragChain)
    {
        _rack.Notifications.RaiseSuperTriggered(ClassName);
        if (Level > 1) _rack.Notifications.RaiseAudio(ROCKET_MEDALLION_TRIGGERED_SOUND);
        if (GetSplitter is { } splitter)
        {
            if (IsThere) Pop();
            RemoveModifier(splitter);
        }

        RackActionDoSuper.QueueAction(parentAction, this, false);
    }
}
