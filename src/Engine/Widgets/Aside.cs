/// <summary>
/// On the paper of what stands beside the one thing that a screen is about. It comes when that has been seen, and stays in the shade until the player turns
/// to it, or it has something new to say.
/// </summary>
public sealed class Aside : Component
{
    private const float FirstLook = .6f;
    private const float Quickness = 7;

    private static readonly Color _shade = new(.93f, .91f, .9f);

    private Widget _paper = null!;
    private float _light;
    private float _since;

    /// <summary>What lies on the paper; it becomes paler, too.</summary>
    public Panel? Content { get; set; }

    /// <summary>How much is left of that in the shade. Small words need most of it.</summary>
    public float Ink { get; set; } = .86f;

    /// <summary>It has something new to say, or is itself what the player looks at.</summary>
    public bool IsMeant { get; set; }

    /// <summary>Until then it isn't there: the screen is still saying what it is about.</summary>
    public float ComesAt { get; set; }

    /// <summary>The player has turned to it. A mouse that only rests where it has opened the screen means nothing.</summary>
    public bool IsLookedAt => (Holds(UiPointer.Hovered) && !UiPointer.IsAtLastClick)
        || Holds(UiPointer.Pressed)
        || (UiKeys.AreUsed && Holds(UiKeys.Selected));

    private bool HasAttention => IsMeant || IsLookedAt;

    /// <summary>The only way to offer something there: the screen has one button that calls, and it stands elsewhere.</summary>
    public static Element Offer(string text, float least, float height, string icon = "") =>
        Ui.Button("white", text, least, height, icon).With<Button>(static button => Shade(button, true));

    /// <summary>A way that stands beside others: its paper is bright only below the mouse, or as long as it is meant.</summary>
    public static void Shade(Button way, bool isShaded) => way.Normal = isShaded ? _shade : Color.White;

    protected override void OnCreated()
    {
        _paper = Get<Widget>()!;
        Content ??= Object.GetOrAdd<Panel>();
    }

    protected override void OnEnabled()
    {
        _since = StageClock.Now;
        (_light, _paper.Alpha) = IsMeant && _since >= ComesAt ? (1, 1) : (0, 0);
        Show();
    }

    protected override void OnFrame()
    {
        var step = MathF.Min(1, Quickness * StageClock.Delta);
        _light += ((HasAttention ? 1 : 0) - _light) * step;
        if (StageClock.Now >= ComesAt && (HasAttention || StageClock.Now > _since + FirstLook)) _paper.Alpha += (1 - _paper.Alpha) * step;
        Show();
    }

    private void Show() => (_paper.Tint, Content!.Alpha) = (Color.Lerp(_shade, Color.White, _light), float.Lerp(Ink, 1, _light));

    private bool Holds(SceneObject? thing) => thing.Exists() && thing.IsBelow(Object);
}
