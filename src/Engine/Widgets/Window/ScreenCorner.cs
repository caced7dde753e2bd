/// <summary>Keeps its object at a place of the window, whatever its size: (0, 0) is the lower left corner, (1, 1) the upper right.</summary>
public sealed class ScreenCorner : Component
{
    public Vector2 Corner;
    public Vector2 Offset;

    /// <summary>Other languages have longer words: what becomes wider than usual grows into the screen, and its neighbours make room.</summary>
    public static void GrowInwards(SceneObject place, float usual, params SceneObject[] neighbours)
    {
        var corners = neighbours.Prepend(place).Select(static thing => thing.Get<ScreenCorner>()!).ToArray();
        var homes = Array.ConvertAll(corners, static corner => corner.Offset.X);
        place.GetBelow<Box>(true)!.Placed += box => // what it did before, such as where it can be touched, it still does
        {
            var more = MathF.Max(0, box.Size.X - usual) * (corners[0].Corner.X < .5f ? 1 : -1);
            for (var i = 0; i < corners.Length; i++)
            {
                corners[i].Offset.X = homes[i] + (i == 0 ? more / 2 : more);
                corners[i].Place();
            }
        };
    }

    protected override void OnEnabled()
    {
        Screen.Resized += Place;
        Place();
    }

    protected override void OnDisabled() => Screen.Resized -= Place;

    public void Place() => Object.LocalPosition = new((Corner - new Vector2(.5f)) * UiRoot.ScreenSize + Offset, 0);
}
