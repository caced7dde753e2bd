/*
 * Lets the player recolour all fruit of one colour. InputTouch remembers a fruit, offers the other
 * colours and veils the board; a choice from the host reaches ColorChangerPieceChosen, which
 * starts DoColorChangerAction. That routine changes the fruit, uses up the power-up and plays the
 * collapse as a turn. Until a colour is chosen, a cancel, a hidden power-up or a tap elsewhere
 * closes the offer; _isChanging shuts these ways off afterwards.
 */
using System.Collections;

namespace CoreRack;

/// <summary>The player touches a fruit and chooses another colour for it and all that are like it. Until he has chosen, nothing is used up.</summary>
public sealed class RackInputColorChangerState : RackInputPowerupState
{
    private static readonly string[] gems = ["Green", "Blue", "Orange", "Yellow", "Red", "Violet"];

    private bool _isOffering;
    /// <summary>
    /// (-1, -1) is no cell, so a first touch on (0, 0) counts, too.
    /// </summary>
    private Vector2 _previousTouch = -Vector2.One;
    private RackPiece? clickedRackPiece;
    private bool _isVeiled;
    /// <summary>
    /// Once true it stays true for the life of this state.
    /// </summary>
    private bool _isChanging;

    /// <summary>The colours that are offered, while a fruit is chosen.</summary>
    public List<string> Offered { get; private set; } = [];

    /// <summary>An armed tool is left alone while it works.</summary>
    public bool IsChanging => _isChanging;

    public override void InputTouch(int x, int y)
    {
        var cell = new Vector2(x, y);
        if (_isChanging || cell == _previousTouch || !rack.isValidPlaceColorChangerPiece(cell) || rack.GetPiece(cell) is not { } piece) return;
        (_previousTouch, clickedRackPiece) = (cell, piece);
        Points.Clear();
        Points.Add(cell);
        OpenColorChangerCarousel(piece);
        ShowScrimOnClick(piece);
    }

    public override void InputCancel()
    {
        if (_isChanging) return;
        Close();
        ReturnToPlay();
        Points.Clear();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        Host.PowerupHide += OnPowerupHide;
        Host.OnFruitSelected += ColorChangerPieceChosen;
        Notifications.TapGameScreen += RecordScreenTouch;
    }

    protected override void OnDestroyed()
    {
        Host.PowerupHide -= OnPowerupHide;
        Host.OnFruitSelected -= ColorChangerPieceChosen;
        Notifications.TapGameScreen -= RecordScreenTouch;
        // During a change the offer has been closed already, by ColorChangerPieceChosen.
        if (!_isChanging) Close();
        base.OnDestroyed();
    }

    private void OpenColorChangerCarousel(RackPiece piece)
    {
        _isOffering = true;
        // A new list for each fruit, which CancelUnlessMoved relies on. With Red, Blue and Green
        // valid and a red fruit touched, Blue and Green are offered.
        Offered = [.. rack.ColorSet.ValidColors.Select(index => rack.ColorSet.GetColorHintName(index))
            .OfType<string>()
            .Where(name => gems.Contains(name) && rack.ColorSet.GetFoodIndex(name) != piece.FoodIndex)];
        rack.Signs.RaiseColorsOffered(piece.Position, Offered);
    }

    private void ShowScrimOnClick(RackPiece piece)
    {
        if (Host.Lessons is not { } tutorial) return;
        // Remembered so that Close lifts only a veil that was raised here.
        _isVeiled = true;
        tutorial.ScrimList.Clear();
        tutorial.ScrimList.AddRange(FindAlike(piece));
        rack.Signs.RaiseVeiled(true);
    }

    /// <summary>All fruit of its colour that can change.</summary>
    private List<Vector2> FindAlike(RackPiece piece)
    {
        var cells = new List<Vector2>();
        foreach (var other in rack.PieceManager.RackPiecesList)
            if (other is { IsVisibleFruit: true, isPieceClear: false, FrostCount: < 1, isPieceColorize: false } && other.FoodIndex == piece.FoodIndex)
                cells.Add(other.Position);
        return cells;
    }

    private void ColorChangerPieceChosen(string colorName)
    {
        if (_isChanging || clickedRackPiece == null || !Offered.Contains(colorName)) return;
        // Set before the work starts, so that a second choice or a late cancel finds the way shut.
        _isChanging = true;
        rack.InputLog.OrNull()?.InputChooseColor(colorName);
        Close();
        StartWork(DoColorChangerAction(colorName, clickedRackPiece));
    }

    private IEnumerator DoColorChangerAction(string colorName, RackPiece piece)
    {
        DisablePause();
        // Kept from before the change, for the click that uses up the power-up afterwards.
        var place = piece.Position;
        var change = RackActionColorChanger.QueueAction(rack, null, colorName, FindAlike(piece));
        while (change is { WasDestroyed: false } || rack.IsProcessingMatches) yield return null;
        rack.InteractivePowerupClick(place);
        yield return WaitForRest();
        BeginTurn();
        // The change may have set off a collapse of its own; a second one isn't queued on top of
        // it.
        if (!rack.IsProcessingCollapse) QueueCollapse();
        Notifications.RaiseNewCollapseTriggered();
        yield return WaitForRest();
        Points.Clear();
        ReturnToPlay();
        rack.EndOfTurn(false, true);
    }

    /// <summary>Whoever touches something else doesn't want it; another fruit may be what he touches, and that is known a moment later.</summary>
    private void RecordScreenTouch()
    {
        if (!_isChanging && _isOffering) StartRoutine(CancelUnlessMoved(Offered));
    }

    private IEnumerator CancelUnlessMoved(List<string> choice)
    {
        while (rack.Exists() && rack.Finger.IsDown) yield return null;
        yield return null;
        yield return null;
        // Lists are compared by reference: if another fruit was touched meanwhile, Offered is a
        // new list and the cancel lapses, even when the colours are the same.
        if (this.Exists() && !_isChanging && _isOffering && choice == Offered) Host.CancelUsePowerup();
    }

    private void OnPowerupHide()
    {
        if (!_isChanging) Close();
    }

    private void Close()
    {
        _isOffering = false;
        rack.Signs.RaiseColorsWithdrawn();
        if (_isVeiled) rack.Signs.RaiseVeiled(false);
        _isVeiled = false;
    }
}
