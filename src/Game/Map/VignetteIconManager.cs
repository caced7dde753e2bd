/// <summary>The picture of the region whose turn it is, on whatever leads there.</summary>
public sealed class VignetteIconManager : Component
{
    private PictureWidget _picture = null!;

    protected override void OnCreated()
    {
        _picture = Get<PictureWidget>()!;
        GameNotifications.MainMenuRefresh += Refresh;
        Refresh("");
    }

    protected override void OnDestroyed() => GameNotifications.MainMenuRefresh -= Refresh;

    /// <summary>One that nobody has painted leaves the picture as it is.</summary>
    private void Refresh(string caller)
    {
        if (GameProgressManager.Instance.OrNull() is { } progress
            && DevLoadingManager.getRegions()?.ElementAtOrDefault(progress.GetLastRegion(true))?.mainMenuIconName is { } icon
            && PictureAtlas.Look(icon) != null) _picture.PictureName = icon;
    }
}
