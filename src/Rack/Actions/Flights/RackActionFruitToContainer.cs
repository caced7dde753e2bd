using System.Collections;

namespace CoreRack;

/// <summary>
/// Takes one piece off the board and flies it into a basket, or to a point. Pieces that go off instead, or are held by
/// frost, stay.
/// </summary>
public sealed partial class RackActionFruitToContainer : RackActionBaseFruitUtil
{
    public delegate void OnCompleteCallbackHandler(RackActionFruitToContainer action);

    public Fruit? _fruit;
    private Fruit? _barrel;

    /// <summary>Flies from the basket to the piece, to fetch it.</summary>
    private Template? _template;

    private float _effectDelay;
    private bool _isDrag;
    private bool _linear;
    private bool _destroyAtDestination;
    private bool _forceSelectionEffect;

    /// <summary>Where it lands when there is no basket.</summary>
    private Vector2 _targetOverride;

    private Vector3 _fruitPosition;
    private Vector3 _barrelPosition;

    /// <summary>The piece has arrived, or it doesn't fly.</summary>
    public event OnCompleteCallbackHandler? _onCompleteCallback;

    /// <summary>It stays where it is.</summary>
    public bool SkipPiece { get; set; }

    public bool HasReachedTarget { get; private set; }

    public static RackActionFruitToContainer? Create(Rack rack, RackAction? parent, Fruit? fruit, Fruit? container, Template? template, bool isDrag, bool isLinear, bool destroyAtDestination,
        OnCompleteCallbackHandler? callback, float effectDelay, Vector2 targetOverride = default, bool forceSelection = false) =>
        fruit.Exists() && rack.Exists()
            ? rack.ActionManager.QueueAction<RackActionFruitToContainer>(parent, fruit, container, template, effectDelay, isDrag, isLinear, destroyAtDestination, callback, forceSelection, targetOverride)
            : null;

    public override void InitParams(object?[] args)
    {
        _fruit = args[0] as Fruit;
        _barrel = args[1] as Fruit;
        _template = args[2] as Template;
        _effectDelay = (float)args[3]!;
        _isDrag = (bool)args[4]!;
        _linear = (bool)args[5]!;
        _destroyAtDestination = (bool)args[6]!;
        _onCompleteCallback += args[7] as OnCompleteCallbackHandler;
        _forceSelectionEffect = (bool)args[8]!;
        _targetOverride = (Vector2)args[9]!;
    }

    protected override IEnumerator DoAction()
    {
        _fruitPosition = _fruit.Exists() ? _fruit.Object.LocalPosition : Vector3.Zero;
        _barrelPosition = _barrel.Exists() ? _barrel.Object.LocalPosition : new Vector3(_targetOverride, 0);
        if (_template != null || _forceSelectionEffect) yield return EffectToFruit();
        for (; _effectDelay > 0; _effectDelay -= Time.deltaTime) yield return null;
        RemoveSelectionEffects();
        SkipPiece = false;
        if (_fruit.OrNull()?.Piece is { } piece)
        {
            React(piece);
            yield return ProcessPiece(piece);
            SkipPiece |= !_fruit.Exists() || piece.WasTriggered || piece.isPiecePrizedFruit || piece.isPieceDragger || piece is { isPieceBarrel: true, FoodIndex: not -1 };
        }

        if (SkipPiece)
        {
            SkipPieceExit();
            yield break;
        }

        _fruit.OrNull()?.Piece?.Pop();
        if (rack.isDragOnlyLevel() && rack.FindTargetForScoring(_fruit.OrNull()?.Piece) is { FlyToUI.Length: > 0 } target)
            FlyToSequenceCoroutine(_fruit.OrNull()?.Piece, target, 0, 0, 0, 0, 100, _ => Completed());
        else
            yield return FruitToBarrel();
    }

    /// <summary>Frost, and pieces that go off on their own, keep it from flying.</summary>
    private void React(RackPiece piece)
    {
        if (piece.FrostCount < 1) rack.UseMud(piece.Position);
        else SkipPiece = true;
        if (piece.isPieceFrog) TriggerInstead(piece);
        else if (piece.isPiecePaintFruit) TriggerLater(piece, RackEnums.MatchType.ComboBarrelToFruit);
        else if (piece.isPieceSeeker) TriggerLater(piece, RackEnums.MatchType.ComboSeekerToFruit);
        else if (!SkipPiece && piece is RackPieceGrowCrop crop && !crop.IsInFinalState()) TriggerInstead(piece);
        if (!SkipPiece || piece.isPieceFrog) rack.Notifications.RaisePieceTriggered(this, piece);
        piece.PopDelay = 0;
        if (!piece.isPiecePrizedFruit) piece.IsBlockedBySprings = true;
        piece.PieceMatchHint = null;
    }

    private void TriggerLater(RackPiece piece, RackEnums.MatchType shape)
    {
        piece.ClaimedBySuperLevel = 0;
        piece.PopDelay += rack.ShapeDelay.GetDelay(ShapeDelay.DelayType.Stage, shape);
        TriggerInstead(piece);
    }

    private void TriggerInstead(RackPiece piece)
    {
        piece.Trigger(this, false);
        SkipPiece = true;
    }

    /// <summary>Clears the piece like a match of its own. While it is claimed, only its surroundings feel that.</summary>
    private IEnumerator ProcessPiece(RackPiece piece)
    {
        var isClaimed = !piece.isPiecePrizedFruit && !piece.isPiecePaintFruit;
        if (isClaimed && piece.ClaimedBySuperLevel == 0) piece.ClaimedBySuperLevel = 1;
        yield return WaitForActionToComplete(RackActionProcessMatches.QueueAction(this, piece, false, _isDrag, false, true));
        if (_isDrag && piece is RackPiecePrizedFruit prized && _barrel.OrNull()?.Piece is { isPieceBarrel: true }) prized.UsesRemaining = 2;
        if (isClaimed && _fruit.Exists()) piece.ClaimedBySuperLevel = 1;
    }

    private void SkipPieceExit()
    {
        if (_fruit.OrNull()?.Piece is { } piece)
        {
            piece.PieceMatchHint = null;
            piece.ClaimedBySuperLevel = 0;
        }

        _onCompleteCallback?.Invoke(this);
        OnActionComplete();
    }

    private void Completed()
    {
        var piece = _fruit.OrNull()?.Piece;
        if (piece?.RackTarget is { IsLumaraTarget: true }) rack.Host.Legends?.IncrementLegendMeter();
        _onCompleteCallback?.Invoke(this);
        if (_barrel.Exists() && _barrel.MyAnimator.Exists())
        {
            HasReachedTarget = true;
            _barrel.MyAnimator.SetTrigger("Land");
        }

        if (rack.isDragOnlyLevel() && rack.FindTargetForScoring(piece)?.RackTargetAvatar.OrNull() is { } avatar) avatar.Get<Animator>().OrNull()?.SetTrigger("Receive");
        if (_shadow.Exists()) _shadow.Destroy();
        if (_destroyAtDestination && _fruit.Exists()) _fruit.Destroy(0);
        rack.Notifications.RaiseAudio("FruitLand");
        OnActionComplete();
    }
}
