/*
 * Shows and hides the markers over a spot when its visible state changes. StartMarkers begins
 * UpdateVisualPrefabs, which picks a sequence for the new state: hide what no longer fits, show
 * what does, and tell SocketManager when the showing begins and ends. The animations run as
 * routines in numbered slots, and starting one ends whatever ran in that slot. Markers are made
 * when first needed, kept in fields and reused. A newly affordable spot has a longer sequence that
 * waits for a script between its steps.
 */
using System.Collections;

/// <summary>What stands over an empty spot: a lock, a price, or the sign that nothing follows. One gives way to the other.</summary>
public partial class SocketObject
{
    private const string Emerge = "marzelSpotEmerge";
    private const string Disappear = "marzelSpotDisappear";
    private const string StarsArrive = "SpentStarsArrive";
    /// <summary>
    /// A key in the settings, whose value is the template's path. Show also compares these two keys
    /// to hang a price at PriceAnchor.
    /// </summary>
    private const string CannotAffordSetting = "SocketObjectCannotAffordPrefab";
    private const string CanAffordSetting = "SocketObjectCanAffordPrefab";
    private const float MomentPause = .25f;

    /// <summary>What runs in a slot ends when something else begins there.</summary>
    private enum Slot
    {
        /// <summary>
        /// The values are indices into _slots, so another slot needs a longer array too.
        /// </summary>
        UpdatePrefabs = 0,
        ShowContent = 1,
        HideContent1 = 2,
        HideContent2 = 3,
        HideContent3 = 4,
        CostCounter = 5,
    }

    private readonly Routine?[] _slots = new Routine?[6];
    /// <summary>
    /// True until something is shown. ShowNone hangs up the lock only in this condition.
    /// </summary>
    private bool _isHidden = true;
    private SceneObject? _lockedMarker, _cannotAffordMarker, _canAffordMarker, _endOfContentMarker, _outOfContentMarker;

    /// <summary>A script may hold a marker back.</summary>
    public static bool IsNewlyAffordableVisualStateEnabled(EVisibleState state) => SocketManager.Instance.OrNull()?.ScriptedNewlyAffordableSocketState >= state;

    /// <summary>Makes what a marker's template says.</summary>
    public SceneObject? InstantiateVisualContent(string? templatePath, SceneObject? anchor)
    {
        // Null for an empty path or a missing template; Show then has nothing to animate.
        if (string.IsNullOrEmpty(templatePath) || JXAssetManager.LoadPrefab(templatePath) is not { } template) return null;
        var marker = template.Copy(anchor.OrNull() ?? Object);
        // Keeps a clip from starting by itself, as AnimateIn decides which one plays.
        marker.GetOrAdd<ClipPlayer>().PlaysAtOnce = null;
        marker.Get<SocketObjectContent>()?.Initialize(this, null);
        return marker;
    }

    public void SetPredebrisActive(bool isActive)
    {
        if (!PredebrisAnchor.Exists()) return;
        // A drawing that can show itself is asked to; any other object is simply switched.
        if (PredebrisAnchor.Get<SpotDrawing>() is { } drawing) drawing.Show(isActive);
        else PredebrisAnchor.IsActive = isActive;
    }

    public void SetDefaultAccentsActive(bool isActive)
    {
        if (DefaultAccentContainer.Exists()) DefaultAccentContainer.IsActive = isActive;
    }

    /// <summary>
    /// A newer change of state ends the sequence still running for the older one.
    /// </summary>
    private void StartMarkers(EVisibleState previous, bool wasLocked) => Start(Slot.UpdatePrefabs, UpdateVisualPrefabs(previous, wasLocked));

    private Routine Start(Slot slot, IEnumerator routine)
    {
        Stop(slot);
        return _slots[(int)slot] = StartRoutine(routine);
    }

    private void Stop(Slot slot)
    {
        _slots[(int)slot]?.Stop();
        _slots[(int)slot] = null;
    }

