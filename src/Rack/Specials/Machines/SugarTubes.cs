using System.Collections;

namespace CoreRack;

/// <summary>A tube on its way down, in front of all others, and the foam that rises from it.</summary>
[ShownOnBoard]
public sealed class SugarTubes : RackPicture
{
    private const float InFront = -1.6f;
    private const string Foam = "RackArt/Effects/SugarFoam";

    protected override void OnCreated()
    {
        rack.Signs.TubeFell += Fall;
        rack.Signs.FoamRises += (cell, delay) => StartRoutine(Rise(cell, delay));
    }

    private static void Fall(RackPiece tube, float row, float seconds)
    {
        if (tube.fruit.OrNull() is not { } fruit) return;
        var visual = fruit.Object;
        visual.LocalPosition = visual.LocalPosition with { Z = SpriteUtil.GetZSortingOrder(visual.LocalPosition.Y, InFront) };
        visual.MoveTo(new Vector3(visual.LocalPosition.X, row, SpriteUtil.GetZSortingOrder(row, InFront)), seconds).With(Ease.InBack);
    }

    private IEnumerator Rise(Vector2 cell, float delay)
    {
        yield return new WaitForSeconds(delay);
        rack.Signs.RaiseThingShown(Foam, new Vector3(cell, 0));
    }
}
