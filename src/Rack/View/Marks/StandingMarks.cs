namespace CoreRack;

/// <summary>What hangs below it is seen only while the board stands, not while its tiles fly in or out.</summary>
public sealed class StandingMarks : RackPart
{
    public static SceneObject? MakeRoot(Rack rack, string name) => rack.RackView.OrNull()?._root.OrNull()?.AddChild(name).Add<StandingMarks>().Object;

    protected override void OnCreated()
    {
        Notifications.RackTransitionInCompleted += Show;
        Notifications.RackTransitionOutStarted += Hide;
        if (rack.RackView.OrNull() is { HasRackIntro: true }) Hide();
    }

    protected override void OnDestroyed()
    {
        Notifications.RackTransitionInCompleted -= Show;
        Notifications.RackTransitionOutStarted -= Hide;
        base.OnDestroyed();
    }

    private void Show() => Object.IsActive = true;

    private void Hide() => Object.IsActive = false;
}
