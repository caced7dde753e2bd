/*
 * A fruit that changes colour by being replaced: ChangeColor picks a colour index and creates a
 * fresh horseshoe at the same position. The colours come from RackFeatureHorseshoes, or from the
 * level's colour set when the feature has no list.
 */
namespace CoreRack;

/// <summary>A fruit whose colour changes each turn.</summary>
public sealed class RackPieceHorseshoe : RackPieceFruit
{
    public static RackPieceHorseshoe CreatePiece(Rack rack, int x, int y, RackTarget? target)
    {
        var horseshoe = new RackPieceHorseshoe { _rack = rack };
        horseshoe.Init(x, y, target);
        return horseshoe;
    }

    /// <summary>
    /// Takes only the Frogs flag out of what the base class allows.
    /// </summary>
    public override HitBy HitBy => base.HitBy & ~HitBy.Frogs;

    public override bool StaysWhatItIs => true;

    public override string GetID() => "horseshoe";

    public override void Init(int x, int y, RackTarget? target)
    {
        base.Init(x, y, target);
        ClassName = "horseshoe";
    }

    public override void Serialize(Dictionary<string, object?> dict)
    {
        base.Serialize(dict);
        dict["horseshoe"] = true;
    }

    public override bool IsValidPlumpPiece() => false;

    /// <summary>A new horseshoe takes its place.</summary>
    public void ChangeColor()
    {
        if (!_rack.Exists() || _rack.RackDef is not { } rackDef) return;
        var feature = rackDef.GetFeature<RackFeatureHorseshoes>();
        var color = feature?.HorseshoeColors is { } colors
            ? ChooseColor(colors, feature.HorseshoesOrdered)
            : rackDef.ColorSet.GetRandomUnweightedColorExcluding(_rack, FoodIndex);
        // A negative colour, or a fruit that could not be created, ends the change before any
        // shaking, swelling or sound.
        if (color < 0 || _rack.CreateFruit(Position, color, 0, SpecialType.Horseshoe) is not { } changed) return;
        _rack.Signs.RaiseShaken(Position, FruitEffects.ShakeStyle.Selection);
        _rack.Signs.RaiseSwelled(changed, false);
        _rack.Notifications.RaiseAudio("HorseshoeChange");
    }

    private int ChooseColor(List<int> colors, bool isOrdered)
    {
        // A colour outside the list has index -1, so it moves on to the first entry. With 2, 5, 7:
        // 5 becomes 7, 7 wraps round to 2, and 4 also becomes 2. The count is checked first
        // because the remainder by zero would throw.
        if (isOrdered) return colors.Count == 0 ? -1 : colors[(colors.IndexOf(FoodIndex) + 1) % colors.Count];
        // The present colour is left out of the draw. If nothing else remains, it is kept, which
        // also covers an empty list.
        var others = colors.FindAll(color => color != FoodIndex);
        return others.Count switch
        {
            0 => FoodIndex,
            1 => others[0],
            _ => others[_rack.RandomInt(others.Count)],
        };
    }
}
