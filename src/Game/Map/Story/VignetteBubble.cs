using static Stage.Ui;

/// <summary>What Marzel has to tell about the region that the map shows.</summary>
public sealed class VignetteBubble : Component
{
    private static VignetteBubble? _current;

    public static bool IsOpen => _current.Exists();

    public static void Open(string fictionLocKey)
    {
        var besideHim = World.Get<LevelStones>().OrNull()?.Mouth; // moves with the land
        var place = besideHim.OrNull() ?? JXUIManager.Instance.OrNull()?.CurrentHud;
        if (fictionLocKey == "" || IsOpen || !place.Exists()) return;
        Templates.Build("VignetteBubble", bubble =>
        {
            _current = bubble.Add<VignetteBubble>();
            if (!besideHim.Exists()) bubble.Add<ScreenCorner>(static at => at.Offset = new(540, 330)); // beside his head
            Speech(QLoc.T2("Regions", fictionLocKey), 380, .08f).Build(bubble);
            bubble.Add<Animator>(static animator =>
                animator.Table = new(new AnimatorState("Coming", new Clip("Coming", .3f).Between(Ease.OutBack).Scale("Frame", (0, .3f), (.3f, 1)))));
        }, place);
    }

    public static void Close()
    {
        _current.OrNull()?.Object.Destroy();
        _current = null;
    }

    public static void Toggle(string fictionLocKey)
    {
        if (IsOpen) Close();
        else Open(fictionLocKey);
    }

    protected override void OnCreated() => GameNotifications.TransitionActive += Close;

    protected override void OnDestroyed() => GameNotifications.TransitionActive -= Close;
}
