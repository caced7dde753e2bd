/*
 * Draws what each curtain hides from the groups of the level. Init copies the groups and must run
 * before anything is drawn or counted. CreateUnderlyingPieceInfo then chooses a group, a colour
 * and an entry, lets Describe turn the entry into a class name, modifiers or a target, and counts
 * the use. These counts live in the entries and are shared by the whole level, so an entry that
 * has reached its maximum drops out of later draws.
 */
namespace CoreRack;

/// <summary>Decides what is behind each curtain of the level, by the chance of the board.</summary>
public sealed class RackCurtainManager : RackPart
{
    public enum RevealType
    {
        Common = 0,
        HorizontalSplitter = 1,
        VerticalSplitter = 2,
        Plump = 3,
        Barrel = 4,
        PrizedFruit = 5,
        DraggerCrate = 6,
        Paint = 7,
        Seeker = 8,
        Horseshoe = 9,
        Frost = 10,
        Rock = 11,
        RockAdjacent = 12,
        Torch = 13,
        Stompel = 14,
        GrowCrop = 15,
        Sludge = 16,
        Frog = 17,
        Drop = 18,
        Blocker = 19,
        Rover = 20,
    }

    private const int All = 100;

    private RackDef? _rackDef;
    /// <summary>
    /// The sum of the chances of all groups, and the upper bound of the draw between them.
    /// </summary>
    private int _totalChance;

    /// <summary>In the order of the script.</summary>
    public CurtainReveal?[] CurtainReveals { get; private set; } = [];

    /// <summary>
    /// Starts afresh: the entries are made anew, so their uses begin at 0 again. ChoiceRange is a
    /// running sum, which depends on the order of the groups: chances of 0, 30 and 70 give ranges
    /// of 0, 30 and 100.
    /// </summary>
    public void Init(RackDef rackDef)
    {
        _rackDef = rackDef;
        _totalChance = 0;
        CurtainReveals = [.. (rackDef.GetFeature<RackFeatureCurtains>()?.CurtainInfo ?? []).Select(group => new CurtainReveal
        {
            Template = group with { }, // colours leave this game, not the level
            ChoiceRange = _totalChance += group.Chance,
            RevealEntries = [.. group.Pieces.Select(static text => text == "" ? null : RevealEntry.Parse(text))],
        })];
    }

    /// <summary>What the curtain at the cell hides. A template of its own comes before chance; null when the level has none.</summary>
    public RackPieceCurtain.UnderlyingPieceInfo? CreateUnderlyingPieceInfo(int x, int y, RackPieceCurtain? curtain, int templateId)
    {
        if (curtain == null || ChooseTemplateToUse(templateId) is not { } template) return null;
        // Draws go in the order group, colour, entry. Another order would give other pieces from
        // the same run of random numbers.
        var color = ChooseBaseColorIndexToUse(template.Template.Colors);
        var entry = ChooseRevealEntryToUse(template);
        var info = new RackPieceCurtain.UnderlyingPieceInfo
        {
            Position = new Vector2(x, y),
            Level = entry.Level,
            ExtraValue = entry.ExtraValue,
            FoodIndex = color
        };
        Describe(info, entry);
        // Counted when the content is decided, not when the curtain opens, so a maximum also
        // covers what is still hidden.
        entry.Uses++;
        return info;
    }

    /// <summary>How many of a kind may come out in the whole level.</summary>
    public int GetValueToAdd(RevealType type)
    {
        var sum = 0;
        foreach (var reveal in CurtainReveals)
        {
            if (reveal is not { IsUsable: true }) continue;
            // An entry without a limit has a maximum of 0 and so adds nothing to the sum. Groups
            // whose lists don't match are passed over, as they give only plain pieces.
            for (var i = 0; i < reveal.RevealEntries.Length; i++)
                if (reveal.RevealEntries[i]?.RevealType == type) sum += reveal.Template.MaxValues[i];
        }

        return sum;
    }

    public void RemoveColorFromUse(int color)
    {
        // Makes a new array and leaves the old one alone, because the copied group still shares
        // its arrays with the level. When the last colour goes, the group is no longer usable: its
        // curtains then hide a plain piece of a random colour.
        foreach (var reveal in CurtainReveals)
            if (reveal != null) reveal.Template.Colors = [.. reveal.Template.Colors.Where(other => other != color)];
    }

    internal static RevealType GetRevealTypeEnumFromString(string name) => name switch
    {
        "h" => RevealType.HorizontalSplitter,
        "v" => RevealType.VerticalSplitter,
        "plump" => RevealType.Plump,
        "b" => RevealType.Barrel,
        "p" => RevealType.PrizedFruit,
        "d" => RevealType.DraggerCrate,
        "l" => RevealType.Paint,
        "s" => RevealType.Seeker,
        "c" => RevealType.Horseshoe,
        "frost" => RevealType.Frost,
        "rocks" => RevealType.Rock,
        "rocksA" => RevealType.RockAdjacent,
        "torches" => RevealType.Torch,
        "stompels" => RevealType.Stompel,
        "growA" => RevealType.GrowCrop,
        "sludge" => RevealType.Sludge,
        "f" => RevealType.Frog,
        "drop" => RevealType.Drop,
        "blocker" => RevealType.Blocker,
        "rover" => RevealType.Rover,
        _ => RevealType.Common,
    };

