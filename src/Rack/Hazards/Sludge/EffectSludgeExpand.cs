namespace CoreRack;

/// <summary>Sludge swells over its neighbour and swallows it.</summary>
public sealed class EffectSludgeExpand : RackPart
{
    private const float _scaleMultiplier = 1.5f;
    private const float _duration = 0.25f;
    private const float InFront = -1.6f;
    private const float SwallowDelay = 0.2f;

    private Vector2 _startPos;
    private RackPiece? _sludgePiece;
    private RackPiece? _targetPiece;
    private float _elapsed;

    public void Init(Vector2 startPos, RackPiece sludgePiece, RackPiece targetPiece)
    {
        (_startPos, _sludgePiece, _targetPiece) = (startPos, sludgePiece, targetPiece);
        Notifications.RaiseAudio("SludgeExpandStart");
        StartUpdateRoutine(DoUpdate, 1);
    }

    private void DoUpdate()
    {
        if (_sludgePiece == null || _targetPiece == null) return;
        _elapsed += Time.deltaTime;
        var share = MathF.Min(_elapsed / _duration, 1);
        var place = Vector2.Lerp(_startPos, _targetPiece.Position, share);
        if (_sludgePiece.fruit.Exists())
        {
            var scale = 1 + _scaleMultiplier * MathF.Sin(MathF.PI * share);
            _sludgePiece.fruit.Object.LocalScale = new Vector3(scale, scale, 1);
            CoreRackUtilityLibrary.SetPosition(_sludgePiece, place, share < 1 ? InFront : 0);
        }

        if (share < 1) return;
        Notifications.RaiseAudio("SludgeExpandEnd");
        rack.Signs.RaiseShaken(place, FruitEffects.ShakeStyle.NewPoweritem);
        _targetPiece.Destroy(SwallowDelay);
        Destroy();
    }
}