    private IEnumerator UpdateVisualPrefabs(EVisibleState previous, bool wasLocked)
    {
        // A spot without data or art gets no markers at all.
        if (ProtoSocketData is not { noArt: false } socket) yield break;
        // The marker emerges when the spot was locked until now, has run out of content or is set
        // to do so each time. In a mere change between the two prices the clip name is empty.
        var clip = wasLocked || previous == EVisibleState.Locked || socket.alwaysMaterialize || VisibleState == EVisibleState.EndOfContent ? Emerge : "";
        switch (VisibleState)
        {
            case EVisibleState.Unlocked_CannotAfford:
                yield return BeginToShow();
                yield return Hide(Slot.HideContent1, _canAffordMarker);
                yield return Announced(EVisibleState.Unlocked_CannotAfford, ShowCannotAfford(clip));
                break;
            case EVisibleState.Unlocked_CanAfford:
                yield return BeginToShow();
                yield return Hide(Slot.HideContent1, _cannotAffordMarker);
                yield return Announced(EVisibleState.Unlocked_CanAfford, ShowCanAfford(clip));
                break;
            case EVisibleState.EndOfContent:
                yield return BeginToShow();
                yield return Hide(Slot.HideContent1, _cannotAffordMarker);
                // Shares a slot with the line above, which is harmless only because that one is
                // waited for first.
                yield return Hide(Slot.HideContent1, _canAffordMarker);
                yield return Announced(EVisibleState.EndOfContent, ShowEndOfContent(clip));
                break;
            case EVisibleState.Unlocked_NewlyAffordable:
                yield return UpdateNewlyAffordableVisual();
                yield return null;
                break;
            default:
                yield return ShowNone(socket, previous, wasLocked);
                yield return null;
                break;
        }
    }

    private IEnumerator ShowNone(ProtoSocket socket, EVisibleState previous, bool wasLocked)
    {
        if (!_isHidden)
        {
            _isHidden = true;
            Announce(VisibleState, true, false);
            // A marker still on its way in must stop before it is sent out.
            Stop(Slot.ShowContent);
            // Only a step from an affordable price to Purchased or Filled counts as bought: from
            // Unlocked_CanAfford to Filled plays Disappear, from Unlocked_CannotAfford to Filled
            // doesn't.
            var isBought = previous is EVisibleState.Unlocked_CanAfford or EVisibleState.Unlocked_NewlyAffordable
                && VisibleState is EVisibleState.Purchased or EVisibleState.Filled;
            // The three have slots of their own and aren't waited for, so they leave together and
            // the end is announced at once.
            Hide(Slot.HideContent1, _canAffordMarker, isBought ? Disappear : "");
            Hide(Slot.HideContent2, _cannotAffordMarker);
            Hide(Slot.HideContent3, _endOfContentMarker);
            Announce(VisibleState, false, false);
        }
        else if (wasLocked && VisibleState == EVisibleState.Locked)
        {
            SetPredebrisActive(true);
            SetDefaultAccentsActive(false);
            // The lock needs the setting at 1 or more, a stageId of at most 1 and no hidePadlock;
            // a spot with stageId 2 stays without one.
            if (JXProtoDatabase.GetSetting("marzelSpotPadlock") >= 1 && socket is { stageId: <= 1, hidePadlock: false })
                yield return Show(ref _lockedMarker, "SocketObjectLockedPrefab", "");
        }

        // Purchased keeps the drawing, since nothing stands there yet.
        if (VisibleState == EVisibleState.Filled) SetPredebrisActive(false);
    }

