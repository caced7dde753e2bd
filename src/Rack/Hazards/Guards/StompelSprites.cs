using System.Collections;

namespace CoreRack;

/// <summary>A guard that marches with others: its body, and what joins it to the next one or shows where all go.</summary>
public sealed class StompelSprites : RackPicture, IShowsPiece
{
    private const float ARROW_Z = -0.23f;
    private const float CONNECTOR_Z = -0.17f;
    private const float TurnSeconds = 0.2f;

    public SpriteRenderer? BodyRenderer;
    public SpriteRenderer? ConnectorRenderer;

    /// <summary>Two levels of the leader, two of those who follow.</summary>
    public List<Picture?> BodySprites = [];

    /// <summary>The leader's arrow, and the others' connector.</summary>
    public List<Picture?> ConnectorSprites = [];

    /// <summary>Null before it has been shown.</summary>
    private float? _angle;

    private RackPieceStompel? _parent;

    /// <summary>Who follows another one than before turns to him at once.</summary>
    public void Show(RackPiece piece)
    {
        if (piece is not RackPieceStompel guard) return;
        SetSprites(guard.Level, guard.Parent == null);
        var angle = MathF.Atan2(guard.Sight.Y, guard.Sight.X) * 180 / MathF.PI;
        if (angle != _angle) SetConnectorAngle(angle, _angle == null || guard.Parent != _parent);
        (_angle, _parent) = (angle, guard.Parent);
    }

    public void SetSprites(int level, bool isLeader)
    {
        if (!BodyRenderer.Exists() || !ConnectorRenderer.Exists()) return;
        var body = Math.Clamp(level - 1, 0, 1) + (isLeader ? 0 : 2);
        if (body < BodySprites.Count) BodyRenderer.Picture = BodySprites[body];
        var connector = isLeader ? 0 : 1;
        if (connector < ConnectorSprites.Count) ConnectorRenderer.Picture = ConnectorSprites[connector];
        ConnectorRenderer.Object.LocalPosition = ConnectorRenderer.Object.LocalPosition with { Z = isLeader ? ARROW_Z : CONNECTOR_Z };
    }

    /// <summary>Degrees; it turns there the shorter way round.</summary>
    public void SetConnectorAngle(float angle, bool immediate)
    {
        if (!ConnectorRenderer.Exists()) return;
        if (immediate) ConnectorRenderer.Object.Angle = angle;
        else StartRoutine(Turn(ConnectorRenderer.Object, angle));
    }

    private static IEnumerator Turn(SceneObject connector, float angle)
    {
        var start = connector.Angle;
        if (start == angle) yield break;
        var way = (angle - start) % 360;
        if (way > 180) way -= 360;
        else if (way < -180) way += 360;
        for (var time = 0f; connector.Exists() && time < TurnSeconds;)
        {
            time += Time.deltaTime;
            connector.Angle = start + way * MathF.Min(time / TurnSeconds, 1);
            yield return null;
        }
    }
}
