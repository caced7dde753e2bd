namespace CoreRack;

/// <summary>Makes pieces by the names that level scripts give their kinds. It puts none on the board.</summary>
public sealed partial class RackPieceFactory(Rack rack)
{
    /// <summary>What a feature brings along for a name of its own; null leaves the request to the factory.</summary>
    public delegate RackPiece? FactoryMethod(
        Vector2 coord, RackTarget? target, string className, int pieceLevel, RackPiece.SpecialType specialType, int foodIndex);

    private readonly Dictionary<string, FactoryMethod> _factoryMethods = [];

    /// <summary>A name that it doesn't know is a fruit. A colour of -1 is the refill's choice.</summary>
    public RackPiece MakeRackPiece(
        Vector2 coord, RackTarget? target, string className, int pieceLevel, RackPiece.SpecialType specialType, int foodIndex, int sugarChance)
    {
        if (target is { IsColorizeTarget: true }) target = null;
        if (className.Length > 0 && _factoryMethods.TryGetValue(className, out var method)
            && method(coord, target, className, pieceLevel, specialType, foodIndex) is { } registered) return registered;
        var piece = MakeKind(rack, coord, target, target?.ClassName ?? className, target?.Level ?? pieceLevel, pieceLevel, foodIndex)
            ?? (foodIndex == -1
                ? MakeRandomFruit(rack, coord, pieceLevel, target, specialType, sugarChance)
                : MakeFruit(rack, foodIndex, coord, pieceLevel, target, specialType, sugarChance));
        if (rack.InputLog.OrNull() is { LogDropsEnabled: true } log) log.RecordDrop((int)coord.X, (int)coord.Y, piece.ClassName, piece.FoodIndex);
        return piece;
    }

    public static RackPiece MakeRandomFruit(Rack rack, Vector2 coord, int level, RackTarget? target, RackPiece.SpecialType specialType, int sugarChance) =>
        MakeFruit(rack, rack.Progress.GetFruitColor(coord), coord, level, target, specialType, sugarChance);

    public static RackPiece MakeFruit(
        Rack rack, int foodIndex, Vector2 coord, int level, RackTarget? target, RackPiece.SpecialType specialType, int sugarChance)
    {
        var rackDef = rack.RackDef;
        target = FindGoalOfColor(rackDef.GetCurrentRackTargets(coord), foodIndex) ?? target;
        if (specialType == RackPiece.SpecialType.NA && ColorSetAt(rackDef, coord).GetPieceIDOverride(foodIndex) is { Length: > 0 } id)
            specialType = RackPiece.GetSpecialTypeForID(id);
        var (x, y) = ((int)coord.X, (int)coord.Y);
        var piece = MakeSpecial(rack, x, y, level, target, specialType) ?? RackPieceFruit.CreatePiece(rack, x, y, target, sugarChance);
        piece.FoodIndex = piece.isPieceSeeker ? ChooseSeekerColor(rack, foodIndex, target) : foodIndex;
        return piece;
    }

    private static RackTarget? FindGoalOfColor(List<RackTarget>? goals, int foodIndex)
    {
        for (var i = 0; i < goals?.Count; i++)
            if (goals[i].FoodIndex == foodIndex && !goals[i].IsColorizeTarget) return goals[i];
        return null;
    }

    private static RackColorSet ColorSetAt(RackDef rackDef, Vector2 coord) =>
        rackDef.IsPanelLevel ? rackDef.PanelColorSets[rackDef.GetPanelIndexFromPosition(coord)] : rackDef.ColorSet;

    /// <summary>
    /// A seeker wears the colour of a fruit: boxes and their like are drawn among the colours, too. Where pieces are dragged, it is one that the
    /// player can drag.
    /// </summary>
    private static int ChooseSeekerColor(Rack rack, int foodIndex, RackTarget? target)
    {
        if (rack.ColorSet == null) return foodIndex;
        if (rack.ColorSet.GetPieceIDOverride(foodIndex) is { Length: > 0 })
            return rack.ColorSet.GetRandomColorExcluding(rack, [.. rack.ColorSet.ExcludedRandomColorIndexes, foodIndex]);
        if (rack.DefaultInputMode != RackEnums.InputMode.Drag) return foodIndex;
        var isNoSeekerGoal = target != null && CoreRackSettings.ExcludedSeekerAvatarNames.Contains(target.AvatarName);
        if (!isNoSeekerGoal && !rack.ColorSet.IsExcluded(foodIndex)) return foodIndex;
        var excluded = new List<int>(rack.ColorSet.ExcludedRandomColorIndexes);
        if (isNoSeekerGoal) excluded.Add(target!.FoodIndex);
        return rack.ColorSet.GetRandomColorExcluding(rack, excluded);
    }
}
