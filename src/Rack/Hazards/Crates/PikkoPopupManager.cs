/*
 * Lets Pikko look out of a random crate after a pause, one crate at a time. FrameUpdate drives it:
 * it refreshes the list of usable crates when the board has changed, watches the active crate, or
 * counts down to the next popup. The animation reports its end through PikkoPopup to
 * OnAnimationEnded, which frees the crate and starts a new pause.
 */
namespace CoreRack;

/// <summary>While the player thinks, Pikko looks out of a crate now and then. He ducks as soon as something happens.</summary>
public sealed class PikkoPopupManager : RackPicture
{
    /// <summary>
    /// Both names must match the triggers that CrateTemplates gives to Pikko's animator.
    /// </summary>
    private const string POPUP_ID = "PopUp";
    private const string POPDOWN_ID = "PopDown";

    private readonly List<Fruit> allDraggers = [];
    private Fruit? activeDragger;
    private bool bPoppingDown;
    private bool _isUp;
    private bool bSearchForDraggers = true;
    private float minTime;
    private float maxTime;
    private float popupDelay;

    /// <summary>The board has changed.</summary>
    public void ResetValidDraggers() => bSearchForDraggers = true;

    public void FrameUpdate()
    {
        // A crate that has vanished can no longer report the end of its animation, so the state is
        // reset here.
        if (_isUp && !activeDragger.Exists()) OnAnimationEnded();
        if (bSearchForDraggers && !rack.Locks.isLocked) FindAllDraggers();
        // While the board is locked the old list may be out of date, so nothing goes on until the
        // search has run.
        if (bSearchForDraggers) return;
        if (activeDragger.Exists())
        {
            if (!bPoppingDown && (rack.Selection.Contains(activeDragger.Piece!.Position) || !rack.ActionManager.HasNoActions())) TriggerPopDown(activeDragger);
            return;
        }

        if (rack.Locks.isLocked) return;
        popupDelay -= Time.deltaTime;
        // The pause stays used up while the player cannot move, so Pikko comes as soon as he can.
        // If no crate is free, the next try waits minTime, but at least one second.
        if (popupDelay <= 0 && rack.CanMove && !TriggerPopup()) popupDelay = MathF.Max(minTime, 1);
    }

    public void OnAnimationEnded()
    {
        // Must come before activeDragger is cleared, since SetGuest finds the crate through it.
        SetGuest(false);
        (activeDragger, bPoppingDown, _isUp) = (null, false, false);
        SetPopupDelay();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        minTime = CoreRackSettings.GetSetting("PikkoPopupMinTime");
        maxTime = CoreRackSettings.GetSetting("PikkoPopupMaxTime");
        SetPopupDelay();
        Notifications.CascadeComplete += ResetValidDraggers;
    }

    protected override void OnDestroyed()
    {
        Notifications.CascadeComplete -= ResetValidDraggers;
        base.OnDestroyed();
    }

    /// <summary>
    /// Evenly spread between the two settings: with 4 and 10, a draw of .5 gives 7 seconds.
    /// </summary>
    private void SetPopupDelay() => popupDelay = minTime + Random.Shared.NextSingle() * (maxTime - minTime);

    /// <summary>He needs room above the crate.</summary>
    private void FindAllDraggers()
    {
        allDraggers.Clear();
        // Crates in the top row are left out. The cell above must be empty or hold a piece that is
        // no barrel, no jitterbug and has no splitter.
        foreach (var piece in rack.PieceManager.RackPiecesList)
            if (piece is { isPieceDragger: true, isPieceMovableDragger: false, isPieceSuperCrate: false }
                && piece.fruit.Exists()
                && piece.Position.Y < rack.GetTopRow((int)piece.Position.X)
                && rack.GetPiece(piece.Position + Vector2.UnitY) is null or { isPieceBarrel: false, IsJitterbug: false, HasSplitter: false })
                allDraggers.Add(piece.fruit!);
        bSearchForDraggers = false;
    }

    private bool TriggerPopup()
    {
        // The list may be older than the player's line or the hint, so both are checked at the
        // moment of choosing.
        var free = allDraggers.FindAll(crate =>
            crate.Exists()
                && crate.Piece is { } piece
                && !rack.Selection.Contains(piece.Position)
                && rack.Hints.OrNull()?.IsCoordinateHinted(piece.Position) != true);
        if (free.Count == 0) return false;
        var chosen = free[Random.Shared.Next(free.Count)];
        if (chosen.Object.GetBelow<PikkoPopup>(true) is not { } pikko) return false;
        (activeDragger, bPoppingDown, _isUp) = (chosen, false, true);
        SetGuest(true);
        pikko.SetAnimationTrigger(POPUP_ID);
        return true;
    }

    private void SetGuest(bool isThere)
    {
        if (activeDragger.OrNull()?.Piece is RackPieceDragger crate) crate.HasGuest = isThere;
    }

    private void TriggerPopDown(Fruit crate)
    {
        bPoppingDown = true;
        // Without a popup no animation would report back, so the end is declared at once.
        if (crate.Object.GetBelow<PikkoPopup>(true) is { } pikko) pikko.SetAnimationTrigger(POPDOWN_ID);
        else OnAnimationEnded();
    }
}
