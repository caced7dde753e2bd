/*
 * Keeps the drawing order of crates right while they are open, filled and closed, by listening to
 * the board's signs. Opening spreads back and front apart, filling puts the last fruit's picture
 * between them, and closing sets both back to 0. _lookingOut remembers that picture for each crate
 * from filling until closing.
 */
namespace CoreRack;

/// <summary>What is in a crate lies behind its front, and the last fruit looks out.</summary>
[ShownOnBoard]
public sealed class FullCrates : RackPicture
{
    /// <summary>
    /// The order must stay back, inside, front; the copy's 104 in Fill also has to lie below the
    /// inside.
    /// </summary>
    private const int BASKET_SORT_BACK = 101;
    private const int BASKET_SORT_INSIDE = 222;
    private const int BASKET_SORT_FRONT = 333;
    private const float InsideHeight = 0.15f;

    private readonly Dictionary<RackPieceDragger, SceneObject> _lookingOut = [];

    protected override void OnCreated()
    {
        rack.Signs.CrateOpened += static crate => Sort(crate, BASKET_SORT_BACK, BASKET_SORT_FRONT);
        rack.Signs.CrateFilled += ShowInside;
        rack.Signs.CrateClosed += Close;
        rack.Signs.CrateCarries += Fill;
    }

    /// <summary>The picture of the last one moves in.</summary>
    private void ShowInside(RackPieceDragger crate, RackPiece? last)
    {
        if (last?.fruit.OrNull()?.SpriteChild.OrNull() is not { } fruit || crate.fruit.OrNull()?.GetBasketBack().OrNull() is not { } back) return;
        fruit.SetParent(back);
        // Set after the change of parent, because the height is measured from the crate's back.
        fruit.LocalPosition = fruit.LocalPosition with { Y = InsideHeight };
        if (fruit.GetBelow<SpriteRenderer>() is { } picture) picture.SortingOrder = BASKET_SORT_INSIDE;
        (last as RackPieceDropMedallion)?.HideNotif();
        _lookingOut[crate] = fruit;
    }

    /// <summary>One that goes takes its fruit along.</summary>
    private void Close(RackPieceDragger crate)
    {
        // The entry is removed whatever the other tests say. The picture is destroyed only if it
        // still hangs in this crate.
        if (_lookingOut.Remove(crate, out var fruit) && crate.Level > 0 && fruit.Exists() && fruit.Parent == crate.fruit.OrNull()?.GetBasketBack())
            fruit.Destroy();
        Sort(crate, 0, 0);
    }

    private static void Fill(RackPieceDragger copy)
    {
        if (copy.fruit.OrNull() is not { } crate) return;
        if (crate.SetBasketBackSortingOrder(BASKET_SORT_BACK + 3) is { } body)
            body.Picture = PictureAtlas.Find(copy.IsSuperCrate ? "RackItem_DraggerSuper_Full" : "RackItem_Dragger_Full");
        if (crate.GetBasketFront() is { } front) front.IsActive = false;
    }

    private static void Sort(RackPieceDragger crate, int back, int front)
    {
        if (crate.fruit.OrNull() is not { } seen) return;
        seen.SetBasketBackSortingOrder(back);
        seen.SetBasketFrontSortingOrder(front);
        // The counter lies one above the front, at 334 while open, and returns to 0 with the rest.
        crate.SetCounterSorting(front == 0 ? 0 : front + 1);
    }
}
