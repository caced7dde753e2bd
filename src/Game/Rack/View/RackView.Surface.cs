/*
 * Lists what the game can ask of a RackView, from the visible range and fruit lookups to touch,
 * selection, mud and scrolling. Each member throws NotImplementedException as soon as it is read
 * or called, so none of them reads or changes any state or returns a value. There is no order of
 * calls to keep among them. The signatures carry the contract: a question mark tells callers that
 * they have to reckon with null.
 */
using System.Collections;

namespace CoreRack;

public partial class RackView
{
    /// <summary>
    /// These four are inclusive cell indices by name only; as getters they throw on a mere read.
    /// </summary>
    public int RackVisibleTopRowIndex => throw new NotImplementedException();
    public int RackVisibleBottomRowIndex => throw new NotImplementedException();
    /// <summary>
    /// RackActionColorSplash takes the mean of the left and right column to centre its scene, so 2
    /// and 8 give 5, and uses the bottom row as its height.
    /// </summary>
    public int RackVisibleLeftColumnIndex => throw new NotImplementedException();
    public int RackVisibleRightColumnIndex => throw new NotImplementedException();
    public float IdleTime => throw new NotImplementedException();
    public bool IsInputBlocked => throw new NotImplementedException();
    public bool IsSelectionAllowed => throw new NotImplementedException();
    public bool HasRackIntro => throw new NotImplementedException();
    public bool HasRackOutro => throw new NotImplementedException();

    public void Initialize() => throw new NotImplementedException();
    public void FrameUpdate() => throw new NotImplementedException();
    public RackScrollManager? GetRackScroll() => throw new NotImplementedException();
    public bool IsCoordVisible(int x, int y) => throw new NotImplementedException();
    public bool RowIsOnScreen(int row) => throw new NotImplementedException();
    public bool ColumnIsOnScreen(int column) => throw new NotImplementedException();
    public bool CoordIsOnScreen(int x, int y) => throw new NotImplementedException();
    public Vector2 GetBoardCenter() => throw new NotImplementedException();
    public Fruit? getFruitFromPosition(int x, int y) => throw new NotImplementedException();
    /// <summary>
    /// InitializeRackArt calls this for each piece in the list and ignores the result.
    /// </summary>
    public Fruit? CreateFruitFromPiece(RackPiece piece) => throw new NotImplementedException();
    public bool FruitHasChildObject(Fruit fruit, string name) => throw new NotImplementedException();
    public bool CoordHasSplitterMarker(int x, int y) => throw new NotImplementedException();
    public void SetValidSortingOrder(Fruit fruit) => throw new NotImplementedException();
    public void ReleaseSelection() => throw new NotImplementedException();
    public void ReleaseFruit(int x, int y) => throw new NotImplementedException();
    public bool IsPointWhitelistApproved(Vector2 cell, bool checkStartCoordinate) => throw new NotImplementedException();
    public float GetTouchRadius(Vector2 cell) => throw new NotImplementedException();
    /// <summary>
    /// Throwing also frees the body from assigning cell, which C# demands of an out parameter
    /// before a normal return.
    /// </summary>
    public bool TryFindFruitUnderFinger(Vector2 screenPoint, out Vector2 cell) => throw new NotImplementedException();
    public List<Vector2>? FindPathOfTwo(Vector2 screenPoint) => throw new NotImplementedException();
    public void AddSelectedHighlight(Vector2 cell) => throw new NotImplementedException();
    public void RemoveLastSelectedHighlight() => throw new NotImplementedException();
    public void UpdateInput(bool down, Vector2 screenPoint) => throw new NotImplementedException();
    public void UpdateInputViaDrag(Vector2 screenPoint) => throw new NotImplementedException();
    public void BlockInput(bool block) => throw new NotImplementedException();
    public void SetCanMoveForUndo(bool canMove) => throw new NotImplementedException();
    /// <summary>
    /// Called while input is blocked, when the dragged path grows and when a cascade completes.
    /// </summary>
    public void ResetIdleTimer() => throw new NotImplementedException();
    public int GetVisiblePlumperCount() => throw new NotImplementedException();
    public int GetMudLevel(int x, int y) => throw new NotImplementedException();
    /// <summary>
    /// EffectPaintFly calls this when paint lands on a cell whose piece has no frost, with
    /// coordinates cut to whole numbers.
    /// </summary>
    public void PopCellMud(int x, int y) => throw new NotImplementedException();
    public void PopulateMudCell(int x, int y) => throw new NotImplementedException();
    public bool HasConveyorArrow(int x, int y) => throw new NotImplementedException();
    public void updateAvatarAnimStateOnFruitConsumed(RackTarget? target) => throw new NotImplementedException();
    /// <summary>
    /// With no yield in its body this is a plain method, so the exception comes at the call and not
    /// at the first step of the enumerator.
    /// </summary>
    public IEnumerator ScrollTheRack() => throw new NotImplementedException();
    public void OnScrollCompleted() => throw new NotImplementedException();
}
