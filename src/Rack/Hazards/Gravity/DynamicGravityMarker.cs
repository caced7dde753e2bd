namespace CoreRack;

/// <summary>The mark of one cell where drops leave: only its outer borders show.</summary>
public sealed class DynamicGravityMarker : RackBehaviour
{
    public SceneObject? TopBorder;
    public SceneObject? BottomBorder;
    public SceneObject? LeftBorder;
    public SceneObject? RightBorder;

    public void Setup(bool showTop, bool showBottom, bool showLeft, bool showRight)
    {
        Show(TopBorder, showTop);
        Show(BottomBorder, showBottom);
        Show(LeftBorder, showLeft);
        Show(RightBorder, showRight);

        static void Show(SceneObject? border, bool isShown)
        {
            if (border.Exists()) border.IsActive = isShown;
        }
    }
}
