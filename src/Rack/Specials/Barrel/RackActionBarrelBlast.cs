using System.Collections;

namespace CoreRack;

/// <summary>What both blasts of a barrel share. The board shows no points of single pieces meanwhile.</summary>
public abstract class RackActionBarrelBlast : RackActionBaseFruitUtil
{
    private const float ShrinkTime = 0.5f;

    protected Fruit? _targetContainer;
    protected List<Fruit>? _fruitList;
    protected RackPiece? _comboPiece;

    private bool _preservedDisplayScoreState;

    public override void InitParams(object?[] args)
    {
        _targetContainer = args[0] as Fruit;
        _comboPiece = _targetContainer.OrNull()?.Piece?.ComboPiece;
        _fruitList = args[1] as List<Fruit>;
    }

    public override void OnActionComplete()
    {
        base.OnActionComplete();
        if (rack.Exists()) rack.DisplayScore = _preservedDisplayScoreState;
    }

    protected void Open()
    {
        _preservedDisplayScoreState = rack.DisplayScore;
        rack.DisplayScore = false;
        foreach (var fruit in _fruitList ?? [])
            if (fruit.OrNull()?.Piece is { ClaimedBySuperLevel: 0, isPiecePrizedFruit: false } piece) piece.ClaimedBySuperLevel = 1;
    }

    protected IEnumerator Process(List<PieceMatch> matches)
    {
        foreach (var match in matches) match.Root!.ClaimedBySuperLevel = 0;
        yield return WaitForActionToComplete(RackActionProcessMatches.QueueAction(rack, this, matches, false, false, false, true));
    }

    /// <summary>The ground under it notices.</summary>
    protected IEnumerator ShrinkAndDestroy(Fruit? fruit, bool checkCell, bool updatesGround)
    {
        if (!rack.Exists() || !fruit.Exists()) yield break;
        if (fruit.Piece is not { NotInRack: true })
        {
            var place = fruit.Position;
            rack.PopCellMud(place);
            RackActionCaptureTile.QueueAction(rack, null, place);
            if (updatesGround && fruit.Piece is { } piece)
            {
                RackActionUpdateSpread.QueueAction(rack, null, place);
                RackActionUpdatePathTiles.QueueAction(rack, null, piece);
            }
        }

        yield return ShrinkAndDestroyFruit(fruit.Piece, ShrinkTime, checkCell, false);
    }
}
