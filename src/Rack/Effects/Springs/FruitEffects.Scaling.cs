namespace CoreRack;

/// <summary>Bursts let the pieces around them swell.</summary>
public sealed partial class FruitEffects
{
    private const float FramesPerSecond = 60;
    private const float FalloffAtCenter = 1.2f;

    /// <summary>Distances in cells, times in sixtieths of a second.</summary>
    private sealed record Scaling(float MaxDistance, float Center, float Side, int FallOffIter, float Offset, float MaxAge, float Recoil, float ForceScaler);

    private static readonly Dictionary<ShakeStyle, Scaling> _scaleStyles = new()
    {
        [ShakeStyle.FruitExplosionLarge] = new(5, 2.4f, 2.2f, 2, 8, 18, 10, 0.05625f),
        [ShakeStyle.FruitExplosionPulse] = new(3.6f, 3, 2, 2, 16, 7, 7, 0.05625f),
        [ShakeStyle.FruitExplosionFour] = new(8, 1.8f, 1.8f, 4, 8, 10, 9, 0.05625f),
        [ShakeStyle.FruitExplosionFive] = new(8, 2.2f, 2, 4, 8, 14, 13, 0.065625f),
        [ShakeStyle.FruitExplosionLT] = new(4.6f, 2.7f, 2, 2, 8, 15, 15, 0.05625f),
        [ShakeStyle.FruitExplosionBarrelTouch] = new(4.6f, 3, 2, 2, 8, 15, 15, 0.05625f),
        [ShakeStyle.Paint] = new(8, 2.8f, 2.5f, 2, 10, 25, 20, 0.0675f),
        [ShakeStyle.PrizedFruit5x5] = new(8, 2.8f, 2.5f, 2, 10, 25, 20, 0.0675f),
        [ShakeStyle.PrizedFruit] = new(8, 2, 1.8f, 4, 8, 10, 11, 0.06f),
    };

    private float _maxDistance;
    private float _centerValue;
    private float _sideValue;
    private int _fallOffIter;
    private float _offsetMultiplierValue;
    private float _maxAge;
    private float _recoilFrames;

    public void InitRackSpringScaleShake(Vector2 forcePosition, float forceScaler, bool quickFalloff)
    {
        if (!rack.Exists() || rack.RackView.OrNull() is not { } view) return;
        for (var y = 0; y < rack.Height; y++)
        {
            for (var x = 0; x < rack.Width; x++)
            {
                var cell = new Vector2(x, y);
                var distance = Vector2.Distance(cell, forcePosition);
                if (distance > _maxDistance || view.getFruitFromPosition(x, y) is not { Piece: { } piece } fruit || !fruit.MainRackItem.Exists()) continue;
                if (!piece.IsSwappable() || IsHeld(piece) || fruit.EffectScaleShake is not { } shake) continue;
                if (fruit.EffectShake is { IsEnabled: true } other) other.Disable();
                var falloff = _fallOffIter >= 1 ? MathF.Pow(FalloffAtCenter - distance / _maxDistance, _fallOffIter) : 1;
                var size = forcePosition == cell ? _centerValue : _sideValue;
                var scale = 1 + falloff * (size * (_maxDistance - 1) / _maxDistance - 1);
                shake.SetParams(_maxAge, _recoilFrames);
                shake.setForcePosition(forcePosition - cell, forceScaler * 0.5f, quickFalloff, scale, _offsetMultiplierValue);
            }
        }
    }

    /// <summary>
    /// Whoever makes levels can try out one style from the game's data: the record "explosion_name" says in its comment which. Values are hundredths.
    /// </summary>
    private static Scaling ReadParamsFromSpreadSheet(ShakeStyle style, Scaling usual)
    {
        if (JXProtoDatabase.GetDataByTypeAndId<ProtoCpuAssist>("explosion_name")?.comment != $"{style}") return usual;
        return new(getExplosionParm("fruit_max_dis"), getExplosionParm("fruit_center_scale"), getExplosionParm("fruit_side_scale"),
            (int)getExplosionParm("fruit_scale_falloff_iter"),
            getExplosionParm("fruit_offset_multiplier"), getExplosionParm("fruit_max_age"), getExplosionParm("fruit_recoil_frames"), usual.ForceScaler);
    }

    private static float getExplosionParm(string id) => JXProtoDatabase.GetDataByTypeAndId<ProtoCpuAssist>(id)?.value / 100f ?? 0;

    private void Use(Scaling scaling)
    {
        (_maxDistance, _centerValue, _sideValue) = (scaling.MaxDistance, scaling.Center, scaling.Side);
        (_fallOffIter, _offsetMultiplierValue) = (scaling.FallOffIter, scaling.Offset);
        (_maxAge, _recoilFrames) = (scaling.MaxAge / FramesPerSecond, scaling.Recoil / FramesPerSecond);
    }
}
