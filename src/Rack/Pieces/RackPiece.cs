namespace CoreRack;

/// <summary>
/// Anything that can stand on the board: fruit, special pieces, hazards, things to collect. It is data; its visual draws
/// it. Kinds differ in what they override.
/// </summary>
public abstract partial class RackPiece : RackDataObject
{
    public enum SpecialType
    {
        NA = 0,
        PrizedFruit = 1,
        PaintFruit = 2,
        Seeker = 3,
        WheelBarrow = 4,
        Frog = 5,
        Hay = 6,
        Tire = 7,
        Ash = 8,
        Colorize = 9,
        Energy = 10,
        Horseshoe = 11,
        Curtain = 12,
        Blocker = 13,
        Mail = 14,
        Flag = 15,
        Ticket = 16,
        MarzelSurprise = 17,
    }

    /// <summary>What two specials make when one is swapped into the other.</summary>
    public enum ECombo
    {
        EC_InvalidCombo = 0,
        EC_None = 1,
        EC_Splitter = 2,
        EC_Dragger = 3,
        EC_Barrel = 4,
        EC_PrizedFruit = 5,
        EC_Paint = 6,
        EC_Seeker = 7,
        EC_Bomb = 8,
        EC_SMBomb = 9,
        EC_SlingShot = 10,
        EC_RockBuster = 11,
    }

    public enum DragEligible
    {
        TRUE = 0,
        FALSE = 1,

        /// <summary>The general rules decide.</summary>
        IGNORE = 2,
    }

    public const string splitterID = "splitter";

    /// <summary>While true, pieces move without their visuals, which fall behind them.</summary>
    public static bool PositionOnly { get; set; }

    private Vector2 _Position;
    private int _foodIndex;
    private short _popOrder;

    /// <summary>The colour; -1 for none.</summary>
    public int FoodIndex
    {
        get => _foodIndex;
        set
        {
            var color = TakeColor(value);
            if (color == _foodIndex) return;
            _foodIndex = color;
            MatchesDifferently();
        }
    }

    private void MatchesDifferently()
    {
        if (_rack.OrNull() is { } board) board.HaveColorsChanged = true;
    }

    /// <summary>A number shown on the piece has changed.</summary>
    public bool DisplayDirty
    {
        get => Has(Marks.DisplayDirty);
        set
        {
            Mark(Marks.DisplayDirty, value);
            if (value && _rack.DisableGraphics) _rack.PiecesWithNews.Add(this);
        }
    }

    /// <summary>Its place among those that fly to a goal together.</summary>
    public int PopOrderIndex { get => _popOrder; set => _popOrder = (short)value; }

    /// <summary>What it counts depends on the kind: hits that are left, layers, growth.</summary>
    public int Level;

    public Rack _rack { get; set; } = null!;

    /// <summary>The goal that it counts for.</summary>
    public RackTarget? RackTarget { get; set; }

    /// <summary>Its name in level scripts and in saved boards.</summary>
    public string ClassName { get; set; } = "";

    public Vector2 Position
    {
        get => _Position;
        set
        {
            _Position = value;
            if (!PositionOnly) fruit.OrNull()?.StandAt(value);
        }
    }

    /// <summary>Its flat index in the board's tables; -1 beside the board.</summary>
    public int GetIndexFromPosition
    {
        get
        {
            var index = _rack.Dimension.GetIndex(_Position);
            return (uint)index < (uint)_rack.Dimension.kMaxGridSize ? index : -1;
        }
    }

    /// <summary>The id of its kind.</summary>
    public abstract string GetID();

    /// <summary>Sets it up on the running board. Kinds call this first and then say what is different about them.</summary>
    public virtual void Init(int x, int y, RackTarget? target)
    {
        Position = new Vector2(x, y);
        RackTarget = target;
        FoodIndex = 0;
        FrostCount = 0;
        if (ModifiersList.Length > 0) ModifiersList = [];
        ClaimedBySuperLevel = 0;
        IsPopAdjacentTriggerEnabled = false;
        _marks = _marks & ~Marks.NotAtFirst | Marks.AtFirst;
        if (_rare != null) (_selectionCount, _defaultModifier, _scoreMultiplier) = (1, 1, 1);
    }

    public virtual void Serialize(Dictionary<string, object?> dict)
    {
        dict["Class"] = ClassName;
        dict["PositionX"] = Position.X;
        dict["PositionY"] = Position.Y;
        dict["FoodIndex"] = FoodIndex;
        dict["FrostCount"] = FrostCount;
        dict["isMatchable"] = _isMatchable;
        dict["isSwappable"] = _isSwappable;
        dict["isCascadable"] = _isCascadable;
        dict["selectionCount"] = _selectionCount;
        dict["Level"] = Level;
        if (RackTarget is { AvatarName.Length: > 0 }) dict["TargetAvatar"] = RackTarget.AvatarName;
        dict["mudCount"] = Math.Max(0, _rack.GetMudLevel(Position));
        var modifiers = new List<object?>(ModifiersList.Length);
        foreach (var modifier in ModifiersList)
        {
            var record = new Dictionary<string, object?>();
            modifier.Serialize(record);
            modifiers.Add(record);
        }

        dict["Modifiers"] = modifiers;
    }

