namespace CoreRack;

/// <summary>Where bones lie, and what rockets hit to free them.</summary>
public sealed partial class RackFeatureBones
{
    private const int DeepCover = 3;

    public override void Begin()
    {
        if (!IsEnabled) return;
        _bones = new List<RackBone>[_rackDef.PanelCount];
        for (var i = 0; i < _bones.Length; i++) _bones[i] = [];
        if (GetBoneVariant() is not { } variant || variant.Length != _bones.Length) return;
        for (var panel = 0; panel < variant.Length; panel++)
            foreach (var def in variant[panel])
            {
                _bones[panel].Add(new RackBone(def));
                rack.Signs.RaiseBoneLaid(def);
            }
    }

    /// <summary>Pieces that cover bones. Of what lies deep, rockets take what is beside a place that is almost free.</summary>
    public List<RackPiece> GetSeekerTargets()
    {
        var targets = new HashSet<RackPiece>();
        if (!IsEnabled || !rack.Exists()) return [];
        var seesThroughMud = CoreRackSettings.GetSetting("Rocket_Fix_Sleuthed_Gummy_Worms") > 0;
        foreach (var bone in GetBonesForPanel())
        {
            if (IsRevealed(bone)) continue;
            var (shallow, deep) = (new List<RackPiece>(), new List<RackPiece>());
            foreach (var cell in bone.def.GetBoneParts())
            {
                if (!rack.IsCoordPlayable(cell) || !rack.IsOnCurrentPanel(cell) || rack.GetPiece(cell) is not { isPieceSMBoost: false } piece) continue;
                var cover = Math.Max(0, rack.GetMudLevel(cell)) + piece.FrostCount;
                if (!seesThroughMud)
                {
                    if (cover == 1) targets.Add(piece);
                }
                else if (!piece.isPieceDragger && !piece.isPieceSlingShotDragger)
                {
                    (cover < DeepCover ? shallow : deep).Add(piece);
                    if (cover is > 0 and < DeepCover) targets.Add(piece);
                }
            }

            foreach (var piece in deep)
                if (shallow.Exists(free => Vector2.DistanceSquared(free.Position, piece.Position) == 1)) targets.Add(piece);
        }

        return [.. targets];
    }
}
