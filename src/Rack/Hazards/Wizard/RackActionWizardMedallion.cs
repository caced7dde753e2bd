using System.Collections;

namespace CoreRack;

/// <summary>The wizard throws sparks: called in time, each takes something out of the way; too late, each makes it worse.</summary>
public sealed class RackActionWizardMedallion : RackActionBaseFruitUtil
{
    private const string _goodFlyOrb = "RackArt/Effects/SplitterMarker_Fly";
    private const string _badFlyOrb = "RackArt/Effects/SplitterMarker_Fly_Green";
    private const string _flyOrbShadow = "RackArt/Effects/SplitterMarker_Fly_Shadow";
    private const float _effectInterval = 0.05f;
    private const float _animTimeoutDelay = 4.5f;
    private const float SimulatedFlight = 0.25f;
    private const float ShrinkTime = 0.3f;
    private const float AboveAll = -10.2f;
    private const int MostFrost = 4;
    private const int LargestCrop = 3;

    private readonly List<RackAction?> _hits = [];
    private RackPieceDropMedallion? _piece;
    private int _count;
    private int _effectsCount;

    /// <param name="parent">Whose part it is.</param>
    /// <param name="medallion">What wasn't brought down in time.</param>
    /// <param name="count">How much good he does; 0 for harm.</param>
    public static RackAction? QueueAction(Rack rack, RackAction? parent, RackPieceDropMedallion? medallion, int count) =>
        rack.OrNull()?.ActionManager.QueueAction<RackActionWizardMedallion>(parent, medallion, count);

    public override void InitParams(object?[] args) => (_piece, _count) = (args[0] as RackPieceDropMedallion, (int)args[1]!);

    public override void OnActionComplete()
    {
        rack.Host.Hud?.ActivateExpandHud(true);
        base.OnActionComplete();
    }

    protected override IEnumerator DoAction()
    {
        rack.Host.Hud?.ActivateExpandHud(false);
        var isGood = _count > 0;
        var from = isGood || _piece == null ? new Vector2(rack.Width - 1, rack.Height - 1) / 2 : _piece.Position;
        RackPiece? stone = null;
        if (!isGood && _piece is { } medallion)
        {
            var cell = medallion.Position;
            yield return ShrinkAndDestroyFruit(medallion.fruit, ShrinkTime, false, false);
            if (CoreRackSettings.GetSetting("WizardMedallion_Create_Rock") > 0) stone = MakeStone(cell);
        }

        yield return ShowWizard(isGood);
        foreach (var target in isGood ? ChooseGood() : ChooseBad(stone))
        {
            _effectsCount++;
            StartRoutine(Fly(from, target.Position, isGood));
            rack.Notifications.RaiseSplitterFlySpawn();
            yield return new WaitForSeconds(_effectInterval);
        }

        while (_effectsCount > 0) yield return null;
        yield return WaitForActionsToComplete(_hits);
        while (IsSomebodyAtWork()) yield return null; // a hit splitter goes on clearing after its own match
        RackActionCollapse.QueueAction(rack, this, true, 0, true);
        OnActionComplete();
    }

    /// <summary>Until his sparks are ready. Several medals at once call him once.</summary>
    private IEnumerator ShowWizard(bool isGood)
    {
        if (RackActionDrop.LoadAnimation(rack, FriendTemplates.Folder + "Wizard") is not { } anchor) yield break;
        anchor.LocalPosition = new Vector3(rack.RackVisibleLeftColumnIndex, rack.RackVisibleBottomRowIndex, 0);
        var isReady = false;
        rack.Notifications.AnimationStateBehaviorEvent += OnWizardExit;
        try
        {
            yield return null; // he hears calls from his first moment on
            if (_actionMgr.GetActiveActionsOfType<RackActionWizardMedallion>()[0] == this) Game3DAnimationController.SendEventWizardHead(isGood);
            for (var time = 0f; !isReady && time < _animTimeoutDelay; time += Time.deltaTime) yield return null;
        }
        finally
        {
            rack.Notifications.AnimationStateBehaviorEvent -= OnWizardExit;
            _actionMgr.StartRoutine(RackActionDrop.DeactivateChild(anchor, RackActionDrop.SecondsUntilGone));
        }

        void OnWizardExit(AnimationStateBehavior.EventIdentifier identifier, AnimationStateBehavior.EventType type) => isReady |= identifier == AnimationStateBehavior.EventIdentifier.WizardExit;
    }

    /// <summary>What has begun before him may wait for his end, and so do friends who come after him: he mustn't wait for them. Winds don't.</summary>
    private bool IsSomebodyAtWork()
    {
        var actions = _actionMgr.activeActions;
        return actions.FindIndex(actions.IndexOf(this) + 1, static action => action is not (RackActionDrop or RackActionWizardMedallion)) >= 0 || actions.Exists(static action => action is RackActionTornadoFruit);
    }

