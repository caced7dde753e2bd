/// <summary>One of a bubble's two versions: its paper with the words, and the pointer that slides along its edge towards the speaker.</summary>
public sealed class RoomSpeechBubbleVersion : Component
{
    /// <summary>So much of the edge is left free at its ends.</summary>
    private const float Corner = 34;

    public Widget Paper = null!;
    public Label Words = null!;
    public SceneObject Pointer = null!;
    public Panel Panel = null!;

    private readonly UILabelAnimator _writing = new();

    public float Alpha { set => Panel.Alpha = value; }

    public void Write(string text)
    {
        Words.Text = text;
        _writing.StartTextAnimation(this, Words);
    }

    /// <summary>As shares of the screen.</summary>
    public Rect EdgesOn(Camera screen)
    {
        var bounds = Paper.WorldBounds;
        var (least, most) = (screen.WorldToViewport(new(bounds.Min, 0)), screen.WorldToViewport(new(bounds.Right, bounds.Top, 0)));
        return new(least.X, least.Y, most.X - least.X, most.Y - least.Y);
    }

    public void PointAt(SceneObject speaker, Camera screen, bool isSeen)
    {
        Pointer.IsActive = isSeen;
        if (!isSeen || RoomCameraManager.Instance.OrNull()?.MyCamera.OrNull() is not { } room) return;
        var place = Pointer.Parent!.ToLocal(screen.ViewportToWorld(room.WorldToViewport(speaker.Position)));
        var most = MathF.Max(0, Paper.Width / 2 - Corner);
        Pointer.LocalPosition = Pointer.LocalPosition with { X = Math.Clamp(place.X, -most, most) };
    }
}
