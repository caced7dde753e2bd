using System.Collections;

namespace CoreRack;

/// <summary>Sludge swells over its neighbour and swallows it.</summary>
[ShownOnBoard]
public sealed class EffectSludgeExpand : RackPicture
{
    private const float _scaleMultiplier = 1.5f;
    private const float _duration = 0.25f;
    private const float InFront = -1.6f;

    protected override void OnCreated() => rack.Signs.SludgeGrew += Init;

    /// <param name="start">Where it comes from.</param>
    /// <param name="sludge">What has grown.</param>
    public void Init(Vector2 start, RackPiece sludge)
    {
        Notifications.RaiseAudio("SludgeExpandStart");
        CoreRackUtilityLibrary.SetPosition(sludge, start, InFront);
        StartRoutine(Swell(start, sludge));
    }

    private IEnumerator Swell(Vector2 start, RackPiece sludge)
    {
        for (var (time, share) = (0f, 0f); share < 1;)
        {
            yield return null;
            time += Time.deltaTime;
            share = MathF.Min(time / _duration, 1);
            var scale = 1 + _scaleMultiplier * MathF.Sin(MathF.PI * share);
            sludge.fruit.OrNull()?.Object.LocalScale = new Vector3(scale, scale, 1);
            CoreRackUtilityLibrary.SetPosition(sludge, Vector2.Lerp(start, sludge.Position, share), share < 1 ? InFront : 0);
        }

        Notifications.RaiseAudio("SludgeExpandEnd");
        rack.Signs.RaiseShaken(sludge.Position, FruitEffects.ShakeStyle.NewPoweritem);
    }
}
