/// <summary>A few stars that burst from something good.</summary>
public static class RewardSparks
{
    private const float Life = .8f;

    public static void Burst(SceneObject where, int count = 14)
    {
        var sparks = where.AddChild("Sparks").Add<ParticleSystem>(static p =>
        {
            p.Picture = PictureAtlas.Find("star");
            (p.Lifetime, p.Speed, p.Size, p.Drag, p.Gravity) = (new(Life / 2, Life), new(160, 320), new(16, 30), 2, new(0, -260));
            (p.Spin, p.Turn, p.SizeOverLife, p.Duration) = (new(-240, 240), new(0, 360), new((0, 1), (1, 0)), .1f);
        });
        sparks.Bursts.Add(new(0, count));
        (where.GetAbove<Panel>())?.Include(sparks);
        sparks.Object.DestroyAfter(Life + .2f);
    }
}