    /// <summary>Kinds that are made by their name alone.</summary>
    private static string GetClassName(RevealType type) => type switch
    {
        RevealType.Barrel => "barrel",
        RevealType.PrizedFruit => "prized",
        RevealType.DraggerCrate => "dragger",
        RevealType.Paint => "paint",
        RevealType.Seeker => "seeker",
        RevealType.Horseshoe => "horseshoe",
        RevealType.Rock => "rock",
        RevealType.RockAdjacent => "rockA",
        RevealType.Torch => "torches",
        RevealType.Stompel => "stompel",
        RevealType.GrowCrop => "growA",
        RevealType.Sludge => "sludge",
        RevealType.Frog => "frogs",
        RevealType.Blocker => "blocker",
        RevealType.Rover => "rover",
        _ => "",
    };

    private void Describe(RackPieceCurtain.UnderlyingPieceInfo info, RevealEntry entry)
    {
        // Splitters, plump, frost and drop have no class name; what sets them apart is the
        // modifier, count or target chosen below. Plump and frost take the entry's level as their
        // multiplier or frost count.
        info.ClassName = GetClassName(entry.RevealType);
        switch (entry.RevealType)
        {
            case RevealType.HorizontalSplitter: info.SplitterDirection = SplitterModifier.DirectionEnum.Horizontal; break;
            case RevealType.VerticalSplitter: info.SplitterDirection = SplitterModifier.DirectionEnum.Vertical; break;
            case RevealType.Plump: info.MultiplierToApply = entry.Level; break;
            case RevealType.Frost: info.FrostCountToAdd = entry.Level; break;
            case RevealType.GrowCrop: info.Target = GetTargetByClassName(info.Position, "growA", ""); break;
            case RevealType.Drop: info.Target = GetTargetByClassName(info.Position, "drop", entry.IdString); break;
            case RevealType.Blocker:
                info.Target = GetTargetByClassName(info.Position, "blocker", entry.IdString);
                // The colour comes from the goal if there is one, then from the colour set's
                // "Blocker", and only then from the colour drawn before.
                info.FoodIndex = info.Target?.FoodIndex ?? rack.ColorSet?.GetFoodIndex("Blocker", true) ?? info.FoodIndex;
                break;
        }
    }

    private CurtainReveal? ChooseTemplateToUse(int templateId)
    {
        // Index 0 can't be asked for by number. Such an id, or one past the end, goes on to the
        // draw by chance.
        if (templateId >= 1 && templateId < CurtainReveals.Length && CurtainReveals[templateId] is { } own) return own;
        if (_totalChance < 1) return null;
        var chance = rack.RandomInt(_totalChance);
        // Takes the first range above the draw: with ranges of 0, 30 and 100, a draw of 29 gives
        // the second group and 30 the third. A group with chance 0 at the front is never drawn.
        return Array.Find(CurtainReveals, reveal => reveal != null && reveal.ChoiceRange > chance);
    }

    private int ChooseBaseColorIndexToUse(int[] colors)
    {
        if (colors.Length == 0) return rack.ColorSet.GetRandomColor(rack, false, false); // all have left the level
        var chance = rack.RandomInt(All);
        // Equal shares: with three colours each has 33.3, so 33 gives the first, 34 the second and
        // 67 the last. The loop leaves the last colour out, so rounding can't leave a draw without
        // one.
        var share = (float)All / colors.Length;
        for (var i = 0; i < colors.Length - 1; i++)
            if (chance < share * (i + 1)) return colors[i];
        return colors[^1];
    }

    /// <summary>By weight, among those that may still come; a plain piece when none may.</summary>
    private RevealEntry ChooseRevealEntryToUse(CurtainReveal reveal)
    {
        var plain = new RevealEntry(RevealType.Common, 0, 0, -1, "");
        if (!reveal.IsUsable) return plain;
        var sum = 0;
        var isOneLeftOut = false;
        var left = new List<(RevealEntry Entry, int Range)>();
        for (var i = 0; i < reveal.RevealEntries.Length; i++)
        {
            // An empty text has no entry, and its weight doesn't count.
            if (reveal.RevealEntries[i] is not { } entry) continue;
            var most = reveal.Template.MaxValues[i];
            // A maximum of 0 means no limit. Ranges are running sums of the weights still in play.
            if (most == 0 || entry.Uses < most) left.Add((entry, sum += reveal.Template.Weights[i]));
            else isOneLeftOut = true;
        }

        if (sum == 0) return plain;
        // Stretches the remaining weights to the full 100. Of weights 50, 30 and 20 with the
        // second used up, the ranges are 50 and 70 and the scale is 1.43, so draws up to 71 give
        // the first and the rest the third. A full set that adds up to 100 or more is not scaled.
        var scale = sum < All || isOneLeftOut ? (float)All / sum : 1;
        var chance = rack.RandomInt(All);
        // When no range lies above the draw, Find gives an empty pair whose Entry is null, and the
        // plain piece steps in.
        return left.Find(choice => choice.Range * scale > chance).Entry ?? plain;
    }

    /// <summary>
    /// Both the class name and the reveal id must match, so a call with "" finds only a goal whose
    /// id is empty too; null when there is none.
    /// </summary>
    private RackTarget? GetTargetByClassName(Vector2 cell, string className, string id) =>
        _rackDef?.GetCurrentRackTargets(cell)?.Find(target => target.ClassName == className && target.RevealId == id);
}
