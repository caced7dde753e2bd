/*
 * Makes specials of one given type on up to _quantity fruit cells and, for the types splitter and
 * prized, sets them off one by one. CreatePowerups queues a RackActionGeneratePowerup per cell and
 * hands it the inherited _superList, which fills as the orbs land. DoAction then waits for those
 * children and empties the list through ExplodePrizedFruit or TriggerSupers, both of which use the
 * base class's FireFirst.
 */
using System.Collections;

namespace CoreRack;

/// <summary>Specials that the wheel has brought. Paint and barrels are left to the player, the others go off at once.</summary>
public sealed class RackActionLumaraWheelSuper : RackActionLumaraMode
{
    private int _quantity;
    private RackActionGeneratePowerup.SuperType _superType;

    public static RackAction? QueueAction(Rack rack, RackAction? parentAction, int quantity, RackActionGeneratePowerup.SuperType type) =>
        rack.OrNull()?.ActionManager.QueueAction<RackActionLumaraWheelSuper>(parentAction, quantity, type);

    public override void InitParams(object?[] args) => (_quantity, _superType) = ((int)args[0]!, (RackActionGeneratePowerup.SuperType)args[1]!);

    protected override IEnumerator DoAction()
    {
        // The comparisons go by enum number: splitter is 0, prized 1, paint 2, barrel 3. So paint
        // is made but not fired, and for seeker (4) neither happens.
        if (_superType <= RackActionGeneratePowerup.SuperType.barrel) yield return CreatePowerups();
        if (_superType <= RackActionGeneratePowerup.SuperType.prized)
        {
            yield return WaitForAboveActionsToComplete();
            while (_superList.Count > 0) yield return _superType == RackActionGeneratePowerup.SuperType.prized ? ExplodePrizedFruit() : TriggerSupers();
        }

        OnActionComplete();
    }

    private IEnumerator CreatePowerups()
    {
        yield return WaitForAboveActionsToComplete();
        var places = GetValidNeighborPoints(1);
        var chosen = places.FindAll(place => rack.GetPiece(place) is { isPieceFruitOnly: true, HasSplitter: false } piece && piece.IsConsumeable());
        // Fruits that aren't plain only fill up: with 5 wanted and 3 plain ones, Take reaches 2 of
        // these.
        chosen.AddRange(
            places.Except(chosen).Where(place => rack.GetPiece(place) is { isPieceFruit: true, HasSplitter: false } piece && piece.IsConsumeable()));
        foreach (var place in chosen.Take(_quantity))
        {
            RackActionGeneratePowerup.QueueAction(rack, this, _superType, place, _superList);
            yield return SuperDelay;
        }
    }

    private IEnumerator TriggerSupers()
    {
        yield return WaitForAboveActionsToComplete();
        FireFirst();
    }
}
