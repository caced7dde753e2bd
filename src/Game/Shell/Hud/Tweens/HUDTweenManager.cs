/// <summary>
/// Remembers which tweens have been raised, the latest on top, so that screens can lie above each other: when one of them brings the HUD
/// back, the one below is played again.
/// </summary>
public class HUDTweenManager : Component
{
    private const float DefaultDuration = 0.5f;

    private readonly Stack<TweenAction> _stack = new();
    private readonly HashSet<JXDialog> _alone = [];

    public sealed record TweenAction(HUDTweenAction a, HUDTweenType t, float duration, Vector2? vector);

    /// <summary>Raised as each action begins.</summary>
    public static event Action? OnTween;

    public static event Action? OnRaiseTween;

    public static event Action? OnRaiseReset;

    public static HUDTweenManager? Instance { get; private set; }

    public HashSet<HUDTween> Tweens { get; } = [];

    /// <summary>Seconds after which all of it stands; 0 when nothing of it moves.</summary>
    public static float TimeToStand => Instance.OrNull()?.Tweens.Any(static part => part.IsMoving) == true ? DefaultDuration : 0;

    public void RaiseTween(HUDTweenType t, float duration, Vector2? vector) => AddAction(HUDTweenAction.Tween, t, duration, vector);

    public void RaiseReset(HUDTweenType t, float duration, Vector2? vector) => AddAction(HUDTweenAction.Reset, t, duration, vector);

    /// <summary>The HUD comes into sight, however many screens have sent it away. What is raised or reset next brings their wishes back.</summary>
    public void BringIntoSight()
    {
        foreach (var part in Tweens.Where(static tween => tween.type == HUDTweenType.disperse).Select(static tween => tween.Object).Distinct().ToArray())
            foreach (var tween in Tweens.Where(tween => tween.Object == part).ToArray()) tween.OnReset(tween.type, DefaultDuration, null);
    }

    /// <summary>No part of the HUD moves.</summary>
    public void ClearTweenStack() => _stack.Clear();

    internal static float DurationOf(float durationOverride) => durationOverride >= 0 ? durationOverride : DefaultDuration;

    protected override void OnCreated()
    {
        Instance = this;
        JXEngineNotifications.SwitchedHUD += OnSwitchedHud;
        JXEngineNotifications.HudDispersed += OnHudDispersed;
        JXEngineNotifications.UIOpenDialog += OnDialogOpened;
        JXEngineNotifications.UICloseDialog += OnDialogClosed;
        Screen.Resized += OnScreenResized;
        UiPointer.Arriving += OnPressing;
    }

    protected override void OnDestroyed()
    {
        if (Instance == this) Instance = null;
        JXEngineNotifications.SwitchedHUD -= OnSwitchedHud;
        JXEngineNotifications.HudDispersed -= OnHudDispersed;
        JXEngineNotifications.UIOpenDialog -= OnDialogOpened;
        JXEngineNotifications.UICloseDialog -= OnDialogClosed;
        Screen.Resized -= OnScreenResized;
        UiPointer.Arriving -= OnPressing;
    }

    private void AddAction(HUDTweenAction a, HUDTweenType t, float duration, Vector2? vector)
    {
        OnTween.Tell();
        var action = new TweenAction(a, t, duration, vector);
        if (a == HUDTweenAction.Tween)
        {
            TellTween(action);
            OnRaiseTween.Tell();
            _stack.Push(action);
        }
        else
        {
            foreach (var tween in Tweens.ToArray()) tween.OnReset(t, duration, vector);
            OnRaiseReset.Tell();
            PopTween(t);
        }
    }

    /// <summary>The action that is reset lies on top or just below; if it is neither, the top one goes.</summary>
    private void PopTween(HUDTweenType t)
    {
        if (_stack.TryPop(out var first) && first.t != t && _stack.TryPeek(out var second) && second.t == t)
        {
            _stack.Pop();
            _stack.Push(first);
        }

        if (_stack.TryPeek(out var top)) TellTween(top);
    }

    private void TellTween(TweenAction action)
    {
        foreach (var tween in Tweens.ToArray()) tween.OnTween(action.t, action.duration, action.vector);
    }

    private void OnHudDispersed(bool isDispersed)
    {
        if (isDispersed) RaiseTween(HUDTweenType.disperse, DefaultDuration, null);
        else ResetHud();
    }

    private void ResetHud() => RaiseReset(HUDTweenType.disperse, DefaultDuration, null);

    private void OnDialogOpened(JXDialog dialog)
    {
        if (dialog.Get<IHidesHud>() != null && _alone.Add(dialog)) OnHudDispersed(true);
    }

    private void OnDialogClosed(JXDialog dialog)
    {
        if (_alone.Remove(dialog)) ResetHud();
    }

    private void OnSwitchedHud(SceneObject hud) => ClearTweenStack();

    private void OnPressing(Vector2 place)
    {
        foreach (var tween in Tweens.ToArray()) tween.ArriveUnder(place);
    }

    private void OnScreenResized()
    {
        foreach (var tween in Tweens.ToArray()) tween.OnScreenResized();
    }
}
