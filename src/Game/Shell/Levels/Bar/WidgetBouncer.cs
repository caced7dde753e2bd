using System.Collections;

/// <summary>Lets something bob up and down above its shadow, which is smaller the higher it is.</summary>
public class WidgetBouncer : Component
{
    /// <summary>Ways up or down in a second.</summary>
    public float BounceSpeed = 1;

    public Vector3 UpperDeviation;
    public Vector3 LowerDeviation;
    public float MaxScale = 1;
    public float MinScale = 1;
    public SceneObject? SpriteTransform;
    public SceneObject? ShadowTransform;

    private bool bounceEnabled;
    private Vector3 originalPosition;
    private Vector3 originalScale = Vector3.One;

    public void StartBounce()
    {
        if (bounceEnabled) return;
        if (SpriteTransform.Exists()) originalPosition = SpriteTransform.LocalPosition;
        if (ShadowTransform.Exists()) originalScale = ShadowTransform.LocalScale;
        if (!SpriteTransform.Exists() && !ShadowTransform.Exists()) return;
        bounceEnabled = true;
        StartRoutine(BounceWithShadowScale());
    }

    public void StopBounce()
    {
        if (!bounceEnabled) return;
        bounceEnabled = false;
        if (SpriteTransform.Exists()) SpriteTransform.LocalPosition = originalPosition;
        if (ShadowTransform.Exists()) ShadowTransform.LocalScale = originalScale;
    }

    private IEnumerator BounceWithShadowScale()
    {
        var (lowest, highest) = (originalPosition + LowerDeviation, originalPosition + UpperDeviation);
        var (smallest, largest) = (originalScale * MinScale, originalScale * MaxScale);
        var time = 0f;
        while (bounceEnabled)
        {
            time += StageClock.Delta;
            var way = Math.Clamp(time * BounceSpeed, 0, 1);
            way *= way * (3 - 2 * way);
            if (SpriteTransform.Exists()) SpriteTransform.LocalPosition = Vector3.Lerp(lowest, highest, way);
            if (ShadowTransform.Exists()) ShadowTransform.LocalScale = Vector3.Lerp(largest, smallest, way);
            if (way >= 1)
            {
                (lowest, highest) = (highest, lowest);
                (smallest, largest) = (largest, smallest);
                time = 0;
            }

            yield return null;
        }
    }
}
