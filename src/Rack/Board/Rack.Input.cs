/*
 * Turns touches and mode changes into calls on CurrentInputState, the state object that decides
 * what a touch does. InputSetMode picks that state by mode and pushes it through ChangeInputState;
 * InputTouch may switch to a drag mode first, then feeds the state, and InputAccept or InputCancel
 * ends the gesture and goes back to DefaultInputMode. The entry points write to InputLog before
 * they act, so the log keeps the order in which input came. Swaps, collapses and a seeded list
 * shuffle stand here too, as the work that input sets going.
 */
using System.Runtime.InteropServices;

namespace CoreRack;

/// <summary>Touches, what they mean, and what they set going.</summary>
public partial class Rack
{
    /// <summary>
    /// A repeated mode is ignored only while its state still lives; if the state is gone, the same
    /// mode builds it again. InputMode is written last, so code that runs during the push still
    /// reads the previous mode.
    /// </summary>
    public void InputSetMode(RackEnums.InputMode mode)
    {
        if (mode == InputMode && CurrentInputState.Exists()) return;
        switch (mode)
        {
            case RackEnums.InputMode.Swap: ChangeInputState<RackInputSwapState>(); break;
            case RackEnums.InputMode.Drag: ChangeInputState<RackInputDragState>(); break;
            case RackEnums.InputMode.Shovel: ChangeInputState<RackInputShovelState>(); break;
            case RackEnums.InputMode.Splitter: ChangeInputState<RackInputSplitterState>(); break;
            case RackEnums.InputMode.RemoveColor: ChangeInputState<RackInputRemoveColorState>(); break;
            case RackEnums.InputMode.Plump: ChangeInputState<RackInputPlumpState>(); break;
            case RackEnums.InputMode.LevelLoad: ChangeInputState<RackInputLevelLoadState>(); break;
            case RackEnums.InputMode.PlaceDragger: ChangeInputState<RackInputPlaceDraggerState>(); break;
            case RackEnums.InputMode.PlaceBarrel: ChangeInputState<RackInputPlaceBarrelState>(); break;
            case RackEnums.InputMode.ExtraMovesIngame: ChangeInputState<RackInputExtraMovesIngameState>(); break;
            case RackEnums.InputMode.RowClear: ChangeInputState<RackInputRowClearState>(); break;
            case RackEnums.InputMode.TheirTurn: ChangeInputState<RackInputTheirTurnState>(); break;
            case RackEnums.InputMode.RemoveTiles: ChangeInputState<RackInputRemoveTilesState>(); break;
            // Returns instead of breaking, so both the mode and the state stay as they were.
            case RackEnums.InputMode.Lumara: return;
            case RackEnums.InputMode.Strawick: ChangeInputState<RackInputStrawick>(); break;
            case RackEnums.InputMode.Ferrick: ChangeInputState<RackInputFerrick>(); break;
            case RackEnums.InputMode.Maneth: ChangeInputState<RackInputManeth>(); break;
            case RackEnums.InputMode.Team: ChangeInputState<RackInputTeam>(); break;
            case RackEnums.InputMode.RackClear: ChangeInputState<RackInputRackClear>(); break;
            case RackEnums.InputMode.Leagues: ChangeInputState<RackInputLeaguesState>(); break;
            case RackEnums.InputMode.ColorChanger: ChangeInputState<RackInputColorChangerState>(); break;
            case RackEnums.InputMode.SlingShotDrag: ChangeInputState<RackInputSlingShotDragState>(); break;
        }

        InputMode = mode;
    }

    /// <summary>For changes that a replay must repeat: those that no touch on the board brings about.</summary>
    public void InputSetModeExternal(RackEnums.InputMode mode)
    {
        // Only this way in is logged. The switches that InputTouch makes go through InputSetMode
        // unlogged, since the same touch brings them about again.
        InputLog.OrNull()?.InputSetMode(mode);
        InputSetMode(mode);
    }

    public void InputTouch(int x, int y)
    {
        if (WinLose.IsOver || !GamePlayable) return;
        var piece = GetPiece(new Vector2(x, y));
        // Comes before the state is used, so the drag state already receives this very touch. A
        // state that has captured the input keeps it, whatever piece lies under the finger.
        if (piece is { isPieceDragger: true } && !IsInputCaptured) InputSetMode(RackEnums.InputMode.Drag);
        if (piece is { isPieceSlingShotDragger: true } && !IsInputCaptured) InputSetMode(RackEnums.InputMode.SlingShotDrag);
        // A touch during a running swap or drag is dropped and not logged, though a mode switch
        // made above stays.
        if (ActionManager.GetCountActiveActions<RackActionExecuteSwap>() > 0 || ActionManager.GetCountActiveActions<RackActionPlayDrag>() > 0) return;
        if (!CurrentInputState.Exists()) return;
        if (!CurrentInputState.RecordsTouches) InputLog.OrNull()?.AddTouchToInputLog(x, y);
        CurrentInputState.InputTouch(x, y);
    }

