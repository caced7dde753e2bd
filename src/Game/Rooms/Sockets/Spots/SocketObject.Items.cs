/// <summary>The thing that stands here.</summary>
public partial class SocketObject
{
    /// <summary>
    /// The placed thing is copied in here, and its children are destroyed before another comes.
    /// Without it InitializeAnchors makes no other anchors and previews show nothing.
    /// </summary>
    public SceneObject? anchor;
    public SceneObject? previewAnchor;
    public SceneObject? AccentAnchor;

    /// <summary>What is seen while nothing stands here: the drawing.</summary>
    public SceneObject? PredebrisAnchor;

    /// <summary>Shown around things that bring nothing of their own.</summary>
    public SceneObject? DefaultAccentContainer;

    /// <summary>Where a lock hangs, and where a price; the spot itself if nothing is said.</summary>
    public SceneObject? MarkerAnchor, PriceAnchor;

    /// <summary>The default accents are all there is.</summary>
    public bool _useDummySocketItem;

    public float accentDelayTimeSeconds = .7f;
    public string? _emojiTapActionOverride;

    /// <summary>
    /// Path of the template last copied to the anchor. SpawnSocketItem compares against it so as
    /// not to build the same thing twice.
    /// </summary>
    private string _spawnedTemplate = "";

    public string? EmojiTapActionOverride => string.IsNullOrEmpty(_emojiTapActionOverride) ? null : _emojiTapActionOverride;

    /// <summary>
    /// Set only by a change in a standing room; a build of the room leaves it as it was, and an
    /// emptied spot resets it to null.
    /// </summary>
    public ProtoSocketItem? SocketItemJustPlaced { get; private set; }

    public void OnSocketChanged(string? changedSocketId) => ProcessSocketChanged(changedSocketId, false);

    public void OnSocketPurchased(string? changedSocketId)
    {
        if (string.IsNullOrEmpty(changedSocketId) || changedSocketId != SocketId) return;
        if (ProtoSocketData is { suppressMarket: true }) SetCameraFocusToCompleteOffset();
        CustomOnSocketFilledAction();
    }

    /// <summary>For spots that do something once they are bought.</summary>
    protected virtual void CustomOnSocketFilledAction() { }

    /// <summary>
    /// An owned item skips the tests of level and cost. One that isn't owned must have its level
    /// unlocked and cost nothing: with levelUnlock 12 and costAmount 0 it passes once level "12" is
    /// unlocked, with costAmount 5 it fails. Without a progress manager a level counts as not
    /// unlocked. The dependencies are asked in both cases.
    /// </summary>
    public bool IsSocketItemAvailable(ProtoSocketItem item, string previewedSocketId = "", string previewedItemId = "")
    {
        if (!SocketManager.IsSocketItemOwned(item.id))
        {
            if (item.levelUnlock > 0
                && GameProgressManager.Instance.OrNull()?.GetLevelUnlocked(
                    item.levelUnlock.ToString(System.Globalization.CultureInfo.InvariantCulture)) != true)
                return false;
            if (item.costAmount > 0) return false;
        }

        return !item.IsDependencyDisabled(previewedSocketId, previewedItemId);
    }

    /// <summary>
    /// The face is refreshed first, whichever spot has changed. The thing itself is touched only if
    /// this spot is purchased, no delayed fill is pending for the changed id, and the change
    /// concerns this spot: no id, its own id, or a dependency that replaced the item.
    /// </summary>
    public void ProcessSocketChanged(string? changedSocketId, bool isStart)
    {
        UpdateVisibleState(false);
        if (SocketManager.Instance.OrNull() is not { } manager || manager.HasDelayedSocketFilledState(changedSocketId)) return;
        if (ProtoSocketData?.InState(ProtoSocket.ESocketState.Purchased, false) != true) return;
        // Comes before UpdateSocketItem, since it may change the item which that one then shows.
        var isReplaced = UpdateItemOnDependency(changedSocketId);
        if ((string.IsNullOrEmpty(changedSocketId) || changedSocketId == SocketId || isReplaced) && anchor.Exists()) UpdateSocketItem(isStart);
    }

    /// <summary>Does what stands here no longer go with what has changed elsewhere?</summary>
    public bool RequiresItemDependencyRemoval(string? changedSocketId, string changedItemId, bool isPreview)
    {
        if (!SocketManager.Instance.Exists() || ProtoSocketData is not { } socket) return false;
        var item = isPreview && IsPreviewing ? PreviewSocketItem : socket.SocketItem;
        // Only an item that depends on the changed spot, or was made for it, can be affected.
        if (item == null || !item.IsDependentOnSocket(changedSocketId ?? "") && item.socketId != changedSocketId) return false;
        // A preview is tested against the item looked at elsewhere; otherwise the item placed here
        // is tested against what is really placed.
        return isPreview ? item.IsDependencyDisabled(changedSocketId, changedItemId) : socket.SocketItem?.IsDependencyDisabled("", "") == true;
    }

