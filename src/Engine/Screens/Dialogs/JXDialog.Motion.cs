using System.Collections;

/// <summary>How a dialog comes and goes: by its animator, by its clips, or else by growing or sliding.</summary>
public partial class JXDialog
{
    private const float Smallest = .01f;

    private Tween? _tween;

    public void OpenDialog()
    {
        IsOpenComplete = false;
        _seenSince = float.PositiveInfinity;
        UIGameNotifications.OrientationChangedListeners.Add(this);
        Get<UIAspectRatioAdjust>()?.SetStartingLayout(Object.LocalPosition, Object.LocalAngles, Vector3.One);
        OnOrientationChanged();
        Object.LocalScale = Vector3.Zero;
        StartRoutine(OpenAfterDelay());
    }

    /// <summary>Once; a dialog that is closing already goes on with that.</summary>
    public void CloseDialog(bool isCancel = false, bool immediately = false, bool disableColliders = true)
    {
        if (IsClosing || JXUIManager.Instance.OrNull() is not { } screens) return;
        IsClosing = true;
        var isByClick = UiPointer.HasJustClicked(Object);
        if (isByClick) UiPointer.KeepLastClickFree(FirstMoments);
        else if (!Input.WasReleased(Key.Escape) && Object.Find("Sheet")?.Get<HitArea>() is { } sheet) UiPointer.KeepFree(sheet.InWindow, FirstMoments);
        screens.ShowTopSheet(isByClick);
        waitCoroutine.Stop();
        JXEngineNotifications.RaiseBackButtonToggled(false);
        DialogFinishOpening -= OnDialogFinishOpening;
        UIGameNotifications.OrientationChangedListeners.Remove(this);
        JXToaster.DismissAllToasters();
        JXTooltip.DismissAllTooltips();
        if (disableColliders) DisableDialog();
        Object.Send("OnDialogClosing");
        var style = CloseTransitionStyle == UITransitionStyle.Default ? screens.DialogCloseTransition : CloseTransitionStyle;
        DialogClosing.Tell(Object, style == UITransitionStyle.Slide);
        if (immediately || IsHidden)
        {
            screens.RemoveDialog(this, isCancel, 0);
        }
        else if (animator.Exists())
        {
            HideDialog(true, () =>
            {
                screens.RemoveDialog(this, isCancel, CustomRemovingDelay);
                OnFinishClose?.Invoke();
            });
        }
        else if (AnimateOnClose)
        {
            animCoroutine.Start(PlayCloseClip(() => screens.RemoveDialog(this, isCancel, 0)), this);
        }
        else
        {
            var end = CloseEndScreenAnchor == UIScreenAnchor.Default ? screens.DialogCloseEndScreenAnchor : CloseEndScreenAnchor;
            _tween?.Stop();
            _tween = TweenOut(Object, style, end).Then(() => screens.RemoveDialog(this, isCancel, 0));
        }
    }

    /// <summary>Goes at once, if it is only still shrinking.</summary>
    internal void StepAside()
    {
        if (IsClosing) _tween?.Stop(true);
    }

    /// <summary>Another sheet lies over it, or no longer.</summary>
    /// <param name="byClick">The player has just closed that one.</param>
    internal void Cover(bool isCovered, bool byClick)
    {
        if (IsCovered && !isCovered)
        {
            if (byClick) _uncoveredAt = StageClock.UnscaledNow;
            else _seenSince = StageClock.UnscaledNow;
        }

        IsCovered = isCovered;
    }

