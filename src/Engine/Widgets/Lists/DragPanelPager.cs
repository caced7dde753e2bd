/// <summary>Lets a row that is dragged glide to a page when the finger leaves it.</summary>
public sealed class DragPanelPager : Component, IWidgetEvents
{
    private const float Strength = 13;

    public ScrollView? DragPanel;
    public float pageSize;
    public int page = 1;

    public int getPage() => page;

    public void OnPress(bool isDown)
    {
        if (isDown || !DragPanel.Exists()) return;
        SpringMover.Begin(DragPanel.Object, DragPanel.Object.LocalPosition with { X = -pageSize * page }, Strength);
    }
}
