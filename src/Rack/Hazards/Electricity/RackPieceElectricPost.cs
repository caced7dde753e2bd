/*
 * Models a post that stays where it is and can't be popped, triggered or claimed. Its ID holds
 * both line and place, which the discharge uses to pick out and sort the posts of a line. The
 * effect switches its power on and off through SetPower.
 */
namespace CoreRack;

/// <summary>Carries current from post to post. Nothing clears it.</summary>
public sealed class RackPieceElectricPost : RackPiece
{
    private const int MostPosts = 9;
    private const int LastColor = 2;

    private static Template? _template;

    /// <summary>Its colour and its place in the line of that colour.</summary>
    public int PostId { get; private set; }

    /// <summary>A current runs through it.</summary>
    public bool PowerOn { get; private set; }

    public int GetColorIndex => PostId / (MostPosts + 1);

    public int GetPostIndex => PostId % (MostPosts + 1);

    /// <summary>
    /// Ten IDs for each colour: colour 1 and index 3 give 13, and 13 / 10 and 13 % 10 lead back to
    /// 1 and 3. Values out of range are clamped, so index 12 becomes 9 and can't slip into the next
    /// colour.
    /// </summary>
    public static int MakePostId(int color, int index) => Math.Clamp(index, 0, MostPosts) + (MostPosts + 1) * Math.Clamp(color, 0, LastColor);

    public static RackPieceElectricPost CreatePiece(Rack rack, int x, int y, int level, RackTarget? target)
    {
        var post = new RackPieceElectricPost { _rack = rack, PostId = level };
        post.Init(x, y, target);
        return post;
    }

    /// <summary>
    /// Beams is left out, so a discharge whose line crosses a post doesn't hit it.
    /// </summary>
    public override HitBy HitBy => HitBy.Barrel | HitBy.TwoBarrels | HitBy.Clearing;

    public override PieceTraits Traits => PieceTraits.BlocksPaths | PieceTraits.StopsWhirlpools;

    public override SeekerRackCellSorter.SeekerSortType? RocketValue => null;

    public override string GetID() => "epost";

    public override void Init(int x, int y, RackTarget? target)
    {
        base.Init(x, y, target);
        ClassName = "epost";
        // Neither falling nor swapping may move it, as the lines run between fixed cells.
        _isCascadable = false;
        _isSwappable = false;
        Feature = _rack.RackDef.GetFeature<RackFeatureElectricPosts>();
        LoadLook("ElectricPost", ref _template);
    }

    public void SetPower(bool powerOn)
    {
        // The effect calls this at each refresh; only a real change redraws the post.
        if (powerOn == PowerOn) return;
        PowerOn = powerOn;
        ShowChange();
    }

    public override bool CanPop() => false;

    public override bool CanTrigger() => false;

    public override bool ClaimPiece(RackAction? parentAction) => false;

    public override bool IsHazard() => true;
}