    /// <summary>Takes it from the screen without closing it, or shows it again. If it is so already, nobody is called back.</summary>
    public void HideDialog(bool value, Action? onCompleteCallback = null)
    {
        if (IsHidden == value) return;
        IsHidden = value;
        if (!value) _seenSince = StageClock.UnscaledNow;
        var trigger = value ? ANIMATOR_OUTRO_ID : ANIMATOR_INTRO_ID;
        if (animator.Exists() && animator.HasParameter(trigger))
        {
            animator.IsEnabled = true;
            animator.SetTrigger(trigger);
            if (animCoroutine.Handle != null) CompleteOpening();
            animCoroutine.Start(WaitForUIAnimOver(onCompleteCallback, trigger), this);
            return;
        }

        _tween?.Stop(true); // one that is still growing would end in full size all the same
        _tween = value
            ? TweenOut(Object, UITransitionStyle.Scale, UIScreenAnchor.None)
            : TweenIn(Object, UITransitionStyle.Scale, UIScreenAnchor.None, UIScreenAnchor.None);
        if (onCompleteCallback != null) _tween.Then(onCompleteCallback);
    }

    /// <summary>Grows, and comes from one place of the screen to another.</summary>
    public static Tween TweenIn(
        SceneObject target, UITransitionStyle transitionStyle = UITransitionStyle.Scale, UIScreenAnchor startAnchor = UIScreenAnchor.None,
        UIScreenAnchor endAnchor = UIScreenAnchor.None)
    {
        var (screens, dialog) = (JXUIManager.Instance!, target.Get<JXDialog>());
        if (startAnchor != UIScreenAnchor.None) target.Position = PlaceOf(startAnchor, dialog, target);
        var isOwn = dialog.OrNull() is { overrideDefaultOpenTransitionSettings: true };
        var (ease, seconds) = isOwn ? (dialog!.openEaseType, dialog.openDuration) : (screens.DialogOpenEase, screens.DialogOpenDuration);
        if (transitionStyle == UITransitionStyle.Scale) target.LocalScale = new(seconds > 0 ? Smallest : 1); // what stands at once is never seen small
        var moves = new Sequence(target).Join(target.ScaleTo(1, seconds).With(ease));
        if (endAnchor != UIScreenAnchor.None) moves.Join(target.MoveInWorldTo(EndOf(endAnchor, target), seconds).With(ease));
        return moves.Then(CompleteOpening);
    }

    public static Tween TweenOut(
        SceneObject target, UITransitionStyle transitionStyle = UITransitionStyle.Scale, UIScreenAnchor endAnchor = UIScreenAnchor.None)
    {
        var (screens, dialog) = (JXUIManager.Instance!, target.Get<JXDialog>());
        var isOwn = dialog.OrNull() is { overrideDefaultCloseTransitionSettings: true };
        var (ease, seconds) = isOwn ? (dialog!.closeEaseType, dialog.closeDuration) : (screens.DialogCloseEase, screens.DialogCloseDuration);
        var place = endAnchor == UIScreenAnchor.None ? target.Position : PlaceOf(endAnchor, dialog, target);
        var moves = new Sequence(target).Join(target.MoveInWorldTo(place, seconds).With(ease));
        if (transitionStyle == UITransitionStyle.Scale) moves.Join(target.ScaleTo(Smallest, seconds).With(ease));
        return moves;
    }

    protected override void OnDestroyed()
    {
        DialogFinishOpening -= OnDialogFinishOpening;
        UIGameNotifications.OrientationChangedListeners.Remove(this);
        JXUIManager.Instance.OrNull()?.OnDialogDestroyed(this);
        Gone.Tell();
    }

    /// <summary>The delay may still be set while the dialog is being set up, so it is read as the time goes by.</summary>
    private IEnumerator OpenAfterDelay()
    {
        for (var waited = 0f; waited < delayOpenAnimation; waited += StageClock.Delta) yield return null;
        BeginOpening();
    }

