/// <summary>Waves now and then, and looks about itself between.</summary>
internal sealed class TitleFigure : Component
{
    private Puppet? Puppet => Get<FigureWidget>()?.Puppet ?? Get<FigureRenderer>()?.Puppet;

    /// <summary>The player goes into the game.</summary>
    public void Cheer() => Puppet?.Play("cheer");

    protected override void OnFirstRun() => Act();

    private void Act()
    {
        if (Puppet is not { } puppet) return;
        puppet.Play(puppet.Move == "idle" ? "wave" : "idle");
        CallLater(puppet.Move == "idle" ? 4 + Random.Shared.NextSingle() * 4 : 2.4f, Act);
    }
}
