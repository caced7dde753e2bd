namespace CoreRack;

/// <summary>When something happens on the board, the pieces around it feel it: this picks them and shakes them.</summary>
public sealed partial class FruitEffects : RackPart
{
    public enum ShakeStyle
    {
        Selection = 0,
        RackRequest = 1,
        NewPoweritem = 2,
        StrawickSoft = 3,
        StrawickNormal = 4,
        DropImpact = 5,
        FruitExplosion = 6,
        FruitExplosionLarge = 7,
        FruitExplosionPulse = 8,
        FruitExplosionFour = 9,
        FruitExplosionFive = 10,
        FruitExplosionLT = 11,
        FruitExplosionBarrelTouch = 12,
        Paint = 13,
        PrizedFruit = 14,
        PrizedFruit5x5 = 15,
    }

    private const float DefaultStiffness = 1;
    private const float DefaultDampening = 0.8f;
    private const float SoftForce = 0.0375f;

    protected override void OnCreated() => rack.Signs.Shaken += RackSpringShake;

    /// <summary>The pieces are asked for only where a piece has landed: those below it feel the weight.</summary>
    public void RackSpringShake(Vector2 place, ShakeStyle style, List<RackPiece>? pieces = null)
    {
        if (IsSimulating || (int)JXProtoDatabase.GetSetting("Orchel_EnableScaleSprings") == 0) return;
        if (JXPerformanceManager.Instance.OrNull()?.GetDevicePerformanceLevel() != JXPerformanceManager.DevicePerformanceLevel.DPL_High) return;
        if (_scaleStyles.TryGetValue(style, out var scaling))
        {
            Use(ReadParamsFromSpreadSheet(style, scaling));
            InitRackSpringScaleShake(place, scaling.ForceScaler, true);
            return;
        }

        if (style == ShakeStyle.DropImpact)
        {
            if (pieces != null) InitSelectiveRackSpringShake(place, pieces, SoftForce, true, true);
            return;
        }

        InitRackSpringShake(place, style switch
        {
            ShakeStyle.Selection or ShakeStyle.RackRequest when rack.OrNull() is { InputMode: RackEnums.InputMode.Swap } => 0.075f,
            ShakeStyle.NewPoweritem => 0.1f,
            ShakeStyle.StrawickSoft => 0.03f,
            ShakeStyle.StrawickNormal => 0.05625f,
            ShakeStyle.FruitExplosion => 0.6f,
            _ => SoftForce,
        }, true, true, DefaultStiffness, DefaultDampening);
    }

    /// <summary>Pushes all pieces of the board. Those that still shake feel it on top, unless they are to begin anew.</summary>
    public void InitRackSpringShake(Vector2 forcePosition, float forceScaler, bool quickFalloff, bool accumulate, float stiffness, float dampening)
    {
        if (IsSimulating || !rack.Exists() || rack.RackView.OrNull() is not { } view) return;
        for (var y = 0; y < rack.Height; y++)
        {
            for (var x = 0; x < rack.Width; x++)
            {
                if (view.getFruitFromPosition(x, y) is not { Piece: { } piece } fruit || !piece.IsSwappable() && !piece.IsGrowCrop || IsHeld(piece)) continue;
                if (fruit.EffectShake is not { } shake || fruit.HasScaleShake()) continue;
                if (!accumulate) Renew(shake);
                if (stiffness != DefaultStiffness) shake.Stiffness = stiffness;
                if (dampening != DefaultDampening) shake.Dampening = dampening;
                shake.setForcePosition(forcePosition - new Vector2(x, y), forceScaler, quickFalloff);
            }
        }
    }

    public void InitSelectiveRackSpringShake(Vector2 forcePosition, List<RackPiece> pieces, float forceScaler, bool quickFalloff, bool accumulate)
    {
        if (IsSimulating) return;
        foreach (var piece in pieces)
        {
            if (!piece.fruit.Exists() || !piece.fruit.MainRackItem.Exists() || !piece.IsSwappable() || IsHeld(piece)) continue;
            if (piece.fruit.EffectShake is not { } shake || piece.fruit.HasScaleShake()) continue;
            if (!accumulate) Renew(shake);
            shake.setForcePosition(forcePosition - piece.Position, forceScaler, quickFalloff);
        }
    }

    private static void Renew(EffectShake shake)
    {
        shake.Disable();
        shake.Init();
    }

    private static bool IsHeld(RackPiece piece) => piece.IsBlockedBySprings || piece.ClaimedBySuperLevel >= 1;
}