    /// <summary>The best of the things that go with it.</summary>
    public ProtoSocketItem? GetNewItemOnDependency(string? changedSocketId, string changedItemId, bool isPreview, bool alsoMadeForIt)
    {
        if (!SocketManager.Instance.Exists()) return null;
        // Null when the spot has no list or nothing in it fits; among those that fit, the highest
        // sortKey wins.
        return ProtoSocketData?.SocketItemsList?.Where(item =>
            (item.IsDependentOnSocket(changedSocketId ?? "") || alsoMadeForIt && item.socketId == changedSocketId)
                && (isPreview ? IsSocketItemAvailable(item, changedSocketId ?? "", changedItemId) : IsSocketItemAvailable(item)))
            .MaxBy(static item => item.sortKey);
    }

    /// <summary>True when the thing was replaced or taken away.</summary>
    public bool UpdateItemOnDependency(string? changedSocketId)
    {
        if (ProtoSocketData is not { } socket || string.IsNullOrEmpty(changedSocketId) || SocketManager.Instance.OrNull() is not { } manager) return false;
        // Asked before the removal, because afterwards there is no item left to judge.
        var isRemoved = RequiresItemDependencyRemoval(changedSocketId, "", false);
        if (isRemoved) manager.RemoveSocketDataItem(socket);
        // Nothing new is sought while an item remains. If none is found, the result still tells
        // whether the old one was taken away.
        if (socket.SocketItem != null || GetNewItemOnDependency(changedSocketId, "", false, isRemoved) is not { } item) return isRemoved;
        const string reason = "SocketItemDependencyGrant";
        if (!SocketManager.IsSocketItemOwned(item.id)) manager.GrantSocketItem(item.id, SocketManager.KeystoneReason.Default, reason);
        // The change event is skipped because ProcessSocketChanged redraws the spot itself when
        // this returns true.
        manager.SetSocketDataItem(socket, item.id, reason, skipSocketChangeEvent: true);
        return true;
    }

    public void UpdateSocketItem(bool isStart)
    {
        if (ProtoSocketData is not { } socket) return;
        if (socket.SocketItem != null || _useDummySocketItem)
        {
            if (!isStart) SocketItemJustPlaced = socket.SocketItem;
            SpawnSocketItem(isStart, false);
            return;
        }

        SocketItemJustPlaced = null;
        // Forgotten along with the thing, or putting the same one back would look like no change
        // and spawn nothing.
        _spawnedTemplate = "";
        Clear(anchor);
        SetDefaultAccentsActive(false);
    }

    /// <summary>Puts the thing here, and unless the room is only being built, celebrates it.</summary>
    public void SpawnSocketItem(bool isStart, bool isForced)
    {
        if (ProtoSocketData is not { SocketItem: { } item } socket)
        {
            SpawnDummy(isStart);
            return;
        }

        var path = SocketItemTemplates.Folder + item.itemTemplateName;
        // The same thing is kept unless forced: only view models not yet initialized are set up,
        // and nothing is celebrated.
        if (!isForced && _spawnedTemplate == path)
        {
            InitializeCustomSpotViewModels();
            return;
        }

        // Loaded before anything is cleared, so a missing asset leaves the old thing standing.
        if (JXAssetManager.LoadPrefab(path) is not { } template)
        {
            JXCrashReportingManager.LeaveBreadcrumb($"ERROR !!!! OnSocketChanged() Fix needed missing Asset {item.itemTemplateName}");
            return;
        }

        Clear(anchor);
        if (!isStart) SpawnPreviewChildren(socket);
        _spawnedTemplate = path;
        var thing = template.Copy(anchor);
        SpawnAccents(thing);
        InitializeCustomSpotViewModels();
        Get<WaypointAnimatorOverride>()?.Apply(thing.Get<WaypointAnimatorOverride>());
        if (!isStart)
        {
            // ShowPlaced needs the preview anchor, so InitializeAnchors must have run before a
            // thing is placed in a standing room.
            ShowPlaced();
            var center = AccentAnchor.OrNull()?.Position ?? Object.Position;
            ActivateAccents(thing, center);
            // SpawnAccents tells where the accents to play are: under AccentAnchor if the thing
            // brings its own for this spot, otherwise in the default container.
            if (SpawnAccents(thing).OrNull() is { } accents) ActivateAccents(accents, center);
            OnFanfare?.Invoke(this);
        }
    }

    /// <summary>The object whose accents belong to the thing.</summary>
    public SceneObject? SpawnAccents(SceneObject? thing)
    {
        if (!thing.Exists() || !AccentAnchor.Exists())
        {
            JXCrashReportingManager.LeaveBreadcrumb("SpawnAccents with null gameObject or AccentAnchor");
            return null;
        }

        Clear(AccentAnchor);
        var own = thing.Get<AccentList>()?.GetPrefabForSocket(SocketId);
        own?.Copy(AccentAnchor);
        // The default accents and the thing's own exclude each other.
        SetDefaultAccentsActive(own == null);
        return own == null ? DefaultAccentContainer : AccentAnchor;
    }

