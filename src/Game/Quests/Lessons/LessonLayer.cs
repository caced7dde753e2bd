/// <summary>
/// A part of a lesson lies above all screens that are open when it is shown, and below those that come later: whoever pauses the game or opens the menu
/// sees that, and finds the lesson as he has left it.
/// </summary>
public sealed class LessonLayer : Component
{
    /// <summary>The screens that aren't dialogs, such as the menu, begin there.</summary>
    private const int BelowMenus = 5;

    private readonly HashSet<JXDialog> _below = [];
    private Panel _panel = null!;
    private bool _isAboveMenu;

    /// <summary>Its depth among the other parts.</summary>
    public int Depth { get; set; }

    private static bool IsMenuOpen => UIStateManager.Instance.OrNull() is { IsScrimShowing: true };

    public static void Add(SceneObject root, int depth)
    {
        root.Add<Panel>(panel => panel.Depth = depth);
        root.Add<LessonLayer>(layer => layer.Depth = depth);
    }

    /// <summary>Something new is shown, above whatever is open now.</summary>
    public void Rise()
    {
        _below.Clear();
        if (JXUIManager.HasLoaded) _below.UnionWith(JXUIManager.Instance!.GetOpenDialogs());
        _isAboveMenu = IsMenuOpen;
        Lay();
    }

    protected override void OnCreated()
    {
        _panel = Get<Panel>()!;
        Rise();
    }

    protected override void OnLateFrame() => Lay();

    private void Lay()
    {
        var place = (Depth - LessonDepths.Dark) / 10; // the parts keep their order
        _panel.Depth = !_isAboveMenu && IsMenuOpen ? BelowMenus + place
            : FirstAbove() is { } dialog ? dialog.Get<Panel>()!.Depth - JXUIManager.DepthOfDialog + 1 + place
            : Depth;
    }

    private JXDialog? FirstAbove()
    {
        if (!JXUIManager.HasLoaded) return null;
        foreach (var dialog in JXUIManager.Instance!.OpenDialogs)
            if (dialog.Exists() && !dialog.IgnoreDepthAdjustment && !_below.Contains(dialog)) return dialog;
        return null;
    }
}
