using System.Collections;

namespace CoreRack;

/// <summary>Two barrels: after a moment the whole board goes, the nearest pieces first.</summary>
public sealed class RackActionBarrelV2 : RackActionBarrelBlast
{
    private const float BLAST_DELAY = 1.2f;

    /// <summary>So large does it grow until then.</summary>
    private const float SwollenSize = 1.8f;

    private const int InFront = 100;

    /// <summary>Seconds for each cell of distance.</summary>
    private const float BLAST_RATE = 0.08f;

    public static RackActionBarrelV2? QueueAction(Rack rack, RackAction? parentAction, Fruit? barrel, List<Fruit> fruits) =>
        barrel.Exists() ? rack.ActionManager.QueueAction<RackActionBarrelV2>(parentAction, barrel, fruits) : null;

    protected override IEnumerator DoAction()
    {
        Open();
        if (_fruitList == null)
        {
            OnActionComplete();
            yield break;
        }

        if (_comboPiece != null) StartRoutine(ShrinkAndDestroy(_comboPiece.fruit, false, false));
        yield return Blast(_fruitList);
        yield return ShrinkAndDestroy(_targetContainer, true, false);
        OnActionComplete();
    }

    private IEnumerator Blast(List<Fruit> fruits)
    {
        if (_targetContainer.Exists() && !rack.IsSimulating)
        {
            _targetContainer.SetSortingOrder(InFront);
            _targetContainer.Object.ScaleTo(SwollenSize, BLAST_DELAY).With(Ease.InQuad);
        }

        yield return new WaitForSeconds(BLAST_DELAY);
        var center = _targetContainer.Exists() ? _targetContainer.Object.LocalPosition : Vector3.Zero;
        var matches = new List<PieceMatch>();
        foreach (var fruit in fruits)
        {
            if (fruit.OrNull()?.Piece is not { } piece || piece == _comboPiece || piece.isPieceBarrel) continue;
            var place = fruit.Object.LocalPosition;
            piece.ClaimedBySuperLevel = 1;
            piece.WasBarrelTriggered = true;
            piece.PopDelay = BLAST_RATE * Vector2.Distance(new Vector2(place.X, place.Y), new Vector2(center.X, center.Y));
            matches.Add(new PieceMatch(piece));
            if (!rack.IsSimulating) StartRoutine(ShowHit(new Vector2(place.X, place.Y), piece.PopDelay));
        }

        if (matches.Count == 0) yield break;
        rack.Notifications.RaiseScreenShaker(0.75f, 1, 0.2f);
        yield return Process(matches);
    }

    private IEnumerator ShowHit(Vector2 place, float delay)
    {
        yield return new WaitForSeconds(delay);
        rack.Signs.RaiseBurst(RackParticle.PoolType.Particles_GobstopperGlowHit, place);
    }
}