    public virtual void Deserialize(Dictionary<string, object?> dict)
    {
        FoodIndex = OrvaneUtil.GetOrDefault(dict, "FoodIndex", -1);
        FrostCount = OrvaneUtil.GetOrDefault(dict, "FrostCount", 0);
        _isMatchable = OrvaneUtil.GetOrDefault(dict, "isMatchable", true);
        _isSwappable = OrvaneUtil.GetOrDefault(dict, "isSwappable", true);
        _isCascadable = OrvaneUtil.GetOrDefault(dict, "isCascadable", true);
        _selectionCount = OrvaneUtil.GetOrDefault(dict, "selectionCount", 0);
        Level = OrvaneUtil.GetOrDefault(dict, "Level", Level);
        _rack.RackDef.GetFeature<RackFeatureMud>()?.SetMudLevel(Position, OrvaneUtil.GetOrDefault(dict, "mudCount", 0));
        var modifiers = ((System.Collections.IEnumerable)dict["Modifiers"]!).Cast<Dictionary<string, object?>>().ToList();
        if (modifiers.Find(CountdownModifier.IsWritten) is { } countdown) RestoreCountdown(countdown); // its picture shows the number
        _rack.Show(this);

        RackTarget = FindSavedTarget(_rack, dict);
        foreach (var modifier in modifiers) RestoreModifier(modifier);
    }

    /// <summary>What becomes of a colour that it is given: some kinds have none.</summary>
    protected virtual int TakeColor(int color) => color;

    public int GetSelectionCount() => _selectionCount;

    public void PreventMatch(bool preventMatch) => _preventMatch = preventMatch;

    public bool IsToPiece() => _isToPiece;

    /// <summary>One entry for each cell of the running board; the empty ones are null.</summary>
    public static RackPiece?[] GetRackPieces(Rack rack) => rack.PieceManager.RackPiecesList;

    /// <summary>Takes it off the board without destroying it.</summary>
    public bool RemoveFromRack() => _rack.PieceManager.Exists() && _rack.PieceManager.RemovePiece(this, "");

    /// <summary>Special fruit by the names that scripts give them.</summary>
    private static readonly Dictionary<string, SpecialType> _specialTypes = new()
    {
        ["prized"] = SpecialType.PrizedFruit,
        ["paint"] = SpecialType.PaintFruit,
        ["seeker"] = SpecialType.Seeker,
        ["frogs"] = SpecialType.Frog,
        ["hay"] = SpecialType.Hay,
        ["ash"] = SpecialType.Ash,
        ["colorize"] = SpecialType.Colorize,
        ["horseshoe"] = SpecialType.Horseshoe,
        ["curtain"] = SpecialType.Curtain,
        ["blocker"] = SpecialType.Blocker,
        ["mail"] = SpecialType.Mail,
    };

    /// <summary>These names stand for a colour only, not for a class.</summary>
    private static readonly Dictionary<string, SpecialType> _specialTypesOfColors = new()
    {
        ["tire"] = SpecialType.Tire,
        ["energy"] = SpecialType.Energy,
        ["flag"] = SpecialType.Flag,
        ["ticket"] = SpecialType.Ticket,
    };

    public static IEnumerable<string> NamesOfSpecialTypes => _specialTypes.Keys.Concat(_specialTypesOfColors.Keys);

    public static SpecialType GetSpecialTypeForPieceType(string className) => _specialTypes.GetValueOrDefault(className);

    public static SpecialType GetSpecialTypeForID(string id) => _specialTypesOfColors.TryGetValue(id, out var type) ? type : GetSpecialTypeForPieceType(id);

    public override string ToString() => $"({Position.X},{Position.Y}) {FoodIndex}";

    /// <summary>Of several goals that look alike, the last.</summary>
    internal static RackTarget? FindSavedTarget(Rack rack, Dictionary<string, object?> dict)
    {
        if (!dict.TryGetValue("TargetAvatar", out var avatar)) return null;
        var color = OrvaneUtil.GetOrDefault(dict, "FoodIndex", -1);
        var kind = OrvaneUtil.GetOrDefault(dict, "Class", "")!;
        var alike = rack.Targets?.FindAll(target => target.AvatarName == (string?)avatar) ?? [];
        // What is collected for its kind needn't have the colour of its goal.
        return alike.FindLast(target => target.FoodIndex == color) ?? alike.FindLast(target => target.ClassName.Length > 0 && target.ClassName == kind);
    }

    private void RestoreCountdown(Dictionary<string, object?> record)
    {
        SetCountdownModifier(0, CountdownModifier.ReadType(record), false, false, false);
        GetCountdownModifier!.Deserialize(record);
    }

    private void RestoreModifier(Dictionary<string, object?> record)
    {
        switch (OrvaneUtil.GetOrDefault(record, "Class", ""))
        {
            case "SplitterModifier":
                var direction =
                    SplitterModifier.ReadDirection(OrvaneUtil.GetOrDefault(record, "Direction", "Horizontal")) ?? SplitterModifier.DirectionEnum.Horizontal;
                var splitter = new SplitterModifier(this, direction);
                splitter.Deserialize(record);
                AddModifier(splitter);
                MarkSplitter(direction);
                break;
            case "MultiplierModifier":
                var plumper = new PlumperModifier(this);
                plumper.Deserialize(record);
                AddModifier(plumper);
                break;
        }
    }
}
