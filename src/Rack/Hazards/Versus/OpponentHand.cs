/*
 * Shows the opponent's finger and the clearing of his ground. Actions play a HandMoves or
 * GloomClears record through the rack's signs, and OnCreated ties each type to its own Show
 * routine. The routines change scene objects only, and they end at once when the object they need
 * isn't there.
 */
using System.Collections;

namespace CoreRack;

/// <summary>The opponent's finger goes from cell to cell.</summary>
public sealed record HandMoves(List<Vector2> Cells);

/// <summary>His ground clears up for so many seconds.</summary>
public sealed record GloomClears(float Seconds);

/// <summary>What one sees of the opponent.</summary>
[ShownOnBoard(typeof(RackFeatureTiles))]
public sealed class OpponentHand : RackPicture
{
    private const string Gloom = "GameBoard_ClearGloom";

    private static readonly Vector3 _fingerTip = new(75, 80, 0);

    protected override void OnCreated()
    {
        rack.Signs.Plays<HandMoves>(Show);
        rack.Signs.Plays<GloomClears>(Show);
    }

    private IEnumerator Show(HandMoves move)
    {
        // The first cell is read without a check, so a HandMoves needs at least one;
        // RackActionAnimateHand plays it only with two or more.
        if (View.OrNull()?.TileManager.OrNull()?.HandObject.OrNull() is not { } hand) yield break;
        float speed = CoreRackSettings.GetSetting("Hand_Speed_VS");
        var point = move.Cells[0];
        if (hand.Child("Sprite").OrNull() is { } sprite) sprite.LocalPosition = _fingerTip;
        hand.IsActive = true;
        hand.Position = Rack.RackToUI(rack, point);
        yield return new WaitForSeconds(CoreRackSettings.GetSetting("Hand_Wait_VS"));
        // The finger moves in cell units and is converted for each frame. At speed 4 and .02
        // seconds a frame it goes .08 of a cell. Once the rest of the way is no longer than a
        // step, it lands exactly on the cell, so Normalize isn't given a zero vector.
        for (var next = 1; next < move.Cells.Count && hand.Exists();)
        {
            var way = move.Cells[next] - point;
            var step = speed * Time.deltaTime;
            if (step > 0 && way.Length() > step) point += Vector2.Normalize(way) * step;
            else point = move.Cells[next++]; // without a speed it jumps: the turn mustn't wait for it
            hand.Position = Rack.RackToUI(rack, point);
            yield return null;
        }

        if (hand.Exists()) hand.IsActive = false;
    }

    private IEnumerator Show(GloomClears clearing)
    {
        if (View.OrNull()?.GameCamera.OrNull()?.Object.Child(Gloom).OrNull() is not { } gloom) yield break;
        gloom.IsActive = true;
        yield return new WaitForSeconds(clearing.Seconds);
    }
}
