/*
 * Makes up the scores of the computer's neighbours for a level, without storing them.
 * GetLeadeboardPos mixes them into the ranked list, and NewUserHighScore looks among them for
 * those just passed. Both rely on getting the same scores each time, which is why the random
 * numbers are seeded with the level's number.
 */
using System.Globalization;

/// <summary>The neighbours have played every level before. How well depends on what its third star asks for, and is the same for everybody.</summary>
public partial class LeaderboardManager
{
    /// <param name="High">From and below how much of the hundred, on most days.</param>
    /// <param name="Otherwise">The same on the others.</param>
    private sealed record Rival(string Lock, string Name, string Picture, (int From, int To) High, (int From, int To) Otherwise);

    /// <summary>
    /// Draws run from 0 to 99, and 0 to 9 make a bad day: ten in a hundred.
    /// </summary>
    private const int BadDays = 9;

    /// <summary>
    /// The order matters: the first gets the full goal, so his ranges are never used, and the
    /// others draw one after another from the same random row. Moving or adding one changes the
    /// scores of those behind.
    /// </summary>
    private static readonly Rival[] _rivals =
    [
        new("npc_leaderboard_marzel_lvl_lock", "chr_marzel", "rival-marzel", default, default),
        new("npc_leaderboard_contraptioneer_lvl_lock", "chr_pipkin_mechanic", "rival-strawick", (71, 91), (51, 71)),
        new("npc_leaderboard_rancher_lvl_lock", "chr_pipkin_farmer", "rival-maneth", (51, 71), (41, 51)),
        new("npc_leaderboard_pipkin_lvl_lock", "chr_pipkin", "rival-ferrick", (41, 51), (21, 41)),
        new("npc_leaderboard_rezizirodod_lvl_lock", "chr_pipkin_female", "rival-lumara", (21, 41), (71, 91)),
    ];

    /// <summary>What a neighbour says who has been passed.</summary>
    public static string WordsOf(LeaderboardPosition rival) =>
        QLoc.T("Dialogs", "Passed_" + Array.Find(_rivals, other => other.Picture == rival.Picture)!.Name);

    private List<LeaderboardPosition> SpawnNPCPositions(string levelString)
    {
        // Only names made of digits pass: "12" does, "-3" and " 12" don't.
        if (!NPCsEnabled
            || !int.TryParse(levelString, NumberStyles.None, CultureInfo.InvariantCulture, out var number)
            || DefinitionOf(levelString) is not { } definition)
            return [];
        var goal = definition.GetStarGoal(2);
        var random = new Random(number);
        var rivals = new List<LeaderboardPosition>();
        var isGoodDay = true;
        foreach (var rival in _rivals)
        {
            var isFirst = rival == _rivals[0];
            if (number >= (int)JXProtoDatabase.GetSetting(rival.Lock))
            {
                var (from, to) = isGoodDay ? rival.High : rival.Otherwise;
                // A share of the goal, rounded up to a full hundred; the upper bound itself is
                // never drawn. With a goal of 12345 and a draw of 75, 925875 / 10000 gives 92.6,
                // then 93, so 9300.
                var score = isFirst ? goal : 100 * (int)MathF.Ceiling(unchecked(goal * random.Next(from, to)) / 10000f);
                rivals.Add(
                    new(1, QLoc.T("Dialogs", rival.Name), rival.Picture, false, score, "", StickerFeatureManager.GetNPCSticker(number, rivals.Count), true));
            }

            // Drawn once, even if the first is still locked, and it holds for all who follow.
            if (isFirst) isGoodDay = random.Next(0, 100) > BadDays;
        }

        return rivals;
    }

    /// <summary>
    /// Tries the cheapest source first. Whatever is found becomes CachedRackDef; a failure leaves
    /// that as it was.
    /// </summary>
    private RackDef? DefinitionOf(string levelName)
    {
        if (CachedRackDef?.LevelName == levelName) return CachedRackDef;
        if (GameSession.Rack.OrNull()?.RackDef is { } played && played.LevelName == levelName) return CachedRackDef = played;
        return DevLoadingManager.GetLevelFromName(levelName) is { } level && LevelNodesBarState.BuildRackDef(level) is { } built ? CachedRackDef = built : null;
    }
}
