/// <summary>Has a row for each number of tools, and shows the one that an offer fills.</summary>
public sealed class PowerupBundleController : Component
{
    public List<PowerupBundle> bundles = [];

    private PowerupBundle? _currBundle;

    public PowerupBundle? GetCurrentBundle() => _currBundle;

    /// <param name="tools">What could be of no use in this level is taken out.</param>
    public void Setup(List<ProtoPowerup> tools)
    {
        var useful = GamePowerupManager.Instance.OrNull()?.GetInLevelPowerups() ?? [];
        tools.RemoveAll(tool => tool is { levelLoadPowerup: false, interactive: true } && !useful.Contains(tool));
        foreach (var bundle in bundles)
        {
            if (bundle.SpriteHelpers.Count == tools.Count) (_currBundle = bundle).Setup(tools);
            else bundle.Disable();
        }
    }
}
