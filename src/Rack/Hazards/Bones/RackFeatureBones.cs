using System.Collections;

namespace CoreRack;

/// <summary>Bones lie below the board. One that is free of mud and ice on all its cells comes out by itself.</summary>
public sealed partial class RackFeatureBones(RackDef rackDef) : RackFeature(rackDef)
{
    private const string ColorName = "Bone";

    /// <summary>Several plans of which each level takes one: for each panel its bones.</summary>
    private readonly List<List<RackDefBone>[]> _boneVariants = [];

    /// <summary>Chosen once for the level: whoever tries again finds the same one.</summary>
    private int _boneVariantIndex = -1;

    private List<RackBone>[] _bones = [];
    private int _boneFoodIndex = -1;
    private bool _enabled;

    public override bool IsEnabled => _enabled;

    public override void Parse(RackScript script)
    {
        for (var number = 1; script.Env.GetList($"bones{number}").Length > 0; number++) ParseBoneVariant(script, $"bones{number}");
    }

    public override IEnumerable<LevelFault> FindFaults(RackScript script)
    {
        if (IsEnabled && !_rackDef.PanelColorSets.Append(_rackDef.ColorSet).Any(static colors => colors.GetFoodIndex("Bone", true) >= 0))
            yield return new LevelFault("bones1", "bones want a colour of their own: write color.n = Bone");
    }

    public override void Initialize()
    {
        if (!IsEnabled) return;
        rack.Notifications.RackPreCollapse += OnRackPreCollapse;
        rack.Notifications.PanelChanged += OnPanelChanged;
        rack.Notifications.RackPostInitialize += OnRackInitialized;
        OnPanelChanged();
    }

    public override void Unload()
    {
        rack.Notifications.RackPreCollapse -= OnRackPreCollapse;
        rack.Notifications.PanelChanged -= OnPanelChanged;
        rack.Notifications.RackPostInitialize -= OnRackInitialized;
    }

    public List<RackDefBone>[]? GetBoneVariant()
    {
        if (_boneVariantIndex < 0 && _boneVariants.Count > 0) _boneVariantIndex = rack.OrNull()?.RandomInt(_boneVariants.Count) ?? 0;
        return _boneVariantIndex >= 0 && _boneVariantIndex < _boneVariants.Count ? _boneVariants[_boneVariantIndex] : null;
    }

    /// <summary>How many bones a panel has: the goal for them.</summary>
    public int GetBoneCount(int panel) => GetBoneVariant() is { } variant && panel < variant.Length ? variant[panel].Count : 0;

    /// <summary>Those of the current panel that are still there.</summary>
    public List<RackBone> GetBonesForPanel() => _rackDef.CurrentPanel < _bones.Length ? _bones[_rackDef.CurrentPanel] : [];

    public bool HasBoneAt(Vector2 coord) => GetBonesForPanel().Exists(bone => bone.def.Contains(coord));

    public bool EndOfTurn() => CollectBones();

    /// <summary>Every bone that lies free comes out; true when one did.</summary>
    public bool CollectBones()
    {
        if (!IsEnabled || !rack.Exists()) return false;
        var isCollected = false;
        foreach (var bone in GetBonesForPanel().ToArray())
            if (IsRevealed(bone)) isCollected |= CollectBone(bone);
        return isCollected;
    }

    public bool IsRevealed(RackBone bone)
    {
        if (!rack.Exists()) return false;
        foreach (var cell in bone.def.GetBoneParts())
        {
            if (rack.GetMudLevel(cell) > 0 || !rack.IsOnCurrentPanel(cell)) return false;
            if (rack.GetPiece(cell) is { } piece ? piece.FrostCount > 0 || piece.IsPieceRainbowSwirl : !rack.IsCoordPlayable(cell)) return false;
        }

        return true;
    }

    public override string GetScrollingTrigger() => "bone";

    /// <summary>The board may stop where it shows a part of each bone.</summary>
    public override void ProcessScrollingBounds(ref ScrollingBounds bounds)
    {
        foreach (var bone in GetBonesForPanel())
        {
            bounds.rowMax = Math.Max(bounds.rowMax, (int)bone.def._position.Y);
            bounds.rowMin = Math.Min(bounds.rowMin, (int)bone.def._position.Y + bone.def._height - 1);
            bounds.colMax = Math.Max(bounds.colMax, (int)bone.def._position.X);
            bounds.colMin = Math.Min(bounds.colMin, (int)bone.def._position.X + bone.def._width - 1);
        }
    }

    /// <summary>The layers that still cover bones.</summary>
    public override int GetCurrentGoalCount()
    {
        if (!rack.Exists()) return 0;
        return _bones.SelectMany(static bones => bones).SelectMany(static bone => bone.def.GetBoneParts())
            .Sum(cell => Math.Max(0, rack.GetMudLevel(cell)) + (rack.GetPiece(cell)?.FrostCount ?? 0) + (rack.IsCoordPlayable(cell) ? 0 : 1));
    }

    public override string GetFeatureName() => "Bone";

    public override ObjectiveType GetGoalType() => ObjectiveType.Main;

    public override FeatureTurn Turn => FeatureTurn.Always;

    public override IEnumerator Act(Action<bool> onComplete)
    {
        var again = EndOfTurn();
        if (again)
        {
            yield return rack.WaitWhileBusy();
            again = rack.QueueNewMatches();
        }

        onComplete(again);
    }

    /// <summary>All cells of one panel with the same sign are one bone.</summary>
    private void ParseBoneVariant(RackScript script, string key)
    {
        var panels = new OrderedDictionary<char, RackDefBone>[_rackDef.PanelCount];
        for (var i = 0; i < panels.Length; i++) panels[i] = [];
        foreach (var (sign, cell) in script.GetMarks(key))
        {
            if (sign == '|' || _rackDef.GetPanelIndexFromPosition(cell) is var panel && panel >= panels.Length) continue;
            if (!panels[panel].TryGetValue(sign, out var bone)) panels[panel].Add(sign, bone = new RackDefBone(cell));
            bone._width = Math.Max(bone._width, (int)(cell.X - bone._position.X) + 1);
            bone._height = Math.Max(bone._height, (int)(cell.Y - bone._position.Y) + 1);
            _enabled = true;
        }

        _boneVariants.Add([.. panels.Select(static bones => bones.Values.ToList())]);
    }

    private bool CollectBone(RackBone bone)
    {
        if (_boneFoodIndex < 0 || rack.MakeRackPiece(Vector2.Zero, null, "", 0, false, RackPiece.SpecialType.NA, _boneFoodIndex, 0) is not { } piece)
            return false;
        rack.Show(piece);
        piece.Position = bone.def._position; // it counts and is praised where it lay
        piece.RackTarget = rack.FindTargetForScoring(piece);
        piece.DisablePopAdjacent();
        piece.WasPowerUpTriggered = true; // nothing around it was matched
        rack.Signs.RaiseBoneTaken(bone.def, piece);
        RackActionProcessMatches.QueueAction(null, piece, false, false, true, false);
        rack.Notifications.RaiseAudio("BoneCollect");
        GetBonesForPanel().Remove(bone);
        return true;
    }

    private void OnRackPreCollapse() => CollectBones();

    private void OnPanelChanged() => _boneFoodIndex = _rackDef.ColorSet.GetFoodIndex(ColorName, true);

    private void OnRackInitialized() => StartingGoalCount = GetCurrentGoalCount();
}
