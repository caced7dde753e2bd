namespace CoreRack;

/// <summary>
/// What the player sees of a piece: its picture, its frost, what hangs on it, and where it is on its way to. Actions move,
/// hide and pop it; the piece itself stays with the rules.
/// </summary>
public sealed partial class Fruit : RackBehaviour
{
    /// <summary>Seconds after which a visual whose piece has left the board without a reason goes.</summary>
    public const float kDetachedDestroyTime = 2;

    private const string ItemName = "RackItem_";

    /// <summary>The least delay that the clearing of a match gives it.</summary>
    public float minimumPopDelay;

    private bool initialized;
    private bool wasDestroyed;
    private bool _visibleState = true;
    private bool _applyRackScale = true;
    private float _lastDetachedCheckTime;
    private SceneObject? _fruitCacheTransform;
    private SceneObject? _mainRackItemObject;

    public event Action<Fruit>? Present;
    public event Action<Fruit>? Pop;

    /// <summary>Null once the piece has been released.</summary>
    public RackPiece? Piece { get; set; }

    /// <summary>Seconds until it pops.</summary>
    public float PopDelay { get; set; }

    public bool IsCascadingFromCustomSpawner { get; set; }

    /// <summary>On its way to a goal, a container or another cell.</summary>
    public bool IsInFlyingState { get; set; }

    /// <summary>Its piece is off the board for a while.</summary>
    public bool IsInPendingAwardState { get; set; }

    public bool IsInRackArray { get; private set; }

    public Vector2 Position => Piece?.Position ?? Vector2.Zero;

    /// <summary>The drawn thing inside the visual.</summary>
    public SceneObject? MainRackItem => _mainRackItemObject;

    private static RackView? View => GameSession.RackView;

    /// <summary>Binds it to its piece and to what was made to draw it.</summary>
    public void PreStart(RackPiece piece, SceneObject? rackItemObject, SceneObject? fruitCacheTransform)
    {
        Piece = piece;
        _applyRackScale = !piece.isPieceSludge;
        _fruitCacheTransform = fruitCacheTransform;
        MarkNumbersDirty(piece);
        if (rackItemObject.Exists()) BindItem(rackItemObject);
        if (!TesselSimulator.IsSimulating) AddEffectList(rackItemObject);
        initialized = true;
        wasDestroyed = false;
    }

    /// <summary>Each step of the board, for each visual that is bound.</summary>
    public void FrameUpdate()
    {
        if (!initialized || Piece == null) return;
        UpdateEffects();
        UpdateOverlaySprites();
    }

    /// <summary>Whoever loses its piece without a flight or an award is swept away. True when it went.</summary>
    public bool DetachedFruitCheck()
    {
        if (!initialized || wasDestroyed || Piece == null) return false;
        var rack = GameSession.Rack!;
        IsInRackArray = rack.PieceManager.IsPieceInRackArray(Piece);
        if (IsInFlyingState || (IsInPendingAwardState && !IsInRackArray)) return false;
        var now = RackTime.realtimeSinceStartup;
        if (IsInRackArray || rack.RackIsBusy(0)) _lastDetachedCheckTime = now;
        if (!rack.GamePlayable)
        {
            _lastDetachedCheckTime = 0;
        }
        else if (IsInRackArray)
        {
            IsInPendingAwardState = false;
        }
        else if (_lastDetachedCheckTime == 0)
        {
            _lastDetachedCheckTime = now;
        }
        else if (now - _lastDetachedCheckTime >= kDetachedDestroyTime)
        {
            Destroy(0);
            return true;
        }

        return false;
    }

    /// <summary>On a board that scrolls, only what is on the screen shows.</summary>
    public void RackCascadeComplete()
    {
        if (Piece == null || !GameSession.Rack!.IsScrollingEnabled || !View.Exists()) return;
        SetVisibleState(View.CoordIsOnScreen((int)Piece.Position.X, (int)Piece.Position.Y));
    }

    public void OnFlyTo() => IsInFlyingState = true;

    /// <summary>A special has landed on the board.</summary>
    public void OnPresent() => Present?.Invoke(this);

    /// <summary>What the pop of a piece does to its cell.</summary>
    public void OnPop()
    {
        if (Piece is { } piece)
        {
            if (piece.GetSplitter is { CanFire: true }) piece.FireSplitter();
            if (piece.isPieceFruit || piece.isPieceBarrel || piece.isPieceCurtain || piece.isPieceBlocker || piece.isPieceColorize || (piece.isPieceHay && CoreRackSettings.HayClearsMud))
                View.OrNull()?.PopCellMud((int)piece.Position.X, (int)piece.Position.Y);
            RackActionCaptureTile.QueueAction(null, piece.Position);
            RackActionUpdatePathTiles.QueueAction(null, piece);
            RackActionUpdateSpread.QueueAction(null, piece.Position);
            if (piece.isPieceFruit) GameSession.Rack!._rackStats.CountColor(piece.FoodIndex);
        }

        Pop?.Invoke(this);
    }

    public void Destroy(float delay)
    {
        if (wasDestroyed) return;
        wasDestroyed = true;
        GameSession.Rack.OrNull()?.FlyToTargets.Remove(this);
        DestroyAllEffects();
        if (delay > 0) StartRoutine(DestroyLater(delay));
        else Object.Destroy();
    }

    public void SetVisibleState(bool show)
    {
        if (_visibleState == show) return;
        _visibleState = show;
        foreach (var child in Object.Children)
            if (child != _dimTile) child.IsActive = show;
    }

    public bool GetVisibleState() => _visibleState;

    public void SetLocalPosition(float x, float y) => Object.LocalPosition = new Vector3(x, y, 0);

    public void SetTwisterPosition(float x, float y, float z) => Object.LocalPosition = new Vector3(x, y, z);

    protected override void OnCreated() => View.OrNull()?.FruitMan.OrNull()?.RegisterFruit(this);

    protected override void OnDestroyed()
    {
        StopAllRoutines();
        GameSession.Rack.OrNull()?.FlyToTargets.Remove(this);
        Object.Name = "fruit_destroyed";
        if (Piece is { } piece)
        {
            piece.SetPlumper(-1);
            Piece = null;
            piece.Destroy(0);
        }

        View.OrNull()?.FruitMan.OrNull()?.UnRegisterFruit(this);
        base.OnDestroyed();
    }

    private System.Collections.IEnumerator DestroyLater(float delay)
    {
        yield return new WaitForSeconds(delay);
        Object.Destroy();
    }
}
