using System.Collections;

/// <summary>
/// Moves that the player won or bought for a level fly to their counter once the board can be played, and count when they arrive. If anything
/// cuts that short, they count at once.
/// </summary>
public class PreLevelAddMovesEffect : Component, PowerFlyUp.Delegate
{
    private const string LaunchSound = "PreLevelAddMoves_Launch";
    private const string ExplodeSound = "PreLevelAddMoves_Explode";
    private const float Pause = 0.5f;

    /// <summary>What flies, the place where it lands, and what is switched on there.</summary>
    public Template? EffectTemplate;
    public SceneObject? Destination;
    public SceneObject? FinalEffect;

    public bool StarsUseExplosionParticleDuration = true;
    public float StarsExplosionTime;
    public float StarsFlyTime = 0.65f;
    public float StarsCurveMagnitude = -90;

    protected SceneObject? _currentEffect;
    protected bool _addMovesOnDestroy;

    /// <summary>The board that gets them: the HUD outlives it.</summary>
    protected Rack? _rack;

    private int _numMoves;
    private Routine? _sequence;

    /// <summary>From where they fly, seen by the camera of the screens.</summary>
    protected virtual Vector3 Start => PlaceOnScreen(Object);

    /// <summary>Those that come together fly together.</summary>
    public void AddMoves(int numMoves)
    {
        var isOnItsWay = _addMovesOnDestroy && ReferenceEquals(_rack, GameSession.Rack);
        _numMoves = isOnItsWay ? _numMoves + numMoves : numMoves;
        if (isOnItsWay) return;
        _sequence?.Stop();
        (_rack, _addMovesOnDestroy) = (GameSession.Rack, true);
        _sequence = StartRoutine(AnimSequenceCoroutine());
    }

    /// <summary>If nothing can fly, the moves count at once.</summary>
    public void StartEffect()
    {
        if (EffectTemplate == null
            || !Destination.Exists()
            || !JXUIManager.HasLoaded
            || JXUIManager.Instance!.HudCamera.Object.Parent.OrNull() is not { } parent)
        {
            IncreaseMoves();
            return;
        }

        _currentEffect = EffectTemplate.Copy(parent);
        _currentEffect.SetLayerBelow(parent.Layer);
        if (PictureAtlas.Look($"moves-{_numMoves}") is { } flower && _currentEffect.GetBelow<SpriteRenderer>() is { } body) body.Picture = flower;
        _currentEffect.Get<PowerFlyUp>()?.Init(
            this, StarsUseExplosionParticleDuration, parent.ToLocal(Start), parent.ToLocal(PlaceOnScreen(Destination)), StarsExplosionTime, StarsFlyTime,
            StarsCurveMagnitude);
        JXEngineNotifications.RaiseAudio(LaunchSound, false, 0, null, 0);
    }

    public virtual void IncreaseMoves()
    {
        if (_rack.OrNull() is { } rack)
        {
            rack.AddMoves(_numMoves);
            rack.AddExtraMovesConsumed(_numMoves);
            if (rack.WinLose is { } winLose) RackNotifications.Shown.RaiseMovesChanged(winLose.GetMovesRemaining());
        }

        _addMovesOnDestroy = false;
    }

    public virtual void PowerFlyDidFinish(PowerFlyUp flyUp)
    {
        IncreaseMoves();
        StartRoutine(PlayExplosion());
        flyUp.Object.Destroy();
        _currentEffect = null;
    }

    public virtual void PowerFlyExplosionDidFinish(PowerFlyUp flyUp) { }

    protected override void OnEnabled() => RackNotifications.Shown.PreLevelAddMoves += AddMoves;

    protected override void OnDisabled()
    {
        RackNotifications.Shown.PreLevelAddMoves -= AddMoves;
        CutShort();
    }

    protected void CutShort()
    {
        if (_addMovesOnDestroy) IncreaseMoves();
        if (_currentEffect.Exists()) _currentEffect.Destroy();
        _currentEffect = null;
    }

    /// <summary>The HUD around the board may be drawn by the board's camera; what flies is always drawn by that of the screens, above everything.</summary>
    protected static Vector3 PlaceOnScreen(SceneObject thing)
    {
        var (screens, own) = (JXUIManager.Instance!.HudCamera, Camera.Of(thing.Layer));
        return !own.Exists() || own == screens ? thing.Position : screens.ViewportToWorld(own.WorldToViewport(thing.Position)) with { Z = 0 };
    }

    /// <summary>Until somebody can see them fly.</summary>
    protected virtual IEnumerator WaitForScreen()
    {
        while (_rack.OrNull() is { } rack && !(rack.GameStarted && rack.GamePlayable)) yield return null;
        yield return Wait.Seconds(Pause);
    }

    private IEnumerator AnimSequenceCoroutine()
    {
        yield return WaitForScreen();
        if (_rack.Exists()) StartEffect();
        else IncreaseMoves();
    }

    private IEnumerator PlayExplosion()
    {
        if (!FinalEffect.Exists()) yield break;
        FinalEffect.IsActive = false;
        FinalEffect.IsActive = true;
        JXEngineNotifications.RaiseAudio(ExplodeSound, false, 0, null, 0);
        var particles = FinalEffect.GetBelow<ParticleSystem>();
        while (particles.Exists() && particles.IsPlaying) yield return null;
        if (FinalEffect.Exists()) FinalEffect.IsActive = false;
    }
}
