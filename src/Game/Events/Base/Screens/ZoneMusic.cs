/// <summary>An event's sheet has its own music at home, as long as it is open.</summary>
public sealed class ZoneMusic : Component
{
    public string Zone = "";

    private bool _plays;

    protected override void OnFirstRun()
    {
        _plays = Zone != "" && GlobalHelper.IsInRoomState();
        if (_plays) GameSounds.OverrideZoneMusic(Zone);
    }

    protected override void OnDestroyed()
    {
        if (_plays) GameSounds.ReleaseZoneMusicOverride(true);
    }
}
