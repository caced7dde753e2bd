/// <summary>The player looks at things in their place before he decides.</summary>
public partial class SocketObject
{
    /// <summary>The other spot whose preview began this one, and what is looked at there.</summary>
    private string DependentPreviewSocketId = "";

    /// <summary>
    /// StopPreview leaves this true.
    /// </summary>
    public bool WasPreviewing { get; private set; }

    public ProtoSocketItem? PreviewSocketItem { get; private set; }

    public bool IsPreviewing => PreviewSocketItem != null;

    /// <summary>
    /// A null item is allowed: the placed thing is hidden and the place stays empty, but
    /// IsPreviewing is false.
    /// </summary>
    public void StartPreview(ProtoSocketItem? item)
    {
        // Asked before PreviewSocketItem changes, so that it tells how the spot was before this
        // preview.
        var isFirst = !IsFilledOrPreviewing;
        PreviewSocketItem = item;
        WasPreviewing = true;
        // Without the anchors the item is remembered, but nothing is shown and no event raised.
        if (!anchor.Exists() || !previewAnchor.Exists()) return;
        anchor.IsActive = false;
        previewAnchor.IsActive = true;
        Clear(previewAnchor);
        if (item != null && JXAssetManager.LoadPrefab(SocketItemTemplates.Folder + item.itemTemplateName) is { } template)
        {
            var thing = template.Copy(previewAnchor);
            InitializeCustomSpotViewModels();
            SpawnAccents(thing);
            thing.Get<SocketPreviewHelper>()?.DoPreview(false);
            if (isFirst) thing.GetBelow<ColoredIn>()?.Begin();
        }

        // Comes after PreviewSocketItem is set, because FindVisibleState treats a previewed spot
        // like a filled one.
        UpdateVisibleState(false);
        NotifyPropertyChanged(nameof(IsFilledOrPreviewing));
        SocketManager.Instance.OrNull()?.RaiseSocketPreview(SocketId, item, true);
        // The children get no item, so their places are empty while this one is looked at.
        foreach (var id in ProtoSocketData?.previewChildSockets ?? []) SocketManager.Instance.OrNull()?.GetSocketObjectById(id).OrNull()?.StartPreview(null);
    }

    public void StopPreview(bool noChoiceMade)
    {
        PreviewSocketItem = null;
        if (!anchor.Exists() || !previewAnchor.Exists()) return;
        // What was chosen stays in sight until it is put there for good.
        if (noChoiceMade || SocketManager.Instance.OrNull()?.HasDelayedSocketFilledState(SocketId) != true) ShowPlaced();
        // The preview had replaced the accents with its own, so those of the placed thing are
        // brought back.
        if (noChoiceMade && anchor.Children.Count > 0) SpawnAccents(anchor.Children[0]);
        UpdateVisibleState(false);
        SocketManager.Instance.OrNull()?.RaiseSocketPreview(SocketId, ProtoSocketData?.SocketItem, false);
        foreach (var id in ProtoSocketData?.previewChildSockets ?? [])
            SocketManager.Instance.OrNull()?.GetSocketObjectById(id).OrNull()?.StopPreview(noChoiceMade);
    }

    /// <summary>The thing itself, in place of what was only looked at; the drawing, if there is none.</summary>
    private void ShowPlaced()
    {
        // Both anchors must exist; StopPreview checks that before it calls.
        previewAnchor!.IsActive = false;
        Clear(previewAnchor);
        anchor!.IsActive = true;
        if (anchor.Children.Count == 0) SetPredebrisActive(true);
    }

    /// <summary>What stands here may not go with what is looked at elsewhere.</summary>
    public void OnSocketPreview(string? changedSocketId, ProtoSocketItem? changedItem, bool previewStarted)
    {
        if (changedSocketId == SocketId && !string.IsNullOrEmpty(changedSocketId))
        {
            // The choice made here still waits to be placed, so the default accents stay off until
            // then.
            if (!previewStarted && SocketManager.Instance.OrNull()?.HasDelayedSocketFilledState(SocketId) == true) SetDefaultAccentsActive(false);
        }
        else if (previewStarted)
        {
            if (ProtoSocketData?.CheckActive(false) == true) FollowPreview(changedSocketId, changedItem?.id ?? "");
        }
        else if (IsFollowing(changedSocketId))
        {
            // Forgotten before StopPreview raises its events, so they find the spot no longer
            // following.
            DependentPreviewSocketId = "";
            StopPreview(true);
        }
    }

    /// <summary>
    /// The empty id means that nothing is followed, and it must not match an empty id that comes
    /// in.
    /// </summary>
    private bool IsFollowing(string? changedSocketId) => DependentPreviewSocketId != "" && DependentPreviewSocketId == changedSocketId;

    private void FollowPreview(string? changedSocketId, string changedItemId)
    {
        var item = GetNewItemOnDependency(changedSocketId, changedItemId, true, false);
        // Goes on in two cases: the item here clashes with the one looked at elsewhere, or the
        // spot has no item and one would fit. In the first case the item may be null, and the
        // place is then shown empty.
        if (!RequiresItemDependencyRemoval(changedSocketId, changedItemId, true) && (ProtoSocketData!.SocketItem != null || item == null)) return;
        DependentPreviewSocketId = changedSocketId ?? "";
        StartPreview(item);
    }
}
