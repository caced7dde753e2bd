namespace CoreRack;

/// <summary>Orbs, bubbles and missiles that fly over the board.</summary>
[ShownOnBoard]
public sealed class OrbsInFlight : RackPicture
{
    private const float AboveAll = -10.2f;
    private const string Shadow = "RackArt/Effects/SplitterMarker_Fly_Shadow";

    protected override void OnCreated()
    {
        rack.Signs.OrbThrown += Throw;
        rack.Signs.OrbSent += EffectToFruit;
        rack.Signs.ThingShot += Shoot;
        rack.Signs.MissileSent += Fire;
    }

    private void Throw(string template, Vector2 from, Vector2 to, float seconds, bool hasShadow)
    {
        if (Add(template, "flySplitter", new Vector3(from, AboveAll)) is not { } orb) return;
        var flight = orb.Add<EffectProjectile>();
        flight.DestroyObjectAtEnd = true;
        if (!hasShadow) (flight.startingScale, flight.sineMotionFactor) = (.25f, .66f);
        flight.Init(new Vector3(from, 0), new Vector3(to, 0), null, seconds, CoreRackSettings.GetSetting("Orchel_SplitterFly_ProjectileHeight"),
            hasShadow ? Add(Shadow, "Fly_Splitter_Shadow", new Vector3(from, 0)) : null, CoreRackSettings.GetSetting("Orchel_SplitterFly_ShadowScaler"), null);
    }

    private void EffectToFruit(OrbFlight orb) => Object.Add<EffectOrbMissiles>().Initialize(orb);

    private void Shoot(string template, Vector2 from, Vector2 to, float seconds, bool slowsDown)
    {
        if (Add(template, "shot", new Vector3(from, AboveAll)) is not { } shot) return;
        shot.Angle = MathF.Atan2(to.Y - from.Y, to.X - from.X) * 180 / MathF.PI;
        shot.MoveTo(new Vector3(to, AboveAll), seconds).With(slowsDown ? Ease.OutQuad : Ease.Linear);
        shot.DestroyAfter(seconds);
    }

    private void Fire(string template, Vector2 from, Vector2 to, float seconds) =>
        Add(template, "missleSplitter", new Vector3(from, AboveAll))?.Add<EffectMissle>().Init(from, to, seconds, 1);

    private SceneObject? Add(string template, string name, Vector3 place)
    {
        if (JXAssetManager.LoadPrefab(template)?.Copy(Object) is not { } thing) return null;
        (thing.Name, thing.LocalPosition, thing.LocalScale, thing.LocalRotation) = (name, place, Vector3.One, Quaternion.Identity);
        return thing;
    }
}
