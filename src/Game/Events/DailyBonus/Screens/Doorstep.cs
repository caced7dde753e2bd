using System.Collections;
using static Stage.Ui;

/// <summary>The step before Marzel's door, in today's weather, and what lies there.</summary>
internal static class Doorstep
{
    private const float LookTime = .9f;

    private static readonly string[] _chests =
        ["chest-monday", "chest-tuesday", "chest-wednesday", "chest-thursday", "chest-friday", "chest-saturday", "chest-sunday"];

    /// <summary>It follows the months, as far as that fits what is seen from the windows, where it is always green.</summary>
    private static string Place =>
        WallClock.LocalNow.Month switch { 3 or 4 => "doorstep-rain", 9 or 10 or 11 => "doorstep-leaves", _ => "doorstep" };

    /// <summary>Nobody is wished a good morning at night.</summary>
    public static string Greeting => WallClock.LocalNow.Hour is >= 4 and < 12 ? "DailyBonus_Today" : "local_notif_text";

    public static Element View(float width, float height, float part, Action<SceneObject> who) => EventView.Layout(Place, width, height, part, who, 1);

    /// <summary>The same beside the words that explain it.</summary>
    public static Element ViewBesideWords() => View(EventAbout.ViewWidth, EventAbout.ViewHeight, .5f, static scene =>
    {
        EventView.Part(scene, "chest-monday", 700, 620, .8f);
        EventView.Figure(scene, "marzel", 500, 694, 290, "cheer");
    });

    /// <param name="day">Of the run, from 0: the last one has the great chest.</param>
    public static string Chest(int day) => _chests[Math.Clamp(day, 0, _chests.Length - 1)];

    /// <summary>What was in the chest or parcel that the player has just opened.</summary>
    public static Element Found(IReadOnlyList<GameReward> rewards) => Row(34,
        [.. rewards.Select(static reward => Row(10, RewardCards.Picture(reward, 50)
            .Over(.5f, .5f, Space(1).Named("From")), Text(reward.GetAmountOrDurationText(), TextStyle.Figure.Sized(26))))]).Named("Found");

    /// <summary>After a look at it, from there to where it is counted.</summary>
    public static IEnumerator Fly(SceneObject sheet, IReadOnlyList<GameReward> rewards)
    {
        sheet.Find("Chest").OrNull()?.Punch(.2f, .4f);
        sheet.Find("Found").OrNull()?.Punch(.15f, .5f);
        SceneObject[] places = [.. sheet.Find("Found").OrNull()?.Children.Select(static thing => thing.Find("From")!) ?? []];
        yield return null; // the new things have their places then
        foreach (var place in places) RewardSparks.Burst(place, 24);
        yield return Wait.Seconds(LookTime);
        yield return RewardFlights.FlyFromOpenSheet(sheet, rewards, places);
    }

    /// <param name="how">"-open", "-missed", or nothing for one that waits.</param>
    public static SceneObject Put(SceneObject step, int day, string how) => EventView.Part(step, Chest(day) + how, 640, 640, .62f);

    /// <summary>A morning of the week, with its chest.</summary>
    /// <param name="rewards">What lies in it, where that is no secret.</param>
    public static Element Day(int day, string name, bool hasIt, bool isNext, bool isMissed, Element? rewards = null, float width = 116)
    {
        var chest = rewards?.Add<Panel>(panel => panel.Alpha = isMissed ? .5f : 1)
            ?? Icon(Chest(day) + (isMissed ? "-missed" : hasIt ? "-open" : ""), 62).With<PictureWidget>(picture => picture.Alpha = hasIt ? .5f : 1);
        return Frame(
            hasIt ? "well" : isNext ? "row-own" : "row",
            8, 8,
            Column(2, Text(name, TextStyle.Note), (hasIt ? chest.Over(.5f, .5f, Icon("stamp", 56)) : chest).Sized(width - 20, 66)))
            .Sized(width, 108)
            .Named($"Day{day + 1}");
    }

    /// <summary>The one that he collects now; after the last one it begins again.</summary>
    public static Element Painting(int number, int pieces, float height) => PaintingView.Layout(PaintingOf(number), pieces, height * 1.5f);

    /// <summary>The newest piece comes to the others.</summary>
    /// <param name="pieces">With it.</param>
    public static IEnumerator AddPiece(SceneObject painting, int number, int pieces, float height) =>
        PaintingView.Add(painting, PaintingOf(number), pieces, height * 1.5f);

    /// <summary>Its picture. Its name and what Marzel says of it are texts under that.</summary>
    public static string PaintingOf(int number)
    {
        var paintings = CollectionsManager.All(CollectionsManager.Paintings);
        return paintings.Count == 0 ? "painting-nap" : paintings[number % paintings.Count].ThumbnailImagePath;
    }
}
