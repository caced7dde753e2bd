using System.Collections;

namespace CoreRack;

/// <summary>The countdown of a piece has run out: a wind carries it off. Those of one turn go one after the other, and the board collapses after the last.</summary>
public sealed class RackActionTornadoFruit : RackAction
{
    private const float CollapseDelay = 1 / 6f;
    private const float FirstDelay = .01f;
    private const float StartDepth = -.2f;
    private const float FadeFrom = .8f;

    private static readonly Vector2 _end = new(9, 8);

    private RackPiece _rackPiece = null!;
    private bool _hasLeft;

    public static RackActionTornadoFruit? QueueAction(Rack rack, RackAction? parentAction, RackPiece? piece) =>
        piece == null ? null : rack.OrNull()?.ActionManager.QueueAction<RackActionTornadoFruit>(parentAction, piece);

    public override void InitParams(object?[] args) => _rackPiece = (RackPiece)args[0]!;

    public override bool CanBeExecuted() => _rackPiece.fruit.Exists();

    protected override IEnumerator DoAction()
    {
        var fruit = _rackPiece.fruit!;
        var index = _actionMgr.GetCountActiveActions<RackActionTornadoFruit>() - 1;
        _rackPiece.WasTornadoTriggered = true;
        _rackPiece.RemoveSplitterModifier(false);
        _rackPiece.EndDetonationEffect();
        fruit.DestroyAllEffects();
        yield return new WaitForSeconds(CoreRackSettings.GetSetting("tornado_spacing_delay") * index + FirstDelay);
        if (_rackPiece.IsJitterbug) rack.RackDef.GetFeature<RackFeatureJitterbugs>()?.KillBug(_rackPiece.Position); // blown away, it counts for nothing
        _rackPiece.RemoveFromRack();
        rack.Notifications.RaiseAudio("TornadoFly");
        _hasLeft = true;
        if (_actionMgr.GetActiveActionsOfType<RackActionTornadoFruit>().TrueForAll(static other => other._hasLeft)) StartRoutine(CollapseSoon());
        yield return Fly(fruit, index);
        _rackPiece.Destroy(0);
        OnActionComplete();
    }

    private IEnumerator CollapseSoon()
    {
        yield return new WaitForSeconds(CollapseDelay);
        RackActionCollapse.QueueAction(rack, null, true, 0, true);
    }

    private static IEnumerator Fly(Fruit fruit, int index)
    {
        float duration = CoreRackSettings.GetSetting("tornado_flight_duration"), width = CoreRackSettings.GetSetting("tornado_ellipse_width"), height = CoreRackSettings.GetSetting("tornado_ellipse_height");
        int loops = CoreRackSettings.GetSetting("tornado_loop_count");
        if (!fruit.Exists()) yield break;
        var start = new Vector2(fruit.Object.LocalPosition.X, fruit.Object.LocalPosition.Y);
        fruit.Object.LocalPosition = new Vector3(start, StartDepth);
        for (var time = 0f; time < duration && fruit.Exists(); time += Time.deltaTime)
        {
            var share = time / duration;
            var angle = share * MathF.Tau * loops;
            var shrunk = 1 - share * share;
            var place = Vector2.Lerp(start, _end, share) + new Vector2(width * (MathF.Cos(angle) - 1), -height * MathF.Sin(angle)) * shrunk;
            fruit.Object.LocalPosition = new Vector3(place, index * .1f - 5 - 2 * share);
            fruit.Object.LocalScale = new Vector3(1 + .5f * MathF.Sin(share * MathF.PI / 2));
            fruit.Object.Angle = share * 720;
            if (share > FadeFrom)
                foreach (var sprite in fruit.Object.AllBelow<SpriteRenderer>()) sprite.Color = sprite.Color.WithAlpha((1 - share) / (1 - FadeFrom));
            yield return null;
        }
    }
}
