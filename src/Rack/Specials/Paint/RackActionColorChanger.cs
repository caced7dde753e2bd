using System.Collections;

namespace CoreRack;

/// <summary>Paint flies from the tool beside the board to each of the chosen pieces, and they take its colour.</summary>
public sealed class RackActionColorChanger : RackActionBaseFruitUtil
{
    private const string Flash = "UITemplateFolder/GameHUD/vfx_unlockflash";
    private const float AfterLanding = 0.1f;
    private const float LongestFlight = 2.5f;

    private string chosenPiece = "";
    private List<Vector2> SelectedFruitlist = [];
    private int _flying;

    public static RackAction? QueueAction(Rack rack, RackAction? parentAction, string colorName, List<Vector2> cells) =>
        rack.OrNull()?.ActionManager.QueueAction<RackActionColorChanger>(parentAction, colorName, cells);

    public override void InitParams(object?[] args) => (chosenPiece, SelectedFruitlist) = ((string)args[0]!, (List<Vector2>)args[1]!);

    protected override IEnumerator DoAction()
    {
        if (!rack.WinLose.IsWinPending())
        {
            rack.Host.RaiseOnColorChangerGemSelected();
            var start = ShowFlash();
            var color = rack.ColorSet.GetFoodIndex(chosenPiece);
            foreach (var cell in SelectedFruitlist)
            {
                if (rack.GetPiece(cell) is not { IsThere: true } piece) continue;
                _flying++;
                CoreRackUtilityLibrary.LaunchFruit(rack, start, piece, color, (hasArrived, flown, end) => Land(hasArrived, flown, end, color), null);
            }

            for (var time = 0f; _flying > 0 && time < LongestFlight; time += Time.deltaTime) yield return null;
            yield return new WaitForSeconds(AfterLanding);
        }

        OnActionComplete();
    }

    /// <summary>Turns a piece into one of that colour. False when it can't have it.</summary>
    public static bool ConvertPiece(Rack rack, Vector2 cell, int color)
    {
        if (rack.GetPiece(cell) is not { isPieceFruit: true } old
            || CoreRackUtilityLibrary.GetCurrentCoordColorSet(rack, cell) is not { } colors
            || !colors.ValidColors.Contains(color))
            return false;
        var type = RackPiece.GetSpecialTypeForID(old.GetID());
        if (colors.GetPieceIDOverride(color) is { Length: > 0 } id)
        {
            if (type != RackPiece.SpecialType.NA) return false;
            type = RackPiece.GetSpecialTypeForID(id);
        }

        return rack.Dye(old, color, type) != null;
    }

    private void Land(bool hasArrived, RackPiece? flown, Vector2 cell, int color)
    {
        _flying--;
        if (!hasArrived || !rack.Exists()) return;
        flown?.Destroy(0);
        if (ConvertPiece(rack, cell, color) && rack.GetPiece(cell) is { } piece)
            rack.Signs.RaiseBurst(RackParticle.PoolType.Particles_ColorSplash, cell, piece);
    }

    /// <summary>At the tool's place, from where the paint comes.</summary>
    private Vector2 ShowFlash()
    {
        if (rack.DisableGraphics) return Vector2.Zero;
        var place = rack.Host.PlaceOfTool(rack);
        rack.Signs.RaiseThingShown(Flash, new Vector3(place, -10));
        return place;
    }
}