    /// <summary>The spot waits until the script lets it go on: first with the price that was out of reach, then with the star that has arrived.</summary>
    private IEnumerator UpdateNewlyAffordableVisual()
    {
        yield return BeginToShow();
        SetPredebrisActive(true);
        SetDefaultAccentsActive(false);
        while (!IsNewlyAffordableVisualStateEnabled(EVisibleState.Unlocked_CannotAfford)) yield return null;
        // Reached once the script's state is at least Unlocked_CannotAfford; the later wait asks
        // for Unlocked_CanAfford in the same way. The last argument marks these announcements as
        // part of the moment.
        Announce(EVisibleState.Unlocked_CannotAfford, true, true);
        yield return ShowCannotAfford(Emerge);
        yield return Wait.Seconds(MomentPause);
        Announce(EVisibleState.Unlocked_CannotAfford, false, true);
        while (!IsNewlyAffordableVisualStateEnabled(EVisibleState.Unlocked_CanAfford)) yield return null;
        yield return Hide(Slot.HideContent1, _cannotAffordMarker);
        Announce(EVisibleState.Unlocked_CanAfford, true, true);
        yield return ShowCanAfford("", StarsArrive, MomentPause);
        yield return Wait.Seconds(MomentPause);
        Announce(EVisibleState.Unlocked_CanAfford, false, true);
        // Set last, after both prices were shown and announced.
        _newlyAffordableState?.IsDone = true;
        yield return null;
    }

    /// <summary>
    /// Ends what could disturb the next marker, then returns the lock's way out for the caller to
    /// wait on, or null if there is no lock.
    /// </summary>
    private Routine? BeginToShow()
    {
        _isHidden = false;
        Stop(Slot.HideContent2);
        Stop(Slot.ShowContent);
        return Hide(Slot.HideContent1, _lockedMarker);
    }

    /// <summary>
    /// The routine handed in is already started, because arguments are evaluated before this body
    /// runs. The start is therefore announced just after the showing has begun.
    /// </summary>
    private IEnumerator Announced(EVisibleState state, Routine? showing)
    {
        Announce(state, true, false);
        yield return showing;
        Announce(state, false, false);
    }

    private void Announce(EVisibleState state, bool onStart, bool isMoment) =>
        SocketManager.Instance.OrNull()?.RaiseSocketObjectVisualChanged(this, state, onStart, isMoment);

    private Routine? ShowCannotAfford(string clip)
    {
        SetPredebrisActive(true);
        SetDefaultAccentsActive(false);
        return Show(ref _cannotAffordMarker, CannotAffordSetting, clip);
    }

    private Routine? ShowCanAfford(string clip, string sound = "", float soundDelay = 0)
    {
        SetPredebrisActive(true);
        SetDefaultAccentsActive(false);
        return Show(ref _canAffordMarker, CanAffordSetting, clip, sound, soundDelay);
    }

    private Routine? ShowEndOfContent(string clip)
    {
        SetPredebrisActive(false);
        // Without a manager this counts as out of content, not as the end.
        return SocketManager.Instance.OrNull()?.IsEndOfContentZone(ProtoSocketData?.ProtoSocketZone?.id) == true
            ? Show(ref _endOfContentMarker, "SocketObjectEndOfContentPrefab", clip)
            : Show(ref _outOfContentMarker, "SocketObjectOutOfContentPrefab", clip);
    }

    /// <summary>
    /// The field comes by reference so that a marker made here is stored in it and found again next
    /// time.
    /// </summary>
    private Routine? Show(ref SceneObject? marker, string setting, string clip, string sound = "", float soundDelay = 0)
    {
        if (!marker.Exists())
            marker = InstantiateVisualContent(
                JXProtoDatabase.GetSetting(setting), setting is CanAffordSetting or CannotAffordSetting ? PriceAnchor : MarkerAnchor);
        return marker.OrNull()?.Get<SocketObjectContent>() is { } content ? Start(Slot.ShowContent, content.AnimateIn(clip, sound, soundDelay)) : null;
    }

    /// <summary>
    /// The marker is only animated out, not destroyed. Null when it was never made, and then the
    /// slot keeps what runs in it.
    /// </summary>
    private Routine? Hide(Slot slot, SceneObject? marker, string clip = "") =>
        marker.OrNull()?.Get<SocketObjectContent>() is { } content ? Start(slot, content.AnimateOut(clip)) : null;
}