    private List<RackPiece> ChooseGood()
    {
        var targets = new List<RackPiece>();
        if (rack.RackDef.GetFeature<RackFeatureSeekers>() is not { } ranking) return targets;
        ranking.ForceSort = true;
        ranking.RefreshSort();
        for (var i = 0; i < _count && ranking.GetHighestPriorityTargetPiece([], false, null, false) is { } piece; i++)
        {
            if (targets.Contains(piece)) continue;
            piece.ClaimedBySuperLevel = 1;
            targets.Add(piece);
        }

        return targets;
    }

    private List<RackPiece> ChooseBad(RackPiece? stone)
    {
        var targets = rack.PieceManager.RackPiecesList.OfType<RackPiece>().Where(piece => piece != stone && CanGetWorse(piece)).ToList();
        var missing = CoreRackSettings.GetSetting("WizardMedallion_Num_Rocks") - targets.Count;
        if (missing <= 0) rack.Shuffle(targets);
        for (; missing > 0; missing--)
            if (rack.TryFindRandomCell(out var cell, rack.IsValidRockLocation, false) && rack.GetPiece(cell) is { } fruit && !targets.Contains(fruit)) targets.Add(fruit);
        return [.. targets.Take(_piece?.RackTarget?.BalloonDropBad ?? 0)];
    }

    private bool CanGetWorse(RackPiece piece) => (!rack.IsScrollingEnabled || piece.IsVisibleFruit) && piece switch
    {
        { IsJitterbug: true } or RackPieceWhirlpool => false, // they pass for frozen
        { FrostCount: > 0 } => piece.FrostCount < MostFrost,
        RackPieceRock rock => rock.Level < rock.MaxLevels,
        RackPieceGrowCrop or RackPiecePot => piece.Level < LargestCrop,
        _ => false,
    };

    private IEnumerator Fly(Vector2 from, Vector2 to, bool isGood)
    {
        var seconds = rack.IsSimulating ? SimulatedFlight : CoreRackSettings.GetSetting("Orchel_SplitterFly_Duration");
        if (!rack.DisableGraphics) ThrowOrb(from, to, isGood, seconds);
        yield return new WaitForSeconds(seconds);
        if (rack.GetPiece(to) is { } piece)
        {
            if (isGood) Free(piece);
            else MakeWorse(piece);
        }

        _effectsCount--;
    }

    private void ThrowOrb(Vector2 from, Vector2 to, bool isGood, float seconds)
    {
        if (rack.RackView.OrNull() is not { } view || CreateObjectFromTemplate(from.X, from.Y, JXAssetManager.LoadPrefab(isGood ? _goodFlyOrb : _badFlyOrb), "flySplitter", 1).OrNull() is not { } orb) return;
        orb.LocalPosition = orb.LocalPosition with { Z = AboveAll };
        var flight = orb.Add<EffectProjectile>();
        flight.DestroyObjectAtEnd = true;
        flight.Init(view, new Vector3(from, 0), new Vector3(to, 0), null, seconds, CoreRackSettings.GetSetting("Orchel_SplitterFly_ProjectileHeight"),
            CreateObjectFromTemplate(from.X, from.Y, JXAssetManager.LoadPrefab(_flyOrbShadow), "Fly_Splitter_Shadow", 1), CoreRackSettings.GetSetting("Orchel_SplitterFly_ShadowScaler"), null);
    }

    private void Free(RackPiece piece)
    {
        piece.ClaimedBySuperLevel = 0;
        _hits.Add(RackActionProcessMatches.QueueAction(rack, this, [new PieceMatch(piece)], false, false, false, false));
    }

    private void MakeWorse(RackPiece piece)
    {
        switch (piece)
        {
            case { FrostCount: > 0 }:
                piece.FrostCount = Math.Min(MostFrost, piece.FrostCount + 1);
                if (piece.fruit.Exists()) piece.fruit.Object.GetBelow<FrostSprites>()?.SetSprite(piece.FrostCount);
                if (piece.FrostCount == MostFrost) piece.TryEnablePopAdjacent();
                rack.Notifications.RaiseFrostBroken();
                break;
            case RackPieceRock rock:
                rock.Level++;
                rock.UpdateRockSprite();
                rock.TriggerParticleEffect();
                rack.Notifications.RaiseRockDestroyed();
                break;
            case RackPieceGrowCrop crop: crop.SetLevelAndVisuals(crop.Level + 1); break;
            case RackPiecePot pot: pot.SetLevelAndVisuals(pot.Level + 1); break;
            default:
                MakeStone(piece.Position);
                rack.Notifications.RaiseAudio("WitchOrb_Land");
                break;
        }
    }

    private RackPiece? MakeStone(Vector2 cell)
    {
        var stone = rack.MakeRackPiece(cell, null, "rockA", 1, true, RackPiece.SpecialType.NA, -1, 0);
        if (stone != null) rack.Show(stone);
        return stone;
    }
}
