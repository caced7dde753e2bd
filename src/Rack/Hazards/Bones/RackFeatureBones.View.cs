namespace CoreRack;

/// <summary>How bones are seen, and what rockets hit to free them.</summary>
public sealed partial class RackFeatureBones
{
    private const float AboveGround = -0.01f;
    private const int DeepCover = 3;

    /// <summary>The board is being built.</summary>
    public void SetupBones()
    {
        if (!IsEnabled) return;
        _bones = new List<RackBone>[_rackDef.PanelCount];
        for (var i = 0; i < _bones.Length; i++) _bones[i] = [];
        if (GetBoneVariant() is { } variant && variant.Length == _bones.Length)
            for (var panel = 0; panel < variant.Length; panel++)
                foreach (var def in variant[panel]) _bones[panel].Add(new RackBone(def, MakePicture(def), !BoneUnderGrass(def)));

        _rackTransitionComplete = rack.RackView.OrNull() is not { HasRackIntro: true };
        if (_rackTransitionComplete) ReactivateBones(false);
        else rack.Notifications.RackTransitionInCompleted += OnRackTransitionInCompleted;
    }

    /// <summary>Those below hidden cells are shown when these have been revealed.</summary>
    public void ReactivateBones(bool forceActivateAll)
    {
        foreach (var bone in _bones.SelectMany(static bones => bones))
            if (bone.go.Exists()) bone.go.IsActive = (forceActivateAll || bone.visible) && _rackTransitionComplete;
    }

    /// <summary>A bone is shown when the whole of it is in view.</summary>
    public void UpdateVisibleTiles(int bottomRow, int topRow, int leftColumn, int rightColumn)
    {
        foreach (var (def, picture, _) in _bones.SelectMany(static bones => bones))
            if (picture.Exists())
                picture.IsActive = _rackTransitionComplete && def._position.X >= leftColumn && def._position.X <= rightColumn && def._position.Y >= bottomRow && def._position.Y + def._height - 1 <= topRow;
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

    private bool BoneUnderGrass(RackDefBone def) => rack.Exists() && def.GetBoneParts().Any(cell => !rack.IsCoordPlayable(cell));

    private static Vector2 Middle(RackDefBone def) => def._position + new Vector2(def._width - 1, def._height - 1) / 2;

    private SceneObject? MakePicture(RackDefBone def)
    {
        var isSquare = def._width == def._height;
        if (rack.DisableGraphics || rack.RackView.OrNull() is not { } view || JXAssetManager.LoadPrefab("RackArt/RackItem_Bone_" + (isSquare ? "A" : "B"))?.Copy(view._root) is not { } bone) return null;
        bone.LocalPosition = new Vector3(Middle(def), AboveGround);
        bone.Get<BonePictures>()?.Fit(def._width, def._height);
        bone.IsActive = false;
        return bone;
    }

    /// <summary>What flies away is what lay there.</summary>
    private static void WearPicture(RackPiece piece, SceneObject? bone)
    {
        if (!bone.Exists() || bone.Get<SpriteRenderer>() is not { } shown || !piece._rackItemObject.Exists() || piece._rackItemObject.GetBelow<SpriteRenderer>() is not { } worn) return;
        (worn.Picture, worn.PerUnit) = (shown.Picture, shown.PerUnit);
        piece.fruit!.Object.LocalRotation = bone.LocalRotation;
    }
}
