/*
 * Leads the player through the end of a room, one tap at a time. Setup hands the zone to the view
 * model and hangs up the verse; from then on OnClick acts on the view model's CurrentState and
 * calls AdvancePhase, which fires the animator's next trigger. The clips of ZoneCompleteLook call
 * AllowAdvance when a step stands, and OnClick uses that leave up again. The last step needs no
 * tap: WaitAndClose grants the rewards and calls OnClick itself. OnClose then raises LoadNextZone.
 */
using System.Collections;
using static Stage.Ui;
using static ZoneCompleteRewardsViewModel;

/// <summary>
/// A room is finished. First one looks at it and reads its verse, then come the rewards, they fly to their purses, and the next room opens. Each tap leads one
/// step on, once the step before stands.
/// </summary>
[Dialog(ViewModel = typeof(ZoneCompleteRewardsViewModel))]
public class ZoneCompleteDialog : ModalDialog, IHasLayout, IHardwareBackButtonHandler
{
    /// <summary>
    /// ZoneCompleteLook registers its title builder under this prefix, and InstantiateImpactText
    /// asks for it with the zone's id appended, so both have to use the same one.
    /// </summary>
    public const string IMPACT_TEXT_ROOT_PATH = "UITemplateFolder/CinematicZoneTitles/CinematicZoneCompleteTitle_";

    /// <summary>
    /// Longer than the .7 seconds of a reward's flight (ZoneCompleteLook.FlightTime), so that the
    /// dialog doesn't close under it.
    /// </summary>
    private const float WaitBeforeClose = .85f;
    private const string View = "zone_complete_dialog";

    public SceneObject? impactTextAnchor;

    public static bool IsShown { get; private set; }

    private ZoneCompleteRewardsViewModel _rewardsViewModel = null!;
    private string _zoneId = RoomManager.ZoneIdOf(1);
    private Animator? _impactTextAnimator;
    private DismissHUD _hud = null!;
    private bool _canAdvanceState;

    /// <summary>
    /// The animator sits on the scene's parent, which is why the clips' paths begin with "Scene/".
    /// The title's anchor has to be there before Setup hangs the verse on it.
    /// </summary>
    public Element Layout() => new Element("Scene").Loose()
        .Do(scene =>
        {
            scene.AddChild("Anywhere").Add<HitArea>(static area => area.Size = new(4000, 4000, 0));
            var anywhere = scene.Child("Anywhere")!.Add<Button>();
            anywhere.IsDefault = true;
            anywhere.Clicked += OnClick;
            impactTextAnchor = scene.AddChild("Title");
            ZoneCompleteLook.AddTo(scene, OnClick);
            _hud = scene.Add<DismissHUD>();
            scene.Parent!.Add<Animator>(static animator => animator.Table = ZoneCompleteLook.Motion);
            scene.Parent!.Get<JXDialog>()!.inputBlockerMode = EInputBlockerMode.Transparent;
        });

    public override void Setup(object?[] setupArgs)
    {
        Get<JXDialog>()!.DismissedOnTap += OnDismissed;
        // Without a zone's id in front, the id of room 1 stays. It has to be settled here, since
        // the view model, the count, the pictures and the title below all use it.
        if (setupArgs is [string zoneId, ..]) _zoneId = zoneId;
        _rewardsViewModel = Object.GetBelow<ZoneCompleteRewardsViewModel>(true)!;
        _rewardsViewModel.Dialog = this;
        _rewardsViewModel.Initialize(null, [_zoneId]);
        base.Setup(setupArgs);
        Count("view");
        PicturesAhead.BringRoom(RoomManager.ZoneIdOf(SocketManager.GetZoneIndex(_zoneId) + 1));
        InstantiateImpactText();
    }

    /// <summary>The step stands: the next tap counts.</summary>
    public void AllowAdvance() => _canAdvanceState = true;

    public void OnClick()
    {
        // A tap that comes too early is dropped, not kept for later. The leave is taken back
        // before the step begins, so a double tap leads only one step on.
        if (!_canAdvanceState || Get<JXDialog>() is not { IsRunning: true }) return;
        _canAdvanceState = false;
        switch (_rewardsViewModel.CurrentState)
        {
            case ZoneCompletePhase.Intro:
                JXHud.GetCurrentHud()?.DisableHUDColliders();
                LoadingTransitionController.ReenableHUDCollidersOnNextLoad = true;
                RoomManager.SetGestureBlocked(true);
                _impactTextAnimator.OrNull()?.SetTrigger("ZoneTitleOut");
                _hud.Destroy();
                Object.Add<DismissHUD>(static hud => hud.Type = HUDTweenType.disperseKeepCurrencies);
                _rewardsViewModel.AdvancePhase();
                break;
            case ZoneCompletePhase.Rewards:
                _rewardsViewModel.AdvancePhase();
                // The Doobers clip never calls AllowAdvance, so taps do nothing during the flight
                // until this routine gives leave.
                StartRoutine(WaitAndClose());
                break;
            case ZoneCompletePhase.Doobers:
                _rewardsViewModel.AdvancePhase();
                Get<JXDialog>()!.OnDismissOnTap();
                Dialogs.Close(this, immediately: true);
                break;
        }
    }

    /// <summary>The back key is a tap, too: nobody leaves without his rewards.</summary>
    public void OnHardwareBackButtonPressed(BackButtonFlags flags)
    {
        // The engine must not close the dialog by itself, or the steps that grant the rewards
        // would be left out.
        flags.CloseDialogInEngine = false;
        OnClick();
    }

    /// <summary>It begins to close.</summary>
    public void OnDialogClosing() => Get<JXDialog>()!.DismissedOnTap -= OnDismissed;

    public override void OnClose()
    {
        base.OnClose();
        GameNotifications.RaiseLoadNextZone(_zoneId);
    }

    protected override void OnFirstRun()
    {
        IsShown = true;
        JXEngineNotifications.RaiseAudio("RoomFinished");
    }

    protected override void OnDestroyed()
    {
        IsShown = false;
        base.OnDestroyed();
    }

    private IEnumerator WaitAndClose()
    {
        yield return Wait.Seconds(WaitBeforeClose);
        // Marked before the rewards are granted, so that the saving there includes the mark. From
        // then on ZoneEnd.Waiting passes this zone over.
        ZoneEnd.SetSeen(_zoneId);
        PendingZoneRewards.Instance?.GrantRewards(); // and saves
        _canAdvanceState = true;
        OnClick();
    }

    private void InstantiateImpactText()
    {
        // Without a template there is only no verse; OnClick copes with the missing animator.
        if (JXAssetManager.LoadPrefab(IMPACT_TEXT_ROOT_PATH + _zoneId) is not { } template) return;
        var title = template.Copy(impactTextAnchor.OrNull() ?? Object);
        if (title.Get<Animator>() is not { } animator) return;
        _impactTextAnimator = animator;
        Get<TargetAnimatorTriggerListener>()?.AddAnimator(animator);
    }

    private void OnDismissed() => Count("close");

    private void Count(string phylum) =>
        StatManager.TrackCount(Counter, View, phylum, "", _zoneId, GameProgressManager.GetLastUnlockedLevelName(), 1);
}
