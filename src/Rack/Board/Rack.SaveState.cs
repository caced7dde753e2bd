/*
 * Turns a running board into nested maps and back, and builds undo from the two. Serialize gives
 * each part its own map through Written; Deserialize reads them back in an order that matters,
 * then notifies listeners once the state is in place. GetUndo takes its snapshot when called and
 * hands back an action that replays it.
 */
using System.Collections;
using Orvane.Core.Util;

namespace CoreRack;

/// <summary>The state of a running board as a map, to come back to or to compare with.</summary>
public partial class Rack
{
    /// <summary>Its pieces come back as they were: nothing is drawn for them anew.</summary>
    public bool IsRestoring { get; private set; }

    /// <summary>
    /// Dictionary.Add throws on a key that is already there, so the map passed in must not hold
    /// these keys yet.
    /// </summary>
    public void Serialize(Dictionary<string, object?> dict)
    {
        if (_levelLoadParams?._level?.Region is { } region) dict.Add("Region", LevelCatalog.GetRegionIndex(region, false));
        dict.Add("LevelName", RackDef.LevelName);
        dict.Add("Moves", _moves);
        dict.Add("EndOfTurnCount", EndOfTurnCount);
        if (RackDef.tornadoFruitChance > 0) dict.Add("Countdowns", RackDef.tornadoPiecesCount);
        dict.Add("Random", Written(_rand.Serialize));
        dict.Add("Score", Written(_score.Serialize));
        dict.Add("RackWinLose", Written(WinLose.Serialize));
        dict.Add("PieceManager", Written(PieceManager.Serialize));
        dict.Add("RackProgress", Written(Progress.Serialize));
        if (IsInVersusLevel) dict.Add("Tiles", Written(Tiles.Serialize));
        // Without goals this still writes an empty list, since Deserialize asks for the key
        // without a default.
        dict.Add("Targets", (Targets ?? []).Select(target => (object?)Written(target.Serialize)).ToList());
    }

    /// <summary>Restores what changes during play, on a board of the same level, and shows it anew.</summary>
    public void Deserialize(Dictionary<string, object?> dict)
    {
        _moves = OrvaneUtil.GetOrDefault(dict, "Moves", 1);
        EndOfTurnCount = OrvaneUtil.GetOrDefault(dict, "EndOfTurnCount", 0);
        _score.Deserialize(Read(dict, "Score"));
        WinLose.Deserialize(Read(dict, "RackWinLose"));
        // Read before the pieces and written back after them, so the count ends at the saved value
        // whatever restoring the pieces does to it. A map without the key keeps the present count.
        var countdowns = OrvaneUtil.GetOrDefault(dict, "Countdowns", RackDef.tornadoPiecesCount);
        IsRestoring = true;
        try { PieceManager.Deserialize(Read(dict, "PieceManager")); }
        finally { IsRestoring = false; }

        RackDef.tornadoPiecesCount = countdowns;
        Progress.Deserialize(Read(dict, "RackProgress"));
        if (IsInVersusLevel && dict.ContainsKey("Tiles")) Tiles.Deserialize(Read(dict, "Tiles"));
        foreach (var entry in OrvaneUtil.GetOrThrow<IList>(dict, "Targets")) RestoreTarget((Dictionary<string, object?>)entry!);
        // Comes after the parts are restored, so chance drawn while they load can't shift the
        // saved sequence.
        _rand.Deserialize(Read(dict, "Random"));
        RefreshSeekerSort();

        Notifications.RaiseFruitFlyFinished(-1, null);
        Notifications.RaisePointsChanged(_score.Points, true);
        Notifications.RaiseMovesChanged(WinLose.GetMovesRemaining());
        foreach (var condition in WinLose.AllConditions) Notifications.RaiseEndConditionChanged(condition);
    }

    /// <summary>What takes the board back to this moment, as often as it is called.</summary>
    public Action GetUndo()
    {
        // All three are taken now, not when the action runs. The same map is read at each undo, so
        // nothing that Deserialize reaches may change it.
        var (board, colors, score) = (Written(Serialize), Progress.ColorList.GetRackColorListUndoRedo(), _score.GetRackScoreUndoRedo());
        return () =>
        {
            // Colours and score go first, so Deserialize has the last word and its notifications
            // report the final points.
            colors();
            score();
            Deserialize(board);
        };
    }

    public void SerializeRandom(Dictionary<string, object?> dict) => _rand.Serialize(dict);

    /// <summary>
    /// A fresh map for each part keeps equal keys in different parts from clashing.
    /// </summary>
    private static Dictionary<string, object?> Written(Action<Dictionary<string, object?>> write)
    {
        var written = new Dictionary<string, object?>();
        write(written);
        return written;
    }

    private static Dictionary<string, object?> Read(Dictionary<string, object?> dict, string key) =>
        OrvaneUtil.GetOrThrow<Dictionary<string, object?>>(dict, key);

    private void RestoreTarget(Dictionary<string, object?> saved)
    {
        var name = OrvaneUtil.GetOrThrow<string>(saved, "AvatarName");
        var foodIndex = OrvaneUtil.GetOrDefault(saved, "FoodIndex", -1);
        var keyId = OrvaneUtil.GetOrDefault(saved, "KeyId", "");
        // Name and food index narrow the choice before the key decides. With two alike goals keyed
        // "a" and "b", a saved "b" finds the second, while an unknown "c" falls back to the first.
        // An entry with no goal alike is dropped.
        var alike = (Targets ?? []).Where(target => target.AvatarName == name && target.FoodIndex == foodIndex).ToList();
        // Two goals may look alike; their keys then tell them apart.
        if ((alike.Find(target => target.KeyId == keyId) ?? alike.FirstOrDefault()) is not { } found) return;
        found.Deserialize(saved);
        Signs.RaiseGoalFed(found);
    }
}
