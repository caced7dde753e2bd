namespace CoreRack;

/// <summary>Orbs that fly over the board, each with its shadow.</summary>
[ShownOnBoard]
public sealed class OrbsInFlight : RackPicture
{
    private const float AboveAll = -10.2f;
    private const string Shadow = "RackArt/Effects/SplitterMarker_Fly_Shadow";

    protected override void OnCreated() => rack.Signs.OrbThrown += Throw;

    private void Throw(string template, Vector2 from, Vector2 to, float seconds)
    {
        if (Add(template, "flySplitter", new Vector3(from, AboveAll)) is not { } orb) return;
        var flight = orb.Add<EffectProjectile>();
        flight.DestroyObjectAtEnd = true;
        flight.Init(new Vector3(from, 0), new Vector3(to, 0), null, seconds, CoreRackSettings.GetSetting("Orchel_SplitterFly_ProjectileHeight"),
            Add(Shadow, "Fly_Splitter_Shadow", new Vector3(from, 0)), CoreRackSettings.GetSetting("Orchel_SplitterFly_ShadowScaler"), null);
    }

    private SceneObject? Add(string template, string name, Vector3 place)
    {
        if (JXAssetManager.LoadPrefab(template)?.Copy(Object) is not { } thing) return null;
        (thing.Name, thing.LocalPosition, thing.LocalScale, thing.LocalRotation) = (name, place, Vector3.One, Quaternion.Identity);
        return thing;
    }
}
