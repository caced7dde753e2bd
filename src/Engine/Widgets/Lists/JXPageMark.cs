/// <summary>The dot of a page: lit while that page is chosen.</summary>
public class JXPageMark : Component
{
    public SceneObject? OnVisual;
    public SceneObject? OffVisual;
    public SceneObject? TargetPage;
    public SceneObject? SnappedPanel;

    public void OnPageChange(SceneObject? panel, SceneObject page)
    {
        if (OnVisual.Exists()) OnVisual.IsActive = page == TargetPage;
        if (OffVisual.Exists()) OffVisual.IsActive = page != TargetPage;
    }

    protected override void OnFirstRun()
    {
        var chosen = SnappedPanel.Exists() ? SnappedPanel.Get<JXSnappedPanel>()?.SelectedItem : null;
        if (chosen.Exists()) OnPageChange(SnappedPanel, chosen);
        JXEngineNotifications.PanelSnapped += OnPageChange;
    }

    protected override void OnDestroyed() => JXEngineNotifications.PanelSnapped -= OnPageChange;
}
