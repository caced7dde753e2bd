/*
 * Reads curtain groups and marked cells from the level script, checks them, and lays the curtains
 * over the pieces of the board. Parse fills CurtainInfo, from which RackCurtainManager makes its
 * own copies for drawing, and CurtainsToPlace, which PostSetupRack works through once the pieces
 * to be hidden are there. LateSetupRack adds to the goals what the curtains may still bring, and
 * so needs the manager to be initialised. FindFaults reads the groups from the script again and
 * reports what doesn't fit together.
 */
using System.Globalization;

namespace CoreRack;

/// <summary>Curtains over cells. What is behind them stood there before, or is drawn from the groups of the level.</summary>
public sealed class RackFeatureCurtains(RackDef rackDef) : RackFeature(rackDef)
{
    /// <summary>What may be behind a curtain: each piece with its weight and how often it may come, 0 for always.</summary>
    public sealed record RackDefCurtain
    {
        public int[] Colors = [];
        public string[] Pieces = [];
        public int[] Weights = [];
        public int[] MaxValues = [];
        public int Chance;
    }

    private const int WholeWeight = 100;

    /// <summary>What comes out and counts for a goal.</summary>
    private static readonly Dictionary<RackCurtainManager.RevealType, RackWinLose.EndCondition> _goals = new()
    {
        [RackCurtainManager.RevealType.Frost] = RackWinLose.EndCondition.Ice,
        [RackCurtainManager.RevealType.Torch] = RackWinLose.EndCondition.Torch,
        [RackCurtainManager.RevealType.Sludge] = RackWinLose.EndCondition.Sludge,
    };

    /// <summary>
    /// The number is a place in CurtainInfo, or PREDEFINED_TEMPLATE for a cell marked x.
    /// </summary>
    private readonly List<(Vector2 Cell, int Template)> CurtainsToPlace = [];

    /// <summary>The first one is there for curtains that name no other.</summary>
    public List<RackDefCurtain> CurtainInfo { get; } = [];

    public override bool IsEnabled => CurtainInfo.Count > 0 || CurtainsToPlace.Count > 0;

    /// <summary>The curtains in view behind which something is frozen.</summary>
    public int FrostCount => rack.OrNull()?.PanelPieceList
        .Count(static piece => piece is RackPieceCurtain { IsVisibleFruit: true } curtain && curtain.GetUnderlyingPieceInfo() is { FrostCountToAdd: > 0 }) ?? 0;

    public override void Parse(RackScript script)
    {
        foreach (var name in script.Env.GetFields("curtain"))
            if (script.Env.GetGroup($"curtain.{name}") is { } group) CurtainInfo.Add(ReadGroup(group));
        // Puts an entry with chance 0 at place 0, so that mark 1 means the first group read. It is
        // never drawn by chance. Without groups the list stays empty, which IsEnabled relies on.
        if (CurtainInfo.Count > 0) CurtainInfo.Insert(0, new RackDefCurtain { Colors = [0], Pieces = [""], Weights = [0], MaxValues = [0] });
        foreach (var (sign, cell) in script.GetMarks("curtains", "x" + RackScript.OneToNine))
            CurtainsToPlace.Add((cell, sign == 'x' ? RackPieceCurtain.PREDEFINED_TEMPLATE : sign - '0'));
    }