    private void BeginOpening()
    {
        if (IsClosing || JXUIManager.Instance.OrNull() is not { } screens) return;
        _seenSince = StageClock.UnscaledNow;
        DialogFinishOpening += OnDialogFinishOpening;
        var slides = false;
        if (animator.Exists() && animator.HasParameter(ANIMATOR_INTRO_ID))
        {
            Object.LocalScale = Vector3.One; // an animator moves what is on the dialog; that alone would leave it at nothing
            animator.SetTrigger(ANIMATOR_INTRO_ID);
            animCoroutine.Start(WaitForUIAnimOver(CompleteOpening, ANIMATOR_INTRO_ID), this);
        }
        else
        {
            if (AnimateOnOpen)
            {
                Get<ClipPlayer>()?.Play(dialogIdentifier + "_In");
                (overrideDefaultOpenTransitionSettings, openEaseType, openDuration) = (true, Ease.Linear, 0);
            }

            var style = OpenTransitionStyle == UITransitionStyle.Default ? screens.DialogOpenTransition : OpenTransitionStyle;
            var start = OpenStartScreenAnchor == UIScreenAnchor.Default ? screens.DialogOpenStartScreenAnchor : OpenStartScreenAnchor;
            var end = OpenEndScreenAnchor == UIScreenAnchor.Default ? screens.DialogOpenEndScreenAnchor : OpenEndScreenAnchor;
            _tween = TweenIn(Object, style, start, end);
            if (!AnimateOnOpen) DialogEntrance.Play(Object);
            slides = style == UITransitionStyle.Slide;
        }

        DialogOpening.Tell(Object, slides);
    }

    private static void CompleteOpening()
    {
        JXPerformanceManager.Instance.OrNull()?.CreateGraveyardObject(); // a good moment: nothing moves now
        JXUIManager.Instance.OrNull()?.EnableInputBlocker(false);
        DialogFinishOpening.Tell();
        JXEngineNotifications.RaiseBackButtonToggled(true);
    }

    /// <summary>Whichever dialog has finished, all that were opening have.</summary>
    private void OnDialogFinishOpening()
    {
        DialogFinishOpening -= OnDialogFinishOpening;
        if (!animator.Exists() && AnimateOnOpen) waitCoroutine.Start(WaitForOpenClip(), this);
        else IsOpenComplete = true;
    }

    private IEnumerator WaitForOpenClip()
    {
        while (!IsClosing && Get<ClipPlayer>() is { IsPlaying: true } clips && clips.ClipName == dialogIdentifier + "_In") yield return Wait.Seconds(.1f);
        IsOpenComplete = true;
    }

    private IEnumerator PlayCloseClip(Action done)
    {
        if (Get<ClipPlayer>() is { } clips) yield return clips.PlayToEnd(dialogIdentifier + "_Out");
        done();
    }

    private IEnumerator WaitForUIAnimOver(Action? onCompleteCallback, string clipEndsWith)
    {
        yield return null;
        if (animator.Exists())
            yield return Wait.Seconds(animator.ClipName.EndsWith(clipEndsWith, StringComparison.Ordinal) ? animator.ClipLength : animator.StateLength);
        onCompleteCallback?.Invoke();
    }

    private static Vector3 EndOf(UIScreenAnchor anchor, SceneObject target)
    {
        if (target.Get<UIAspectRatioAdjust>() is not { } adjust)
            return JXUIManager.Instance!.GetWorldPositionForScreenAnchor(anchor) with { Z = target.Position.Z };
        var (position, scale) = (target.Position, target.LocalScale);
        adjust.OnAspectRatioChanged();
        var end = target.Position;
        (target.Position, target.LocalScale) = (position, scale);
        return end;
    }

    /// <summary>Just outside of the anchor's edge, by half of the dialog.</summary>
    private static Vector3 PlaceOf(UIScreenAnchor anchor, JXDialog? dialog, SceneObject target)
    {
        var half = Vector2.Min(dialog.OrNull()?.hitZone ?? default, UiRoot.ScreenSize) / 2;
        var shift = dialog.OrNull()?.hitZoneOffset ?? default;
        var offset = anchor switch
        {
            UIScreenAnchor.Top => new(0, half.Y + shift.Y),
            UIScreenAnchor.Right => new(half.X - shift.X, 0),
            UIScreenAnchor.Bottom => new(0, -half.Y - shift.Y),
            UIScreenAnchor.Left => new(-half.X - shift.X, 0),
            _ => Vector2.Zero,
        };
        return JXUIManager.Instance!.GetWorldPositionForScreenAnchor(anchor, new(offset / UiRoot.PixelSize, 0)) with { Z = target.Position.Z };
    }
}
