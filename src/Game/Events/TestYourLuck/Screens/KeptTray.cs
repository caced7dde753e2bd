using static Stage.Ui;

/// <summary>What the player has found and not yet lost.</summary>
public sealed class KeptTray : Component
{
    private const float PlaceSize = 58;

    private readonly SceneObject[] _places = new SceneObject[TestYourLuckContext.NUMBER_OF_SLOTS];

    public static Element Layout()
    {
        var tray = Icon("kept-tray").Shape(static box => (box.FixedWidth, box.FixedHeight) = (620, 92)).Named("Tray");
        for (var i = 0; i < TestYourLuckContext.NUMBER_OF_SLOTS; i++)
            tray = tray.Over(.5f + (i - 2.5f) * .145f, .52f, Icon("kept-place", PlaceSize).Named($"Place{i}"));
        return tray.Add<KeptTray>();
    }

    public SceneObject PlaceOf(int slot) => _places[slot];

    /// <summary>Where the things lie, in their order.</summary>
    public IReadOnlyList<SceneObject> Show(IReadOnlyList<GameReward> rewards)
    {
        var things = new List<SceneObject>();
        for (var i = 0; i < _places.Length; i++)
        {
            _places[i].DestroyChildren();
            if (i >= rewards.Count) continue;
            var thing = RewardCards.Picture(rewards[i], 54)
                .Named("Thing")
                .Over(.86f, .92f, Chip("white", rewards[i].GetAmountOrDurationText(), "", 22))
                .Build(_places[i]);
            things.Add(thing);
        }

        return things;
    }

    protected override void OnCreated()
    {
        for (var i = 0; i < _places.Length; i++) _places[i] = Object.Find($"Place{i}")!;
    }
}