    public void ActivateAccents(SceneObject thing, Vector3 center)
    {
        // Accents marked PlayOnDisable are left out here; the others share one centre and one
        // delay.
        foreach (var accent in thing.AllBelow<SocketAccent>())
            if (!accent.PlayOnDisable) accent.Spawn(center, accentDelayTimeSeconds, this);
    }

    public void InitializeCustomSpotViewModels()
    {
        // May be called again after each spawn, since models already initialized are passed over.
        foreach (var model in Object.AllBelow<CustomSpotViewModel>(true))
            if (!model.IsInitialized) model.Initialize(this, [ProtoSocketData]);
    }

    /// <summary>A spot that is the player's, but empty, gets the best thing that he can put there.</summary>
    public void AttachMissingSocketItem()
    {
        if (SocketManager.Instance.OrNull() is not { } manager
            || !GameProgressManager.Instance.Exists()
            || ProtoSocketData is not { SocketItemsList: { } designs } socket
            || !socket.InState(ProtoSocket.ESocketState.Purchased, false)) return;
        if (socket.SocketItem is { } placed)
        {
            // The placed item stays if it is a keystone item or belongs to this spot, and no
            // dependency rules it out. Otherwise it is removed and the search below finds another.
            if ((placed.keystoneItem || placed.socketId == SocketId) && !placed.IsDependencyDisabled("", "")) return;
            manager.RemoveSocketDataItem(socket);
        }

        // An item that IsSocketItemGTLEItem picks out must be owned already, so it is not granted
        // for nothing below.
        var available = designs.Where(item =>
            IsSocketItemAvailable(item) && (!GoldenTicketManager.IsSocketItemGTLEItem(item.id) || SocketManager.IsSocketItemOwned(item.id)));
        // A keystone spot takes the first owned item in list order, whatever its sortKey. With
        // keys 3, 7 and 5, of which only 3 is owned, it gets 3; another spot gets 7 if all are
        // available.
        var chosen = socket.keystoneSocket ? available.FirstOrDefault(static item => SocketManager.IsSocketItemOwned(item.id)) : null;
        chosen ??= available.MaxBy(static item => item.sortKey);
        if (chosen == null) return;
        // An item chosen without being owned has passed the test for free ones, and is granted
        // before it is placed.
        if (!SocketManager.IsSocketItemOwned(chosen.id)) manager.GrantSocketItem(chosen.id, SocketManager.KeystoneReason.Default, "SocketItemOnLoadGrant");
        manager.SetSocketDataItem(socket, chosen.id, skipFtue: true);
        // Whoever left before he had chosen misses nothing of the story.
        if (manager.GetSocketProgressionFtue(socket, false, out _)) TalksToCome.AddAllOf(socket);
    }

    private static void Clear(SceneObject? place)
    {
        if (!place.Exists()) return;
        // Runs backwards, so a child that leaves the list when destroyed doesn't shift those still
        // to come.
        for (var i = place.Children.Count - 1; i >= 0; i--) place.Children[i].Destroy();
    }

    private void SpawnDummy(bool isStart)
    {
        // Without the dummy flag a spot that has no item does nothing here.
        if (!_useDummySocketItem) return;
        SetDefaultAccentsActive(true);
        InitializeCustomSpotViewModels();
        if (!isStart && DefaultAccentContainer.Exists()) ActivateAccents(DefaultAccentContainer, AccentAnchor.OrNull()?.Position ?? Object.Position);
    }

    private void SpawnPreviewChildren(ProtoSocket socket)
    {
        foreach (var id in socket.previewChildSockets ?? [])
        {
            // The child is forced, so it is built anew even if its template hasn't changed, and it
            // spawns its own preview children in turn. A missing child is only logged.
            if (SocketManager.Instance.OrNull()?.GetSocketObjectById(id).OrNull() is { } child) child.SpawnSocketItem(false, true);
            else JXCrashReportingManager.LeaveBreadcrumb($"Failed to find socket object preview child. Socket: {SocketId}, PreviewChild: {id}");
        }
    }

    private void InitializeAnchors()
    {
        // The other anchors are placed relative to this one, so without it none are made.
        if (!anchor.Exists()) return;
        previewAnchor = AddBeside(previewAnchor, nameof(previewAnchor));
        AccentAnchor = AddBeside(AccentAnchor, "accentAnchor");
        PredebrisAnchor = AddBeside(PredebrisAnchor, "predebrisAnchor");
    }

    /// <summary>
    /// An anchor that exists is kept untouched; only a new one takes over position, rotation, scale
    /// and layer.
    /// </summary>
    private SceneObject AddBeside(SceneObject? place, string name) => place.OrNull() ?? new SceneObject(name, anchor!.Parent)
    {
        LocalPosition = anchor.LocalPosition, LocalRotation = anchor.LocalRotation, LocalScale = anchor.LocalScale, Layer = anchor.Layer,
    };
}