    /// <summary>While a tutorial names its cells, only those answer; it may also say with which to begin.</summary>
    public bool AllowsTouch(Vector2 cell, bool isFirst)
    {
        // No tutorial, no whitelist or an empty one lets every cell answer.
        if (Host.Lessons is not { Whitelist: { Count: > 0 } whitelist } tutorial) return true;
        if (!whitelist.Contains(cell)) return false;
        // A start of (-1, -1) means that none is set. With cells (2, 3) and (3, 3) allowed and the
        // start at (2, 3), a first touch on (3, 3) is refused, a later one accepted.
        return !isFirst || tutorial.StartCoordinate == new Vector2(-1, -1) || tutorial.StartCoordinate == cell;
    }

    /// <summary>The finger was lifted, or what was aimed is confirmed.</summary>
    public void InputAccept()
    {
        InputLog.OrNull()?.InputAccept();
        if (WinLose.IsOver) return;
        if (CurrentInputState.Exists()) CurrentInputState.InputAccept();
        if (DefaultInputMode != InputMode)
        {
            // CurrentInputState is read anew after this, so MovePostProcess goes to the state that
            // is in place by then.
            InputSetMode(DefaultInputMode);
            if (_moves > 0 && CurrentInputState.Exists()) CurrentInputState.MovePostProcess();
        }

        _score.ResetSelectionCount();
    }

    /// <summary>For a tool that needs no place on the board. It stays in the player's hand until its work is done.</summary>
    public void InputAcceptAtOnce()
    {
        // Leaves the same log entry as InputAccept, but neither returns to the default mode nor
        // resets the selection count.
        InputLog.OrNull()?.InputAccept();
        if (CurrentInputState.Exists()) CurrentInputState.InputAccept();
    }

    public void InputCancel()
    {
        InputLog.OrNull()?.InputCancel();
        if (!CurrentInputState.Exists()) return;
        CurrentInputState.InputCancel();
        InputSetMode(DefaultInputMode);
    }

    public List<Vector2>? GetSelectionPoints() => CurrentInputState.Exists() ? CurrentInputState.GetSelectionPoints() : null;

    public void DoSwapPieces(RackPiece a, RackPiece b, bool animPiece, bool isValid)
    {
        if (!ActionManager.Exists()) return;
        // Without a queue to wait for, the pieces change places directly, and animPiece and
        // isValid play no part.
        if (IsUnseen && ActionManager.RunsAtOnce) PieceManager.SwapPieces(a.Position, b.Position);
        else ActionManager.Queue(new RackActionSwapPieces(a, b, animPiece, isValid), isBlocking: true);
    }

    public void Collapse(RackAction? parentAction) => TryAndCollapseRack(parentAction);

    /// <summary>Lets the pieces fall, unless that is about to happen anyway.</summary>
    public void TryAndCollapseRack(RackAction? parentAction)
    {
        if (!IsProcessingMatches && !IsProcessingCollapse) RackActionCollapse.QueueAction(this, parentAction, true, 0, true);
    }

    /// <summary>Shuffles with the level's own chance, one draw for each element.</summary>
    public void Shuffle<T>(List<T> list)
    {
        // The span is a view of the list's own storage, so the swaps land in the list itself; its
        // size must not change meanwhile.
        var entries = CollectionsMarshal.AsSpan(list);
        for (var i = 0; i < entries.Length; i++)
        {
            // Picks from the part not yet settled: with 4 entries and i = 1, RandomInt(3) gives 0
            // to 2, so j is 1 to 3. The last round can only leave its entry in place, but skipping
            // it would shift later draws from the seed.
            var j = i + RandomInt(entries.Length - i);
            (entries[i], entries[j]) = (entries[j], entries[i]);
        }
    }

    private bool IsInputCaptured => CurrentInputState.Exists() && CurrentInputState.IsCaptured();

    private void ChangeInputState<T>() where T : RackInputState, new()
    {
        // Pushes only when the manager lives and holds no state of this type; otherwise
        // CurrentInputState stays what it was.
        if (StateManager.Exists() && StateManager.Get<T>() == null) CurrentInputState = StateManager.PushState<T>();
    }
}
