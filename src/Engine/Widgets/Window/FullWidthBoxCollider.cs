/// <summary>Makes its object's hit area as wide as the screen, once.</summary>
public class FullWidthBoxCollider : Component
{
    protected override void OnCreated()
    {
        if (Object.Get<HitArea>() is { } hits)
        {
            if (Object.Get<Widget>() is { } widget) widget.SizesHitArea = false;
            hits.Size = hits.Size with { X = UiRoot.ScreenSize.X / Object.LocalScale.X };
            hits.Center = hits.Center with { X = -Object.LocalPosition.X };
        }

        Destroy();
    }
}
