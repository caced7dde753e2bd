using System.Collections;

namespace CoreRack;

/// <summary>Where a piece was cleared the path may grow.</summary>
public sealed class RackActionUpdatePathTiles : RackAction
{
    private const string PATH_REMOVED_SOUND_TRIGGER = "pathRemoved";

    private RackPiece? _piece;

    public static RackActionUpdatePathTiles? QueueAction(Rack rack, RackAction? parent, RackPiece? piece) =>
        rack.OrNull() is { UpdatePathTiles: true } ? rack.ActionManager.QueueAction<RackActionUpdatePathTiles>(parent, piece) : null;

    public override void InitParams(object?[] args)
    {
        if (args.Length > 0) _piece = args[0] as RackPiece;
    }

    protected override IEnumerator DoAction()
    {
        if (_piece?.Has(PieceTraits.ClearsWay) == true) AddToPath(_piece.Position);
        OnActionComplete();
        yield break;
    }

    private void AddToPath(Vector2 coord)
    {
        if (rack.GetMudLevel(coord) >= 1 || CoreRackUtilityLibrary.OnConveyorPath(rack, coord) || rack.GetCell(coord) is not { } cell) return;
        rack.Tiles.AddToWay(cell);
        rack.Notifications.RaiseRackAudioEvent(RackNotifications.RackAudioEventType.PathEvent, PATH_REMOVED_SOUND_TRIGGER);
    }
}
