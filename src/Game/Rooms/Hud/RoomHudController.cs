/// <summary>What lies over a room: what the player owns, the way to the levels, and what the events want to say.</summary>
public partial class RoomHudController : Component
{
    /// <summary>The corners that give way, and whose buttons can be switched off.</summary>
    public SceneObject? TopLeft;

    public SceneObject? TopRight;

    public Animator? GotoGameButtonAnimator;

    /// <summary>On the way to the levels: which one comes next.</summary>
    public Label? CurrLevelLabel;

    /// <summary>What counts something.</summary>
    public List<HUDElement> _hudWidgets = [];

    /// <summary>A dialog can take the place of the way to the levels while it is open.</summary>
    public Action? OnExpandNodeAction { get; set; }

    public static void OnGotoGame() => GameNotifications.RaiseOnGotoGame();
}
