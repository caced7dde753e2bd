/// <summary>
/// What a zone is known by: the plan of the house shows it, and the camera flies to it. No room of this game has one yet: a spot takes its place.
/// </summary>
public sealed class ZoneTrophy : Component
{
    public int zoneNumber = -1;

    /// <summary>Where the camera looks, beside it.</summary>
    public Vector3 offset;

    private static Dictionary<int, ZoneTrophy> _all = [];

    /// <summary>The last one that came.</summary>
    public static ZoneTrophy? Of(int zoneNumber) => _all.GetValueOrDefault(zoneNumber).OrNull();

    protected override void OnCreated() => _all[zoneNumber] = this;
}
