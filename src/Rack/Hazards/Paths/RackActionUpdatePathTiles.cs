using System.Collections;

namespace CoreRack;

/// <summary>Where a piece was cleared the path may grow.</summary>
public sealed class RackActionUpdatePathTiles(RackPiece? piece) : RackAction
{
    private const string PATH_REMOVED_SOUND_TRIGGER = "pathRemoved";

    public static RackActionUpdatePathTiles? QueueAction(Rack rack, RackAction? parent, RackPiece? piece) =>
        rack.OrNull() is { UpdatePathTiles: true } ? rack.ActionManager.Queue(new RackActionUpdatePathTiles(piece), parent) : null;

    protected override IEnumerator DoAction()
    {
        if (piece?.Has(PieceTraits.ClearsWay) == true) AddToPath(piece.Position);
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
