/// <summary>For large items: a swipe carries the choice further than the finger moved.</summary>
public class JXSnappedBigPanel : JXSnappedPanel
{
    private const float coeff = 2.5f;

    private Vector2 accumulateTouchDelta;
    private Vector2 touchDelta;
    private Vector2 cap;

    public override void PickPoint(Vector3 position)
    {
        if (accumulateTouchDelta != Vector2.Zero && _selected.Exists() && _selected.ToLocal(position) is { X: > -1 and < 1, Y: > -1 and < 1 })
            accumulateTouchDelta = Vector2.Zero;
        touchDelta = Input.Fingers.FirstOrDefault(static finger => finger is { IsDown: true, WasPressed: false })?.Delta ?? Vector2.Zero;
        accumulateTouchDelta = Vector2.Clamp(accumulateTouchDelta + touchDelta * coeff, -cap, cap);
        _selected = Nearest(_selected, item =>
        {
            var place = item.ToLocal(position);
            return (new Vector2(place.X, place.Y) - accumulateTouchDelta).LengthSquared() + place.Z * place.Z;
        });
    }

    protected override void OnCreated() => cap = Screen.Size * .25f;
}
