/// <summary>The sign over the grass: what is collected for it, how many more, and a tick when it is enough.</summary>
public sealed class GameExpandHUD : Component
{
    public const string Template = "UITemplateFolder/ExpandHUD";
    public const string ANIM_COLLECTEDSTART = "CollectedStart";
    public const string ANIM_COLLECTEDEND = "CollectedEnd";
    public const string ANIM_HUDOUT = "HUDOut";

    private const int kAspectChangeDelayFrames = 2;

    private RackTarget? _target;
    private int _collectedCount;
    private float _aspectRatio;
    private int _aspectChangeCounter;
    private bool _isAnimating;
    private bool _startedBunnies;
    private GameHudControl.tExpandHUDType _type;

    public Label? Label;
    public SceneObject? CheckMark;
    public PictureWidget? ExpandIcon;

    public RackTarget? GetTarget() => _target;

    public GameHudControl.tExpandHUDType GetExpandHUDType() => _type;

    public Animator? GetAnimator() => Get<Animator>();

    public void Setup(RackTarget target, GameHudControl.tExpandHUDType type)
    {
        if (!GameSession.Rack.Exists()) return;
        (_target, _type) = (target, type);
        ShowCount(target.CollectedCount);
        if (CheckMark.Exists()) CheckMark.IsActive = false;
        if (ExpandIcon.Exists() && GameSession.Rack.ColorSet.GetColorHintName(target.FoodIndex) is { Length: > 0 } hint)
            ExpandIcon.PictureName = "RackItem_" + hint;
        SetExpandHUDPosition();
    }

    /// <summary>Over the middle of what is hidden.</summary>
    public void SetExpandHUDPosition()
    {
        if (_target != null) Object.Position = Rack.RackToUI(GameSession.Rack!, _target.Position + (_target.Size - Vector2.One) / 2);
    }

    /// <summary>One more has arrived.</summary>
    public void OnFruitConsumed(int count)
    {
        ShowCount(count);
        if (!_isAnimating && GetAnimator() is { } animator)
        {
            animator.SetBool(ANIM_COLLECTEDEND, false);
            animator.SetTrigger(ANIM_COLLECTEDSTART);
            _isAnimating = true;
        }

        if (_collectedCount < _target!.Goal) return;
        if (Label.Exists()) Label.Object.IsActive = false;
        if (CheckMark.OrNull() is { IsActive: false } tick)
        {
            tick.IsActive = true;
            JXEngineNotifications.RaiseAudio("SuccessCollect");
        }

        if (_startedBunnies || GameSession.Rack.OrNull() is not { WinLose.IsOver: false }) return;
        _startedBunnies = true;
        GoWithGrass();
    }

    /// <summary>Something else had the room for a while.</summary>
    protected override void OnEnabled()
    {
        if (_startedBunnies) GoWithGrass();
    }

    protected override void OnFirstRun() => _aspectRatio = Screen.Aspect;

    protected override void OnLateFrame()
    {
        if (Screen.Aspect != _aspectRatio) (_aspectRatio, _aspectChangeCounter) = (Screen.Aspect, kAspectChangeDelayFrames);
        if (_aspectChangeCounter > 0 && --_aspectChangeCounter == 0) SetExpandHUDPosition();
        if (!_isAnimating || GameSession.GetGameHudControl().OrNull()?.GetFlyToRefCount() > 0) return;
        GetAnimator().OrNull()?.SetBool(ANIM_COLLECTEDEND, true);
        _isAnimating = false;
    }

    private void GoWithGrass()
    {
        if (Object.IsActiveInScene && GameSession.GetGameHudControl().OrNull() is { } control) StartRoutine(control.ClearGrassRoutine());
    }

    private void ShowCount(int count)
    {
        _collectedCount = count;
        if (Label.Exists())
            Label.Text = QLoc.T(
                "Game", "GameHUD_Collection",
                new Dictionary<string, object?> { ["current"] = count, ["goal"] = _target!.Goal, ["remaining"] = Math.Max(0, _target.Goal - count) });
    }
}
