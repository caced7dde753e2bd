using static Stage.Ui;
using Reward = PostLevelWinRewardCellViewModel.Reward;

/// <summary>How the pickups of a won level fly from their place in the dialog to their purse.</summary>
[TemplateBook]
public static class RewardFlight
{
    private const float Time = .7f;
    private const float PickupSize = 46;

    public static void Register()
    {
        foreach (var picture in (string[])["star", "coin", "sugar", "crown"]) Templates.Add(PathOf(picture), root => Build(root, picture));
    }

    /// <summary>Of anything else.</summary>
    public static Template Pickup(string picture) => new("Pickup", root => Build(root, picture));

    public static DooberParams Create(SceneObject parent, SceneObject from, SceneObject? to, Reward reward, int count) => parent.AddChild("Flight")
        .Add<DooberParams>(flight =>
        {
            flight.PrefabPath = PathOf(reward switch { Reward.SoftCurrency => "star", Reward.Sugar => "sugar", Reward.SquadCrown => "crown", _ => "coin" });
            (flight.StartTarget, flight.EndTarget) = (from, to);
            (flight.NumDoobersToSpawn, flight.DelayBetweenSpawns) = (count, .07f);
            (flight.SpawnPattern, flight.SpawnParam1) = (DooberSpawnPattern.CircleArea, 18);
            flight.Position = new((0, 0), (.12f, .02f), (Time, 1)) { Between = Ease.InOutSine };
            flight.ScaleCurve = new((0, .5f), (.12f, 1.15f), (Time, .7f));
            flight.ControlPoints = [new(.35f, -.5f)];
            (flight.InflightSfx, flight.CollectSfx) = reward switch
            {
                Reward.SoftCurrency => ("sfx_star_fly_01", "sfx_star_pop_01"),
                Reward.Sugar => ("sfx_sugar_fly_01", "sfx_sugar_pop_01"),
                _ => ("", "sfx_coin_pop_01"),
            };
            flight.TriggerNameToSendToEndTarget = "";
        });

    private static void Build(SceneObject root, string picture)
    {
        Icon(picture, PickupSize).Fill(root);
        Sparkle(root);
    }

    /// <summary>Left behind on the way, below the pickups.</summary>
    private static void Sparkle(SceneObject root)
    {
        var tail = root.AddChild("Tail");
        tail.Add<UIVisualEffectRenderQueue>(static order => order.startFromBottom = true);
        tail.Add<ParticleSystem>(static tail =>
        {
            (tail.Picture, tail.StaysInWorld, tail.Lifetime, tail.Size, tail.Speed) =
                (PictureAtlas.Find("Spark"), true, new(.25f, .5f), new(10, 22), new(4, 30));
            (tail.Turn, tail.Shape, tail.ShapeSize, tail.ColorOverLife) = (new(0, 360), EmitterShape.Disc, new(PickupSize / 2), Gradient.Fade(0, .5f));
            (tail.StartColor, tail.OtherColor) = (Color.Hex("FFCF5C"), Color.White);
            tail.Endless(60);
        });
    }

    private static string PathOf(string picture) => "UITemplateFolder/Pickup_" + picture;
}