    public override IEnumerable<LevelFault> FindFaults(RackScript script)
    {
        foreach (var template in CurtainsToPlace.Select(static curtain => curtain.Template).Distinct())
            if (template != RackPieceCurtain.PREDEFINED_TEMPLATE && template >= CurtainInfo.Count)
                yield return new LevelFault("curtains", $"what stands behind curtain {template}? Write curtain.{template}. ...");
        foreach (var name in script.Env.GetFields("curtain"))
        {
            if (script.Env.GetGroup($"curtain.{name}") is not { } text) continue;
            var group = ReadGroup(text);
            // Draws run against 100, so weights beyond that would push later pieces out of reach.
            if (group.Weights.Sum() > WholeWeight) yield return new LevelFault($"curtain.{name}.weights", $"weights of a curtain are parts of {WholeWeight}");
            if (group.Weights.Length != group.Pieces.Length || group.MaxValues.Length != group.Pieces.Length)
                yield return LevelFault.ForMaker($"curtain.{name}.pieces", "each piece wants its weight, and in max how often it may come (0: always)");
            // Only the name before the first colon tells the kind; the index is kept to find the
            // matching maximum.
            foreach (var (index, piece) in group.Pieces.Select(static piece => piece.Split(':')[0]).Index())
            {
                var type = RackCurtainManager.GetRevealTypeEnumFromString(piece);
                // A goal without a number of its own gets its total from the maxima, and an
                // endless piece adds 0 there. A missing maximum is treated as 0 as well.
                if (_goals.TryGetValue(type, out var goal)
                    && _rackDef.WinLose.FindWinCondition(goal) is { _value: < 1 }
                    && group.MaxValues.ElementAtOrDefault(index) == 0)
                    yield return LevelFault.ForMaker($"curtain.{name}.pieces", $"curtains bring {piece} without end, so say how many: win = {goal} 5");
                // Unknown names are read as Common, so a Common that wasn't written as such is a
                // misspelling.
                if (piece is not ("" or "common") && type == RackCurtainManager.RevealType.Common)
                    yield return LevelFault.ForMaker($"curtain.{name}.pieces", $"nothing behind a curtain is called \"{piece}\"");
            }
        }
    }

    /// <summary>What comes from behind them may count for goals.</summary>
    public static bool AreIn(RackScript script) => script.Env.GetFields("curtain").Any();

    /// <summary>Goals count what may still come out.</summary>
    public override void LateSetupRack(Rack rack)
    {
        if (!rack.CurtainManager.Exists()) return;
        // Frost with a maximum of 5 in one group and 2 in another raises the ice goal by 7. Goals
        // the level doesn't have are skipped.
        foreach (var (type, goal) in _goals)
            if (_rackDef.WinLose.GetEndCondition(goal) is { } condition) condition.Total += rack.CurtainManager.GetValueToAdd(type);
    }

    public override void PostSetupRack(Rack rack)
    {
        var color = rack.ColorSet.GetFoodIndex(RackPieceCurtain.TYPE_STRING, true);
        // A cell that is empty, or whose piece can't be hidden, gets no curtain. The template
        // number goes in where other pieces have their level.
        foreach (var (cell, template) in CurtainsToPlace)
            if (rack.GetPiece(cell) is { } hidden && CanHide(hidden))
                rack.MakeRackPiece(cell, null, "", template, true, RackPiece.SpecialType.Curtain, color, 0);
    }

    /// <summary>A curtain falls, and makes anew what it hides: not what belongs to other cells or was described for this one.</summary>
    private static bool CanHide(RackPiece piece) =>
        piece is { IsPartOfLarger: false, IsPieceRainbowSwirl: false, isRackPieceElectricPost: false, isPiecePot: false, isPieceTwister: false };

    private static RackDefCurtain ReadGroup(Env group)
    {
        // Weights are read first because they decide about the maxima: without weights there are
        // none, and with weights but no max there is a single 0. That fits a group of one piece; a
        // longer one must write its own max, or the lengths differ and the group isn't usable.
        var weights = ReadList(group, "weights");
        return new RackDefCurtain
        {
            Colors = [.. ReadList(group, "colors").Select(static code => code == "" ? 0 : RackColorSet.ConvertFruitCodeToIndex(code[0]))],
            Pieces = group.Get("pieces") is { Length: > 0 } pieces ? pieces.Split(',') : [],
            Weights = [.. weights.Select(ReadNumber)],
            MaxValues = weights.Length == 0 ? [] : ReadList(group, "max") is { Length: > 0 } most ? [.. most.Select(ReadNumber)] : [0],
            Chance = group.GetInt("chance"),
        };
    }

    /// <summary>
    /// A missing or empty field gives an empty list, where Split alone would give one empty text
    /// and so a length of 1.
    /// </summary>
    private static string[] ReadList(Env group, string key) => group.Get(key) is { Length: > 0 } text ? text.Split(',', StringSplitOptions.TrimEntries) : [];

    /// <summary>
    /// Text that is no whole number counts as 0: no weight in the weights, no limit in max.
    /// </summary>
    private static int ReadNumber(string text) => int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var number) ? number : 0;
}
